/*
 * Holds the lines of the annex as a constant table, with the code or row each one has in the
 * different outputs. Lines and totals stand in one array, and a total comes after the lines it
 * adds up, some of which are totals themselves: 2 feeds 6, 6 feeds 9 and 9 feeds 10. isOwned()
 * tells by line number which balances are read as debits less credits.
 */
#include "rreo/annex05/nominal_lines.h"

namespace {

// number, block, title, classification, accounts, row in Maranhão, code in Rondônia, the publisher's code,
// line in Mato Grosso do Sul, number in Rio Grande do Norte
constexpr ReportLine lines[] = {
    {1, 1, u"DÍVIDA CONSOLIDADA (I)", u"", chosenAccounts, 13, u"0106010100000000", u"DIVICONSOL", 0, 1},
    {2, 1, u"DEDUÇÕES (II)", u"", u"", 0, u"0106010200000000", u"", 0, 2},
    {3, 1, u"   Disponibilidade de Caixa Bruta", u"", chosenAccounts, 15, u"0106010201000000", u"ATIVOFINAN",
     0, 3},
    {4, 1, u"   Demais Haveres Financeiros", u"", chosenAccounts, 16, u"0106010202000000", u"HAVERESFIN", 0,
     4},
    {5, 1, u"   (-) Restos a Pagar Processados (Exceto Precatórios)", u"", chosenAccounts, 17,
     u"0106010203000000", u"RESTOS_ANO", 0, 5},
    total(2, u"3+4+5-"),
    {6, 1, u"DÍVIDA CONSOLIDADA LÍQUIDA (III)=(I-II)", u"", u"", 0, u"0106010300000000", u"", 0, 6},
    total(6, u"1+2-"),
    {7, 1, u"RECEITA DE PRIVATIZAÇÕES (IV)", u"",
     u"CONDIA_TCE.BALCO LIKE '621200000%' AND CONDIA_TCE.CODRE LIKE '221101%'", 19, u"0106010400000000",
     u"RECPRIVATI", 0, 7},
    {8, 1, u"PASSIVOS RECONHECIDOS (V)", u"", chosenAccounts, 20, u"0106010500000000", u"PASSIRECON", 0, 8},
    {9, 1, u"DÍVIDA FISCAL LÍQUIDA (III+IV-V)", u"", u"", 0, u"0106010600000000", u"", 0, 9},
    total(9, u"6+7+8-"),
    {10, 2, u"RESULTADO NOMINAL", u"", u"", 0, u"0106020100000000", u"", 0, 10},
    total(10, u"9+"),
    {19, 3, u"DÍVIDA CONSOLIDADA PREVIDENCIÁRIA (VII)", u"", u"", 38, u"0106050100000000", u"", 0, 11},
    {20, 3, u"   Passivo Atuarial", u"", chosenAccounts, 0, u"0106050101000000", u"PASSPERMPS", 0, 11},
    {21, 3, u"   Demais Dívidas", u"", chosenAccounts, 0, u"0106050102000000", u"", 0, 11},
    total(19, u"20+21+"),
    {23, 3, u"DEDUÇÕES (VIII)", u"", u"", 0, u"0106050200000000", u"", 0, 14},
    {24, 3, u"   Disponibilidade de Caixa Bruta", u"", chosenAccounts, 40, u"0106050201000000", u"ATVDISPOPS",
     0, 15},
    {25, 3, u"   Investimentos", u"", chosenAccounts, 41, u"0106050202000000", u"INVESTIMPS", 0, 16},
    {26, 3, u"   Demais Haveres Financeiros", u"", chosenAccounts, 42, u"0106050203000000", u"HAVFINANPS", 0,
     17},
    {27, 3, u"   (-) Restos a Pagar Processados", u"", chosenAccounts, 43, u"0106050204000000", u"RESTOANOPS",
     0, 18},
    total(23, u"24+25+26+27-"),
    {28, 3, u"DÍVIDA CONSOLIDADA LÍQUIDA PREVIDENCIÁRIA (IX)=(VII-VIII)", u"", u"", 0, u"0106050300000000",
     u"", 0, 19},
    total(28, u"19+23-"),
    {29, 3, u"PASSIVOS RECONHECIDOS (X)", u"", chosenAccounts, 45, u"0106050400000000", u"PASSRECOPS", 0, 20},
    {30, 3, u"DÍVIDA FISCAL LÍQUIDA PREVIDENCIÁRIA (XI)=(IX-X)", u"", u"", 0, u"0106050500000000", u"", 0,
     21},
    total(30, u"28+29-"),
};

} // namespace

// The array is static, so the span stays valid as long as the program runs. In the formulas of the
// totals the sign follows its number: "3+4+5-" with 100, 20 and 30 gives 100 + 20 - 30 = 90.
std::span<const ReportLine> nominalLines()
{
    return lines;
}

// With debits of 500 and credits of 200 an owned line shows 300. The payables, 5 and 27, are
// deductions too but are owed, so they are not listed. A new line for something owned needs its
// number here.
bool isOwned(const ReportLine &line)
{
    constexpr int owned[] = {3, 4, 24, 25, 26};
    return std::ranges::find(owned, line.number) != std::end(owned);
}
