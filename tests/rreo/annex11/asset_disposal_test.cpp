#include "rreo/annex11/uRREO_ANX11_REC_DES.h"
#include "support/sample_town.h"
#include "support/scratch_database.h"

#include <QTest>

using namespace Qt::StringLiterals;

class AssetDisposalTest : public QObject
{
    Q_OBJECT

private slots:
    void agreesWithTheBooks();
    void revenueAndExpenseEndWithThePeriod();
    void chosenLinksSayWhichExpenseCounts_data();
    void chosenLinksSayWhichExpenseCounts();
    void whatIsCarriedOverCountsWhenItIsPaid();
    void thousandsAreRoundedBeforeTheyAreAdded();
};

namespace {

// A divisor of 1 keeps reais and 1000 gives thousands. It is passed on to the calculation, since
// rounding has to come before the totals are added.
Table linesOf(Connection &year, const TRREO_ANX11_REC_DES::Input &input, int divisor = 1)
{
    Progress progress;
    return TRREO_ANX11_REC_DES(year, input, progress).GeraQuadro(divisor);
}

double amount(const Table &lines, int number, QStringView column)
{
    for (const int row : lines.rows()) {
        if (lines.integer(row, u"ORDEM") == number)
            return lines.amount(row, column);
    }
    // A missing line must not look like a line of zero, which several tests expect.
    return -1;
}

const QDate yearEnd(2016, 12, 31);

} // namespace

void AssetDisposalTest::agreesWithTheBooks()
{
    SampleTown town;
    const Table lines = linesOf(town.workingYear(), {.DATA_FINAL = yearEnd});
    QCOMPARE(differencesFromBooks(lines, u"annex11"_s), QString());
}

void AssetDisposalTest::revenueAndExpenseEndWithThePeriod()
{
    SampleTown town;
    const Table lines = linesOf(town.workingYear(), {.DATA_FINAL = {2016, 3, 31}});
    QCOMPARE(amount(lines, 1, u"ACUMULADA"), 11000.0);
    QCOMPARE(amount(lines, 8, u"EMPENHADAS"), 450000.0);
    QCOMPARE(amount(lines, 8, u"PAGAS"), 65000.0);
    QCOMPARE(amount(lines, 8, u"RP_NAO_PROCESSADOS"), 0.0); // known when the year ends
    // Only what was paid lowers the balance, not the 450,000 committed: 11,000 - 65,000 = -54,000.
    QCOMPARE(amount(lines, 15, u"ACUMULADA"), 11000.0 - 65000.0);
}

void AssetDisposalTest::chosenLinksSayWhichExpenseCounts_data()
{
    QTest::addColumn<QString>("state");
    QTest::addColumn<QString>("links"); // "group code, group code"
    QTest::addColumn<double>("invested");
    QTest::addColumn<double>("opening");
    // The blank at the end leaves the code empty, and an empty code takes the whole group.
    QTest::newRow("a whole group") << u"GO"_s << u"114 "_s << 35000.0 << 48000.0;
    QTest::newRow("two links") << u"GO"_s << u"101 000,114 000"_s << 275000.0 << 48000.0;
    // With a code given, the group alone isn't enough: the 35,000 of group 114 are gone, and so is
    // the opening balance.
    QTest::newRow("a code that nobody uses") << u"GO"_s << u"114 001"_s << 0.0 << 0.0;
    // Both texts are compared as they stand. Read as a pattern or as part of the statement, they
    // would bring in amounts of other links.
    QTest::newRow("no wildcards, no quotes") << u"GO"_s << u"1% ,' OR '1'='1 "_s << 0.0 << 0.0;
    QTest::newRow("a long text") << u"GO"_s << QString(200, u'1') + u' ' << 0.0 << 0.0;
    QTest::newRow("an empty list") << u"GO"_s << QString() << 0.0 << 0.0;
    // The list is passed here too but has no effect: 878,000 count instead of the 35,000 of group
    // 114.
    QTest::newRow("São Paulo has its own") << u"SP"_s << u"114 "_s << 878000.0 << 0.0;
}

