#include "annex/lines/reserved_expense.h"

#include "platform/database/occupied.h"

using namespace Qt::StringLiterals;

ReservedExpense::ReservedExpense(Connection &connection)
{
    insist([&] {
        m_undone.emplace(connection);
        const QVariant option = connection.value(u"SELECT FIRST 1 COALESCE(RD, 'F') FROM PARAMEDU"_s);
        // An option that is right already is left alone, so that nobody waits for its row.
        connection.execute(
            u"UPDATE CADCLI SET RD_DESPESANIVEL = :OPCAO WHERE RD_DESPESANIVEL IS DISTINCT FROM :OPCAO"_s,
            {{u"OPCAO"_s, option.isNull() ? u"F"_s : option}});
    });
}
