#pragma once

#include "annex/movements/line_sums.h"
#include "platform/base/progress.h"
#include "rgf/annex01/personnel_scope.h"

// What a line of personnel expense counts, as SQL conditions: on DESPES and DESDIS, or of revenue on RECDIS.
// Expense outside group 3.1 is read where a condition names it in this form: DESPES.CATEC LIKE '3.3.__.34%'.
struct PersonnelLine
{
    int number;
    QString spent = {};     // liquidated; empty: nothing
    QString unpaid = {};    // committed and not liquidated when the year ends
    QString collected = {}; // revenue that stands for expense
    double share = 1;       // of that revenue
    bool overdue = false;   // counts what was due before the twelve months
    bool committed = false; // counts what was committed in place of what was liquidated
};

// The amounts of these lines in one exercise, month by month.
class PersonnelSums
{
public:
    PersonnelSums() = default; // nothing in any month
    PersonnelSums(Connection &connection, const PersonnelScope &scope, const PersonnelWindow &window,
                  int year, std::vector<PersonnelLine> lines, Progress &progress);

    // In São Paulo the pension scheme's own revenue stands against the line.
    void subtractPensionRevenue(Connection &connection, const PersonnelScope &scope, int year, int line);

    double month(int line, int month) const;
    double unpaid(int line) const { return m_sums.amount(line, QStringLiteral("RESTOS")); }

private:
    LineSums m_sums;
    std::vector<PersonnelLine> m_lines;
};

// With which a person finds the line's amount of January.
QString januaryQuery(const PersonnelLine &line, const PersonnelScope &scope, const PersonnelWindow &window,
                     int year);
