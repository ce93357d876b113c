#include "rreo/annex01/revenue_sums.h"

#include "rreo/annex01/revenue_lines.h"

using namespace Qt::StringLiterals;

namespace {

// Lines that count other entries than those on their own accounts. R is the account of an entry, T the one
// that the entry deducts. An empty condition is the line's own.
struct EntryRule
{
    int line;
    QStringView changes = {}; // of the forecast
    QStringView period = {};
    QStringView toDate = {};
    Validity valid = {};
};

constexpr QStringView realEstate = u"(R.CODRE LIKE '131%') OR (T.CODRE LIKE '131%')";
constexpr QStringView concessions = u"(R.CODRE LIKE '133%') OR (T.CODRE LIKE '133%')";
constexpr QStringView compensations = u"(R.CODRE LIKE '134%') OR (T.CODRE LIKE '134%')";
constexpr QStringView exploitation = u"(R.CODRE LIKE '135%') OR (T.CODRE LIKE '135%')";
constexpr QStringView rights = u"(R.CODRE LIKE '136%') OR (T.CODRE LIKE '136%')";
constexpr QStringView otherProperty = u"(R.CODRE LIKE '139%') OR (T.CODRE LIKE '139%')";

// Of the deductions 91... the line of securities has those that no other line counts in the same column.
constexpr QStringView securitiesChanges =
    u"(R.CODRE LIKE '132%' OR T.CODRE LIKE '132%' OR T.CODRE LIKE '91%' OR R.CODRE LIKE '91%')"
    " AND COALESCE(R.CODRE, '') NOT SIMILAR TO '91(1|2)%' AND (COALESCE(R.CODRE, '') NOT LIKE '91%'"
    " OR COALESCE(T.CODRE, '') NOT SIMILAR TO '(131|133|134|135|136|139)%')";
constexpr QStringView securitiesOfPeriod =
    u"R.CODRE LIKE '132%' OR T.CODRE LIKE '132%' OR T.CODRE LIKE '91%' OR (R.CODRE LIKE '91%'"
    " AND COALESCE(T.CODRE, '') NOT SIMILAR TO '(111|131|133|134|135|136|139)%')";

constexpr Validity bahia{.state = u"BA"};
constexpr Validity notBahia{.exceptState = u"BA"};

constexpr EntryRule entryRules[] = {
    {.line = 5,
     .toDate = u"(R.CODRE LIKE '112%') OR (T.CODRE LIKE '112%' AND R.CODRE LIKE '9%')",
     .valid = notBahia},
    {.line = 21, .changes = realEstate, .period = realEstate, .toDate = realEstate},
    {.line = 22,
     .changes = securitiesChanges,
     .period = securitiesOfPeriod,
     .toDate = u"R.CODRE LIKE '132%' OR T.CODRE LIKE '132%' OR (R.CODRE LIKE '91%'"
               " AND COALESCE(T.CODRE, '') NOT SIMILAR TO '(111|112|131|133|134|135|136|139|172|176|92)%')",
     .valid = notBahia},
    {.line = 22,
     .changes = securitiesChanges,
     .period = securitiesOfPeriod,
     .toDate = u"R.CODRE LIKE '132%' OR T.CODRE LIKE '132%' OR (R.CODRE LIKE '91%' AND COALESCE(T.CODRE, '')"
               " NOT SIMILAR TO '(111|131|133|134|135|136|139|172|95|97|9210.17.24)%')",
     .valid = bahia},
    {.line = 23, .changes = concessions, .period = concessions, .toDate = concessions},
    {.line = 24, .changes = compensations, .period = compensations, .toDate = compensations},
    {.line = 25, .changes = exploitation, .period = exploitation, .toDate = exploitation},
    {.line = 26, .changes = rights, .period = rights, .toDate = rights},
    {.line = 27, .changes = otherProperty, .period = otherProperty, .toDate = otherProperty},
    {.line = 61,
     .toDate = u"(R.CODRE LIKE '172%')"
               " OR ((T.CODRE LIKE '172%' OR T.CODRE LIKE '92%') AND R.CODRE LIKE '9%')",
     .valid = notBahia},
    {.line = 61,
     .toDate = u"(R.CODRE LIKE '172%') OR ((T.CODRE LIKE '172%' OR T.CODRE LIKE '97%'"
               " OR T.CODRE LIKE '95%' OR T.CODRE LIKE '9210.17.24%') AND R.CODRE LIKE '9%')",
     .valid = bahia},
    {.line = 65,
     .toDate = u"(R.CODRE LIKE '176%') OR (T.CODRE LIKE '176%' AND R.CODRE LIKE '9%')",
     .valid = notBahia},
    {.line = 111, .toDate = u"R.CODRE LIKE '242%'", .valid = notBahia},
};

constexpr int fees = 5;

// Taxes on property, services and the rest are shown net of the deductions booked against them.
bool isTax(int line)
{
    return line == 4 || (line >= 4001 && line <= 4004);
}

const QString ordinary = u"R.EXTRA = 'N'"_s;

// What is expected of a tax less its discounts, which are expected on the account that names it: 9112.02 is
// that of 1112.02.
QString forecastCondition(const ReportLine &line)
{
    const QString own = qualified(line.condition, {u"CODRE"_s}, u"R"_s);
    if (!isTax(line.number) && line.number != fees)
        return own;
    const QString named = u"'1' || SUBSTRING(R.CODRE FROM 2)"_s;
    return u"(%1 OR (R.CODRE LIKE '91%' AND %2))"_s.arg(
        own, QString(own).replace(u"R.CODRE"_s, u'(' + named + u')'));
}

struct EntryConditions
{
    QString changes;
    QString period;
    QString toDate;
};

EntryConditions entryConditions(const ReportLine &line, const QString &UF)
{
    const QString own = qualified(line.condition, {u"CODRE"_s}, u"R"_s);
    EntryConditions conditions{forecastCondition(line), own, own};
    for (const EntryRule &rule : entryRules) {
        if (rule.line != line.number || !rule.valid.holds(UF, Layout::Any))
            continue;
        const auto replace = [](QString &condition, QStringView other) {
            if (!other.isEmpty())
                condition = u'(' + other.toString() + u')';
        };
        replace(conditions.changes, rule.changes);
        replace(conditions.period, rule.period);
        replace(conditions.toDate, rule.toDate);
    }
    return conditions;
}

} // namespace

