#pragma once

#include <QTableView>

// The first columns of a table, shown over its left edge while they are scrolled away, so that its reader
// still sees which line he is in.
class FrozenColumns final : public QTableView
{
    Q_OBJECT
public:
    FrozenColumns(QTableView *table, int count);

    // Scrolls the table until nothing of the cell lies under these columns.
    void uncover(const QModelIndex &index);

protected:
    bool eventFilter(QObject *watched, QEvent *event) override;
    void mousePressEvent(QMouseEvent *event) override;

private:
    void place();

    QTableView *m_table;
    int m_count;
};
