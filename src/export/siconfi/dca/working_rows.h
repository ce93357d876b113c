#pragma once

#include "export/siconfi/dca/working_tables.h"

// The parts of the working tables, each from its own books.

void addRevenue(Table &table, Connection &connection, int exercise);
void addExpense(WorkingTables &tables, Connection &connection, int exercise);
void addCarriedOver(Table &table, Connection &connection, int exercise);

// The balance sheet of Lei 4.320, from the town's own chart of accounts.
Table balanceSheetLines(Connection &connection);
// The balances of the audit court's chart after the year was closed.
Table ledgerBalances(Connection &connection);
