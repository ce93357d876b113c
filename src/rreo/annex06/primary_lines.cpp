/*
 * Defines the lines of the primary result, from revenue through expense to the goal, with the
 * accounts that feed each and the formulas of the totals. The list is kept in three pieces because
 * the accounts of the current transfers, in the middle, depend on the state and on how deductions
 * are coded. primaryLines joins the pieces in order and gives the middle one its conditions. Apart
 * from that, lacks tells which columns have no meaning for a few special lines.
 */
#include "rreo/annex06/primary_lines.h"

#include <array>

namespace {

// number, group, title, classification, condition, row in Maranhão, code in Rondônia, the publisher's code,
// none, number in Rio Grande do Norte
constexpr ReportLine beforeTransfers[] = {
    {1, 1, u"RECEITAS PRIMÁRIAS CORRENTES ( I )", u"1000.00.00.00", u"", 0, u"0107010100000000",
     u"RECCORRENT", 0, 1},
    {2, 1, u"  Receita Tributária", u"1100.00.00.00", u"", 0, u"0107010101000000", u"RECTRIBUTA", 0, 2},
    {3, 1, u"     IPTU", u"1112.02.00.00", u"CODRE LIKE '1112.02%'", 15, notExported, u"IPTU", 0, 0},
    {4, 1, u"     ISS ", u"1113.05.00.00", u"CODRE LIKE '1113.05%'", 16, notExported, u"ISS", 0, 0},
    {5, 1, u"     ITBI", u"1112.08.00.00", u"CODRE LIKE '1112.08%'", 17, notExported, u"ITBI", 0, 0},
    {6, 1, u"     IRRF", u"1112.04.00.00", u"CODRE LIKE '1112.04%'", 18, notExported, u"IRRF", 0, 0},
    {7, 1, u"     Taxas", u"112          ", u"CODRE LIKE '112%'", 19, notExported, u"", 0, 0},
    {8, 1, u"     Contribuição de Melhoria", u"113          ", u"CODRE LIKE '113%'", 19, notExported, u"", 0,
     0},
    {9, 1, u"     Outras Receitas Tributárias", u"1100.00.00.01",
     u"CODRE LIKE '11%' AND CODRE NOT LIKE '1112.02%' AND CODRE NOT LIKE '1112.04%' AND CODRE NOT LIKE "
     u"'1113.05%' AND CODRE NOT LIKE '1112.08%' AND CODRE NOT LIKE '112%' AND CODRE NOT LIKE '113%'",
     19, notExported, u"", 0, 0},
    total(2, u"3+4+5+6+7+8+9+"),
    {10, 1, u"  Receita de Contribuições", u"1200.00.00.00", u"", 0, u"0107010102000000", u"RECCONTRIB", 0,
     3},
    {11, 1, u"     Receitas Previdenciárias", u"1210.00.00.01",
     u"CODRE LIKE '1210.29%' OR CODRE LIKE '1210.46%' OR CODRE LIKE '72%'", 21, u"0107010102010000",
     u"RECPREVIDE", 0, 4},
    {12, 1, u"     Outras Receitas de Contribuições", u"1200.00.00.01",
     u"CODRE LIKE '12%' AND CODRE NOT LIKE '1210.29%' AND CODRE NOT LIKE '1210.46%'", 22, u"0107010102020000",
     u"", 0, 5},
    total(10, u"11+12+"),
    {20, 1, u"  Receita Patrimonial Líquida", u"1300.00.00.00", u"", 0, u"0107010103000000", u"", 0, 6},
    {21,
     1,
     u"     Receita Patrimonial",
     u"1300.00.00.01",
     u"CODRE LIKE '13%' OR CODRE LIKE '73%'",
     24,
     u"0107010103010000",
     u"RECPATRIMO",
     0,
     7,
     {.exceptState = u"BA"}},
    {21,
     1,
     u"     Receita Patrimonial",
     u"1300.00.00.01",
     u"CODRE LIKE '13%' OR CODRE LIKE '73%' OR CODRE LIKE '9210.13.25%'",
     24,
     u"0107010103010000",
     u"RECPATRIMO",
     0,
     7,
     {.state = u"BA"}},
    {22, 1, u"     (-)Aplicações Financeiras", u"1325.00.00.00", u"CODRE LIKE '1325%' OR CODRE LIKE '1328%'",
     25, u"0107010103020000", u"APLICFINAN", 0, 8},
    total(20, u"21+22-"),
    {30, 1, u"  Transferências Correntes", u"1700.00.00.00", u"", 0, u"0107010104000000", u"TRANSCORRE", 0,
     9},
};

constexpr ReportLine transfers[] = {
    {31, 1, u"     LC 61/89", u"992          ", u"", 31, u"0107010104020000", u"", 0, 11},
    {32, 1, u"     LC 87/96", u"1721.36.00.00", u"", 31, u"0107010104020000", u"", 0, 11},
    {33, 1, u"     Convênios", u"1722.00.00.00", u"", 30, u"0107010104010000", u"TRCORRCONF", 0, 10},
    {34, 1, u"     FPM", u"1721.00.00.00", u"", 27, u"0107010104020000", u"FPM", 0, 11},
    {35, 1, u"     ICMS", u"1722.00.00.00", u"", 28, u"0107010104020000", u"ICMS", 0, 11},
    {36, 1, u"     IPVA", u"1722.01.02.00", u"", 29, u"0107010104020000", u"", 0, 11},
    {37, 1, u"     ITR", u"1721.01.05.00", u"", 31, u"0107010104020000", u"", 0, 11},
    {38, 1, u"     Outras Transferências Correntes", u"1700.00.00.01", u"", 31, u"0107010104020000", u"", 0,
     11},
};

constexpr ReportLine afterTransfers[] = {
    total(30, u"31+32+33+34+35+36+37+38+"),
    {40, 1, u"  Demais Receitas Correntes", u"1900.00.00.00", u"", 0, u"0107010105000000", u"D+RECCORRE", 0,
     12},
    {41, 1, u"     Dívida Ativa", u"1931.00.00.00", u"CODRE LIKE '193%'", 33, u"0107010105010000",
     u"DIVATIVA", 0, 13},
    {42,
     1,
     u"     Diversas Receitas Correntes",
     u"1900.00.00.01",
     u"(CODRE LIKE '19%' OR CODRE LIKE '14%' OR CODRE LIKE '15%' OR CODRE LIKE '16%' OR CODRE LIKE '7%') AND "
     u"CODRE NOT LIKE '193%' AND CODRE NOT LIKE '72%' AND CODRE NOT LIKE '73%'",
     34,
     u"0107010105020000",
     u"",
     0,
     14,
     {.exceptState = u"BA"}},
    {42,
     1,
     u"     Diversas Receitas Correntes",
     u"1900.00.00.01",
     u"(CODRE LIKE '19%' OR CODRE LIKE '14%' OR CODRE LIKE '15%' OR CODRE LIKE '16%' OR CODRE LIKE '7%' OR "
     u"CODRE LIKE '9210.16%') AND CODRE NOT LIKE '193%' AND CODRE NOT LIKE '72%' AND CODRE NOT LIKE '73%'",
     34,
     u"0107010105020000",
     u"",
     0,
     14,
     {.state = u"BA"}},
    total(40, u"41+42+"),
    total(1, u"2+10+20+30+40+"),
    {50, 1, u"RECEITAS DE CAPITAL (II)", u"2000.00.00.00", u"CODRE LIKE '2%'", 0, u"0107020000000000",
     u"RECCAPITAL", 0, 15},
    {51, 1, u"  Operações de Crédito (III)", u"2100.00.00.00", u"CODRE LIKE '21%'", 36, u"0107020100000000",
     u"OPCREDITO", 0, 16},
    {52, 1, u"  Amortização de Empréstimos (IV)", u"2300.00.00.00", u"CODRE LIKE '23%'", 37,
     u"0107020200000000", u"AMORTIMPRE", 0, 17},
    {53, 1, u"  Alienação de Bens (V)", u"2200.00.00.00", u"CODRE LIKE '221%' OR CODRE LIKE '222%'", 38,
     u"0107020300000000", u"ALIENATIVO", 0, 18},
    {60, 1, u"  Transferências de Capital", u"2400.00.00.00 ", u"", 0, u"0107020400000000", u"TRANSCAPIT", 0,
     19},
    {61, 1, u"     Convênios", u"24700.00.00.00", u"CODRE LIKE '247%'", 40, u"0107020401000000", u"CONVENIOS",
     0, 20},
    {62, 1, u"     Outras Transferências de Capital", u"24000.00.00.01",
     u"CODRE LIKE '24%' AND CODRE NOT LIKE '247%'", 41, u"0107020402000000", u"OUTRTRACAP", 0, 21},
    total(60, u"61+62+"),
    {70, 1, u"  Outras Receitas de Capital", u"2500.00.00.00", u"CODRE LIKE '25%'", 42, u"0107020500000000",
     u"OUTRECCAPI", 0, 22},
    {80, 1, u"RECEITAS PRIMÁRIAS DE CAPITAL (VI)=(II-III-IV-V)", u"2000.00.00.10", u"", 0,
     u"0107030000000000", u"", 0, 23},
    total(80, u"50+51-52-53-"),
    {90, 1, u"RECEITA PRIMÁRIA TOTAL(VII)=(I+VI)", u"RFL          ", u"", 0, u"0107040000000000", u"", 0, 24},
    total(90, u"1+80+"),
    {150, 3, u"DESPESAS CORRENTES (VIII)", u"3.0.00.00", u"", 0, u"0107060000000000", u"", 0, 25},
    {151, 3, u"  Pessoal e Encargos Sociais", u"3.1.00.00", u"CATEC LIKE '3.1%'", 50, u"0107060100000000",
     u"PESSOAL", 0, 26},
    {152, 3, u"  Juros e Encargos da Dívida (IX)", u"3.2.00.00", u"CATEC LIKE '3.2%'", 51,
     u"0107060200000000", u"JUROSENCAR", 0, 27},
    {153, 3, u"  Outras Despesas Correntes", u"3.3.00.00", u"CATEC LIKE '3.3%'", 52, u"0107060300000000",
     u"OUTDESPCOR", 0, 28},
    total(150, u"151+152+153+"),
    {154, 3, u"DESPESAS PRIMÁRIAS CORRENTES (X) = (VIII-IX)", u"DFC      ", u"", 0, u"0107070000000000", u"",
     0, 29},
    total(154, u"150+152-"),
    {155, 3, u"DESPESAS DE CAPITAL (XI)", u"4.0.00.00", u"", 0, u"0107080000000000", u"", 0, 30},
    {156, 3, u"  Investimentos", u"4.4.00.00", u"CATEC LIKE '4.4%'", 55, u"0107080100000000", u"INVESTIMEN",
     0, 31},
    {157, 3, u"  Inversões Financeiras", u"4.5.00.00", u"", 0, u"0107080200000000", u"INVERSOES", 0, 32},
    {158, 3, u"    Concessão de Empréstimos (XII)", u"4.5.00.66", u"CATEC LIKE '4.5.__.66%'", 57,
     u"0107080201000000", u"CONCEMPRES", 0, 33},
    {159, 3, u"    Aquisição de Título de Capital já Integralizado(XIII)", u"4.5.00.64",
     u"CATEC LIKE '4.5.__.64%'", 58, u"0107080202000000", u"AQUISTITUL", 0, 34},
    {160, 3, u"    Demais Inversões Financeiras", u"4.5.00.01",
     u"CATEC LIKE '4.5%' AND CATEC NOT LIKE '4.5.__.66%' AND CATEC NOT LIKE '4.5.__.64%'", 59,
     u"0107080203000000", u"", 0, 35},
    {161, 3, u"  Amortização da Dívida (XIV)", u"4.6.00.00", u"CATEC LIKE '4.6%'", 60, u"0107080300000000",
     u"AMORTDIVID", 0, 36},
    total(157, u"158+159+160+"),
    total(155, u"156+157+161+"),
    {162, 3, u"DESPESAS PRIMÁRIAS DE CAPITAL (XV)=(XI-XII-XIII-XIV)", u"4.0.00.01", u"", 0,
     u"0107090000000000", u"", 0, 37},
    total(162, u"155+158-159-161-"),
    {163, 3, u"RESERVA DE CONTINGÊNCIA (XVI)", u"9.9.99.00", u"", 62, u"0107100000000000", u"RESCONTING", 0,
     38},
    {165, 3, u"RESERVA DO RPPS (XVII)", u"9.9.99.00", u"", 63, u"0107110000000000", u"RESCONRPPS", 0, 39},
    {170, 4, u"DESPESAS PRIMÁRIAS TOTAL (XVIII)=(X+XV+XVI+XVII)", u"DFL      ", u"", 0, u"0107120000000000",
     u"", 0, 40},
    total(170, u"154+162+163+165+"),
    {180, 5, u"RESULTADO PRIMÁRIO (XIX)=(VII-XVIII)", u"RPR      ", u"", 0, u"0107130000000000", u"", 0, 41},
    total(180, u"90+170-"),
    {190, 6, u"SALDOS DE EXERCÍCIOS ANTERIORES", u"SEA      ", u"", 68, u"0107140000000000", u"", 0, 42},
    {200, 7,
     u"META DE RESULTADO PRIMÁRIO FIXADA NO ANEXO DE METAS FISCAIS DA LDO P/ O EXERCÍCIO DE REFERÊNCIA",
     u"META     ", u"", 72, notExported, u"", 0, 43},
};

// The accounts of the transfers, in the order of the lines.
constexpr std::array<QStringView, 8> bahiaTransfers = {
    u"CODRE LIKE '1722.01.04%' OR CODRE LIKE '9722.01.04%'",
    u"CODRE LIKE '1721.36%' OR CODRE LIKE '9721.36%'",
    u"CODRE LIKE '176%' OR CODRE LIKE '9210.17.61%'",
    u"CODRE LIKE '1721.01.02%' OR CODRE LIKE '9721.01.02%' OR CODRE LIKE '1721.01.03%' OR CODRE LIKE "
    u"'9721.01.03%' OR CODRE LIKE '1721.01.04%' OR CODRE LIKE '9721.01.04%'",
    u"CODRE LIKE '1722.01.01%' OR CODRE LIKE '9722.01.01%'",
    u"CODRE LIKE '1722.01.02%' OR CODRE LIKE '9722.01.02%'",
    u"CODRE LIKE '1721.01.05%' OR CODRE LIKE '9721.01.05%'",
    u"(CODRE LIKE '17%' OR CODRE LIKE '97%' OR CODRE LIKE '9210.17.24%') AND CODRE NOT LIKE '1722.01.04%' "
    u"AND CODRE NOT LIKE '9722.01.04%' AND CODRE NOT LIKE '1721.36%' AND CODRE NOT LIKE '9721.36%' AND CODRE "
    u"NOT LIKE '176%' AND CODRE NOT LIKE '9210.17.61%' AND CODRE NOT LIKE '1721.01.02%' AND CODRE NOT LIKE "
    u"'9721.01.02%' AND CODRE NOT LIKE '1721.01.03%' AND CODRE NOT LIKE '9721.01.03%' AND CODRE NOT LIKE "
    u"'1721.01.04%' AND CODRE NOT LIKE '9721.01.04%' AND CODRE NOT LIKE '1722.01.01%' AND CODRE NOT LIKE "
    u"'9722.01.01%' AND CODRE NOT LIKE '1722.01.02%' AND CODRE NOT LIKE '9722.01.02%' AND CODRE NOT LIKE "
    u"'1721.01.05%' AND CODRE NOT LIKE '9721.01.05%'",
};

constexpr std::array<QStringView, 8> deductedTransfers = {
    u"CODRE LIKE '1722.01.04%'",
    u"CODRE LIKE '1721.36%'",
    u"CODRE LIKE '176%'",
    u"CODRE LIKE '1721.01.02%' OR CODRE LIKE '9721.01.02%' OR CODRE LIKE '1721.01.03%' OR CODRE LIKE "
    u"'9721.01.03%' OR CODRE LIKE '1721.01.04%' OR CODRE LIKE '9721.01.04%'",
    u"CODRE LIKE '1722.01.01%' OR CODRE LIKE '9722.01.01%'",
    u"CODRE LIKE '1722.01.02%'",
    u"CODRE LIKE '1721.01.05%'",
    u"(CODRE LIKE '17%' OR CODRE LIKE '97%') AND CODRE NOT LIKE '1721.01.02%' AND CODRE NOT LIKE "
    u"'9721.01.02%' AND CODRE NOT LIKE '1721.01.03%' AND CODRE NOT LIKE '9721.01.03%' AND CODRE NOT LIKE "
    u"'1721.01.04%' AND CODRE NOT LIKE '9721.01.04%' AND CODRE NOT LIKE '1722.01.04%' AND CODRE NOT LIKE "
    u"'1722.01.01%' AND CODRE NOT LIKE '9722.01.01%' AND CODRE NOT LIKE '1721.36%' AND CODRE NOT LIKE "
    u"'1722.01.02%' AND CODRE NOT LIKE '1721.01.05%' AND CODRE NOT LIKE '176%'",
};

// Each names the code once: in stored queries, that of what a refund lowers is a long text. The last one
// takes what begins with 17 and stands on no other line.
constexpr std::array<QStringView, 8> linkedTransfers = {
    u"CODRE LIKE '1722.01.04%'",
    u"CODRE LIKE '1721.36%'",
    u"CODRE LIKE '176%'",
    u"CODRE SIMILAR TO '1721.01.0[234]%'",
    u"CODRE LIKE '1722.01.01%'",
    u"CODRE LIKE '1722.01.02%'",
    u"CODRE LIKE '1721.01.05%'",
    u"CODRE NOT SIMILAR TO '1?|([^1]|1[^7]|17(6|21.(36|01.0[2345])|22.01.0[124]))%'",
};

// Where nothing is deducted under codes of its own, some lines are called otherwise.
ReportLine linked(ReportLine line)
{
    // The line is a copy, so the constant table keeps its own titles. These two titles differ from
    // those in the table by their trailing blanks alone, and trimming them would make both
    // variants alike.
    if (line.number == primary::FPM)
        line.title = u"     FPM      ";
    if (line.number == primary::ICMS)
        line.title = u"     ICMS     ";
    // The code has ten characters, the full width that publicationRecords gives to codes.
    if (line.number == primary::otherTransfers)
        line.exportCode = u"OUTRTRANSF";
    return line;
}

} // namespace

