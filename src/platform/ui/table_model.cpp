/*
 * Shows a cursor's rows to a view through two lists: one leads from a position in the view to the
 * table's row, the other back. The second is derived from the first, so whoever changes m_rows
 * must call rememberPositions(). The table reports its changes by signals: a changed value is
 * passed on at once, while rows that come or go start a timer that ends in refresh(). Until then
 * the lists may be out of date, which is why indexOf() and sort() refresh first and data() shows a
 * vanished row as empty.
 */
#include "platform/ui/table_model.h"

TableModel::TableModel(Cursor cursor, std::vector<GridColumn> columns, QObject *parent)
    : QAbstractTableModel(parent)
    , m_cursor(std::move(cursor))
    , m_columns(std::move(columns))
{
    // Runs parallel to m_columns, so that a field's name is looked up once and not for each cell.
    for (const GridColumn &column : m_columns)
        m_fields.push_back(table().column(column.field));
    m_rows = orderedRows();
    rememberPositions();

    m_pending.setSingleShot(true);
    connect(&m_pending, &QTimer::timeout, this, &TableModel::refresh);
    connect(&table().events(), &TableEvents::rowChanged, this, &TableModel::showRowChanged);
    connect(&table().events(), &TableEvents::rowsChanged, this, &TableModel::showRowsLater);
}

// Upper and lower case count as equal; of two columns with the same field the first is found.
std::optional<int> TableModel::findColumn(QStringView field) const
{
    const auto found = std::find_if(m_columns.begin(), m_columns.end(), [field](const GridColumn &column) {
        return field.compare(column.field, Qt::CaseInsensitive) == 0;
    });
    if (found == m_columns.end())
        return std::nullopt;
    return static_cast<int>(found - m_columns.begin());
}

void TableModel::setFilter(const QString &filter)
{
    m_cursor.setFilter(filter);
    refresh();
}

void TableModel::setColours(ColourRule rule)
{
    m_colours = std::move(rule);
    // Without rows the last corner would lie in row -1, which is no valid index.
    if (!m_rows.empty())
        emit dataChanged(index(0, 0), index(rowCount() - 1, columnCount() - 1));
}

int TableModel::tableRow(const QModelIndex &index) const
{
    return index.isValid() ? m_rows[static_cast<std::size_t>(index.row())] : -1;
}

QModelIndex TableModel::indexOf(int tableRow, int column)
{
    // Rows that were just added have no position until they are counted, so the count is done now.
    if (m_pending.isActive())
        refresh();
    // The list ends at the highest shown row; a row beyond it is as hidden as one marked -1.
    if (tableRow < 0 || tableRow >= static_cast<int>(m_positions.size()))
        return {};
    const int position = m_positions[static_cast<std::size_t>(tableRow)];
    return position < 0 ? QModelIndex() : index(position, column);
}

int TableModel::rowCount(const QModelIndex &parent) const
{
    return parent.isValid() ? 0 : static_cast<int>(m_rows.size());
}

int TableModel::columnCount(const QModelIndex &parent) const
{
    return parent.isValid() ? 0 : static_cast<int>(m_columns.size());
}

const Field &TableModel::fieldOf(const QModelIndex &index) const
{
    const int field = m_fields[static_cast<std::size_t>(index.column())];
    return table().fields()[static_cast<std::size_t>(field)];
}

QVariant TableModel::valueOf(int tableRow, int column) const
{
    // A computed column still has its field, which goes on deciding the format and alignment in
    // cell().
    if (const auto &computed = this->column(column).computed)
        return computed(table(), tableRow);
    return table().value(tableRow, m_fields[static_cast<std::size_t>(column)]);
}

QVariant TableModel::valueOf(const QModelIndex &index) const
{
    return valueOf(tableRow(index), index.column());
}

QVariant TableModel::data(const QModelIndex &index, int role) const
{
    if (!index.isValid())
        return {};
    try {
        return cell(index, role);
    } catch (const DatasetError &) {
        // Until the rows are counted anew, some that are still shown may be gone.
        if (m_pending.isActive())
            return {};
        // With no count pending the shown rows are current, so the error has another cause and is
        // passed on.
        throw;
    }
}

