#pragma once

#include "platform/ui/grid_column.h"

// Between the values of a table and the texts that its readers see and type.

QString cellText(const QVariant &value, const Field &field, const GridColumn &column);
// As cellText(), without the marks that only help reading.
QString editText(const QVariant &value, const Field &field);

struct TypedValue
{
    QVariant value = {};
    QString refusal = {}; // why the text is no value for the column; empty when it is one
};

// An empty text is null.
TypedValue readTyped(const QString &text, const Field &field, const GridColumn &column);

bool holdsAmount(const Field &field);
