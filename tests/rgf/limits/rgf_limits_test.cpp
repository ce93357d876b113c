/*
 * Checks how the grids of limits and typed amounts are made, stored and taken over from the year
 * before, and how the RCL of a period is read from the stored totals. typedGuaranteeLimits gives
 * the grid for editing, while guaranteeLimits gives the one a report uses: it fills gaps from the
 * previous year or from defaults, derives alerts left at zero, and throws Refusal when the
 * previous year is needed but can't be read. The tests put the two databases in different states
 * and compare what is returned with what is stored.
 */
#include "annex/run/annex_run.h"
#include "annex/run/period_kinds.h"
#include "entry/datasets/default_lines.h"
#include "entry/datasets/rcl_totals.h"
#include "frame/config/installation.h"
#include "platform/data/packet.h"
#include "platform/files/folders.h"
#include "platform/files/paths.h"
#include "rgf/limits/limit_grids.h"
#include "rgf/limits/period_rcl.h"
#include "support/sample_town.h"

#include <QFile>
#include <QTest>

using namespace Qt::StringLiterals;

class RgfLimitsTest : public QObject
{
    Q_OBJECT

private slots:
    void aGridIsMadeOnce();
    void guaranteesHaveTwoLimits();
    void aGridComesFromTheYearBefore_data();
    void aGridComesFromTheYearBefore();
    void withoutTheYearBeforeNoDefaultIsStored();
    void whileTheYearBeforeIsInUseReportsWait();
    void amountsAreOfTheirYear();
    void theRclOfAPeriod_data();
    void theRclOfAPeriod();
    void rondoniaTypesThePreviousRcl();
};

namespace {

// Places count from 0, so this is the third quadrimester, and a report up to it also shows QUAD1
// and QUAD2.
const RunPeriod untilDecember = quadrimesters().period(2016, 2);

// What is typed for the limit of a quadrimester, and for its alert.
void type(Table &grid, const QString &quadrimester, double limit, double alert)
{
    grid.set(lineRow(grid, 2), quadrimester, limit);
    grid.set(lineRow(grid, 5), quadrimester, alert);
}

// Joins limit and alert as text, such as "32 30.5", so that one comparison covers both.
QString shown(Table grid, const QString &quadrimester)
{
    return grid.text(lineRow(grid, 2), quadrimester) + u' ' + grid.text(lineRow(grid, 5), quadrimester);
}

void storeRcl(Tdm &dm)
{
    Table totals(rclTotalsFields());
    const auto year = [&totals](int ANO, double SALD_ANT, double BIM2, double BIM3, double BIM4,
                                double BIM6) {
        totals.append({{u"ANO", ANO},
                       {u"SALD_ANT", SALD_ANT},
                       {u"BIM2", BIM2},
                       {u"BIM3", BIM3},
                       {u"BIM4", BIM4},
                       {u"BIM6", BIM6}});
    };
    // A decoy: if the wrong year's row were read, the amounts would be 1.
    year(2015, 1, 1, 1, 1, 1);
    // Every amount differs, so a mixed-up column shows. The negative BIM6 must be read as not
    // computed, which gives 0.
    year(2016, 900, 920, 930, 940, -5);
    dm.store.SAVE_XML_DB(totals, rclTotals);
}

// Gives an empty text if nothing was refused, which then fails the callers' checks for a message.
// Other exceptions pass through.
QString refusalOf(Tdm &dm, const RunPeriod &period)
{
    try {
        guaranteeLimits(dm, period);
    } catch (const Refusal &refusal) {
        return refusal.message();
    }
    return {};
}

} // namespace

