#include "annex/run/period_kinds.h"
#include "platform/data/cursor.h"
#include "rreo/annex08/annex08.h"
#include "support/sample_town.h"

#include <QTest>

using namespace Qt::StringLiterals;

class EducationTest : public QObject
{
    Q_OBJECT

private slots:
    void agreesWithTheBooks_data();
    void agreesWithTheBooks();
    void tellsWhenTheTownSpentTooLittle();
    void countsWhatIsCommittedWhenTheYearCloses_data();
    void countsWhatIsCommittedWhenTheYearCloses();
    void fundebAccountsCoverWhatTheyCan_data();
    void fundebAccountsCoverWhatTheyCan();
    void rondoniaSpendsLastYearsSurplus();
    void eachStateHasItsLines_data();
    void eachStateHasItsLines();
    void bahiaCountsTheOthersOnce();
    void expenseNeedsNoFundLink_data();
    void expenseNeedsNoFundLink();
    void anUnknownLinkMayTellOtherMoney_data();
    void anUnknownLinkMayTellOtherMoney();
    void aCancellationHasTheLinkOfWhatItCancels();
    void expectedDiscountsStandWithTheRefunds();
    void thousandsLeaveShares();
    void piauiNarrowsTheEducationSalary();
    void piauiTakesOffWhatWasGivenBack();
    void piauiNeedsNoFundLink();
    void piauiCountsEarlyEducationOnce_data();
    void piauiCountsEarlyEducationOnce();
};

namespace {

// Bimesters are counted from one here and from zero in period().
AnnexRun runOf(int bimester, const QString &UF = u"GO"_s)
{
    return {.period = bimesters().period(2016, bimester - 1), .UF = UF};
}

// The first table of the result holds the lines. Both years' books are handed over, because
// Rondônia's surplus comes from the year before.
Table linesOf(SampleTown &town, const AnnexRun &run)
{
    Progress progress;
    return computeEducation(run, true, {town.workingYear(), &town.previousYear()}, progress)
        .tables.front()
        .table;
}

QString shown(const Table &lines, int number, QStringView column = u"ACUMULADO")
{
    Cursor line(lines);
    // A line that isn't there must not pass for an amount of zero, since some states leave lines
    // out.
    return line.locate(u"SEQ"_s, {number}) ? QString::number(line.amount(column), 'f', 2) : u"no line"_s;
}

} // namespace

void EducationTest::agreesWithTheBooks_data()
{
    QTest::addColumn<int>("bimester");
    // A row's name is also the name of the books its lines are compared with.
    QTest::newRow("annex08_bimester1") << 1;
    QTest::newRow("annex08_bimester6") << 6;
}

void EducationTest::agreesWithTheBooks()
{
    QFETCH(int, bimester);
    SampleTown town;
    QCOMPARE(
        differencesFromBooks(linesOf(town, runOf(bimester)), QString::fromLatin1(QTest::currentDataTag())),
        QString());
}

// Without the school buses (1,066,000 in the year) 1,590,000 are left of taxes of 7,772,700.
void EducationTest::tellsWhenTheTownSpentTooLittle()
{
    SampleTown town;
    // Kind NV takes the two budget lines of the buses out of what counts, 2,656,000 - 1,066,000.
    // The minimum stays at a quarter of the taxes, 7,772,700 / 4 = 1,943,175, while the share
    // falls below 25: 1,590,000 / 7,772,700 = 20.46 per cent.
    town.workingYear().execute(u"UPDATE DESDIS SET TIPO = 'NV' WHERE FICHA IN (15, 23)"_s);
    const Table lines = linesOf(town, runOf(6));
    QCOMPARE(shown(lines, 118), u"1943175.00"_s);
    QCOMPARE(shown(lines, 144), u"1590000.00"_s);
    QCOMPARE(shown(lines, 145), u"20.46"_s);
}

void EducationTest::countsWhatIsCommittedWhenTheYearCloses_data()
{
    QTest::addColumn<RunPeriod>("period");
    QTest::addColumn<QString>("spent");
    QTest::newRow("bimester") << bimesters().period(2016, 5) << u"2656000.00"_s;
    QTest::newRow("December alone") << months().period(2016, 11) << u"2656000.00"_s;
}