// True where a column has no meaning for the line, which is not the same as an amount of zero: the
// Treasury's sheet then gets no change in that cell. Lines other than the three named here lack
// nothing.
bool primary::lacks(int line, QStringView column)
{
    const bool isAppropriation = column == u"PREV_ATUAL";
    // The reserves are budgeted but never spent from directly, so the appropriation is their one
    // column.
    if (line == contingencyReserve || line == pensionReserve)
        return !isAppropriation;
    // EMPENHO and EMPENHO_ANTER pass, as do ACUMULADA and ACUM_ANTER. EMPENHO_PER begins like the
    // first two and has to be shut out by name.
    const bool isSpent =
        column.startsWith(u"ACUM") || (column.startsWith(u"EMPENHO") && column != u"EMPENHO_PER");
    // The earlier balances are thus the reverse of the reserves: they lack PREV_ATUAL and also
    // both RP_NAO_PROCESSADO columns, whose names match neither beginning.
    return line == earlierBalances && !isSpent;
}

// Gives the lines in the order in which totals can be worked out, with the conditions that fit the
// state and the coding of deductions.
std::vector<ReportLine> primaryLines(const QString &UF, Deductions deductions)
{
    const bool own = deductions == Deductions::OwnCodes;
    const auto &accounts = !own ? linkedTransfers : UF == u"BA" ? bahiaTransfers : deductedTransfers;
    std::vector<ReportLine> all = validLines(beforeTransfers, UF, Layout::Any);
    for (std::size_t i = 0; i < accounts.size(); ++i) {
        all.push_back(own ? transfers[i] : linked(transfers[i]));
        // The condition is set on the copy just appended, so the constant table can serve the next
        // call with another list.
        all.back().condition = accounts[i];
    }
    std::ranges::copy(validLines(afterTransfers, UF, Layout::Any), std::back_inserter(all));
    return all;
}
