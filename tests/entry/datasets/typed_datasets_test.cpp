#include "entry/datasets/Anexo3_RCL.h"
#include "entry/datasets/anx1_dp.h"
#include "entry/datasets/anx4_prev.h"
#include "entry/datasets/anx6_bim_dig.h"
#include "entry/datasets/rcl_totals.h"
#include "platform/data/cursor.h"
#include "support/recorded_messages.h"
#include "support/scratch_database.h"

#include <QTest>

using namespace Qt::StringLiterals;

class TypedDatasetsTest : public QObject
{
    Q_OBJECT
private slots:
    void everyFormulaNamesExistingLines();
    void aRefillKeepsWhatWasTyped();
    void personnelLinesFollowStateAndEntity_data();
    void personnelLinesFollowStateAndEntity();
    void anOlderTableOfRoIsCompleted();
    void revenueLinesFollowTheState_data();
    void revenueLinesFollowTheState();
    void synchronisingKeepsAmountsAndForeignLines();
    void totalsGetMonthsAndTheExerciseAndKeepTheirRows();
    void annexThreeRecordsItsTotals();
    void aTableThatRefusesItsLinesIsReportedAndKept();

private:
    ScratchDatabase m_database;
    StoredDatasets m_store{[this]() -> Connection & { return m_database.connection(); }};
};

namespace {

int find(const Table &table, const QString &column, const QVariant &value)
{
    Cursor cursor(table);
    return cursor.locate(column, {value}) ? cursor.row() : -1;
}

QStringList lineNumbers(const Table &table)
{
    Cursor cursor(table);
    cursor.setOrder(u"SEQ"_s);
    QStringList numbers;
    for (const int row : cursor.rows())
        numbers.push_back(table.text(row, u"SEQ"));
    return numbers;
}

} // namespace

void TypedDatasetsTest::everyFormulaNamesExistingLines()
{
    Table primaryResult(anx6BimDigFields());
    Conteudo_Anx6_Bim_Dig(primaryResult);
    Table socialSecurity(anx4PrevFields());
    Conteudo_Anx4_Prev(socialSecurity);
    QCOMPARE(primaryResult.count(), 56);
    QCOMPARE(socialSecurity.count(), 86);
    for (const Table &table :
         {primaryResult, socialSecurity, CriaConfPadraoRCL(u"RO"_s), CriaConfPadraoRCL(u"PR"_s)}) {
        const QStringList numbers = lineNumbers(table);
        for (const int row : table.rows()) {
            QString formula = table.text(row, u"CALCULO");
            formula.replace(u'-', u'+');
            for (const QString &line : formula.split(u'+', Qt::SkipEmptyParts)) {
                // Line 23 of the revenue exists in one state only, but stands in every total.
                if (line != "23"_L1)
                    QVERIFY2(numbers.contains(line), qPrintable(table.text(row, u"NOCAT") + u": "_s + line));
            }
        }
    }
}

void TypedDatasetsTest::aRefillKeepsWhatWasTyped()
{
    Table lines = Cria_Tabela_Anx6_Bim_Dig(m_store);
    lines.set(find(lines, u"SEQ"_s, 3), u"EMP_BIM_2", 1234.5);
    lines.set(find(lines, u"SEQ"_s, 3), u"NOCAT", u"outro"_s);
    lines.append({{u"SEQ", 999}, {u"NOCAT", u"linha própria"_s}});
    m_store.SAVE_XML_DB(lines, anx6BimDig);

    const Table refilled = Cria_Tabela_Anx6_Bim_Dig(m_store);
    QCOMPARE(refilled.count(), 57);
    const int iptu = find(refilled, u"SEQ"_s, 3);
    QCOMPARE(refilled.amount(iptu, u"EMP_BIM_2"), 1234.5);
    QCOMPARE(refilled.text(iptu, u"NOCAT"), u"     IPTU"_s);
    QCOMPARE(refilled.text(find(refilled, u"SEQ"_s, 61), u"CODRE"), u"24700.00.00.0"_s);
}