// 10,000 were committed and not liquidated. The share counts them in December, however the year was cut.
void EducationTest::countsWhatIsCommittedWhenTheYearCloses()
{
    QFETCH(RunPeriod, period);
    SampleTown town;
    const Table lines = linesOf(town, {.period = period, .UF = u"RS"_s});
    QTEST(shown(lines, 144), "spent");
    QCOMPARE(shown(lines, 144, u"RESTOS"), u"10000.00"_s);
    QCOMPARE(shown(lines, 145), u"34.17"_s);
}

void EducationTest::fundebAccountsCoverWhatTheyCan_data()
{
    QTest::addColumn<int>("balance");
    QTest::addColumn<int>("bimester");
    QTest::addColumn<QStringList>("uncovered"); // unpaid: teachers, rest; paid from the surplus: the same
    // The balance goes to the teachers first. With 100, of 150 owed 50 stay open and the 30 get
    // nothing; against the surplus's payments the same 100 count anew, 120 - 100 = 20, and the 7
    // stay. With 200 both pairs are covered. An overdrawn account covers nothing, but its 10
    // aren't added to the 150. Before December the lines are zero.
    QTest::newRow("too little") << 100 << 6 << QStringList{u"50.00"_s, u"30.00"_s, u"20.00"_s, u"7.00"_s};
    QTest::newRow("enough") << 200 << 6 << QStringList{u"0.00"_s, u"0.00"_s, u"0.00"_s, u"0.00"_s};
    QTest::newRow("overdrawn") << -10 << 6 << QStringList{u"150.00"_s, u"30.00"_s, u"120.00"_s, u"7.00"_s};
    QTest::newRow("not yet December") << 100 << 5 << QStringList{u"0.00"_s, u"0.00"_s, u"0.00"_s, u"0.00"_s};
}

// 150 are owed to teachers and 30 to others; the surplus paid 120 and 7.
void EducationTest::fundebAccountsCoverWhatTheyCan()
{
    QFETCH(int, balance);
    QFETCH(int, bimester);
    SampleTown town;
    Connection &year = town.workingYear();
    // The account is emptied first, so that its balance is the given one. What the surplus pays is
    // taken off account 1000-1 in the same amounts: commitments 31 and 41 are paid from elsewhere
    // but not paid more, and the debts stay at 150 and 30.
    for (
        const QString &statement :
        {u"DELETE FROM ORDCAI WHERE CONTA = '1018-1'"_s,
         u"INSERT INTO ORDCAI (CONTA, CREDI, DTLAN) VALUES ('1018-1', %1, '2016-05-02')"_s.arg(balance),
         u"INSERT INTO DESPES (PKEMP, FICHA, DATAE, VADEM, TIPO) VALUES (901, 3, '2016-12-05', 150, 'FM')"_s,
         u"INSERT INTO DESPES (PKEMP, FICHA, DATAE, VADEM, TIPO) VALUES (902, 4, '2016-12-05', 30, 'FO')"_s,
         u"INSERT INTO DESCON (CONTA, EMPRESA, TIPO) VALUES ('SURPLUS', 1, 'FA')"_s,
         u"INSERT INTO RATEIO_PAGAMENTO (PKEMP, CONTA, VALOR, DTLAN) VALUES (31, 'SURPLUS', 120, '2016-03-01')"_s,
         u"INSERT INTO RATEIO_PAGAMENTO (PKEMP, CONTA, VALOR, DTLAN) VALUES (41, 'SURPLUS', 7, '2016-03-01')"_s,
         u"INSERT INTO RATEIO_PAGAMENTO (PKEMP, CONTA, VALOR, DTLAN) VALUES (31, '1000-1', -120, '2016-03-01')"_s,
         u"INSERT INTO RATEIO_PAGAMENTO (PKEMP, CONTA, VALOR, DTLAN) VALUES (41, '1000-1', -7, '2016-03-01')"_s})
        year.execute(statement);
    const Table lines = linesOf(town, runOf(bimester));
    const QStringList uncovered{shown(lines, 101), shown(lines, 102), shown(lines, 106), shown(lines, 107)};
    QTEST(uncovered, "uncovered");
}

