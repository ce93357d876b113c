#include "annex/run/period_kinds.h"
#include "platform/data/cursor.h"
#include "rreo/annex12/health.h"
#include "support/sample_town.h"

#include <QTest>

using namespace Qt::StringLiterals;

class HealthTest : public QObject
{
    Q_OBJECT

private slots:
    void agreesWithTheBooks_data();
    void agreesWithTheBooks();
    void tellsWhenTheTownSpentTooLittle();
    void theBasisFollowsTheOption();
    void listsDecideWhatSusPays_data();
    void listsDecideWhatSusPays();
    void otherActionsNeedAList();
    void decemberMayShowWhatIsCommitted();
    void sigapCodesFollowTheYear();
    void piauiTellsHealthByItsSource();
    void nothingIsTakenOffTwice();
    void aPeriodCountsTheYearsExpense();
    void whatIsLetOffATaxLowersItsForecast();
    void whatIsStillOpenNeedsNoFundLink();
    void aCancellationHasTheLinkOfWhatItCancels();
    void whatOtherMoneyLeavesOpenStandsOnItsLine();
    void aYearOfZeroIsNone();
    void thousandsLeaveShares();
};

namespace {

// Takes bimesters from 1 to 6, while period counts them from 0.
AnnexRun runOf(int bimester)
{
    return {.period = bimesters().period(2016, bimester - 1), .UF = u"GO"_s};
}

// The code is left empty, so that all of group 114 counts.
HealthInput paidBySus()
{
    return {.funding = {.sus = {u"114"_s, {}}}};
}

// The first of the resulting tables is the statement, in reais even when the page is printed in
// thousands.
Table linesOf(SampleTown &town, const AnnexRun &run, const HealthInput &input)
{
    Progress progress;
    return computeHealth(run, input, {town.workingYear()}, progress).tables.front().table;
}

// Text with two decimals compares to the cent without floating point noise. "no line" keeps a
// missing line apart from one of 0.00.
QString shown(const Table &lines, int number, QStringView column = u"ACUMULADA")
{
    Cursor line(lines);
    return line.locate(u"ORDEM"_s, {number}) ? QString::number(line.amount(column), 'f', 2) : u"no line"_s;
}

} // namespace

void HealthTest::agreesWithTheBooks_data()
{
    QTest::addColumn<int>("bimester");
    // The name of a row is also the name of the books that the test compares with, so neither can
    // be changed alone.
    QTest::newRow("annex12_bimester1") << 1;
    QTest::newRow("annex12_bimester6") << 6;
}

void HealthTest::agreesWithTheBooks()
{
    QFETCH(int, bimester);
    SampleTown town;
    QCOMPARE(differencesFromBooks(linesOf(town, runOf(bimester), paidBySus()),
                                  QString::fromLatin1(QTest::currentDataTag())),
             QString());
}

// Without its staff (1,324,000 in the year) the town spends 788,000 of taxes of 7,772,700 on health; 15 % are
// 1,165,905.
void HealthTest::tellsWhenTheTownSpentTooLittle()
{
    SampleTown town;
    // Moves the staff's appropriation out of health, which leaves 2,112,000 - 1,324,000 = 788,000.
    town.workingYear().execute(
        u"UPDATE DESDIS SET FUNCAO = '04', SUBFUNCAO = '122', CFPRO = '04.122.0002' WHERE FICHA = 5"_s);
    const Table lines = linesOf(town, runOf(6), paidBySus());
    // 788,000 / 7,772,700 is 10.14 %, and 788,000 - 1,165,905 = -377,905.
    QCOMPARE(shown(lines, 180), u"10.14"_s);
    QCOMPARE(shown(lines, 190), u"-377905.00"_s);

    town.workingYear().execute(
        u"UPDATE DESDIS SET FUNCAO = '04', CFPRO = '04.122.0002' WHERE FUNCAO = '10'"_s);
    // With no expense on health at all the lines are still there, and the whole minimum is
    // missing.
    const Table nothing = linesOf(town, runOf(6), paidBySus());
    QCOMPARE(shown(nothing, 180), u"0.00"_s);
    QCOMPARE(shown(nothing, 190), u"-1165905.00"_s);
}

