/*
 * Drives the annex 2 form as a user would and checks what comes out: stored tables, preview pages,
 * the PDF's path, message boxes and the publisher's file. A test makes an AnnexDesk, which holds
 * the database, the boxes and the previews, then a TFrmRREO02 on the desk's dm, shows it, chooses
 * a period and prints. The desk is made first, as the form works on its data.
 */
#include "controls/TEvDateEdit.h"
#include "rreo/annex02/URREO02.h"
#include "support/annex_desk.h"

#include <QCheckBox>

using namespace Qt::StringLiterals;

// The expense by function, from the form to its readers, against what the town's books add up to.
class Annex02FormTest : public QObject
{
    Q_OBJECT

private slots:
    void storesPrintsAndPublishes();
    void roundsToThousands();
    void decemberMayCountWhatIsCommitted();
    void aLockedRunCountsItToo();
    void juneDoesNotCloseTheBooks();
    void monthsAddUp();
    void freePeriodsHaveDates();
    void asksForWhatIsMissing();
    void showsTheTreasurysLayout();
    void piauiHasItsOwnHeading();
    void followsTheEducationOptionUnseen();
    void thePublisherGetsEveryByte();
};

namespace {

// Reads a column from the last row of a stored table, where the grand total stands. The table must
// have been stored and have rows, since back() is undefined on an empty list.
double total(Tdm &dm, const QString &stored, const QString &column)
{
    const Table lines = dm.store.LOAD_XML_DB(stored).value();
    return lines.amount(lines.rows().back(), column);
}

} // namespace

void Annex02FormTest::storesPrintsAndPublishes()
{
    AnnexDesk desk;
    desk.boxes.answerWith({Answer::Yes});
    TFrmRREO02 form(desk.dm);
    form.show();
    desk.print(form, u"1"_s);

    for (const QString &stored : {u"RREO_ANEXO02_DES.XML"_s, u"BIM1_RREO_ANEXO02_SICONFI.XML"_s}) {
        const auto lines = desk.dm.store.LOAD_XML_DB(stored);
        QVERIFY(lines);
        QCOMPARE(differencesFromBooks(*lines, u"annex02_bimester1"_s), QString());
    }
    QVERIFY(!desk.dm.store.XML_DB_EXISTE(u"BIM1_RREO_ANEXO02_SIGAP.XML"_s));

    QCOMPARE(desk.previews.size(), 1);
    const Section &page = desk.previews[0].sections.at(0);
    // In the first bimester the period and the year to date agree. Shares are of the whole
    // expense: 2,813,000 of 10,399,200 committed is 27.05 %. Balances are taken from the updated
    // budget: 2,920,000 - 2,813,000 = 107,000.
    QCOMPARE(rowOf(page, u"SAÚDE"_s), u"SAÚDE|2.920.000,00|2.920.000,00|2.813.000,00|2.813.000,00|27,05"
                                      "|107.000,00|440.000,00|440.000,00|27,24|2.480.000,00|0,00"_s);
    QCOMPARE(page.heading[4].text, u"PERIODO: Janeiro a Fevereiro 2016/BIMESTRE "_s);
    QCOMPARE(page.heading[5].right, u"R$ 1"_s);
    QVERIFY(page.closing.empty());

    QVERIFY(form.pdfPath().endsWith("/PAGINA/2016/STN_RREO_ANX021.PDF"_L1));
    const Table published = desk.dm.Conexao().query(u"SELECT * FROM TAB_TRANSP_WEB"_s);
    QCOMPARE(published.text(0, u"RELATORIO"), u"Anexo 02 - Despesa por Função e SubFunção"_s);
    QCOMPARE(published.text(0, u"PERIODO"), u"1 - Janeiro - Fevereiro"_s);
}

void Annex02FormTest::roundsToThousands()
{
    AnnexDesk desk;
    TFrmRREO02 form(desk.dm);
    form.show();
    desk.chooseOther(form, u"grunid"_s);
    desk.print(form, u"6"_s);
    const Section &page = desk.previews.at(0).sections.at(0);
    // Each figure is rounded by itself from the exact amount: 1,632 - 1,576 would give 56, while
    // the balance reads 57.
    QCOMPARE(rowOf(page, u"ADMINISTRAÇÃO"_s),
             u"ADMINISTRAÇÃO|1.620|1.632|2|1.579|13,64|53|274|1.576|13,75|57|4"_s);
    QCOMPARE(page.heading.back().right, u"R$ Milhares"_s);
    // Annex 14 and the courts read what is stored.
    QCOMPARE(differencesFromBooks(desk.stored(u"RREO_ANEXO02_DES"_s), u"annex02_bimester6"_s), QString());
}

