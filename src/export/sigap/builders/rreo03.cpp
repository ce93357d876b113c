/*
 * Sends the net current revenue of the twelve months that end with the period, with their sum and
 * the updated forecast. The annex stores two calendar years side by side, so the window of twelve
 * columns moves with the period's last month.
 */
#include "export/sigap/builders/rreo.h"

using namespace Qt::StringLiterals;

namespace {

constexpr SigapLayout layout{
    .elements = u"rclCodigoEntidade rclBimestre rclMesAnoMovimento rclContaLRF rclDescricaoContaLRF rclVMR11 "
                u"rclVMR10 rclVMR09 rclVMR08 rclVMR07 rclVMR06 rclVMR05 rclVMR04 rclVMR03 rclVMR02 rclVMR01 "
                u"rclVMR rclTotal rclPrevisaoAtualizada"};

constexpr SigapTitle titles[] = {
    {u"0103000000000000", u"DEMONSTRATIVO DA RECEITA CORRENTE LÍQUIDA"},
    {u"0103010000000000", u"ESPECIFICAÇÃO"},
};

// From the period's last month backwards.
constexpr QStringView months[] = {u"rclVMR",   u"rclVMR01", u"rclVMR02", u"rclVMR03",
                                  u"rclVMR04", u"rclVMR05", u"rclVMR06", u"rclVMR07",
                                  u"rclVMR08", u"rclVMR09", u"rclVMR10", u"rclVMR11"};

} // namespace

SigapRecords RREOreccorrenteliquida(const SigapRun &run)
{
    SigapRecords records(run, layout);
    records.add(titles);
    for (const StoredLine &line : exportedLines(run.copy(u"RREO_ANEXO03_SIGAP"_s), u"SEQ"_s)) {
        // For a period ending in June, month starts at 18: rclVMR takes VALOR18, rclVMR01 takes
        // VALOR17 and rclVMR11 takes VALOR07. December starts at 24 and ends at VALOR13, all
        // within this year.
        SigapRecord &record = records.add(line.code(), line.text(u"NOCAT"));
        // The annex keeps 24 months, those of last year first.
        int month = 12 + run.period.last.month();
        long double sum = 0;
        for (const QStringView element : months) {
            const QString column = u"VALOR%1"_s.arg(month--, 2, 10, '0'_L1);
            record.take(line, {{element, column}});
            sum += line.amount(column);
        }
        // Added up from the columns just sent, so the total agrees with the months in the record.
        record.set(u"rclTotal", sum);
        record.take(line, {{u"rclPrevisaoAtualizada", u"PREV_ATUAL"}});
    }
    return records;
}
