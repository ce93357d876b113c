/*
 * Runs the grid from the choice of a table to the typing in its cells. setTable() builds the
 * model, puts in a selection model that asks post() before any move, and has layOut() decide
 * between choosing cells and choosing rows. While an editor is open, edit() keeps an event filter
 * on the whole application, so that a press, shortcut or wheel turn elsewhere first takes the
 * typed text or is swallowed. Keys come in through keyPressEvent() or from the delegate, and
 * moveOn() finds the next cell. Pasting and emptying both go through replace(), which notes what
 * undo() needs.
 */
#include "platform/ui/grid.h"

#include "platform/ui/cell_delegate.h"
#include "platform/ui/frozen_columns.h"
#include "platform/ui/xp_colours.h"

#include <QApplication>
#include <QHeaderView>
#include <QKeyEvent>
#include <QScrollBar>

namespace {

bool isEditable(const QModelIndex &index)
{
    // Either flag is enough, so a tick box counts although no text can be typed into it.
    return index.flags().testAnyFlags(Qt::ItemIsEditable | Qt::ItemIsUserCheckable);
}

// Keys, clicks and forms choose another cell in many ways. None of them passes a text that is no value for
// the cell where it is typed.
class CellChoice final : public QItemSelectionModel
{
public:
    // The model is also the parent: deleting a model in setTable() takes its selection model
    // along.
    CellChoice(TableModel &model, Grid &grid)
        : QItemSelectionModel(&model, &model)
        , m_grid(grid)
    {
    }

    using QItemSelectionModel::select;

    void select(const QItemSelection &cells, SelectionFlags command) override
    {
        // A refused text leaves the selection as it is, so the editor's cell stays the chosen one.
        if (m_grid.post())
            QItemSelectionModel::select(cells, command);
    }

    void setCurrentIndex(const QModelIndex &index, SelectionFlags command) override
    {
        const QPersistentModelIndex cell = index; // what is taken now may move the rows
        if (m_grid.post())
            QItemSelectionModel::setCurrentIndex(cell, command);
    }

private:
    Grid &m_grid;
};

} // namespace

Grid::Grid(QWidget *parent)
    : QTableView(parent)
    , m_delegate(new CellDelegate(this))
{
    colourSelection();
    setItemDelegate(m_delegate);
    setAlternatingRowColors(true);
    setWordWrap(false);
    // Tab in a cell that is not being edited goes to the next widget, not to the next cell.
    setTabKeyNavigation(false);
    setEditTriggers(AnyKeyPressed | EditKeyPressed | DoubleClicked);
    setHorizontalScrollMode(ScrollPerPixel);
    verticalHeader()->hide();
    verticalHeader()->setSectionResizeMode(QHeaderView::Fixed);
    horizontalHeader()->setHighlightSections(false);
    horizontalHeader()->setSortIndicatorClearable(true);
    connect(m_delegate, &CellDelegate::movedOn, this, &Grid::moveOn);
    // A cell that can be edited is left alone here, as the edit triggers open it on the same
    // double click.
    connect(this, &QTableView::doubleClicked, this, [this](const QModelIndex &index) {
        if (isEllipsis(index) && !isEditable(index))
            pressEllipsis(index);
        else if (!isEditable(index))
            emit rowChosen(m_model->tableRow(index));
    });
}

TableModel &Grid::setTable(Cursor cursor, std::vector<GridColumn> columns)
{
    // The frozen columns show the old model, so they go before it does.
    delete std::exchange(m_frozen, nullptr);
    TableModel *previous = m_model;
    m_model = new TableModel(std::move(cursor), std::move(columns), this);
    // Sorting is on only once the model is there: switching it on sorts by the column that is marked.
    horizontalHeader()->setSortIndicator(-1, Qt::AscendingOrder);
    setSortingEnabled(false);
    setModel(m_model);
    // setModel() makes a selection model of its own, and replacing that one does not delete it. It
    // is held here and goes at the end of the function.
    const std::unique_ptr<QItemSelectionModel> usual(selectionModel());
    setSelectionModel(new CellChoice(*m_model, *this));
    setSortingEnabled(true);
    // Only now does the view no longer use the old model. The first time there is none, and
    // deleting null does nothing.
    delete previous;
    // A sorted table is read from its top.
    connect(m_model, &TableModel::layoutChanged, this, [this] {
        if (m_model->rowCount() > 0)
            setCurrentIndex(m_model->index(0, std::max(0, currentIndex().column())));
    });
    // The noted rows and columns belong to the table that was shown before.
    m_replaced.clear();
    layOut();
    return *m_model;
}

