/*
 * Drives the form of annex 12, and its edition for Piauí, from the typed link to the printed page,
 * the stored tables and the publisher's file. Each test has an AnnexDesk of its own, whose state
 * and options are set before the form is made or before it prints. The form reads the SUS link
 * from PARAMORC and writes it back when it was edited, and a stored list takes the place of that
 * link. Several tests depend on the event loop, since dialogs, lookups and closing happen after
 * the call that starts them.
 */
#include "entry/lookups/TFrmPesquisaVinculo.h"
#include "rreo/annex12/URREO12.h"
#include "rreo/annex12/URREO12_PI.h"
#include "support/annex_desk.h"

#include <QCheckBox>
#include <QLineEdit>
#include <QTimer>

using namespace Qt::StringLiterals;

// The statement on health, from the form to its readers.
class Annex12FormTest : public QObject
{
    Q_OBJECT

private slots:
    void storesPrintsAndPublishes();
    void theLastBimesterHasItsOwnColumns();
    void theCommittedCountsOnce();
    void aMonthHasResultsOfItsOwn();
    void theSusLinkIsKept();
    void anUnknownGroupIsLookedUp();
    void listsTakeThePlaceOfTheLink();
    void rondoniaGetsItsCopy();
    void piauiHasItsOwnEdition();
};

namespace {

// A name that isn't stored gives an empty table instead of an error, so a caller that needs rows
// has to check for them.
Table storedIn(AnnexDesk &desk, const QString &name)
{
    return desk.dm.store.LOAD_XML_DB(name).value_or(Table());
}

// Finds the first section that has a row of this title. When there is none it returns the first
// section, so that the comparison that follows fails and shows its text, where the end of the list
// could not be read at all.
const Section &sectionWith(const Report &report, const QString &title)
{
    const auto found = std::ranges::find_if(
        report.sections, [&title](const Section &section) { return !rowOf(section, title).isEmpty(); });
    return found == report.sections.end() ? report.sections.front() : *found;
}

} // namespace

void Annex12FormTest::storesPrintsAndPublishes()
{
    AnnexDesk desk;
    desk.boxes.answerWith({Answer::Yes});
    TFrmRREO12 form(desk.dm);
    form.show();
    desk.print(form, u"1"_s);
    // The statement and its auxiliary table are held against the same books.
    for (const QString &name : {u"RREO_ANEXO12.XML"_s, u"RREO_ANEXO12_AUX.XML"_s})
        QCOMPARE(differencesFromBooks(storedIn(desk, name), u"annex12_bimester1"_s), QString());

    const Report &page = desk.previews.at(0);
    QCOMPARE(textsOf(page.sections[0].heading),
             u"PREFEITURA MUNICIPAL DE VILA EXEMPLO|RELATÓRIO RESUMIDO DA EXECUÇÃO ORÇAMENTÁRIA|"
             "ORÇAMENTOS FISCAIS E DA SEGURIDADE SOCIAL|DEMONSTRATIVO DA RECEITA DE IMPOSTOS E DAS DESPESAS "
             "PRÓPRIAS COM SAÚDE|Referência: Janeiro - Fevereiro/2016|RREO – ANEXO 12 (LC 141/2012, art. "
             "35)R$ 1"_s);
    // 650.000 of the 3.660.000 now expected are 17,76 %. The updated forecast is the base, not the
    // first one of 3.600.000.
    QCOMPARE(rowOf(sectionWith(page, u"Cota-Parte do FPM"_s), u"Cota-Parte do FPM"_s),
             u"Cota-Parte do FPM|3.600.000,00|3.660.000,00|650.000,00|17,76"_s);

    QVERIFY(form.pdfPath().endsWith("/PAGINA/2016/STN_RREO_ANX121.PDF"_L1));
    const Table published = desk.dm.Conexao().query(u"SELECT * FROM TAB_TRANSP_WEB"_s);
    QCOMPARE(published.text(0, u"RELATORIO"), u"Anexo 12 - Receita e Despesa com Saúde"_s);

    QFile file(desk.town.folder() + "VELT_8/PUBLICA/AN16-560.TXT"_L1);
    QVERIFY(file.open(QIODevice::ReadOnly));
    const QByteArrayList records = file.readAll().split('\n');
    QCOMPARE(records.size(), 1 + 6 + 1); // a header, and an empty end
    QVERIFY(records.contains("16DesInvestimen201602+000000000120000+000000000000000+000000000035000"
                             "+000000000000000\r"));
}