void Annex02FormTest::decemberMayCountWhatIsCommitted()
{
    AnnexDesk desk(u"MS"_s); // annex 1 makes an exception there, this one does not
    desk.dm.Conexao().execute(u"UPDATE PARAMORC SET EMPENHADOSTN = 'S'"_s);
    TFrmRREO02 form(desk.dm);
    form.show();
    const auto *option = form.findChild<QCheckBox *>(u"chValor"_s);
    // Period 5 comes first to show that the option stays out of sight before the last bimester. At
    // 6 it appears ticked and disabled, so the user sees the setting but cannot change it here.
    desk.choosePeriod(form, u"5"_s);
    QVERIFY(option->isHidden());
    desk.print(form, u"6"_s);
    QVERIFY(!option->isHidden() && option->isChecked() && !option->isEnabled());
    const Section &page = desk.previews.at(0).sections.at(0);
    // The liquidated columns now repeat the committed ones: 51,000 in the period, 2,924,000 to
    // date, 25.25 %. The last column still tells the 31,000 that were committed but not
    // liquidated.
    QCOMPARE(rowOf(page, u"SAÚDE"_s), u"SAÚDE|2.920.000,00|2.960.000,00|51.000,00|2.924.000,00|25,25"
                                      "|36.000,00|51.000,00|2.924.000,00|25,25|36.000,00|31.000,00"_s);
    QCOMPARE(page.closing.size(), 4);
}

void Annex02FormTest::aLockedRunCountsItToo()
{
    AnnexDesk desk;
    desk.dm.Conexao().execute(u"UPDATE PARAMORC SET EMPENHADOSTN = 'S'"_s);
    TFrmRREO02 form(desk.dm);
    // With these three set before show(), the form runs and closes without a click. varMes counts
    // from zero: 5 must give the outcome that period 6 gives in the test above.
    form.Tag = 1;
    form.varMes = 5;
    form.FecharForm = true;
    form.show();
    // QTRY_VERIFY keeps the event loop going until the form has closed itself; reading the store
    // at once could come too early.
    QTRY_VERIFY(!form.isVisible());
    QCOMPARE(total(desk.dm, u"RREO_ANEXO02_DES.XML"_s, u"DLIQ_ACUM"_s),
             total(desk.dm, u"RREO_ANEXO02_DES.XML"_s, u"DEMP_ACUM"_s));
    QCOMPARE(desk.previews.at(0).sections.at(0).closing.size(), 4);
}

// The sixth month is not the sixth bimester: its liquidated expense is what was liquidated.
void Annex02FormTest::juneDoesNotCloseTheBooks()
{
    AnnexDesk desk(u"RS"_s);
    desk.dm.Conexao().execute(u"UPDATE PARAMORC SET EMPENHADOSTN = 'S'"_s);
    TFrmRREO02 form(desk.dm);
    form.show();
    // The setting is on as in the December tests; only the choice of months instead of bimesters
    // turns 06 into June. The result then lies in the RREO_MES_ table.
    desk.click(form, u"mes"_s);
    desk.print(form, u"06"_s);
    QVERIFY(form.findChild<QCheckBox *>(u"chValor"_s)->isHidden());
    QVERIFY(total(desk.dm, u"RREO_MES_ANEXO02_DES.XML"_s, u"DLIQ_ACUM"_s) <
            total(desk.dm, u"RREO_MES_ANEXO02_DES.XML"_s, u"DEMP_ACUM"_s));
}

