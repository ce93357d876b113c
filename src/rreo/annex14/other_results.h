#pragma once

#include "frame/data/stored_datasets.h"

// What the other annexes stored when they ran last, by name: "RREO_ANEXO01_REC".
using OtherResults = QHash<QString, Table>;

// Throws Abort, after telling the user, when an annex that the summary needs has not been computed.
OtherResults resultsOfOtherAnnexes(StoredDatasets &store, int exercise, int bimester,
                                   const QString &ordinance);

// The net current revenue at the end of the bimester; 0 when it has not been worked out.
double netRevenueOf(const Table &totals, int exercise, int bimester);