// Call it after setTable(), as the new view reads the columns of the grid's model. A second call
// replaces the first.
void Grid::freezeColumns(int count)
{
    delete m_frozen;
    m_frozen = new FrozenColumns(this, count);
}

void Grid::scrollTo(const QModelIndex &index, ScrollHint hint)
{
    QTableView::scrollTo(index, hint);
    // For the base class a cell under the frozen columns is in view already, so they have to
    // correct its scrolling afterwards.
    if (m_frozen)
        m_frozen->uncover(index);
}

// The chosen cells stand out in a calm yellow that leaves their text black.
void Grid::colourSelection()
{
    QPalette colours = palette();
    const bool dark = isDark(colours);
    colours.setColor(QPalette::Highlight, QColor(dark ? 0x6B5320 : 0xF7DE9C));
    colours.setColor(QPalette::HighlightedText, QColor(dark ? 0xFFFFFF : 0x000000));
    setPalette(colours);
}

void Grid::layOut()
{
    const QFontMetrics metrics = fontMetrics();
    // Column widths are meant for digits 6 pixels wide: with digits of 8, a width of 100 becomes
    // 100 * 8 / 6 = 133. A title that needs more gets more, and so a width of 0 fits the title.
    const int usualDigit = 6;
    const int digit = std::max(usualDigit, metrics.horizontalAdvance(u'0'));
    verticalHeader()->setDefaultSectionSize(metrics.height() + metrics.height() / 2);

    bool editable = false;
    for (int i = 0; i < m_model->columnCount(); ++i) {
        const GridColumn &column = m_model->column(i);
        editable = editable || column.editable;
        setColumnWidth(i,
                       std::max(column.width * digit / usualDigit, horizontalHeader()->sectionSizeHint(i)));
    }
    // One editable column is enough to make this a grid for input. keyPressEvent() and pickByKey()
    // read that back from the selection behaviour.
    setSelectionBehavior(editable ? SelectItems : SelectRows);
    setSelectionMode(editable ? ContiguousSelection : SingleSelection);
    if (m_model->rowCount() > 0) {
        // Without scrolling there: the first columns tell what the row is about.
        setAutoScroll(false);
        // With a step of 0 the first cell itself is tried before those after it.
        setCurrentIndex(editable ? nextEditable(m_model->index(0, 0), 0) : m_model->index(0, 0));
        setAutoScroll(true);
    }
}

int Grid::currentRow() const
{
    // Rows are counted as in the table, not as they are sorted on the screen.
    return m_model ? m_model->tableRow(currentIndex()) : -1;
}

void Grid::setCurrentRow(int tableRow)
{
    // The column in use is kept; without a current cell it is the first one.
    const QModelIndex index = m_model->indexOf(tableRow, std::max(0, currentIndex().column()));
    if (index.isValid())
        setCurrentIndex(index);
}

void Grid::currentChanged(const QModelIndex &current, const QModelIndex &previous)
{
    QTableView::currentChanged(current, previous);
    // Moving sideways within a row is no change of row and emits nothing.
    if (current.row() != previous.row() || !previous.isValid())
        emit currentRowChanged(currentRow());
}

bool Grid::edit(const QModelIndex &index, EditTrigger trigger, QEvent *event)
{
    // The delegate has to know this before the base class has it make the editor.
    m_delegate->setTyping(trigger == AnyKeyPressed);
    const bool opened = QTableView::edit(index, trigger, event);
    // The result of the base class does not tell: it can be true with no editor open, as when a
    // tick box takes the click. Installing the filter again while it is there does not double it.
    if (state() == EditingState) {
        scrollTo(index); // amounts stand at the right of a cell that may be half in view
        qApp->installEventFilter(this);
    }
    return opened;
}

