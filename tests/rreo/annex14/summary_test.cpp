/*
 * Checks the summary that summaryOf builds from the results of the other annexes, and the cells
 * that the Treasury's and the Maranhão court's workbooks take from it. The fixture gives its
 * sources distinct amounts, so a number in the summary points to where it came from. Further tests
 * take results, rows or columns away, try targets without a meaningful share, and convert to
 * thousands. No form or database is involved: tables go in, and tables or cells come out.
 */
#include "rreo/annex14/outputs/siconfi.h"
#include "rreo/annex14/outputs/tce_ma.h"
#include "rreo/annex14/summary.h"
#include "support/other_results.h"
#include "support/paper_workbook.h"

#include <QTest>

using namespace Qt::StringLiterals;

class SummaryTest : public QObject
{
    Q_OBJECT

private slots:
    void everyLineComesFromItsAnnex_data();
    void everyLineComesFromItsAnnex();
    void whatIsNotThereIsZero();
    void targetsThatAreMissedHaveNoShare_data();
    void targetsThatAreMissedHaveNoShare();
    void sharesStayInThousands();
    void itsReadersGetTheirCells();
};

namespace {

// What the columns of amounts hold, from PREV_INICIAL to SALDO.
std::vector<double> amountsOf(const Table &summary, int number)
{
    // An ORDEM that is absent gives an empty list and one that occurs twice gives twelve amounts.
    // Comparing with six values therefore also proves that the line exists exactly once.
    std::vector<double> amounts;
    for (const int line : summary.rows()) {
        if (summary.integer(line, u"ORDEM") != number)
            continue;
        for (const QStringView column :
             {u"PREV_INICIAL", u"PREV_ATUAL", u"PERIODO", u"ACUMULADA", u"PERC", u"SALDO"})
            amounts.push_back(summary.amount(line, column));
    }
    return amounts;
}

Table summaryWith(const QString &name, const Table &result)
{
    // Works on its own set of results, so replacing one table here does not reach the other tests.
    OtherResults results = otherResults();
    results[name] = result;
    return summaryOf(results, 2016, 6);
}

} // namespace

void SummaryTest::everyLineComesFromItsAnnex_data()
{
    QTest::addColumn<std::vector<double>>("amounts");
    const std::map<int, std::vector<double>> lines{
        {2, {0, 0, 0, 101, 0, 0}},
        {3, {0, 0, 0, 102, 0, 0}},
        {4, {0, 0, 103, 104, 0, 0}},
        {5, {0, 0, 113, 114, 0, 0}},
        {6, {0, 0, 0, 124, 0, 0}},
        {11, {0, 0, 0, 131, 0, 0}},
        {12, {0, 0, 0, 132, 0, 0}},
        {13, {0, 0, 0, 133, 0, 0}},
        {14, {0, 0, 134, 135, 0, 0}},
        {15, {0, 0, 136, 137, 0, 0}},
        {16, {0, 0, 0, 138, 0, 0}},
        {17, {0, 0, 0, 142, 0, 0}},
        {20, {0, 0, 151, 152, 0, 0}},
        {21, {0, 0, 136, 137, 0, 0}},
        {30, {0, 0, 0, 316, 0, 0}},
        {46, {0, 0, 401, 402, 0, 0}},
        {47, {0, 0, 411, 412, 0, 0}},
        {48, {0, 0, 421, -422, 0, 0}},
        {50, {800, 0, 0, 502, 62.75, 0}},
        {51, {3, 0, 0, 2, 66.6667, 0}},
        {60, {303.3, -303.3, 404.4, 505.5, 0, 0}},
        {61, {300.3, -300.3, 400.4, 500.5, 0, 0}},
        {62, {3, -3, 4, 5, 0, 0}},
        {65, {3030, -3030, 4040, 5050, 0, 0}},
        {66, {3000, -3000, 4000, 5000, 0, 0}},
        {67, {30, -30, 40, 50, 0, 0}},
        {70, {3333.3, -3333.3, 4444.4, 5555.5, 0, 0}},
        {80, {0, 0, 0, 801, 25, 27.5}},
        {81, {0, 0, 0, 802, 60, 61.25}},
        {90, {0, 0, 0, 902, 0, 903}},
        {91, {0, 0, 0, 911, 0, 913}},
        {105, {1001, 1002, 1003, 0, 0, 0}}, // the projection ends before its 35th year
        {106, {1, 2, 3000, 0, 0, 0}},
        {107, {1000, 1000, -1997, 0, 0, 0}},
        {120, {0, 0, 0, 1101, 0, 1102}},
        {121, {0, 0, 0, 1111, 0, 1112}},
        {130, {0, 0, 0, 1201.4, 15, 18.5}},
    };
    const Table summary = summaryOf(otherResults(), 2016, 6);
    QCOMPARE(summary.count(), 50);
    for (const int line : summary.rows()) {
        // The cases are taken from the summary itself, not from the map. A line that the map does
        // not list is still tested and must hold six zeros.
        const int number = summary.integer(line, u"ORDEM");
        const auto found = lines.find(number);
        QTest::addRow("%d", number) << (found == lines.end() ? std::vector<double>(6) : found->second);
    }
}

void SummaryTest::everyLineComesFromItsAnnex()
{
    QFETCH(std::vector<double>, amounts);
    const int line = QByteArray(QTest::currentDataTag()).toInt();
    QCOMPARE(amountsOf(summaryOf(otherResults(), 2016, 6), line), amounts);
}

