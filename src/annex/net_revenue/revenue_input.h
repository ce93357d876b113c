#pragma once

#include "annex/net_revenue/net_revenue.h"

class Tdm;

// The input of a run with all that its user doesn't choose in the form, read on the window's thread.
NetRevenueInput netRevenueInput(Tdm &dm, const AnnexRun &run);
