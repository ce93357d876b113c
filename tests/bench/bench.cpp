/*
 * Measures how long the registered work takes on the books of a large town, then has the last
 * bimester printed and the courts' files written. Measurement constants enter their cases in a
 * shared list while the program loads; main() swaps the sample town's databases for large ones and
 * runs the list. Each case is judged against a bare sum over the tables it reads. The exit code is
 * 0 only if all three parts succeed.
 */
#include "bench/bench.h"

#include "bench/court_files.h"
#include "bench/last_bimester.h"
#include "support/sample_town.h"

#include <QApplication>
#include <QElapsedTimer>
#include <QTextStream>

using namespace Qt::StringLiterals;

namespace {

struct Case
{
    QString what;
    QStringList tables;
    Measurement::Work work;
    int patience;
};

// The list is a local static, so it exists as soon as the first Measurement needs it. Constants in
// different source files are initialised in no fixed order, and a plain global might not be
// constructed yet.
std::vector<Case> &cases()
{
    static std::vector<Case> all;
    return all;
}

// The least of three times: the others had to share the machine.
template <typename Work>
qint64 milliseconds(Work work)
{
    qint64 least = std::numeric_limits<qint64>::max();
    for (int run = 0; run < 3; ++run) {
        QElapsedTimer timer;
        timer.start();
        work();
        least = std::min(least, timer.elapsed());
    }
    // At least 1, since the result is used as a divisor.
    return std::max<qint64>(1, least);
}

// What a table's rows add up to until the end of the year: the least that a report must read.
void sumUp(Connection &year, const QString &table)
{
    // A table that a Measurement names must have its amount and date columns here; otherwise the
    // query is built with empty names.
    static const QHash<QString, std::pair<QString, QString>> columns{
        {u"RECEIT"_s, {u"VAREC"_s, u"DTLAN"_s}},
        {u"DESPES"_s, {u"VADEM"_s, u"DATAE"_s}},
        {u"VIEWLIQ"_s, {u"VADEM"_s, u"DATAE"_s}},
        {u"VIEWVAPAG"_s, {u"VAPAG"_s, u"DTPAG"_s}},
        {u"CONDIA_TCE"_s, {u"CREDI"_s, u"DATAE"_s}}};
    const auto [amount, date] = columns.value(table);
    year.query(u"SELECT SUM(%1) FROM %2 WHERE %3 <= '31.12.2016'"_s.arg(amount, table, date));
}

// Gives the town the books of a large one.
void replaceBooks(const Connection &books, const QString &large)
{
    const QString file = books.address().database;
    // QFile::copy doesn't overwrite, so the old file has to go first.
    QFile::remove(file);
    if (!QFile::copy(large, file))
        qFatal("cannot copy %s", qUtf8Printable(large));
}

} // namespace

Measurement::Measurement(const char *what, const char *tables, Work work, int patience)
{
    cases().push_back({QString::fromUtf8(what), QString::fromUtf8(tables).split(u' ', Qt::SkipEmptyParts),
                       std::move(work), patience});
}

bool Measurement::runAll(LargeTown &town)
{
    QTextStream out(stdout);
    out << "    ms  bare read  times" << Qt::endl;
    bool quick = true;
    for (const Case &measured : cases()) {
        const auto readBare = [&] {
            for (const QString &table : measured.tables)
                sumUp(town.year, table);
        };
        const qint64 bare = milliseconds(readBare);
        const qint64 taken = milliseconds([&] { measured.work(town); });
        const bool reads = !measured.tables.isEmpty();
        // With a bare read of 300 ms and a patience of 1000, a case may take 1500 ms; with one of
        // 100 ms it may take 1000. Without tables the bare time is about 1, and patience decides.
        const bool tooLong = taken > std::max<qint64>(measured.patience, 5 * bare);
        out << u"%1  %2  %3  %4%5"_s.arg(taken, 6)
                   .arg(reads ? QString::number(bare) : QString(), 9)
                   .arg(reads ? QString::number(double(taken) / double(bare), 'f', 1) : QString(), 5)
                   .arg(measured.what, tooLong ? u": too long"_s : QString())
            << Qt::endl;
        quick = quick && !tooLong;
    }
    return quick;
}

int main(int argc, char **argv)
{
    // Qt reads the platform when the application is constructed, so this must come before it.
    qputenv("QT_QPA_PLATFORM", "offscreen");
    const QApplication application(argc, argv);
    SampleTown town;
    replaceBooks(town.workingYear(), QStringLiteral(VELT_LARGE_YEAR));
    replaceBooks(town.previousYear(), QStringLiteral(VELT_LARGE_YEAR_BEFORE));
    LargeTown large{town.workingYear(), town.previousYear()};
    const bool quick = Measurement::runAll(large);
    const bool printed = printLastBimester();
    // The writing stands first in the condition so that it runs even after a slow case or a failed
    // print. It also changes the town's state, so it comes after the others.
    return writeCourtFiles(town.workingYear()) && printed && quick ? 0 : 1;
}
