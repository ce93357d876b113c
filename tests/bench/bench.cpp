#include "annex/run/period_kinds.h"
#include "frame/data/stored_datasets.h"
#include "frame/printing/printing.h"
#include "rreo/annex01/annex01_report.h"
#include "rreo/annex02/uRREO_ANX2_DESPESA.h"

#include <QApplication>
#include <QElapsedTimer>
#include <QTemporaryDir>
#include <QTextStream>

using namespace Qt::StringLiterals;

namespace {

// What a user waits for, in milliseconds; more than the limit is a fault.
struct Measurement
{
    QString what;
    qint64 limit;
    qint64 taken;
};

template <typename Work>
Measurement measure(const QString &what, qint64 limit, Work work)
{
    QElapsedTimer timer;
    timer.start();
    work();
    return {what, limit, timer.elapsed()};
}

std::vector<Measurement> runBudgetBalance(const QString &database, const QString &folder, int bimester,
                                          qint64 limit)
{
    const int lastMonth = 2 * bimester;
    const QDate last(2016, lastMonth, QDate(2016, lastMonth, 1).daysInMonth());
    const QString name = u"annex 1, bimester %1"_s.arg(bimester);
    BudgetBalance balance;
    return {measure(name + ": computed and stored"_L1, limit,
                    [&] {
                        Connection connection({.database = database});
                        Progress progress;
                        balance = computeBudgetBalance(connection,
                                                       {.DATA_INICIAL = QDate(2016, lastMonth - 1, 1),
                                                        .DATA_FINAL = last,
                                                        .UF = u"GO"_s},
                                                       progress);
                        StoredDatasets store([&connection]() -> Connection & { return connection; });
                        store.SAVE_XML_DB(balance.revenue, u"RREO_ANEXO01_REC.XML"_s);
                        store.SAVE_XML_DB(balance.expense, u"RREO_ANEXO01_DES.XML"_s);
                    }),
            measure(name + ": laid out and written as PDF"_L1, 1000, [&] {
                const AnnexRun run{.period = bimesters().period(2016, bimester - 1),
                                   .UF = u"GO"_s,
                                   .page = {.entity = u"CIDADE GRANDE"_s, .period = u"PERIODO"_s}};
                ImprimeParaArquivo(budgetBalanceReport(balance, run), u"PDF"_s, folder + "/annex01.pdf"_L1);
            })};
}

Measurement runExpenseByFunction(const QString &database, qint64 limit)
{
    return measure(u"annex 2, bimester 6: computed"_s, limit, [&] {
        Connection connection({.database = database});
        Progress progress;
        TRREO_ANX2_DESPESA::GeraQuadro(
            connection, {.DATA_INICIAL = {2016, 11, 1}, .DATA_FINAL = {2016, 12, 31}}, progress);
    });
}

} // namespace

int main(int argc, char **argv)
{
    qputenv("QT_QPA_PLATFORM", "offscreen");
    const QApplication application(argc, argv);
    const QTemporaryDir folder;
    const QString database = folder.filePath(u"large.fdb"_s);
    QFile::copy(QStringLiteral(VELT_LARGE_YEAR), database);

    std::vector<Measurement> all = runBudgetBalance(database, folder.path(), 1, 3000);
    for (Measurement &measurement : runBudgetBalance(database, folder.path(), 6, 8000))
        all.push_back(std::move(measurement));
    all.push_back(runExpenseByFunction(database, 5000));

    QTextStream out(stdout);
    bool withinLimits = true;
    for (const Measurement &measurement : all) {
        out << u"%1 ms of %2  %3"_s.arg(measurement.taken, 6).arg(measurement.limit, 5).arg(measurement.what)
            << Qt::endl;
        withinLimits = withinLimits && measurement.taken <= measurement.limit;
    }
    return withinLimits ? 0 : 1;
}
