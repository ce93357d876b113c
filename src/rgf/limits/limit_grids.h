#pragma once

#include "annex/run/run_period.h"
#include "frame/data/BaseDados.h"

#include <array>

// What users type for the limits of debt, guarantees and loans. Both grids have a row a limit (SEQ), with a
// value for the end of the exercise before (SALD_ANT) and for each quadrimester (QUAD1 to QUAD3).

// Percentages of the net current revenue, as the Senate sets them.
inline const QString senateLimits = QStringLiteral("RGF_LIMITES.XML");
// Amounts of credit operations that no account tells. A semester's stand in QUAD2 and QUAD3.
inline const QString creditOperationAmounts = QStringLiteral("RGF_LIMITES_OPR.XML");

// The grid of those amounts, at first without any.
Table typedCreditOperations(Tdm &dm);

// Of the Senate's limits annex 3 has two: that of the guarantees (SEQ 2), and that of the alert (SEQ 5). Both
// have the TIPO "DGC". The first who can read last year's takes its percentages over; until then the grid has
// what is typed this year, and 0 elsewhere.
Table typedGuaranteeLimits(Tdm &dm);
// The same for a report. Where there is none it has the Senate's general limit, and nine tenths of the limit
// for the alert: a limit of 0 would forbid every guarantee. Throws Refusal where the limits up to that period
// are still last year's and its database can't be opened now.
Table guaranteeLimits(Tdm &dm, const RunPeriod &period);

// The same in % of the RCL: for the end of the exercise before, and for each quadrimester or semester.
struct GuaranteeLimits
{
    std::array<double, 4> senate;
    std::array<double, 4> alert;
};

GuaranteeLimits limitsOf(const Table &grid);

// The dataset as the exercise before has it; nothing when it doesn't.
std::optional<Table> previousYearsDataset(Tdm &dm, const QString &name);
