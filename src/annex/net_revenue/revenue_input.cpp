/*
 * Gathers what a net revenue run needs from the run itself, the stored datasets and the town's
 * settings, and keeps choices made for it. netRevenueInput leaves asTheCourtAsks and
 * fundebAsAudesp at false, so a caller that wants them has to set them.
 */
#include "annex/net_revenue/revenue_input.h"

#include "entry/datasets/Anexo3_RCL.h"
#include "entry/datasets/excluded_links.h"
#include "frame/data/BaseDados.h"
#include "frame/data/parameters.h"

using namespace Qt::StringLiterals;

namespace {

Table typedMonths(StoredDatasets &store, const QString &UF)
{
    AbreConfRCL(store, UF);
    // A stored dataset goes first; AbreDadosRCL supplies the table only when there is none.
    const std::optional<Table> typed = store.LOAD_XML_DB(rclDados, rclDadosFields());
    return typed ? *typed : AbreDadosRCL(store);
}

} // namespace

NetRevenueInput netRevenueInput(Tdm &dm, const AnnexRun &run)
{
    const bool excludes = run.UF == "RO"_L1 || run.UF == "PI"_L1;
    return {.DATA_FINAL_RCL = run.period.last,
            .UF_RCL = run.UF,
            .excludedLinks = excludes ? listedLinks(dm.store) : QString(),
            .withoutDeductedEarnings = leavesOutDeductedEarnings(dm.Conexao()),
            .typed = typedMonths(dm.store, run.UF)};
}

std::optional<bool> storedAsTheCourtAsks(StoredDatasets &store)
{
    const std::optional<Table> basis = store.LOAD_XML_DB(storedRevenueBasis + ".XML"_L1);
    // A missing or empty table means unknown, which is not the same as false.
    if (!basis || basis->isEmpty())
        return std::nullopt;
    return basis->value(basis->rows().front(), u"CONFORME_TCE").toBool();
}

bool countsFundebAsAudesp(Connection &connection)
{
    const QString choice = connection.value(u"SELECT RREO_RCL_FUNDEB FROM CADCLI"_s).toString().trimmed();
    return choice.isEmpty() || choice == "S"_L1;
}

void keepChoice(Tdm &dm, const QString &column, bool chosen)
{
    // IS DISTINCT FROM also holds for a null column, where <> would skip the row; an equal value
    // is not written again.
    const QString update = u"UPDATE CADCLI SET %1 = :CHOICE WHERE %1 IS DISTINCT FROM :CHOICE"_s.arg(column);
    dm.Conexao().execute(update, {{u"CHOICE"_s, chosen ? u"S"_s : u"N"_s}});
}
