#pragma once

#include "pcasp/columns/column_sets.h"

#include <functional>

// The rows of the Treasury's chart-balance matrix (MSC), made from the journal A. Each kind of account has a
// combination of information codes, numbered 0 to 9: PO the body of government, FP financial or permanent, DC
// consolidated debt, FR fund source, CF and CO its complement, NR revenue, ND expense nature, FS function, ES
// education or health, AI year. Mode "S" selects them and ends in a comma, "L" joins the tables that they
// need, "G" continues a GROUP BY.

struct MscRequest
{
    QString exercise;
    QString state;                 // the entity's own
    QString revenuePlan;           // the state whose revenue plan applies
    std::function<int()> levels{}; // of the revenue code; asked for only where they matter
};

// From the columns that the journal and the code tables keep for the matrix. The caller calls the chart of
// accounts X, and B the table that gives an account's CONTA_MATRIZ.
ColumnAnswer mscColumns(const MscRequest &request, int combination, const QString &mode);

// From the journal's own codes, since 2022; also answers the key columns, in mode "A". The caller calls the
// chart of accounts B.
ColumnAnswer mscColumnsFromLocalCodes(const QString &exercise, int combination, const QString &mode);