// What was committed in January and in February is the first bimester's; each month keeps its own files.
void Annex02FormTest::monthsAddUp()
{
    AnnexDesk desk(u"RS"_s);
    TFrmRREO02 form(desk.dm);
    form.show();
    desk.click(form, u"mes"_s);
    double both = 0;
    for (const QString &month : {u"01"_s, u"02"_s}) {
        desk.print(form, month);
        both += total(desk.dm, "BIM"_L1 + month + "_RREO_ANEXO02_SICONFI.XML"_L1, u"DEMP_PER"_s);
        QVERIFY(form.pdfPath().endsWith("STN_RREO_ANX02"_L1 + month + ".PDF"_L1));
    }
    // DEMP_PER covers one month, so the two files together must give what February alone shows to
    // date in DEMP_ACUM. QCOMPARE on doubles is fuzzy, so small rounding differences from the
    // adding do no harm.
    QCOMPARE(both, 10399200.0);
    // This table has no month in its name, so it holds the last one printed.
    QCOMPARE(total(desk.dm, u"RREO_MES_ANEXO02_DES.XML"_s, u"DEMP_ACUM"_s), 10399200.0);
    QVERIFY(!desk.dm.store.XML_DB_EXISTE(u"RREO_ANEXO02_DES.XML"_s));
    QVERIFY(!desk.boxes.texts().join(u' ').contains("Portal"_L1));

    const Section &page = desk.previews.back().sections.at(0);
    QCOMPARE(page.heading[4].text, u"PERIODO: Fevereiro 2016"_s);
    QCOMPARE(page.columns[3].parts[0].head, u"MÊS"_s);
    QCOMPARE(page.columns[3].parts[1].head, u"ATÉ Fevereiro\n(b)"_s);

    // The Treasury's layout has a second page, which needs the same monthly heads as the first.
    desk.click(form, u"ckSiconfi"_s);
    desk.print(form, u"02"_s);
    QCOMPARE(desk.previews.back().sections.at(1).columns[3].parts[0].head, u"MÊS"_s);
}

void Annex02FormTest::freePeriodsHaveDates()
{
    AnnexDesk desk(u"RS"_s);
    TFrmRREO02 form(desk.dm);
    form.show();
    desk.choosePeriod(form, u"1"_s); // and thinks better of it
    desk.click(form, u"periodo"_s);
    form.findChild<TEvDateEdit *>(u"DtIni"_s)->setDateValue({2016, 11, 1});
    form.findChild<TEvDateEdit *>(u"DtFim"_s)->setDateValue({2016, 12, 31});
    desk.click(form, u"BtnImprimir"_s);

    const auto lines = desk.dm.store.LOAD_XML_DB(u"RREO_PER_ANEXO02_DES.XML"_s);
    QVERIFY(lines);
    // November and December are the sixth bimester reached by another road, so the books of that
    // bimester give the expected figures.
    QCOMPARE(differencesFromBooks(*lines, u"annex02_bimester6"_s), QString());
    const Section &page = desk.previews.at(0).sections.at(0);
    QCOMPARE(page.heading[4].text, u"PERIODO: De 01/11/2016 até 31/12/2016"_s);
    QCOMPARE(page.columns[4].parts[1].head, u"ATÉ 31/12/2016\n(d)"_s);
    QVERIFY(form.pdfPath().endsWith("/STN_RREO_ANX02.PDF"_L1)); // the first bimester's stays
    // Having chosen the first bimester and left it must store nothing under its name.
    QVERIFY(!desk.dm.store.XML_DB_EXISTE(u"BIM1_RREO_ANEXO02_SICONFI.XML"_s));
    QVERIFY(!desk.boxes.texts().join(u' ').contains("Portal"_L1));
}

void Annex02FormTest::asksForWhatIsMissing()
{
    AnnexDesk desk(u"RS"_s);
    TFrmRREO02 form(desk.dm);
    form.show();
    // Four presses meet four refusals in this order: no bimester, no month, a start date without
    // an end, an end before the start. None may reach a preview.
    desk.click(form, u"BtnImprimir"_s);
    desk.click(form, u"mes"_s);
    desk.click(form, u"BtnImprimir"_s);
    desk.click(form, u"periodo"_s);
    form.findChild<TEvDateEdit *>(u"DtIni"_s)->setDateValue({2016, 11, 1});
    desk.click(form, u"BtnImprimir"_s);
    form.findChild<TEvDateEdit *>(u"DtFim"_s)->setDateValue({2016, 10, 31});
    desk.click(form, u"BtnImprimir"_s);
    QCOMPARE(desk.boxes.texts(),
             QStringList({u"Especifique o Bimestre!"_s, u"Especifique o mês de referência!"_s,
                          u"Especifique a data inicial e/ou data final!"_s,
                          u"A data final é anterior à data inicial!"_s}));
    QVERIFY(desk.previews.empty());
}

