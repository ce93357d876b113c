#pragma once

#include "fund_sources/fund_source_rules.h"
#include "platform/database/connection.h"

#include <QSet>

#include <map>

// The least that can be told without a court's own rules: a code is good when the entity's catalogue, which
// the suite fills for the state and the exercise, has it.
class CatalogueRules final : public FundSourceRules
{
public:
    explicit CatalogueRules(Connection &connection)
        : m_connection(connection)
    {
    }

    bool accepts(FundSourcePart part, int code, const QString &UF, int Mexer) override;
    bool coversCourt(const QString & /*UF*/, int /*Mexer*/) const override { return false; }

private:
    QSet<int> read(FundSourcePart part);

    Connection &m_connection;
    std::map<FundSourcePart, QSet<int>> m_codes;
};