QVariant TableModel::cell(const QModelIndex &index, int role) const
{
    const GridColumn &shown = column(index.column());
    // A column with a ticked value shows a check box: it has no display text, and its state comes
    // from comparing the cell's text with that value.
    const bool isTick = !shown.ticked.isEmpty();
    switch (role) {
    case Qt::DisplayRole:
        return isTick ? QVariant() : cellText(valueOf(index), fieldOf(index), shown);
    case Qt::EditRole:
        return editText(valueOf(index), fieldOf(index));
    case Qt::CheckStateRole:
        if (isTick)
            return valueOf(index).toString() == shown.ticked ? Qt::Checked : Qt::Unchecked;
        return {};
    case Qt::TextAlignmentRole:
        if (shown.alignment)
            return QVariant::fromValue(*shown.alignment | Qt::AlignVCenter);
        return QVariant::fromValue((holdsAmount(fieldOf(index)) ? Qt::AlignRight : Qt::AlignLeft) |
                                   Qt::AlignVCenter);
    case Qt::FontRole:
        if (shown.bold && shown.bold(table(), tableRow(index))) {
            QFont bold;
            bold.setBold(true);
            return bold;
        }
        return {};
    case Qt::BackgroundRole:
    case Qt::ForegroundRole:
    case WarningColourRole:
        return colour(index, role);
    default:
        return {};
    }
}

QVariant TableModel::colour(const QModelIndex &index, int role) const
{
    if (!m_colours)
        return {};
    const CellColours colours = m_colours(table(), tableRow(index), column(index.column()).field);
    if (role == WarningColourRole)
        return colours.warns ? QVariant(colours.background) : QVariant();
    if (role == Qt::BackgroundRole)
        return colours.background.isValid() ? QVariant(colours.background) : QVariant();
    // The rule's own text colour goes first. Without one the background's brightness decides:
    // 0xFFFF00 has a qGray of 215 and gets black, 0x0000FF has 39 and gets white.
    if (colours.text.isValid())
        return colours.text;
    // A rule's background is the same on a dark desktop, whose own text colour would vanish on it.
    if (colours.background.isValid())
        return QColor(qGray(colours.background.rgb()) > 127 ? Qt::black : Qt::white);
    return {};
}

QVariant TableModel::headerData(int section, Qt::Orientation orientation, int role) const
{
    if (orientation != Qt::Horizontal || section < 0 || section >= columnCount())
        return {};
    const GridColumn &shown = column(section);
    if (role == Qt::DisplayRole)
        return shown.title.isEmpty() ? shown.field : shown.title;
    if (role == Qt::TextAlignmentRole)
        return QVariant::fromValue(Qt::Alignment(Qt::AlignCenter));
    return {};
}

Qt::ItemFlags TableModel::flags(const QModelIndex &index) const
{
    if (!index.isValid())
        return Qt::NoItemFlags;
    const Qt::ItemFlags flags = Qt::ItemIsEnabled | Qt::ItemIsSelectable | Qt::ItemNeverHasChildren;
    const GridColumn &shown = column(index.column());
    // A tick column becomes checkable instead of editable, so that no text editor opens on it. The
    // lock is asked for each row, editable holds for the whole column.
    if (!shown.editable || (shown.locked && shown.locked(table(), tableRow(index))))
        return flags;
    return flags | (shown.ticked.isEmpty() ? Qt::ItemIsEditable : Qt::ItemIsUserCheckable);
}

TypedValue TableModel::read(const QModelIndex &index, const QString &text) const
{
    return readTyped(text, fieldOf(index), column(index.column()));
}

bool TableModel::setData(const QModelIndex &index, const QVariant &value, int role)
{
    // Turns away locked cells and invalid indexes, as both lack these flags, also when code and
    // not a view calls.
    if (!flags(index).testAnyFlags(Qt::ItemIsEditable | Qt::ItemIsUserCheckable))
        return false;
    const GridColumn &shown = column(index.column());
    // A check state becomes the ticked or unticked value, a text goes through read(), and a value
    // of another type is taken as it is.
    TypedValue typed{.value = value};
    if (role == Qt::CheckStateRole)
        typed.value = value.toInt() == Qt::Checked ? shown.ticked : shown.unticked;
    else if (role != Qt::EditRole)
        return false;
    else if (value.typeId() == QMetaType::QString)
        typed = read(index, value.toString());
    if (!typed.refusal.isEmpty())
        return false;

    const int field = m_fields[static_cast<std::size_t>(index.column())];
    Table changed = table();
    // Leaving a cell as it was is no change that would want saving.
    if (typed.value.isNull() != valueOf(index).isNull() ||
        toFieldType(typed.value, fieldOf(index)) != valueOf(index))
        changed.set(tableRow(index), field, typed.value);
    return true;
}

