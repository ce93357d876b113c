#pragma once

#include "annex/run/annex_run.h"

#include <array>

// The net current revenue (RCL), on which every limit of the Fiscal Responsibility Law hangs: what the town
// collected in the twelve months that end with a period, without what it has to pass on.

struct NetRevenueInput
{
    QDate DATA_FINAL_RCL; // last day of the period
    QString UF_RCL;
    bool asTheCourtAsks = false; // with the further deductions of the audit courts of PR, RO and PI
    bool fundebAsAudesp = false; // the court of São Paulo may deduct what FUNDEB paid in place of its costs
    QString excludedLinks = {};  // "010101;010102", what the courts of RO and PI leave out
    bool withoutDeductedEarnings = false; // of the pension fund's investments
    Table typed = {};                     // "RREO_ANEXO03_DADOS", months that no database has
};

struct NetRevenue
{
    Table year;              // "RREO_ANEXO03_RCL": the lines of the exercise, VALOR1 to VALOR12
    Table months;            // "RREO_ANEXO03_PRINT": VALOR01 to VALOR12 of the year before, then the exercise
    Table monthsInThousands; // the same for a page
    std::array<double, 12> RCL_MESES; // the single months, the oldest first
    double RCL_PERIODO;               // their sum
    double RCL_EXERCICIO_ANTERIOR;    // of the year before, January to December
    // Whether what the courts of RO and PI leave out is taken from its expense, or else from its revenue.
    bool excludesByExpense;
    StoredChange totals; // keeps both sums where the limits look for them
    StoredChange basis;  // and beside them whether they are as the court asks

    std::vector<StoredChange> changes() const { return {totals, basis}; }
};

// One row: CONFORME_TCE.
inline const QString storedRevenueBasis = QStringLiteral("RREO_ANEXO03_TOT_BASE");

NetRevenue computeNetRevenue(const RunDatabases &databases, const NetRevenueInput &input, Progress &progress);
