#pragma once

#include "platform/ui/table_model.h"

#include <QTableView>

class CellDelegate;
class FrozenColumns;

// A table to read from or to type into, as accountants know it from spreadsheets.
//
// Typing replaces a cell, F2 or a double click changes it. Enter and Tab take the text and go to the next
// cell that can be edited, the arrows take it and go their way, Escape leaves the cell as it was, Delete
// empties it. Blocks of cells can be copied from and to a spreadsheet, and Ctrl+Z gives back what the last
// one replaced, but for cells that were changed since. A click on a title sorts, a third one takes the order
// back. Where no column can be edited, whole rows are chosen, and Enter is left to the dialog.
class Grid final : public QTableView
{
    Q_OBJECT
public:
    explicit Grid(QWidget *parent = nullptr);

    // Shows the table; a grid that showed another one before forgets it.
    TableModel &setTable(Cursor cursor, std::vector<GridColumn> columns);
    TableModel *table() const { return m_model; }
    // The first columns stay in view while the others scroll. Holds until another table is set.
    void freezeColumns(int count);

    // The current row's number in the table, or -1.
    int currentRow() const;
    void setCurrentRow(int tableRow);

    // Takes what is being typed in a cell; false when it is no value for it. The buttons and menus of a
    // window find it taken already.
    bool post();

    void copy();
    void paste();

    void keyPressEvent(QKeyEvent *event) override;
    void scrollTo(const QModelIndex &index, ScrollHint hint = EnsureVisible) override;

signals:
    void currentRowChanged(int tableRow);
    void rowChosen(int tableRow); // double click on a cell that cannot be edited
    void ellipsisPressed(int tableRow, const QString &field);

protected:
    bool edit(const QModelIndex &index, EditTrigger trigger, QEvent *event) override;
    bool eventFilter(QObject *watched, QEvent *event) override;
    void closeEditor(QWidget *editor, QAbstractItemDelegate::EndEditHint hint) override;
    void mouseReleaseEvent(QMouseEvent *event) override;
    void currentChanged(const QModelIndex &current, const QModelIndex &previous) override;

private:
    void colourSelection();
    void layOut();
    void moveOn(int key);
    QModelIndex nextEditable(const QModelIndex &from, int step) const;
    bool isEllipsis(const QModelIndex &index) const;
    void pressEllipsis(const QModelIndex &index);
    void pickByKey(int key);
    void emptySelection();
    void replace(const std::vector<std::pair<QModelIndex, QVariant>> &cells);
    void undo();
    std::vector<QStringList> clipboardBlock() const;

    TableModel *m_model = nullptr;
    CellDelegate *m_delegate;
    FrozenColumns *m_frozen = nullptr;
    bool m_refusesClick = false; // since a text that is no value has to stay in its cell

    struct Replaced
    {
        int tableRow;
        int column;
        QVariant before;
        QVariant after;
    };
    std::vector<Replaced> m_replaced; // by the last block that was pasted or emptied
};
