/*
 * Reads the entity's state and exercise once, at the start, and hands them to the current rules
 * with each code to be checked.
 */
#include "fund_sources/TVerificacoesCadastro.h"

#include "fund_sources/catalogue_rules.h"

using namespace Qt::StringLiterals;

TVerificacoesCadastro::TVerificacoesCadastro(const DatabaseAddress &StrConn)
    : m_connection(StrConn)
    , m_rules(std::make_unique<CatalogueRules>(m_connection))
{
    m_connection.open();
    const Table entity = m_connection.query(u"SELECT FIRST 1 EST, MEXER FROM CADCLI"_s);
    // Without an entity the state stays empty and the exercise 0, and the rules are asked with
    // these.
    if (entity.isEmpty())
        return;
    m_state = entity.text(0, u"EST");
    m_exercise = entity.integer(0, u"MEXER");
}

bool TVerificacoesCadastro::accepts(FundSourcePart part, const QString &code)
{
    const int number = toFieldType(code, {.name = u"code"_s, .type = FieldType::Integer}).toInt();
    return m_rules->accepts(part, number, m_state, m_exercise);
}
