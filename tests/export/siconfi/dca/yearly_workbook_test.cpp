/*
 * Fills a sample of the yearly workbook through the form and compares the sheets with the expected
 * books. fill() sets the path, ticks the export and clicks the button; filled() then reads one
 * sheet back as a table of codes and amounts, which differencesFromBooks() compares. A difference
 * comes back as text, so an empty string means agreement. Messages are caught by the desk and
 * checked in the order they were shown.
 */
#include "export/siconfi/dca/form/TFrmAnexo101siconfi.h"
#include "platform/workbook/workbook.h"
#include "support/annex_desk.h"
#include "support/test_office.h"

#include <QCheckBox>
#include <QElapsedTimer>
#include <QLineEdit>

using namespace Qt::StringLiterals;

// The yearly workbook from its form, in the real spreadsheet program, held against the town's books.
class YearlyWorkbookTest : public QObject
{
    Q_OBJECT

private slots:
    void everySheetAgreesWithTheBooks();
    void theWorkbookIsLeftAsItWasWhenARelationIsMissing();
    void aQdccWorkbookHasNoBalanceSheet();

private:
    void fill(AnnexDesk &desk, const QString &path) const;

    TestOffice m_office;
};

namespace {

// The rows that take amounts, by their codes; the others are formulas.
Table filled(Workbook &workbook, const QString &annex)
{
    workbook.select(u"DCA-Anexo "_s + annex);
    std::vector<Field> fields{{u"CODIGO"_s}};
    for (const QString &column : {u"B"_s, u"C"_s, u"D"_s, u"E"_s, u"F"_s})
        fields.push_back({column, FieldType::Float});
    Table table(fields);
    for (const QStringList &row : workbook.contents(u"A1"_s, workbook.usedRows(), 6)) {
        // "(Intra" with its bracket finds "(Intraorçamentárias)" but not "(Exceto
        // Intraorçamentárias)". Such rows have no code and go by the name intra.
        const bool intra = row[0].contains("(Intra"_L1);
        if ((!intra && !row[0].contains(" - "_L1)) || row[1].startsWith(u'='))
            continue;
        // The code is what stands before the first " - ": "3.1.90.11.00.00 - Vencimentos" gives
        // 3.1.90.11.00.00.
        std::vector<QVariant> values{intra ? u"intra"_s : row[0].section(u" - "_s, 0, 0)};
        bool hasAmounts = false;
        for (const QString &value : row.sliced(1)) {
            values.emplace_back(value.toDouble()); // 0 for a formula
            hasAmounts = hasAmounts || value.toDouble() != 0;
        }
        // The filling writes zeros into rows without amounts. They are dropped here, so the table
        // holds just the rows with something to compare.
        if (hasAmounts)
            table.appendRow(values);
    }
    return table;
}

} // namespace

void YearlyWorkbookTest::fill(AnnexDesk &desk, const QString &path) const
{
    TFrmAnexo101siconfi form(desk.dm);
    form.show();
    form.findChild<QLineEdit *>(u"edCaminho"_s)->setText(path);
    form.findChild<QCheckBox *>(u"chExportar"_s)->setChecked(true);
    AnnexDesk::click(form, u"btncalcula"_s);
}

void YearlyWorkbookTest::everySheetAgreesWithTheBooks()
{
    AnnexDesk desk;
    const QString path = m_office.sample(u"siconfi-dca-2016.xls"_s);
    openWorkbook(path); // the program is up when the clock starts
    QElapsedTimer clock;
    clock.start();
    fill(desk, path);
    QCOMPARE(desk.boxes.shown.size(), 2U);
    QVERIFY2(desk.boxes.texts().first().endsWith("Clique em OK para visualizar a Planilha."_L1),
             qUtf8Printable(desk.boxes.texts().first()));
    QVERIFY(clock.elapsed() < 10'000); // cell by cell it takes longer

    const auto workbook = openWorkbook(path);
    for (const QString &annex : {u"I-AB"_s, u"I-C"_s, u"I-D"_s, u"I-E"_s, u"I-F"_s, u"I-G"_s, u"I-HI"_s}) {
        // The annex stands on both sides so that a failure tells which sheet differs.
        QCOMPARE(annex + differencesFromBooks(filled(*workbook, annex), u"dca_"_s + annex), annex);
    }
    // What the workbook adds up itself: assets are liabilities with the town's own wealth.
    workbook->select(u"DCA-Anexo I-AB"_s);
    QCOMPARE(workbook->number(u"B21"_s), workbook->number(u"B293"_s));
    QVERIFY(workbook->number(u"B21"_s) > 0);

    // Still open with its values: filling it again changes none of them, and the user is told.
    workbook->select(u"DCA-Anexo I-D"_s);
    // Written between the two fillings and different from the books, so an overwritten cell would
    // show. The sheet already has amounts, which is what makes the second filling pass it over.
    workbook->write(u"B30"_s, 12.34);
    desk.boxes.shown.clear();
    fill(desk, path);
    QVERIFY(desk.boxes.texts().at(1).contains(u"[Anexo I-D] não foi preenchida: já tinha valores"_s));
    QCOMPARE(workbook->number(u"B30"_s), 12.34);
}

void YearlyWorkbookTest::theWorkbookIsLeftAsItWasWhenARelationIsMissing()
{
    AnnexDesk desk;
    // Has to happen before fill() opens the form and exports. An empty relation counts as a
    // missing one.
    desk.dm.Conexao().execute(u"UPDATE RECTAB SET CONTA_SICONFI = '' WHERE CODRE = '1112.02.00.00'"_s);
    const QString path = m_office.sample(u"siconfi-dca-2016.xls"_s);
    desk.boxes.answerWith({Answer::No});
    fill(desk, path);
    QCOMPARE(desk.boxes.shown.size(), 1U);
    const QString text = desk.boxes.texts().first();
    QVERIFY2(text.startsWith(u"Existem Contas sem Relacionamento no Anexo 1-C, Exportação Cancelada!"_s),
             qUtf8Printable(text));
    QVERIFY(text.contains("1112.02.00.00 - "_L1));
    // This code still has its relation, so the message must name the accounts at fault and not the
    // whole list.
    QVERIFY(!text.contains("1112.08.00.00"_L1));
}

void YearlyWorkbookTest::aQdccWorkbookHasNoBalanceSheet()
{
    AnnexDesk desk;
    const QString path = m_office.sample(u"siconfi-qdcc-2016.xls"_s);
    fill(desk, path);
    QVERIFY(desk.boxes.texts().first().contains("[Anexo 1-AB]"_L1));
    const auto workbook = openWorkbook(path);
    // filled() leaves out rows without amounts: an empty table means that no amount is in the
    // sheet, while I-D below is filled as usual.
    QVERIFY(filled(*workbook, u"I-AB"_s).isEmpty());
    QVERIFY(filled(*workbook, u"I-HI"_s).isEmpty());
    QCOMPARE(differencesFromBooks(filled(*workbook, u"I-D"_s), u"dca_I-D"_s), QString());
}

QTEST_MAIN(YearlyWorkbookTest)
#include "yearly_workbook_test.moc"