void SummaryTest::whatIsNotThereIsZero()
{
    const std::vector<double> nothing(6);
    OtherResults results = otherResults();
    results.remove(u"RREO_ANEXO05_METAFISCAL"_s);
    results.remove(u"RREO_ANEXO10"_s);
    const Table summary = summaryOf(results, 2016, 6);
    // The result 502 remains although its target is gone. With a target of 0 there is nothing to
    // divide by, so the share is 0 too.
    QCOMPARE(amountsOf(summary, 50), std::vector<double>({0, 0, 0, 502, 0, 0}));
    QCOMPARE(amountsOf(summary, 105), nothing);

    const Table education = storedTable(u"SEQ ACUMULADO APLICADO"_s, {{2, 802, 61}});
    QCOMPARE(amountsOf(summaryWith(u"RREO_ANEXO08_MDE"_s, education), 80), nothing);
    // Here the row exists but the table has no SALDO column. Only that amount becomes zero, and
    // 902.55 is kept with its cents.
    const Table withoutBalance = storedTable(u"ORDEM ACUMULADA"_s, {{1, 902.55}});
    QCOMPARE(amountsOf(summaryWith(u"RREO_ANEXO09_R"_s, withoutBalance), 90),
             std::vector<double>({0, 0, 0, 902.55, 0, 0}));
}

void SummaryTest::targetsThatAreMissedHaveNoShare_data()
{
    QTest::addColumn<double>("result");
    QTest::addColumn<double>("target");
    // A share needs a result and a target that are both above zero. The case with both negative
    // matters most: -5 / -10 would give a believable 50 %, although a deficit was planned and
    // made.
    QTest::newRow("deficit") << -5.0 << 10.0;
    QTest::newRow("planned deficit") << 5.0 << -10.0;
    QTest::newRow("both") << -5.0 << -10.0;
    QTest::newRow("no target") << 5.0 << 0.0;
}

void SummaryTest::targetsThatAreMissedHaveNoShare()
{
    QFETCH(double, result);
    QFETCH(double, target);
    OtherResults results = otherResults();
    results[u"RREO_ANEXO05_METAFISCAL"_s] = storedTable(u"VALOR"_s, {{target}});
    results[u"RREO_ANEXO05_AUX"_s] = storedTable(u"SEQ BIM_ATUAL"_s, {{10, result}});
    QCOMPARE(amountsOf(summaryOf(results, 2016, 6), 50), std::vector<double>({target, 0, 0, result, 0, 0}));
}

void SummaryTest::sharesStayInThousands()
{
    const Table page = summaryInThousands(summaryOf(otherResults(), 2016, 6));
    QCOMPARE(amountsOf(page, 50), std::vector<double>({0.8, 0, 0, 0.502, 62.75, 0}));
    QCOMPARE(amountsOf(page, 80), std::vector<double>({0, 0, 0, 0.801, 25, 27.5}));
    QCOMPARE(amountsOf(page, 90), std::vector<double>({0, 0, 0, 0.902, 0, 0.903}));
    QCOMPARE(amountsOf(page, 130), std::vector<double>({0, 0, 0, 1.2014, 15, 18.5}));
}

void SummaryTest::itsReadersGetTheirCells()
{
    const Table summary = summaryOf(otherResults(), 2016, 6);
    PaperWorkbook treasury;
    // The sheet may already be filled. The 1000 must give way to 300.3, as the expected row 88
    // shows.
    treasury.cells[u"B88"_s] = 1000; // of an earlier run
    annex14::siconfiCells(summary).applyTo(treasury);
    // The totals go out as formulas over the rows below them, so the workbook adds them up itself
    // and no amount is written there.
    QCOMPARE(treasury.text(u"B20"_s), u"=B21+B22+B23+B24+B25"_s);
    QCOMPARE(treasury.text(u"B26"_s), u"=B27+B28+B29+B30+B31+B32+B33"_s);
    const std::map<int, QString> treasuryRows{{21, u"B21=101"_s},
                                              {33, u"B33=142"_s},
                                              {43, u"B43=137"_s},
                                              {52, u"B52=316"_s},
                                              {66, u"B66=402"_s},
                                              {77, u"B77=800 C77=502 D77=62.75"_s},
                                              {88, u"B88=300.3 C88=-300.3 D88=400.4 E88=500.5"_s},
                                              {94, u"B94=30 C94=-30 D94=40 E94=50"_s},
                                              {107, u"B107=801 C107=25 D107=27.5"_s},
                                              {119, u"B119=902 C119=903"_s},
                                              {134, u"B134=1001 C134=1002 D134=1003 E134=0"_s},
                                              {146, u"B146=1111 C146=1112"_s},
                                              {156, u"B156=1201.4 C156=15 D156=18.5"_s},
                                              {165, u"B165=0"_s}};
    for (const auto &[row, cells] : treasuryRows)
        QCOMPARE(treasury.row(row), cells);

    PaperWorkbook court;
    annex14::tceMaCells(summary, u"FONTE"_s).applyTo(court);
    const std::map<int, QString> courtRows{{11, u"B11=101"_s},
                                           {37, u"B37=412"_s},
                                           {44, u"B44=800 C44=502"_s},
                                           {56, u"B56=30 C56=-30 D56=40 E56=50"_s},
                                           {63, u"B63=801 E63=27.5"_s},
                                           {68, QString()}, // credit operations have no place there
                                           {76, u"B76=1001 C76=1002 D76=1003 E76=0"_s},
                                           {80, u"C80=1101 E80=1102"_s},
                                           {86, u"B86=1201.4 C86=15 E86=18.5"_s},
                                           {89, u"B89=0"_s},
                                           {90, u"A90=FONTE"_s}};
    for (const auto &[row, cells] : courtRows)
        QCOMPARE(court.row(row), cells);
}

QTEST_GUILESS_MAIN(SummaryTest)
#include "summary_test.moc"
