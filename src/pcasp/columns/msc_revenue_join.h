#pragma once

#include "pcasp/columns/msc_columns.h"

// The layouts of the matrix. Every exercise but those named has the last one.
enum class MscLayout { Of2018, Of2019, Of2020, Last };

// Joins the revenue of a journal row as D, and in the last layout its origin as RE. The journal has a code of
// the court's length, the table of revenues the town's.
QString mscRevenueJoin(const MscRequest &request, MscLayout layout);
