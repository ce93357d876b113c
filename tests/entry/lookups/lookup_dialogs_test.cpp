#include "entry/lookups/TFrmLocalizadespesa.h"
#include "entry/lookups/TFrmPesConplaTce.h"
#include "entry/lookups/TFrmPesquisaVinculo.h"
#include "entry/lookups/Tfrmpesquisa.h"
#include "fund_sources/TVerificacoesCadastro.h"
#include "support/recorded_messages.h"
#include "support/sample_town.h"

#include <QAction>
#include <QCheckBox>
#include <QLineEdit>
#include <QPushButton>
#include <QTest>
#include <QTreeWidget>

using namespace Qt::StringLiterals;

namespace {

// A court that knows no fund source of health.
class NoHealth final : public FundSourceRules
{
public:
    bool accepts(FundSourcePart /*part*/, int code, const QString & /*UF*/, int /*Mexer*/) override
    {
        return code != 102;
    }
    bool coversCourt(const QString & /*UF*/, int /*Mexer*/) const override { return true; }
};

template <typename Widget>
Widget &child(const QWidget &form, const QString &name)
{
    return *form.findChild<Widget *>(name);
}

void open(QWidget &form)
{
    form.show();
    QVERIFY(QTest::qWaitForWindowActive(&form));
}

void type(QWidget &box, const QString &text)
{
    box.setFocus();
    QTest::keyClicks(&box, text);
}

void press(Qt::Key key)
{
    QTest::keyClick(QApplication::focusWidget(), key);
}

} // namespace

class LookupDialogsTest : public QObject
{
    Q_OBJECT
private slots:
    void init();
    void cleanup();

    void findsAndConfirmsAFundSourceByKeys();
    void leavingTheCodeSearchesButClosingDoesNot();
    void anInvalidFundSourceCannotBeChosen();
    void aTableWithoutRulesIsSearchedAllTheSame();
    void aUnitIsFoundByItsCode();
    void aUnitIsFoundWhileItsCodeOrNameIsTyped();
    void aGroupStandsForItsFirstLink();
    void withoutALinkThereIsNothingToConfirm();
    void aSearchOfAccountsClearsTheMarks();

private:
    void execute(const QString &sql) { m_town->workingYear().execute(sql); }
    void askForFundSources(Tfrmpesquisa &search);

    std::unique_ptr<SampleTown> m_town;
    std::unique_ptr<Tdm> m_dm;
};

void LookupDialogsTest::init()
{
    m_town = std::make_unique<SampleTown>();
    m_dm = std::make_unique<Tdm>();
}

void LookupDialogsTest::cleanup()
{
    m_dm.reset();
    m_town.reset();
}

void LookupDialogsTest::askForFundSources(Tfrmpesquisa &search)
{
    search.query1.CommandText = u"select * from foncodigo"_s;
    search.TABELA = u"FONCODIGO"_s;
    search.CAMPO = u"FONCODIGODESC"_s;
}

void LookupDialogsTest::findsAndConfirmsAFundSourceByKeys()
{
    Tfrmpesquisa search(*m_dm);
    askForFundSources(search);
    open(search);
    QVERIFY(search.query1.table().count() > 20);

    type(child<QLineEdit>(search, u"editNome"_s), u"impostos;educacao"_s);
    press(Qt::Key_Return);
    QCOMPARE(search.query1.table().count(), 1);
    press(Qt::Key_Return);
    QCOMPARE(search.result(), int(QDialog::Accepted));
    QCOMPARE(search.query1.text(u"FonCodigo"), u"0101"_s);
}

void LookupDialogsTest::leavingTheCodeSearchesButClosingDoesNot()
{
    Tfrmpesquisa search(*m_dm);
    askForFundSources(search);
    open(search);
    type(child<QLineEdit>(search, u"editCodigo"_s), u"0101"_s);
    press(Qt::Key_Tab);
    QCOMPARE(search.query1.text(u"FONCODIGO"), u"0101"_s);
    QVERIFY(child<QLineEdit>(search, u"editNome"_s).hasFocus());

    type(child<QLineEdit>(search, u"editCodigo"_s), u"999"_s);
    child<QPushButton>(search, u"BitOk"_s).click();
    QCOMPARE(search.query1.text(u"FONCODIGO"), u"0101"_s);
}

void LookupDialogsTest::anInvalidFundSourceCannotBeChosen()
{
    execute(u"UPDATE CADCLI SET EST = 'MT'"_s);
    m_dm->clVerificacoesCadastro().setRules(std::make_unique<NoHealth>());
    Tfrmpesquisa search(*m_dm);
    askForFundSources(search);
    search.Filtro = u"FONCODIGO.FONCODIGO IN ('0101', '0102')"_s;
    open(search);
    auto &grid = child<Grid>(search, u"gridpesquisa"_s);
    QCOMPARE(grid.model()->rowCount(), 1);
    QVERIFY(child<QPushButton>(search, u"BitOk"_s).isEnabled());

    child<QCheckBox>(search, u"CkValidos"_s).click();
    QCOMPARE(grid.model()->rowCount(), 2);
    grid.setFocus();
    press(Qt::Key_Down);
    QCOMPARE(search.query1.text(u"FONCODIGO"), u"0102"_s);
    QVERIFY(!child<QPushButton>(search, u"BitOk"_s).isEnabled());
    press(Qt::Key_Return);
    QVERIFY(search.isVisible());
}

