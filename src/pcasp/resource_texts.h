#pragma once

#include "pcasp/columns/column_sets.h"

// The conditions that make a row count for a category of resources.

struct ResourceRows
{
    QString alias;         // of the budget's rows
    QString carriedOver{}; // of the commitments that were carried over
    int year = 0;
    QString state; // the entity's own

    bool hasAlias() const { return !alias.trimmed().isEmpty(); }
    bool hasCarriedOver() const { return !carriedOver.trimmed().isEmpty(); }
};

// Each is empty for a category that the list does not have.
QString resourceOf3(const ResourceRows &rows, int category);
QString resourceOf8(const ResourceRows &rows, int category);
QString resourceOf16(const ResourceRows &rows, int category);
