#include "rgf/annex01/personnel_input.h"

#include "annex/net_revenue/revenue_input.h"
#include "entry/datasets/anx1_dp.h"
#include "entry/datasets/excluded_links.h"
#include "entry/datasets/rcl_totals.h"
#include "frame/data/BaseDados.h"
#include "frame/data/entity_kind.h"
#include "platform/base/messages.h"
#include "platform/data/cursor.h"

using namespace Qt::StringLiterals;

namespace {

// CADCLI remembers what was chosen last.
void keepChoice(Connection &connection, const QString &column, bool chosen)
{
    connection.execute(u"UPDATE CADCLI SET %1 = :CHOICE WHERE %1 IS DISTINCT FROM :CHOICE"_s.arg(column),
                       {{u"CHOICE"_s, chosen ? u"S"_s : u"N"_s}});
}

void keepChoices(Connection &connection, const PersonnelChoice &choice)
{
    keepChoice(connection, u"RGF_DP_PASEP"_s, choice.PASEP);
    keepChoice(connection, u"RREO_RCL_FUNDEB"_s, choice.fundebAsAudesp);
}

// A chamber with books of its own has no revenue in them.
TwelveMonths typedRevenue(Tdm &dm, const PersonnelWindow &window)
{
    const std::optional<Table> totals = dm.store.LOAD_XML_DB(rclTotals);
    if (!totals) {
        messages().ask({.text = u"Informar o RCL manualmente acima no menu!"_s});
        throw Abort();
    }
    if (!totals->has(u"MES1")) {
        prepareRclTotals(dm.store, window.last.year());
        messages().ask(
            {.text = u"Informe no Menu \"RCL\" os valores em \"Digitação da Receita Corrente Líquida - "
                     "Quadro Mensal\"!"_s,
             .caption = u"Atençao"_s,
             .icon = Icon::Warning});
        throw Abort();
    }
    TwelveMonths revenue{};
    Cursor years(*totals);
    for (int place = 0; place < 12; ++place) {
        const QDate month = window.first().addMonths(place);
        if (years.locate(u"ANO"_s, {month.year()}))
            revenue[static_cast<std::size_t>(place)] = years.amount(u"MES%1"_s.arg(month.month()));
    }
    return revenue;
}

// The fund links that the user typed, without blanks between them: one that is empty would leave out
// everything.
QString typedLinks(Tdm &dm)
{
    Cursor lines(prepareExcludedLinks(dm.store));
    const QString typed = lines.locate(u"SEQ"_s, {1}) ? lines.text(u"CONTAS") : QString();
    QStringList links;
    for (const QString &link : typed.split(u';')) {
        if (!link.trimmed().isEmpty())
            links << link.trimmed();
    }
    if (links.isEmpty()) {
        messages().ask({.text = u"Os parametros para Apuração do DLP Conforme TCE não estão preenchidos "
                                "corretamente, Clique no link para Preencher os Parâmetros!"_s,
                        .caption = u"Atençao"_s,
                        .icon = Icon::Warning});
        throw Abort();
    }
    return links.join(u';');
}

int inhabitantsOf(Connection &connection)
{
    const QVariant inhabitants = connection.value(u"SELECT HABITANTES FROM CADCLI"_s);
    if (inhabitants.isNull()) {
        messages().ask(
            {.text = u"Número de Habitantes Não Definido no Sistema!\rConfigurar em Contas > Parâmetros > "
                     "Sistema > Informações da Entidade.\r\rPode comprometer o resultado do cálculo do "
                     "IRRF !"_s});
    }
    return inhabitants.toInt();
}

PersonnelScope scopeOf(Tdm &dm, const AnnexRun &run, const PersonnelChoice &choice)
{
    Connection &year = dm.Conexao();
    PersonnelScope scope{.power = run.period.kind == RunPeriod::Kind::Month
                                      ? powerInMonth(year, choice.entity)
                                      : powerOf(year, choice.entity),
                         .UF = run.UF,
                         .asTheCourtAsks = choice.asTheCourtAsks,
                         .PASEP = choice.PASEP};
    scope.chamber = countedChamber(scope.power, choice.entity);
    if (scope.follows(u"PR"))
        scope.inhabitants = inhabitantsOf(year);
    if (scope.follows(u"RO") || scope.follows(u"PI"))
        scope.excludedLinks = typedLinks(dm);
    return scope;
}

} // namespace

PersonnelRun personnelRun(Tdm &dm, const AnnexRun &run, const PersonnelChoice &choice)
{
    PersonnelRun personnel{.scope = scopeOf(dm, run, choice),
                           .window = {run.period.last},
                           .revenueInput = netRevenueInput(dm, run)};
    personnel.revenueInput.asTheCourtAsks = choice.asTheCourtAsks;
    personnel.revenueInput.fundebAsAudesp = choice.fundebAsAudesp;

    Connection *previous = dm.hasPreviousYear() ? &dm.ConexaoAnt() : nullptr;
    keepChoices(dm.Conexao(), choice);
    if (previous)
        keepChoices(*previous, choice);

    const QString &typedFor = choice.entity.inForm;
    if (run.period.kind == RunPeriod::Kind::Month) {
        if (!typedFor.isEmpty())
            personnel.typed = dm.store.LOAD_XML_DB(anx1DadosName(typedFor)).value_or(Table());
        if (isChamber(dm.Conexao(), dm.ENTIDADE_PADRAO()))
            personnel.revenueByMonth = typedRevenue(dm, personnel.window);
        return personnel;
    }
    personnel.typed = Cria_Tabela_Anx1_DP(dm.store, dm.Conexao(), typedFor);
    for (const QString &fault : entityFaults(dm.Conexao(), previous, run.period.last.year()))
        messages().ask({.text = fault, .icon = Icon::Warning});
    return personnel;
}

bool countsFundebAsAudesp(Connection &connection)
{
    const QString choice = connection.value(u"SELECT RREO_RCL_FUNDEB FROM CADCLI"_s).toString();
    if (choice.isEmpty())
        keepChoice(connection, u"RREO_RCL_FUNDEB"_s, true);
    return choice != "N"_L1;
}
