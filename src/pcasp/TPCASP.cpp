/*
 * Settles, when the service is made, which state's plans the entity follows, and answers questions
 * about columns from that. The constructor asks the working year for the entity and the catalogue
 * for its state's rules; the column methods then pass the stored results on to free functions.
 */
#include "pcasp/TPCASP.h"

#include "pcasp/columns/msc_columns.h"
#include "platform/base/sql_text.h"

using namespace Qt::StringLiterals;

namespace {

const QString standardPlan = u"SP"_s; // the state under whose code the catalogue keeps it

} // namespace

TPCASP::TPCASP(Entity entity, std::unique_ptr<IPCASPDataAccess> dataAccess)
    : m_entity(std::move(entity))
    , m_data(std::move(dataAccess))
{
    readEntity();
    DefinePlanoEstado();
}

void TPCASP::readEntity()
{
    const bool isNamed = m_entity.DB >= 0;
    const Table entities = m_data->ConsultaBase(u"select cgc, pcasp from cadcli"_s +
                                                (isNamed ? u" where DB = %1"_s.arg(m_entity.DB) : QString()));
    // Rows whose CGC is null don't count as entities. When DB is given, the count has no effect.
    const auto count = std::ranges::count_if(
        entities.rows(), [&entities](int row) { return !entities.value(row, u"CGC").isNull(); });
    if (!isNamed && count > 1)
        throw Error(u"Necessário informar o DB no construtor da classe “TPCASP” do Projeto!"_s);
    const std::optional<int> row = entities.firstRow();
    m_keepsChart = row && entities.text(*row, u"PCASP") == "S"_L1;
    if (!isIn(u"MG"))
        return;
    const QString cnpj = row ? entities.text(*row, u"CGC") : QString();
    // An empty CNPJ must not match, because sourceByGroupCnpj is empty by default. Up to 2022 the
    // others get one digit of the code and two of the group: foncodigo '1' and vingrupo '15' are
    // filled up to '01' and '015' and give '115'. nullif makes an empty part null, and with it the
    // whole source, instead of zeros.
    if (year() <= 2017 && !cnpj.isEmpty() && cnpj == m_entity.sourceByGroupCnpj)
        m_fundSource = u"CONDIA_TCE.fongrupo || CONDIA_TCE.foncodigo"_s;
    else if (year() <= 2022)
        m_fundSource = u"SUBSTRING(LPAD(nullif(CONDIA_TCE.foncodigo, ''), 2, '0') from 2 for 1) ||"
                       " SUBSTRING(LPAD(nullif(CONDIA_TCE.vingrupo, ''), 3, '0') from 2 for 2)"_s;
    else
        m_fundSource = u"CONDIA_TCE.fonINDUSO||CONDIA_TCE.fonGRUPO||CONDIA_TCE.foncodigo"_s;
}

// Reads three separate choices from the catalogue and then overrules them for some states and
// years. MA is standard throughout in 2019 and on its own in 2020, whatever the table says; PE
// before 2014 changes the chart alone and leaves revenue and expense as read.
void TPCASP::DefinePlanoEstado()
{
    const Table rules = m_data->ConsultaPCASP(u"select UTILIZA_RECEITA_PADRAO,UTILIZA_DESPESA_PADRAO,"
                                              "UTILIZA_PLANO_PADRAO from ESTADOS_PCASP where uf = "_s +
                                              quoted(m_entity.Estado));
    // A state that the catalogue doesn't list follows no standard, so it keeps its own code for
    // all three unless an exception below applies.
    const std::optional<int> row = rules.firstRow();
    const auto follows = [&](QStringView column) { return row && rules.text(*row, column) == "S"_L1; };
    bool standardRevenue = follows(u"UTILIZA_RECEITA_PADRAO");
    bool standardExpense = follows(u"UTILIZA_DESPESA_PADRAO");
    m_usesStandardPlan = follows(u"UTILIZA_PLANO_PADRAO");
    // Courts that had no plan of their own before.
    if (isIn(u"MA"))
        standardRevenue = standardExpense = m_usesStandardPlan = year() < 2020;
    else if (isIn(u"RR PI PB") && year() < 2014)
        standardRevenue = standardExpense = m_usesStandardPlan = true;
    else if (isIn(u"PE") && year() < 2014)
        m_usesStandardPlan = true;
    F_UF_RECEITA = standardRevenue ? standardPlan : m_entity.Estado;
    F_UF_DESPESA = standardExpense ? standardPlan : m_entity.Estado;
    F_UF_PLANO = m_usesStandardPlan ? standardPlan : m_entity.Estado;
}

bool TPCASP::isIn(QStringView states) const
{
    // Compares whole codes and minds their case.
    return states.split(u' ').contains(m_entity.Estado);
}

ColumnAnswer TPCASP::RetornaCamposInfComplementar(int code, const QString &mode) const
{
    return complementaryColumns(
        {.plan = F_UF_PLANO, .exercise = m_entity.Exercicio, .fundSource = m_fundSource}, code, mode);
}

ColumnAnswer TPCASP::RetornaCamposMSC(int combination, const QString &mode) const
{
    // The number of levels goes along as a function that is worked out when it is called, not
    // here. It holds this object, which must still exist then.
    return mscColumns({.exercise = m_entity.Exercicio,
                       .state = m_entity.Estado,
                       .revenuePlan = F_UF_RECEITA,
                       .levels = [this] { return QuantidadeNiveis(); }},
                      combination, mode);
}

ColumnAnswer TPCASP::RetornaCamposMSCFonro(int combination, const QString &mode) const
{
    return mscColumnsFromLocalCodes(m_entity.Exercicio, combination, mode);
}