void RgfLimitsTest::aGridIsMadeOnce()
{
    const SampleTown town;
    Tdm dm;
    Table grid = typedCreditOperations(dm);
    QCOMPARE(grid.count(), 3);
    // The expected text stops inside a word, after 45 characters, and has to be compared like
    // that.
    QCOMPARE(grid.text(grid.rows().back(), u"DISCRICAO"), u"OPERAÇÕES DE CRÉDITO POR ANTECIPAÇÃO DA RECEI"_s);
    grid.set(grid.rows().front(), u"QUAD1", 12.5);
    dm.store.SAVE_XML_DB(grid, creditOperationAmounts);
    const Table again = typedCreditOperations(dm);
    // Still three lines: a stored grid is used as it is, without adding the default lines again.
    QCOMPARE(again.count(), 3);
    QCOMPARE(again.amount(again.rows().front(), u"QUAD1"), 12.5);
}

void RgfLimitsTest::guaranteesHaveTwoLimits()
{
    const SampleTown town;
    Tdm dm;
    // The second pass shows that opening the grid again neither adds lines nor alters the
    // defaults.
    for (int opened = 0; opened < 2; ++opened) {
        const Table grid = guaranteeLimits(dm, untilDecember);
        QCOMPARE(grid.count(), 5);
        QCOMPARE(grid.text(grid.rows().at(1), u"DISCRICAO"), u"LIMITE DEFINIDO RES."_s);
        QCOMPARE(grid.text(grid.rows().at(4), u"TIPO"), u"DGC"_s);
        QCOMPARE(grid.amount(grid.rows().at(1), u"QUAD1"), 22.0);
        // The alert is 90% of the limit: 22 * 0.9 = 19.8.
        QCOMPARE(grid.amount(grid.rows().at(4), u"QUAD1"), 19.8);
    }
    // Dereferencing the stored grid relies on guaranteeLimits having saved it in the loop above.
    // The edit is made in a clone.
    dm.store.change(senateLimits, [](const std::optional<Table> &stored) {
        Table typed = stored->clone();
        typed.set(typed.rows().at(1), u"QUAD2", 32);
        // A zero alert counts as not typed, so it is derived from the new limit: 32 * 0.9 = 28.8.
        // The typed limit itself is kept.
        typed.set(typed.rows().at(4), u"QUAD2", 0);
        return typed;
    });
    const Table grid = guaranteeLimits(dm, untilDecember);
    QCOMPARE(grid.amount(grid.rows().at(1), u"QUAD2"), 32.0);
    QCOMPARE(grid.amount(grid.rows().at(4), u"QUAD2"), 28.8);
}

void RgfLimitsTest::aGridComesFromTheYearBefore_data()
{
    QTest::addColumn<bool>("asFile");
    QTest::newRow("its file") << true;
    QTest::newRow("its database") << false;
}

void RgfLimitsTest::aGridComesFromTheYearBefore()
{
    QFETCH(const bool, asFile);
    SampleTown town;
    Tdm dm;
    Table typed = typedGuaranteeLimits(dm);
    type(typed, u"QUAD2"_s, 32, 30.5);
    // This year's grid has to go, or it would be used and the year before never looked at.
    dm.store.XML_DB_DELETE(senateLimits);
    const QString folder = nativePath(RetornaDiretorio(u"DA"_s));
    QFile file(folder + senateLimits);
    if (asFile) {
        requireFolder(folder);
        QVERIFY(file.open(QIODevice::WriteOnly));
        file.write(toPacket(typed));
        file.close();
    } else {
        StoredDatasets([&dm]() -> Connection & { return dm.ConexaoAnt(); }).SAVE_XML_DB(typed, senateLimits);
    }
    QCOMPARE(shown(guaranteeLimits(dm, untilDecember), u"QUAD2"_s), u"32 30.5"_s);
    // What was taken over is also saved in this year's database, not just returned.
    QCOMPARE(shown(dm.store.LOAD_XML_DB(senateLimits).value(), u"QUAD2"_s), u"32 30.5"_s);
    QCOMPARE(file.exists(), asFile); // it stays that year's
}

