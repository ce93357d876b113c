/*
 * Tests the editor that relates local accounts to SICONFI codes, one tab for each kind of account.
 * Relations change in the grid first and reach the database on saving, so the tests look at both
 * sides: shown() reads the grid and stored() the table RECTAB. Saving happens through btnOK, by
 * changing the tab or by answering yes when the form closes. init() empties the relations
 * beforehand, and RecordedMessages answers the questions and keeps their texts.
 */
#include "export/siconfi/relations/form/TFRelacionar.h"
#include "frame/data/BaseDados.h"
#include "support/recorded_messages.h"
#include "support/sample_town.h"

#include <QFile>
#include <QLineEdit>
#include <QPushButton>
#include <QTabWidget>
#include <QTest>

using namespace Qt::StringLiterals;

class RelationEditorTest : public QObject
{
    Q_OBJECT
private slots:
    void init();
    void cleanup();
    void relatesWhatNobodyHasRelated();
    void anotherTabSaves();
    void whatCannotBeSavedStays();
    void aTabThatCannotBeReadHasItsOwnCodes();
    void closingAsks();
    void aCodeIsChosenByKeys();
    void withoutTheListTheRowsAreThere();
    void accountsAreForPcaspAlone();

private:
    void open(AccountsPart part);
    void click(const QString &button) { m_form->findChild<QPushButton *>(button)->click(); }
    Grid &grid() { return *qobject_cast<Grid *>(m_form->findChild<QTabWidget *>()->currentWidget()); }
    void goToTab(AccountsPart part)
    {
        // The values of AccountsPart have to follow the order of the tabs.
        m_form->findChild<QTabWidget *>()->setCurrentIndex(static_cast<int>(part));
    }
    QString shown(const QString &code); // the relation of a local code
    QString stored(const QString &code)
    {
        return m_town->workingYear()
            .value(u"SELECT CONTA_SICONFI FROM RECTAB WHERE CODRE = :CODRE"_s, {{u"CODRE"_s, code}})
            .toString();
    }

    std::unique_ptr<SampleTown> m_town;
    std::unique_ptr<Tdm> m_dm;
    std::unique_ptr<TFRelacionar> m_form;
};

void RelationEditorTest::init()
{
    m_town = std::make_unique<SampleTown>();
    // Starts without relations, so that a code found later was put there by the test or by the
    // editor.
    m_town->workingYear().execute(u"UPDATE RECTAB SET CONTA_SICONFI = NULL"_s);
    m_town->workingYear().execute(u"UPDATE TABCATEC SET CONTA_SICONFI = NULL"_s);
    m_dm = std::make_unique<Tdm>();
}

void RelationEditorTest::cleanup()
{
    m_form.reset();
    m_dm.reset();
    m_town.reset();
}

void RelationEditorTest::open(AccountsPart part)
{
    m_form = std::make_unique<TFRelacionar>(*m_dm);
    m_form->openAt(part);
    m_form->show();
    // The table comes some time after the form is shown; grid() has nothing to read before that.
    QTRY_VERIFY(grid().table());
}

QString RelationEditorTest::shown(const QString &code)
{
    for (const int row : grid().table()->table().rows()) {
        // Column 1 holds the local code, whichever part is open.
        if (grid().table()->table().value(row, 1) == code)
            return grid().table()->table().text(row, u"CONTA_SICONFI");
    }
    // Different from the empty text of a row without relation, so a missing row cannot pass for
    // one.
    return u"not there"_s;
}