// Last year's accounts held 300 beyond its debts; credits of 250 and 90 were opened with them.
void EducationTest::rondoniaSpendsLastYearsSurplus()
{
    SampleTown town;
    Connection &previous = town.previousYear();
    previous.execute(u"DELETE FROM ORDCAI WHERE CONTA = '1018-1'"_s);
    previous.execute(u"INSERT INTO ORDCAI (CONTA, CREDI, DTLAN) VALUES ('1018-1', 340, '2015-12-31')"_s);
    Connection &year = town.workingYear();
    // A commitment dated 2015 in the working year's books is a debt carried over. It lowers the
    // 340 in the old account to 300.
    year.execute(
        u"INSERT INTO DESPES (PKEMP, FICHA, DATAE, VADEM, TIPO) VALUES (901, 8003, '2015-03-02', 40, 'FM')"_s);
    year.execute(u"INSERT INTO DESALD (FICHA, VALOR, DTLAN, IE) VALUES (3, 250, '2016-03-01', 3)"_s);
    year.execute(u"INSERT INTO DESALD (FICHA, VALOR, DTLAN, IE) VALUES (4, 90, '2016-03-01', 3)"_s);
    const Table lines = linesOf(town, runOf(6, u"RO"_s));
    // Here the lines show what is covered: the 300 go to the first credit, 250, and the 50 left to
    // the second, of whose 90 another 40 find no cover.
    QCOMPARE(shown(lines, 106), u"250.00"_s);
    QCOMPARE(shown(lines, 107), u"50.00"_s);
    QCOMPARE(shown(lines, 110), u"100.00"_s); // the three shares below it
}

void EducationTest::eachStateHasItsLines_data()
{
    QTest::addColumn<int>("count");
    QTest::addColumn<QString>("lastQuotaOfFPM");
    QTest::addColumn<QString>("adjustedShare");
    QTest::newRow("GO") << 131 << u"0.00"_s << u"no line"_s;
    QTest::newRow("MS") << 130 << u"no line"_s << u"no line"_s;
    // Of 2,661,000.45 that court doesn't accept 30,000 for school meals.
    QTest::newRow("PR") << 139 << u"0.00"_s << u"33.85"_s;
}

void EducationTest::eachStateHasItsLines()
{
    QFETCH(int, count);
    SampleTown town;
    town.workingYear().execute(u"UPDATE DESPES SET PRODU = 'Merenda escolar' WHERE PKEMP = 152"_s);
    // 5,000.45 committed but not liquidated raise 2,656,000 to 2,661,000.45. Less the 30,000 for
    // meals, marked by the text in PRODU, 2,631,000.45 remain, 33.85 per cent of 7,772,700.
    town.workingYear().execute(
        u"UPDATE DESPES SET VADEM = VADEM + 5000.45 WHERE PKEMP = 151"_s); // not delivered
    const Table lines = linesOf(town, runOf(6, QString::fromLatin1(QTest::currentDataTag())));
    QCOMPARE(lines.count(), count);
    QTEST(shown(lines, 53), "lastQuotaOfFPM");
    QTEST(shown(lines, 207), "adjustedShare");
    if (lines.count() == 139) {
        QCOMPARE(shown(lines, 205), u"2631000.45"_s);
        QCOMPARE(shown(lines, 206), shown(lines, 111));
    }
}

// FUNDEB's expense stands on its own lines though its fund link is of the same kind; 77.77 stand nowhere
// else.
void EducationTest::bahiaCountsTheOthersOnce()
{
    SampleTown town;
    for (const QString &statement :
         {u"INSERT INTO DESDIS (FICHA, CFPRO, FUNCAO, TIPO, EXTRA, VINGRUPO, VINCODIGO)"
          " VALUES (901, '12.365.0004', '12', 'NV', 'N', '118', '000')"_s,
          u"INSERT INTO DESPES (PKEMP, FICHA, TPEM, DATAE, VADEM, VINGRUPO, VINCODIGO)"
          " VALUES (901, 901, 'OR', '2016-03-01', 90.09, '118', '000')"_s,
          u"INSERT INTO LIQUIDACAO (PKLIQ, PKEMP, DATAE, VADEM) VALUES (90001, 901, '2016-03-02', 77.77)"_s})
        town.workingYear().execute(statement);
    const Table lines = linesOf(town, runOf(6, u"BA"_s));
    QCOMPARE(shown(lines, 128), u"1340000.00"_s);
    QCOMPARE(shown(lines, 133), u"77.77"_s);
    QCOMPARE(shown(lines, 133, u"EMPENHADO_ACUM"_s), u"90.09"_s);
}

void EducationTest::expenseNeedsNoFundLink_data()
{
    QTest::addColumn<QVariant>("link");
    QTest::newRow("none") << QVariant();
    QTest::newRow("blank") << QVariant(u""_s);
    QTest::newRow("unknown") << QVariant(u"999"_s);
}

