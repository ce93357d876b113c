#pragma once

#include <QString>

// A SELECT that the program wrote itself, with places for more conditions and for an order. Nothing that a
// user typed may go in as text.
class SelectCommand
{
public:
    explicit SelectCommand(const QString &text = {});

    QString table() const; // the first one that it reads, in lower case
    // What the command calls that table before its columns: an alias, or its name.
    QString prefix() const;
    // The same columns as this command can name them: "foncodigo.vinculado" becomes "f.vinculado".
    QString adapted(const QString &columns) const;

    bool hasOrder() const { return !m_order.isEmpty(); }
    void addCondition(const QString &condition);
    void setOrder(const QString &columns) { m_order = columns; }

    QString text() const;

private:
    QString m_source; // up to the conditions
    QString m_conditions;
    QString m_groups;
    QString m_order;
};
