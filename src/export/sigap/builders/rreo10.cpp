/*
 * Sends the actuarial projection as one record per stored year, ordered by ANO; there are no
 * accounts and no titles, so each record starts out from a plain add().
 */
#include "export/sigap/builders/rreo.h"

using namespace Qt::StringLiterals;

namespace {

constexpr SigapLayout layout{
    .elements = u"proCodigoEntidade proBimestre proMesAnoMovimento proExercicio proRecPrevidenciaria "
                u"proDespPrevidenciaria proResultadoPrevidenciario proSaldoFinExercicio"};

} // namespace

SigapRecords RREOprojecaoatuarial(const SigapRun &run)
{
    SigapRecords records(run, layout);
    for (const StoredLine &year : storedLines(run.source.require(u"RREO_ANEXO10"_s), u"ANO"_s)) {
        SigapRecord &record = records.add();
        record.set(u"proExercicio", year.text(u"ANO"));
        // The result is the stored RECALCULADO, not a difference worked out here.
        record.take(year, {{u"proRecPrevidenciaria", u"RECEITA"},
                           {u"proDespPrevidenciaria", u"DESPESA"},
                           {u"proResultadoPrevidenciario", u"RECALCULADO"},
                           {u"proSaldoFinExercicio", u"SALDO"}});
    }
    return records;
}
