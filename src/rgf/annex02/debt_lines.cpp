/*
 * Defines the lines of both debt tables: number, title, the side of the accounts that counts and
 * the codes for export. Lines that sum accounts are read from the journal by readDebt(), and
 * total() entries among them add up other lines by number. The numbers are shared knowledge: the
 * account choices, the formulas, the report, the limits and the summary find lines by them, so
 * renumbering one means changing those places as well. Titles matter too, since the report takes
 * boldness from their indentation and the Treasury's sheet finds rows by them.
 */
#include "rgf/annex02/debt_lines.h"

namespace {

constexpr ReportLine townLines[] = {
    exportedLine(1, 1, u"DÍVIDA CONSOLIDADA - DC (I)", nothing, 0, u"DIVCONSOLI", u"0202010100000000"),
    exportedLine(2, 1, u"  Dívida Mobiliária", owed, 13, u"DIVMOBILIA", u"0202010101000000"),
    exportedLine(3, 1, u"  Dívida Contratual", nothing, 0, u"DIVCONTRAT", u"0202010102000000"),
    exportedLine(4, 1, u"     Interna", owed, 15, u"INTERNA", u"0202010102010000"),
    exportedLine(5, 1, u"     Externa", owed, 16, u"EXTERNA", u"0202010102020000"),
    exportedLine(6, 1, u"  Precatórios posteriores a 05/05/2000 (inclusive) - Vencidos e não Pagos", owed, 17,
                 u"PRECATPOST", u"0202010103000000"),
    exportedLine(7, 1, u"  Outras Dívidas", owed, 18, u"OUTRASDVI", u"0202010104000000"),
    exportedLine(20, 1, u"DEDUÇÕES (II)", nothing, 0, u"", u"0202010200000000"),
    exportedLine(21, 1, u"  Disponibilidade de Caixa Bruta", owned, 20, u"ATIVODISPO", u"0202010201000000"),
    exportedLine(22, 1, u"  Demais Haveres Financeiros", owned, 21, u"HAVERFINAN", u"0202010202000000"),
    exportedLine(23, 1, u"  (-) Restos a Pagar Processados", owed, 22, u"RESTPSPGAR", u"0202010203000000"),
    total(20, u"21+22+23-"),
    exportedLine(30, 2, u"DÍV. CONSOLID. LÍQUIDA (DCL) (III)=(I-II)", nothing, 0, u"", u"0202010300000000"),
    exportedLine(40, 3, u"RECEITA CORRENTE LÍQUIDA - RCL", nothing, 24, u"", u"0202010400000000"),
    exportedLine(50, 4, u"% DA DC SOBRE A RCL (I/RCL)", nothing, 0, u"", u"0202010500000000"),
    exportedLine(60, 5, u"% DA DCL SOBRE A RCL (III/RCL)", nothing, 0, u"", u"0202010600000000"),
    exportedLine(70, 6, u"LIMITE DEFINIDO POR RES. DO SENADO FEDERAL - (120%)", nothing, 0, u"",
                 u"0202010700000000"),
    exportedLine(71, 7, u"LIMITE DE ALERTA - (108%)", nothing, 0, u"", u"0202010800000000"),
    exportedLine(80, 1, u"DÍVIDA CONTRATUAL (IV=V+VI+VII+VIII)", nothing, 0, u"", u"0202020100000000"),
    exportedLine(85, 1, u"DÍVIDA DE PPP (V)", nothing, 33, u"DIVCONTPPP", u"0202020200000000"),
    exportedLine(90, 1, u"PARCELAMENTO DE DÍVIDAS (VI)", nothing, 0, u"", u"0202020300000000"),
    exportedLine(91, 1, u"   De Tributos", owed, 35, u"FEDERAIS", u"0202020301000000"),
    exportedLine(92, 1, u"   De Contribuições Sociais", nothing, 0, u"", u"0202020302000000"),
    exportedLine(93, 1, u"      Previdenciárias", owed, 37, u"INSS", u"0202020302010000"),
    exportedLine(94, 1, u"      Demais Contribuições Sociais", owed, 38, u"D+ SOCIAIS", u"0202020302020000"),
    total(92, u"93+94+"),
    exportedLine(95, 1, u"   Do FGTS", owed, 39, u"FGTS", u"0202020304000000"),
    exportedLine(otherInstalments, 1, u"   Com Instituição Não Financeira", owed, 40, u"",
                 u"0202020305000000"),
    total(90, u"91+92+95+"),
    exportedLine(96, 1, u"DÍVIDA COM INSTITUIÇÃO FINANCEIRA (VII)", nothing, 0, u"DIVINST",
                 u"0202020400000000"),
    exportedLine(97, 1, u"  Interna", owed, 42, u"", u"0202020401000000"),
    exportedLine(98, 1, u"  Externa", owed, 43, u"", u"0202020402000000"),
    total(96, u"97+98+"),
    exportedLine(100, 1, u"DEMAIS DÍVIDAS CONTRATUAIS (VIII)", owed, 44, u"", u"0202020500000000"),
    total(80, u"85+90+96+100+"),
    total(3, u"4+5+"),
    total(1, u"2+3+6+7+"),
    total(30, u"1+20-"),
    exportedLine(120, 1, u"PRECATÓRIOS ANTERIORES A 05/05/2000", owed, 48, u"PRECATANTE",
                 u"0202030100000000"),
    exportedLine(121, 1, u"PRECATÓRIOS POSTERIORES A 05/05/2000", owed, 49, u"PRECATANTE",
                 u"0202030200000000"),
    exportedLine(130, 1, u"INSUFICIÊNCIA FINANCEIRA", nothing, 0, u"", u"0202030300000000"),
    exportedLine(140, 1, u"DEPÓSITOS", owed, 51, u"OUTOBRIGAC", u"0202030400000000"),
    exportedLine(150, 1, u"RP PROCESSADOS DE EXERCÍCIOS ANTERIORES", owed, 52, u"", u"0202030500000000"),
    exportedLine(160, 1, u"ANTECIPAÇÃO DE RECEITA ORÇAMENTÁRIA - ARO", owed, 53, u"", u"0202030600000000"),
};

constexpr ReportLine pensionLines[] = {
    exportedLine(1, 1, u"DÍVIDA CONSOLIDADA PREVIDENCIÁRIA (IX)", nothing, 0, u"", u"0202050100000000"),
    exportedLine(2, 1, u"   Passivo Atuarial", owed, 59, u"PASSATUAPS", u"0202050101000000"),
    exportedLine(3, 1, u"   Outras Dívidas", owed, 60, u"DEMDIVIDPS", u"0202050102000000"),
    total(1, u"2+3+"),
    exportedLine(4, 1, u"DEDUÇÕES (X)", nothing, 0, u"", u"0202050200000000"),
    exportedLine(5, 1, u"   Disponibilidade de Caixa Bruta", owned, 0, u"ATVDISPOPS", u"0202050201000000"),
    exportedLine(6, 1, u"   Investimentos", owned, 63, u"INVESTIMPS", u"0202050202000000"),
    exportedLine(7, 1, u"   Demais Haveres Financeiros", owned, 64, u"HAVFINANPS", u"0202050203000000"),
    exportedLine(8, 1, u"   (-) Restos a Pagar Processados", owed, 65, u"RESTOANOPS", u"0202050204000000"),
    total(4, u"5+6+7+8-"),
    exportedLine(9, 3, u"DÍVIDA CONSOLIDADA LÍQUIDA PREVIDENCIÁRIA (XI)=(IX-X)", nothing, 0, u"",
                 u"0202050400000000"),
    total(9, u"1+4-"),
};

} // namespace

// The span looks at an array that lives as long as the program, so a caller may keep it.
std::span<const ReportLine> townDebtLines()
{
    return townLines;
}

std::span<const ReportLine> pensionDebtLines()
{
    return pensionLines;
}
