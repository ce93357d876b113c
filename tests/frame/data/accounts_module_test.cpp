/*
 * Checks the rules of TdmPCASP against the databases of a sample town: which states use their own
 * fund sources, when a budget item is detailed, which database versions are accepted and how a
 * code becomes an account filter. Each test prepares rows by SQL, calls start to open Tdm and the
 * module on it, and often changes rows again afterwards to see that the module follows.
 * RecordedMessages collects the message boxes, so tests can tell a silent refusal from one that is
 * shown. The last test saves a changed table against a database that refuses.
 */
#include "frame/data/TrataErroBanco.h"
#include "frame/data/UnitDMPCASP.h"
#include "support/recorded_messages.h"
#include "support/sample_town.h"

#include <QTest>

using namespace Qt::StringLiterals;

class AccountsModuleTest : public QObject
{
    Q_OBJECT

private slots:
    void init();
    void cleanup();
    void knowsWhoUsesTheStatesFundSources_data();
    void knowsWhoUsesTheStatesFundSources();
    void detailsWhatTheBudgetLawDidNotProvide();
    void tellsWhichDatabaseIsTooOld();
    void findsTheConditionOfACode();
    void keepsAChangeThatCannotBeSaved();

private:
    void inBooks(const QString &sql) { m_town->workingYear().execute(sql); }
    void inCatalogue(const QString &sql) { m_town->catalogue().execute(sql); }
    // The program opens the databases itself, as the state and the exercise are read at its start.
    void start(const QString &UF, const QString &exercise);

    std::unique_ptr<SampleTown> m_town;
    std::unique_ptr<Tdm> m_data;
    std::unique_ptr<TdmPCASP> m_module;
};

void AccountsModuleTest::init()
{
    m_town = std::make_unique<SampleTown>();
}

void AccountsModuleTest::cleanup()
{
    // The module was built on a reference to Tdm, and Tdm has the town's databases open, so they
    // go in the reverse order of their creation.
    m_module.reset();
    m_data.reset();
    m_town.reset();
}

void AccountsModuleTest::start(const QString &UF, const QString &exercise)
{
    // Must come before Tdm is created, since a later change would miss what is read at the start.
    inBooks(u"UPDATE CADCLI SET EST = '%1', MEXER = '%2'"_s.arg(UF, exercise));
    m_data = std::make_unique<Tdm>();
    m_module = std::make_unique<TdmPCASP>(*m_data);
}

void AccountsModuleTest::knowsWhoUsesTheStatesFundSources_data()
{
    QTest::addColumn<QString>("UF");
    QTest::addColumn<QString>("exercise");
    QTest::addColumn<bool>("uses");

    // Pairs of years mark where a state begins: Alagoas gives false for 2021 and true for 2022.
    QTest::newRow("Rondônia") << u"RO"_s << u"2016"_s << true;
    QTest::newRow("Goiás") << u"GO"_s << u"2023"_s << false;
    QTest::newRow("Mato Grosso, without the chart") << u"MT"_s << u"2014"_s << false;
    QTest::newRow("Mato Grosso, first year") << u"MT"_s << u"2013"_s << true;
    QTest::newRow("Alagoas, not yet") << u"AL"_s << u"2021"_s << false;
    QTest::newRow("Alagoas") << u"AL"_s << u"2022"_s << true;
    QTest::newRow("Minas Gerais, not yet") << u"MG"_s << u"2022"_s << false;
}

void AccountsModuleTest::knowsWhoUsesTheStatesFundSources()
{
    QFETCH(QString, UF);
    QFETCH(QString, exercise);
    // Holds for all rows. Under it Mato Grosso gives true for 2013 but false for 2014.
    inBooks(u"UPDATE CADCLI SET PCASP = 'N'"_s);
    start(UF, exercise);
    // QTEST compares with the column of that name in the current row.
    QTEST(m_module->Usa_Fonro(), "uses");
    // The parameter outweighs state and year, so rows that expected false now give true as well.
    // It is changed after the start, so it cannot be a value remembered from the first call.
    inBooks(u"UPDATE CONFIG_VELT SET VALOR = 'S' WHERE PARAMETRO = 'HABIL_FONRO'"_s);
    QVERIFY(m_module->Usa_Fonro());
}

void AccountsModuleTest::detailsWhatTheBudgetLawDidNotProvide()
{
    inBooks(u"INSERT INTO DESDIS (FICHA, DOTAC, CREDITO, EXTRA) VALUES (7001, 0, 'ES', 'N')"_s);
    // One cent is enough to count as provided by the budget, so item 7002 is never detailed while
    // 7001, with 0, is.
    inBooks(u"INSERT INTO DESDIS (FICHA, DOTAC, CREDITO, EXTRA) VALUES (7002, 0.01, 'ES', 'N')"_s);
    start(u"MT"_s, u"2016"_s);
    QVERIFY(!m_module->AtivaNivelDetalha(u"7001"_s));
    inBooks(u"UPDATE CADCLI SET TCEMT_NIVELDETALHA = 'M'"_s);
    QVERIFY(m_module->AtivaNivelDetalha(u"7001"_s));
    QVERIFY(!m_module->AtivaNivelDetalha(u"7002"_s));
    // The state is looked up on each call; the same item that was just accepted is refused once
    // the town is no longer in Mato Grosso.
    inBooks(u"UPDATE CADCLI SET EST = 'GO'"_s);
    QVERIFY(!m_module->AtivaNivelDetalha(u"7001"_s));
}

