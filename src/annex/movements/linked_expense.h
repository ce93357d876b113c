#pragma once

#include "annex/movements/movements.h"

// Expense for reports that tell by its fund link who paid for it. A cancellation that nobody linked has the
// link of what it cancels, or it would lower what other money paid. Of DESPES, conditions know DATAE, VADEM,
// TIPO and the link.
Movements linkedCommitments();
Movements linkedLiquidations();
