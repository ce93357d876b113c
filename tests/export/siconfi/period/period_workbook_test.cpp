/*
 * Checks how the heading of a workbook decides what it is and which annexes it has.
 * periodWorkbook() takes the report, the power and the period as text and gives nothing for a
 * heading it does not know; shown() turns either outcome into one string to compare. The last test
 * takes its headings from real sample files through readHeading().
 */
#include "export/siconfi/period/period_workbook.h"
#include "platform/workbook/workbook.h"
#include "support/test_office.h"

#include <QTest>

using namespace Qt::StringLiterals;

class PeriodWorkbookTest : public QObject
{
    Q_OBJECT
private slots:
    void knowsTheSheetsOfEachWorkbook_data();
    void knowsTheSheetsOfEachWorkbook();
    void refusesOtherWorkbooks();
    void readsTheFirstSheet();
};

namespace {

QString shown(const std::optional<PeriodWorkbook> &workbook)
{
    // A refusal gets a word of its own, so it cannot be mistaken for a workbook without annexes.
    if (!workbook)
        return u"refused"_s;
    QStringList annexes;
    for (const int annex : workbook->annexes())
        annexes << QString::number(annex);
    return annexes.join(u' ');
}

} // namespace

void PeriodWorkbookTest::knowsTheSheetsOfEachWorkbook_data()
{
    QTest::addColumn<QString>("report");
    QTest::addColumn<QString>("period");
    QTest::addColumn<QString>("annexes");
    const auto row = [](const QString &report, const QString &period, const QString &annexes) {
        QTest::newRow(qUtf8Printable(report + u' ' + period)) << report << period << annexes;
    };
    row(u"RELATÓRIO"_s, u"5º bimestre"_s, u"1 2 3 4 5 6 7 13 14"_s);
    // Annexes 9, 10 and 11 come with the sixth bimestre alone, and the simplified report leaves
    // them out even then.
    row(u"RELATÓRIO"_s, u"6º bimestre"_s, u"1 2 3 4 5 6 7 9 10 11 13 14"_s);
    row(u"RELATÓRIO SIMPLIFICADO"_s, u"3º bimestre"_s, u"1 2 3 4 5 6 7 13 14"_s);
    // In the simplified report the 4th bimestre has annexes 1 and 2, where the 3rd and 6th have
    // the longer list.
    row(u"RELATÓRIO SIMPLIFICADO"_s, u"4º bimestre"_s, u"1 2"_s);
    row(u"RELATÓRIO SIMPLIFICADO"_s, u"6º bimestre"_s, u"1 2 3 4 5 6 7 13 14"_s);
    row(u"RELATÓRIO"_s, u"2º quadrimestre"_s, u"1 2 3 4 6"_s);
    // Annex 5 belongs to the last period of the year, be it the third quadrimestre or the second
    // semestre.
    row(u"RELATÓRIO"_s, u"3º quadrimestre"_s, u"1 2 3 4 5 6"_s);
    row(u"RELATÓRIO"_s, u"1º semestre"_s, u"1 2 3 4 6"_s);
    row(u"RELATÓRIO"_s, u"2º semestre"_s, u"1 2 3 4 5 6"_s);
    row(u"RELATÓRIO Legislativo"_s, u"2º quadrimestre"_s, u"1"_s);
    row(u"RELATÓRIO Legislativo"_s, u"3º quadrimestre"_s, u"1 5 6"_s);
    row(u"RELATÓRIO Legislativo"_s, u"1º semestre"_s, u"1"_s);
    row(u"RELATÓRIO Legislativo"_s, u"2º semestre"_s, u"1 5 6"_s);
}

void PeriodWorkbookTest::knowsTheSheetsOfEachWorkbook()
{
    QFETCH(QString, report);
    QFETCH(QString, period);
    // One text serves as both report and power, so "RELATÓRIO Legislativo" is recognised as a
    // report by its first word and as the chamber's by its second.
    QTEST(shown(periodWorkbook({.report = report, .power = report, .period = u"Período: "_s + period})),
          "annexes");
}

void PeriodWorkbookTest::refusesOtherWorkbooks()
{
    QCOMPARE(shown(periodWorkbook({u"BALANÇO"_s, {}, u"Período: 1º bimestre"_s})), u"refused"_s);
    // What was chosen before would be filled into the wrong workbook.
    QCOMPARE(shown(periodWorkbook({u"RELATÓRIO"_s, {}, u"PERÍODO: 1º BIMESTRE"_s})), u"refused"_s);
    QCOMPARE(shown(periodWorkbook({u"RELATÓRIO"_s, {}, u"Período: 7º bimestre"_s})), u"refused"_s);
}

void PeriodWorkbookTest::readsTheFirstSheet()
{
    const TestOffice office;
    const auto workbook = openWorkbook(office.sample(u"siconfi-bimestre-6.xls"_s));
    // Selected on purpose: readHeading() has to go back to the first sheet whichever one is
    // current.
    workbook->select(u"RREO-Anexo 14"_s); // whose own title speaks of a simplified statement
    const auto found = periodWorkbook(readHeading(*workbook));
    // The index counts from 0, so the sixth bimestre is 5.
    QCOMPARE(found->index, 5);
    QVERIFY(!found->simplified);

    const auto chamber = openWorkbook(office.sample(u"siconfi-rgf-camara.xls"_s));
    QCOMPARE(shown(periodWorkbook(readHeading(*chamber))), u"1 5 6"_s);
}

QTEST_GUILESS_MAIN(PeriodWorkbookTest)
#include "period_workbook_test.moc"
