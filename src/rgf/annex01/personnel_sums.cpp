/*
 * Turns the SQL conditions of the personnel lines into amounts by line and month. The constructor
 * sorts the conditions by the kind of movement they count and reads each kind in one go into
 * m_sums, under the columns 1 to 12, or RESTOS for what is unpaid at the end of the year.
 * subtractPensionRevenue then puts negative amounts into the same sums, so it has to be called
 * before month() is asked. januaryQuery builds a query for one line from the same conditions.
 */
#include "rgf/annex01/personnel_sums.h"

#include <QRegularExpression>

using namespace Qt::StringLiterals;

namespace {

using Shares = std::vector<LineSums::Share>;

// Which entities the report covers, as a condition on the column that names one; empty for all. What names
// none is the town's.
QString entities(const PersonnelScope &scope, const QString &column)
{
    if (scope.chamber != 0)
        return u" AND %1 = %2"_s.arg(column).arg(scope.chamber);
    if (scope.power != Power::Executive)
        return {};
    // In SQL, NULL NOT IN (...) isn't true, so without COALESCE the rows that name no entity would
    // be lost.
    return u" AND COALESCE(%1, 0) NOT IN (SELECT E.EMPRESA FROM TABEMPRESA E WHERE E.TIPO = 2)"_s.arg(column);
}

// One share for each month, under the column names 1 to 12 that month() asks for. A factor of -1
// makes the amounts count against the line.
void addMonths(Shares &shares, int line, const QString &condition, int year, int factor = 1)
{
    for (int month = 1; month <= 12; ++month) {
        shares.push_back({.line = line,
                          .column = QString::number(month),
                          .condition = condition,
                          .days = monthDays(year, month),
                          .factor = factor});
    }
}

// What earlier years left has its old classification.
const QString anyCATEC = u"COALESCE(DESPES.CATEC, DESPES.CATEC_ANT)"_s;

// What the lines' conditions can count: all of group 3.1, and the natures outside it that they name.
QStringList naturesOf(const std::vector<PersonnelLine> &lines)
{
    const QString personnel = u"3.1"_s;
    QStringList natures{personnel + u'%'};
    static const QRegularExpression test(u"DESPES\\.CATEC LIKE '([^']+)'"_s);
    for (const PersonnelLine &line : lines) {
        // Takes the patterns out of the conditions' text: DESPES.CATEC LIKE '3.3.__.34%' adds
        // 3.3.__.34%, while '3.1.90%' is covered by 3.1% already. A nature outside 3.1 that is
        // tested in another form isn't found here, and only() would then drop its expense.
        for (const QRegularExpressionMatch &match : test.globalMatch(line.spent + line.unpaid)) {
            const QString nature = match.captured(1);
            if (!nature.startsWith(personnel) && !natures.contains(nature))
                natures << nature;
        }
    }
    return natures;
}

// Most expense is none of personnel, and isn't worth summing.
Movements only(const QStringList &natures, const Movements &movements)
{
    QStringList tests;
    for (const QString &nature : natures)
        tests << u"%1 LIKE '%2'"_s.arg(anyCATEC, nature);
    Movements personnel = tellingReal(movements);
    // The parentheses keep the alternatives together if a condition follows with AND, which binds
    // tighter than OR.
    personnel.joins += u" WHERE ("_s + tests.join(u" OR "_s) + u')';
    return personnel;
}

Movements overdueLiquidations(QDate before)
{
    Movements overdue = liquidations();
    // Takes the place of the rows of liquidations(), so conditions can use just these three
    // columns of it. The comparison is strict: for a window from 1 May 2023, what was due up to 30
    // April counts.
    overdue.rows = u"(SELECT PKEMP, DATAE, VADEM FROM VIEWLIQ WHERE VENCI < %1)"_s.arg(sqlDate(before));
    return overdue;
}

} // namespace

