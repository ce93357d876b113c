#pragma once

#include "platform/data/cursor.h"
#include "platform/ui/cell_text.h"

#include <QAbstractTableModel>
#include <QTimer>

// The visible rows of a cursor, for a view. What happens to the table shows without a call: a changed value
// at once, new and removed rows when the program next waits for the user, so that filling a table costs
// nothing for each row.
class TableModel : public QAbstractTableModel
{
    Q_OBJECT
public:
    TableModel(Cursor cursor, std::vector<GridColumn> columns, QObject *parent = nullptr);

    const Table &table() const { return m_cursor.table(); }
    const std::vector<GridColumn> &columns() const { return m_columns; }
    const GridColumn &column(int index) const { return m_columns[static_cast<std::size_t>(index)]; }
    std::optional<int> findColumn(QStringView field) const;

    void setFilter(const QString &filter);
    void setColours(ColourRule rule);
    static constexpr int WarningColourRole = Qt::UserRole; // the background of cells that warn

    // Rows of the table have numbers of their own, which no filter or order changes.
    int tableRow(const QModelIndex &index) const;
    QModelIndex indexOf(int tableRow, int column = 0);
    void refresh();

    // What the text would become in that cell, or why it cannot be entered.
    TypedValue read(const QModelIndex &index, const QString &text) const;

    int rowCount(const QModelIndex &parent = {}) const override;
    int columnCount(const QModelIndex &parent = {}) const override;
    QVariant data(const QModelIndex &index, int role = Qt::DisplayRole) const override;
    QVariant headerData(int section, Qt::Orientation orientation, int role) const override;
    Qt::ItemFlags flags(const QModelIndex &index) const override;
    // Takes a typed text or a value of the column's type; null empties the cell.
    bool setData(const QModelIndex &index, const QVariant &value, int role = Qt::EditRole) override;
    void sort(int column, Qt::SortOrder order = Qt::AscendingOrder) override; // -1: as the cursor gives them

private:
    const Field &fieldOf(const QModelIndex &index) const;
    QVariant valueOf(int tableRow, int column) const;
    QVariant valueOf(const QModelIndex &index) const;
    QVariant cell(const QModelIndex &index, int role) const;
    QVariant colour(const QModelIndex &index, int role) const;
    std::vector<int> orderedRows() const;
    void showRowChanged(int tableRow);
    void showRowsLater();
    void replaceRows(std::vector<int> rows);
    void rememberPositions();

    Cursor m_cursor;
    std::vector<GridColumn> m_columns;
    std::vector<int> m_fields;    // the table's column of each
    std::vector<int> m_rows;      // the table's row of each shown one
    std::vector<int> m_positions; // where a row of the table is shown; -1 when it is not
    ColourRule m_colours;
    int m_sortColumn = -1;
    Qt::SortOrder m_sortOrder = Qt::AscendingOrder;
    QTimer m_pending; // runs while rows came or went that are not shown yet
};
