/*
 * Lays a second view over the left edge of a table, on the same model and selection, with only the
 * first columns left unhidden. The two vertical scroll bars drive each other. Sideways scrolling,
 * a new column width and a resized viewport all lead to place(), which copies the widths, sets the
 * geometry and decides whether the view shows. The view takes no focus itself: a click in it moves
 * the table's current cell.
 */
#include "platform/ui/frozen_columns.h"

#include "platform/ui/cell_delegate.h"

#include <QHeaderView>
#include <QMouseEvent>
#include <QScrollBar>

FrozenColumns::FrozenColumns(QTableView *table, int count)
    : QTableView(table)
    , m_table(table)
    , m_count(count)
{
    setModel(table->model());
    // Qt takes a selection model only when it belongs to the model already set, so the model comes
    // first.
    setSelectionModel(table->selectionModel());
    setItemDelegate(new CellDelegate(this));
    setPalette(table->palette());
    setAlternatingRowColors(table->alternatingRowColors());
    setWordWrap(false);
    setFocusPolicy(Qt::NoFocus);
    setEditTriggers(NoEditTriggers);
    setFrameShape(NoFrame);
    setVerticalScrollMode(table->verticalScrollMode());
    setVerticalScrollBarPolicy(Qt::ScrollBarAlwaysOff);
    setHorizontalScrollBarPolicy(Qt::ScrollBarAlwaysOff);
    verticalHeader()->hide();
    verticalHeader()->setDefaultSectionSize(table->verticalHeader()->defaultSectionSize());
    horizontalHeader()->setHighlightSections(false);
    horizontalHeader()->setSectionResizeMode(QHeaderView::Fixed);
    for (int column = count; column < model()->columnCount(); ++column)
        hideColumn(column);

    // These two do not chase each other: a scroll bar reports only a value that differs from its
    // last one.
    connect(verticalScrollBar(), &QScrollBar::valueChanged, table->verticalScrollBar(),
            &QScrollBar::setValue);
    connect(table->verticalScrollBar(), &QScrollBar::valueChanged, verticalScrollBar(),
            &QScrollBar::setValue);
    connect(table->horizontalScrollBar(), &QScrollBar::valueChanged, this, &FrozenColumns::place);
    connect(table->horizontalHeader(), &QHeaderView::sectionResized, this, &FrozenColumns::place);
    table->viewport()->installEventFilter(this);
    place();
}

void FrozenColumns::place()
{
    int width = 0;
    for (int column = 0; column < m_count; ++column) {
        setColumnWidth(column, m_table->columnWidth(column));
        width += m_table->columnWidth(column);
    }
    horizontalHeader()->setFixedHeight(m_table->horizontalHeader()->height());
    const QRect cells = m_table->viewport()->geometry();
    const int head = m_table->horizontalHeader()->height();
    // It begins one header's height above the cells, so that its own titles cover those of the
    // table.
    setGeometry(cells.left(), cells.top() - head, width, cells.height() + head);
    // In a narrow window the other columns need the place.
    const bool fits = width < cells.width() * 2 / 3;
    // With 600 pixels of cells the limit is 400, and columns 300 wide may show; with 400 it is
    // 266, and they stay hidden.
    setVisible(fits && m_table->horizontalScrollBar()->value() > 0);
    if (isVisible())
        verticalScrollBar()->setValue(m_table->verticalScrollBar()->value());
}

void FrozenColumns::uncover(const QModelIndex &index)
{
    // If these columns are 200 wide and the cell starts at 150, 50 pixels of it are covered and
    // the table scrolls back by 50.
    const int hidden = width() - m_table->visualRect(index).left();
    if (isVisible() && index.column() >= m_count && hidden > 0)
        m_table->horizontalScrollBar()->setValue(m_table->horizontalScrollBar()->value() - hidden);
}

bool FrozenColumns::eventFilter(QObject *watched, QEvent *event)
{
    if (watched == m_table->viewport() && event->type() == QEvent::Resize)
        place();
    return QTableView::eventFilter(watched, event);
}

// A click goes to that line, in the column that is in use.
void FrozenColumns::mousePressEvent(QMouseEvent *event)
{
    const QModelIndex line = indexAt(event->pos());
    // With two frozen columns, a current column 1 or none at all gives column 2, the first one
    // beside them; column 5 stays 5.
    if (line.isValid())
        m_table->setCurrentIndex(line.siblingAtColumn(std::max(m_count, m_table->currentIndex().column())));
    m_table->setFocus();
}
