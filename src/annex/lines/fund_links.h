#pragma once

#include "platform/database/connection.h"

// Fund links that a user has listed. Each row of the list has the beginnings of a group (VINGRUPO) and of a
// code (VINCODIGO): "12" and nothing stand for all codes of all groups that begin with 12.
class FundLinks
{
public:
    explicit FundLinks(const Table &list);

    bool isEmpty() const { return m_parameters.empty(); }

    // Whether the link of the table's row is one of them. What was typed travels as parameters.
    QString include(const QString &table) const;
    const Parameters &parameters() const { return m_parameters; }

    // The query with what was typed in the places of the parameters, for people who check a report.
    QString readable(const QString &query) const;

private:
    Parameters m_parameters; // two a row
};
