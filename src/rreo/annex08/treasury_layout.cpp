/*
 * Holds the Treasury's form of the education annex and picks from it what one state needs.
 * Conditions say what is summed on a line, rules say how other lines follow from those sums, and a
 * Validity ties an entry to a state or keeps it from one. Among the conditions the first that fits
 * shuts out later ones for the same line and books, so the order of that table matters. Two texts
 * are put together from other conditions: what counts as paid from taxes, and Bahia's other
 * expense.
 */
#include "rreo/annex08/education_layout.h"
#include "rreo/annex08/treasury_lines.h"

using namespace Qt::StringLiterals;

namespace {

// An entry with one of these is meant for that state alone. Among the conditions it has to stand
// before the general entry for the same line and books, which conditionsOf then drops.
constexpr Validity bahia{.state = u"BA"};
constexpr Validity matoGrossoDoSul{.state = u"MS"};
constexpr Validity parana{.state = u"PR"};
constexpr Validity rondonia{.state = u"RO"};
constexpr Validity saoPaulo{.state = u"SP"};
constexpr Validity notRondonia{.exceptState = u"RO"};

// Named because othersInBahia and treasuryLayout look this line up. The general entry for it and
// the formula of rule 134 write the plain number 133, so a new number has to be set there too.
constexpr int others = 133;
// This line and the next hold expense paid with other money, and paidFromTaxes finds their
// conditions by these numbers. Rule 154 and the pairs in piaui_layout.cpp write them as 151 and
// 152.
constexpr int educationSalary = 151;
constexpr int educationCredit = 152;

constexpr LineCondition conditions[] = {
    {3, Books::revenue, u"RECDIS.CODRE LIKE '1112.02%' AND RECDIS.TIPO = 'ED'"},
    {4, Books::revenue, u"RECDIS.CODRE LIKE '1911.38%' AND RECDIS.TIPO = 'ED'"},
    {5, Books::revenue, u"RECDIS.CODRE LIKE '1931.11%' AND RECDIS.TIPO = 'ED'"},
    {6, Books::revenue, u"RECDIS.CODRE LIKE '1913.11%' AND RECDIS.TIPO = 'ED'"},
    {7, Books::deductions, u"1112.02%"},
    {11, Books::revenue, u"RECDIS.CODRE LIKE '1112.08%' AND RECDIS.TIPO = 'ED'"},
    {12, Books::revenue, u"RECDIS.CODRE LIKE '1911.39%' AND RECDIS.TIPO = 'ED'"},
    {13, Books::revenue, u"RECDIS.CODRE LIKE '1931.12%' AND RECDIS.TIPO = 'ED'"},
    {14, Books::revenue, u"RECDIS.CODRE LIKE '1913.12%' AND RECDIS.TIPO = 'ED'"},
    {15, Books::deductions, u"1112.08%"},
    {21, Books::revenue, u"RECDIS.CODRE LIKE '1113.05%' AND RECDIS.TIPO = 'ED'"},
    {22, Books::revenue, u"RECDIS.CODRE LIKE '1911.40%' AND RECDIS.TIPO = 'ED'"},
    {23, Books::revenue, u"RECDIS.CODRE LIKE '1931.13%' AND RECDIS.TIPO = 'ED'"},
    {24, Books::revenue, u"RECDIS.CODRE LIKE '1913.13%' AND RECDIS.TIPO = 'ED'"},
    {25, Books::deductions, u"1113.05%"},
    {31, Books::revenue, u"RECDIS.CODRE SIMILAR TO '1112.04.(31|34)%' AND RECDIS.TIPO = 'ED'"},
    {32, Books::revenue, u"RECDIS.CODRE LIKE '1911.02.03%' AND RECDIS.TIPO = 'ED'"},
    {33, Books::revenue, u"RECDIS.CODRE LIKE '1931.01.03%' AND RECDIS.TIPO = 'ED'"},
    {34, Books::revenue, u"RECDIS.CODRE LIKE '1913.02.03%' AND RECDIS.TIPO = 'ED'"},
    {35, Books::deductions, u"1112.04%"},
    {41, Books::revenue, u"RECDIS.CODRE LIKE '1112.01%' AND RECDIS.TIPO = 'ED'"},
    {42, Books::revenue, u"RECDIS.CODRE LIKE '1911.08%' AND RECDIS.TIPO = 'ED'"},
    {43, Books::revenue, u"RECDIS.CODRE LIKE '1931.04%' AND RECDIS.TIPO = 'ED'"},
    {44, Books::revenue, u"RECDIS.CODRE LIKE '1913.08%' AND RECDIS.TIPO = 'ED'"},
    {45, Books::deductions, u"1112.01%"},
    {51, Books::revenue,
     u"RECDIS.CODRE LIKE '1721.01.02%' AND RECDIS.CODRE NOT LIKE '1721.01.02.07%' AND RECDIS.TIPO = 'ED'",
     rondonia},
    {51, Books::revenue,
     u"RECDIS.CODRE LIKE '1721.01.02%' AND RECDIS.CODRE NOT LIKE '1721.01.02.07%' AND RECDIS.TIPO = 'ED'",
     matoGrossoDoSul},
    {51, Books::revenue, u"RECDIS.CODRE LIKE '1721.01.02%' AND RECDIS.TIPO = 'ED'"},
    {52, Books::revenue, u"RECDIS.CODRE SIMILAR TO '1721.01.(03|02.07)%' AND RECDIS.TIPO = 'ED'", rondonia},
    {52, Books::revenue, u"RECDIS.CODRE SIMILAR TO '1721.01.(03|02.07|04)%' AND RECDIS.TIPO = 'ED'",
     matoGrossoDoSul},
    {52, Books::revenue, u"RECDIS.CODRE LIKE '1721.01.03%' AND RECDIS.TIPO = 'ED'"},
    {53, Books::revenue, u"RECDIS.CODRE LIKE '1721.01.04%' AND RECDIS.TIPO = 'ED'"},
    {54, Books::revenue, u"RECDIS.CODRE LIKE '1722.01.01%' AND RECDIS.TIPO = 'ED'"},
    {55, Books::revenue, u"RECDIS.CODRE LIKE '1721.36.00%' AND RECDIS.TIPO = 'ED'"},
    {56, Books::revenue, u"RECDIS.CODRE LIKE '1722.01.04%' AND RECDIS.TIPO = 'ED'"},
    {57, Books::revenue, u"RECDIS.CODRE LIKE '1721.01.05%' AND RECDIS.TIPO = 'ED'"},
    {58, Books::revenue, u"RECDIS.CODRE LIKE '1722.01.02%' AND RECDIS.TIPO = 'ED'"},
    {59, Books::revenue, u"RECDIS.CODRE SIMILAR TO '(1721.01.32|1722.22.20)%' AND RECDIS.TIPO = 'ED'"},
    {61, Books::linkedRevenue,
     u"RECDIS.CODRE LIKE '1325%' AND RECDIS.TIPO IN ('ED', 'EF', 'EI', 'QE') AND VINCODIGO.TIPO = 'R'"},
    {63, Books::linkedRevenue,
     u"RECDIS.CODRE LIKE '1721.35.01%' AND RECDIS.TIPO IN ('ED', 'EF', 'EI', 'QE') AND VINCODIGO.TIPO = 'U'"},
    {64, Books::linkedRevenue,
     u"RECDIS.CODRE LIKE '1721.35.02%' AND RECDIS.TIPO IN ('ED', 'EF', 'EI', 'QE') AND VINCODIGO.TIPO = 'U'"},
    {65, Books::linkedRevenue,
     u"RECDIS.CODRE LIKE '1721.35.03%' AND RECDIS.TIPO IN ('ED', 'EF', 'EI', 'QE') AND VINCODIGO.TIPO = 'U'"},
    {66, Books::linkedRevenue,
     u"RECDIS.CODRE LIKE '1721.35.04%' AND RECDIS.TIPO IN ('ED', 'EF', 'EI', 'QE') AND VINCODIGO.TIPO = 'U'"},
    {67, Books::linkedRevenue,
     u"(RECDIS.CODRE LIKE '1721.35%' AND RECDIS.CODRE NOT SIMILAR TO '1721.35.0(1|2|3|4)%' OR RECDIS.CODRE "
     u"LIKE '2421.02%') AND RECDIS.TIPO IN ('ED', 'EF', 'EI', 'QE') AND VINCODIGO.TIPO = 'U'"},
    {68, Books::linkedRevenue,
     u"RECDIS.CODRE LIKE '1325%' AND RECDIS.TIPO IN ('ED', 'EF', 'EI', 'QE') AND VINCODIGO.TIPO = 'U'"},
    {71, Books::linkedRevenue,
     u"RECDIS.CODRE SIMILAR TO '(176|247)%' AND RECDIS.TIPO IN ('ED', 'EF', 'EI') AND VINCODIGO.TIPO = 'O'"},
    {72, Books::linkedRevenue,
     u"RECDIS.CODRE LIKE '1325%' AND RECDIS.TIPO IN ('ED', 'EF', 'EI', 'QE') AND VINCODIGO.TIPO = 'O'"},
    {73, Books::revenue,
     u"RECDIS.CODRE SIMILAR TO '(2114|2123).01.00%' AND RECDIS.TIPO IN ('ED', 'EF', 'EI', 'QE')"},
    {74, Books::revenue, u"RECDIS.CODRE LIKE '192%' AND RECDIS.TIPO IN ('ED', 'EF', 'EI', 'QE')"},
    {81, Books::fundebShare, u"9721.01.02%"},
    {82, Books::fundebShare, u"9722.01.01%"},
    {83, Books::fundebShare, u"9721.36.00%"},
    {84, Books::fundebShare, u"9722.01.04%"},
    {85, Books::fundebShare, u"9721.01.05%"},
    {86, Books::fundebShare, u"9722.01.02%"},
    {88, Books::revenue, u"RECDIS.CODRE LIKE '1724.01%' AND RECDIS.TIPO = 'FU'"},
    {88, Books::fundebRefunds, u"1724.01%"},
    {89, Books::revenue, u"RECDIS.CODRE LIKE '1724.02%' AND RECDIS.TIPO = 'FU'"},
    {89, Books::fundebRefunds, u"1724.02%"},
    {90, Books::revenue, u"RECDIS.CODRE LIKE '1325%' AND RECDIS.TIPO = 'FU'"},
    {93, Books::expense, u"DESDIS.CFPRO LIKE '12.365%' AND DESDIS.TIPO = 'FM'"},
    {94, Books::expense,
     u"DESDIS.CFPRO SIMILAR TO '12.(121|122|123|124|125|126|128|131|361|366|367|368|845)%' AND DESDIS.TIPO = "
     u"'FM'",
     bahia},
    {94, Books::expense, u"DESDIS.CFPRO SIMILAR TO '12.(361|366|367)%' AND DESDIS.TIPO = 'FM'"},
    {96, Books::expense, u"DESDIS.CFPRO LIKE '12.365%' AND DESDIS.TIPO = 'FO'"},
    {97, Books::expense,
     u"DESDIS.CFPRO SIMILAR TO '12.(121|122|123|124|125|126|128|131|361|366|367|368|845)%' AND DESDIS.TIPO = "
     u"'FO'",
     bahia},
    {97, Books::expense, u"DESDIS.CFPRO SIMILAR TO '12.(361|366|367)%' AND DESDIS.TIPO = 'FO'"},
    {101, Books::yearEndBalances, u"DESDIS.EXTRA = 'N' AND DESDIS.TIPO = 'FM'"},
    {102, Books::yearEndBalances, u"DESDIS.EXTRA = 'N' AND DESDIS.TIPO = 'FO'"},
    {106, Books::surplusCredits, u"DESDIS.TIPO = 'FM'", rondonia},
    {106, Books::surplusPayments, u"DESPES.TIPO = 'FM' OR DESDIS.TIPO = 'FM'", notRondonia},
    {107, Books::surplusCredits, u"DESDIS.TIPO = 'FO'", rondonia},
    {107, Books::surplusPayments, u"DESPES.TIPO = 'FO' OR DESDIS.TIPO = 'FO'", notRondonia},
    {122, Books::expense,
     u"DESDIS.CFPRO LIKE '12.365%' AND DESDIS.TIPO IN ('FM', 'FO') AND DESDIS.EDCRECHE = 'S'"},
    {123, Books::expense,
     u"DESDIS.CFPRO LIKE '12.365%' AND DESDIS.TIPO IN ('EI', 'ED') AND OF_TAXES AND DESDIS.EDCRECHE = 'S'"},
    {125, Books::expense,
     u"DESDIS.CFPRO LIKE '12.365%' AND DESDIS.TIPO IN ('FM', 'FO') AND DESDIS.EDPREESCOLA = 'S'"},
    {126, Books::expense,
     u"DESDIS.CFPRO LIKE '12.365%' AND DESDIS.TIPO IN ('EI', 'ED') AND OF_TAXES AND DESDIS.EDPREESCOLA = "
     u"'S'"},
    {128, Books::expense,
     u"DESDIS.CFPRO SIMILAR TO '12.(121|122|123|124|125|126|128|131|361|366|367|368|845)%' AND DESDIS.TIPO "
     u"IN ('FM', 'FO')",
     bahia},
    {128, Books::expense, u"DESDIS.CFPRO SIMILAR TO '12.(361|366|367)%' AND DESDIS.TIPO IN ('FM', 'FO')"},
    {129, Books::expense, u"DESDIS.CFPRO LIKE '12.361%' AND DESDIS.TIPO IN ('EF', 'ED') AND OF_TAXES",
     saoPaulo},
    {129, Books::expense,
     u"DESDIS.CFPRO SIMILAR TO '12.(361|366|367)%' AND DESDIS.TIPO IN ('EF', 'ED') AND OF_TAXES AND "
     u"COALESCE(DESPES.VINGRUPO || DESPES.VINCODIGO, '') NOT IN (SELECT RECDIS.VINGRUPO || RECDIS.VINCODIGO "
     u"FROM RECDIS WHERE RECDIS.CODRE LIKE '1325.01.05%' AND RECDIS.VINGRUPO || RECDIS.VINCODIGO <> '')",
     rondonia},
    {129, Books::expense,
     u"DESDIS.CFPRO SIMILAR TO '12.(121|122|123|124|125|126|128|131|361|366|367|368|845)%' AND DESDIS.TIPO "
     u"IN ('EF', 'ED') AND OF_TAXES",
     bahia},
    {129, Books::expense,
     u"DESDIS.CFPRO SIMILAR TO '12.(361|366|367)%' AND DESDIS.TIPO IN ('EF', 'ED') AND OF_TAXES"},
    {130, Books::expense, u"DESDIS.CFPRO LIKE '12.362%' AND DESDIS.TIPO = 'NV'"},
    {131, Books::expense, u"DESDIS.CFPRO LIKE '12.364%' AND DESDIS.TIPO = 'NV'"},
    {132, Books::expense, u"DESDIS.CFPRO LIKE '12.363%' AND DESDIS.TIPO = 'NV'"},
    {others, Books::expense, u"DESDIS.CFPRO LIKE '12%' AND VINCODIGO.TIPO = 'O'", bahia}, // see below
    {133, Books::expense,
     u"DESDIS.CFPRO LIKE '12%' AND DESDIS.CFPRO NOT SIMILAR TO '12.36(1|2|3|4|5|6|7)%' AND DESDIS.TIPO IN "
     u"('EI', 'EF', 'ED') AND OF_TAXES"},
    {142, Books::cancellations,
     u"DESDIS.BALCO LIKE '3211%' AND DESPES.TIPO IN ('EI', 'EF', 'FM', 'FO', 'ED')"},
    {150, Books::revenue,
     u"RECDIS.CODRE LIKE '1325.01.05%' AND RECDIS.TIPO IN ('EF', 'EI', 'ED', 'QE') AND RECDIS.VINGRUPO || "
     u"RECDIS.VINCODIGO IN (SELECT DESDIS.VINGRUPO || DESDIS.VINCODIGO FROM DESDIS INNER JOIN VINCODIGO V ON "
     u"V.VINGRUPO = DESDIS.VINGRUPO AND V.VINCODIGO = DESDIS.VINCODIGO WHERE V.TIPO = 'R')"},
    {educationSalary, Books::expense,
     u"DESDIS.CFPRO SIMILAR TO '12.(121|122|123|124|125|126|128|131|361|366|367|368|845)%' AND DESDIS.TIPO "
     u"IN ('EF', 'QE') AND DESPES.VINGRUPO || DESPES.VINCODIGO IN (SELECT RECDIS.VINGRUPO || "
     u"RECDIS.VINCODIGO FROM RECDIS WHERE RECDIS.CODRE LIKE '1721.35.01%' AND RECDIS.VINGRUPO || "
     u"RECDIS.VINCODIGO <> '')",
     bahia},
    {educationSalary, Books::expense,
     u"DESDIS.TIPO IN ('EF', 'QE') AND DESDIS.FUNCAO = '12' AND DESDIS.SUBFUNCAO IN ('361', '365') AND "
     u"DESPES.VINGRUPO || DESPES.VINCODIGO IN (SELECT RECDIS.VINGRUPO || RECDIS.VINCODIGO FROM RECDIS WHERE "
     u"RECDIS.CODRE LIKE '1721.35.01%' AND RECDIS.VINGRUPO || RECDIS.VINCODIGO <> '')"},
    {educationCredit, Books::expense,
     u"DESDIS.EXTRA <> 'S' AND DESDIS.TIPO IN ('EF', 'EI', 'ED', 'NV') AND DESDIS.FUNCAO = '12' AND "
     u"DESPES.VINGRUPO || DESPES.VINCODIGO IN (SELECT RECDIS.VINGRUPO || RECDIS.VINCODIGO FROM RECDIS WHERE "
     u"RECDIS.CODRE SIMILAR TO '(2114|2123).01.00%' AND RECDIS.VINGRUPO || RECDIS.VINCODIGO <> '')"},
    {153, Books::expense,
     u"DESDIS.EXTRA <> 'S' AND DESDIS.TIPO IN ('EF', 'EI', 'ED') AND DESDIS.FUNCAO = '12' AND VINCODIGO.TIPO "
     u"= 'O' AND DESPES.VINGRUPO || DESPES.VINCODIGO NOT IN (SELECT RECDIS.VINGRUPO || RECDIS.VINCODIGO FROM "
     u"RECDIS WHERE RECDIS.CODRE LIKE '1721.35.01%' AND RECDIS.VINGRUPO || RECDIS.VINCODIGO <> '')",
     bahia},
    {153, Books::expense,
     u"DESDIS.EXTRA <> 'S' AND DESDIS.TIPO IN ('EF', 'EI', 'ED') AND DESDIS.FUNCAO = '12' AND "
     u"NULLIF(VINCODIGO.TIPO, '') <> 'R' AND DESPES.VINGRUPO || DESPES.VINCODIGO NOT IN (SELECT "
     u"RECDIS.VINGRUPO || RECDIS.VINCODIGO FROM RECDIS WHERE RECDIS.CODRE LIKE '1721.35.01%' AND "
     u"RECDIS.VINGRUPO || RECDIS.VINCODIGO <> '')"},
    {161, Books::balances, u"DESDIS.BALCO LIKE '3211%' AND DESPES.TIPO IN ('EI', 'EF', 'ED')"},
    {161, Books::cancellations, u"DESDIS.BALCO LIKE '3211%' AND DESPES.TIPO IN ('EI', 'EF', 'ED')"},
    {162, Books::balances, u"DESDIS.BALCO LIKE '3211%' AND DESPES.TIPO IN ('FM', 'FO')"},
    {162, Books::cancellations, u"DESDIS.BALCO LIKE '3211%' AND DESPES.TIPO IN ('FM', 'FO')"},
    {165, Books::bankAccounts, u"DESCON.TIPO IN ('FA', 'FU')"},
    {166, Books::receipts,
     u"RECDIS.CODRE SIMILAR TO '1724.0(1|2)%' OR (RECDIS.CODRE LIKE '1922%' AND DESCON.TIPO IN ('FA', "
     u"'FU'))"},
    {168, Books::payments, u"DESDIS.TIPO IN ('FM', 'FO') AND DESDIS.EXTRA = 'N'"},
    {169, Books::payments, u"DESPES.TIPO IN ('FM', 'FO') AND DESDIS.BALCO LIKE '3211%'"},
    {170, Books::receipts, u"RECDIS.CODRE LIKE '1325%' AND DESCON.TIPO IN ('FA', 'FU')"},
    {200, Books::commitments,
     u"DESDIS.CFPRO SIMILAR TO '12.(122|361|365|366|367)%' AND (DESPES.ELEMENTO || DESPES.DESDOBRO IN "
     u"('3002', '3005', '3006', '3007', '3008', '3009', '3010', '3011', '3012', '3013', '3015', '3018', "
     u"'3027', '3028', '3032', '3033', '3034', '3036', '3037', '3038', '3040', '3043', '3201', '3203', "
     u"'3204', '3502', '3609', '3612', '3623', '3624', '3630', '3631', '3632', '3634', '3636', '3637', "
     u"'3689', '3703', '3906', '3921', '3923', '3941', '3942', '3950', '3951', '3952', '3953', '3956', "
     u"'3960', '3961', '3962', '3967', '3968', '3971', '3976', '3977', '3985', '3987', '3989', '5102', "
     u"'5202', '5204', '5208', '5214', '5220', '5222', '5224', '5228', '5244', '5246', '5250', '5253', "
     u"'5254', '5256', '5258', '5260', '5283', '5289') OR DESPES.PRODU CONTAINING 'MERENDA' OR DESPES.PRODU "
     u"CONTAINING 'BISCOITO' OR DESPES.PRODU CONTAINING 'CARNE' OR DESPES.PRODU CONTAINING 'MACARRÃO' OR "
     u"DESPES.PRODU CONTAINING 'VALE TRANSPORTE' OR DESPES.PRODU CONTAINING 'ENSINO SUPERIOR' OR "
     u"DESPES.PRODU CONTAINING 'DENTISTA')",
     parana},
};

const LineRule rules[] = {
    {2, u"3+4+5+6+7-"_s},
    {10, u"11+12+13+14+15-"_s},
    {20, u"21+22+23+24+25-"_s},
    {30, u"31+32+33+34+35-"_s},
    {40, u"41+42+43+44+45-"_s},
    {1, u"2+10+20+30+40+"_s},
    {50, u"51+52+53+"_s},
    {49, u"50+54+55+56+57+58+59+"_s},
    {60, u"1+49+"_s},
    {62, u"63+64+65+66+67+68+"_s},
    {70, u"71+72+"_s},
    {75, u"61+63+64+65+66+67+68+71+72+73+74+"_s},
    {80, u"81+82+83+84+85+86+"_s},
    {87, u"88+89+90+"_s},
    {91, u"88+81-82-83-84-85-86-"_s, Rule::fundebResult},
    {92, u"93+94+"_s},
    {95, u"96+97+"_s},
    {98, u"93+94+96+97+"_s},
    {100, u"101+102+"_s},
    {105, u"106+107+"_s},
    {108, u"101+102+106+107+"_s},
    {110, u"87+87-"_s, Rule::rest, 87, rondonia}, // the three shares below it, which make up the whole
    {110, u"98+108-"_s, Rule::total, 0, notRondonia},
    {111, u"92+101-106-"_s, Rule::share, 87},
    {112, u"95+102-107-"_s, Rule::share, 87},
    {113, u"92+95+101-102-106-107-"_s, Rule::rest, 87},
    {118, u"60+"_s, Rule::quarter, 60},
    {120, u"122+123+125+126+"_s},
    {121, u"122+123+"_s},
    {124, u"125+126+"_s},
    {127, u"128+129+"_s},
    {134, u"122+123+125+126+128+129+130+131+132+133+"_s},
    {135, u"91+"_s, Rule::toDate},
    {136, u"89+"_s, Rule::toDate},
    {137, u"90+"_s, Rule::toDate},
    {138, u"105+"_s, Rule::toDate},
    {140, u"100+"_s, Rule::toDate},
    {143, u"135+136+137+138+139+140+142+"_s},
    {144, u"120+127+143-"_s},
    {145, u"144+"_s, Rule::minimum, 60},
    {154, u"150+151+152+153+"_s},
    {155, u"134+154+"_s},
    {160, u"161+162+"_s},
    {167, u"168+169+"_s},
    {171, u"165+166+168-169-170+"_s},
    {204, u"200+201+202+203+"_s, Rule::total, 0, parana},
    {205, u"144+204-"_s, Rule::total, 0, parana},
    {206, u"92+101-106-"_s, Rule::share, 87, parana},
    {207, u"205+"_s, Rule::wholeShare, 60, parana},
};

// Keeps the entries that hold for the state, in the order they had, which conditionsOf relies on.
// It serves lines, conditions and rules alike, as all three have a member valid. The caller has to
// wrap a plain array in a span, because Entry can't be deduced from the array itself.
template <typename Entry>
std::vector<Entry> validFor(const QString &UF, std::span<const Entry> entries)
{
    std::vector<Entry> valid;
    std::ranges::copy_if(entries, std::back_inserter(valid),
                         [&UF](const Entry &entry) { return entry.valid.holds(UF, Layout::Any); });
    return valid;
}

std::vector<LineCondition> conditionsOf(const QString &UF)
{
    std::vector<LineCondition> firstOnes;
    for (const LineCondition &condition : validFor(UF, std::span<const LineCondition>(conditions))) {
        // The line alone doesn't make a repeat: 88 has one entry on revenue and one on
        // fundebRefunds, and both have to stay.
        const auto isSame = [&condition](const LineCondition &other) {
            return other.line == condition.line && other.books == condition.books;
        };
        if (std::ranges::none_of(firstOnes, isSame))
            firstOnes.push_back(condition);
    }
    return firstOnes;
}

// Expense is paid from taxes where its fund link says so. One that nobody linked, or whose link isn't known,
// counts as such too, unless a line of other money takes it.
QString paidFromTaxes(const QString &UF)
{
    QStringList elsewhere;
    for (const LineCondition &condition : conditionsOf(UF)) {
        // Each condition gets its own brackets, so that the ANDs inside it don't mix with the OR
        // that joins them.
        if (condition.line == educationSalary || condition.line == educationCredit)
            elsewhere << u'(' + condition.condition.toString() + u')';
    }
    // A link of type R counts at once, one of another known type doesn't. With no type, the
    // expense counts unless the joined conditions are true. IS NOT TRUE also lets through those
    // that come out as null, as they can when an expense has no link to compare; a plain NOT would
    // lose them. The text has an OR at its outer level, so it needs brackets beside an AND.
    return u"VINCODIGO.TIPO = 'R' OR (COALESCE(VINCODIGO.TIPO, '') = '' AND (%1) IS NOT TRUE)"_s.arg(
        elsewhere.join(" OR "_L1));
}

// The court of Bahia has there what stands on none of the lines 122 to 132 and 151 to 153.
QString othersInBahia()
{
    QString own;
    QStringList elsewhere;
    // Reads the table for Bahia and not a layout, since the text made here goes into the layout
    // afterwards. Only lines above 120 are gathered, so expense that stands on 93, 94, 96 or 97
    // alone still counts among the others. Entries on other books, such as 150 on revenue, can't
    // be tested against an expense.
    for (const LineCondition &condition : conditionsOf(bahia.state.toString())) {
        if (condition.line == others)
            own = condition.condition.toString();
        else if (condition.books == Books::expense && condition.line > 120)
            elsewhere << u'(' + condition.condition.toString() + u')';
    }
    // IIF gives 0 for conditions that are false and also for those that come out as null, so an
    // expense that can't be compared still lands here. Both texts go in with one call of arg, so a
    // percent sign in the first can't be read as a place marker. The conditions of 123, 126 and
    // 129 bring the word OF_TAXES along, so this text depends on the layout's ofTaxes as theirs
    // do.
    return u"%1 AND IIF(%2, 1, 0) = 0"_s.arg(own, elsewhere.join(" OR "_L1));
}

} // namespace

EducationLayout treasuryLayout(const QString &UF)
{
    const std::vector<EducationLine> lines = validFor(UF, treasuryLines());
    EducationLayout layout{.lines{lines.begin(), lines.end()},
                           .conditions = conditionsOf(UF),
                           .rules = validFor(UF, std::span<const LineRule>(rules)),
                           .uncovered = {101, 102, 106, 107},
                           .spentForMinimum = {144, 205},
                           .surplusOfYearBefore = UF == rondonia.state,
                           .numberedForRioGrandeDoNorte = true,
                           .ofTaxes = paidFromTaxes(UF)};
    if (UF == bahia.state) {
        // A condition holds only a view of its text, so the string has to outlive the layout that
        // is returned. static keeps it until the program ends and builds it once, which is enough
        // because it depends on nothing but the fixed tables and Bahia.
        static const QString condition = othersInBahia();
        std::ranges::find(layout.conditions, others, &LineCondition::line)->condition = condition;
    }
    return layout;
}
