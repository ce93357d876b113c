/*
 * Swaps all rows of a model for new ones; values, unless empty, must be at least as long as texts,
 * as one row number indexes both.
 */
#include "pcasp/user_choice.h"

void setItems(QAbstractItemModel &model, const QStringList &texts, const QStringList &values)
{
    model.removeRows(0, model.rowCount());
    model.insertRows(0, static_cast<int>(texts.size()));
    for (int row = 0; row < texts.size(); ++row) {
        const QModelIndex index = model.index(row, 0);
        model.setData(index, texts[row], Qt::DisplayRole);
        if (!values.isEmpty())
            model.setData(index, values[row], Qt::UserRole);
    }
}
