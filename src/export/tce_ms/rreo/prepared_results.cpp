#include "export/tce_ms/rreo/prepared_results.h"

#include "export/tce_ms/rreo/carried_over_summary.h"

using namespace Qt::StringLiterals;

std::vector<std::pair<QString, Table>> preparedResults(LrfRun &run, const TDMMS &ready)
{
    if (run.TipoPER != "BIM"_L1)
        return {};
    std::vector<std::pair<QString, Table>> results;
    if (ready.FazAnexoI && run.MEXER >= "2015"_L1) {
        run.attempt([&] {
            const QString revenue = u"RREO_ANEXO01_REC"_s;
            const QString expense = u"RREO_ANEXO01_DES"_s;
            const BudgetBalance balance = correctedBalance(
                {run.source.require(revenue), run.source.require(expense)}, run.closesYear());
            results.emplace_back(revenue, balance.revenue);
            results.emplace_back(expense, balance.expense);
        });
    }
    if (ready.FazAnexoVII) {
        const QDate lastMonth(run.MEXER.toInt(), 2 * run.TipoREF.toInt(), 1);
        results.emplace_back(u"ANX7_MS"_s, carriedOverSummary(*run.year, lastMonth.addMonths(1).addDays(-1)));
    }
    if (ready.FazAnexoVIII) {
        run.attempt([&] {
            const QString education = u"RREO_ANEXO08"_s;
            results.emplace_back(education, correctedEducation(run.source.require(education)));
        });
    }
    return results;
}
