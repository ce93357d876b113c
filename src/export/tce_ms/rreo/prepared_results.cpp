/*
 * Recomputes the results that annexes 1, 7 and 8 need in a bimester, puts them into the run's
 * source and stores them together. Before each result is replaced in the source, its old contents
 * are kept, so that the store's callback can tell whether somebody has changed it since.
 */
#include "export/tce_ms/rreo/prepared_results.h"

#include "annex/movements/movements.h"
#include "export/tce_ms/lrf/lrf_values.h"
#include "export/tce_ms/rreo/carried_over_summary.h"
#include "platform/data/packet.h"

using namespace Qt::StringLiterals;

namespace {

// Who prints annex 1 from its menu may leave out the lines of the intra-budget operations, which the court
// would read as zeros.
void requireDetails(const BudgetBalance &stored)
{
    for (const Table *lines : {&stored.revenue, &stored.expense}) {
        if (!findRow(*lines, u"ORDEM", u"1001"_s))
            throw ResultRefused(u"O RREO - Anexo 1 foi calculado sem detalhamento."_s,
                                u"RREO - Anexo 1 (calculado sem detalhamento)"_s);
    }
}

// By the names under which they are stored.
std::vector<std::pair<QString, Table>> preparedResults(LrfRun &run, const TDMMS &ready)
{
    if (run.TipoPER != "BIM"_L1)
        return {};
    std::vector<std::pair<QString, Table>> results;
    if (ready.FazAnexoI && run.MEXER >= "2015"_L1) {
        run.attempt([&] {
            const QString revenue = u"RREO_ANEXO01_REC"_s;
            const QString expense = u"RREO_ANEXO01_DES"_s;
            // Both tables are added after the correction has succeeded, so an exception leaves
            // neither of them in the results.
            const BudgetBalance stored{run.source.require(revenue), run.source.require(expense)};
            requireDetails(stored);
            const BudgetBalance balance = correctedBalance(stored, run.closesYear());
            results.emplace_back(revenue, balance.revenue);
            results.emplace_back(expense, balance.expense);
        });
    }
    if (ready.FazAnexoVII) {
        // Twice the bimester is its second month: bimester 3 ends with the last day of June.
        const QDate last = monthDays(run.MEXER.toInt(), 2 * run.TipoREF.toInt()).last;
        results.emplace_back(u"ANX7_MS"_s, carriedOverSummary(*run.year, last));
    }
    if (ready.FazAnexoVIII) {
        run.attempt([&] {
            const QString education = u"RREO_ANEXO08"_s;
            results.emplace_back(education, correctedEducation(run.source.require(education)));
        });
    }
    return results;
}

QByteArray contentsOf(const Table *table)
{
    // A missing table counts as empty contents, so that one missing both at reading and at storing
    // is no change.
    return table ? toPacket(*table) : QByteArray();
}

} // namespace

void prepareResults(LrfRun &run, const TDMMS &ready, StoredDatasets &store, const ResultOf &wanted)
{
    const std::vector<std::pair<QString, Table>> results = preparedResults(run, ready);
    std::vector<std::pair<QString, StoredDatasets::Change>> changes;
    for (const std::pair<QString, Table> &result : results) {
        // Has to be read before the source is given the new table below, or the comparison would
        // be with the new contents.
        const QByteArray read = contentsOf(run.source.find(result.first));
        // The callback holds a reference to the result, which is good until saveTogether returns
        // because results is not changed any more. The old contents are captured by value.
        const auto replaceWhatWasRead = [&store, &wanted, &result, read](const std::optional<Table> &stored) {
            if (contentsOf(stored ? &*stored : nullptr) != read ||
                !isFor(wanted, result.first, ResultNotes(store)))
                throw Error(u"Um dos anexos foi calculado em outra estação enquanto o arquivo era gerado.\r"
                            "Gere o arquivo novamente."_s);
            return result.second;
        };
        // The store knows the result with ".XML" behind its name, the source without it.
        changes.emplace_back(result.first + ".XML"_L1, replaceWhatWasRead);
        run.source.replace(result.first, result.second);
    }
    // After a refusal nothing is stored, though the source already has the new tables.
    if (!changes.empty() && run.refused.isEmpty())
        store.saveTogether({}, changes);
}