// Taxes and FUNDEB paid for all of it.
void EducationTest::expenseNeedsNoFundLink()
{
    QFETCH(QVariant, link);
    SampleTown town;
    for (const QString &table : {u"DESDIS"_s, u"DESPES"_s})
        town.workingYear().execute(u"UPDATE %1 SET VINGRUPO = :LINK, VINCODIGO = :LINK"_s.arg(table),
                                   {{u"LINK"_s, link}});
    // The same books as with links: nothing may drop out of a line or move to another.
    QCOMPARE(differencesFromBooks(linesOf(town, runOf(6)), u"annex08_bimester6"_s), QString());
}

void EducationTest::anUnknownLinkMayTellOtherMoney_data()
{
    QTest::addColumn<QString>("primary"); // 1,066,000 of the town, and 100.10
    QTest::addColumn<QString>("others");
    QTest::newRow("GO") << u"1066100.10"_s << u"10.01"_s;
    QTest::newRow("SP") << u"1066100.10"_s << u"10.01"_s;
    QTest::newRow("RO") << u"1066100.10"_s << u"10.01"_s;
    // Here 12.122 counts on the primary line too: 1,066,000 + 100.10 + 10.01, and nothing is left
    // for the others.
    QTest::newRow("BA") << u"1066110.11"_s << u"0.00"_s; // its court has more subfunctions on that line
}

// The catalogue doesn't know links 777 and 888, but the education salary and a loan have them.
void EducationTest::anUnknownLinkMayTellOtherMoney()
{
    SampleTown town;
    Connection &year = town.workingYear();
    // Revenue tells the purpose of an unknown link: 777 stands on a code of the education salary
    // and 888 on that of a loan. The third account has no link, and must not draw in the expense
    // that has none either.
    for (const QString &account :
         {u"1901, '1721.35.01', '777', '000'"_s, u"1902, '2114.01.00', '888', '000'"_s,
          u"1903, '1325.01.05', NULL, NULL"_s})
        year.execute(u"INSERT INTO RECDIS (FICHA, CODRE, VINGRUPO, VINCODIGO) VALUES (%1)"_s.arg(account));
    for (const QString &line :
         {u"901, '12.361.0004', '12', '361', 'EF', NULL"_s, u"902, '12.122.0004', '12', '122', 'ED', NULL"_s,
          u"903, '12.365.0004', '12', '365', 'EI', 'S'"_s})
        year.execute(
            u"INSERT INTO DESDIS (FICHA, CFPRO, FUNCAO, SUBFUNCAO, TIPO, EDCRECHE) VALUES (%1)"_s.arg(line));
    // Commitment 901 has no link and stays on the primary line; 902 goes to the education salary
    // by 777; 903 and 905 go to the loan by 888, 25.25 + 5.05 = 30.30; 904 stays with the others,
    // and 906, with empty texts, with the crèches.
    for (const QString &commitment : {u"901, 901, 100.10, NULL, NULL"_s, u"902, 901, 50.05, '777', '000'"_s,
                                      u"903, 901, 25.25, '888', '000'"_s, u"904, 902, 10.01, NULL, NULL"_s,
                                      u"905, 902, 5.05, '888', '000'"_s, u"906, 903, 7.07, '', ''"_s})
        year.execute(u"INSERT INTO DESPES (PKEMP, FICHA, VADEM, VINGRUPO, VINCODIGO, DATAE, TPEM)"
                     " VALUES (%1, '2016-03-01', 'OR')"_s.arg(commitment));
    const Table lines = linesOf(town, runOf(6, QString::fromLatin1(QTest::currentDataTag())));
    const auto committed = [&lines](int line) { return shown(lines, line, u"EMPENHADO_ACUM"); };
    QCOMPARE(committed(123), u"7.07"_s);
    QTEST(committed(129), "primary");
    QTEST(committed(133), "others");
    QCOMPARE(committed(151), u"50.05"_s);
    QCOMPARE(committed(152), u"30.30"_s);
    // The six commitments add 197.53 to the town's 2,916,000.
    QCOMPARE(committed(155), u"2916197.53"_s);
}

