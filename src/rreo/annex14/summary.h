#pragma once

#include "rreo/annex14/other_results.h"

// The whole report on one page: the figures that the other annexes have worked out, in R$ 1. A result that is
// not there leaves its lines at 0.
Table summaryOf(const OtherResults &results, int exercise, int bimester);

// The same for a page in thousands.
Table summaryInThousands(const Table &lines);

// Whether the column shows a percentage in that line.
bool isShare(const Table &lines, int line, QStringView column);