void TypedDatasetsTest::personnelLinesFollowStateAndEntity_data()
{
    QTest::addColumn<PersonnelEntity>("entity");
    QTest::addColumn<QString>("lines"); // from 10 to 29
    QTest::addColumn<QString>("codeOfTen");
    QTest::newRow("town in GO") << PersonnelEntity{u"GO"_s} << u""_s << u""_s;
    QTest::newRow("town in PR") << PersonnelEntity{u"PR"_s} << u"11 15 17 18"_s << u""_s;
    QTest::newRow("town in RO") << PersonnelEntity{u"RO"_s} << u"13 14 19"_s << u""_s;
    QTest::newRow("town in MA") << PersonnelEntity{u"MA"_s} << u"14"_s << u""_s;
    QTest::newRow("chamber") << PersonnelEntity{u"GO"_s, true} << u"10"_s << u"00079"_s;
    QTest::newRow("chosen chamber") << PersonnelEntity{u"PI"_s, true, true} << u"10 14"_s << u"00080"_s;
}

void TypedDatasetsTest::personnelLinesFollowStateAndEntity()
{
    QFETCH(PersonnelEntity, entity);
    QFETCH(QString, lines);
    QFETCH(QString, codeOfTen);
    Table table(anx1DadosFields());
    Conteudo_Anx1_DP(table, entity);
    QStringList special;
    for (const QString &line : lineNumbers(table)) {
        if (line.toInt() >= 10 && line.toInt() < 30)
            special.push_back(line);
    }
    QCOMPARE(special.join(u' '), lines);
    if (!codeOfTen.isEmpty())
        QCOMPARE(table.text(find(table, u"SEQ"_s, 10), u"RECUR"), codeOfTen);
}

void TypedDatasetsTest::anOlderTableOfRoIsCompleted()
{
    const QString name = anx1DadosName(u"7"_s);
    Table old({{u"SEQ"_s, FieldType::Integer},
               {u"CALCULO"_s, FieldType::Text, 80},
               {u"VALOR01"_s, FieldType::Currency}});
    old.append({{u"SEQ", 5}, {u"CALCULO", u"6+7+"_s}, {u"VALOR01", 50}});
    m_store.SAVE_XML_DB(old, name);

    Atualiza_Anx1_DP_RO(m_store, u"GO"_s, name);
    QVERIFY(!m_store.LOAD_XML_DB(name)->has(u"SIGAPLRF_RO"));

    Atualiza_Anx1_DP_RO(m_store, u"RO"_s, name);
    Atualiza_Anx1_DP_RO(m_store, u"RO"_s, name);
    const Table table = *m_store.LOAD_XML_DB(name);
    QCOMPARE(table.count(), 2);
    QCOMPARE(table.text(find(table, u"SEQ"_s, 5), u"CALCULO"), u"6+7+8+9+10+11+13+14+16+17+18+19+"_s);
    QCOMPARE(table.amount(find(table, u"SEQ"_s, 5), u"VALOR01"), 50.0);
    QCOMPARE(table.text(find(table, u"SEQ"_s, 19), u"SIGAPLRF_RO"), u"0201010207000000"_s);
}

void TypedDatasetsTest::revenueLinesFollowTheState_data()
{
    QTest::addColumn<QString>("state");
    QTest::addColumn<QString>("lines"); // after 22
    QTest::addColumn<QString>("formula");
    QTest::newRow("PR") << u"PR"_s << u"23 30 34 37 38 39 40 45"_s << u"34+37+38+39+40+"_s;
    QTest::newRow("MS") << u"MS"_s << u"30 34 37 38 45"_s << u"34+37+38+"_s;
    QTest::newRow("RO") << u"RO"_s << u"30 34 37 38 39 40 45"_s << u"34+37+38+39+40+"_s;
    QTest::newRow("PI") << u"PI"_s << u"30 34 37 38 40 45"_s << u"34+37+38+39+40+"_s;
    QTest::newRow("other") << u"GO"_s << u"30 34 37 38 45"_s << u"34+37+38+"_s;
}

