/*
 * Drives the annex 5 form through clicks on its named buttons, in sample towns of several states,
 * and checks what comes out: previews, stored tables, the summary, the publisher's text file and
 * the Treasury's workbook. Each test builds its own AnnexDesk, which holds the data module, the
 * recorded previews and the message boxes. Properties such as Tag or the workbook's path are set
 * before the form is shown; then a municipality picks btnPoder or btnConsolidado, and a print
 * button comes last. BitImpCA prints by fund link, BitImpFR by fund source.
 */
#include "platform/files/text_file.h"
#include "platform/ui/grid.h"
#include "platform/workbook/workbook.h"
#include "rgf/annex05/UParamObrigacoes.h"
#include "rgf/annex05/URGF05_K4R7.h"
#include "rgf/annex05/obligation_filters.h"
#include "rgf/summary/rgf_summary.h"
#include "support/annex_desk.h"
#include "support/test_office.h"

using namespace Qt::StringLiterals;

// The cash at the end of the exercise, from the form to its readers, against what the town's books add up to.
class Rgf05FormTest : public QObject
{
    Q_OBJECT

private slots:
    void theMunicipalityChoosesFirst();
    void storesPrintsAndPublishes();
    void aPageInThousandsSaysSo();
    void withoutAmountsTheTotalsAreZero();
    void theCourtOfRondoniaPrintsByFundSource();
    void theFileOfMatoGrossoDoSulKeepsItsOwn();
    void theCourtOfPiauiHasItsOwnHeading();
    void thePublisherGetsEachDestination();
    void thePublisherKeepsNothingOfAnotherEntity();
    void theTreasurysWorkbookIsFilledTwice();
    void obligationFiltersAreKept();

private:
    TestOffice m_office;
};

namespace {

// isHidden() looks at the widget's own state, so a button within a hidden panel still counts as
// shown. The name must exist in the form, as the result of findChild is used without a test.
bool isShown(const QWidget &form, const QString &name)
{
    return !form.findChild<QWidget *>(name)->isHidden();
}

// Takes the newest preview, so it has to be called after a print and before the next one. With no
// preview at all, size() - 1 would be no valid index.
QStringList heading(const AnnexDesk &desk)
{
    QStringList texts;
    for (const Paragraph &paragraph : desk.previews.at(desk.previews.size() - 1).sections.front().heading)
        texts << paragraph.text;
    return texts;
}

} // namespace