void LookupDialogsTest::aTableWithoutRulesIsSearchedAllTheSame()
{
    Tfrmpesquisa search(*m_dm);
    search.query1.CommandText = u"select * from TABFUNCAO order by FUNCAO"_s;
    open(search);
    type(child<QLineEdit>(search, u"editNome"_s), u"saude"_s);
    press(Qt::Key_Return);
    QCOMPARE(search.query1.text(u"FUNCAO"), u"10"_s);
    child<QPushButton>(search, u"BitOk"_s).click();
    QCOMPARE(search.result(), int(QDialog::Accepted));
}

void LookupDialogsTest::aUnitIsFoundByItsCode()
{
    Tfrmpesquisa search(*m_dm);
    search.TABELA = u"tabunidade"_s;
    open(search);
    const int all = search.query1.table().count();
    type(child<QLineEdit>(search, u"editCodigo"_s), u"0202"_s);
    press(Qt::Key_Return);
    QVERIFY(search.query1.table().count() > 0 && search.query1.table().count() < all);
    QVERIFY(search.query1.text(u"CODIGO").startsWith(u"0202"_s));
}

void LookupDialogsTest::aUnitIsFoundWhileItsCodeOrNameIsTyped()
{
    TFrmLocalizadespesa search(*m_dm);
    search.Tag = 3;
    search.setCodeMask(u"999999;1;_"_s);
    search.cdsLocaliza.CommandText = u"SELECT * FROM TABUNIDADE ORDER BY PODER,ORGAO,UNIDADE"_s;
    search.cdsLocaliza.Filter = u"codlo<>'01*'"_s;
    open(search);
    QCOMPARE(search.cdsLocaliza.text(u"codlo"), u"020101"_s);

    auto &code = child<QLineEdit>(search, u"editcodigo"_s);
    type(code, u"0202"_s);
    QCOMPARE(search.cdsLocaliza.text(u"codlo"), u"020201"_s);
    type(child<QLineEdit>(search, u"Editnome"_s), u"gabinete"_s);
    QCOMPARE(code.text(), QString());
    QCOMPARE(search.cdsLocaliza.text(u"codlo"), u"020101"_s);

    type(code, u"01"_s); // the opener's filter holds
    QVERIFY(search.cdsLocaliza.isEmpty());
    press(Qt::Key_Return);
    press(Qt::Key_Return);
    QCOMPARE(search.result(), int(QDialog::Accepted));
}

void LookupDialogsTest::aGroupStandsForItsFirstLink()
{
    TFrmPesquisaVinculo search(*m_dm);
    open(search);
    auto &tree = child<QTreeWidget>(search, u"TreeView1"_s);
    QTreeWidgetItem *group = tree.topLevelItem(1);
    QCOMPARE(group->text(0), u"101   IMPOSTOS - EDUCAÇÃO"_s);
    QTest::mouseClick(tree.viewport(), Qt::LeftButton, {}, tree.visualItemRect(group).center());
    QCOMPARE(search.cdsLocVinculo.text(u"vingrupo") + search.cdsLocVinculo.text(u"vincodigo"), u"101000"_s);
    press(Qt::Key_Return);
    QCOMPARE(search.result(), int(QDialog::Accepted));
}

void LookupDialogsTest::withoutALinkThereIsNothingToConfirm()
{
    RecordedMessages boxes;
    TFrmPesquisaVinculo search(*m_dm);
    open(search);
    type(child<QLineEdit>(search, u"Edit1"_s), u"inexistente"_s);
    press(Qt::Key_Return);
    child<QPushButton>(search, u"BitOk"_s).click();
    QCOMPARE(boxes.texts(), QStringList{u"Clique duas vezes sobre o grupo e escolha o vínculo!"_s});
    QVERIFY(search.isVisible());
}

void LookupDialogsTest::aSearchOfAccountsClearsTheMarks()
{
    TFrmPesConplaTce search(*m_dm);
    search.VAR_DTI = {2016, 1, 1};
    search.VAR_DTF = {2016, 12, 31};
    open(search);
    const auto marked = [&search] {
        const Table &accounts = search.CdsBalco.table();
        const auto rows = accounts.rows();
        return std::count_if(rows.begin(), rows.end(),
                             [&](int row) { return accounts.text(row, u"ITEM") == "S"_L1; });
    };
    auto &grid = child<Grid>(search, u"GridBalco"_s);
    const QPoint mark = grid.visualRect(grid.model()->index(2, 0)).center();
    QTest::mouseClick(grid.viewport(), Qt::LeftButton, {}, mark);
    QCOMPARE(search.CdsBalco.text(u"ITEM"), u"S"_s);
    QTest::mouseDClick(grid.viewport(), Qt::LeftButton, {}, mark); // the second of two quick clicks
    QCOMPARE(marked(), 0);
    press(Qt::Key_Space);
    QCOMPARE(marked(), 1);
    press(Qt::Key_Space);
    QCOMPARE(marked(), 0);
    grid.actions().first()->trigger();
    QCOMPARE(marked(), search.CdsBalco.table().count());

    type(child<QLineEdit>(search, u"EditDesc"_s), u"caixa"_s);
    QCOMPARE(child<QLineEdit>(search, u"EditDesc"_s).text(), u"CAIXA"_s);
    press(Qt::Key_Return);
    QVERIFY(search.CdsBalco.table().count() > 0);
    QCOMPARE(marked(), 0);
}

QTEST_MAIN(LookupDialogsTest)
#include "lookup_dialogs_test.moc"