void TypedDatasetsTest::revenueLinesFollowTheState()
{
    QFETCH(QString, state);
    QFETCH(QString, lines);
    QFETCH(QString, formula);
    const Table table = AbreConfRCL(m_store, state);
    QCOMPARE(lineNumbers(table).sliced(22).join(u' '), lines);
    QCOMPARE(table.text(find(table, u"SEQ"_s, 30), u"CALCULO"), formula);
    QCOMPARE(m_store.LOAD_XML_DB(rclConf)->count(), table.count()); // nothing is left of the state before
}

void TypedDatasetsTest::synchronisingKeepsAmountsAndForeignLines()
{
    AbreConfRCL(m_store, u"RO"_s);
    Table typed = AbreDadosRCL(m_store);
    typed.set(find(typed, u"SEQ"_s, 3), u"VALOR15", 77);
    m_store.SAVE_XML_DB(typed, rclDados);

    AbreConfRCL(m_store, u"GO"_s);
    const Table synchronised = AbreDadosRCL(m_store);
    QCOMPARE(synchronised.amount(find(synchronised, u"SEQ"_s, 3), u"VALOR15"), 77.0);
    QVERIFY(find(synchronised, u"SEQ"_s, 39) >= 0);
    QCOMPARE(synchronised.text(find(synchronised, u"SEQ"_s, 30), u"CALCULO"), u"34+37+38+"_s);
}

void TypedDatasetsTest::totalsGetMonthsAndTheExerciseAndKeepTheirRows()
{
    m_store.XML_DB_DELETE(rclTotals);
    QCOMPARE(prepareRclTotals(m_store, 2015).count(), 2);

    Table old({{u"ANO"_s, FieldType::Integer}, {u"BIM1"_s, FieldType::Currency}});
    old.append({{u"ANO", 2014}, {u"BIM1", 900}});
    m_store.SAVE_XML_DB(old, rclTotals);
    prepareRclTotals(m_store, 2016);
    const Table totals = prepareRclTotals(m_store, 2016);
    QCOMPARE(totals.count(), 2);
    QCOMPARE(totals.amount(find(totals, u"ANO"_s, 2014), u"BIM1"), 900.0);
    QVERIFY(totals.value(find(totals, u"ANO"_s, 2014), u"MES12").isNull()); // never computed
    QCOMPARE(totals.value(find(totals, u"ANO"_s, 2016), u"MES12"), QVariant(0.0));
}

void TypedDatasetsTest::annexThreeRecordsItsTotals()
{
    const Table april =
        SALVA_RCL_TOT({}, 2016, ComputedRcl{.month = 4, .RCL_PERIODO = 1200, .RCL_EXERCICIO_ANTERIOR = 1000});
    // Without last year's books.
    const Table totals =
        SALVA_RCL_TOT(april, 2016, ComputedRcl{.month = 5, .RCL_PERIODO = 1300, .RCL_EXERCICIO_ANTERIOR = 0});
    const int row = find(totals, u"ANO"_s, 2016);
    QCOMPARE(totals.amount(row, u"MES4"), 1200.0);
    QCOMPARE(totals.amount(row, u"BIM2"), 1200.0);
    QCOMPARE(totals.amount(row, u"MES5"), 1300.0);
    QCOMPARE(totals.amount(row, u"BIM3"), 0.0);
    QCOMPARE(totals.amount(row, u"SALD_ANT"), 1000.0);
}

void TypedDatasetsTest::aTableThatRefusesItsLinesIsReportedAndKept()
{
    Table strange({{u"SEQ"_s, FieldType::Date}, {u"VALOR01"_s, FieldType::Currency}});
    strange.append({{u"SEQ", QDate(2016, 1, 1)}, {u"VALOR01", 5}});
    m_store.SAVE_XML_DB(strange, anx4Prev);
    RecordedMessages boxes;
    QVERIFY_THROWS_EXCEPTION(Abort, Cria_Tabela_Anx4_Prev(m_store));
    QVERIFY(boxes.texts().value(0).contains(u"RREO_ANEXO04_PREV.XML"_s));
    QCOMPARE(m_store.LOAD_XML_DB(anx4Prev)->amount(0, u"VALOR01"), 5.0);
}

QTEST_GUILESS_MAIN(TypedDatasetsTest)
#include "typed_datasets_test.moc"