void Annex12FormTest::theLastBimesterHasItsOwnColumns()
{
    AnnexDesk desk;
    TFrmRREO12 form(desk.dm);
    form.show();
    desk.chooseOther(form, u"grunid"_s);
    desk.print(form, u"6"_s);
    QVERIFY(form.findChild<QCheckBox *>(u"ChPercentual"_s)->isHidden());
    QCOMPARE(desk.boxes.texts().front(),
             u"Atenção: Os Restos a pagar referentes a este exercício devem estar calculados!!!"_s);
    const Report &page = desk.previews.at(0);
    // In the last bimester what is still open counts too: (35 + 27) / 66 = 93,94 %. The heading
    // below names both columns for the same reason.
    QCOMPARE(rowOf(sectionWith(page, u"Investimentos"_s), u"Investimentos"_s),
             u"Investimentos|120|66|35|27|93,94"_s);
    QCOMPARE(page.sections[2].columns.back().parts.back().head, u"%\n((f+g)/e)"_s);
    const Section &minimum = page.sections[4];
    // The 2,112,000 of the town's own expense are 27,17 % of taxes of 7,772,700. The 15 % required
    // are 1,165,905, and what exceeds them is 946,095, or 946 in thousands.
    QCOMPARE(minimum.rows.at(0).cells.at(1).text, u"27,17"_s);
    QCOMPARE(minimum.rows.at(1).cells.at(1).text, u"946"_s);
}

// What is committed stands as liquidated, so that the share is of that column alone.
void Annex12FormTest::theCommittedCountsOnce()
{
    AnnexDesk desk;
    desk.dm.Conexao().execute(u"UPDATE PARAMORC SET EMPENHADOSTN = 'S'"_s);
    TFrmRREO12 form(desk.dm);
    form.show();
    desk.print(form, u"6"_s);
    const Section &byNature = desk.previews.at(0).sections[2];
    QCOMPARE(byNature.columns.back().parts.back().head, u"%\n(f/e)"_s);
    // The liquidated column already holds all 62.000 committed, so 62 / 66 gives 93,94 %. Adding
    // the 27.000 once more would give 134,85 %.
    QCOMPARE(rowOf(byNature, u"Investimentos"_s),
             u"Investimentos|120.000,00|66.000,00|62.000,00|27.000,00|93,94"_s);
}

// Its lists are its own too: until they are opened there is no line for other actions.
void Annex12FormTest::aMonthHasResultsOfItsOwn()
{
    AnnexDesk desk(u"RS"_s);
    TFrmRREO12 form(desk.dm);
    form.show();
    // The buttons have no names to ask for here, so the month is taken by its place, the third.
    form.findChild<QWidget *>(u"grperiodo"_s)->findChildren<QAbstractButton *>().at(2)->click();
    desk.print(form, u"12"_s);
    QCOMPARE(desk.previews.at(0).sections[0].heading[4].text, u"Referência: Dezembro/2016"_s);
    // The bimester's table must not appear when a month is printed.
    QVERIFY(!desk.dm.store.XML_DB_EXISTE(u"RREO_ANEXO12_AUX.XML"_s));
    const Table lines = storedIn(desk, u"RREO_MES_ANEXO12_AUX.XML"_s);
    // Without this check the next one would pass on an empty table.
    QVERIFY(!lines.isEmpty());
    QVERIFY(std::ranges::none_of(lines.rows(), [&](int row) { return lines.integer(row, u"ORDEM") == 140; }));
}

void Annex12FormTest::theSusLinkIsKept()
{
    AnnexDesk desk;
    Connection &year = desk.dm.Conexao();
    TFrmRREO12 form(desk.dm);
    form.show();
    auto *group = form.findChild<QLineEdit *>(u"editvincpre"_s);
    // The form shows the stored link on its own; this is the text that stays untouched during the
    // first print.
    QCOMPARE(group->text(), u"114"_s);

    // Another workstation changes it; who only prints doesn't bring the old one back.
    year.execute(u"UPDATE PARAMORC SET VINGRUPO_SUS = '102'"_s);
    desk.print(form, u"1"_s);
    QCOMPARE(year.value(u"SELECT VINGRUPO_SUS FROM PARAMORC"_s).toString(), u"102"_s);

    // An edited field is written back, even when it was emptied. Group and code are kept apart:
    // the group becomes null while the code is stored as 000.
    group->clear();
    form.findChild<QLineEdit *>(u"editvinccod"_s)->setText(u"000"_s);
    desk.print(form, u"1"_s);
    QVERIFY(year.value(u"SELECT VINGRUPO_SUS FROM PARAMORC"_s).isNull());
    QCOMPARE(year.value(u"SELECT VINCODIGO_SUS FROM PARAMORC"_s).toString(), u"000"_s);
}

