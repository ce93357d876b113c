#pragma once

#include "platform/report/report.h"

// The budget balance of an invented town: revenue with 7 amount columns, expense with 10, 120 lines in all.
Report sampleReport();