// Then it is taken over once, around what was typed this year.
void RgfLimitsTest::withoutTheYearBeforeNoDefaultIsStored()
{
    SampleTown town;
    Tdm dm;
    StoredDatasets before([&town]() -> Connection & { return town.previousYear(); });
    Table lastYears = typedGuaranteeLimits(dm);
    for (const QString &quadrimester : {u"QUAD1"_s, u"QUAD2"_s})
        type(lastYears, quadrimester, 32, 30.5);
    before.SAVE_XML_DB(lastYears, senateLimits);
    dm.store.XML_DB_DELETE(senateLimits);
    // Closed first, because an open connection could keep the file in use or go on reading it
    // after the rename.
    town.previousYear().close();
    const QString database = town.previousYear().address().database;
    QVERIFY(QFile::rename(database, database + u'~'));

    QCOMPARE(shown(guaranteeLimits(dm, untilDecember), u"QUAD1"_s), u"22 19.8"_s);
    // Stored defaults would pass for typed limits and block the takeover once the previous year is
    // back.
    QVERIFY(!dm.store.XML_DB_EXISTE(senateLimits));
    Table typed = typedGuaranteeLimits(dm);
    type(typed, u"QUAD2"_s, 25.5, 0);
    dm.store.SAVE_XML_DB(typed, senateLimits);
    // QUAD2 was typed this year with no alert, so the alert is 25.5 * 0.9 = 22.95.
    QCOMPARE(shown(guaranteeLimits(dm, untilDecember), u"QUAD2"_s), u"25.5 22.95"_s);

    QVERIFY(QFile::rename(database + u'~', database));
    // With the database back, the untouched QUAD1 takes last year's values, while the typed QUAD2
    // keeps its own.
    QCOMPARE(shown(guaranteeLimits(dm, untilDecember), u"QUAD1"_s), u"32 30.5"_s);
    QCOMPARE(shown(guaranteeLimits(dm, untilDecember), u"QUAD2"_s), u"25.5 22.95"_s);
    // A later change in the previous year must not come through: the limits were already taken
    // over, so QUAD1 stays at 32.
    type(lastYears, u"QUAD1"_s, 40, 36);
    before.SAVE_XML_DB(lastYears, senateLimits);
    QCOMPARE(shown(guaranteeLimits(dm, untilDecember), u"QUAD1"_s), u"32 30.5"_s);
}

// What they show of this year's own limits needs no other one.
void RgfLimitsTest::whileTheYearBeforeIsInUseReportsWait()
{
    SampleTown town;
    Tdm dm;
    // Unlike a missing database, one that exists but can't be opened may hold limits, so a report
    // is refused instead of falling back on the defaults.
    town.previousYear().close();
    QFile database(town.previousYear().address().database);
    QVERIFY(database.open(QIODevice::WriteOnly)); // and empties it, so that nobody can open it
    database.close();
    const RunPeriod first = quadrimesters().period(2016, 0);
    // The advice depends on the entity: one that can open the annex is told to type the limits,
    // the chamber to try again later.
    QVERIFY(refusalOf(dm, first).contains(u"digite os limites em \"Parâmetros\" no Anexo III do RGF."_s));
    dm.ENTIDADE_SELECIONADA = u"2"_s; // the chamber, which can't open that annex
    QVERIFY(refusalOf(dm, first).endsWith(u"Tente novamente em instantes."_s));
    dm.ENTIDADE_SELECIONADA.clear();

    Table typed = typedGuaranteeLimits(dm);
    // The editor shows zeros here and not the defaults 22 and 19.8, so that saving it can't turn
    // defaults into typed limits.
    QCOMPARE(shown(typed, u"QUAD1"_s), u"0 0"_s);
    type(typed, u"QUAD1"_s, 32, 0);
    dm.store.SAVE_XML_DB(typed, senateLimits);
    QVERIFY_THROWS_EXCEPTION(Refusal, guaranteeLimits(dm, first)); // the year before has a column, too
    // With SALD_ANT and QUAD1 both filled, the first quadrimester has every limit it needs, and
    // its alert is again derived: 32 * 0.9 = 28.8.
    type(typed, u"SALD_ANT"_s, 32, 0);
    dm.store.SAVE_XML_DB(typed, senateLimits);
    QCOMPARE(shown(guaranteeLimits(dm, first), u"QUAD1"_s), u"32 28.8"_s);
    QVERIFY_THROWS_EXCEPTION(Refusal, guaranteeLimits(dm, untilDecember));
    // A refused report leaves the stored grid alone: QUAD2 is still zero.
    QCOMPARE(shown(dm.store.LOAD_XML_DB(senateLimits).value(), u"QUAD2"_s), u"0 0"_s);
}