void RelationEditorTest::relatesWhatNobodyHasRelated()
{
    RecordedMessages boxes;
    // Set before opening: the automatic run must leave a relation that exists, even one like 9.9.
    m_town->workingYear().execute(u"UPDATE RECTAB SET CONTA_SICONFI = '9.9' WHERE CODRE = '1112.02.00.00'"_s);
    open(AccountsPart::Revenue);
    const int rows = grid().table()->table().count();
    click(u"BitRelacionar"_s);
    QCOMPARE(shown(u"1112.02.00.00"_s), u"9.9"_s);
    QCOMPARE(shown(u"1721.33.11.00"_s), u"1.7.2.1.33.00.00"_s);
    // Two rows are not counted as related now: the one that already had 9.9 and the one whose code
    // is not in the list. The latter is the 1 still without a code.
    QCOMPARE(boxes.texts(),
             QStringList(u"Relacionamento Automático Executado com Sucesso!\r\rRelacionados agora: %1\r"
                         "Ainda sem Código SICONFI: 1"_s.arg(rows - 2))); // the list has no sale of shares
    QCOMPARE(stored(u"1721.33.11.00"_s), QString());

    click(u"btnOK"_s);
    QCOMPARE(boxes.texts().last(), u"Alteração Salva Com Sucesso [SICONFI ANEXO I-C]"_s);
    QCOMPARE(stored(u"1721.33.11.00"_s), u"1.7.2.1.33.00.00"_s);
    m_form->reject();
    // Everything is saved, so closing asks nothing and the count stays at two.
    QCOMPARE(boxes.shown.size(), 2U);
}

void RelationEditorTest::anotherTabSaves()
{
    RecordedMessages boxes;
    open(AccountsPart::Revenue);
    click(u"BitRelacionar"_s);
    goToTab(AccountsPart::Expense);
    QCOMPARE(stored(u"1721.33.11.00"_s), u"1.7.2.1.33.00.00"_s);
    QCOMPARE(shown(u"3.1.90.11.00"_s), QString());
    // The one message is from the automatic run; changing the tab saves without a word.
    QCOMPARE(boxes.shown.size(), 1U);
}

void RelationEditorTest::whatCannotBeSavedStays()
{
    RecordedMessages boxes;
    open(AccountsPart::Revenue);
    click(u"BitRelacionar"_s);
    Connection &year = m_town->workingYear();
    year.execute(u"CREATE EXCEPTION REFUSED 'refused'"_s);
    // From here the database refuses each change to RECTAB, while reading it still works.
    year.execute(u"CREATE TRIGGER REFUSING FOR RECTAB BEFORE UPDATE AS BEGIN EXCEPTION REFUSED; END"_s);

    goToTab(AccountsPart::Expense);
    QCOMPARE(m_form->findChild<QTabWidget *>()->currentIndex(), int(AccountsPart::Revenue));
    // The automatic run gave the first message and the failed saving the second. The editor goes
    // back to the tab whose changes are not stored.
    QCOMPARE(boxes.shown.size(), 2U);
    boxes.answerWith({Answer::Yes});
    m_form->reject();
    // Yes was answered but the saving failed again, so closing would lose the relations. They have
    // to remain in the grid for another attempt.
    QVERIFY(m_form->isVisible());
    QCOMPARE(shown(u"1721.33.11.00"_s), u"1.7.2.1.33.00.00"_s);

    year.execute(u"ALTER TRIGGER REFUSING INACTIVE"_s);
    boxes.answerWith({Answer::Yes});
    m_form->reject();
    QVERIFY(!m_form->isVisible());
    QCOMPARE(stored(u"1721.33.11.00"_s), u"1.7.2.1.33.00.00"_s);
}

void RelationEditorTest::aTabThatCannotBeReadHasItsOwnCodes()
{
    open(AccountsPart::Variations);
    goToTab(AccountsPart::Revenue);
    // Renaming a column that the accounts are read from makes the next reading of this tab fail.
    m_town->workingYear().execute(u"ALTER TABLE CONPLA_TCE ALTER TITCO TO GONE"_s);
    QVERIFY_THROWS_EXCEPTION(Error, goToTab(AccountsPart::Variations));

    QString offered;
    // Set before the row is chosen, since the list is modal and nothing after the signal runs
    // until it is closed.
    QTimer::singleShot(0, this, [&offered] {
        auto *list = qobject_cast<QDialog *>(QApplication::activeModalWidget());
        const Table &codes = list->findChild<Grid *>()->table()->table();
        offered = codes.text(codes.rows().front(), u"CODIGO");
        list->reject();
    });
    emit grid().rowChosen(0);
    // Codes left over from the revenue tab would begin with 1, as 1.7.2.1.33.00.00 does. The list
    // must belong to the tab now open, even though its rows could not be read.
    QVERIFY2(offered.startsWith(u'3'), qUtf8Printable(offered));
}

