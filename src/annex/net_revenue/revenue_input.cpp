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
    const std::optional<Table> typed = store.LOAD_XML_DB(rclDados, rclDadosFields());
    return typed ? *typed : AbreDadosRCL(store);
}

QString listedLinks(StoredDatasets &store)
{
    const Table lines = prepareExcludedLinks(store);
    const std::optional<int> first = lines.firstRow();
    return first ? lines.text(*first, u"CONTAS").trimmed() : QString();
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
