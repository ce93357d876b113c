#pragma once

#include "platform/database/connection.h"

// What earlier years left to pay, as the court's annex VII has it: by power, administration and expense
// group, until the last day of the period. The PR_ columns are of liquidated commitments, the NP_ columns of
// the others.
Table carriedOverSummary(Connection &year, QDate last);
