#pragma once

#include "annex/net_revenue/net_revenue.h"

class StoredDatasets;
class Tdm;

// The input of a run with all that its user doesn't choose in the form, read on the window's thread.
NetRevenueInput netRevenueInput(Tdm &dm, const AnnexRun &run);

// Whether the stored revenue is as the court of the state asks; nothing when that is not known.
std::optional<bool> storedAsTheCourtAsks(StoredDatasets &store);

// Whether a town of São Paulo did so in its last run; one that never chose does.
bool countsFundebAsAudesp(Connection &connection);
// Keeps what a run's user chose in that column of CADCLI, for this year alone: last year's reports must print
// again as they did.
void keepChoice(Tdm &dm, const QString &column, bool chosen);
