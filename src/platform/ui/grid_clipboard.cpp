/*
 * Carries blocks of cells between the grid and the clipboard as text. copy() writes the selected
 * cells that are not hidden, and clipboardBlock() splits such a text into lines and cells again.
 * paste() first has the model read every text for the cell it would go to, and only when none is
 * refused hands the values to replace(), which lets undo() take them back.
 */
#include "platform/base/messages.h"
#include "platform/ui/grid.h"

#include <QClipboard>
#include <QGuiApplication>

using namespace Qt::StringLiterals;

// Blocks of cells travel as every spreadsheet writes them: a line a row, tabs between the cells.

void Grid::copy()
{
    QModelIndexList selected = selectionModel()->selectedIndexes();
    // The selection comes in no fixed order; indexes sort by row, then by column.
    std::sort(selected.begin(), selected.end());
    QString text;
    int row = -1;
    for (const QModelIndex &index : selected) {
        if (isColumnHidden(index.column()))
            continue;
        // Cells a and b in one row and c below them become "a", tab, "b", line break, "c". Nothing
        // precedes the first cell, while row is still -1.
        if (row >= 0)
            text += index.row() == row ? u'\t' : u'\n';
        // A tick box has its value in the edit role, and that is what is copied.
        text +=
            index.data(index.data(Qt::CheckStateRole).isValid() ? Qt::EditRole : Qt::DisplayRole).toString();
        row = index.row();
    }
    // With nothing to copy the clipboard keeps what it had.
    if (row >= 0)
        QGuiApplication::clipboard()->setText(text);
}

std::vector<QStringList> Grid::clipboardBlock() const
{
    QString text = withLineBreaks(QGuiApplication::clipboard()->text());
    // A break after the last line ends it and starts no further one; kept, it would add an empty
    // row to the block.
    if (text.endsWith(u'\n'))
        text.chop(1);
    std::vector<QStringList> block;
    for (const QString &line : text.split(u'\n'))
        block.push_back(line.split(u'\t'));
    return block;
}

// All or nothing: half a pasted block would be hard to see and harder to take back.
void Grid::paste()
{
    const std::vector<QStringList> block = clipboardBlock();
    // An empty clipboard gives one line with one empty text, which would otherwise blank every
    // selected cell.
    if (!currentIndex().isValid() || (block.size() == 1 && block.front() == QStringList{QString()}))
        return;

    std::vector<std::pair<QModelIndex, QVariant>> entries;
    QString refusal;
    const auto enter = [&](const QModelIndex &index, const QString &text) {
        // Cells that cannot be edited, and places outside the table, are passed over without a
        // refusal.
        if (!index.flags().testFlag(Qt::ItemIsEditable))
            return;
        const TypedValue typed = m_model->read(index, text);
        if (refusal.isEmpty())
            refusal = typed.refusal;
        entries.emplace_back(index, typed.value);
    };

    const QModelIndexList selected = selectionModel()->selectedIndexes();
    // A single text fills the whole selection.
    if (block.size() == 1 && block.front().size() == 1) {
        for (const QModelIndex &index : selected)
            enter(index, block.front().front());
    } else {
        const QModelIndex corner =
            selected.isEmpty() ? currentIndex() : *std::min_element(selected.begin(), selected.end());
        int row = corner.row();
        for (const QStringList &line : block) {
            int column = corner.column();
            for (const QString &text : line) {
                // Hidden columns are stepped over as in copy(), so the block lands in the columns
                // one sees.
                while (column < m_model->columnCount() && isColumnHidden(column))
                    ++column;
                const QModelIndex index = m_model->index(row, column++);
                // Only a text that would be lost counts; empty cells may hang over the edge.
                if (!index.isValid() && refusal.isEmpty() && !text.trimmed().isEmpty())
                    refusal = u"O bloco copiado não cabe na tabela a partir desta célula."_s;
                enter(index, text);
            }
            ++row;
        }
    }
    if (!refusal.isEmpty()) {
        messages().ask({.text = u"Nada foi colado.\r"_s + refusal, .icon = Icon::Warning});
        return;
    }
    replace(entries);
}
