#pragma once

#include "platform/base/progress.h"
#include "platform/database/connection.h"

#include <QDate>

// What earlier years left to pay, by power and organ, and what became of it until a day of the working year.
// Blocks: 1 outside the town's own entities, 9 between them, 99 both.
Table carriedOver(Connection &connection, QDate last, const QString &BIM, Progress &progress);

// Its amounts, the balance of both kinds last.
const QStringList &carriedOverAmounts();

namespace carried_over {

// Column GRUPO.
enum Group { BlockTotal = 0, Power = 1, Organ = 2, IntraBudgetPower = 9, GrandTotal = 99 };
// Column ORDEM.
enum Block { Ordinary = 1, IntraBudget = 9, Both = 99 };

} // namespace carried_over
