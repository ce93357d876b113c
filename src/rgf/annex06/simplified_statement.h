#pragma once

#include "rgf/summary/rgf_summary.h"

// What the other annexes have written into the summary, held against a period's revenue in R$ 1: its limits
// and all shares of it become those of that period.
StoredChange comparedWith(double RCL);

// The summary as it is printed and exported. A chamber has no debt, guarantees and loans of its own.
Table simplifiedStatement(const Table &summary, bool ofChamber);
Table statementInThousands(const Table &statement);

// The same for the court of Mato Grosso do Sul, which wants totals of its own in the line of the unpaid
// commitments: those of the installation's entity, or of all.
Table withCourtTotals(const Table &statement, Connection &connection, bool consolidated);
