#pragma once

#include <QAbstractItemModel>
#include <QStringList>

#include <variant>
#include <vector>

// The parts of a form that the account service reads and fills, without a window of its own.

// A list with tick boxes, by its model, or the numbers of the chosen categories.
using CategoryChoice = std::variant<std::monostate, QAbstractItemModel *, QList<int>>;

// What may be entered in a column of a grid.
struct PickList
{
    QString field;
    QStringList choices;
};

// A combo box by its model, the columns of a grid, or a plain list.
using CodeTarget = std::variant<std::monostate, QAbstractItemModel *, std::vector<PickList> *, QStringList *>;

// Replaces the items of a list or combo box; values are what stands behind them, in Qt::UserRole.
void setItems(QAbstractItemModel &model, const QStringList &texts, const QStringList &values = {});
