#pragma once

#include "annex/lines/report_line.h"
#include "annex/movements/line_sums.h"
#include "platform/base/progress.h"

// The books of one year, as the pension system's lines read them.
class PensionBooks
{
public:
    // Whether the pension system is an entity of its own. Otherwise its accounts are marked among the town's.
    static bool haveOwnEntity(Connection &connection);

    PensionBooks(Connection &connection, bool ownEntity, bool withoutDeductedEarnings)
        : m_connection(connection)
        , m_ownEntity(ownEntity)
        , m_withoutDeductedEarnings(withoutDeductedEarnings)
    {
    }

    void readYear(LineSums &sums, const Days &period, Progress &progress) const;
    // Up to that day, but the assets when the year ended.
    LineSums yearBefore(QDate last) const;

private:
    // Where the lines show an amount of the days.
    struct Amount
    {
        QString column;
        Days days = {};
    };
    using Amounts = std::vector<Amount>;

    void readRevenue(LineSums &sums, const Movements &movements, const Amounts &amounts) const;
    void readExpense(LineSums &sums, const Movements &movements, const Amounts &amounts) const;
    void readReserve(LineSums &sums, QDate last) const;
    void readAssets(LineSums &sums, const Movements &movements, const Amounts &amounts) const;

    Connection &m_connection;
    bool m_ownEntity;
    bool m_withoutDeductedEarnings;
};

// For people who want to know where the amount of a line comes from; empty for titles and totals.
QString pensionQuery(const ReportLine &line, bool ownEntity, QDate last);
