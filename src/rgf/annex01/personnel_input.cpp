/*
 * Gathers the scope, the window, the typed amounts and the revenue settings of a run. personnelRun
 * leads: it builds the scope from the user's choice, then takes one of two paths. A month loads
 * typed months and, for books that aren't the town's, typed revenue; longer periods load typed
 * lines and show the faults of the entities as warnings. Missing links or revenue end the run with
 * Abort, whereas a missing number of inhabitants only brings a message.
 */
#include "rgf/annex01/personnel_input.h"

#include "annex/net_revenue/revenue_input.h"
#include "entry/datasets/anx1_dp.h"
#include "entry/datasets/excluded_links.h"
#include "entry/datasets/rcl_totals.h"
#include "frame/data/BaseDados.h"
#include "frame/data/entity_kind.h"
#include "frame/routines/calendar.h"
#include "platform/base/messages.h"
#include "platform/data/cursor.h"

using namespace Qt::StringLiterals;

namespace {

// Books that aren't the town's have none of its revenue.
TwelveMonths typedRevenue(Tdm &dm, const PersonnelWindow &window)
{
    const std::optional<Table> totals = dm.store.LOAD_XML_DB(rclTotals, rclTotalsFields());
    if (!totals) {
        messages().ask({.text = u"Informar o RCL manualmente acima no menu!"_s});
        throw Abort();
    }
    // Starting from zeros lets a year that isn't found and a month typed as 0 end up the same way,
    // as missing.
    TwelveMonths revenue{};
    QStringList missing; // without them the limits would be too low
    Cursor years(*totals);
    for (std::size_t place = 0; place < revenue.size(); ++place) {
        // The window may span two years: for one that ends in April 2024, places 0 to 7 read MES5
        // to MES12 of 2023 and places 8 to 11 read MES1 to MES4 of 2024.
        const QDate month = window.first().addMonths(static_cast<int>(place));
        if (years.locate(u"ANO"_s, {month.year()}))
            revenue[place] = years.amount(u"MES%1"_s.arg(month.month()));
        if (revenue[place] == 0)
            missing << shortMonth(month);
    }
    // Asked after the loop, so that one message names all the missing months.
    if (!missing.isEmpty()) {
        messages().ask(
            {.text = u"Informe no Menu \"RCL\" os valores em \"Digitação da Receita Corrente Líquida - "
                     "Quadro Mensal\"!\r\rMeses sem valor: %1"_s.arg(missing.join(u", "_s)),
             .caption = u"Atençao"_s,
             .icon = Icon::Warning});
        throw Abort();
    }
    return revenue;
}

QString requiredLinks(Tdm &dm)
{
    QString links = listedLinks(dm.store);
    if (links.isEmpty()) {
        messages().ask({.text = u"Os parametros para Apuração do DLP Conforme TCE não estão preenchidos "
                                "corretamente, Clique no link para Preencher os Parâmetros!"_s,
                        .caption = u"Atençao"_s,
                        .icon = Icon::Warning});
        throw Abort();
    }
    return links;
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
    // Null becomes 0, and the run goes on with the income tax share of a small town.
    return inhabitants.toInt();
}

PersonnelScope scopeOf(Tdm &dm, const AnnexRun &run, const PersonnelChoice &choice)
{
    Connection &year = dm.Conexao();
    PersonnelScope scope{.power = powerOf(year, choice.entity),
                         .UF = run.UF,
                         .asTheCourtAsks = choice.asTheCourtAsks,
                         .PASEP = choice.PASEP};
    // Needs the power set above, as only a chamber is counted alone.
    scope.chamber = countedChamber(scope.power, choice.entity);
    // Inhabitants and links are read only where the rules of the state use them, so other towns
    // are never stopped or asked about them.
    if (scope.follows(u"PR"))
        scope.inhabitants = inhabitantsOf(year);
    if (scope.follows(u"RO") || scope.follows(u"PI"))
        scope.excludedLinks = requiredLinks(dm);
    return scope;
}

// Whose typed months count; empty: nobody's. Beside last year's books they do when the user asks for them.
QString typedFor(Tdm &dm, const PersonnelChoice &choice)
{
    // Without a choice the installation's own entity counts. If last year's books exist, its typed
    // months are used only when the user picked that same entity in the list; without those books
    // they are used in any case.
    const QString counted = choice.entity.entity.isEmpty() ? dm.ENTIDADE_PADRAO() : choice.entity.entity;
    return choice.inList == counted || !dm.hasPreviousYear() ? counted : QString();
}

Table typedLines(Tdm &dm, const QString &typedFor, const QString &entity)
{
    // Only a chosen entity with nobody's typed months goes on to the lines below; with no entity
    // chosen, the call gets an empty name.
    if (!typedFor.isEmpty() || entity.isEmpty())
        return Cria_Tabela_Anx1_DP(dm.store, dm.Conexao(), typedFor);
    Table lines(anx1DadosFields()); // of a chamber, for which nothing is typed
    Conteudo_Anx1_DP(lines, personnelEntity(dm.Conexao(), entity));
    return lines;
}

} // namespace

PersonnelRun personnelRun(Tdm &dm, const AnnexRun &run, const PersonnelChoice &choice)
{
    PersonnelRun personnel{.scope = scopeOf(dm, run, choice),
                           .window = {run.period.last},
                           .revenueInput = netRevenueInput(dm, run)};
    // netRevenueInput sees only the run, so what the user chose has to be put in afterwards.
    personnel.revenueInput.asTheCourtAsks = choice.asTheCourtAsks;
    personnel.revenueInput.fundebAsAudesp = choice.fundebAsAudesp;

    // Comes after the scope, so an Abort over missing links leaves the earlier choices alone. One
    // over missing revenue comes later, when these are already kept.
    keepChoice(dm, u"RGF_DP_PASEP"_s, choice.PASEP);
    keepChoice(dm, u"RREO_RCL_FUNDEB"_s, choice.fundebAsAudesp);

    const QString typed = typedFor(dm, choice);
    if (run.period.kind == RunPeriod::Kind::Month) {
        // With nothing stored under that name, an empty table stands in, and the run goes on.
        if (!typed.isEmpty())
            personnel.typed = dm.store.LOAD_XML_DB(anx1DadosName(typed), anx1DadosFields()).value_or(Table());
        if (!isMunicipality(dm.Conexao()))
            personnel.revenueByMonth = typedRevenue(dm, personnel.window);
        return personnel;
    }
    personnel.typed = typedLines(dm, typed, choice.entity.entity);
    // The null pointer tells entityFaults to leave out the checks of the year before.
    Connection *previous = dm.hasPreviousYear() ? &dm.ConexaoAnt() : nullptr;
    for (const QString &fault : entityFaults(dm.Conexao(), previous, run.period.last.year()))
        messages().ask({.text = fault, .icon = Icon::Warning});
    return personnel;
}