void RelationEditorTest::closingAsks()
{
    RecordedMessages boxes;
    open(AccountsPart::Revenue);
    click(u"BitRelacionar"_s);
    // The answers are used in turn: Cancel keeps the form open for the first attempt, No closes it
    // at the second without saving.
    boxes.answerWith({Answer::Cancel, Answer::No});
    m_form->reject();
    QVERIFY(m_form->isVisible());
    m_form->reject();
    QVERIFY(!m_form->isVisible());
    QCOMPARE(boxes.texts().last(), u"Existem Dados Sem Gravar, Deseja Gravar Antes de Fechar?"_s);
    QCOMPARE(stored(u"1721.33.11.00"_s), QString());
}

void RelationEditorTest::aCodeIsChosenByKeys()
{
    open(AccountsPart::Revenue);
    m_form->activateWindow();
    QVERIFY(QTest::qWaitForWindowActive(m_form.get()));
    // F2 opens the list and returns when it is closed, so the keys for the list are queued first.
    // They wait until its window is active, or they would go to the editor.
    QTimer::singleShot(0, this, [] {
        QWidget *list = QApplication::activeModalWidget();
        QTRY_COMPARE(QApplication::activeWindow(), list);
        QTest::keyClicks(list->findChild<QLineEdit *>(u"edPesquisa"_s), u"conv saude"_s);
        // The first Return leaves the search field for the list and the second takes the row.
        QTest::keyClick(QApplication::focusWidget(), Qt::Key_Return);
        QTest::keyClick(QApplication::focusWidget(), Qt::Key_Return);
    });
    QTest::keyClick(&grid(), Qt::Key_F2);
    const Table &rows = grid().table()->table();
    QCOMPARE(rows.text(grid().currentRow(), u"CONTA_SICONFI"), u"1.7.6.2.01.00.00"_s);
    m_form->activateWindow();
    QTRY_VERIFY(grid().hasFocus());
    QTest::keyClick(&grid(), Qt::Key_Delete);
    // Delete leaves null and not an empty text.
    QVERIFY(rows.value(grid().currentRow(), u"CONTA_SICONFI").isNull());
}

void RelationEditorTest::withoutTheListTheRowsAreThere()
{
    RecordedMessages boxes;
    // Removed before opening, since this is the file the codes of the revenue tab come from. The
    // accounts are from the database and have to appear without it.
    QFile::remove(m_town->folder() + "VELT_8/TABDEF/SICONFI_C_2016_v3.XML"_L1);
    open(AccountsPart::Revenue);
    QVERIFY(grid().table()->table().count() > 0);
    click(u"BitRelacionar"_s);
    QCOMPARE(shown(u"1721.33.11.00"_s), QString());
    QCOMPARE(boxes.shown.size(), 2U);
    QVERIFY(boxes.texts().last().endsWith(u"Arquivo XML não Encontrado"_s));
}

void RelationEditorTest::accountsAreForPcaspAlone()
{
    RecordedMessages boxes;
    m_town->workingYear().execute(u"UPDATE CADCLI SET PCASP = 'N'"_s);
    open(AccountsPart::Variations);
    QTest::keyClick(&grid(), Qt::Key_Down);
    click(u"BitRelacionar"_s);
    // Moving and relating have brought two messages by now, the first naming the annex that is
    // closed to this town.
    QCOMPARE(boxes.shown.size(), 2U);
    QVERIFY(boxes.texts().first().contains(u"\"Anexo1-HI\""_s));
    goToTab(AccountsPart::Revenue);
    QTest::keyClick(&grid(), Qt::Key_Down);
    // The same key on the revenue tab adds no message, so the restriction ends with the tab.
    QCOMPARE(boxes.shown.size(), 2U);
}

QTEST_MAIN(RelationEditorTest)
#include "relation_editor_test.moc"
