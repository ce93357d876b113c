/*
 * Stores results together with notes of what they were computed for, then asks an ExportSource for
 * them on behalf of a run with its own last day, kind of period and entity. A result whose note
 * fits the run is handed over; any other is refused with a message that names the annex and the
 * reason. The database tests go through StoredDatasets, while the last one gives the source a
 * plain loading function and so needs no database.
 */
#include "export/source/export_source.h"
#include "frame/data/BaseDados.h"
#include "support/recorded_messages.h"
#include "support/sample_town.h"

#include <QTest>

using namespace Qt::StringLiterals;

class ExportSourceTest : public QObject
{
    Q_OBJECT

private slots:
    // Qt Test pairs a test with its rows by name, so this slot and the next must be renamed
    // together.
    void sendsOnlyWhatWasComputedForIt_data();
    void sendsOnlyWhatWasComputedForIt();
    void aTableAndItsNoteAreOfOneMoment();
    void namesWhatIsMissing();
};

namespace {

// An empty text means that nothing was thrown. Only Error is turned into a text; any other
// exception passes through to the test.
QString refusalOf(const std::function<void()> &use)
{
    try {
        use();
    } catch (const Error &error) {
        return error.message();
    }
    return {};
}

} // namespace

void ExportSourceTest::sendsOnlyWhatWasComputedForIt_data()
{
    using Kind = RunPeriod::Kind;
    QTest::addColumn<QString>("name");
    QTest::addColumn<QDate>("lastDay");
    QTest::addColumn<int>("kind");
    QTest::addColumn<QString>("entity");
    QTest::addColumn<QString>("refused");
    const QDate june(2016, 6, 30);
    const auto row = [](const char *tag, const QString &name, QDate lastDay, Kind kind, const QString &entity,
                        const QString &refused) {
        QTest::newRow(tag) << name << lastDay << static_cast<int>(kind) << entity << refused;
    };
    row("the same", u"RGF_ANEXO02_B_MA"_s, june, Kind::Semester, {}, {});
    row("a bimester's columns", u"RGF_ANEXO02_B_MA"_s, june, Kind::Bimester, {},
        u"RGF - Anexo 2 (calculado para outro tipo de período)"_s);
    // The same mismatch of kind as in the row above, yet accepted: whether the kind matters
    // depends on the result asked for.
    row("columns that no kind changes", u"RGF_ANEXO07_MA"_s, june, Kind::Bimester, {}, {});
    row("April", u"RGF_ANEXO07_MA"_s, QDate(2016, 4, 30), Kind::Semester, {},
        u"RGF - Anexo 6 (calculado até 30/04/2016)"_s);
    row("the chamber", u"RREO_ANEXO07"_s, june, Kind::Semester, u"2"_s,
        u"RREO - Anexo 7 (calculado para outra entidade)"_s);
    // Neither the last day nor the kind is the run's, and the result is still taken.
    row("a column a period", u"RREO_ANEXO03_TOT"_s, QDate(2016, 2, 29), Kind::Bimester, {}, {});
}

void ExportSourceTest::sendsOnlyWhatWasComputedForIt()
{
    QFETCH(const QString, name);
    QFETCH(const QDate, lastDay);
    QFETCH(const int, kind);
    QFETCH(const QString, entity);
    QFETCH(const QString, refused);
    const SampleTown town;
    Tdm dm;
    const auto [notes, change] =
        noteOf({name}, {.lastDay = lastDay, .kind = static_cast<RunPeriod::Kind>(kind), .entity = entity});
    const Table result({{u"ORDEM"_s, FieldType::Integer}});
    dm.store.saveTogether({{name + u".XML"_s, &result}}, {{notes, change}});

    ExportSource source(dm.store, {.lastDay = QDate(2016, 6, 30), .kind = RunPeriod::Kind::Semester});
    const QString refusal = refusalOf([&] { source.require(name); });
    // Every string contains the empty one, so the next check alone would let an unexpected refusal
    // pass in the rows that expect none.
    QCOMPARE(refusal.isEmpty(), refused.isEmpty());
    QVERIFY2(refusal.contains(refused), qPrintable(refusal));
}

// A colleague stores February's and April's in turn, whenever this station asks the database.
void ExportSourceTest::aTableAndItsNoteAreOfOneMoment()
{
    const QString name = u"RREO_ANEXO02"_s;
    SampleTown town;
    Connection colleague(town.workingYear().address());
    StoredDatasets theirs([&colleague]() -> Connection & { return colleague; });
    int runs = 0;
    // Runs at each request for a connection and stores before handing it over: odd runs store
    // February, even ones April. The colleague writes through a connection of their own, so
    // storing does not call this function again.
    StoredDatasets ours([&]() -> Connection & {
        const QDate lastDay = ++runs % 2 == 0 ? QDate(2016, 4, 30) : QDate(2016, 2, 29);
        Table result({{u"ATE"_s, FieldType::Date}});
        result.append({{u"ATE", lastDay}});
        theirs.saveTogether({{name + u".XML"_s, &result}}, {noteOf({name}, {.lastDay = lastDay})});
        return town.workingYear();
    });
    // Starting from 0 the first request finds February and the second April; starting from 1 it is
    // the other way round. A source that read the note and the table at different moments would
    // pair April's note with February's table in one of the two orders.
    for (const int before : {0, 1}) {
        runs = before;
        ExportSource source(ours, {.lastDay = QDate(2016, 4, 30)});
        try {
            QCOMPARE(source.require(name).value(0, u"ATE").toDate(), QDate(2016, 4, 30));
        } catch (const ResultRefused &refused) {
            // A refusal is as good an outcome as April's table, provided it speaks of February.
            QCOMPARE(refused.annex(), u"RREO - Anexo 2 (calculado até 29/02/2016)"_s);
        }
    }
}

void ExportSourceTest::namesWhatIsMissing()
{
    int loads = 0;
    ExportSource source([&loads](const QString &) {
        ++loads;
        return std::optional<Table>();
    });
    QCOMPARE(source.find(u"BIM2_RREO_ANEXO05_SIGAP"_s), nullptr);
    QCOMPARE(
        refusalOf([&] { source.require(u"BIM2_RREO_ANEXO05_SIGAP"_s); }),
        u"Os dados de BIM2_RREO_ANEXO05_SIGAP não foram encontrados.\rCalcule o RREO - Anexo 5 novamente."_s);
    // One load serves both find and require, so the absence of a result is remembered too.
    QCOMPARE(loads, 1);
}

QTEST_MAIN(ExportSourceTest)

#include "export_source_test.moc"
