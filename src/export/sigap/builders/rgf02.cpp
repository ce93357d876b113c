#include "export/sigap/builders/rgf.h"

using namespace Qt::StringLiterals;

namespace {

constexpr SigapLayout layout{
    .elements = u"dclCodigoEntidade dclQuadrimestre dclSemestre dclMesAnoMovimento dclContaLRF "
                u"dclDescricaoContaLRF dclSaldoExercAnterior dclSaldoExerc1 dclSaldoExerc2 dclSaldoExerc3 "
                u"dclValorUnico dclValorUnicoPerc"};

constexpr SigapTitle titles[] = {
    {u"0202000000000000",
     u"DEMONSTRATIVO DA DÍVIDA CONSOLIDADE LÍQUIDA - ESTADOS, DISTRITO FEDERAL E MUNICÍPIOS"},
    {u"0202010000000000", u"DÍVIDA CONSOLIDADA"},
    {u"0202020000000000", u"DETALHAMENTO DA DÍVIDA CONTRATUAL"},
    {u"0202030000000000", u"OUTROS VALORES NÃO INTEGRANTES DA DC"},
    {u"0202040000000000", u"REGIME PREVIDENCIÁRIO"},
    {u"0202050000000000", u"DÍVIDA CONSOLIDADA PRECIDENCIÁRIA"},
    {u"0202050300000000", u"OBRIGAÇÕES NÃO INTEGRANTES DA DC"},
};

constexpr int firstLimit = 70;
constexpr int lastLimit = 71;
constexpr QStringView deduction =
    u"0202050204000000"; // "(-) Restos a Pagar Processados" of the pension system

// Last year's balance and those up to the period; the table has a column for each period of the year.
void takeBalances(SigapRecord &record, const StoredLine &line, const QString &before, const QString &period,
                  const SigapRun &run)
{
    // The flag goes to both calls below, so that last year's balance and the periods' balances of
    // this account are handled alike.
    const bool isDeduction = line.code() == deduction;
    record.take(line, {{u"dclSaldoExercAnterior", before}}, isDeduction);
    // In the second period this pairs dclSaldoExerc1 with QUADR1 and dclSaldoExerc2 with QUADR2,
    // and leaves dclSaldoExerc3 untaken. The layout ends at 3, so run.number() must not go beyond
    // it.
    for (int number = 1; number <= run.number(); ++number)
        record.take(line, {{u"dclSaldoExerc%1"_s.arg(number), period + QString::number(number)}},
                    isDeduction);
}

} // namespace

SigapRecords RGFdividaconsolidada(const SigapRun &run)
{
    SigapRecords records(run, layout);
    for (const StoredLine &line : exportedLines(run.copy(u"RGF_ANEXO02_SIGAP"_s), u"SIGAPLRF_RO"_s)) {
        SigapRecord &record = records.add(line);
        const int number = line.integer(u"ORDEM");
        if (number >= firstLimit && number <= lastLimit)
            record.take(line, {{u"dclValorUnico", u"QUADR1"}}); // the annex keeps limits there
        else
            takeBalances(record, line, u"EXER_ANT"_s, u"QUADR"_s, run);
    }
    // The pension table names its columns differently (EXERC_ANT and QUAD1 instead of EXER_ANT and
    // QUADR1), which is why takeBalances gets the names as arguments.
    for (const StoredLine &line : exportedLines(run.copy(u"RGF_ANEXO02_SIGAP_PREV"_s), u"SIGAPLRF_RO"_s))
        takeBalances(records.add(line.code(), line.text(u"DESCRICAO")), line, u"EXERC_ANT"_s, u"QUAD"_s, run);
    records.add(titles);
    return records;
}
