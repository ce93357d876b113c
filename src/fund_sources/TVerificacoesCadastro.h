#pragma once

#include "fund_sources/fund_source_rules.h"
#include "platform/database/connection.h"

// Tells whether the parts of a fund source are valid for the entity's state and exercise. It works on a
// connection of its own and writes nothing.
class TVerificacoesCadastro
{
public:
    explicit TVerificacoesCadastro(const DatabaseAddress &StrConn);

    const QString &UF() const { return m_state; }
    int Mexer() const { return m_exercise; }

    // Without a court's rules, the entity's own catalogue decides.
    void setRules(std::unique_ptr<FundSourceRules> rules) { m_rules = std::move(rules); }
    bool knowsCourtRules() const { return m_rules->coversCourt(m_state, m_exercise); }

    // All throw ConversionError for a text that is no whole number.
    bool VALIDA_CODIGO_FR(const QString &code) { return accepts(FundSourcePart::FONCODIGO, code); }
    bool VALIDA_GRUPO_FR(const QString &code) { return accepts(FundSourcePart::FONGRUPO, code); }
    bool VALIDA_IDUSO_FR(const QString &code) { return accepts(FundSourcePart::FONINDUSO, code); }
    bool VALIDA_FONRO_FR(const QString &code) { return accepts(FundSourcePart::FONRO, code); }

private:
    bool accepts(FundSourcePart part, const QString &code);

    Connection m_connection;
    QString m_state;
    int m_exercise = 0;
    std::unique_ptr<FundSourceRules> m_rules;
};
