#pragma once

#include <QStyledItemDelegate>

class TableModel;

// Edits the cells of a Grid. An editor opened by typing gives the arrow keys to the grid, as a spreadsheet
// does; one opened on purpose (F2, double click) keeps left and right for itself.
class CellDelegate final : public QStyledItemDelegate
{
    Q_OBJECT
public:
    using QStyledItemDelegate::QStyledItemDelegate;

    void setTyping(bool typing) { m_typing = typing; }

    // Stores the editor's text and closes it; false when the text is no value for its cell.
    bool take(QWidget *editor);

    static QRect ellipsisButton(const QRect &cell);

    QWidget *createEditor(QWidget *parent, const QStyleOptionViewItem &option,
                          const QModelIndex &index) const override;
    void setEditorData(QWidget *editor, const QModelIndex &index) const override;
    void setModelData(QWidget *editor, QAbstractItemModel *model, const QModelIndex &index) const override;
    void paint(QPainter *painter, const QStyleOptionViewItem &option,
               const QModelIndex &index) const override;

signals:
    void movedOn(int key); // the editor was closed by this key, its text taken

protected:
    void initStyleOption(QStyleOptionViewItem *option, const QModelIndex &index) const override;
    bool eventFilter(QObject *watched, QEvent *event) override;

private:
    bool leavesCell(const QWidget &editor, int key) const;

    bool m_typing = false;
};
