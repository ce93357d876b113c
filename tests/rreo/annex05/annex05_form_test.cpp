/*
 * Works the nominal result form the way a user does, through an AnnexDesk that picks the period,
 * clicks the buttons and answers the boxes. Prints leave previews, stored tables, a PDF and
 * records for the publisher, and the tests read these back. Every test builds a desk and a form of
 * its own, while prints within one test add up, so previews.at(1) is the second. Options and the
 * typed goal stay in force from one print to the next.
 */
#include "controls/TEvDateEdit.h"
#include "entry/lookups/TfrmConfSQL.h"
#include "rreo/annex05/URREO05.h"
#include "support/annex_desk.h"

#include <QTimer>

using namespace Qt::StringLiterals;

// The nominal result, from the form to its readers, against what the town's journal adds up to.
class Annex05FormTest : public QObject
{
    Q_OBJECT

private slots:
    void storesPrintsAndPublishes();
    void theTargetIsTypedOnce();
    void thousandsHaveNoCents();
    void headsNameTheirDays();
    void listsTheAccountsOfItsLines();
    void thePublisherGetsEveryRecord();
};

namespace {

// What the user does in the window that the click opens.
template <typename Window, typename Work>
void inWindow(const QWidget &form, const QString &button, Work work)
{
    // The click does not return while a modal window is open, so the work has to be queued before
    // it; the timer then fires in the window's own event loop. A failed check in the lambda leaves
    // only the lambda, which is why shown is checked again after the click.
    bool shown = false;
    QTimer::singleShot(0, qApp, [&] {
        auto *window = qobject_cast<Window *>(QApplication::activeModalWidget());
        QVERIFY(window && QTest::qWaitForWindowActive(window));
        shown = true;
        work(*window);
    });
    AnnexDesk::click(form, button);
    QVERIFY(shown);
}

QStringList headsOf(const Column &column)
{
    QStringList heads;
    for (const Column &part : column.parts)
        heads << part.head;
    return heads;
}

} // namespace

void Annex05FormTest::storesPrintsAndPublishes()
{
    AnnexDesk desk;
    // The boxes are answered in order while printing runs, so the answers are queued first; Ok
    // goes to the warning that no goal is set.
    desk.boxes.answerWith({Answer::Ok, Answer::Yes});
    TFrmRREO05 form(desk.dm);
    form.show();
    desk.print(form, u"6"_s);
    for (const QString &stored :
         {u"RREO_ANEXO05.XML"_s, u"RREO_ANEXO05_AUX.XML"_s, u"BIM6_RREO_ANEXO05_SICONFI.XML"_s})
        QCOMPARE(differencesFromBooks(desk.dm.store.LOAD_XML_DB(stored).value(), u"annex05_bimester6"_s),
                 QString());
    QCOMPARE(desk.stored(u"RREO_ANEXO05_MA"_s).count(), 13);
    QVERIFY(
        desk.boxes.texts().first().startsWith(u"Atenção : Meta de Resultado Nominal ainda não definida"_s));

    const std::vector<Section> &blocks = desk.previews.at(0).sections;
    QCOMPARE(blocks.size(), 4);
    QCOMPARE(rowOf(blocks[0], u"DÍVIDA CONSOLIDADA (I)"_s),
             u"DÍVIDA CONSOLIDADA (I)|2.012.000,00|2.016.000,00|2.135.000,00"_s);
    QCOMPARE(rowOf(blocks[1], u"RESULTADO NOMINAL"_s), u"RESULTADO NOMINAL|458.960,00|795.390,00"_s);
    QCOMPARE(blocks[2].rows[0].cells[1].text, u"0,00"_s);
    QCOMPARE(rowOf(blocks[3], u"Demais Dívidas"_s), u"Demais Dívidas|0,00|6.000,00|6.000,00"_s);
    QVERIFY(form.pdfPath().endsWith("/PAGINA/2016/STN_RREO_ANX056.PDF"_L1));
    const Table published = desk.dm.Conexao().query(u"SELECT * FROM TAB_TRANSP_WEB"_s);
    QCOMPARE(published.text(0, u"RELATORIO"), u"Anexo 05 - Resultado Nominal"_s);
}

void Annex05FormTest::theTargetIsTypedOnce()
{
    AnnexDesk desk(u"RS"_s);
    TFrmRREO05 form(desk.dm);
    form.show();
    inWindow<QDialog>(form, u"BitBtn1"_s, [&](const QDialog &target) {
        // The focus is asked for again at each letter, since the editor that opens takes it over
        // from the cell.
        for (const QChar letter : u"-1234567,5"_s) // the first one opens the cell
            QTest::keyClicks(QApplication::focusWidget(), letter);
        desk.click(target, u"btnConfirmar"_s);
    });
    desk.print(form, u"1"_s);
    QVERIFY(!desk.boxes.texts().join(u' ').contains("Atenção :"_L1));
    QCOMPARE(desk.previews.at(0).sections.at(2).rows[0].cells[1].text, u"-1.234.567,50"_s);
    QCOMPARE(desk.stored(u"RREO_ANEXO05_METAFISCAL"_s).amount(0, u"VALOR"), -1234567.5);

    desk.chooseOther(form, u"grunid"_s);
    desk.print(form, u"2"_s);
    // The goal is kept in full and divided for the page only: -1234567.5 / 1000 is -1234.5675,
    // shown as -1.235.
    QCOMPARE(desk.previews.at(1).sections.at(2).rows[0].cells[1].text, u"-1.235"_s);
    desk.click(form, u"mes"_s);
    desk.print(form, u"03"_s);
    QCOMPARE(desk.previews.at(2).sections.at(2).rows[0].cells[1].text, u"-1.235"_s);
}

