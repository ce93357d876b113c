#pragma once

#include "annex/lines/report_line.h"
#include "annex/movements/line_sums.h"
#include "platform/base/progress.h"
#include "rreo/annex06/primary_lines.h"

// Primary revenue and expense of one year: without what comes from money lent and borrowed.
class TRREO_ANX6_REC_DES
{
public:
    struct Input
    {
        QDate DATA_INICIAL;
        QDate DATA_FINAL;
        QString UF;
        int BIMESTRE = 0; // 0: another period
        // Of the budgeted deductions from the FPM only those that name a deducting account count.
        bool onlyReferencedDeductions = false;
    };

    // Reads the books. The lines can then be had in either unit.
    TRREO_ANX6_REC_DES(Connection &connection, const Input &input, Progress &progress);

    Table GeraQuadro(int DIVISOR) const;

private:
    // Where the lines show an amount of the days.
    struct Amount
    {
        QString column;
        Days days = {};
    };
    using Amounts = std::vector<Amount>;

    bool isLinked(const ReportLine &line) const;
    QString revenueCondition(const ReportLine &line) const;
    void readRevenue(Connection &connection, const Movements &movements, const Amounts &amounts,
                     const QString &only = {});
    void readBudgetedDeductions(Connection &connection);
    void readExpense(Connection &connection, const Movements &movements, const Amounts &amounts,
                     const QString &only = {});
    void readReserves(Connection &connection);
    QString queryOf(const ReportLine &line) const;

    Input m_input;
    Deductions m_deductions;
    std::vector<ReportLine> m_lines;
    LineSums m_sums;
};
