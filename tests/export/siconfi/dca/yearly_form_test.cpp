/*
 * Works the form of the yearly accounts as its user would and checks the report, the questions and
 * the refusals. run() opens a new form for each pass, sets its options and clicks btncalcula. The
 * desk keeps the store, the previews and the messages from one pass to the next, so a later run
 * finds what an earlier one has stored and asks before calculating again.
 */
#include "export/siconfi/dca/form/TFrmAnexo101siconfi.h"
#include "support/annex_desk.h"

#include <QCheckBox>
#include <QLineEdit>

using namespace Qt::StringLiterals;

class YearlyFormTest : public QObject
{
    Q_OBJECT

private slots:
    void printsTheAccountsWithoutAWorkbook();
    void keepsWhatIsStoredUntilAskedToCalculate();
    void doesNothingBeforeTheYearIsClosed();
    void saysThatTheWorkbookIsMissing();
    void aWorkbookThatIsThereIsFilled();

private:
    static void run(AnnexDesk &desk, bool prints = true)
    {
        TFrmAnexo101siconfi form(desk.dm);
        form.show();
        form.findChild<QCheckBox *>(u"chPrint"_s)->setChecked(prints);
        // A run either prints or exports, never both, so each test sees the messages of one way
        // only.
        form.findChild<QCheckBox *>(u"chExportar"_s)->setChecked(!prints);
        // Names a file that doesn't exist, which leaves chExportar as it was just set.
        form.findChild<QLineEdit *>(u"edCaminho"_s)->setText(u"/nenhuma.xls"_s);
        AnnexDesk::click(form, u"btncalcula"_s);
    }

    // The amounts of the row with that code.
    static QString amounts(const Section &section, const QString &code)
    {
        // Cuts off the first two cells of the row and keeps the amounts, still joined by bars.
        return rowOf(section, code).section(u'|', 2);
    }
};

// Adding up expense.sql and carried-over.sql gives these.
void YearlyFormTest::printsTheAccountsWithoutAWorkbook()
{
    AnnexDesk desk;
    run(desk);
    QVERIFY(desk.boxes.shown.empty());
    QCOMPARE(desk.previews.size(), 1U);
    const std::vector<Section> &sections = desk.previews.front().sections;
    QCOMPARE(sections.size(), 9U);
    QCOMPARE(
        textsOf(sections[3].heading),
        u"PREFEITURA MUNICIPAL DE VILA EXEMPLO|ANEXO I-D|Quadro dos Dados Contábeis Consolidados Municipais"
        "|UF: GOIÁS|Municipio: VILA EXEMPLO|Exercício de 2016"
        "|BALANÇO ORÇAMENTÁRIO - RECEITAS E DESPESAS ORÇAMENTÁRIAS - CATEGORIA"_s);
    QCOMPARE(amounts(sections[2], u"1112.02.00.00"_s), u"560.000,00"_s);
    // The fourth amount is the first less the second, 156.000 - 156.000 = 0, and the fifth is the
    // second less the third, 156.000 - 142.000 = 14.000. The same holds for the functions below:
    // 2.924.000 - 2.893.000 = 31.000.
    QCOMPARE(amounts(sections[3], u"3.1.90.13"_s), u"156.000,00|156.000,00|142.000,00|0,00|14.000,00"_s);
    QCOMPARE(amounts(sections[4], u"10"_s), u"2.924.000,00|2.893.000,00|2.833.000,00|31.000,00|60.000,00"_s);
    // What one entity pays to another is in the total of the functions, as it is in that of the natures.
    QCOMPARE(amounts(sections[4], {}), u"585.200,00|584.800,00|584.800,00|400,00|0,00"_s);
    QCOMPARE(amounts(sections[6], u"10"_s), u"20.000,00|4.000,00|15.000,00|0,00"_s);
}

void YearlyFormTest::keepsWhatIsStoredUntilAskedToCalculate()
{
    AnnexDesk desk;
    run(desk);
    // One cent is enough to tell old figures from new ones: 36.000,00 becomes 36.000,01 only where
    // the books were read again.
    desk.dm.Conexao().execute(
        u"UPDATE RECEIT SET VAREC = VAREC + 0.01 WHERE FICHA = 6 AND DTLAN < '2016-02-01'"_s);
    // Two answers serve three runs, because the first run finds nothing stored and doesn't ask.
    // The second keeps the old figures, the third calculates.
    desk.boxes.answerWith({Answer::No, Answer::Yes});
    run(desk);
    run(desk);
    QCOMPARE(desk.boxes.texts(), QStringList(2, u"Deseja recalcular Relatório?"_s));
    QStringList collected;
    for (const Report &report : desk.previews)
        collected << amounts(report.sections[2], u"1122.90.00.00"_s);
    QCOMPARE(collected, (QStringList{u"36.000,00"_s, u"36.000,00"_s, u"36.000,01"_s}));
}

void YearlyFormTest::doesNothingBeforeTheYearIsClosed()
{
    AnnexDesk desk;
    // Takes both closing entries away from entity 3 alone, so the message may name only that one.
    desk.dm.Conexao().execute(u"DELETE FROM CONDIA_TCE WHERE IE IN (33, 34) AND UG = 3"_s);
    run(desk);
    QCOMPARE(desk.boxes.shown.size(), 1U);
    QVERIFY(desk.boxes.texts().first().contains("Entidade(s): (3) !"_L1));
    QVERIFY(desk.previews.empty());
    // The check comes before the calculation, so no table may have been stored either.
    QVERIFY(!desk.dm.store.XML_DB_EXISTE(u"a1_101Re.XML"_s));
}

void YearlyFormTest::saysThatTheWorkbookIsMissing()
{
    AnnexDesk desk;
    run(desk, false);
    // The whole list is compared, so this must be the only message, and it has to show the path
    // that was tried.
    QCOMPARE(desk.boxes.texts(),
             QStringList{u"Arquivo da Planilha SICONFI:\r\n(/nenhuma.xls)\r\nNão Encontrado, "
                         "Verfique!\r\nExportação Cancelada!"_s});
}

// Before the path is left, so that a click on the option doesn't take it back.
void YearlyFormTest::aWorkbookThatIsThereIsFilled()
{
    AnnexDesk desk;
    TFrmAnexo101siconfi form(desk.dm);
    const auto *exports = form.findChild<QCheckBox *>(u"chExportar"_s);
    QVERIFY(!exports->isChecked());
    // The test program itself serves as a file that surely exists. Its presence alone ticks the
    // option; the content isn't looked at until an export runs.
    form.findChild<QLineEdit *>(u"edCaminho"_s)->setText(QCoreApplication::applicationFilePath());
    QVERIFY(exports->isChecked());
}

QTEST_MAIN(YearlyFormTest)
#include "yearly_form_test.moc"
