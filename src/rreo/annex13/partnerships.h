#pragma once

#include "frame/data/stored_datasets.h"

// What the town owes, owns and spends in partnerships with companies, as the accountant has typed it. Nothing
// is computed, not even the totals.
namespace partnerships {

// SALDO_INICIAL, BIMESTRE, ACUMULADA and SALDO of the lines (SEQ).
inline const QString balances = QStringLiteral("RREO_ANEXO13_ESP");
// By TITULO, from the year before the exercise (COLUNA00) to the ninth after it (COLUNA10).
inline const QString expense = QStringLiteral("RREO_ANEXO13_DES");

inline constexpr int yearCount = 11;
QStringList yearColumns();

// Whether the line stands out among the others.
bool isHeading(const Table &lines, int row);

// The stored tables with all their lines; what was typed stays.
Table prepareBalances(StoredDatasets &store);
Table prepareExpense(StoredDatasets &store);

} // namespace partnerships