// In February 2,088,000 were committed and 330,000 liquidated, of taxes of 1,203,500.
void HealthTest::theBasisFollowsTheOption()
{
    SampleTown town;
    HealthInput input = paidBySus();
    const auto title = [](const Table &lines) {
        Cursor line(lines);
        line.locate(u"ORDEM"_s, {190});
        return line.text(u"NOME");
    };
    const Table liquidated = linesOf(town, runOf(1), input);
    // 330,000 / 1,203,500.
    QCOMPARE(shown(liquidated, 180), u"27.42"_s);
    QVERIFY(title(liquidated).endsWith("[VIi - (15 x IIIb)/100]"_L1));
    input.countsCommitted = true;
    const Table committed = linesOf(town, runOf(1), input);
    // 2,088,000 / 1,203,500. The required 15 % are 180,525, so 1,907,475 remain above them.
    QCOMPARE(shown(committed, 180), u"173.49"_s);
    QCOMPARE(shown(committed, 190), u"1907475.00"_s);
    QVERIFY(title(committed).endsWith("[VIh - (15 x IIIb)/100]"_L1));
}

void HealthTest::listsDecideWhatSusPays_data()
{
    QTest::addColumn<HealthFunding>("funding");
    QTest::addColumn<QString>("paidBySus");
    QTest::addColumn<QString>("withoutUniversalAccess"); // of 48,000 under link 102
    const FundPrefix sus{u"114"_s, {}};
    const FundPrefix taxes{u"102"_s, u"00"_s};
    QTest::newRow("nothing chosen") << HealthFunding{} << u"0.00"_s << u"48000.00"_s;
    QTest::newRow("one link") << HealthFunding{.sus = sus} << u"812000.00"_s << u"48000.00"_s;
    // The 48,000 are under link 102 themselves. They already count as paid by SUS and must leave
    // the other line.
    QTest::newRow("one link, of the whole line")
        << HealthFunding{.sus = taxes} << u"2112000.00"_s << u"0.00"_s;
    // Link 114 is given as well but no longer counts, or the amount would be 2,924,000.
    QTest::newRow("a list takes its place")
        << HealthFunding{.sus = sus, .susLinks = {taxes}} << u"2112000.00"_s << u"0.00"_s;
    // The links of a list add up: 2,112,000 + 812,000.
    QTest::newRow("several links") << HealthFunding{.susLinks = {taxes, sus}} << u"2924000.00"_s << u"0.00"_s;
    // With a usable source the list of links is passed over: source 0114 brings its 812,000 and
    // link 102 nothing.
    QTest::newRow("sources take the place of links")
        << HealthFunding{.susLinks = {taxes}, .susSources = {{u"1"_s, u"0114"_s}}} << u"812000.00"_s
        << u"48000.00"_s;
    // A source without a code chooses nothing, so the links stay in force.
    QTest::newRow("sources without a code")
        << HealthFunding{.susLinks = {sus}, .susSources = {{u"1"_s, {}}}} << u"812000.00"_s << u"48000.00"_s;
    // The quotes are part of the group looked for, and no expense has such a group.
    QTest::newRow("no link of the town")
        << HealthFunding{.sus = {u"1' OR '1' = '1"_s, {}}} << u"0.00"_s << u"48000.00"_s;
}

void HealthTest::listsDecideWhatSusPays()
{
    QFETCH(HealthFunding, funding);
    SampleTown town;
    // Makes expense of 48,000 one without universal access; the sample books have none under 331
    // in the first place to tell by.
    town.workingYear().execute(
        u"UPDATE DESDIS SET SUBFUNCAO = '331', CFPRO = '10.331.0005' WHERE SUBFUNCAO = '122' AND FUNCAO = '10'"_s);
    const Table lines = linesOf(town, runOf(6), {.funding = funding});
    QTEST(shown(lines, 133, u"PERIODO"), "paidBySus");
    QTEST(shown(lines, 131, u"PERIODO"), "withoutUniversalAccess");
}

void HealthTest::otherActionsNeedAList()
{
    SampleTown town;
    HealthInput input;
    input.funding.otherLinks = {{u"114"_s, {}}};
    const Table listed = linesOf(town, runOf(6), input);
    QCOMPARE(shown(listed, 140, u"PERIODO"), u"812000.00"_s);
    QCOMPARE(shown(listed, 140, u"NPROCESSADO"), u"27000.00"_s);
    QCOMPARE(shown(listed, 160, u"PERIODO"), u"812000.00"_s);
    input.funding = {.listsOthers = false};
    QCOMPARE(shown(linesOf(town, runOf(6), input), 140), u"no line"_s);
}