// The education salary paid for 100.10 less 30.03, other money for 50.50 less 20.20, and taxes for 10.10 less
// 1.01. Of the first, 70.20 were liquidated and 0.13 of them taken back.
void EducationTest::aCancellationHasTheLinkOfWhatItCancels()
{
    SampleTown town;
    Connection &year = town.workingYear();
    year.execute(u"INSERT INTO RECDIS (FICHA, CODRE, VINGRUPO, VINCODIGO)"
                 " VALUES (1901, '1721.35.01', '777', '000')"_s);
    year.execute(u"INSERT INTO DESDIS (FICHA, CFPRO, FUNCAO, SUBFUNCAO, TIPO, EXTRA)"
                 " VALUES (901, '12.361.0004', '12', '361', 'EF', 'N')"_s);
    for (const QString &commitment : {u"901, NULL, 100.10, '777', '000'"_s, u"902, 901, -30.03, NULL, NULL"_s,
                                      u"903, NULL, 50.50, '107', '000'"_s, u"904, 903, -20.20, '', ''"_s,
                                      u"905, NULL, 10.10, NULL, NULL"_s, u"906, 905, -1.01, NULL, NULL"_s})
        year.execute(u"INSERT INTO DESPES (PKEMP, PKEMPA, VADEM, VINGRUPO, VINCODIGO, FICHA, DATAE, TPEM)"
                     " VALUES (%1, 901, '2016-03-01', 'OR')"_s.arg(commitment));
    // 70.20 - 0.13 = 70.07 again: the negative liquidation hangs on cancellation 902, so it has to
    // find its link by the same way.
    for (const QString &liquidation : {u"90001, 901, 70.20"_s, u"90002, 902, -0.13"_s})
        year.execute(u"INSERT INTO LIQUIDACAO (PKLIQ, PKEMP, VADEM, DATAE) VALUES (%1, '2016-03-02')"_s.arg(
            liquidation));
    const Table lines = linesOf(town, runOf(6));
    const auto committed = [&lines](int line) { return shown(lines, line, u"EMPENHADO_ACUM"); };
    QCOMPARE(committed(129), u"1066009.09"_s); // 1,066,000 of the town
    QCOMPARE(committed(151), u"70.07"_s);
    QCOMPARE(committed(153), u"30.30"_s);
    QCOMPARE(shown(lines, 129), u"1060000.00"_s);
    QCOMPARE(shown(lines, 151), u"70.07"_s);
}

// Of a tax on services of 450,000, 1,500.25 are expected to be let off, and 200.20 of one on sales.
void EducationTest::expectedDiscountsStandWithTheRefunds()
{
    SampleTown town;
    // The forecast is negative and its later change adds to it: 1,500.15 + 0.10 = 1,500.25 for
    // PREV_ATUAL, while PREV_INICIAL keeps 1,500.15. The lines of the taxes are then net: 450,000
    // - 1,500.25 = 448,499.75 and 100,000 - 200.20 = 99,799.80.
    for (const QString &statement :
         {u"INSERT INTO RECDIS (FICHA, CODRE, TOTOR) VALUES (1901, '9113.05.00.00', -1500.15)"_s,
          u"INSERT INTO RECALP (FICHA, DTLAN, VALOR) VALUES (1901, '2016-07-01', -0.10)"_s,
          u"INSERT INTO RECDIS (FICHA, CODRE, TOTOR) VALUES (1902, '9210.11.12.08', -200.20)"_s})
        town.workingYear().execute(statement);
    const Table lines = linesOf(town, runOf(6));
    QCOMPARE(shown(lines, 25, u"PREV_INICIAL"), u"1500.15"_s);
    QCOMPARE(shown(lines, 25, u"PREV_ATUAL"), u"1500.25"_s);
    QCOMPARE(shown(lines, 20, u"PREV_ATUAL"), u"448499.75"_s);
    QCOMPARE(shown(lines, 10, u"PREV_ATUAL"), u"99799.80"_s);

    // In Piauí its account may have the code of the tax behind a 9.
    town.workingYear().execute(u"UPDATE RECDIS SET CODRE = '9111.30.50' WHERE FICHA = 1901"_s);
    Progress progress;
    const AnnexResult result =
        computePiauiEducation(runOf(6, u"PI"_s), {}, {}, {town.workingYear()}, progress);
    QCOMPARE(shown(result.tables.front().table, 25, u"PREV_ATUAL"), u"1500.25"_s);
}

