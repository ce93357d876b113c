#pragma once

#include "annex/run/annex_run.h"
#include "rreo/annex08/education_books.h"

// What the bank accounts of FUNDEB held, in R$ 1.
struct FundebBalances
{
    double atYearEnd = 0;
    double yearBefore = 0;  // at the same day of the year before
    double carriedOver = 0; // what that one had still to pay
};

FundebBalances readFundebBalances(const RunDatabases &databases, const EducationLayout &layout,
                                  const RunPeriod &period);

// How far the accounts covered what was committed: a row for each of EducationLayout::uncovered, with the
// balance (SALDO), what it had to cover (VALOR) and what it could not (RESULTADO). They are null where the
// period has no limit to tell.
Table fundebLimit(const EducationLayout &layout, const LineSums &sums, const FundebBalances &balances,
                  const RunPeriod &period);