// Of equipment for 62,000 from an appropriation of 66,000, 27,000 were not yet liquidated.
void HealthTest::decemberMayShowWhatIsCommitted()
{
    SampleTown town;
    HealthInput input;
    const Table liquidated = linesOf(town, runOf(6), input);
    QCOMPARE(shown(liquidated, 111), u"35000.00"_s);
    // (35,000 + 27,000) / 66,000. What is open counts in the share although the column shows only
    // the liquidated.
    QCOMPARE(shown(liquidated, 111, u"PERC"), u"93.94"_s);
    input.committedAsLiquidated = true;
    const Table committed = linesOf(town, runOf(6), input);
    QCOMPARE(shown(committed, 111), u"62000.00"_s);
    // Now 62,000 / 66,000. The 27,000 are in the column already and mustn't be added again, so the
    // share stays the same.
    QCOMPARE(shown(committed, 111, u"PERC"), u"93.94"_s);

    // Each line does, and so what counts for the minimum.
    input.funding = paidBySus().funding;
    const Table all = linesOf(town, runOf(6), input);
    for (const int line : {124, 133, 160, 170, 401, 450})
        QCOMPARE(shown(all, line), shown(all, line, u"PERIODO"));
}

void HealthTest::sigapCodesFollowTheYear()
{
    const std::vector<ReportLine> lines = healthLines({}, 12, {});
    // The result of find is used without a check, so the number asked for must be among the lines.
    const auto code = [&lines](int number, int year) {
        return sigapCode(*std::ranges::find(lines, number, &ReportLine::number), year);
    };
    QCOMPARE(code(51, 2016), u"0116010401010000"_s);
    QCOMPARE(code(51, 2013), u"0116010401000000"_s);
    QCOMPARE(code(51, 2012), QString());
    QCOMPARE(code(2, 2012), u"0116010101000000"_s);
    QCOMPARE(code(212, 2016), u"0116071200000000"_s);
}

// The property tax (560,000) counts as revenue of health when its source says so.
void HealthTest::piauiTellsHealthByItsSource()
{
    SampleTown town;
    town.workingYear().execute(u"UPDATE RECDIS SET FONGRUPO = '010' WHERE FICHA = 1"_s);
    HealthInput input = paidBySus();
    input.edition = HealthEdition::Piaui;
    const Table lines = linesOf(town, runOf(6), input);
    QCOMPARE(shown(lines, 51), u"820000.00"_s);
    QCOMPARE(shown(lines, 80), u"560000.00"_s);
    QCOMPARE(shown(lines, 90), u"1380000.00"_s);
    QCOMPARE(shown(lines, 133, u"PERIODO"), u"812000.00"_s);
    // The tax now counts as revenue of health, yet it stays in the base of the share: 2,112,000 /
    // 7,772,700 as before.
    QCOMPARE(shown(lines, 180), u"27.17"_s);
}

// 48,000 under link 102 don't serve everybody; 2,112,000 are paid under it in all.
void HealthTest::nothingIsTakenOffTwice()
{
    SampleTown town;
    town.workingYear().execute(
        u"UPDATE DESDIS SET SUBFUNCAO = '331', CFPRO = '10.331.0005' WHERE SUBFUNCAO = '122' AND FUNCAO = '10'"_s);
    const FundPrefix taxes{u"102"_s, {}};
    const auto takenOff = [&town](HealthEdition edition, const HealthFunding &funding) {
        const HealthInput input{.edition = edition, .funding = funding};
        return shown(linesOf(town, runOf(6), input), 160, u"PERIODO");
    };
    // Has to run before the categories are changed below, as those updates stay in the town's
    // books.
    for (const HealthEdition edition : {HealthEdition::Treasury, HealthEdition::Piaui}) {
        QCOMPARE(takenOff(edition, {}), u"48000.00"_s);
        // The 48,000 lie within the 2,112,000. Taken off for both reasons they would make
        // 2,160,000.
        QCOMPARE(takenOff(edition, {.sus = taxes}), u"2112000.00"_s);
        QCOMPARE(takenOff(edition, {.susSources = {{u"1"_s, u"0102"_s}}}), u"2112000.00"_s);
        QCOMPARE(takenOff(edition, {.otherLinks = {taxes}}), u"2112000.00"_s);
    }
    // These categories give the same 48,000 another reason to be left out, and the sums must not
    // change for it.
    for (const QString &category : {u"3.1.90.01"_s, u"4.6.90.71"_s}) { // pensions, credit
        town.workingYear().execute(u"UPDATE DESDIS SET CATEC = :CATEC WHERE SUBFUNCAO = '331'"_s,
                                   {{u"CATEC"_s, category}});
        QCOMPARE(takenOff(HealthEdition::Treasury, {}), u"48000.00"_s);
        QCOMPARE(takenOff(HealthEdition::Treasury, {.sus = taxes}), u"2112000.00"_s);
        QCOMPARE(takenOff(HealthEdition::Treasury, {.otherLinks = {taxes}}), u"2112000.00"_s);
        // One link in both lists counts once, not as 4,224,000.
        QCOMPARE(takenOff(HealthEdition::Treasury, {.sus = taxes, .otherLinks = {taxes}}), u"2112000.00"_s);
    }
}

