/*
 * Tests the list from which a SICONFI code is picked for a local account. open() shows it for a
 * request with the code typed so far, listed() reads the codes left after filtering, and accept()
 * either leaves the choice in chosen() or keeps the list open with a message. The last test needs
 * no window: it checks the beginning that codeRequest() derives from a local code.
 */
#include "export/siconfi/relations/form/TFListasiconfi.h"
#include "support/recorded_messages.h"
#include "support/sample_town.h"

#include <QLineEdit>
#include <QPushButton>
#include <QTest>

using namespace Qt::StringLiterals;

class CodeListTest : public QObject
{
    Q_OBJECT
private slots:
    void opensWhereTheCodeProbablyIs();
    void findsByNumberOrWords();
    void refusesCodesOfAnotherKind();
    void beginsWithShortLocalCodes();

private:
    void open(const QString &typed, const QString &type = {});
    QStringList listed() const;
    QLineEdit &box(const QString &name) const { return *m_list->findChild<QLineEdit *>(name); }
    Grid &grid() const { return *m_list->findChild<Grid *>(); }

    // The order matters: the town has to exist before the data module and the catalogue are made,
    // and m_list, declared last, is destroyed before the things it was built on.
    SampleTown m_town;
    Tdm m_dm;
    const CodeList m_codes = CodeList::load(u"SICONFI_E_2016_v3.XML"_s);
    std::unique_ptr<TFListasiconfi> m_list;
};

void CodeListTest::open(const QString &typed, const QString &type)
{
    // Without a type the request bars synthetic accounts; with one it asks for a code of that same
    // type.
    const CodeRequest request{
        .mask = u"99.999;_"_s, .typed = typed, .mesmo_tipo = type, .trava_analitica_tipo = type.isEmpty()};
    m_list = std::make_unique<TFListasiconfi>(m_dm, m_codes, request);
    m_list->show();
    // The tests send keys to the focus widget, which exists once the window is active.
    QVERIFY(QTest::qWaitForWindowActive(m_list.get()));
}

QStringList CodeListTest::listed() const
{
    QStringList codes;
    for (int row = 0; row < grid().model()->rowCount(); ++row)
        codes << grid().model()->index(row, 0).data().toString();
    return codes;
}

void CodeListTest::opensWhereTheCodeProbablyIs()
{
    open(u"13"_s);
    QCOMPARE(listed(), QStringList({u"13"_s, u"13.122"_s, u"13.391"_s, u"13.392"_s, u"FU13"_s}));
    // Typing goes on after the 13 already there: 1339 reads as 13.39 through the mask and leaves
    // two codes.
    QTest::keyClicks(QApplication::focusWidget(), u"39"_s);
    QCOMPARE(listed(), QStringList({u"13.391"_s, u"13.392"_s}));
    QTest::keyClick(QApplication::focusWidget(), Qt::Key_Down); // into the list
    QTest::keyClick(QApplication::focusWidget(), Qt::Key_Down);
    QTest::keyClick(QApplication::focusWidget(), Qt::Key_Return);
    QCOMPARE(m_list->result(), int(QDialog::Accepted));
    QCOMPARE(m_list->chosen(), u"13.392"_s);

    open(u"13.399"_s); // the list knows the beginning alone
    // 13.399 is not in the catalogue, so the list opens at its longest known beginning, 13.39.
    QCOMPARE(listed(), QStringList({u"13.391"_s, u"13.392"_s}));
}

void CodeListTest::findsByNumberOrWords()
{
    open(u"13"_s);
    // The words may come in any order and without accents, and the 13 from the opening does not
    // hold them back.
    QTest::keyClicks(&box(u"edPesquisa"_s), u"basica atencao"_s); // of health, not of culture
    QCOMPARE(listed(), QStringList(u"10.301"_s));
    QTest::keyClicks(&box(u"edCodigo"_s), u"11"_s);
    QCOMPARE(listed(), QStringList());
    // Nothing is listed, so Return has no row to choose and must leave the list open.
    QTest::keyClick(&grid(), Qt::Key_Return);
    QVERIFY(m_list->isVisible());
}

void CodeListTest::refusesCodesOfAnotherKind()
{
    RecordedMessages boxes;
    open(u"13"_s);
    // The first row is 13, which has codes below it and is therefore synthetic.
    grid().setCurrentIndex(grid().model()->index(0, 0));
    m_list->accept();
    QVERIFY(m_list->isVisible());
    open(u"13"_s, u"S"_s);
    // The second row is 13.122, which is not of type S.
    grid().setCurrentIndex(grid().model()->index(1, 0));
    m_list->accept();
    QVERIFY(m_list->isVisible());
    QCOMPARE(boxes.texts(),
             QStringList({u"Não é Possivel Selecionar uma Conta Sintética para esse Relacionamento!"_s,
                          u"Faça o Relacionamento com contas do mesmo TIPO nesse caso o TIPO: S !"_s}));
    m_list->reject();
    QCOMPARE(boxes.shown.size(), 2U);
}

// A code of an older catalogue can end before its element.
void CodeListTest::beginsWithShortLocalCodes()
{
    Table natures({{u"CONTA_SICONFI"_s}, {u"CATEC"_s}, {u"NOME"_s}, {u"TIPO_CAT"_s}});
    for (const QString &CATEC : {u"3.1.90"_s, u"3.1.90.11.00"_s})
        natures.append({{u"CATEC", CATEC}});
    const std::vector<int> rows = natures.rows();
    QCOMPARE(codeRequest(AccountsPart::Expense, natures, rows[0]).typed, u"3.1.90"_s);
    // The last group is dropped from 3.1.90.11.00 to find its neighbours, while the shorter 3.1.90
    // above has none to lose and stays whole.
    QCOMPARE(codeRequest(AccountsPart::Expense, natures, rows[1]).typed, u"3.1.90.11"_s);
}

QTEST_MAIN(CodeListTest)
#include "code_list_test.moc"
