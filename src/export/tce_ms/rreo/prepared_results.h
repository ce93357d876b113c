#pragma once

#include "annex/outputs/TDMMS.h"
#include "export/tce_ms/lrf/lrf_run.h"

struct BudgetBalance
{
    Table revenue;
    Table expense;
};

// Annex 1 with surplus, deficit and unprocessed payables as the court compares them.
BudgetBalance correctedBalance(const BudgetBalance &stored, bool closesYear);

// Annex 8 with the FUNDEB's share of each transfer as it follows from the transfer, and what hangs on it.
Table correctedEducation(const Table &lines);

// Makes what the annexes of a bimester that are ready are written from, and stores it, so that the summary
// and later files agree with the court's. Where somebody has run one of these annexes since it was read for
// `wanted`, that result stays, and an Error asks for a new start.
void prepareResults(LrfRun &run, const TDMMS &ready, StoredDatasets &store, const ResultOf &wanted);