void EducationTest::thousandsLeaveShares()
{
    SampleTown town;
    AnnexRun run = runOf(6);
    // Thousands are a matter of the page. The table to be stored keeps full amounts and still
    // agrees with the books; printed amounts are divided, 1,943,175 becoming 1943.18, and shares
    // such as 34.17 are left alone.
    run.page.thousands = true;
    Progress progress;
    const AnnexResult result = computeEducation(run, true, {town.workingYear()}, progress);
    QCOMPARE(differencesFromBooks(result.tables.front().table, u"annex08_bimester6"_s), QString());
    const Table &page = result.printed.front();
    QCOMPARE(shown(page, 60), u"7772.70"_s);
    QCOMPARE(shown(page, 118), u"1943.18"_s);
    QCOMPARE(shown(page, 111), u"87.01"_s);
    QCOMPARE(shown(page, 145), u"34.17"_s);
}

void EducationTest::piauiNarrowsTheEducationSalary()
{
    SampleTown town;
    const auto spent = [&town](const QString &group, const QString &code) {
        Progress progress;
        const AnnexResult result =
            computePiauiEducation(runOf(6, u"PI"_s), group, code, {town.workingYear()}, progress);
        return shown(result.tables.front().table, 154);
    };
    QCOMPARE(spent({}, {}), u"124000.00"_s);
    QCOMPARE(spent(u"115"_s, {}), u"124000.00"_s);
    // Group and code have to match together: the expense is found in group 115, but not under code
    // 001.
    QCOMPARE(spent(u"115"_s, u"001"_s), u"0.00"_s);
    // The quote has to arrive as part of the value. It matches no group, and the statement still
    // runs.
    QCOMPARE(spent(u"1'5"_s, {}), u"0.00"_s);
}

// 20,000 of the tax on buildings, and 2,000 of its debts.
void EducationTest::piauiTakesOffWhatWasGivenBack()
{
    SampleTown town;
    town.workingYear().execute(
        u"INSERT INTO RECEIT (FICHA, FICHADEDUZ, VAREC, DTLAN, DTREC) SELECT FIRST 1 911, FICHA, -2000, "
        "DATE '2016-05-05', DATE '2016-05-05' FROM RECDIS WHERE CODRE LIKE '1931.11%'"_s);
    Progress progress;
    const AnnexResult result =
        computePiauiEducation(runOf(6, u"PI"_s), {}, {}, {town.workingYear()}, progress);
    const Table &lines = result.tables.front().table;
    QCOMPARE(shown(lines, 7), u"22000.00"_s);
    QCOMPARE(shown(lines, 69), u"7770700.00"_s);
}

// It tells expense by its source: 1,060,000 for primary schools.
void EducationTest::piauiNeedsNoFundLink()
{
    SampleTown town;
    for (const QString &table : {u"DESDIS"_s, u"DESPES"_s})
        town.workingYear().execute(u"UPDATE %1 SET VINGRUPO = NULL"_s.arg(table));
    Progress progress;
    const AnnexResult result =
        computePiauiEducation(runOf(6, u"PI"_s), {}, {}, {town.workingYear()}, progress);
    QCOMPARE(shown(result.tables.front().table, 136), u"1060000.00"_s);
}

void EducationTest::piauiCountsEarlyEducationOnce_data()
{
    QTest::addColumn<QVariant>("mark");
    QTest::addColumn<QString>("creches");
    QTest::newRow("crèches") << QVariant(u"S"_s) << u"506000.00"_s;
    QTest::newRow("pre-schools") << QVariant(u"N"_s) << u"0.00"_s;
    QTest::newRow("nobody said") << QVariant() << u"0.00"_s;
}

// FUNDEB paid 396,000 and taxes 110,000.
void EducationTest::piauiCountsEarlyEducationOnce()
{
    QFETCH(QVariant, mark);
    SampleTown town;
    town.workingYear().execute(u"UPDATE DESDIS SET EDCRECHE = :MARK"_s, {{u"MARK"_s, mark}});
    Progress progress;
    const AnnexResult result =
        computePiauiEducation(runOf(6, u"PI"_s), {}, {}, {town.workingYear()}, progress);
    const Table &lines = result.tables.front().table;
    QTEST(shown(lines, 128), "creches");
    // 396,000 + 110,000, whichever mark was set; counting a part twice would raise it.
    QCOMPARE(shown(lines, 127), u"506000.00"_s);
}

QTEST_GUILESS_MAIN(EducationTest)
#include "education_test.moc"
