/*
 * Builds Piauí's form of the education annex out of the Treasury's. A table of number pairs says
 * which Treasury line each shared line repeats, while lines found only here and conditions that
 * differ have tables of their own. piauiLayout starts from its own tables, copies the shared lines
 * under their new numbers, takes over the conditions of those marked for it and translates the
 * rules through the same pairs. The pairs must therefore hold every line that a translated rule
 * names.
 */
#include "rreo/annex08/education_layout.h"

#include <QRegularExpression>

using namespace Qt::StringLiterals;

namespace {

// Most lines say what a line of the Treasury says, and add up as it does. Some also sum the same accounts.
struct SharedLine
{
    // Number of the line in this layout. No two pairs share one, and ownLines uses none of them.
    int number;
    // Number of the same line in treasuryLayout. It occurs only once too, since renumbered()
    // searches by it and stops at the first match.
    int treasuryLine;
    // Where true, the Treasury's conditions are copied with the line. Such a line has no entry in
    // ownConditions, or both would stand in the layout side by side.
    bool sumsTheSame = false;
};

// The numbers agree up to 51. Then the deductions in ownLines push the others on: Treasury 52 is
// 53 here, 53 is 55 and 59 is 67. From 160 on they agree again. Whoever moves a number here has to
// move it in ownLines, ownConditions and uncovered as well, where it is written out.
constexpr SharedLine sharedLines[] = {
    {1, 1},           {2, 2},           {3, 3},           {4, 4},           {5, 5},
    {6, 6},           {7, 7},           {10, 10},         {11, 11},         {12, 12},
    {13, 13},         {14, 14},         {15, 15},         {20, 20},         {21, 21},
    {22, 22},         {23, 23},         {24, 24},         {25, 25},         {30, 30},
    {31, 31},         {32, 32},         {33, 33},         {34, 34},         {35, 35},
    {40, 40},         {41, 41},         {42, 42},         {43, 43},         {44, 44},
    {45, 45},         {49, 49},         {50, 50},         {51, 51},         {53, 52},
    {55, 53},         {57, 54},         {59, 55},         {61, 56},         {63, 57},
    {65, 58},         {67, 59},         {69, 60},         {71, 61},         {72, 62},
    {73, 63},         {74, 64},         {75, 65},         {76, 66},         {77, 67},
    {78, 68},         {79, 70},         {80, 71},         {81, 72},         {82, 73},
    {83, 74},         {84, 75},         {86, 80},         {87, 81, true},   {88, 82, true},
    {89, 83, true},   {90, 84, true},   {91, 85, true},   {92, 86, true},   {93, 87},
    {94, 88},         {95, 89},         {96, 90, true},   {97, 91},         {99, 92},
    {100, 93},        {101, 94},        {103, 95},        {104, 96},        {105, 97},
    {107, 98},        {109, 100},       {110, 101, true}, {111, 102, true}, {112, 105},
    {113, 106, true}, {114, 107, true}, {115, 108},       {117, 110},       {118, 111},
    {119, 112},       {120, 113},       {122, 115},       {123, 116},       {125, 118},
    {127, 120},       {128, 121},       {129, 122},       {130, 123},       {131, 124},
    {132, 125},       {133, 126},       {134, 127},       {135, 128},       {136, 129},
    {137, 130},       {138, 131},       {139, 132},       {140, 133},       {141, 134},
    {142, 135},       {143, 136},       {144, 137},       {145, 138},       {146, 139},
    {147, 140},       {148, 142, true}, {149, 143},       {150, 144},       {151, 145},
    {153, 150, true}, {154, 151},       {155, 152, true}, {156, 153, true}, {157, 154},
    {158, 155},       {160, 160},       {161, 161},       {162, 162},       {165, 165, true},
    {166, 166, true}, {167, 167},       {168, 168},       {169, 169, true}, {170, 170, true},
    {171, 171}};

// None of them is in a total.
constexpr EducationLine ownLines[] = {
    {52, 1, u"         2.1.1.1- Dedução", u"FPMALIN_B", 47, 34, 34, u"0110010102210100"},
    {54, 1, u"         2.1.2.1- Dedução", u"FPMALIN_D", 48, 35, 35, u"0110010102210200"},
    {56, 1, u"         2.1.3.1- Dedução", u"FPMALIN_D", 49, 0, 0, u"0110010102210200"},
    {58, 1, u"      2.2.1- Dedução", u"ICMS", 50, 36, 36, u"0110010102220000"},
    {60, 1, u"      2.3.1- Dedução", u"LC 87/96", 51, 37, 37, u"0110010102230000"},
    {62, 1, u"      2.4.1- Dedução", u"IPI/EXPORT", 52, 38, 38, u"0110010102240000"},
    {64, 1, u"      2.5.1- Dedução", u"", 53, 39, 39, u"0110010102250000"},
    {66, 1, u"      2.6.1- Dedução", u"IPVA", 54, 40, 40, u"0110010102260000"},
    {68, 1, u"      2.7.1- Dedução", u"IOF-OURO", 55, 41, 41, u"0110010102270000"},
    {102, 6, u"   13.3-  (–) Dedução das Despesas não Pertinentes - 60% (Uso exclusivo do TCE)", u"DESPENS",
     97, 68, 70, u"0110031302000000"},
    {106, 6, u"   14.3-  (–) Dedução das Despesas não Pertinentes - 40% (Uso exclusivo do TCE)", u"DESPENS",
     97, 68, 70, u"0110031302000000"},
};

// Revenue counts together with that between the town's own entities, under codes with another first digit.
// What is taken back from 1112.02 may be expected here on 9111.20.20, its code behind a 9.
constexpr LineCondition ownConditions[] = {
    {3, Books::revenue, u"RECDIS.CODRE SIMILAR TO '(1|7)112.02%' AND RECDIS.TIPO = 'ED'"},
    {4, Books::revenue, u"RECDIS.CODRE SIMILAR TO '(1|7)911.38%' AND RECDIS.TIPO = 'ED'"},
    {5, Books::revenue, u"RECDIS.CODRE SIMILAR TO '(1|7)931.11%' AND RECDIS.TIPO = 'ED'"},
    {6, Books::revenue, u"RECDIS.CODRE SIMILAR TO '(1|7)913.11%' AND RECDIS.TIPO = 'ED'"},
    {7, Books::refunds, u"(1|7)(112.02|911.38|931.11|913.11)%"},
    {7, Books::discounts,
     u"RECDIS.CODRE SIMILAR TO "
     u"'9(112.02|111.20.20|191.13.80|193.11.10|191.31.10|210.1(1.12.02|9.11.38|9.31.11|9.13.11))%'"},
    {11, Books::revenue, u"RECDIS.CODRE SIMILAR TO '(1|7)112.08%' AND RECDIS.TIPO = 'ED'"},
    {12, Books::revenue, u"RECDIS.CODRE SIMILAR TO '(1|7)911.39%' AND RECDIS.TIPO = 'ED'"},
    {13, Books::revenue, u"RECDIS.CODRE SIMILAR TO '(1|7)931.12%' AND RECDIS.TIPO = 'ED'"},
    {14, Books::revenue, u"RECDIS.CODRE SIMILAR TO '(1|7)913.12%' AND RECDIS.TIPO = 'ED'"},
    {15, Books::refunds, u"(1|7)(112.08|911.39|931.12|913.12)%"},
    {15, Books::discounts,
     u"RECDIS.CODRE SIMILAR TO "
     u"'9(112.08|111.20.80|191.13.90|193.11.20|191.31.20|210.1(1.12.08|9.11.39|9.31.12|9.13.12))%'"},
    {21, Books::revenue, u"RECDIS.CODRE SIMILAR TO '(1|7)113.05%' AND RECDIS.TIPO = 'ED'"},
    {22, Books::revenue, u"RECDIS.CODRE SIMILAR TO '(1|7)911.40%' AND RECDIS.TIPO = 'ED'"},
    {23, Books::revenue, u"RECDIS.CODRE SIMILAR TO '(1|7)931.13%' AND RECDIS.TIPO = 'ED'"},
    {24, Books::revenue, u"RECDIS.CODRE SIMILAR TO '(1|7)913.13%' AND RECDIS.TIPO = 'ED'"},
    {25, Books::refunds, u"(1|7)(113.05|911.40|931.13|913.13)%"},
    {25, Books::discounts,
     u"RECDIS.CODRE SIMILAR TO "
     u"'9(113.05|111.30.50|191.14.00|193.11.30|191.31.30|210.1(1.13.05|9.11.40|9.31.13|9.13.13))%'"},
    {31, Books::revenue, u"RECDIS.CODRE SIMILAR TO '(1|7)112.04%' AND RECDIS.TIPO = 'ED'"},
    {32, Books::revenue, u"RECDIS.CODRE SIMILAR TO '(1|7)911.02%' AND RECDIS.TIPO = 'ED'"},
    {33, Books::revenue, u"RECDIS.CODRE SIMILAR TO '(1|7)931.01%' AND RECDIS.TIPO = 'ED'"},
    {34, Books::revenue, u"RECDIS.CODRE SIMILAR TO '(1|7)913.02%' AND RECDIS.TIPO = 'ED'"},
    {35, Books::refunds, u"(1|7)(112.04|911.02|931.01|913.02)%"},
    {35, Books::discounts,
     u"RECDIS.CODRE SIMILAR TO "
     u"'9(112.04|111.20.40|191.10.20|193.10.10|191.30.20|210.1(1.12.04|9.11.02|9.31.01|9.13.02))%'"},
    {41, Books::revenue, u"RECDIS.CODRE SIMILAR TO '(1|7)112.01%' AND RECDIS.TIPO = 'ED'"},
    {42, Books::revenue, u"RECDIS.CODRE SIMILAR TO '(1|7)911.08%' AND RECDIS.TIPO = 'ED'"},
    {43, Books::revenue, u"RECDIS.CODRE SIMILAR TO '(1|7)931.04%' AND RECDIS.TIPO = 'ED'"},
    {44, Books::revenue, u"RECDIS.CODRE SIMILAR TO '(1|7)913.08%' AND RECDIS.TIPO = 'ED'"},
    {45, Books::refunds, u"(1|7)(112.01|911.08|931.04|913.08)%"},
    {45, Books::discounts,
     u"RECDIS.CODRE SIMILAR TO "
     u"'9(112.01|111.20.10|191.10.80|193.10.40|191.30.80|210.1(1.12.01|9.11.08|9.31.04|9.13.08))%'"},
    {51, Books::revenue, u"RECDIS.CODRE SIMILAR TO '(1|7)721.01.02%' AND RECDIS.TIPO = 'ED'"},
    {52, Books::revenue, u"RECDIS.CODRE SIMILAR TO '9(1|7)72.10.10.2%' AND RECDIS.TIPO = 'ED'"},
    {53, Books::revenue, u"RECDIS.CODRE SIMILAR TO '(1|7)721.01.03%' AND RECDIS.TIPO = 'ED'"},
    {54, Books::revenue, u"RECDIS.CODRE SIMILAR TO '9(1|7)72.10.10.3%' AND RECDIS.TIPO = 'ED'"},
    {55, Books::revenue, u"RECDIS.CODRE SIMILAR TO '(1|7)721.01.04%' AND RECDIS.TIPO = 'ED'"},
    {56, Books::revenue, u"RECDIS.CODRE SIMILAR TO '9(1|7)72.10.10.4%' AND RECDIS.TIPO = 'ED'"},
    {57, Books::revenue, u"RECDIS.CODRE SIMILAR TO '(1|7)722.01.01%' AND RECDIS.TIPO = 'ED'"},
    {58, Books::revenue, u"RECDIS.CODRE SIMILAR TO '9(1|7)72.20.10.1%' AND RECDIS.TIPO = 'ED'"},
    {59, Books::revenue, u"RECDIS.CODRE SIMILAR TO '(1|7)721.36.00%' AND RECDIS.TIPO = 'ED'"},
    {60, Books::revenue, u"RECDIS.CODRE SIMILAR TO '9(1|7)72.13.60%' AND RECDIS.TIPO = 'ED'"},
    {61, Books::linkedRevenue, u"RECDIS.CODRE SIMILAR TO '(1|7)722.01.04%' AND RECDIS.TIPO = 'ED'"},
    {62, Books::revenue, u"RECDIS.CODRE SIMILAR TO '9(1|7)72.20.10.4%' AND RECDIS.TIPO = 'ED'"},
    {63, Books::linkedRevenue, u"RECDIS.CODRE SIMILAR TO '(1|7)721.01.05%' AND RECDIS.TIPO = 'ED'"},
    {64, Books::linkedRevenue, u"RECDIS.CODRE SIMILAR TO '9(1|7)72.10.10.5%' AND RECDIS.TIPO = 'ED'"},
    {65, Books::linkedRevenue, u"RECDIS.CODRE SIMILAR TO '(1|7)722.01.02%' AND RECDIS.TIPO = 'ED'"},
    {66, Books::linkedRevenue, u"RECDIS.CODRE SIMILAR TO '9(1|7)72.20.10.2%' AND RECDIS.TIPO = 'ED'"},
    {67, Books::linkedRevenue, u"RECDIS.CODRE SIMILAR TO '(1|7)721.01.32%' AND RECDIS.TIPO = 'ED'"},
    {68, Books::linkedRevenue, u"RECDIS.CODRE SIMILAR TO '9(1|7)72.10.13.2%' AND RECDIS.TIPO = 'ED'"},
    {71, Books::revenue, u"RECDIS.CODRE LIKE '1325%' AND RECDIS.TIPO IN ('ED', 'EF', 'EI', 'QE')"},
    {73, Books::revenue,
     u"RECDIS.CODRE SIMILAR TO '(1|7)721.35.01%' AND RECDIS.TIPO IN ('ED', 'EF', 'EI', 'QE')"},
    {74, Books::revenue,
     u"RECDIS.CODRE SIMILAR TO '(1|7)721.35.02%' AND RECDIS.TIPO IN ('ED', 'EF', 'EI', 'QE')"},
    {75, Books::revenue,
     u"RECDIS.CODRE SIMILAR TO '(1|7)721.35.03%' AND RECDIS.TIPO IN ('ED', 'EF', 'EI', 'QE')"},
    {76, Books::revenue,
     u"RECDIS.CODRE SIMILAR TO '(1|7)721.35.04%' AND RECDIS.TIPO IN ('ED', 'EF', 'EI', 'QE')"},
    {77, Books::revenue,
     u"RECDIS.CODRE SIMILAR TO '(1|7)721.35.99%' AND RECDIS.TIPO IN ('ED', 'EF', 'EI', 'QE')"},
    {78, Books::revenue, u"RECDIS.CODRE LIKE '1325.01.05%' AND RECDIS.TIPO IN ('ED', 'EF', 'EI', 'QE')"},
    {80, Books::linkedRevenue,
     u"RECDIS.CODRE SIMILAR TO '((1|7)76|(2|8)47)(1|2|3).02.00%' OR (RECDIS.CODRE SIMILAR TO "
     u"'((1|7)76|(2|8)47)(4|5).00.00%' AND RECDIS.FONGRUPO = '008' AND RECDIS.TIPO IN ('ED', 'EF', 'EI') AND "
     u"VINCODIGO.TIPO = 'O')"},
    {81, Books::revenue,
     u"RECDIS.CODRE LIKE '1325.01.05%' AND RECDIS.TIPO IN ('ED', 'EF', 'EI', 'QE') AND RECDIS.VINGRUPO = "
     u"'210'"},
    {82, Books::revenue,
     u"RECDIS.CODRE SIMILAR TO '(2|8)1(14|23).01.00%' AND RECDIS.TIPO IN ('ED', 'EF', 'EI', 'QE')"},
    {94, Books::revenue, u"RECDIS.CODRE LIKE '1724.01%' AND RECDIS.TIPO = 'FU'"},
    {95, Books::revenue, u"RECDIS.CODRE LIKE '1724.02%' AND RECDIS.TIPO = 'FU'"},
    {100, Books::expense,
     u"DESPES.VINGRUPO = '230' AND DESDIS.FONGRUPO = '009' AND DESDIS.CFPRO SIMILAR TO '12.(365|367)%'"},
    {101, Books::expense,
     u"DESPES.VINGRUPO = '230' AND DESDIS.FONGRUPO = '009' AND DESDIS.CFPRO SIMILAR TO '12.(361|366)%'"},
    {104, Books::expense,
     u"DESPES.VINGRUPO = '240' AND DESDIS.FONGRUPO = '009' AND DESDIS.CFPRO SIMILAR TO '12.(365|367)%'"},
    {105, Books::expense,
     u"DESPES.VINGRUPO = '240' AND DESDIS.FONGRUPO = '009' AND DESDIS.CFPRO SIMILAR TO '12.(361|366)%'"},
    {129, Books::expense,
     u"DESDIS.FONGRUPO = '009' AND DESDIS.CFPRO LIKE '12.365%' AND DESDIS.EDCRECHE = 'S'"},
    {130, Books::expense,
     u"DESDIS.FONGRUPO = '001' AND DESDIS.CFPRO LIKE '12.365%' AND DESDIS.EDCRECHE = 'S'"},
    // Here nobody has to mark a pre-school: it is what is no crèche.
    {132, Books::expense,
     u"DESDIS.FONGRUPO = '009' AND DESDIS.CFPRO LIKE '12.365%' AND DESDIS.EDCRECHE IS DISTINCT FROM 'S'"},
    {133, Books::expense,
     u"DESDIS.FONGRUPO = '001' AND DESDIS.CFPRO LIKE '12.365%' AND DESDIS.EDCRECHE IS DISTINCT FROM 'S'"},
    {135, Books::expense, u"DESDIS.FONGRUPO = '009' AND DESDIS.CFPRO SIMILAR TO '12.(361|366)%'"},
    {136, Books::expense, u"DESDIS.FONGRUPO = '001' AND DESDIS.CFPRO SIMILAR TO '12.(361|366)%'"},
    {137, Books::expense, u"DESDIS.CFPRO LIKE '12.362%'"},
    {138, Books::expense, u"DESDIS.CFPRO LIKE '12.364%'"},
    {139, Books::expense, u"DESDIS.CFPRO LIKE '12.363%'"},
    {140, Books::expense, u"DESDIS.CFPRO LIKE '12.368%'"},
    {154, Books::expense,
     u"DESDIS.FONGRUPO = '008' AND CAST(:GRUPO AS VARCHAR(255)) IN ('', DESDIS.VINGRUPO) AND CAST(:CODIGO AS "
     u"VARCHAR(255)) IN ('', DESDIS.VINCODIGO)"},
    {161, Books::balances, u"DESDIS.BALCO LIKE '3211%' AND DESDIS.FONGRUPO = '001'"},
    {161, Books::cancellations, u"DESDIS.BALCO LIKE '3211%' AND DESPES.TIPO IN ('EI', 'EF', 'ED')"},
    {162, Books::balances, u"DESDIS.BALCO LIKE '3211%' AND DESDIS.FONGRUPO = '009'"},
    {162, Books::cancellations, u"DESDIS.BALCO LIKE '3211%' AND DESPES.TIPO IN ('FM', 'FO')"},
    {168, Books::payments, u"DESDIS.FONGRUPO = '009' AND DESDIS.EXTRA = 'N'"},
};

// The number has to be in the layout, because the search result is used as it is. The reference
// holds only while that layout's lines stay unchanged.
const ReportLine &lineOf(const EducationLayout &layout, int number)
{
    return *std::ranges::find(layout.lines, number, &ReportLine::number);
}

// Searches the pairs by their Treasury number: 60 gives 69, 87 gives 93. Only numbers that
// sharedLines lists may be passed.
int renumbered(int treasuryLine)
{
    return std::ranges::find(sharedLines, treasuryLine, &SharedLine::treasuryLine)->number;
}

// Translates the line a rule fills, the lines in its formula and the one in its member of, and
// leaves the rest of the rule alone. Treasury rule 49 with 50+54+55+56+57+58+59+ still fills 49,
// but from 50+57+59+61+63+65+67+.
LineRule renumbered(LineRule rule)
{
    // A match is one number with the sign that follows it. The last number needs its sign as well,
    // or it would drop out of the translated formula.
    static const QRegularExpression operand(u"(\\d+)(\\D)"_s);
    QString formula;
    // The text is put together anew and not replaced in place, as old and new numbers overlap.
    // Treasury 52 becomes 53 and Treasury 53 becomes 55; replacing one after the other could turn
    // both into 55.
    for (const QRegularExpressionMatch &found : operand.globalMatch(rule.formula))
        formula += QString::number(renumbered(found.captured(1).toInt())) + found.captured(2);
    rule.line = renumbered(rule.line);
    rule.formula = formula;
    // 0 says that the rule refers to no further line. It has no pair in sharedLines, so it must
    // not be looked up.
    if (rule.of != 0)
        rule.of = renumbered(rule.of);
    return rule;
}

} // namespace

