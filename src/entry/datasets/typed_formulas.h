#pragma once

#include "platform/data/table.h"

// The formulas of typed data, in the column CALCULO: line numbers (SEQ), each followed by its operator. The
// operator belongs to the number before it, "21+22-" is line 21 minus line 22; there is no precedence, and
// numbers of no line are passed over. Annex reports have another dialect.

// Whether the amounts of the line come from its formula.
bool isComputed(const Table &lines, int row);

// Why the text is no formula; empty when it is one.
QString formulaRefusal(const QString &formula);

// Computes the lines that have a formula, each after the ones that it names. Only lines below the limit take
// part, on both sides. A formula that cannot be computed leaves its line as it was; the answer tells the
// first one, and is empty when all went well.
QString computeLines(Table &lines, const QStringList &columns, std::optional<int> limit = {});