void Rgf05FormTest::theMunicipalityChoosesFirst()
{
    AnnexDesk desk;
    TFrmRGF05_K4R7 form(desk.dm);
    form.show();
    QCOMPARE(form.windowTitle(), u"RGF - Anexo V - Portaria Nº 553 de 2014"_s);
    // Neither print button is offered until the municipality has said for whom it prints; the
    // click on btnConsolidado below also hides the panel with the choice.
    QVERIFY(!isShown(form, u"BitImpCA"_s) && !isShown(form, u"BitImpFR"_s) &&
            !isShown(form, u"BtnImprimir"_s));
    QVERIFY(!isShown(form, u"spHelp"_s)); // leads nowhere in the sample town
    desk.click(form, u"btnConsolidado"_s);
    QVERIFY(!isShown(form, u"pnlConsolidado"_s));
    desk.click(form, u"BitImpFR"_s);
    QCOMPARE(heading(desk).at(2),
             u"DEMONSTRATIVO CONSOLIDADO DA DISPONIBILIDADE DE CAIXA E DOS RESTOS A PAGAR"_s);
    const Section &page = desk.previews.at(0).sections.front();
    QVERIFY(!rowOf(page, u"(1.00)RECURSOS ORDINÁRIOS"_s).isEmpty());
    QCOMPARE(textsOf(page.closing), u"* Relatório agrupado por fonte de recurso"_s);
    // The municipality's own money is known then, too.
    const Table summary = desk.stored(u"RGF_ANEXO07"_s);
    // The same 116,900.00 as after a print for the municipality alone, though this page is
    // consolidated and grouped by fund source.
    QCOMPARE(summary.amount(summaryRow(summary, summaryUnpaidCommitments).value(), u"VALOR01"), 116'900.0);

    // The entity is switched before the second form is built, so that constructor and show() both
    // find the chamber. It has nothing to choose: the panel is hidden and the print button is
    // there at once.
    desk.dm.ENTIDADE_SELECIONADA = u"2"_s;
    TFrmRGF05_K4R7 ofChamber(desk.dm);
    ofChamber.show();
    QVERIFY(!isShown(ofChamber, u"pnlConsolidado"_s) && isShown(ofChamber, u"BitImpCA"_s));
    desk.click(ofChamber, u"BitImpCA"_s);
    QCOMPARE(heading(desk).first(2),
             (QStringList{u"CÂMARA MUNICIPAL DE VILA EXEMPLO"_s, u"RELATÓRIO DE GESTÃO FISCAL"_s}));
}

void Rgf05FormTest::storesPrintsAndPublishes()
{
    AnnexDesk desk;
    // The answer has to be queued before the click, since the message box comes up while the form
    // is printing.
    desk.boxes.answerWith({Answer::Yes});
    TFrmRGF05_K4R7 form(desk.dm);
    form.show();
    desk.click(form, u"btnPoder"_s);
    desk.click(form, u"BitImpCA"_s);

    const Table lines = desk.stored(u"RGF_ANEXO05"_s);
    // differencesFromBooks returns a description of what differs, so an empty string means that
    // the stored lines agree with the books.
    QCOMPARE(differencesFromBooks(lines, u"rgf05_links"_s), QString());
    QVERIFY(!desk.dm.store.XML_DB_EXISTE(u"RGF_ANEXO05_SIGAP.XML"_s));
    const Table summary = desk.stored(u"RGF_ANEXO07"_s);
    const int row = summaryRow(summary, summaryUnpaidCommitments).value();
    QCOMPARE(summary.amount(row, u"VALOR01"), 116'900.0);
    // VALOR01 holds the unpaid commitments and VALOR02 the cash that is left. Both must equal the
    // page's total row below, where 95.910,00 and 116.900,00 are the sixth and seventh amounts.
    QCOMPARE(summary.amount(row, u"VALOR02"), 95'910.0);
    QVERIFY(form.pdfPath().endsWith("/PAGINA/2016/STN_RGF_ANX05.PDF"_L1));
    const Table published = desk.dm.Conexao().query(u"SELECT * FROM TAB_TRANSP_WEB"_s);
    QCOMPARE(published.text(0, u"RELATORIO"), u"Anexo 05 - Disponibilidade de Caixa e dos Restos a Pagar"_s);
    QCOMPARE(published.text(0, u"PERIODO"), QString());

    QCOMPARE(heading(desk).sliced(2, 3),
             (QStringList{u"DEMONSTRATIVO DA DISPONIBILIDADE DE CAIXA E DOS RESTOS A PAGAR"_s,
                          u"ORÇAMENTOS FISCAIS E DA SEGURIDADE SOCIAL"_s,
                          u"Referência: JANEIRO a DEZEMBRO /2016"_s}));
    const Section &page = desk.previews.at(0).sections.front();
    // The sixth amount is the first less the four between: 78,000 - 3,000 - 30,000 - 6,000 - 0 =
    // 39,000. The total row follows the same sum: 390,910 - 8,000 - 247,000 - 6,000 - 34,000 =
    // 95,910.
    QCOMPARE(rowOf(page, u"(114.000) SUS - GERAL"_s),
             u"(114.000) SUS - GERAL|78.000,00|3.000,00|30.000,00|6.000,00|0,00|39.000,00|27.000,00|0,00"_s);
    QCOMPARE(rowOf(page, u"(117.000) ILUMINAÇÃO PÚBLICA"_s), QString()); // all of it is paid
    QCOMPARE(
        rowOf(page, u"TOTAL (III) = (I+II)"_s),
        u"TOTAL (III) = (I+II)|390.910,00|8.000,00|247.000,00|6.000,00|34.000,00|95.910,00|116.900,00|0,00"_s);
}

void Rgf05FormTest::aPageInThousandsSaysSo()
{
    AnnexDesk desk;
    TFrmRGF05_K4R7 form(desk.dm);
    form.show();
    desk.click(form, u"btnPoder"_s);
    desk.chooseOther(form, u"grunid"_s);
    desk.click(form, u"BitImpCA"_s);
    const Section &page = desk.previews.at(0).sections.front();
    QVERIFY(textsOf(page.heading).endsWith("R$ Milhares"_L1));
    QVERIFY(rowOf(page, u"(118.000) FUNDEB 60%"_s).startsWith("(118.000) FUNDEB 60%|212|"_L1));
    // The unit changes the page and not the data: the printed row starts with 212, while the
    // stored lines still agree with the books in whole amounts.
    QCOMPARE(differencesFromBooks(desk.stored(u"RGF_ANEXO05"_s), u"rgf05_links"_s), QString());
}

void Rgf05FormTest::withoutAmountsTheTotalsAreZero()
{
    AnnexDesk desk;
    // The chamber needs its row in TABEMPRESA before it can be selected; nothing is booked for it.
    desk.dm.Conexao().execute(u"INSERT INTO TABEMPRESA (EMPRESA, NOME, TIPO) VALUES (9, 'CÂMARA NOVA', 2)"_s);
    desk.dm.ENTIDADE_SELECIONADA = u"9"_s;
    TFrmRGF05_K4R7 form(desk.dm);
    form.show();
    desk.click(form, u"BitImpCA"_s);
    const Section &page = desk.previews.at(0).sections.front();
    // The total row is still among the three that remain, and it shows 0,00 in its eight columns
    // instead of blanks.
    QCOMPARE(page.rows.size(), 3);
    QCOMPARE(rowOf(page, u"TOTAL (III) = (I+II)"_s),
             u"TOTAL (III) = (I+II)|0,00|0,00|0,00|0,00|0,00|0,00|0,00|0,00"_s);
}

void Rgf05FormTest::theCourtOfRondoniaPrintsByFundSource()
{
    AnnexDesk desk(u"RO"_s);
    desk.dm.GERANDO_SIGAP = true;
    TFrmRGF05_K4R7 form(desk.dm);
    form.Tag = 2;
    // The button is disabled before the form is shown. The choice of btnPoder makes the print
    // buttons available, and it must not enable this one again.
    form.findChild<QAbstractButton *>(u"BitImpCA"_s)->setEnabled(false);
    form.show();
    desk.click(form, u"btnPoder"_s);
    QVERIFY(!form.findChild<QAbstractButton *>(u"BitImpCA"_s)->isEnabled());
    desk.click(form, u"BitImpFR"_s);
    // The print closes the form by itself but leaves Tag as it was set, so whoever opened the form
    // can still read it afterwards.
    QCOMPARE(form.Tag, 2);
    QVERIFY(!form.isVisible());
    const Table copy = desk.stored(u"RGF_ANEXO05_SIGAP"_s);
    // A print by fund source puts 000 into VINGRUPO; the test for Mato Grosso do Sul relies on
    // this to tell the two kinds of copy apart.
    QCOMPARE(copy.text(0, u"VINGRUPO"), u"000"_s);
    QCOMPARE(copy.text(0, u"SIGAPLRF_RO").size(), 8);
}

// Whoever fills the Treasury's workbook next may print by fund source, or without the chamber; who corrects
// the books prints from the menu.
void Rgf05FormTest::theFileOfMatoGrossoDoSulKeepsItsOwn()
{
    AnnexDesk desk(u"MS"_s);
    // Builds a new form for each print, as Tag and the workbook's path are set before show(). What
    // passes from one print to the next is therefore just what the desk has stored.
    const auto print = [&desk](const QString &workbook, const QString &button, int Tag = 1) {
        TFrmRGF05_K4R7 form(desk.dm);
        form.Tag = Tag;
        form.CaminhoPlanilha = workbook;
        form.show();
        desk.click(form, u"btnConsolidado"_s);
        desk.click(form, button);
    };
    print({}, u"BitImpCA"_s);
    // Had this print by fund source replaced the court's copy, VINGRUPO would read 000 below. The
    // copy of the first print, by fund link, has to survive.
    print(u"none.xls"_s, u"BitImpFR"_s);
    const Table kept = desk.stored(u"RGF_ANEXO05_SIGAP"_s);
    QVERIFY(kept.text(0, u"VINGRUPO") != "000"_L1);

    // Without this deletion the copy of the first print would satisfy the last check, whatever the
    // print with Tag 0 did.
    desk.dm.store.XML_DB_DELETE(u"RGF_ANEXO05_SIGAP.XML"_s);
    print({}, u"BitImpCA"_s, 0);
    QVERIFY(desk.dm.store.XML_DB_EXISTE(u"RGF_ANEXO05_SIGAP.XML"_s));
}

void Rgf05FormTest::theCourtOfPiauiHasItsOwnHeading()
{
    AnnexDesk desk(u"PI"_s);
    TFrmRGF05_K4R7 form(desk.dm);
    form.show();
    desk.click(form, u"btnPoder"_s);
    desk.chooseOther(form, u"RG"_s);
    desk.click(form, u"BitImpCA"_s);
    QCOMPARE(heading(desk).first(), u"ANEXO XLII"_s);
    // The period stands at index 4, as in the usual heading, although the first line is now the
    // annex's number.
    QCOMPARE(heading(desk).at(4), u"Referência: JANEIRO a DEZEMBRO /2016"_s);
}

void Rgf05FormTest::thePublisherGetsEachDestination()
{
    AnnexDesk desk;
    TFrmRGF05_K4R7 form(desk.dm);
    form.show();
    desk.click(form, u"btnPoder"_s);
    desk.click(form, u"BitImpCA"_s);
    QFile file(desk.town.folder() + "VELT_8/PUBLICA/AN05-559.TXT"_L1);
    QVERIFY(file.open(QIODevice::ReadOnly));
    // Records end in a carriage return and a newline, so a split at the newline leaves the
    // carriage return at the end of each. The comparisons below look at the beginning of a record
    // and don't meet it.
    const QList<QByteArray> records = file.readAll().split('\n');
    // Cash, then 33000 liquidated and 9000 carried over.
    const QByteArray health =
        "05   RecVincDis     201612+000000000078000+000000000039000114000    114000         "
        "(114.000) SUS - GERAL";
    QVERIFY(
        std::ranges::any_of(records, [&](const QByteArray &record) { return record.startsWith(health); }));
    // Counted rather than searched for, because a destination that is written twice would pass a
    // mere search.
    QCOMPARE(std::ranges::count_if(
                 records, [](const QByteArray &record) { return record.startsWith("05   RecDisRPPS"); }),
             1);
}

// A new chamber has no money yet. The consolidated town is nobody's file.
void Rgf05FormTest::thePublisherKeepsNothingOfAnotherEntity()
{
    AnnexDesk desk;
    desk.dm.Conexao().execute(u"INSERT INTO TABEMPRESA (EMPRESA, NOME, TIPO) VALUES (9, 'CÂMARA NOVA', 2)"_s);
    const auto sentBy = [&desk](const QString &choice) {
        TFrmRGF05_K4R7 form(desk.dm);
        form.show();
        // A chamber passes no choice, as its form hides the panel with those buttons.
        if (!choice.isEmpty())
            desk.click(form, choice);
        desk.click(form, u"BitImpCA"_s);
        return QString::fromLatin1(readFile(desk.town.folder() + "VELT_8/PUBLICA/AN05-559.TXT"_L1));
    };
    const QString ofMunicipality = sentBy(u"btnPoder"_s);
    QVERIFY(ofMunicipality.contains("RecVincDis"_L1));
    // A consolidated print neither rewrites nor empties the publisher's file: the text is still
    // the one that the municipality's print left there.
    QCOMPARE(sentBy(u"btnConsolidado"_s), ofMunicipality);
    desk.dm.ENTIDADE_SELECIONADA = u"9"_s;
    const QString ofChamber = sentBy({});
    QVERIFY(ofChamber.contains(u"CÂMARA NOVA"_s));
    // One line ending means one record, the chamber's own. The municipality's records must have
    // been replaced, not added to.
    QCOMPARE(ofChamber.count("\r\n"_L1), 1);
}

void Rgf05FormTest::theTreasurysWorkbookIsFilledTwice()
{
    AnnexDesk desk(u"MA"_s);
    const QString path = m_office.sample(u"siconfi-rgf.xls"_s);
    TFrmRGF05_K4R7 form(desk.dm);
    form.Tag = 1;
    form.varMes = 2; // the driver's quadrimester; the annex has none
    form.CaminhoPlanilha = path;
    form.show();
    desk.click(form, u"btnPoder"_s);
    desk.click(form, u"BitImpCA"_s);
    desk.click(form, u"BitImpCA"_s); // again, with the same amounts
    const auto workbook = openWorkbook(path);
    workbook->select(u"RGF-Anexo 05"_s);
    QCOMPARE(workbook->number(u"B42"_s), 290'000.0);
    // The workbook's totals are those of the printed page, 390.910,00 and 116.900,00. After two
    // prints they are neither doubled nor moved to other rows.
    QCOMPARE(workbook->number(u"B44"_s), 390'910.0);
    QCOMPARE(workbook->number(u"H44"_s), 116'900.0);
    QVERIFY(DMMS().FazAnexoV);
    QVERIFY(!desk.dm.store.XML_DB_EXISTE(u"RGF_ANEXO05_SIGAP.XML"_s)); // no court of this state reads it

    TFrmRGF05_K4R7 fromMenu(desk.dm);
    // The same file is now given as the court's workbook to a form without a Tag. The form answers
    // with a message that this export is no longer possible.
    fromMenu.courtWorkbook = path;
    fromMenu.show();
    desk.click(fromMenu, u"btnPoder"_s);
    desk.click(fromMenu, u"BitImpCA"_s);
    QVERIFY(desk.boxes.texts().join(u' ').contains(u"não é mais possível exportar"_s));
}

void Rgf05FormTest::obligationFiltersAreKept()
{
    AnnexDesk desk;
    const TFrmRGF05_K4R7 form(desk.dm);
    // Sums up the chart marked S in Ativo as its type, the number of its accounts and the last
    // account. The accounts are a table nested in one cell, and value() requires that the filters
    // are already stored.
    const auto chartInUse = [&] {
        const Table charts = desk.dm.store.LOAD_XML_DB(obligationFilters).value();
        for (const int row : charts.rows()) {
            if (charts.text(row, u"Ativo") == "S"_L1) {
                const auto accounts = charts.value(row, u"contas").value<Table>();
                return u"%1 %2 %3"_s.arg(charts.text(row, u"tipoplano"))
                    .arg(accounts.count())
                    .arg(accounts.text(accounts.rows().back(), u"CONTA"));
            }
        }
        return QString();
    };
    QCOMPARE(chartInUse(), u"VELT 3 3237%"_s);
    TFrmParamObrigacoes filters(desk.dm);
    filters.show();
    desk.chooseOther(filters, u"RadioGroup1"_s);
    desk.click(filters, u"btnIncluir"_s);
    auto *grid = filters.findChild<Grid *>();
    // Row 1 is the second one, the row that btnIncluir has just added. The chart then has two
    // accounts and 212% is the last, which gives SIAFI 2 212%.
    grid->table()->setData(grid->table()->index(1, 1), u"212%"_s);
    // The dialog is left by reject(), not accepted, and the edits must be stored all the same.
    filters.reject();
    QVERIFY(!filters.isVisible());
    QCOMPARE(chartInUse(), u"SIAFI 2 212%"_s);
}

// The class with Q_OBJECT is defined in this .cpp, so its moc output is included after main;
// without it the test would not link.
int main(int argc, char **argv)
{
    Rgf05FormTest test;
    return runAsPublisher(test, argc, argv);
}

#include "rgf05_form_test.moc"