void AssetDisposalTest::chosenLinksSayWhichExpenseCounts()
{
    QFETCH(QString, state);
    QFETCH(QString, links);
    QFETCH(double, invested);
    QFETCH(double, opening);
    Table chosen(disposal::chosenLinksFields());
    // An empty text must give a table without rows, hence SkipEmptyParts. The split is at the last
    // blank, because a group may contain blanks itself: "114 000" gives 114 and 000, "114 " gives
    // 114 and an empty code.
    for (const QString &link : links.split(u',', Qt::SkipEmptyParts)) {
        const qsizetype blank = link.lastIndexOf(u' ');
        chosen.append({{u"VINGRUPO", link.left(blank)}, {u"VINCODIGO", link.mid(blank + 1)}});
    }
    SampleTown town;
    const Table lines =
        linesOf(town.workingYear(), {.UF = state, .DATA_FINAL = yearEnd, .chosenLinks = chosen});
    QCOMPARE(amount(lines, 8, u"PAGAS"), invested);
    QCOMPARE(amount(lines, 15, u"PREV_ATUAL"), opening);
    QCOMPARE(amount(lines, 1, u"ACUMULADA"), 61000.0); // revenue never depends on them
}

void AssetDisposalTest::whatIsCarriedOverCountsWhenItIsPaid()
{
    ScratchDatabase books;
    Connection &year = books.connection();
    year.execute(u"INSERT INTO CADCLI (MEXER) VALUES ('2016')"_s);
    year.execute(
        u"INSERT INTO DESDIS (FICHA, BALCO, VINGRUPO, VINCODIGO) VALUES (1, '321110100', '124', '000')"_s);
    // Neither has a category of this year, and the cancellation nothing of its own.
    for (const char *commitment : {"1, NULL, '4.6.90.71.01', '124', '000', '2015-05-05', 100.15",
                                   "2, 1, NULL, '', NULL, '2016-06-06', -20.05"})
        year.execute(
            u"INSERT INTO DESPES (PKEMP, PKEMPA, CATEC_ANT, VINGRUPO, VINCODIGO, DATAE, VADEM, FICHA) "
            "VALUES (%1, 1)"_s.arg(QLatin1StringView(commitment)));
    // 70.35 paid on the commitment of 2015 less 0.25 on its cancellation makes 70.10. The second
    // amount is found only if the cancellation, which has neither category nor link, takes both
    // from the commitment that its PKEMPA names.
    for (const char *payment : {"1, 70.35, '2016-08-08'", "2, -0.25, '2016-08-09'"})
        year.execute(u"INSERT INTO RATEIO_PAGAMENTO (PKEMP, VALOR, DTLAN) VALUES (%1)"_s.arg(
            QLatin1StringView(payment)));
    year.execute(
        u"INSERT INTO DESCON (CONTA, VINGRUPO, VINCODIGO, SALDOINICIAL) VALUES ('1', '124', '000', 500)"_s);
    const Table lines = linesOf(year, {.DATA_FINAL = yearEnd});
    QCOMPARE(amount(lines, 10, u"RP_PAGOS"), 70.1);
    // The commitment is of 2015, so its payment belongs to what was carried over and not to the
    // year's own.
    QCOMPARE(amount(lines, 10, u"PAGAS"), 0.0);
    // 500 at the opening less 70.10 paid.
    QCOMPARE(amount(lines, 15, u"SALDO"), 429.9);
    // The first payment is of 8 August, after the end of this period.
    QCOMPARE(amount(linesOf(year, {.DATA_FINAL = {2016, 7, 31}}), 10, u"RP_PAGOS"), 0.0);
}

// 1.004,90 and 1.004,90 make 2,00 thousands on paper, as each of them says.
void AssetDisposalTest::thousandsAreRoundedBeforeTheyAreAdded()
{
    ScratchDatabase books;
    Connection &year = books.connection();
    for (const char *account : {"1, '2219'", "2, '2225'"})
        year.execute(u"INSERT INTO RECDIS (FICHA, CODRE, TOTOR) VALUES (%1, 1004.90)"_s.arg(
            QLatin1StringView(account)));
    // Each account is 1.0049 thousands and is rounded to 1.00. Adding first would give 2,009.80,
    // or 2.01.
    QCOMPARE(amount(linesOf(year, {.DATA_FINAL = yearEnd}, 1000), 1, u"PREV_ATUAL"), 2.0);
}

QTEST_GUILESS_MAIN(AssetDisposalTest)
#include "asset_disposal_test.moc"
