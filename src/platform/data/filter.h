#pragma once

#include "platform/data/table.h"

// A condition on the rows of a table, as "GRUPO = 2 AND (ORDEM > 14 OR NOME = 'A*')".
//
// Comparisons are = <> < > <= >=, joined by AND, OR, NOT and parentheses; texts stand in single quotes, and a
// text that ends in * is a beginning. A null value satisfies no comparison. An empty text lets every row
// through.
class Filter
{
public:
    Filter() = default;
    // Throws DatasetError for a text that is no condition.
    explicit Filter(const QString &text);

    const QString &text() const { return m_text; }
    bool accepts(const Table &table, int row) const;

    struct Node;

private:
    QString m_text;
    std::shared_ptr<const Node> m_root;
};

// Order of two values of one column: nulls first, and blanks at the end of a text do not count.
int compareValues(const QVariant &left, const QVariant &right);