// Revenue counts from January on, and so does what is spent of it.
void HealthTest::aPeriodCountsTheYearsExpense()
{
    SampleTown town;
    AnnexRun run = runOf(6);
    run.period.kind = RunPeriod::Kind::Free;
    // Only the beginning moves to July; the end stays that of the sixth bimester.
    run.period.first = {2016, 7, 1};
    HealthInput input = paidBySus();
    input.committedAsLiquidated = true;
    // The share of the whole year. Expense from July on, set against the taxes since January,
    // would give a lower one.
    QCOMPARE(shown(linesOf(town, run, input), 180), u"27.17"_s);
}

// The town expects 450,000.00 of the tax on services, before discounts.
void HealthTest::whatIsLetOffATaxLowersItsForecast()
{
    SampleTown town;
    Connection &books = town.workingYear();
    // The first row lowers both forecasts: 450,000 - 1,234.56 = 448,765.44. The second, of 1
    // February, lowers only the updated one, by 0.33 to 448,765.11. What was received stays at
    // 60,000.
    books.execute(u"INSERT INTO RECDIS (FICHA, CODRE, TOTOR) VALUES (9901, '9210.11.13.05', -1234.56)"_s);
    books.execute(u"INSERT INTO RECALP (FICHA, VALOR, DTLAN) VALUES (9901, -0.33, '2016-02-01')"_s);
    const Table lines = linesOf(town, runOf(1), paidBySus());
    QCOMPARE(shown(lines, 4, u"PREV_INICIAL"), u"448765.44"_s);
    QCOMPARE(shown(lines, 4, u"PREV_ATUAL"), u"448765.11"_s);
    QCOMPARE(shown(lines, 4), u"60000.00"_s);
}

// The year leaves 4,000.00 of the town's own expense open, and 400.25 of a commitment that nobody linked.
void HealthTest::whatIsStillOpenNeedsNoFundLink()
{
    SampleTown town;
    Connection &books = town.workingYear();
    // Inserted without a link: 1,000.40 - 600.15 leaves 400.25 open, which with the 4,000 makes
    // 4,400.25.
    books.execute(
        u"INSERT INTO DESPES (PKEMP, FICHA, DATAE, VADEM) VALUES (990001, 18, '2016-11-03', 1000.40)"_s);
    books.execute(u"INSERT INTO LIQUIDACAO (PKEMP, DATAE, VADEM) VALUES (990001, '2016-12-05', 600.15)"_s);
    const Table lines = linesOf(town, runOf(6), paidBySus());
    QCOMPARE(shown(lines, 103, u"NPROCESSADO"), u"4400.25"_s);
    // Committed in all 2,112,000.00 before.
    QCOMPARE(shown(lines, 170, u"PERIODO"), u"2113000.40"_s);
    // What was committed less what is open: 2,113,000.40 - 4,400.25.
    QCOMPARE(shown(lines, 170), u"2108600.15"_s);
    QCOMPARE(shown(lines, 170, u"NPROCESSADO"), u"4400.25"_s);
}

// SUS paid for 100,000.10, of which 30,000.03 were liquidated, and all of it was cancelled. Beside it the
// town spent 812,000 of SUS and 2,112,000 of its own.
void HealthTest::aCancellationHasTheLinkOfWhatItCancels()
{
    SampleTown town;
    // 99,000.10 and 1,000 together cancel the 100,000.10. One cancellation has NULL for its link
    // and the other empty text, and both must take 114 000 from commitment 901.
    for (const QString &commitment : {u"901, 0, 100000.10, '114', '000'"_s,
                                      u"902, 901, -99000.10, NULL, NULL"_s, u"903, 901, -1000, '', ''"_s})
        town.workingYear().execute(
            u"INSERT INTO DESPES (PKEMP, PKEMPA, VADEM, VINGRUPO, VINCODIGO, FICHA, DATAE, TPEM)"
            " VALUES (%1, 17, '2016-03-01', 'OR')"_s.arg(commitment));
    for (const QString &liquidation : {u"90001, 901, 30000.03"_s, u"90002, 902, -30000.03"_s})
        town.workingYear().execute(
            u"INSERT INTO LIQUIDACAO (PKLIQ, PKEMP, VADEM, DATAE) VALUES (%1, '2016-03-02')"_s.arg(
                liquidation));
    for (const HealthEdition edition : {HealthEdition::Treasury, HealthEdition::Piaui}) {
        HealthInput input = paidBySus();
        input.edition = edition;
        const Table lines = linesOf(town, runOf(6), input);
        QCOMPARE(shown(lines, 133, u"PERIODO"), u"812000.00"_s);
        // 812,000 less the 27,000 still open; the liquidation and its reversal leave nothing.
        QCOMPARE(shown(lines, 133), u"785000.00"_s);
        // Cancellations counted without their link would be taken off here, from the town's own
        // expense.
        QCOMPARE(shown(lines, 170, u"PERIODO"), u"2112000.00"_s);
        QCOMPARE(shown(lines, 180), u"27.17"_s);
    }
}

