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

// What has to be stored under these names before the annexes of a bimester that are ready can be written.
std::vector<std::pair<QString, Table>> preparedResults(LrfRun &run, const TDMMS &ready);
