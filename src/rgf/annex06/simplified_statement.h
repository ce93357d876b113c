#pragma once

#include "rgf/summary/rgf_summary.h"

// What the other annexes have written into the entity's summary, held against a period's revenue in R$ 1: its
// limits and all shares of it become those of that period. The guarantees have the limit, in %, that annex 3
// has.
StoredChange comparedWith(const QString &entity, double RCL, double guaranteesLimit);

// The municipality's debt, guarantees and loans are those of the consolidated town, too.
void takeDebts(Table &consolidated, const Table &municipality);

void removeSubject(Table &summary, int GRUPO);

// The summary as it is printed and exported. A chamber has no debt, guarantees and loans of its own.
Table simplifiedStatement(const Table &summary, bool ofChamber);

// As the page shows it. `neverRun` are the subjects, by GRUPO, of which no annex has told anything yet: their
// lines have no amounts there, for a 0 would say that the town owes nothing.
Table printedStatement(const Table &statement, const QList<int> &neverRun, bool thousands);

// What a workbook gets of it: the revenue, and the subjects, by GRUPO, that are due and known. The cells of
// the others stay as they are.
Table toldLines(const Table &statement, const QList<int> &told);

// The statement for the court of Mato Grosso do Sul, which wants totals of its own in the line of the unpaid
// commitments: those of the installation's entity, or of all.
Table withCourtTotals(const Table &statement, Connection &connection, bool consolidated);