PersonnelSums::PersonnelSums(Connection &connection, const PersonnelScope &scope,
                             const PersonnelWindow &window, int year, std::vector<PersonnelLine> lines,
                             Progress &progress)
    : m_lines(std::move(lines))
{
    const QString ownExpense = entities(scope, u"DESDIS.EMPRESA"_s);
    const QString ownRevenue = entities(scope, u"RECDIS.EMPRESA"_s);
    Shares liquidated;
    Shares overdue;
    Shares committed;
    Shares open;
    Shares collected;
    for (const PersonnelLine &line : m_lines) {
        if (!line.spent.isEmpty()) {
            // A line with both flags goes by committed, as in januaryQuery. The entities are
            // appended with AND, so a condition with alternatives needs parentheses of its own.
            Shares &spent = line.committed ? committed : line.overdue ? overdue : liquidated;
            addMonths(spent, line.number, line.spent + ownExpense, year);
        }
        if (!line.unpaid.isEmpty()) {
            QString condition = line.unpaid + ownExpense;
            // Replaces the name wherever it stands, even as the beginning of DESPES.CATEC_ANT; so
            // an unpaid condition must name DESPES.CATEC alone.
            condition.replace("DESPES.CATEC"_L1, anyCATEC);
            // TRAZIDO is the name given below to a test on DESPES.FICHA. Lines that count
            // commitments take the rows that meet it, too; the others leave them out.
            if (!line.committed)
                condition += u" AND TRAZIDO = 0"_s;
            open.push_back({.line = line.number, .column = u"RESTOS"_s, .condition = condition});
        }
        if (!line.collected.isEmpty())
            addMonths(collected, line.number, line.collected + ownRevenue, year);
    }
    const QStringList natures = naturesOf(m_lines);
    m_sums.read(connection, only(natures, liquidations()), liquidated);
    m_sums.read(connection, only(natures, overdueLiquidations(window.first())), overdue);
    // Commitments aren't narrowed down by nature, so the spent condition of a committed line
    // needn't have the form that naturesOf looks for.
    m_sums.read(connection, tellingReal(commitments()), committed);
    progress.step();
    m_sums.read(connection,
                only(natures, stillToPay({year, 12, 31}, u"NPROCESSADO"_s))
                    .with(u"TRAZIDO"_s, u"DESPES.FICHA BETWEEN 8000 AND 8999"_s),
                open);
    progress.step();
    m_sums.read(connection, receipts(), collected);
}

// Goes into the same sums with the factor -1, so month() returns the difference; a share of the
// line applies to that difference.
void PersonnelSums::subtractPensionRevenue(Connection &connection, const PersonnelScope &scope, int year,
                                           int line)
{
    Shares shares;
    addMonths(shares, line,
              u"CONDIA_TCE.BALCO LIKE '451320101%' AND CONDIA_TCE.IE <= 33"_s +
                  entities(scope, u"CONDIA_TCE.UG"_s),
              year, -1);
    m_sums.read(connection, journalEntries(u"CONDIA_TCE"_s), shares);
}

// The share scales whatever was summed for the line: 1,000 with a share of 0.5 gives 500. A number
// that isn't among m_lines gives its sum as it is. unpaid() applies no share.
double PersonnelSums::month(int line, int month) const
{
    const double amount = m_sums.amount(line, QString::number(month));
    const auto found = std::ranges::find(m_lines, line, &PersonnelLine::number);
    return found == m_lines.end() ? amount : amount * found->share;
}

// Revenue goes first: a line with both conditions gets the query for what was collected, and one
// with neither gets an empty text. The line's share isn't part of the query.
QString januaryQuery(const PersonnelLine &line, const PersonnelScope &scope, const PersonnelWindow &window,
                     int year)
{
    const Days january = monthDays(year, 1);
    if (!line.collected.isEmpty())
        return plainQuery(receipts(), {.condition = line.collected + entities(scope, u"RECDIS.EMPRESA"_s),
                                       .days = january});
    if (line.spent.isEmpty())
        return {};
    const Movements spent = line.committed ? commitments()
                            : line.overdue ? overdueLiquidations(window.first())
                                           : liquidations();
    return plainQuery(tellingReal(spent),
                      {.condition = line.spent + entities(scope, u"DESDIS.EMPRESA"_s), .days = january});
}
