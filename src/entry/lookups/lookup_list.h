#pragma once

#include "platform/data/cursor.h"

// The rows of a lookup dialog: its opener says which ones, and reads the chosen one.
class LookupList
{
public:
    QString CommandText; // a SELECT that the program wrote itself
    QString Filter;      // of a Cursor; stays in force for every search

    const Table &table() const { return m_table; }
    void setTable(const Table &table)
    {
        m_table = table;
        m_row = -1;
    }

    int row() const { return m_row; }
    void goTo(int row) { m_row = row; }

    bool isEmpty() const { return m_row < 0; } // or filtered until nothing is left
    QString text(QStringView column) const { return m_table.text(m_row, column); }

private:
    Table m_table;
    int m_row = -1;
};
