#pragma once

#include "platform/database/shared_row.h"
#include "rreo/annex07/audesp_chart.h"

#include <QSet>

#include <optional>

// The commitments that earlier years left to pay, while somebody gives them the classification that they had
// in their own year. Each is stored by itself: what the database refuses stays as it was typed, and keeps
// nobody else back.
class CarriedOverCommitments
{
public:
    CarriedOverCommitments(Connection &connection, const QString &UF);

    // ERROCODLO and ERROCATEC tell which rows the report cannot place, ALTERADO which are not stored yet.
    const Table &table() const { return m_table; }
    void check(int row);

    bool isChanged(int row) const;
    std::vector<int> changedRows() const;

    // Whether the budget of this year knows the unit, and the code tables the category.
    bool knowsUnit(int row) const;
    bool knowsCategory(int row) const;

    // The commitment and what it is registered with, together. What others changed since and this row did not
    // stays theirs; what both changed throws ChangedElsewhere. Otherwise throws what the database says.
    void save(int row, OthersChanges others = OthersChanges::Keep);
    // Takes what the database has in place of what was typed.
    void show(int row, const RowTexts &stored);

    // Gives a category without a subelement the one for others, and a fund link of its kind.
    void completeWithOthers(int row);

    // What took a part of a commitment back has the classification of that commitment.
    void passOnToAnnulments();

private:
    bool isWrongCategory(const QString &CATEC) const;

    Connection &m_connection;
    std::optional<AudespChart> m_chart; // in São Paulo
    QSet<QString> m_units;
    Table m_table;
    Table m_stored; // what the database has
};
