/*
 * Builds the window that the lookup dialogs share and routes its events. A derived dialog fills
 * the rows laid out by the constructor through the add functions, and answers opened(), search()
 * and pressedEnterIn(). What a search finds goes through showRows(), which hands the same table to
 * the grid and to the LookupList. From then on, each change of row in the grid moves the list too.
 */
#include "entry/lookups/lookup_dialog.h"

#include "entry/lookups/list_look.h"
#include "platform/ui/form_parts.h"

#include <QKeyEvent>
#include <QLabel>
#include <QLineEdit>
#include <QPushButton>
#include <QVBoxLayout>

LookupDialog::LookupDialog(Tdm &dm, const QString &caption, const QString &title, QWidget *parent)
    : TForm(caption, parent)
    , PnTitulo(titlePanel(title))
    , m_dm(dm)
    , m_searchPanel(new QWidget)
    , m_searchRow(new QHBoxLayout(m_searchPanel))
    , m_list(new QVBoxLayout)
    , m_buttons(new QHBoxLayout)
{
    // The panel lies inside the content, which has margins already; its own would push the boxes
    // out of line with the list.
    m_searchRow->setContentsMargins(0, 0, 0, 0);
    auto *content = new QVBoxLayout;
    content->setContentsMargins(9, 9, 9, 9);
    content->setSpacing(8);
    content->addWidget(m_searchPanel);
    content->addLayout(m_list, 1);
    content->addLayout(m_buttons);
    auto *layout = new QVBoxLayout(this);
    // Without margins here, the title strip reaches the edges of the window, and only the content
    // below it is set in.
    layout->setContentsMargins(0, 0, 0, 0);
    layout->setSpacing(0);
    layout->addWidget(PnTitulo);
    layout->addLayout(content, 1);
}

QLineEdit *LookupDialog::addSearchBox(const QString &name, const QString &label)
{
    auto *box = named<QLineEdit>(name);
    auto *caption = new QLabel(label);
    caption->setBuddy(box);
    m_searchRow->addWidget(caption);
    m_searchRow->addWidget(box, 1);
    return box;
}

QPushButton *LookupDialog::addSearchButton(const QString &name, const QString &caption)
{
    auto *button = named<QPushButton>(name, caption);
    // The button follows the last widget of the row in the tab order, so a box must have been
    // added before: an empty row has no item at -1.
    QWidget *box = m_searchRow->itemAt(m_searchRow->count() - 1)->widget();
    m_searchRow->addWidget(button);
    setTabOrder(box, button); // the list may have been there before
    connect(button, &QPushButton::clicked, this, &LookupDialog::search);
    return button;
}

Grid *LookupDialog::addGrid(const QString &name, LookupList &list)
{
    auto *grid = named<Grid>(name);
    setListColours(*grid, searchColours);
    grid->setTable(Cursor(Table()), {}); // until the first search
    m_list->addWidget(grid, 1);
    // The lambda keeps a reference, so `list` must live as long as the grid can report a change of
    // row.
    connect(grid, &Grid::currentRowChanged, this, [&list](int row) { list.goTo(row); });
    return grid;
}

void LookupDialog::addChoiceButtons(const QString &confirm, const QString &cancel)
{
    m_confirm = named<QPushButton>(QStringLiteral("BitOk"), confirm);
    m_confirm->setDefault(true);
    auto *leave = named<QPushButton>(QStringLiteral("BitCancelar"), cancel);
    setCancelButton(leave);
    m_buttons->addStretch();
    m_buttons->addWidget(m_confirm);
    m_buttons->addWidget(leave);
    connect(m_confirm, &QPushButton::clicked, this, &LookupDialog::accept);
    connect(leave, &QPushButton::clicked, this, &LookupDialog::reject);
}

void LookupDialog::showRows(Grid &grid, LookupList &list, const Table &rows,
                            const std::vector<GridColumn> &columns)
{
    list.setTable(rows);
    Cursor cursor(rows);
    // The filter narrows the grid's cursor only; the list holds the rows unfiltered.
    cursor.setFilter(list.Filter);
    grid.setTable(std::move(cursor), columns);
    fillWidth(grid);
    // This comes last because setTable() put the list's row at -1, which isEmpty() takes for a
    // list with nothing chosen.
    list.goTo(grid.currentRow());
}

void LookupDialog::showEvent(QShowEvent *event)
{
    TForm::showEvent(event);
    // A spontaneous event comes from the window system, as when a minimized window returns;
    // opened() must not run again for it.
    if (!event->spontaneous())
        opened();
}

void LookupDialog::keyPressEvent(QKeyEvent *event)
{
    const bool isEnter = event->key() == Qt::Key_Return || event->key() == Qt::Key_Enter;
    auto *box = qobject_cast<QLineEdit *>(focusWidget());
    // Enter in a box ends here. Passed on, it could press the default button and confirm instead
    // of searching.
    if (isEnter && box)
        pressedEnterIn(*box);
    else
        TForm::keyPressEvent(event);
}
