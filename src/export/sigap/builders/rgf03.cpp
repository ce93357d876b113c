/*
 * Copies the balances of the guarantees annex line by line, then adds the fixed titles and a
 * closing record on corrective measures. All three period columns are taken whatever the period of
 * the run, unlike in the debt file, which stops at the current one.
 */
#include "export/sigap/builders/rgf.h"

using namespace Qt::StringLiterals;

namespace {

constexpr SigapLayout layout{
    .elements = u"dgcCodigoEntidade dgcQuadrimestre dgcSemestre dgcMesAnoMovimento dgcContaLRF "
                u"dgcDescricaoContaLRF dgcSaldoExercAnterior dgcSaldoExerc1 dgcSaldoExerc2 dgcSaldoExerc3 "
                u"dgcMedCorretivas="};

constexpr SigapTitle titles[] = {
    {u"0203000000000000", u"DEMONSTRATIVO DAS GARANTIAS E CONTRAGARANTIAS DE VALORES"},
    {u"0203010000000000", u"GARANTIAS CONCEDIDAS"},
    {u"0203020000000000", u"CONTRAGARANTIAS RECEBIDAS"},
};

constexpr SigapTitle measures{u"0203030000000000", u"MEDIDAS CORRETIVAS:"};

} // namespace

SigapRecords RGFgarantiasecontragarantias(const SigapRun &run)
{
    SigapRecords records(run, layout);
    for (const StoredLine &line : exportedLines(run.copy(u"RGF_ANEXO03_SIGAP"_s), u"SIGAPLRF_RO"_s))
        records.add(line).take(line, {{u"dgcSaldoExercAnterior", u"EXER_ANT"},
                                      {u"dgcSaldoExerc1", u"QUADR1"},
                                      {u"dgcSaldoExerc2", u"QUADR2"},
                                      {u"dgcSaldoExerc3", u"QUADR3"}});
    records.add(titles);
    // Kept out of the titles because this record also needs a text, set through the reference that
    // add returns.
    records.add(measures).set(u"dgcMedCorretivas", u"SEM MEDIDAS CORRETIVAS"_s);
    return records;
}
