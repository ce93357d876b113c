#pragma once

#include "annex/results/result_notes.h"

// What the other annexes stored when they ran last, by name: "RREO_ANEXO01_REC".
using OtherResults = QHash<QString, Table>;

// Throws Abort, after telling the user, when an annex that the summary needs has not been computed, or for
// another period or entity. Sold assets are only told by a result that closes the year.
OtherResults resultsOfOtherAnnexes(StoredDatasets &store, const ResultOf &wanted, const QString &ordinance);

// The net current revenue at the end of the bimester; 0 when it has not been worked out.
double netRevenueOf(const Table &totals, int exercise, int bimester);
