/*
 * Builds the two buttons under a grid and ties them to the caller's functions. The connections
 * copy those functions, because a click comes long after the arguments are gone, and have the grid
 * as context, so they end with it.
 */
#include "entry/form/row_buttons.h"

#include "platform/ui/form_parts.h"
#include "platform/ui/grid.h"

#include <QHBoxLayout>
#include <QPushButton>

using namespace Qt::StringLiterals;

QHBoxLayout *rowButtons(Grid &grid, const QString &add, const std::function<void()> &addRow,
                        const std::function<Table()> &rows, const std::function<bool()> &mayRemove)
{
    auto *btnIncluir = named<QPushButton>(u"btnIncluir"_s, add);
    auto *btnRemover = named<QPushButton>(u"btnRemover"_s, u"&Remover"_s);
    QObject::connect(btnIncluir, &QPushButton::clicked, &grid, [&grid, addRow] {
        addRow();
        if (grid.currentIndex().flags().testFlag(Qt::ItemIsEditable))
            grid.setFocus(); // one adds a row to type in it
    });
    QObject::connect(btnRemover, &QPushButton::clicked, &grid, [&grid, rows, mayRemove] {
        // Without a current row the user is not asked to confirm anything.
        if (grid.currentRow() >= 0 && (!mayRemove || mayRemove()))
            rows().remove(grid.currentRow());
    });
    auto *buttons = new QHBoxLayout;
    buttons->addWidget(btnIncluir);
    buttons->addWidget(btnRemover);
    buttons->addStretch();
    return buttons;
}