// The intra-budget expense has a page of its own, with shares of its own total. The PDF keeps the standard
// one.
void Annex02FormTest::showsTheTreasurysLayout()
{
    AnnexDesk desk;
    TFrmRREO02 form(desk.dm);
    form.show();
    desk.click(form, u"ckSiconfi"_s);
    desk.print(form, u"1"_s);
    const std::vector<Section> &pages = desk.previews.at(0).sections;
    QCOMPARE(pages.size(), 2);
    QCOMPARE(pages[0].heading.back().text, u"EXECUÇÃO DA DESPESA"_s);
    QCOMPARE(pages[1].heading.back().text, u"*** EXECUÇÃO DA DESPESA - INTRA ***"_s);
    QCOMPARE(rowOf(pages[1], u"DESPESAS INTRA-ORÇAMENTÁRIAS (II)"_s),
             u"DESPESAS INTRA-ORÇAMENTÁRIAS (II)|566.000,00|566.000,00|556.200,00|556.200,00|100,00"
             "|9.800,00|90.600,00|90.600,00|100,00|475.400,00|0,00"_s);
    // 158,000 of this page's 556,200 is 28.41 %, and 26,000 of 90,600 is 28.70 %. Against the
    // whole 10,399,200 the first would be 1.52 %.
    QCOMPARE(rowOf(pages[1], u"ADMINISTRAÇÃO"_s),
             u"ADMINISTRAÇÃO|160.000,00|160.000,00|158.000,00|158.000,00|28,41|2.000,00|26.000,00|26.000,00"
             "|28,70|134.000,00|0,00"_s);
    QCOMPARE(pages[1].closing.size(), 4);
    QVERIFY(desk.dm.store.XML_DB_EXISTE(u"RREO_ANEXO02_SICONFI.XML"_s));
}

void Annex02FormTest::piauiHasItsOwnHeading()
{
    AnnexDesk desk(u"PI"_s);
    TFrmRREO02 form(desk.dm);
    form.show();
    desk.chooseOther(form, u"RG"_s);
    desk.click(form, u"ImpErrata"_s);
    desk.print(form, u"2"_s);
    const Section &page = desk.previews.at(0).sections.at(0);
    // textsOf sets a bar between the lines and puts a line's right-hand text straight behind its
    // left one, so the last entry ends in R$ 1.
    QCOMPARE(textsOf(page.heading),
             u"ANEXO XXVI|RELATÓRIO RESUMIDO DA EXECUÇÃO ORÇAMENTÁRIA|DEMONSTRATIVO DA EXECUÇÃO DAS DESPESAS "
             "POR FUNÇÃO/SUBFUNÇÃO|ORÇAMENTO FISCAL E DA SEGURIDADE SOCIAL|Referência:  Março - Abril/2016"
             "|PREFEITURA MUNICIPAL DE VILA EXEMPLO|PRAÇA DO EXEMPLO, 1  -  CNPJ: 11.111.111/0001-11R$ 1"_s);
    QCOMPARE(page.footer[0].right, u"Portaria Nº 553 de 2014"_s);
    QCOMPARE(page.footer[1].text, u"Nota de exemplo do Anexo II."_s);
}

// The reservation of February stands in the report when the education parameters want it; the entity's own
// option stays as it was, for all who work beside.
void Annex02FormTest::followsTheEducationOptionUnseen()
{
    AnnexDesk desk;
    Connection &year = desk.dm.Conexao();
    // The entity's option starts as null so that the last check can tell whether a run has written
    // to it.
    year.execute(u"UPDATE CADCLI SET RD_DESPESANIVEL = NULL"_s);
    TFrmRREO02 form(desk.dm);
    form.show();
    desk.print(form, u"1"_s);
    const double without = total(desk.dm, u"RREO_ANEXO02_DES.XML"_s, u"DEMP_ACUM"_s);
    year.execute(u"UPDATE PARAMEDU SET RD = 'T'"_s);
    // The same form prints again, so the education option has to be read at each run and not once
    // when the form opens.
    desk.print(form, u"1"_s);
    const double reserved =
        year.value(u"SELECT SUM(M.EMPENHADO) FROM MOV_EMPENHO M JOIN DESPES D ON D.PKEMP = M.PKEMP"
                   " WHERE D.TPEM = 'RD' AND M.DTMOV <= '2016-02-29'"_s)
            .toDouble();
    // Without a reservation in the sample, the sum below would hold even if the option did
    // nothing.
    QVERIFY(reserved > 0);
    QCOMPARE(without, 10399200.0);
    QCOMPARE(total(desk.dm, u"RREO_ANEXO02_DES.XML"_s, u"DEMP_ACUM"_s), without + reserved);
    QVERIFY(year.value(u"SELECT RD_DESPESANIVEL FROM CADCLI"_s).isNull());
}

