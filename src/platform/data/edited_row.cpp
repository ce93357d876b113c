/*
 * Takes one row through three states: closed, open, and open while being edited. open() posts the
 * old row first, edit() keeps a copy of the values, post() asks the controls and cancel() puts the
 * copy back. Changes of state are announced by signals.
 */
#include "platform/data/edited_row.h"

#include <algorithm>

bool EditedRow::open(const Table &table, int row)
{
    if (!post())
        return false;
    // Otherwise signals of the table shown before would still be taken for changes of the new row.
    disconnect(&m_table.events(), nullptr, this, nullptr);
    m_table = table;
    m_row = row;
    connect(&m_table.events(), &TableEvents::rowsChanged, this, &EditedRow::followTable);
    connect(&m_table.events(), &TableEvents::rowChanged, this, [this](int changed) {
        if (changed == m_row)
            emit valuesChanged();
    });
    emit stateChanged();
    emit valuesChanged();
    return true;
}

void EditedRow::close()
{
    m_row = -1;
    m_editing = false;
    emit stateChanged();
    emit valuesChanged();
}

void EditedRow::setAutoEdit(bool on)
{
    m_autoEdit = on;
    emit stateChanged();
}

void EditedRow::edit()
{
    if (!isOpen() || m_editing)
        return;
    m_before = m_table.values(m_row);
    m_editing = true;
    emit stateChanged();
}

bool EditedRow::post()
{
    if (!m_editing)
        return true;
    bool accepted = true;
    // Slots must run within this call, as the answer is read from the reference right after it.
    emit posting(accepted);
    if (!accepted)
        return false;
    m_editing = false;
    emit stateChanged();
    return true;
}

void EditedRow::cancel()
{
    if (!m_editing)
        return;
    m_editing = false;
    for (int column = 0; column < static_cast<int>(m_before.size()); ++column)
        m_table.set(m_row, column, m_before[static_cast<std::size_t>(column)]);
    emit stateChanged();
    emit valuesChanged();
}

void EditedRow::followTable()
{
    if (!isOpen())
        return;
    const std::vector<int> rows = m_table.rows();
    // A change in progress is dropped with the row, without posting.
    if (std::find(rows.begin(), rows.end(), m_row) == rows.end())
        close();
    else
        emit valuesChanged();
}
