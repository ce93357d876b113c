#pragma once

#include "annex/run/annex_run.h"

// How a run was asked for, as far as the page tells it.
struct CashPage
{
    bool byFundSource = false;
    bool consolidated = false;
};

// The printed cash and what weighs on it, by what the money is for.
Report cashReport(const Table &lines, const AnnexRun &run, const CashPage &page);