EducationLayout piauiLayout(const QString &linkGroup, const QString &linkCode)
{
    const EducationLayout treasury = treasuryLayout({});
    // uncovered names the lines that the Treasury layout has as 101, 102, 106 and 107. ofTaxes is
    // left unset, which fits only as long as no condition used here holds the word OF_TAXES.
    EducationLayout layout{.lines{std::begin(ownLines), std::end(ownLines)},
                           .conditions{std::begin(ownConditions), std::end(ownConditions)},
                           .uncovered = {110, 111, 113, 114},
                           .surplusInEveryPeriod = true,
                           .parameters = {{u"GRUPO"_s, linkGroup}, {u"CODIGO"_s, linkCode}}};
    for (const SharedLine &shared : sharedLines) {
        ReportLine line = lineOf(treasury, shared.treasuryLine);
        // The line is a copy in which only the number changes; its text stays the Treasury's.
        line.number = shared.number;
        layout.lines.push_back(line);
        if (!shared.sumsTheSame)
            continue;
        for (LineCondition condition : treasury.conditions) {
            if (condition.line == shared.treasuryLine) {
                condition.line = shared.number;
                layout.conditions.push_back(condition);
            }
        }
    }
    // Rules need no mark, all of them are translated, and they keep the Treasury's order, in which
    // a line is worked out before another rule reads it. Rule 145, a minimum of 60 over 144+,
    // arrives here as rule 151, a minimum of 69 over 150+.
    for (const LineRule &rule : treasury.rules)
        layout.rules.push_back(renumbered(rule));
    // Own lines went in before the shared ones, so sorting is what sets 52 between 51 and 53 and
    // 102 between 101 and 103. The rules are left unsorted on purpose of their order: 50 has to
    // stay before 49.
    std::ranges::sort(layout.lines, {}, &ReportLine::number);
    return layout;
}