void TableModel::sort(int column, Qt::SortOrder order)
{
    // The mapping below looks up each old row in the new list, so both lists must hold the same
    // rows.
    if (m_pending.isActive())
        refresh();
    m_sortColumn = column;
    m_sortOrder = order;

    // Has to come before the persistent indexes are read, since views may create some in answer to
    // it.
    emit layoutAboutToBeChanged({}, VerticalSortHint);
    const QModelIndexList before = persistentIndexList();
    std::vector<int> rowsBefore;
    // An index knows only its position, so the table's row is noted before the order changes. When
    // rows 4, 7, 9 become 9, 7, 4, an index at position 0 stands for row 4 and moves to position
    // 2.
    for (const QModelIndex &index : before)
        rowsBefore.push_back(tableRow(index));
    m_rows = orderedRows();
    rememberPositions();
    QModelIndexList after;
    for (qsizetype i = 0; i < before.size(); ++i) {
        const int row = rowsBefore[static_cast<std::size_t>(i)];
        after.push_back(index(m_positions[static_cast<std::size_t>(row)], before[i].column()));
    }
    changePersistentIndexList(before, after);
    emit layoutChanged({}, VerticalSortHint);
}

std::vector<int> TableModel::orderedRows() const
{
    std::vector<int> rows = m_cursor.rows();
    if (m_sortColumn < 0)
        return rows;
    // Both directions compare strictly, so equal values keep the cursor's order even when sorted
    // downwards.
    std::stable_sort(rows.begin(), rows.end(), [this](int left, int right) {
        const int order = compareValues(valueOf(left, m_sortColumn), valueOf(right, m_sortColumn));
        return m_sortOrder == Qt::AscendingOrder ? order < 0 : order > 0;
    });
    return rows;
}

void TableModel::showRowChanged(int tableRow)
{
    // A new row's number can lie past the end of m_positions.
    const bool isKnown = tableRow < static_cast<int>(m_positions.size());
    const int position = isKnown ? m_positions[static_cast<std::size_t>(tableRow)] : -1;
    // Only when it came into the filter, or left it: a row that is typed in doesn't move to its new order.
    if (m_cursor.accepts(tableRow) != (position >= 0))
        showRowsLater();
    if (position >= 0)
        emit dataChanged(index(position, 0), index(position, columnCount() - 1));
}

void TableModel::showRowsLater()
{
    // A timeout of zero fires once the event loop runs again, so a thousand new rows cost one
    // refresh.
    if (!m_pending.isActive())
        m_pending.start(0);
}

void TableModel::refresh()
{
    // A direct call settles what was waiting too, so no second refresh needs to follow.
    m_pending.stop();
    replaceRows(orderedRows());
    // Rows that kept their place may hold new values, so every cell is reported.
    if (!m_rows.empty())
        emit dataChanged(index(0, 0), index(rowCount() - 1, columnCount() - 1));
}

// Only the stretch that differs is taken out and put in, so that views keep their place and selection.
void TableModel::replaceRows(std::vector<int> rows)
{
    // From 1, 2, 3, 5 to 1, 2, 4, 5 the lists part at position 2 and agree again at the last row:
    // start is 2, one row is removed and one inserted.
    const auto [oldStart, newStart] = std::mismatch(m_rows.begin(), m_rows.end(), rows.begin(), rows.end());
    // The search from the back stops where the one from the front ended; otherwise equal lists
    // would be matched twice and the counts would go below zero.
    const auto [oldEnd, newEnd] = std::mismatch(m_rows.rbegin(), std::make_reverse_iterator(oldStart),
                                                rows.rbegin(), std::make_reverse_iterator(newStart));
    // These numbers are taken before the erase, which makes the iterators into m_rows invalid.
    const int start = static_cast<int>(oldStart - m_rows.begin());
    const int removed = static_cast<int>(oldEnd.base() - oldStart);
    const int inserted = static_cast<int>(newEnd.base() - newStart);
    if (removed > 0) {
        beginRemoveRows({}, start, start + removed - 1);
        m_rows.erase(oldStart, oldEnd.base());
        // Views may ask for rows during endRemoveRows(), so the positions must fit the shorter
        // list by then.
        rememberPositions();
        endRemoveRows();
    }
    // By now m_rows lacks just the new stretch, so taking over the whole list inserts that and
    // nothing else. If nothing is inserted, m_rows already equals the new list.
    if (inserted > 0) {
        beginInsertRows({}, start, start + inserted - 1);
        m_rows = std::move(rows);
        rememberPositions();
        endInsertRows();
    }
}

void TableModel::rememberPositions()
{
    const auto last = std::max_element(m_rows.begin(), m_rows.end());
    // Rows 4, 1 give the list -1, 1, -1, -1, 0; without rows it is empty.
    m_positions.assign(last == m_rows.end() ? 0 : static_cast<std::size_t>(*last) + 1, -1);
    for (std::size_t position = 0; position < m_rows.size(); ++position)
        m_positions[static_cast<std::size_t>(m_rows[position])] = static_cast<int>(position);
}
