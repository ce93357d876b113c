/*
 * Builds the budget balance from two tables, revenue first and expense second. Each table has one
 * result line, the deficit or the surplus, which its loop leaves out so that the builder can add
 * it afterwards with elements of its own. The total of the expense is corrected at the very end,
 * because it needs the surplus and the subtotal line as well as the record that addExpense has
 * made.
 */
#include "export/sigap/builders/rreo.h"

using namespace Qt::StringLiterals;

namespace {

constexpr SigapLayout layout{
    .elements = u"booCodigoEntidade booBimestre booMesAnoMovimento booContaLRF booDescricaoContaLRF "
                u"booPrevisaoInicial booPrevisaoAtualizada booReceitaRealnoBim booPercReceitaRealnoBim "
                u"booReceitaRealateBim booPercReceitaRealateBim booSaldoaRealizar booDotacaoInicial "
                u"booDotacaoAtualizada booDespEmpnoBim booDespEmpateBim booSaldoDODespEmpenhada "
                u"booDespLiqnoBim booDespLiqateBim booDODespLiquidada booDespPaqateBim "
                u"booDespInscRAPNProcessados booValorUnico"};

constexpr SigapTitle titles[] = {
    {u"0101000000000000", u"BALANÇO ORÇAMENTÁRIO"},
    {u"0101010000000000", u"RECEITAS"},
    {u"0101020000000000", u"DESPESAS"},
};

constexpr QStringView deficit = u"0101010600000000";
constexpr QStringView subtotalWithRefinancing = u"0101020500000000";
constexpr QStringView surplus = u"0101020600000000";
constexpr QStringView total = u"0101020700000000";

// Binds the annex's three columns once, so that the expense lines, the surplus and the corrected
// total are worked out from the same ones.
long double yearsExpense(const StoredLine &line)
{
    return yearsExpense(line, u"DEMP_ACUM", u"DLIQ_ACUM", u"RP_NAO_PROCESSADO");
}

void addRevenue(SigapRecords &records, const Table &revenue)
{
    for (const StoredLine &line : exportedLines(revenue, u"ORDEM"_s)) {
        // RREObalancoorcamentario adds this account itself; taking it here too would send it
        // twice.
        if (line.code() == deficit)
            continue;
        SigapRecord &record = records.add(line);
        record.take(line, {{u"booPrevisaoInicial", u"PREV_INICIAL"},
                           {u"booPrevisaoAtualizada", u"PREV_ATUAL"},
                           {u"booReceitaRealnoBim", u"PERIODO"},
                           {u"booReceitaRealateBim", u"ACUMULADA"},
                           {u"booSaldoaRealizar", u"AREALIZAR"}});
        // The percentages pass through sigapShare on their way, so they can't join the list of
        // plain amounts above.
        record.set(u"booPercReceitaRealnoBim", sigapShare(line.value(u"PERC1")));
        record.set(u"booPercReceitaRealateBim", sigapShare(line.value(u"PERC2")));
    }
}

void addExpense(SigapRecords &records, const Table &expense)
{
    for (const StoredLine &line : exportedLines(expense, u"ORDEM"_s)) {
        // Left out for the same reason as the deficit in addRevenue.
        if (line.code() == surplus)
            continue;
        SigapRecord &record = records.add(line);
        record.take(line, {{u"booDotacaoInicial", u"DOT_INICIAL"},
                           {u"booDotacaoAtualizada", u"DOT_ATUAL"},
                           {u"booDespEmpnoBim", u"DEMP_PER"},
                           {u"booDespEmpateBim", u"DEMP_ACUM"},
                           {u"booSaldoDODespEmpenhada", u"SALDOEMP"},
                           {u"booDespLiqnoBim", u"DLIQ_PER"},
                           {u"booDespLiqateBim", u"DLIQ_ACUM"},
                           {u"booDODespLiquidada", u"SALDO"},
                           {u"booDespPaqateBim", u"DPAG_ACUM"},
                           {u"booDespInscRAPNProcessados", u"RP_NAO_PROCESSADO"}});
        record.set(u"booValorUnico", yearsExpense(line));
    }
}

// The court wants the deficit and the surplus even where the annex has no such line.
SigapRecord &addResult(SigapRecords &records, const std::optional<StoredLine> &line)
{
    return line ? records.add(*line) : records.add({}, {});
}

// The annex leaves the balances of its last line blank.
void completeTotal(SigapRecord &record, const StoredLine &subtotal, long double surplusExpense)
{
    // With 900 for the subtotal and 100 for the surplus, the total's booValorUnico becomes 1000.
    // The two balances come from the subtotal unchanged.
    record.take(subtotal, {{u"booSaldoDODespEmpenhada", u"SALDOEMP"}, {u"booDODespLiquidada", u"SALDO"}});
    record.set(u"booValorUnico", yearsExpense(subtotal) + surplusExpense);
}

} // namespace

SigapRecords RREObalancoorcamentario(const SigapRun &run)
{
    SigapRecords records(run, layout);
    records.add(titles);

    const Table revenue = run.copy(u"RREO_ANEXO01_REC_SIGAP"_s);
    addRevenue(records, revenue);
    // Looked up in the whole table, since addRevenue has passed over this line. Its amount goes to
    // booValorUnico, not to a revenue element.
    const auto missing = lineOf(revenue, deficit);
    SigapRecord &missingRecord = addResult(records, missing);
    if (missing)
        missingRecord.take(*missing, {{u"booValorUnico", u"ACUMULADA"}});

    const Table expense = run.copy(u"RREO_ANEXO01_DES_SIGAP"_s);
    addExpense(records, expense);
    const auto left = lineOf(expense, surplus);
    // Zero without a surplus line, so the surplus record still gets a booValorUnico and the total
    // below equals the subtotal.
    const long double leftOver = left ? yearsExpense(*left) : 0;
    SigapRecord &leftRecord = addResult(records, left);
    if (left)
        leftRecord.take(*left, {{u"booDespLiqateBim", u"DLIQ_ACUM"}});
    leftRecord.set(u"booValorUnico", leftOver);

    const auto subtotal = lineOf(expense, subtotalWithRefinancing);
    // Must come after addExpense, which adds the record searched for here. If the total or the
    // subtotal is absent, nothing is corrected.
    if (SigapRecord *sum = records.find(total); sum && subtotal)
        completeTotal(*sum, *subtotal, leftOver);
    return records;
}
