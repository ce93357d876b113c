/*
 * Prints annex 1 through its form, as a user would, and checks each place the result reaches:
 * stored datasets, preview, PDF, the publication table and the publisher's text file. AnnexDesk
 * supplies the town, the data module, the recorded messages and the previews. Options are clicked
 * before desk.print, which sets the period and runs the report, and everything is checked
 * afterwards.
 */
#include "rreo/annex01/URREO01.h"
#include "support/annex_desk.h"

#include <QCheckBox>

using namespace Qt::StringLiterals;

class Annex01FormTest : public QObject
{
    Q_OBJECT

private slots:
    void storesPrintsAndPublishes();
    void monthsHaveTheirOwnNames();
    void decemberMayCountWhatIsCommitted_data();
    void decemberMayCountWhatIsCommitted();
    void detailsIntraBudgetLinesOnDemand();
    void thePublisherGetsItsRecords();
};

// What the user sees, stores and publishes of the first bimester is the same table.
void Annex01FormTest::storesPrintsAndPublishes()
{
    AnnexDesk desk;
    // Queued before printing, because the boxes appear while desk.print is running.
    desk.boxes.answerWith({Answer::Yes});
    TFrmRREO01 form(desk.dm);
    form.show();
    desk.print(form, u"1"_s);

    QCOMPARE(desk.boxes.shown.size(), 2); // published, and the text file written
    QCOMPARE(desk.previews.size(), 1);
    const auto revenue = desk.dm.store.LOAD_XML_DB(u"RREO_ANEXO01_REC.XML"_s);
    // Revenue is read under its plain name and expense under its BIM1 name, so both kinds of
    // stored copy are covered.
    const auto expense = desk.dm.store.LOAD_XML_DB(u"BIM1_RREO_ANEXO01_DES_SICONFI.XML"_s);
    QVERIFY(revenue && expense);
    // The comparison gives an empty text when all agrees; otherwise the failure message lists the
    // differences.
    QCOMPARE(differencesFromBooks(*revenue, u"annex01_revenue_bimester1"_s), QString());
    QCOMPARE(differencesFromBooks(*expense, u"annex01_expense_bimester1"_s), QString());
    QVERIFY(QFile::exists(form.pdfPath()));
    QCOMPARE(desk.dm.Conexao()
                 .value(u"SELECT PERIODO FROM TAB_TRANSP_WEB WHERE CODIGOREL = 'RREO_ANX1'"_s)
                 .toString(),
             u"1 - Janeiro - Fevereiro"_s);
}

void Annex01FormTest::monthsHaveTheirOwnNames()
{
    AnnexDesk desk(u"RS"_s);
    TFrmRREO01 form(desk.dm);
    form.show();
    // From here the period is a month, so 11 means November; as a bimester it would not exist.
    desk.click(form, u"OptMes"_s);
    desk.print(form, u"11"_s);
    QVERIFY(desk.dm.store.XML_DB_EXISTE(u"RREO_MES_ANEXO01_REC.XML"_s));
    QVERIFY(desk.dm.store.XML_DB_EXISTE(u"BIM11_RREO_ANEXO01_REC_SICONFI.XML"_s));
    // A monthly run must not write the bimester's dataset, or it would replace what was stored for
    // that period.
    QVERIFY(!desk.dm.store.XML_DB_EXISTE(u"RREO_ANEXO01_REC.XML"_s));
    QVERIFY(form.pdfPath().endsWith("STN_RREO_ANX0111.PDF"_L1));
    // Section 0 is revenue and section 1 is expense; the columns checked are those whose heads
    // change from bimester to month.
    const Section &revenue = desk.previews.at(0).sections.at(0);
    QCOMPARE(revenue.heading[3].text, u"PERIODO: NOVEMBRO 2016"_s);
    QCOMPARE(revenue.columns[3].parts[0].head, u"NO MÊS\n(b)"_s);
    QCOMPARE(revenue.columns[3].parts[2].head, u"JAN A NOV 2016\n(c)"_s);
    QCOMPARE(desk.previews.at(0).sections.at(1).columns[7].head, u"PAGAS ATÉ\nO MÊS\n(j)"_s);
}