void RgfLimitsTest::amountsAreOfTheirYear()
{
    const SampleTown town;
    Tdm dm;
    // Without a previous year the final zero would prove nothing.
    QVERIFY(dm.hasPreviousYear());
    Table typed = typedCreditOperations(dm);
    typed.set(typed.rows().front(), u"QUAD1", 1234.56);
    StoredDatasets([&dm]() -> Connection & {
        return dm.ConexaoAnt();
    }).SAVE_XML_DB(typed, creditOperationAmounts);
    dm.store.XML_DB_DELETE(creditOperationAmounts);
    const Table grid = typedCreditOperations(dm);
    // Unlike limits, typed amounts are not carried over: the new grid starts at zero although the
    // year before has 1234.56.
    QCOMPARE(grid.amount(grid.rows().front(), u"QUAD1"), 0.0);
}

void RgfLimitsTest::theRclOfAPeriod_data()
{
    QTest::addColumn<bool>("semester");
    QTest::addColumn<int>("place");
    QTest::addColumn<std::vector<double>>("periods");

    // One amount for each period up to the chosen one. Quadrimesters read BIM2, BIM4 and BIM6,
    // semesters BIM3 and BIM6; the -5 in BIM6 comes out as 0.
    QTest::newRow("first quadrimester") << false << 0 << std::vector<double>{920};
    QTest::newRow("second quadrimester") << false << 1 << std::vector<double>{920, 940};
    QTest::newRow("not computed yet") << false << 2 << std::vector<double>{920, 940, 0};
    QTest::newRow("second semester") << true << 1 << std::vector<double>{930, 0};
}

void RgfLimitsTest::theRclOfAPeriod()
{
    QFETCH(const bool, semester);
    QFETCH(const int, place);
    const SampleTown town;
    Tdm dm;
    const RunPeriod period = (semester ? semesters() : quadrimesters()).period(2016, place);
    // Before any totals are stored there is no result at all, which differs from a result of
    // zeros.
    QVERIFY(!periodRcl(dm, period));
    storeRcl(dm);
    const PeriodRcl rcl = periodRcl(dm, period).value();
    QCOMPARE(rcl.previousYear, 900.0);
    QTEST(rcl.periods, "periods");
}

void RgfLimitsTest::rondoniaTypesThePreviousRcl()
{
    SampleTown town;
    Tdm dm;
    storeRcl(dm);
    storeTypedPreviousRcl(dm, 2016, 850);
    const RunPeriod period = quadrimesters().period(2016, 0);
    QCOMPARE(periodRcl(dm, period)->previousYear, 900.0); // typed, but not for this state
    town.workingYear().execute(u"UPDATE CADCLI SET EST = 'RO'"_s);
    QCOMPARE(periodRcl(dm, period)->previousYear, 850.0);
    // A typed zero counts as not typed, so the computed SALD_ANT of 900 is used again.
    storeTypedPreviousRcl(dm, 2016, 0);
    QCOMPARE(periodRcl(dm, period)->previousYear, 900.0);
}

QTEST_GUILESS_MAIN(RgfLimitsTest)
#include "rgf_limits_test.moc"
