#pragma once

#include "annex/lines/report_line.h"
#include "platform/database/connection.h"

#include <array>
#include <set>

// The statement on education has two editions, the Treasury's and that of the court of Piauí. They differ in
// their lines alone; everything that computes and prints them works on an EducationLayout.

// How the tables of both editions write a line.
struct EducationLine
{
    int number;
    int block;         // the part of the page in which it stands
    QStringView title; // %1 is the year before, %2 the exercise
    QStringView exportCode;
    int tceMa;
    int tceRr;
    int tceMs; // and in Rio Grande do Norte
    QStringView sigap = notExported;
    Validity valid = {};

    constexpr operator ReportLine() const
    {
        return {.number = number,
                .group = block,
                .title = title,
                .tceMa = tceMa,
                .sigap = sigap,
                .exportCode = exportCode,
                .tceMs = tceMs,
                .tceRn = tceMs,
                .tceRr = tceRr};
    }
};

// The books from which a line takes its amounts.
enum class Books {
    revenue,       // forecast and receipts of revenue accounts
    linkedRevenue, // the same, of accounts with a known fund link
    deductions,    // taken back from revenue; the condition is the pattern of its codes
    refunds,       // the same, of receipts alone
    fundebShare,   // of transfers, kept back for FUNDEB; the condition is the pattern of the codes
    fundebRefunds, // taken back from what FUNDEB transferred, by the pattern of its codes, too
    discounts,     // what is expected to be taken back, by the accounts that a court lists
    expense,       // appropriation, commitments, liquidations, what stays unprocessed
    commitments,   // whatever their fund link
    cancellations, // of commitments
    balances,      // of commitments still to pay
    payments,
    receipts,        // by bank account
    bankAccounts,    // their opening balances
    yearEndBalances, // of commitments still to pay on the last day of the year
    surplusPayments, // from accounts that hold the surplus of the year before
    surplusCredits   // appropriations opened with that surplus
};

// What a line sums. Where several entries of one line and book hold, only the first counts.
struct LineCondition
{
    int line;
    Books books;
    QStringView condition;
    Validity valid = {};
};

// How a line comes from others.
enum class Rule {
    total,        // adds every amount
    fundebResult, // a total whose title tells whether the town gained by FUNDEB
    toDate,       // adds the amounts to date alone
    share,        // these in percent of another line
    wholeShare,   // the same with what stays unprocessed
    rest,         // what they leave of it, in percent
    quarter,      // 25 % of another line
    minimum,      // the share that counts for the constitutional minimum, with what stays unprocessed
};

struct LineRule
{
    int line;
    QString formula; // as in annex/lines/line_formula.h
    Rule rule = Rule::total;
    int of = 0;
    Validity valid = {};
};

struct EducationLayout
{
    std::vector<ReportLine> lines;
    std::vector<LineCondition> conditions;
    std::vector<LineRule> rules; // in the order in which they are worked out
    // What the FUNDEB accounts could not cover: unpaid commitments and expense of the year before's surplus,
    // each for teachers and for the rest.
    std::array<int, 4> uncovered;
    std::set<int> spentForMinimum = {}; // show what stays unprocessed too, when the period closes the year
    bool surplusInEveryPeriod = false;  // and not in December alone
    bool surplusOfYearBefore = false;   // told by that year's own books
    bool numberedForRioGrandeDoNorte = false;
    QString ofTaxes = {};       // what OF_TAXES means in the conditions of expense: that taxes paid for it
    Parameters parameters = {}; // of the conditions
};

// The lines that hold percentages where others hold amounts.
std::set<int> shareLines(const EducationLayout &layout);

// `UF` chooses among the variants of the states. For a town of Bahia that doesn't follow its court it is
// empty.
EducationLayout treasuryLayout(const QString &UF);

// The application code that narrows line 41 (expense of the education salary) may be empty.
EducationLayout piauiLayout(const QString &linkGroup, const QString &linkCode);
