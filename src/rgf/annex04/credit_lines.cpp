/*
 * Holds the fixed plan of the statement as a constant table: first the operations of group 1, then
 * the lines of the limits, each of these in a group of its own. TRGF_ANX4 uses it twice, once to
 * learn which lines need sums from the journal and once to build the rows, and the report then
 * tells operations from limits by the group. The line numbers tie these steps together, so a
 * number changed here has to change wherever it is used.
 */
#include "rgf/annex04/credit_lines.h"

namespace {

// A line with this empty condition gets no sums from the journal; its amount comes from a total or
// is written later with the limits.
constexpr QStringView none = {};
// TRGF_ANX4::read sums the journal for the lines that have this condition, with the accounts
// looked up under RGF04 and the line's number.
constexpr QStringView chosen = u"CREDI - DEBIT";

constexpr ReportLine lines[] = {
    exportedLine(1, 1, u"SUJEITAS AO LIMITE PARA FINS DE CONTRATAÇÃO (I)", none, 0, u"", u"0204010000000000"),
    exportedLine(2, 1, u"   Mobiliária", none, 0, u"", u"0204010100000000"),
    exportedLine(3, 1, u"      Externas", chosen, 19, u"MobExterna", u"0204010101000000"),
    exportedLine(4, 1, u"      Internas", chosen, 18, u"MobInterna", u"0204010102000000"),
    total(2, u"3+4+"),
    exportedLine(5, 1, u"   Contratual", none, 0, u"", u"0204010200000000"),
    exportedLine(6, 1, u"      Internas", none, 0, u"", u"0204010201000000"),
    exportedLine(7, 1, u"         Abertura de Crédito", chosen, 22, u"CIAbertCre", u"0204010201010000"),
    exportedLine(8, 1, u"         Aquisição Financiada de Bens e Arrendamento Mercantil Financeiro", none, 0,
                 u"", u"0204010201020000"),
    exportedLine(9, 1, u"            Derivadas de PPP", chosen, 24, u"CIAFDerPPP", u"0204010201020100"),
    exportedLine(10, 1, u"            Demais Aquisições Financiadas", chosen, 25, u"CIAFDemais",
                 u"0204010201020200"),
    total(8, u"9+10+"),
    exportedLine(11, 1, u"         Antecipação de Receita", none, 0, u"", u"0204010201030000"),
    exportedLine(12, 1, u"            Pela Venda a Termo de Bens e Serviços", chosen, 27, u"CIARPelaVB",
                 u"0204010201030100"),
    exportedLine(13, 1, u"            Demais Antecipações de Receita", chosen, 28, u"CIAntRCDem",
                 u"0204010201030200"),
    total(11, u"12+13+"),
    exportedLine(14, 1, u"         Assunção, Reconhecimento e Confissão de Dívidas (LRF, art. 29, § 1º)",
                 chosen, 29, u"CIAssuncao", u"0204010201040000"),
    exportedLine(15, 1, u"         Outras Operações de Crédito", chosen, 30, u"CtrlOutras",
                 u"0204010201050000"),
    total(6, u"7+8+11+14+15+"),
    exportedLine(16, 1, u"      Externa", chosen, 31, u"CtrExterna", u"0204010202000000"),
    total(5, u"6+16+"),
    total(1, u"2+5+"),
    exportedLine(20, 1, u"NÃO SUJEITAS AO LIMITE PARA FINS DE CONTRATAÇÃO (II)", none, 0, u"",
                 u"0204020000000000"),
    exportedLine(21, 1, u"   Parcelamentos de Dívidas", none, 0, u"", u"0204020100000000"),
    exportedLine(22, 1, u"      De Tributos", chosen, 35, u"PrDivtribu", u"0204020101000000"),
    exportedLine(23, 1, u"      De Contribuições Sociais", none, 0, u"", u"0204020102000000"),
    exportedLine(24, 1, u"         Previdenciárias", chosen, 37, u"PrDivPrevi", u"0204020102010000"),
    exportedLine(25, 1, u"         Demais Contribuições Sociais", chosen, 38, u"PrDvDemais",
                 u"0204020102020000"),
    total(23, u"24+25+"),
    exportedLine(26, 1, u"      Do FGTS", chosen, 39, u"PriDivFGTS", u"0204020103000000"),
    total(21, u"22+23+26+"),
    exportedLine(27, 1,
                 u"    Melhoria da Administração de Receitas e da Gestão Fiscal, Financeira e Patrimonial",
                 chosen, 40, u"MelhAdmRec", u"0204020200000000"),
    exportedLine(28, 1, u"    Programa de Iluminação Pública - RELUZ", chosen, 41, u"ProgrReluz",
                 u"0204020300000000"),
    exportedLine(29, 1, u"    Outras Operações de Crédito Não Sujeitas ao Limite", chosen, 42, u"",
                 notExported),
    total(20, u"21+27+28+29+"),
    exportedLine(30, 2, u"RECEITA CORRENTE LÍQUIDA - RCL", none, 46, u"", u"0204030100000000"),
    exportedLine(40, 3, u"OPERAÇÕES VEDADAS", none, 47, u"OperVedada", u"0204030200000000"),
    exportedLine(41, 4, u"   Do Período de Referência (III)", none, 0, u"", notExported),
    exportedLine(42, 5, u"   De Períodos Anteriores ao de Referência", none, 0, u"", notExported),
    exportedLine(50, 6, u"TOTAL CONSIDERADO PARA FINS DA APURAÇÃO DO CUMPRIMENTO DO LIMITE = (IV)=(Ia+III)",
                 none, 0, u"", u"0204030300000000"),
    exportedLine(60, 7,
                 u"LIMITE GERAL DEFINIDO POR RESOLUÇÃO DO SENADO FEDEREAL PARA AS OPERAÇÕES DE CRÉDITO "
                 u"INTERNAS E EXTERNAS",
                 none, 0, u"", u"0204030400000000"),
    exportedLine(70, 8, u"LIMITE DE ALERTA (inciso III do §1º do art.59 da LRF)", none, 0, u"", notExported),
    exportedLine(80, 9, u"OPERAÇÕES DE CRÉDITO POR ANTECIPAÇÃO DA RECEITA ORÇAMENTÁRIA", none, 51,
                 u"OpCreAntRe", u"0204030500000000"),
    exportedLine(90, 10,
                 u"LIMITE DEFINIDO POR RESOLUÇÃO DO SENADO FEDERAL PARA AS OPERAÇÕES DE CRÉDITO POR "
                 u"ANTECIPAÇÃO DA RECEITA ORÇAMENTÁRIA",
                 none, 52, u"", u"0204030600000000"),
    exportedLine(100, 11, u"TOTAL CONSIDERADO PARA CONTRATAÇÃO DE NOVAS OPERAÇÕES DE CRÉDITO IV = (IV + IIa)",
                 none, 0, u"", u"0204030800000000"),
};

} // namespace

// The span looks at a constant array that lives as long as the program, so callers may keep it.
std::span<const ReportLine> creditLines()
{
    return lines;
}