void readRevenue(Connection &connection, const BudgetBalanceInput &input, LineSums &sums, Progress &progress)
{
    const Days period{input.DATA_INICIAL, input.DATA_FINAL};
    const Days toDate{.last = input.DATA_FINAL};
    std::vector<LineSums::Share> expected;
    std::vector<LineSums::Share> changes;
    std::vector<LineSums::Share> received{{outsideLines, u"VAREC"_s, ordinary, toDate}};
    for (const ReportLine &line : revenueLines(input.UF, layoutOf(input.detailsRevenue))) {
        if (line.condition.isEmpty())
            continue;
        const EntryConditions entries = entryConditions(line, input.UF);
        expected.push_back({line.number, u"PREV_INICIAL"_s, forecastCondition(line)});
        expected.push_back({line.number, u"PREV_ATUAL"_s, forecastCondition(line)});
        changes.push_back({line.number, u"PREV_ATUAL"_s, ordinary + u" AND "_s + entries.changes, toDate});
        received.push_back({line.number, u"PERIODO"_s, ordinary + u" AND "_s + entries.period, period});
        received.push_back({line.number, u"ACUMULADA"_s, ordinary + u" AND "_s + entries.toDate, toDate});
        if (isTax(line.number)) {
            const QString deductions =
                isGivenBack + u" AND "_s + qualified(line.condition, {u"CODRE"_s}, u"T"_s);
            received.push_back({line.number, u"PERIODO"_s, deductions, period});
            received.push_back({line.number, u"ACUMULADA"_s, deductions, toDate});
        }
    }
    // In Bahia the deductions of fees count whatever their date, in the forecast as in the receipts.
    if (input.UF == "BA"_L1) {
        for (const QString &column : {u"PREV_INICIAL"_s, u"PREV_ATUAL"_s, u"ACUMULADA"_s})
            received.push_back(
                {fees, column, u"R.CODRE LIKE '9210%' AND T.EXTRA = 'N' AND T.CODRE LIKE '112%'"_s});
    }

    sums.read(connection, forecast(), expected);
    progress.step();
    sums.read(connection, forecastChanges(), changes);
    progress.step();
    sums.read(connection, receipts(), received);
    progress.step();
}

QString periodQuery(const ReportLine &line, const BudgetBalanceInput &input)
{
    return plainQuery(receipts(),
                      {.condition = ordinary + u" AND "_s + entryConditions(line, input.UF).period,
                       .days = {input.DATA_INICIAL, input.DATA_FINAL}});
}