void Annex01FormTest::decemberMayCountWhatIsCommitted_data()
{
    QTest::addColumn<QString>("state");
    QTest::addColumn<QString>("expense");
    // The cells of one printed row, joined by bars. The two states differ in the seventh cell
    // alone: 70.000,00 here and 908.000,00 for Mato Grosso do Sul.
    QTest::newRow("most states") << u"GO"_s
                                 << u"PESSOAL E ENCARGOS SOCIAIS|4.840.000,00|4.910.000,00|70.000,00"
                                    "|4.896.000,00|14.000,00|70.000,00|4.896.000,00|14.000,00|4.862.000,00"
                                    "|0,00"_s;
    QTest::newRow("Mato Grosso do Sul") << u"MS"_s
                                        << u"PESSOAL E ENCARGOS SOCIAIS|4.840.000,00|4.910.000,00|70.000,00"
                                           "|4.896.000,00|14.000,00|908.000,00|4.896.000,00|14.000,00"
                                           "|4.862.000,00|0,00"_s;
}

void Annex01FormTest::decemberMayCountWhatIsCommitted()
{
    QFETCH(QString, state);
    QFETCH(QString, expense);
    AnnexDesk desk(state);
    // Set for both states, yet it changes the amounts just for MS, where the check box is hidden.
    // Elsewhere the box is offered, and here it stays as it was.
    desk.dm.Conexao().execute(u"UPDATE PARAMORC SET EMPENHADOSTN = 'S'"_s);
    TFrmRREO01 form(desk.dm);
    form.show();
    desk.print(form, u"6"_s);
    QCOMPARE(form.findChild<QCheckBox *>(u"chValor"_s)->isHidden(), state == "MS"_L1);
    QCOMPARE(rowOf(desk.previews.at(0).sections.at(1), u"PESSOAL E ENCARGOS SOCIAIS"_s), expense);
}

void Annex01FormTest::detailsIntraBudgetLinesOnDemand()
{
    AnnexDesk desk;
    TFrmRREO01 form(desk.dm);
    form.show();
    // Affects expense alone: revenue is still compared with the same book as in a plain run,
    // expense with a detailed one.
    desk.click(form, u"chDespIntra"_s);
    desk.print(form, u"1"_s);
    const auto revenue = desk.dm.store.LOAD_XML_DB(u"RREO_ANEXO01_REC.XML"_s);
    const auto expense = desk.dm.store.LOAD_XML_DB(u"RREO_ANEXO01_DES.XML"_s);
    QVERIFY(revenue && expense);
    QCOMPARE(differencesFromBooks(*revenue, u"annex01_revenue_bimester1"_s), QString());
    QCOMPARE(differencesFromBooks(*expense, u"annex01_expense_detailed_bimester1"_s), QString());
}

void Annex01FormTest::thePublisherGetsItsRecords()
{
    AnnexDesk desk;
    TFrmRREO01 form(desk.dm);
    form.show();
    desk.print(form, u"1"_s);
    QFile file(desk.town.folder() + "VELT_8/PUBLICA/AN01-560.TXT"_L1);
    QVERIFY(file.open(QIODevice::ReadOnly));
    // Lines end in \r\n, so splitting at \n leaves a \r on every record and an empty item after
    // the last one.
    const QByteArrayList records = file.readAll().split('\n');
    // Current revenue: 10,215,200 expected, 1,615,900 received.
    QCOMPARE(records.at(1),
             "01Rec410000000      201602+000000010215200+000000001615900" + QByteArray(16, ' ') + '\r');
    // Current expense: 9,300,000 and 80,000 more budgeted, 1,417,500 liquidated, 9,119,000 committed.
    const auto expense =
        std::ranges::find_if(records, [](const QByteArray &record) { return record.startsWith("01Des"); });
    QCOMPARE(*expense, "01Des3000000        201602+000000009300000+000000000080000+000000001417500"
                       "+000000009119000\r");
    // The last record, just before the empty item. It is written even when all its amounts are
    // zero.
    QCOMPARE(records.at(records.size() - 2),
             "01ConSUPERAVIT      201602+000000000000000+000000000000000+000000000000000\r");
    QVERIFY(records.back().isEmpty());
}

int main(int argc, char **argv)
{
    Annex01FormTest test;
    return runAsPublisher(test, argc, argv);
}

#include "annex01_form_test.moc"