void Grid::closeEditor(QWidget *editor, QAbstractItemDelegate::EndEditHint hint)
{
    // The filter sees the events of the whole application, so it stays no longer than the editor.
    qApp->removeEventFilter(this);
    QTableView::closeEditor(editor, hint);
}

bool Grid::post()
{
    // The editor is looked up by the current cell, so this has to run before the current cell
    // changes, as CellChoice does it. With no editor there is nothing to refuse.
    QWidget *editor = state() == EditingState ? indexWidget(currentIndex()) : nullptr;
    return !editor || m_delegate->take(editor);
}

// Menus, tool buttons, shortcuts and lists under the wheel act without taking the focus, and "Salvar" may be
// one of them. None of them acts on a cell whose text is no value for it.
bool Grid::eventFilter(QObject *watched, QEvent *event)
{
    const auto *widget = qobject_cast<const QWidget *>(watched);
    const QWidget *editor = indexWidget(currentIndex());
    const bool isPress =
        event->type() == QEvent::MouseButtonPress || event->type() == QEvent::MouseButtonDblClick;
    // Another cell of this grid is elsewhere too, as its viewport is not the editor. Scroll bars
    // are left out, so one can look around while typing.
    const bool isElsewhere = widget && widget->window() == window() && widget != editor &&
                             !qobject_cast<const QScrollBar *>(widget);
    const bool pressedElsewhere = isPress && isElsewhere;
    // Turning the wheel over the grid only scrolls it, and an unused turn is passed up to the
    // widgets around it. Neither takes the text; a turn over a list beside the grid does.
    const bool turnedElsewhere =
        event->type() == QEvent::Wheel && isElsewhere && !isAncestorOf(widget) && !widget->isAncestorOf(this);
    if (event->type() == QEvent::Shortcut || pressedElsewhere || turnedElsewhere) {
        const bool isRefused = !post();
        // Only a refused press is remembered, so that its release is swallowed as well and the
        // widget under the mouse sees neither.
        m_refusesClick = isRefused && pressedElsewhere;
        if (isRefused)
            return true;
    } else if (widget && event->type() == QEvent::MouseButtonRelease &&
               std::exchange(m_refusesClick, false)) {
        post(); // tells again why: the release took the hint away
        return true;
    }
    return QTableView::eventFilter(watched, event);
}

void Grid::keyPressEvent(QKeyEvent *event)
{
    const int key = event->key();
    const bool isEnter = key == Qt::Key_Return || key == Qt::Key_Enter;
    // In a grid of whole rows Enter and Delete fall through to the base class. Where a cell has a
    // button and can be edited too, plain Enter moves on and Ctrl+Enter presses the button.
    const bool takesInput = selectionBehavior() == SelectItems;
    const QModelIndex here = currentIndex();
    if (event->matches(QKeySequence::Copy))
        copy();
    else if (event->matches(QKeySequence::Paste))
        paste();
    else if (event->matches(QKeySequence::Undo))
        undo();
    else if (isEnter && isEllipsis(here) &&
             (!isEditable(here) || event->modifiers().testFlag(Qt::ControlModifier)))
        pickByKey(key);
    else if (isEnter && takesInput)
        moveOn(key);
    else if (key == Qt::Key_Delete && takesInput)
        emptySelection();
    else
        QTableView::keyPressEvent(event);
}

void Grid::moveOn(int key)
{
    const QModelIndex here = currentIndex();
    QModelIndex there;
    switch (key) {
    case Qt::Key_Up:
        // From the first row this asks for row -1, which gives an invalid index, and the current
        // cell stays. The other edges work alike.
        there = here.siblingAtRow(here.row() - 1);
        break;
    case Qt::Key_Down:
        there = here.siblingAtRow(here.row() + 1);
        break;
    case Qt::Key_Left:
        there = here.siblingAtColumn(here.column() - 1);
        break;
    case Qt::Key_Right:
        there = here.siblingAtColumn(here.column() + 1);
        break;
    default:
        // Enter and Tab come here as well as Shift+Tab, which alone goes backwards.
        there = nextEditable(here, key == Qt::Key_Backtab ? -1 : 1);
    }
    if (there.isValid())
        setCurrentIndex(there);
}

