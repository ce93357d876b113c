#pragma once

#include "platform/database/connection.h"

#include <functional>

// The two databases that the account service asks: the catalogue of plans and the entity's working year.
class IPCASPDataAccess
{
public:
    virtual ~IPCASPDataAccess() = default;

    virtual Table ConsultaPCASP(const QString &select) = 0;
    virtual Table ConsultaBase(const QString &select) = 0;
};

class TPCASPDataVELT final : public IPCASPDataAccess
{
public:
    // Gives a connection that is open.
    using Source = std::function<Connection &()>;

    TPCASPDataVELT(Source conexao, Source conexaoPCASP)
        : m_year(std::move(conexao))
        , m_catalogue(std::move(conexaoPCASP))
    {
    }

    Table ConsultaPCASP(const QString &select) override { return m_catalogue().query(select); }
    Table ConsultaBase(const QString &select) override { return m_year().query(select); }

private:
    Source m_year;
    Source m_catalogue;
};
