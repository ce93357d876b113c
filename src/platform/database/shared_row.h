#pragma once

#include "platform/database/connection.h"

#include <QMap>

// A row whose texts are typed in a form, while people at other workstations may do the same.

struct RowAddress
{
    QString table;
    Parameters key = {}; // its columns and their values; empty: the table has one row
};

using RowTexts = QMap<QString, QString>; // by column; null is an empty text

// Others stored something else in what was changed here too.
class ChangedElsewhere : public Error
{
public:
    explicit ChangedElsewhere(RowTexts others)
        : Error(QStringLiteral("changed elsewhere"))
        , theirs(std::move(others))
    {
    }

    RowTexts theirs;
};

enum class OthersChanges { Keep, Replace };

// Empty texts when there is no such row.
RowTexts readRow(Connection &connection, const RowAddress &address, const QStringList &columns);

// Writes the texts, in a new row when there is none. `before` is what readRow() gave: what others changed
// since then and this form did not stays theirs; what both changed throws ChangedElsewhere, unless it is to
// be replaced. Returns what the row holds now.
RowTexts writeRow(Connection &connection, const RowAddress &address, const RowTexts &before,
                  const RowTexts &texts, OthersChanges others = OthersChanges::Keep);