// The cells in reading order, those with a value to pick among them; the given one when there is no further
// one.
QModelIndex Grid::nextEditable(const QModelIndex &from, int step) const
{
    const int columns = m_model->columnCount();
    const int cells = columns * m_model->rowCount();
    // Cells are numbered through the rows: with 4 columns, the last cell of row 1 is 1 * 4 + 3 =
    // 7, and the next, 8, is row 2, column 0. An empty table or an invalid start ends the loop at
    // once.
    for (int cell = from.row() * columns + from.column() + step; cell >= 0 && cell < cells;
         cell += step < 0 ? -1 : 1) {
        const QModelIndex index = m_model->index(cell / columns, cell % columns);
        if ((isEditable(index) || isEllipsis(index)) && !isColumnHidden(index.column()) &&
            !m_model->column(index.column()).passedOver)
            return index;
    }
    return from;
}

bool Grid::isEllipsis(const QModelIndex &index) const
{
    return index.isValid() && m_model->column(index.column()).ellipsis;
}

void Grid::pressEllipsis(const QModelIndex &index)
{
    emit ellipsisPressed(m_model->tableRow(index), m_model->column(index.column()).field);
}

// What was picked is as good as typed: the next cell is wanted then.
void Grid::pickByKey(int key)
{
    // The receivers may change or sort the table before the call returns, and a persistent index
    // follows its cell.
    const QPersistentModelIndex cell = currentIndex();
    const QVariant before = cell.data();
    pressEllipsis(cell);
    // An unchanged value means that nothing was picked, and a receiver that chose another cell
    // itself is not overruled.
    if (selectionBehavior() == SelectItems && cell == currentIndex() && cell.data() != before)
        moveOn(key);
}

void Grid::mouseReleaseEvent(QMouseEvent *event)
{
    QTableView::mouseReleaseEvent(event);
    const QModelIndex index = indexAt(event->pos());
    // Only the current cell's button reacts. After a press that was refused another cell is still
    // current, and its neighbour's button stays quiet.
    if (event->button() == Qt::LeftButton && isEllipsis(index) && index == currentIndex() &&
        CellDelegate::ellipsisButton(visualRect(index)).contains(event->pos()))
        pressEllipsis(index);
}

void Grid::emptySelection()
{
    std::vector<std::pair<QModelIndex, QVariant>> cells;
    for (const QModelIndex &index : selectionModel()->selectedIndexes()) {
        // Locked cells within the block keep their values.
        if (index.flags().testFlag(Qt::ItemIsEditable))
            cells.emplace_back(index, QVariant());
    }
    replace(cells);
}

void Grid::replace(const std::vector<std::pair<QModelIndex, QVariant>> &cells)
{
    m_replaced.clear();
    for (const auto &[cell, value] : cells) {
        const QVariant before = cell.data(Qt::EditRole);
        m_model->setData(cell, value);
        // The value is read back, as the model may have stored it differently from what was
        // passed. The table's row number still finds the cell after sorting.
        m_replaced.push_back({m_model->tableRow(cell), cell.column(), before, cell.data(Qt::EditRole)});
    }
}

void Grid::undo()
{
    // The list is emptied first, so a second Ctrl+Z finds nothing to do.
    for (const auto &[tableRow, column, before, after] : std::exchange(m_replaced, {})) {
        const QModelIndex cell = m_model->indexOf(tableRow, column);
        // If 5 was replaced by 7 and then 9 was typed, 9 is not 7 and stays; a cell that still
        // holds 7 gets its 5 back.
        if (cell.data(Qt::EditRole) == after)
            m_model->setData(cell, before);
    }
}