// A loan's instalment of 500.25 and the 27,000 that other money left open; the town's own expense left 4,000.
void HealthTest::whatOtherMoneyLeavesOpenStandsOnItsLine()
{
    SampleTown town;
    Connection &books = town.workingYear();
    // The category is that of a loan, which has a line of its own among what doesn't count.
    books.execute(u"INSERT INTO DESDIS (FICHA, CFPRO, FUNCAO, SUBFUNCAO, CATEC, MODALIDADE, EXTRA)"
                  " VALUES (901, '10.301.0005', '10', '301', '4.6.90.71', '90', 'N')"_s);
    books.execute(
        u"INSERT INTO DESPES (PKEMP, FICHA, DATAE, VADEM) VALUES (901, 901, '2016-11-03', 500.25)"_s);
    HealthInput input;
    input.funding.otherLinks = {{u"114"_s, {}}};
    const Table lines = linesOf(town, runOf(6), input);
    QCOMPARE(shown(lines, 134, u"NPROCESSADO"), u"500.25"_s);
    // Neither the 500.25 nor the 27,000 may reach this line, which is the town's own expense.
    QCOMPARE(shown(lines, 170, u"NPROCESSADO"), u"4000.00"_s);
    QCOMPARE(shown(lines, 140, u"PERC"), u"27.13"_s); // 785,000 of 2,893,000 liquidated
    // Before the last bimester nothing stands as left open.
    QCOMPARE(shown(linesOf(town, runOf(5), input), 140, u"NPROCESSADO"), u"0.00"_s);
}

// Neither the medicine for 30,000 nor what took 4,000 of it back tells the year, nor do 100.15 of 2014.
void HealthTest::aYearOfZeroIsNone()
{
    SampleTown town;
    // With ANO_RESTO at 0 the year has to come from elsewhere: the second row is found under 2014,
    // the year of its commitment date. No line may be headed by the year 0.
    for (const QString &statement : {u"UPDATE DESPES SET ANO_RESTO = 0"_s,
                                     u"INSERT INTO DESPES (PKEMP, FICHA, DATAE, VADEM, CFPRO_ANT, ANO_RESTO)"
                                     " VALUES (90001, 8001, '2014-12-30', 100.15, '10.301.0005', 0)"_s})
        town.workingYear().execute(statement);
    const Table lines = linesOf(town, runOf(6), paidBySus());
    QStringList years;
    for (const int row : lines.rows()) {
        // The lines of this group depend on the years found in the books, so they are collected by
        // group and not by fixed numbers.
        if (lines.integer(row, u"GRUPO") == 50)
            years << lines.text(row, u"NOME") + u' ' + shown(lines, lines.integer(row, u"ORDEM"));
    }
    QCOMPARE(years, QStringList({u"Inscritos em 2014 100.15"_s, u"Inscritos em 2015 6000.00"_s}));
}

void HealthTest::thousandsLeaveShares()
{
    SampleTown town;
    AnnexRun run = runOf(6);
    run.page.thousands = true;
    Progress progress;
    const AnnexResult result = computeHealth(run, paidBySus(), {town.workingYear()}, progress);
    // The table for storing stays in reais and still agrees with the books; only the printed copy
    // is divided.
    QCOMPARE(differencesFromBooks(result.tables.front().table, u"annex12_bimester6"_s), QString());
    const Table &page = result.printed.front();
    QCOMPARE(shown(page, 40), u"7772.70"_s);
    // A percentage isn't money: divided by 1000 it would print as 0.03.
    QCOMPARE(shown(page, 180), u"27.17"_s);
    // 946,095 reais, rounded to two decimals of a thousand.
    QCOMPARE(shown(page, 190), u"946.10"_s);
}

QTEST_GUILESS_MAIN(HealthTest)
#include "health_test.moc"
