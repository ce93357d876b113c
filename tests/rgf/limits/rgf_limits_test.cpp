#include "annex/run/period_kinds.h"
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
    void amountsAreOfTheirYear();
    void theRclOfAPeriod_data();
    void theRclOfAPeriod();
    void rondoniaTypesThePreviousRcl();
};

namespace {

Table typedGrid(double percentage)
{
    SampleTown other;
    Tdm dm;
    Table grid = limitGrid(dm, senateLimits);
    grid.set(grid.rows().at(1), u"QUAD2", percentage);
    return grid.clone();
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
    year(2015, 1, 1, 1, 1, 1);
    year(2016, 900, 920, 930, 940, -5);
    dm.store.SAVE_XML_DB(totals, rclTotals);
}

} // namespace

void RgfLimitsTest::aGridIsMadeOnce()
{
    const SampleTown town;
    Tdm dm;
    Table grid = limitGrid(dm, creditOperationAmounts);
    QCOMPARE(grid.count(), 3);
    QCOMPARE(grid.text(grid.rows().back(), u"DISCRICAO"), u"OPERAÇÕES DE CRÉDITO POR ANTECIPAÇÃO DA RECEI"_s);
    grid.set(grid.rows().front(), u"QUAD1", 12.5);
    dm.store.SAVE_XML_DB(grid, creditOperationAmounts);
    const Table again = limitGrid(dm, creditOperationAmounts);
    QCOMPARE(again.count(), 3);
    QCOMPARE(again.amount(again.rows().front(), u"QUAD1"), 12.5);
}

void RgfLimitsTest::guaranteesHaveTwoLimits()
{
    const SampleTown town;
    Tdm dm;
    for (int opened = 0; opened < 2; ++opened) {
        const Table grid = guaranteeLimits(dm);
        QCOMPARE(grid.count(), 5);
        QCOMPARE(grid.text(grid.rows().at(1), u"DISCRICAO"), u"LIMITE DEFINIDO RES."_s);
        QCOMPARE(grid.text(grid.rows().at(4), u"TIPO"), u"DGC"_s);
        QCOMPARE(grid.amount(grid.rows().at(1), u"QUAD1"), 22.0);
        QCOMPARE(grid.amount(grid.rows().at(4), u"QUAD1"), 19.8);
    }
    dm.store.change(senateLimits, [](const std::optional<Table> &stored) {
        Table typed = stored->clone();
        typed.set(typed.rows().at(1), u"QUAD2", 32);
        typed.set(typed.rows().at(4), u"QUAD2", 0);
        return typed;
    });
    const Table grid = guaranteeLimits(dm);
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
    const Table typed = typedGrid(22);
    SampleTown town;
    Tdm dm;
    dm.BASE_ANTERIOR_OK = true;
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
    const Table grid = limitGrid(dm, senateLimits);
    QCOMPARE(grid.count(), 4);
    QCOMPARE(grid.amount(grid.rows().at(1), u"QUAD2"), 22.0);
    QVERIFY(dm.store.XML_DB_EXISTE(senateLimits));
    QCOMPARE(file.exists(), asFile); // it stays that year's
}

void RgfLimitsTest::amountsAreOfTheirYear()
{
    const SampleTown town;
    Tdm dm;
    QVERIFY(dm.hasPreviousYear());
    Table typed = limitGrid(dm, creditOperationAmounts);
    typed.set(typed.rows().front(), u"QUAD1", 1234.56);
    StoredDatasets([&dm]() -> Connection & {
        return dm.ConexaoAnt();
    }).SAVE_XML_DB(typed, creditOperationAmounts);
    dm.store.XML_DB_DELETE(creditOperationAmounts);
    const Table grid = limitGrid(dm, creditOperationAmounts);
    QCOMPARE(grid.amount(grid.rows().front(), u"QUAD1"), 0.0);
}

void RgfLimitsTest::theRclOfAPeriod_data()
{
    QTest::addColumn<bool>("semester");
    QTest::addColumn<int>("place");
    QTest::addColumn<std::vector<double>>("periods");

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
    storeTypedPreviousRcl(dm, 2016, 0);
    QCOMPARE(periodRcl(dm, period)->previousYear, 900.0);
}

QTEST_GUILESS_MAIN(RgfLimitsTest)
#include "rgf_limits_test.moc"
