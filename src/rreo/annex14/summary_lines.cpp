#include "rreo/annex14/summary_lines.h"

namespace {

// number, group, title, part, condition, row in Maranhão, code in Rondônia
constexpr ReportLine lines[] = {
    {1, 1, u"RECEITAS", u"A", u"", 0, u"0118010100000000"},
    {2, 1, u"  Previsão Inicial da Receita", u"A", u"", 11, u"0118010101000000"},
    {3, 1, u"  Previsão Atualizada da Receita", u"A", u"", 12, u"0118010102000000"},
    {4, 1, u"  Receitas Realizadas", u"A", u"", 13, u"0118010103000000"},
    {5, 1, u"  Deficit Orçamentário", u"A", u"", 14, u"0118010104000000"},
    {6, 1, u"  Saldos de Exercícios Anteriores(Utilizados para Créditos Adicionais)", u"A", u"", 15,
     u"0118010105000000"},
    {10, 1, u"DESPESAS", u"B", u"", 0, u"0118010200000000"},
    {11, 1, u"  Dotação Inicial", u"B", u"", 17, u"0118010201000000"},
    {12, 1, u"  Créditos Adicionais", u"B", u"", 18, u"0118010202000000"},
    {13, 1, u"  Dotação Atualizada", u"B", u"", 19, u"0118010203000000"},
    {14, 1, u"  Despesas Empenhadas", u"B", u"", 20, u"0118010204000000"},
    {15, 1, u"  Despesas Líquidadas", u"B", u"", 21, u"0118010205000000"},
    {16, 1, u"  Despesas Pagas", u"B", u"", 22, u"0118010206000000"},
    {17, 1, u"  Superavit Orçamentário", u"B", u"", 23, u"0118010207000000"},
    {20, 2, u"Despesas Empenhadas", u"C", u"", 25, u"0118020100000000"},
    {21, 2, u"Despesas Líquidadas", u"C", u"", 26, u"0118020200000000"},
    {30, 3, u"Receita Corrente Líquida", u"R", u"", 28, u"0118030100000000"},
    {40, 4, u"Regime Geral de Previdência Social", u"P", u"", 0, notExported},
    {41, 4, u"   Receitas Previdenciárias Realizadas (I)", u"P", u"", 32, notExported},
    {42, 4, u"   Despesas Previdenciárias Liquidadas (II)", u"P", u"", 33, notExported},
    {43, 4, u"   Resultado Previdenciário (III)=(I-II)", u"P", u"", 0, notExported},
    {45, 4, u"Regime Próprio de Previdência dos Servidores", u"P", u"", 0, u"0118040200000000"},
    {46, 4, u"   Receitas Previdenciárias Realizadas (IV)", u"P", u"", 36, u"0118040201000000"},
    {47, 4, u"   Despesas Previdenciárias Liquidadas (V)", u"P", u"", 37, u"0118040202000000"},
    {48, 4, u"   Resultado Previdenciário (VI)=(IV-V)", u"P", u"", 0, u"0118040203000000"},
    {50, 5, u"Resultado Nominal", u"N", u"", 44, u"0118050100000000"},
    {51, 5, u"Resultado Primário", u"N", u"", 45, u"0118050200000000"},
    {60, 6, u"RESTOS A PAGAR PROCESSADOS", u"M", u"", 0, u"0118060100000000"},
    {61, 6, u"   Poder Executivo", u"M", u"", 50, u"0118060101000000"},
    {62, 6, u"   Poder Legislativo", u"M", u"", 51, u"0118060102000000"},
    {63, 6, u"   Poder Judiciário", u"M", u"", 52, u"0118060103000000"},
    {64, 6, u"   Ministério Público", u"M", u"", 53, u"0118060104000000"},
    {65, 6, u"RESTOS A PAGAR NÃO-PROCESSADOS", u"M", u"", 0, u"0118060200000000"},
    {66, 6, u"   Poder Executivo", u"M", u"", 55, u"0118060201000000"},
    {67, 6, u"   Poder Legislativo", u"M", u"", 56, u"0118060202000000"},
    {68, 6, u"   Poder Judiciário", u"M", u"", 57, u"0118060203000000"},
    {69, 6, u"   Ministério Público", u"M", u"", 58, u"0118060204000000"},
    {70, 6, u"TOTAL", u"M", u"", 0, notExported},
    {80, 7, u"Mínimo Anual de 25% das Receitas de Impostos em MDE", u"E", u"", 63, u"0118070100000000"},
    {81, 7, u"Mínimo Anual de 60% do FUNDEB, Remuneração do Magistério com Educação Infantil e Fundamental",
     u"E", u"", 65, u"0118070300000000"},
    {90, 9, u"Receita de Operação de Crédito", u"O", u"", 68, u"0118080100000000"},
    {91, 9, u"Despesa de Capital Líquida", u"O", u"", 69, u"0118080200000000"},
    {104, 10, u"Regime Próprio de Previdência dos Servidores", u"J", u"", 0, notExported},
    {105, 10, u"   Receitas Previdenciárias (IV)", u"J", u"", 76, u"0118090000000000"},
    {106, 10, u"   Despesas Previdenciárias (V)", u"J", u"", 77, u"0118090000000000"},
    {107, 10, u"   Resultado Previdenciário (VI)=(IV-V)", u"J", u"", 0, u"0118090000000000"},
    {120, 11, u"Receita de Capital Resultante da Alienação de Ativos", u"L", u"", 80, u"0118100100000000"},
    {121, 11, u"Aplicação dos Recursos da Alienação de Ativos", u"L", u"", 81, u"0118100200000000"},
    {130, 12, u"Despeas com Ações e Serviços Públicos de Saúde executadas com recursos de impostos", u"S",
     u"", 86, u"0118110100000000"},
    {140, 13, u"Total das Despesas / RCL(%)", u"D", u"", 89, u"0118120200000000"},
};

} // namespace

// The number of a line is its key elsewhere, so a change of it must be made there too:
// summarySources names the line to fill, the commitments carried over use 60 to 62, 65 to 67 and
// 70, the projection uses 105 to 107, and the page knows its titles and totals by number. Numbers
// may have gaps but no repeats, because the map from ORDEM to row keeps just the last of two equal
// ones. A part's letter needs its match in parts(), or the line is not printed.
std::span<const ReportLine> summaryLines()
{
    // The array lives as long as the program, so callers may keep the span and the views in it.
    return lines;
}