void AccountsModuleTest::tellsWhichDatabaseIsTooOld()
{
    start(u"GO"_s, u"2016"_s);
    // The lowest script number that is accepted; 18617 is refused further down.
    inBooks(u"UPDATE VERSAO SET NROSCRIPT = 18618"_s);
    RecordedMessages boxes;
    QVERIFY(m_module->TABDEF_OK_PCASP(true));
    inCatalogue(u"UPDATE VERSAO SET NROVERSAO = 2622"_s);
    // With false an old version is refused without a box, with true the box names the number
    // found.
    QVERIFY(!m_module->TABDEF_OK_PCASP(false));
    QVERIFY(boxes.shown.empty());
    QVERIFY(!m_module->TABDEF_OK_PCASP(true));
    QVERIFY(boxes.texts().last().contains("8.21.0.2622."_L1));
    inBooks(u"UPDATE VERSAO SET NROSCRIPT = 18617"_s);
    QVERIFY(!m_module->TABDEF_OK_PCASP(true));
    QVERIFY(boxes.texts().last().contains(u"seu banco de dados é 18617."_s));
    QCOMPARE(boxes.shown.size(), 2U);

    inBooks(u"UPDATE VERSAO SET NROSCRIPT = 18618"_s);
    // Renaming the column makes the query itself fail. That is reported even with false, which
    // otherwise keeps silent, hence the third box.
    inCatalogue(u"ALTER TABLE VERSAO ALTER NROVERSAO TO OUTRA"_s);
    QVERIFY(!m_module->TABDEF_OK_PCASP(false));
    QCOMPARE(boxes.shown.size(), 3U);
}

void AccountsModuleTest::findsTheConditionOfACode()
{
    start(u"GO"_s, u"2016"_s);
    const auto filter = [this](const QString &Tipo, const QString &tpfiltro, const QString &code) {
        return m_module->RETORNA_FILTRO_PCASP(Tipo, tpfiltro, code);
    };
    QCOMPARE(filter(u"R"_s, u"V"_s, u"1112.02.00.01"_s), u"/*CONTA*/ LIKE '4112%'"_s);
    // A filter of blanks counts as none, and the condition then names the single account 411210100
    // instead of the range 4112%.
    inCatalogue(u"UPDATE TABRECEITA SET FILTRO_VARIACAO = ' '"_s);
    QCOMPARE(filter(u"R"_s, u"V"_s, u"1112.02.00.01"_s), u"/*CONTA*/ LIKE '411210100' "_s);
    QCOMPARE(filter(u"R"_s, u"C"_s, u"1721.01.02"_s), u""_s);
    QCOMPARE(filter(u"D"_s, u"EC"_s, u"3.1.90.11.01.77"_s), u"/*CONTA*/ LIKE '6221301%'"_s);
    // DD gives the bare account number, without LIKE or the placeholder comment.
    QCOMPARE(filter(u"D"_s, u"DD"_s, u"3.1.90.11.01"_s), u"311110100"_s);
    QCOMPARE(filter(u"D"_s, u"V"_s, u"3.1.90.11.01"_s), u""_s);

    RecordedMessages boxes;
    // A failing query ends in an empty filter and one message, not in an exception, so callers get
    // the same text as for a code without a filter.
    inCatalogue(u"ALTER TABLE TABCATEC ALTER CONTA_VARIACAO TO OUTRA"_s);
    QCOMPARE(filter(u"D"_s, u"DD"_s, u"3.1.90.11.01"_s), u""_s);
    QCOMPARE(boxes.texts(), QStringList{u"Não foi possível retornar o filtro do PCASP."_s});
}

void AccountsModuleTest::keepsAChangeThatCannotBeSaved()
{
    start(u"GO"_s, u"2016"_s);
    QVERIFY(m_module->CdsValidaCatec().count() > 0);
    RecordedMessages boxes;
    Table chart = m_module->CDSCONPLA_TCE();
    const int row = *chart.firstRow();
    const QString account = chart.text(row, u"BALCO");
    // The trigger names this exception, so it has to exist first. Reading still works; only update
    // and delete are refused.
    inBooks(u"CREATE EXCEPTION REFUSED 'refused'"_s);
    inBooks(
        u"CREATE TRIGGER KEEP_CHART FOR CONPLA_TCE BEFORE UPDATE OR DELETE AS BEGIN EXCEPTION REFUSED; END"_s);
    const auto save = [&] {
        return applyChanges(m_data->Conexao(), chart, {.table = u"CONPLA_TCE"_s, .keys = {u"BALCO"_s}},
                            reconcileRule(u"CDSCONPLA_TCE"));
    };
    chart.set(row, u"TITCO", u"Ativo circulante"_s);
    QVERIFY(!save());
    // After a refused update the row keeps what was typed, so nothing has to be entered again.
    QCOMPARE(chart.text(row, u"TITCO"), u"Ativo circulante"_s);
    // Takes back the refused edit, so that the deletion is the only change left to save.
    chart.undo(row);
    chart.remove(row);
    save();
    QCOMPARE(chart.text(row, u"BALCO"), account); // it is back
    // One box for each refused save.
    QCOMPARE(boxes.shown.size(), 2U);
}

QTEST_MAIN(AccountsModuleTest)
#include "accounts_module_test.moc"
