#pragma once

#include "export/siconfi/relations/relation_rules.h"
#include "platform/database/connection.h"

#include <QSet>

// Where the relations of one part of the yearly accounts are kept, in the column CONTA_SICONFI.
struct RelationPart
{
    AccountsPart part;
    QString annex; // as "I-AB"
    QString title;
    QString listFile;
    QString table;
    QStringList keys;
};

const RelationPart &relationPart(AccountsPart part);

// The codes that the exercise's budget and the commitments carried into it use.
struct CodesInUse
{
    QSet<QString> revenue;
    QSet<QString> expense;
};

// Makes the working year ready for relations: classification tables that nobody has marked yet are marked by
// what the budget uses, and every function and subfunction in use gets its row.
CodesInUse prepareRelations(Connection &connection, int exercise);

// The rows that can be related, with their relation first.
Table relationRows(Connection &connection, AccountsPart part, const CodesInUse &inUse);

std::vector<int> unrelatedRows(const Table &rows);

// Relates the rows that have no relation yet, as far as their own codes tell; returns how many.
int relateByCode(AccountsPart part, Table &rows, const CodeList &codes);

// Writes the changed relations, all or none. Only the relation is written, so that nothing else that somebody
// changed meanwhile is lost.
void saveRelations(Connection &connection, AccountsPart part, const Table &rows);
