#pragma once

#include "annex/lines/report_line.h"
#include "annex/movements/line_sums.h"
#include "annex/net_revenue/net_revenue.h"

// The revenue of one exercise, month by month, as its own database has it.
class ExerciseRevenue
{
public:
    ExerciseRevenue(Connection &connection, int year, const NetRevenueInput &input);

    // Sums over the months from the first to the last one.
    double fundebReceived(int first, int last) const;
    double fundebCosts(int first, int last) const;
    double programmesRevenue(int first, int last) const;
    double programmesExpense(int first, int last) const;

    // What stands in a line depends on more than one exercise.
    struct Basis
    {
        bool deductsFundebReceived = false; // in place of the costs
        bool excludesByExpense = false;
    };
    Table GeraQuadro(const Basis &basis, int DIVISOR_RCL = 1) const;

private:
    QString conditionOf(const ReportLine &line) const;
    // What counts on the line, realised and expected alike; empty for titles and what is typed.
    std::vector<QString> entriesOf(const ReportLine &line) const;
    void read(Connection &connection);
    double sum(int line, int first, int last) const;

    const NetRevenueInput &m_input;
    int m_year;
    std::vector<ReportLine> m_lines;
    LineSums m_sums;
};