// Kind, function, subfunction; budget, credits, liquidated in the period, committed to date.
void Annex02FormTest::thePublisherGetsEveryByte()
{
    // An underscore stands for a space, as the lines are split at spaces. Des lines go by
    // function, Dio lines by function and then by subfunction, so these tell their amounts twice,
    // as in Dio4_004 and Dio4_123. Committed, the Des lines make 9,843,000 and the Dio functions
    // 556,200, together the 10,399,200 of the other tests.
    const QByteArrayList lines = {"Des01001 515000 0 84000 496000",
                                  "Des04004 1620000 0 251500 1563000",
                                  "Des08008 90000 50000 14000 138000",
                                  "Des09009 620000 0 98000 614000",
                                  "Des10010 2920000 0 440000 2813000",
                                  "Des12012 2800000 30000 368000 2442000",
                                  "Des15015 1400000 100000 180000 1330000",
                                  "Des16016 80000 0 17000 17000",
                                  "Des25025 150000 0 24000 144000",
                                  "Des28028 295000 0 48000 286000",
                                  "Des99099 623900 -30000 0 0",
                                  "Des99997 410000 0 0 0",
                                  "Dio4_004 160000 0 26000 158000",
                                  "Dio4_123 160000 0 26000 158000",
                                  "Dio10010 170000 0 28000 168000",
                                  "Dio10301 170000 0 28000 168000",
                                  "Dio12012 210000 0 32000 208000",
                                  "Dio12361 210000 0 32000 208000",
                                  "Dio15015 8000 0 1200 5200",
                                  "Dio15451 8000 0 1200 5200",
                                  "Dio16016 6000 0 1400 5600",
                                  "Dio16482 6000 0 1400 5600",
                                  "Dio28028 12000 0 2000 11400",
                                  "Dio28843 12000 0 2000 11400"};

    AnnexDesk desk;
    TFrmRREO02 form(desk.dm);
    form.show();
    desk.print(form, u"1"_s);
    const QString path = desk.town.folder() + "VELT_8/PUBLICA/AN02-560.TXT"_L1;
    QCOMPARE(desk.boxes.shown.back().text, "Arquivo Gerado Com Sucesso!\r\n"_L1 + path);
    QCOMPARE(desk.boxes.shown.back().caption, u"Exportação de Arquivos"_s);

    QFile file(path);
    QVERIFY(file.open(QIODevice::ReadOnly));
    const QByteArray written = file.readAll();
    // The header opens with 5 + 80 + 16 = 101 bytes, then holds the day at 101 and again at 109,
    // and the hour and minute at 117. They are taken from the file for the expected header, since
    // a clock read here might already show the next minute.
    const QByteArray day = written.sliced(101, 8);
    const QByteArray minute = written.sliced(117, 4);
    const auto writtenAt = QDateTime::fromString(QString::fromLatin1(day + minute), u"ddMMyyyyHHmm"_s);
    // The header has no seconds, so a file just written may seem up to a minute old; two minutes
    // leave room for the run as well.
    QVERIFY(std::abs(writtenAt.secsTo(QDateTime::currentDateTime())) < 120);

    QByteArray expected = "00   " + QByteArray("PREFEITURA MUNICIPAL DE VILA EXEMPLO").leftJustified(80) +
                          "0000020160112575" + day + day + minute + day + "00001WIN" +
                          QByteArray("ADMINI").leftJustified(40) + "1" +
                          QByteArray("VILA EXEMPLO").leftJustified(40) + "2NN290220162902201601\r\n";
    for (const QByteArray &line : lines) {
        const QByteArrayList parts = line.split(' ');
        expected += "02" + QByteArray(parts[0]).replace('_', ' ') + "201602";
        for (const QByteArray &amount : parts.sliced(1)) {
            const bool negative = amount.startsWith('-');
            // The sign stands apart and the digits alone are filled up to fifteen: -30000 becomes
            // -000000000030000.
            expected += (negative ? '-' : '+') + amount.sliced(negative ? 1 : 0).rightJustified(15, '0');
        }
        expected += QByteArray(47, ' ') + "\r\n";
    }
    expected += "02ConSUPERAVIT      201602+000000000000000+000000000000000+000000000000000\r\n";

    const QByteArrayList records = written.split('\n');
    const QByteArrayList wanted = expected.split('\n');
    // The count is compared first, since the loop takes its index from the wanted records. Going
    // record by record shows the one that differs instead of the whole file.
    QCOMPARE(records.size(), wanted.size());
    for (int i = 0; i < wanted.size(); ++i)
        QCOMPARE(records[i], wanted[i]);
}

int main(int argc, char **argv)
{
    Annex02FormTest test;
    return runAsPublisher(test, argc, argv);
}

#include "annex02_form_test.moc"