void Annex12FormTest::anUnknownGroupIsLookedUp()
{
    AnnexDesk desk;
    TFrmRREO12 form(desk.dm);
    form.show();
    // Keys and focus reach a widget only in an active window.
    QVERIFY(QTest::qWaitForWindowActive(&form));
    auto *group = form.findChild<QLineEdit *>(u"editvincpre"_s);
    group->setFocus();
    group->selectAll();
    // The quote belongs to what is searched for and comes back unchanged in the message.
    QTest::keyClicks(group, u"7'"_s);
    // Declared before the timer, which writes to it by reference and is therefore destroyed first.
    bool lookedUp = false;
    QTimer lookup;
    // The timer repeats because the lookup isn't there at the first moment and other modal windows
    // may come before it. Any window but the lookup is left alone.
    connect(&lookup, &QTimer::timeout, &form, [&lookedUp] {
        if (auto *search = qobject_cast<TFrmPesquisaVinculo *>(QApplication::activeModalWidget())) {
            lookedUp = true;
            search->reject();
        }
    });
    lookup.start(50);
    QTest::keyClick(group, Qt::Key_Return);
    // The lookup may open only after the key press has returned.
    QTRY_VERIFY(lookedUp);
    QCOMPARE(desk.boxes.texts(), QStringList(u"Não existem vinculos iniciando com 7'"_s));
    QVERIFY(desk.previews.empty()); // Enter goes on to the next field

    // Who closes the form isn't asked to mend what he typed.
    group->setFocus();
    QTest::keyClicks(group, u"x"_s);
    QTest::mouseClick(form.findChild<QPushButton *>(u"btncancel"_s), Qt::LeftButton);
    // Lets work that was put off when the field lost its focus run now, so that a late message
    // would still be counted below.
    QCoreApplication::processEvents();
    QVERIFY(!form.isVisible());
    // Still the one message about 7'; the x brought no second.
    QCOMPARE(desk.boxes.texts().size(), 1);
}

void Annex12FormTest::listsTakeThePlaceOfTheLink()
{
    AnnexDesk desk;
    Table list;
    {
        // This form ends with the block, before the list is changed. The form below is a new one
        // because the field is enabled or not by the list found when the form is made.
        const TFrmRREO12 form(desk.dm);
        QVERIFY(form.findChild<QLineEdit *>(u"editvincpre"_s)->isEnabled());
        list = storedIn(desk, u"RREO_ANEXO12_SUS.XML"_s);
    }
    list.append({{u"VINGRUPOSUS", u"102"_s}, {u"VINCODIGOSUS", u"000"_s}});
    desk.dm.store.SAVE_XML_DB(list, u"RREO_ANEXO12_SUS.XML"_s);
    TFrmRREO12 form(desk.dm);
    form.show();
    QVERIFY(!form.findChild<QLineEdit *>(u"editvincpre"_s)->isEnabled());
    desk.print(form, u"1"_s);
    // section counts from 0, so 3 is the third amount after the title. It is all that was
    // committed under link 102 up to February.
    QCOMPARE(rowOf(sectionWith(desk.previews.at(0),
                               u"Recursos de Transferência do Sistema Único de Saúde - SUS"_s),
                   u"Recursos de Transferência do Sistema Único de Saúde - SUS"_s)
                 .section(u'|', 3, 3),
             u"2.088.000,00"_s);
}

void Annex12FormTest::rondoniaGetsItsCopy()
{
    AnnexDesk desk(u"RO"_s);
    desk.dm.GERANDO_SIGAP = true;
    TFrmRREO12 form(desk.dm);
    form.Tag = 2;
    // The value 1 leads to the second bimester, as the BIM2 in the name of the copy shows.
    form.varMes = 1;
    form.show();
    // The test hasn't touched this box: the form has to come up with it checked.
    QVERIFY(form.findChild<QCheckBox *>(u"chINTRA"_s)->isChecked());
    desk.click(form, u"BtnImprimir"_s);
    QCOMPARE(form.Tag, 2);
    QVERIFY(!form.isVisible());
    QVERIFY(!storedIn(desk, u"BIM2_RREO_ANEXO12_SIGAP.XML"_s).isEmpty());
}

void Annex12FormTest::piauiHasItsOwnEdition()
{
    AnnexDesk desk(u"PI"_s);
    TFrmRREO12_PI form(desk.dm);
    form.show();
    QCOMPARE(form.objectName(), u"FrmRREO12_PI"_s);
    desk.print(form, u"1"_s);
    const Report &page = desk.previews.at(0);
    QCOMPARE(page.sections[0].heading[1].text, u"RELATÓRIO RESUMIDO DA SAÚDE"_s);
    QCOMPARE(page.sections.back().closing.size(), 7);
    // The other edition writes this file for the same bimester; this one must leave none.
    QVERIFY(!QFile::exists(desk.town.folder() + "VELT_8/PUBLICA/AN16-560.TXT"_L1));
}

int main(int argc, char **argv)
{
    // As the tests need the publisher's setting, runAsPublisher stands where one of Qt's main
    // macros would, and its result is the exit code.
    Annex12FormTest test;
    return runAsPublisher(test, argc, argv);
}

#include "annex12_form_test.moc"