void Annex05FormTest::thousandsHaveNoCents()
{
    AnnexDesk desk;
    // More is still to pay than there is at hand, so nothing can be deducted.
    desk.dm.Conexao().execute(
        u"UPDATE CONDIA_TCE SET CREDI = 5000000 WHERE BALCO = '213110400' AND IE = 1"_s);
    TFrmRREO05 form(desk.dm);
    form.show();
    desk.chooseOther(form, u"grunid"_s);
    desk.print(form, u"1"_s);
    const Section &debt = desk.previews.at(0).sections.at(0);
    QCOMPARE(rowOf(debt, u"DÍVIDA CONSOLIDADA (I)"_s), u"DÍVIDA CONSOLIDADA (I)|2.012|2.012|2.042"_s);
    // The 5,000,000 are an opening entry, so they pull all three balances below zero; these are
    // cut to zero and shown as dashes.
    QCOMPARE(rowOf(debt, u"DEDUÇÕES (II)"_s), u"DEDUÇÕES (II)|-|-|-"_s);
}

void Annex05FormTest::headsNameTheirDays()
{
    AnnexDesk desk(u"RS"_s);
    TFrmRREO05 form(desk.dm);
    form.show();
    // Reads the latest preview, so it must directly follow its print.
    const auto check = [&](const QString &period, const QStringList &balances, const QString &within) {
        const std::vector<Section> &blocks = desk.previews.back().sections;
        QCOMPARE(blocks[0].heading[4].text, period);
        QCOMPARE(headsOf(blocks[0].columns[1]), balances);
        QCOMPARE(headsOf(blocks[1].columns[1]).first(), within);
    };
    desk.print(form, u"1"_s);
    check(u"PERIODO: Janeiro a Fevereiro 2016/BIMESTRE  Janeiro - Fevereiro"_s,
          {u"Em 31 Dez 2015\n(a)"_s, u"Bim Anterior\n(b)"_s, u"Em 29 Fev 2016\n(c)"_s},
          u"No Bimestre\n(c-b)"_s);
    desk.click(form, u"mes"_s);
    desk.print(form, u"03"_s);
    // A month names the day before it, 29 February as 2016 is a leap year, where a bimester says
    // only Bim Anterior.
    check(u"PERIODO: Março 2016"_s,
          {u"Em 31 Dez 2015\n(a)"_s, u"Em 29 Fev 2016\n(b)"_s, u"Em 31 Mar 2016\n(c)"_s}, u"No Mês\n(c-b)"_s);
    QVERIFY(desk.dm.store.XML_DB_EXISTE(u"RREO_MES_ANEXO05_AUX.XML"_s));
    desk.click(form, u"periodo"_s);
    form.findChild<TEvDateEdit *>(u"DtIni"_s)->setDateValue({2016, 1, 1});
    form.findChild<TEvDateEdit *>(u"DtFim"_s)->setDateValue({2016, 6, 30});
    desk.click(form, u"BtnImprimir"_s);
    // The period starts on 1 January, so the balance before it is that of 31 December, and heads
    // (a) and (b) show the same day.
    check(u"PERIODO:01/01/2016 a 30/06/2016"_s,
          {u"Em 31 Dez 2015\n(a)"_s, u"Em 31 Dez 2015\n(b)"_s, u"Em 30 Jun 2016\n(c)"_s},
          u"01/01/2016 a 30/06/2016\n(c-b)"_s);
}

void Annex05FormTest::listsTheAccountsOfItsLines()
{
    AnnexDesk desk;
    TFrmRREO05 form(desk.dm);
    form.show();
    desk.click(form, u"BtnContas"_s);
    QCOMPARE(desk.boxes.texts(), QStringList(u"Especifique o Bimestre!"_s));
    desk.choosePeriod(form, u"2"_s);
    inWindow<TfrmConfSQL>(form, u"BtnContas"_s, [](TfrmConfSQL &accounts) {
        // The list starts in January, not in March with the second bimester, since the lines are
        // balances that add up from the start of the year.
        QCOMPARE(accounts.VAR_DTI, QDate(2016, 1, 1));
        QCOMPARE(accounts.VAR_DTF, QDate(2016, 4, 30));
        const Table &lines = accounts.cdsDADOS;
        QCOMPARE(lines.count(), 17);
        QCOMPARE(lines.text(4, u"DESCRICAO"), u"   (-) RESTOS A PAGAR PROCESSADOS (EXCETO PRECATÓRIOS)"_s);
        QCOMPARE(lines.text(7, u"DESCRICAO"), QString(58, u'='));
        // Ends the modal window; until then the click in inWindow can't return.
        accounts.reject();
    });
}

void Annex05FormTest::thePublisherGetsEveryRecord()
{
    AnnexDesk desk;
    TFrmRREO05 form(desk.dm);
    form.show();
    desk.print(form, u"6"_s);
    QFile file(desk.town.folder() + "VELT_8/PUBLICA/AN06-560.TXT"_L1);
    QVERIFY(file.open(QIODevice::ReadOnly));
    const QByteArrayList records = file.readAll().split('\n');
    QCOMPARE(records.size(),
             1 + 2 + 11 + 2 + 1); // header, revenue, balances, payables of the year before, end
    // Type, code and month take 21 characters, followed by two amounts of 16 and then 32 blanks or
    // two more amounts. That makes 85, and the carriage return left by the split makes 86.
    for (const QByteArray &record : records.sliced(1, records.size() - 2))
        QCOMPARE(record.size(), 86);
    QVERIFY(records.contains("06RecRECPRIVATI201612+000000000000000+000000000022000" + QByteArray(32, ' ') +
                             '\r'));
}

int main(int argc, char **argv)
{
    Annex05FormTest test;
    return runAsPublisher(test, argc, argv);
}

#include "annex05_form_test.moc"
