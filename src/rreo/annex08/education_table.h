#pragma once

#include "rreo/annex08/education_books.h"

// The lines of the statement in R$ 1. `limit` is the table of fundeb_limit.h.
Table educationTable(const EducationLayout &layout, const EducationSums &sums, const Table &limit,
                     const RunPeriod &period);

// The same lines for a page in thousands. Shares stay what they are.
Table inThousands(const EducationLayout &layout, const Table &lines);
