/*
 * Defines the lines of the net revenue report as constant tables and picks the ones for a state. A
 * line has a number, codes, and an SQL condition on its accounts unless it is a title, is typed or
 * gets its condition later; rows made with total() carry a formula over other numbers.
 * netRevenueLines puts them together from revenue through deductions to the net amount. Formulas
 * and ExerciseRevenue go by the numbers, so renumbering a line affects both.
 */
#include "annex/net_revenue/revenue_lines.h"

using namespace Qt::StringLiterals;

namespace {

// Lines whose accounts differ in Bahia stand twice under one number, with these two opposite
// validities, so that one of the two is left for a given state.
constexpr Validity bahia{.state = u"BA"};
constexpr Validity notBahia{.exceptState = u"BA"};
constexpr Validity saoPaulo{.state = u"SP"};
constexpr Validity notSaoPaulo{.exceptState = u"SP"};

// What the other lines leave of taxes and transfers.
constexpr QStringView otherTaxes =
    u"R.CODRE LIKE '11%' AND R.CODRE NOT LIKE '1112.02%' AND R.CODRE NOT LIKE '1113.05%'"
    " AND R.CODRE NOT LIKE '1112.08%' AND R.CODRE NOT LIKE '1112.04%'";
constexpr QStringView otherTaxesInBahia =
    u"R.CODRE LIKE '11%' AND R.CODRE NOT LIKE '1112.02%' AND R.CODRE NOT LIKE '1113.05%'"
    " AND R.CODRE NOT LIKE '1112.08%' AND R.CODRE NOT LIKE '1112.04%'"
    " AND R.CODRE NOT LIKE '9210.11.12%' AND R.CODRE NOT LIKE '9210.11.13%'";
constexpr QStringView otherTransfers =
    u"R.CODRE LIKE '17%' AND SUBSTRING(R.CODRE FROM 1 FOR 10) NOT IN ('1721.01.02', "
    "'1721.01.03', '1721.01.04', '1722.01.01', '1722.01.02', '1721.01.05', '1722.01.04')"
    " AND R.CODRE NOT LIKE '1721.36%' AND R.CODRE NOT LIKE '1724%'";
constexpr QStringView otherTransfersInBahia =
    u"(R.CODRE LIKE '17%' OR R.CODRE LIKE '9210.17.61%')"
    " AND SUBSTRING(R.CODRE FROM 1 FOR 10) NOT IN ('1721.01.02', "
    "'1721.01.03', '1721.01.04', '1722.01.01', '1722.01.02', '1721.01.05', '1722.01.04')"
    " AND R.CODRE NOT LIKE '1721.36%' AND R.CODRE NOT LIKE '1724%'"
    " AND R.CODRE NOT LIKE '9210.17.24%'";

// number, group, title, code, condition, row in Maranhão, code in Rondônia, code for the publisher, ...,
// valid
constexpr ReportLine revenue[] = {
    {1, 0, u"RECEITAS CORRENTES (I)", u"10", {}, 0, u"0103010100000000", u"RECCORRENT"},
    {2, 0, u"   Receita Tributária", u"11", {}, 0, u"0103010101000000", u"RECTRIBUTA"},
    {3, 0, u"      IPTU", u"1112.02", u"R.CODRE LIKE '1112.02%'", 0, u"0103010101010000", u"IPTU"},
    {4, 0, u"      ISS", u"11132.05", u"R.CODRE LIKE '1113.05%'", 0, u"0103010101020000", u"ISS"},
    {5, 0, u"      ITBI", u"1112.08", u"R.CODRE LIKE '1112.08%'", 0, u"0103010101030000", u"ITBI"},
    {6, 0, u"      IRRF", u"1112.04", u"R.CODRE LIKE '1112.04%'", 0, u"0103010101040000"},
    {7, 0, u"      Outras Receitas Tributárias", u"1100.00", otherTaxes, 0, u"0103010101050000", u"", 0, 0,
     notBahia},
    {7, 0, u"      Outras Receitas Tributárias", u"1100.00", otherTaxesInBahia, 0, u"0103010101050000", u"",
     0, 0, bahia},
    total(2, u"3+4+5+6+7+"),
    {8, 0, u"   Receita de Contribuições", u"12", u"R.CODRE LIKE '12%'", 0, u"0103010102000000",
     u"RECCONTRIB"},
    {9, 0, u"   Receita Patrimonial", u"13", u"R.CODRE LIKE '13%' OR T.CODRE LIKE '13%'", 0,
     u"0103010103000000", u"RECPATRIMO"},
    {10, 0, u"   Receita Agropecuária", u"14", u"R.CODRE LIKE '14%'", 0, u"0103010104000000", u"RECAGROPEC"},
    {11, 0, u"   Receita Industrial", u"15", u"R.CODRE LIKE '15%'", 0, u"0103010105000000", u"RECINDUSTR"},
    {12, 0, u"   Receita de Serviço", u"16", u"R.CODRE LIKE '16%'", 0, u"0103010106000000", u"RECSERVICO", 0,
     0, notBahia},
    {12, 0, u"   Receita de Serviço", u"16", u"R.CODRE LIKE '16%' OR R.CODRE LIKE '9210.16%'", 0,
     u"0103010106000000", u"RECSERVICO", 0, 0, bahia},
    {13, 0, u"   Transferências Correntes", u"17", {}, 0, u"0103010107000000", u"TRANCORREN"},
    {14, 0, u"      Cota-Parte do FPM", u"1721.01.02",
     u"R.CODRE LIKE '1721.01.02%' OR R.CODRE LIKE '1721.01.03%' OR R.CODRE LIKE '1721.01.04%'", 0,
     u"0103010107010000", u"COTA-FPM"},
    {15, 0, u"      Cota-Parte do ICMS", u"1722.01.01", u"R.CODRE LIKE '1722.01.01%'", 0, u"0103010107020000",
     u"COTA-ICMS"},
    {16, 0, u"      Cota-Parte do IPVA", u"1722.01.02", u"R.CODRE LIKE '1722.01.02%'", 0, u"0103010107030000",
     u"COTA-IPVA"},
    {17, 0, u"      Cota Parte do ITR", u"1721.01.05", u"R.CODRE LIKE '1721.01.05%'", 0, u"0103010107040000",
     u"COTA-ITR"},
    {18, 0, u"      Transf. da LC 87/1996", u"1721.36.00", u"R.CODRE LIKE '1721.36%'", 0, u"0103010107050000",
     u"LC 87/96"},
    {19, 0, u"      Transf. da LC 61/1989", u"1722.01.04", u"R.CODRE LIKE '1722.01.04%'", 0,
     u"0103010107060000", u"LC 61/89"},
    {20, 0, u"      Transferências do FUNDEB", u"FUNDEF", u"R.CODRE LIKE '1724%'", 0, u"0103010107070000",
     u"TRANFUNDEF", 0, 0, notBahia},
    {20, 0, u"      Transferências do FUNDEB", u"FUNDEF",
     u"R.CODRE LIKE '1724%' OR R.CODRE LIKE '9210.17.24%'", 0, u"0103010107070000", u"TRANFUNDEF", 0, 0,
     bahia},
    {21, 0, u"      Outras Transferências Correntes", u"17", otherTransfers, 0, u"0103010107080000", u"", 0,
     0, notBahia},
    {21, 0, u"      Outras Transferências Correntes", u"17", otherTransfersInBahia, 0, u"0103010107080000",
     u"", 0, 0, bahia},
    total(13, u"SOMA(14:21)"),
    {22, 0, u"   Outras Receitas Correntes", u"19", u"R.CODRE LIKE '19%'", 0, u"0103010108000000",
     u"RECOUTRAS"},
};

constexpr ReportLine refundsInParana{
    23,
    0,
    u"   (-) Renuncias/Restituições/Descontos",
    u"20",
    u"R.CODRE LIKE '9%' AND R.EXTRA = 'N' AND R.CODRE NOT LIKE '97%' AND R.CODRE NOT LIKE '95%'",
    0,
    notExported,
    u"RENUNCIA"};

constexpr ReportLine currentRevenue = total(1, u"2+8+9+10+11+12+13+22+23-");

// What civil servants pay to their pension fund, and what pension schemes owe each other.
constexpr QStringView ofServants =
    u"R.CODRE LIKE '1210.29.07%' OR R.CODRE LIKE '1210.29.09%' OR R.CODRE LIKE '1210.29.11%'"
    " OR (R.CODRE LIKE '12%' AND R.TIPO = 'CS')";
constexpr QStringView ofServantsInParana =
    u"R.CODRE LIKE '1210.29.01%' OR R.CODRE LIKE '1210.29.07%' OR R.CODRE LIKE '1210.29.09%'"
    " OR R.CODRE LIKE '1210.29.11%' OR (R.CODRE LIKE '12%' AND R.TIPO = 'CS')";
// TIPO parts the accounts under 12: CF belongs here, CS to the line of the servants.
constexpr QStringView betweenSchemes = u"R.CODRE LIKE '1922.10%' OR (R.CODRE LIKE '12%' AND R.TIPO = 'CF')";
constexpr QStringView betweenSchemesAlone =
    u"(R.CODRE LIKE '1922.10%' OR (R.CODRE LIKE '12%' AND R.TIPO = 'CF')) AND NOT (R.CODRE LIKE '1210.29.07%'"
    " OR R.CODRE LIKE '1210.29.09%' OR R.CODRE LIKE '1210.29.11%')";
constexpr QStringView toFundeb = u"R.CODRE LIKE '97%' OR R.CODRE LIKE '95%'";

constexpr ReportLine deductions[] = {
    {30, 0, u"DEDUÇÕES (II)", u"97", {}, 0, u"0103010200000000"},
    {34, 0, u"   Contrib. Plano de Seg. Social Servidor", u"1210.30.00", ofServants, 0, notExported,
     u"SERVIDOR", 0, 0, notSaoPaulo},
    {34, 0, u"   Contrib. Plano de Seg. Social Servidor", u"1210.30.00", u"R.CODRE LIKE '1210.29%'", 0,
     notExported, u"SERVIDOR", 0, 0, saoPaulo},
    {37, 0, u"   Compensação Financ. entre Regimes Previd.", u"1922.10", betweenSchemesAlone, 0,
     u"0103010202000000", u"COMPFINANC"},
    {38, 0, u"   Dedução da Receita para Formação do FUNDEB", u"972", toFundeb, 0, u"0103010203000000",
     u"DEDFUNDEF"},
};

// A number doesn't stand for the same deduction everywhere: 39 is typed here but is the income tax
// of staff in Rondônia, which is why ExerciseRevenue::conditionOf looks at the state as well.
constexpr ReportLine paranaDeductions[] = {
    {30, 0, u"DEDUÇÕES (II)", u"97", {}, 0, u"0103010200000000"},
    {34, 0, u"   Contrib. Plano de Seg. Social Servidor", u"1210.30.00", ofServantsInParana, 0,
     u"0103010201000000", u"CPSS-SERVI"},
    {37, 0, u"   Compensação Financ. entre Regimes Previd.", u"1922.10", betweenSchemes, 0,
     u"0103010202000000", u"COMPFINANC"},
    {38, 0, u"   Dedução da Receita para Formação do FUNDEB", u"972", toFundeb, 0, u"0103010203000000",
     u"DEDFUNDEF"},
    {39, 0, u"   Acórdão TCE/PR 1509/06 e 870/07", u"972"}, // typed
    {40, 0, u"   IN 56/2011 TCE-PR", u"972"},               // typed
};

// Used for MS, RO and PI; the last two can get further lines behind it.
constexpr ReportLine deductionsOfThreeCourts[] = {
    {30, 0, u"DEDUÇÕES ( II )", u"97", {}, 0, u"0103010200000000"},
    {34, 0, u"  Contrib. Plano de Seguridade Social Servidor", u"1210.29.", ofServants, 0,
     u"0103010201000000", u"PATRONAL"},
    {37, 0, u"  Compensação Financ. entre Regimes Previd.", u"1210.46", betweenSchemes, 0,
     u"0103010202000000", u"COMPFINANC"},
    {38, 0, u"  Dedução da Receita para Formação do FUNDEB", u"972", toFundeb, 0, u"0103010203000000",
     u"DEDFUNDEF"},
};

// Their accounts depend on the exercise and on what the town configured.
constexpr ReportLine excludedInRondonia[] = {
    {39, 0, u"  Receita do IRRF Pessoal ativo (TCE/RO)", u"972", {}, 0, u"0103010204000000"},
    {40, 0, u"  Receita do PACS/PSF (TCE/RO)", u"972", {}, 0, u"0103010205000000"},
};
constexpr ReportLine excludedInPiaui[] = {
    {40, 0, u"  Programas com Saúde(Acordão 1.153/2014 TCE-PI)", u"972", {}, 0, u"0103010205000000"},
};

constexpr ReportLine netRevenue[] = {
    {45, 0, u"RECEITAS CORRENTE LÍQUIDA (III)=(I)-(II)", u"10", {}, 0, u"0103010300000000"},
    total(45, u"1+30-"),
};

} // namespace

