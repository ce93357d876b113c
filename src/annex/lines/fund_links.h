#pragma once

#include "platform/database/connection.h"

// How the fund links or sources begin that a user has chosen: "12" and nothing stand for all codes of all
// groups that begin with 12.
struct FundPrefix
{
    QString group;
    QString code;

    bool operator==(const FundPrefix &) const = default;
};

// Those of a stored list.
std::vector<FundPrefix> listedFunds(const Table &list, QStringView group = u"VINGRUPO",
                                    QStringView code = u"VINCODIGO");

// Conditions of lines that count such funds alone. What was typed travels as parameters.
class FundLinks
{
public:
    // Lists that meet in one query need parameters of different names.
    explicit FundLinks(const std::vector<FundPrefix> &chosen, const QString &parameter = {});

    bool isEmpty() const { return m_parameters.empty(); }

    // Whether the link of the table's row is one of them.
    QString include(const QString &table) const;
    // The same of any two columns.
    QString include(const QString &group, const QString &code) const;
    const Parameters &parameters() const { return m_parameters; }

private:
    Parameters m_parameters; // two for each
};