std::vector<ReportLine> netRevenueLines(const QString &UF, bool asTheCourtAsks)
{
    std::vector<ReportLine> lines;
    const auto add = [&](std::span<const ReportLine> more) {
        for (const ReportLine &line : validLines(more, UF, Layout::Any))
            lines.push_back(line);
    };
    const bool parana = UF == "PR"_L1 && asTheCourtAsks;
    add(revenue);
    if (parana)
        lines.push_back(refundsInParana);
    lines.push_back(currentRevenue);

    if (parana) {
        add(paranaDeductions);
    } else if (UF == "MS"_L1 || UF == "RO"_L1 || UF == "PI"_L1) {
        add(deductionsOfThreeCourts);
        if (asTheCourtAsks && UF == "RO"_L1)
            add(excludedInRondonia);
        if (asTheCourtAsks && UF == "PI"_L1)
            add(excludedInPiaui);
    } else {
        add(deductions);
    }
    // One formula closes whichever set was added, ahead of the net line that subtracts its result.
    lines.push_back(total(rcl::deductions, rcl::allDeductions));
    add(netRevenue);
    return lines;
}

// Goes by state and number alone: it can be true for a line that netRevenueLines left out because
// the court's way was not asked for.
bool isAskedByCourts(const QString &UF, int line)
{
    return (line == rcl::incomeTaxOfStaff || line == rcl::healthProgrammes) &&
           (UF == "PR"_L1 || UF == "RO"_L1 || UF == "PI"_L1);
}
