#include "annex/movements/movements.h"
#include "rreo/annex01/annex01.h"
#include "rreo/annex01/expense_lines.h"
#include "rreo/annex01/revenue_lines.h"
#include "support/budget_balance.h"
#include "support/scratch_database.h"

#include <QRegularExpression>
#include <QTest>

using namespace Qt::StringLiterals;

// The tables come from a few grouped readings. Here each amount of each line is asked for by a query of its
// own, over entries of every account that any line tests, with and without a deducted account.
class LineQueriesTest : public QObject
{
    Q_OBJECT

private slots:
    void initTestCase();
    void revenueIsWhatEachLineAsksFor_data();
    void revenueIsWhatEachLineAsksFor();
    void expenseIsWhatEachLineAsksFor_data();
    void expenseIsWhatEachLineAsksFor();

private:
    double sum(const QString &query) { return m_books.connection().value(u"SELECT "_s + query).toDouble(); }
    void addRevenue();
    void addExpense();

    ScratchDatabase m_books;
};

namespace {

// Conditions on the receipts of a line, where they are not those of its own accounts.
struct ReceiptQuery
{
    int line;
    const char *states; // empty: every other one
    QString period;
    QString toDate;
    QString alsoToDate = {};
};

const ReceiptQuery receiptQueries[] = {
    {5, "", {}, u"T.CODRE LIKE '112%' AND R.CODRE LIKE '9%'"_s, u"T.CODRE LIKE '112%'"_s},
    {21, "", u"R.CODRE LIKE '131%' OR T.CODRE LIKE '131%'"_s,
     u"R.CODRE LIKE '131%' OR T.CODRE LIKE '131%'"_s},
    {22, "", u"R.CODRE LIKE '132%' OR T.CODRE LIKE '132%' OR R.CODRE LIKE '91%' OR T.CODRE LIKE '91%'"_s,
     u"R.CODRE LIKE '132%' OR T.CODRE LIKE '132%' OR R.CODRE LIKE '91%'"_s},
    {23, "", u"R.CODRE LIKE '133%' OR T.CODRE LIKE '133%'"_s,
     u"R.CODRE LIKE '133%' OR T.CODRE LIKE '133%'"_s},
    {24, "", u"R.CODRE LIKE '134%' OR T.CODRE LIKE '134%'"_s,
     u"R.CODRE LIKE '134%' OR T.CODRE LIKE '134%'"_s},
    {25, "", u"R.CODRE LIKE '135%' OR T.CODRE LIKE '135%'"_s,
     u"R.CODRE LIKE '135%' OR T.CODRE LIKE '135%'"_s},
    {26, "", u"R.CODRE LIKE '136%' OR T.CODRE LIKE '136%'"_s,
     u"R.CODRE LIKE '136%' OR T.CODRE LIKE '136%'"_s},
    {27, "", u"R.CODRE LIKE '139%' OR T.CODRE LIKE '139%'"_s,
     u"R.CODRE LIKE '139%' OR T.CODRE LIKE '139%'"_s},
    {61,
     "BA",
     {},
     u"(T.CODRE LIKE '172%' OR T.CODRE LIKE '97%' OR T.CODRE LIKE '95%' OR T.CODRE LIKE '9210.17.24%')"
     " AND R.CODRE LIKE '9%'"_s,
     u"T.CODRE LIKE '172%'"_s},
    {61,
     "",
     {},
     u"(T.CODRE LIKE '172%' OR T.CODRE LIKE '92%') AND R.CODRE LIKE '9%'"_s,
     u"T.CODRE LIKE '172%'"_s},
    {65, "BA", {}, u"R.CODRE LIKE '176%' OR R.CODRE LIKE '9210.17.61%'"_s},
    {65, "", {}, u"T.CODRE LIKE '176%' AND R.CODRE LIKE '9%'"_s, u"T.CODRE LIKE '176%'"_s},
};

const QString receiptAccounts =
    u" FROM RECEIT INNER JOIN RECDIS R ON R.FICHA = RECEIT.FICHA"
    " LEFT JOIN RECDIS T ON T.FICHA = RECEIT.FICHADEDUZ WHERE R.EXTRA = 'N' AND "_s;

const ReceiptQuery *receiptQuery(int line, const QString &UF)
{
    for (const ReceiptQuery &query : receiptQueries) {
        if (query.line == line && (UF == QLatin1StringView(query.states) || !*query.states))
            return &query;
    }
    return nullptr;
}

bool isNetOfDeductions(int line)
{
    return line == 4 || line > 4000;
}

QString conditionOn(const ReportLine &line, const QString &alias)
{
    return u'(' + line.condition.toString().replace(u"CODRE"_s, alias + u".CODRE"_s) + u')';
}

// Taxes and fees with the accounts of their discounts: 9112.02 for 1112.02.
QString forecastOf(const ReportLine &line)
{
    const QString own = conditionOn(line, u"R"_s);
    if (!isNetOfDeductions(line.number) && line.number != 5)
        return own;
    return u"(%1 OR (R.CODRE LIKE '91%' AND %2))"_s.arg(
        own, QString(own).replace(u"R.CODRE"_s, u"OVERLAY(R.CODRE PLACING '1' FROM 1)"_s));
}

struct EntriesOfLine
{
    QString changes;
    QString period;
    QString toDate;
};

EntriesOfLine entriesOf(const ReportLine &line, const QString &UF)
{
    const ReceiptQuery *query = receiptQuery(line.number, UF);
    const bool ownPeriod = !query || query->period.isEmpty();
    const QString own = conditionOn(line, u"R"_s);
    return {ownPeriod ? forecastOf(line) : u'(' + query->period + u')',
            ownPeriod ? own : u'(' + query->period + u')',
            line.number == 111 && UF != "BA"_L1             ? u"R.CODRE LIKE '242%'"_s
            : query && !(line.number == 5 && UF == "BA"_L1) ? u'(' + query->toDate + u')'
                                                            : own};
}

// That an entry is no deduction 91... which a line other than 22 counts.
EntriesOfLine elsewhere(const std::vector<ReportLine> &lines, const QString &UF)
{
    QStringList changes, period, toDate;
    for (const ReportLine &line : lines) {
        if (line.condition.isEmpty() || line.number == 22)
            continue;
        const EntriesOfLine entries = entriesOf(line, UF);
        changes << entries.changes;
        period << entries.period;
        toDate << entries.toDate;
        if (isNetOfDeductions(line.number)) {
            period << conditionOn(line, u"T"_s);
            toDate << conditionOn(line, u"T"_s);
        }
    }
    const auto none = [](const QStringList &conditions) {
        return u"IIF(R.CODRE LIKE '91%' AND ("_s + conditions.join(u" OR "_s) + u"), 0, 1) = 1"_s;
    };
    return {none(changes), none(period), none(toDate)};
}

} // namespace

void LineQueriesTest::initTestCase()
{
    m_books.connection().execute(u"INSERT INTO CADCLI (MEXER, EST) VALUES ('2016', 'GO')"_s);
    m_books.connection().execute(u"INSERT INTO PARAMEDU (RD) VALUES ('F')"_s);
    Transaction filling(m_books.connection());
    addRevenue();
    addExpense();
    filling.commit();
}

void LineQueriesTest::addRevenue()
{
    QStringList codes{u"1112.04"_s, u"1220.30"_s, u"9111.02"_s, u"9112.01"_s,
                      u"9210.25"_s, u"9930"_s,    u"3000"_s};
    static const QRegularExpression tested(u"'([0-9.]+)%?'"_s);
    for (const QString &UF : {u"GO"_s, u"BA"_s}) {
        for (const Layout layout : {Layout::Summary, Layout::Detailed}) {
            for (const ReportLine &line : revenueLines(UF, layout)) {
                for (const auto &match : tested.globalMatch(line.condition.toString()))
                    codes << match.captured(1);
            }
        }
    }
    codes.removeDuplicates();

    Connection &books = m_books.connection();
    int account = 0;
    for (const QString &code : codes) {
        for (const QString &extra : {u"N"_s, u"S"_s}) {
            books.execute(u"INSERT INTO RECDIS (FICHA, CODRE, TOTOR, EXTRA) VALUES (:F, :C, 0, :E)"_s,
                          {{u"F"_s, ++account}, {u"C"_s, code}, {u"E"_s, extra}});
        }
    }
    books.execute(u"INSERT INTO RECDIS (FICHA, EXTRA) VALUES (:F, 'N')"_s, {{u"F"_s, ++account}});
    books.execute(
        u"INSERT INTO RECORC (FICHA, CODRE, TOTOR) SELECT FICHA, CODRE, FICHA * 1.01 FROM RECDIS"_s);

    const QString everyPair =
        u"FROM RECDIS R LEFT JOIN RECDIS T ON R.CODRE LIKE '9%' OR MOD(R.FICHA + T.FICHA, 9) = 0"_s;
    const QString amountAndDay = u"MOD(R.FICHA * 7919 + COALESCE(T.FICHA, 0) * 8111, 99991) / 100.00,"
                                 " DATEADD(MOD(R.FICHA * 31 + COALESCE(T.FICHA, 0) * 17, 366) DAY TO"
                                 " DATE '2016-01-01')"_s;
    books.execute(u"INSERT INTO RECEIT (NLANC, FICHA, FICHADEDUZ, VAREC, DTLAN)"
                  " SELECT ROW_NUMBER() OVER (ORDER BY R.FICHA, T.FICHA), R.FICHA, T.FICHA, "_s +
                  amountAndDay + u' ' + everyPair);
    books.execute(
        u"INSERT INTO RECEIT (NLANC, FICHA, VAREC, DTLAN) SELECT 1000000 + NLANC, FICHA, VAREC + 1, DTLAN"
        " FROM RECEIT WHERE MOD(NLANC, 3) = 0"_s);
    books.execute(u"INSERT INTO RECALP (NLANC, FICHA, FICHA_DEDUZ, VALOR, DTLAN)"
                  " SELECT NLANC, FICHA, FICHADEDUZ, VAREC / 10, DTLAN FROM RECEIT"_s);
}

void LineQueriesTest::addExpense()
{
    Connection &books = m_books.connection();
    int line = 0;
    for (const char *category :
         {"3.1.90.11", "3.1.91.13", "3.2.90.21", "3.2.91.21", "3.3.90.30", "3.3.91.39", "4.4.90.52",
          "4.4.91.52", "4.5.90.61", "4.5.91.61", "4.6.90.71", "4.6.90.76", "4.6.90.77", "4.6.91.71",
          "7.7.99.99", "7.9.91.91", "9.9.99.99", "9.9.91.91"}) {
        const QString code = QString::fromLatin1(category);
        for (const QVariant &kind : {QVariant(u"OR"_s), QVariant(u"PR"_s), QVariant()}) {
            books.execute(u"INSERT INTO DESDIS (FICHA, CATEC, TIPO, ELEMENTO, DOTAC, EXTRA)"
                          " VALUES (:F, :C, :T, :E, :F * 100.01, :X)"_s,
                          {{u"F"_s, ++line},
                           {u"C"_s, code},
                           {u"T"_s, kind},
                           {u"E"_s, code.right(2)},
                           {u"X"_s, line % 5 == 0 ? u"S"_s : u"N"_s}});
        }
    }
    // A commitment has a classification of its own: here now and then that of another budget line.
    books.execute(uR"(INSERT INTO DESPES (PKEMP, FICHA, TPEM, DATAE, VADEM, CATEC, ELEMENTO, TIPO)
        SELECT A.FICHA * 100 + B.FICHA, A.FICHA, IIF(MOD(B.FICHA, 7) = 0, 'RD', 'OR'),
               DATEADD(MOD(A.FICHA * 31 + B.FICHA * 17, 366) DAY TO DATE '2016-01-01'), A.FICHA + B.FICHA * 10.01,
               IIF(MOD(B.FICHA, 3) = 0, B.CATEC, A.CATEC), IIF(MOD(B.FICHA, 3) = 0, B.ELEMENTO, A.ELEMENTO),
               IIF(MOD(B.FICHA, 4) = 0, B.TIPO, A.TIPO)
          FROM DESDIS A CROSS JOIN DESDIS B WHERE MOD(A.FICHA + B.FICHA, 4) = 0)"_s);
    books.execute(uR"(INSERT INTO DESPES (PKEMP, PKEMPA, FICHA, TPEM, DATAE, VADEM, CATEC, ELEMENTO, TIPO)
        SELECT PKEMP + 100000, PKEMP, FICHA, IIF(MOD(PKEMP, 2) = 0, TPEM, 'OR'), DATEADD(20 DAY TO DATAE), -1.5,
               CATEC, ELEMENTO, TIPO FROM DESPES WHERE MOD(PKEMP, 5) = 0)"_s);
    books.execute(uR"(INSERT INTO LIQUIDACAO (PKLIQ, PKEMP, VADEM, DATAE)
        SELECT PKEMP, PKEMP, VADEM / 2, DATEADD(10 DAY TO DATAE) FROM DESPES WHERE MOD(PKEMP, 3) > 0)"_s);
    books.execute(uR"(INSERT INTO RATEIO_PAGAMENTO (ID, PKEMP, VALOR, DTLAN)
        SELECT PKLIQ, PKEMP, VADEM / 3, DATEADD(15 DAY TO DATAE) FROM LIQUIDACAO)"_s);
    books.execute(uR"(INSERT INTO DESALD (NLANC, FICHA, VALOR, DTLAN, IE)
        SELECT FICHA, FICHA, 5.05 * FICHA, DATEADD(FICHA * 6 DAY TO DATE '2016-01-01'), MOD(FICHA, 4) FROM DESDIS)"_s);
}

void LineQueriesTest::revenueIsWhatEachLineAsksFor_data()
{
    QTest::addColumn<QString>("state");
    QTest::addColumn<bool>("detailed");
    QTest::addColumn<QDate>("start");
    QTest::addColumn<QDate>("end");
    QTest::newRow("Goiás") << u"GO"_s << false << QDate(2016, 3, 1) << QDate(2016, 4, 30);
    QTest::newRow("Goiás, detailed") << u"GO"_s << true << QDate(2016, 11, 1) << QDate(2016, 12, 31);
    QTest::newRow("Paraná") << u"PR"_s << false << QDate(2016, 1, 1) << QDate(2016, 2, 29);
    QTest::newRow("Bahia") << u"BA"_s << false << QDate(2016, 9, 1) << QDate(2016, 10, 31);
    QTest::newRow("Bahia, detailed") << u"BA"_s << true << QDate(2016, 5, 1) << QDate(2016, 6, 30);
}

void LineQueriesTest::revenueIsWhatEachLineAsksFor()
{
    QFETCH(QString, state);
    QFETCH(bool, detailed);
    QFETCH(QDate, start);
    QFETCH(QDate, end);
    const Transaction reading(m_books.connection()); // one instead of a thousand
    const Table table =
        computeBudgetBalance(
            m_books.connection(),
            {.DATA_INICIAL = start, .DATA_FINAL = end, .UF = state, .detailsRevenue = detailed})
            .revenue;
    QHash<int, int> rows;
    for (const int row : table.rows())
        rows.insert(table.integer(row, u"ORDEM"), row);

    const QString inPeriod = u" AND RECEIT.DTLAN BETWEEN %1 AND %2"_s.arg(sqlDate(start), sqlDate(end));
    const QString untilEnd = u" AND RECEIT.DTLAN <= "_s + sqlDate(end);
    const std::vector<ReportLine> lines = revenueLines(state, detailed ? Layout::Detailed : Layout::Summary);
    const EntriesOfLine counted = elsewhere(lines, state);
    for (const ReportLine &line : lines) {
        if (line.condition.isEmpty())
            continue;
        const auto on = [&line](const QString &alias) { return conditionOn(line, alias); };
        const ReceiptQuery *query = receiptQuery(line.number, state);
        EntriesOfLine entries = entriesOf(line, state);
        if (line.number == 22) {
            entries.changes += u" AND "_s + counted.changes;
            entries.period += u" AND "_s + counted.period;
            entries.toDate += u" AND "_s + counted.toDate;
        }
        double forecast =
            sum(u"SUM(TOTOR) FROM RECORC R WHERE "_s + (line.number == 22 ? on(u"R"_s) : forecastOf(line)));
        double period = sum(u"SUM(RECEIT.VAREC)"_s + receiptAccounts + entries.period + inPeriod);
        double toDate = sum(u"SUM(RECEIT.VAREC)"_s + receiptAccounts + entries.toDate + untilEnd);
        if (query && !query->alsoToDate.isEmpty()) {
            toDate += sum(u"SUM(RECEIT.VAREC) FROM RECEIT INNER JOIN RECDIS T ON T.FICHA = RECEIT.FICHA"
                          " WHERE T.EXTRA = 'N' AND "_s +
                          query->alsoToDate + untilEnd);
        }
        if (isNetOfDeductions(line.number)) {
            const QString deductions =
                u"SUM(RECEIT.VAREC) FROM RECEIT INNER JOIN RECDIS F ON F.FICHA ="
                " RECEIT.FICHADEDUZ INNER JOIN RECDIS D ON D.FICHA = RECEIT.FICHA"
                " WHERE D.CODRE LIKE '9%' AND NOT D.CODRE LIKE '95%' AND NOT D.CODRE LIKE"
                " '97%' AND NOT D.CODRE LIKE '99%' AND "_s +
                on(u"F"_s);
            period += sum(deductions + inPeriod);
            toDate += sum(deductions + untilEnd);
        }
        if (line.number == 5 && state == "BA"_L1) {
            const double anyDate =
                sum(u"SUM(RECEIT.VAREC) FROM RECEIT INNER JOIN RECDIS A ON A.FICHA = RECEIT.FICHA"
                    " INNER JOIN RECDIS ON RECEIT.FICHADEDUZ = RECDIS.FICHA WHERE RECDIS.CODRE LIKE '112%'"
                    " AND RECDIS.EXTRA = 'N' AND A.CODRE LIKE '9210%'"_s);
            forecast += anyDate;
            toDate =
                anyDate + sum(u"SUM(RECEIT.VAREC) FROM RECEIT INNER JOIN RECDIS T ON T.FICHA = RECEIT.FICHA"
                              " WHERE T.EXTRA = 'N' AND T.CODRE LIKE '112%'"_s +
                              untilEnd);
        }
        const double change =
            sum(u"SUM(RECALP.VALOR) FROM RECALP INNER JOIN RECDIS R ON R.FICHA = RECALP.FICHA"
                " LEFT JOIN RECDIS T ON T.FICHA = RECALP.FICHA_DEDUZ WHERE R.EXTRA = 'N' AND "_s +
                entries.changes + u" AND RECALP.DTLAN <= "_s + sqlDate(end));

        const int row = rows.value(line.number, -1);
        const auto shown = [&](QStringView column) {
            return QString::number(table.amount(row, column), 'f', 2);
        };
        const auto asked = [](double amount) { return QString::number(amount, 'f', 2); };
        const QByteArray name = QByteArray::number(line.number);
        QVERIFY2(shown(u"PREV_INICIAL") == asked(forecast), name);
        QVERIFY2(shown(u"PREV_ATUAL") == asked(forecast + change), name);
        QVERIFY2(shown(u"PERIODO") == asked(period), name);
        QVERIFY2(shown(u"ACUMULADA") == asked(toDate), name);
        if (!isNetOfDeductions(line.number))
            QVERIFY2(shown(u"PERIODO") ==
                         asked(m_books.connection().value(table.text(row, u"FILTRO")).toDouble()),
                     name);
    }
}

void LineQueriesTest::expenseIsWhatEachLineAsksFor_data()
{
    QTest::addColumn<bool>("reservations");
    QTest::addColumn<bool>("detailed");
    QTest::addColumn<QDate>("start");
    QTest::addColumn<QDate>("end");
    QTest::newRow("spring") << false << false << QDate(2016, 3, 1) << QDate(2016, 4, 30);
    QTest::newRow("December") << false << true << QDate(2016, 11, 1) << QDate(2016, 12, 31);
    QTest::newRow("December with reservations") << true << false << QDate(2016, 11, 1) << QDate(2016, 12, 31);
}

void LineQueriesTest::expenseIsWhatEachLineAsksFor()
{
    QFETCH(bool, reservations);
    QFETCH(bool, detailed);
    QFETCH(QDate, start);
    QFETCH(QDate, end);
    Connection &books = m_books.connection();
    const Transaction reading(books);
    books.execute(u"UPDATE PARAMEDU SET RD = :RD"_s, {{u"RD"_s, reservations ? u"T"_s : u"F"_s}});
    const Table table =
        computeBudgetBalance(books, {.DATA_INICIAL = start, .DATA_FINAL = end, .detailsExpense = detailed})
            .expense;
    QHash<int, int> rows;
    for (const int row : table.rows())
        rows.insert(table.integer(row, u"ORDEM"), row);

    const QString until = u" <= "_s + sqlDate(end);
    const QString inPeriod = u" BETWEEN %1 AND %2"_s.arg(sqlDate(start), sqlDate(end));
    const QString noReservation = reservations ? QString()
                                               : u" AND NOT D.TPEM = 'RD' AND COALESCE(D.PKEMPA, 0) NOT IN"
                                                 " (SELECT A.PKEMP FROM DESPES A WHERE A.TPEM = 'RD')"_s;
    for (const ReportLine &line : expenseLines(detailed ? Layout::Detailed : Layout::Summary)) {
        if (line.condition.isEmpty())
            continue;
        const QString plain = u" AND ("_s + line.condition.toString() + u')';
        const QString ofCommitment = QString(plain)
                                         .replace(u"CATEC"_s, u"D.CATEC"_s)
                                         .replace(u"TIPO"_s, u"D.TIPO"_s)
                                         .replace(u"ELEMENTO"_s, u"D.ELEMENTO"_s) +
                                     noReservation;
        const QString spent = line.number == 30
                                  ? u" AND DESPES.CATEC LIKE '7%'"_s
                                  : QString(plain)
                                        .replace(u"CATEC"_s, u"DESPES.CATEC"_s)
                                        .replace(u"TIPO"_s, u"DESDIS.TIPO"_s)
                                        .replace(u"ELEMENTO"_s, line.number == 1030 ? u"DESPES.ELEMENTO"_s
                                                                                    : u"DESDIS.ELEMENTO"_s);
        const auto spending = [&](const QString &amount, const QString &view, const QString &dated) {
            return sum(u"SUM(%1) FROM %2 INNER JOIN DESPES ON DESPES.PKEMP = %2.PKEMP"
                       " INNER JOIN DESDIS ON DESDIS.FICHA = DESPES.FICHA WHERE "_s.arg(amount, view) +
                       dated + spent);
        };
        const std::pair<const char16_t *, double> asked[] = {
            {u"DOT_INICIAL", sum(u"SUM(DOTAC) FROM DESDIS WHERE 1 = 1"_s + plain)},
            {u"CRED_ADD", sum(u"SUM(VALOR) FROM DESALD INNER JOIN DESDIS ON DESDIS.FICHA = DESALD.FICHA"
                              " WHERE DESALD.DTLAN"_s +
                              until + plain)},
            {u"DEMP_PER", sum(u"SUM(D.VADEM) FROM DESPES D WHERE D.DATAE"_s + inPeriod + ofCommitment)},
            {u"DEMP_ACUM", sum(u"SUM(D.VADEM) FROM DESPES D WHERE D.DATAE"_s + until + ofCommitment)},
            {u"RP_NAO_PROCESSADO", end.month() < 12
                                       ? 0
                                       : sum(u"SUM(A.NPROCESSADO) FROM CALCULA_APAGAR('31.12.2016') A"
                                             " INNER JOIN DESPES D ON D.PKEMP = A.PKEMP WHERE D.DATAE"_s +
                                             until + ofCommitment)},
            {u"DLIQ_PER", spending(u"VIEWLIQ.VADEM"_s, u"VIEWLIQ"_s, u"VIEWLIQ.DATAE"_s + inPeriod)},
            {u"DLIQ_ACUM", spending(u"VIEWLIQ.VADEM"_s, u"VIEWLIQ"_s, u"VIEWLIQ.DATAE"_s + until)},
            {u"DPAG_ACUM", spending(u"VIEWVAPAG.VAPAG"_s, u"VIEWVAPAG"_s, u"VIEWVAPAG.DTPAG"_s + until)}};
        for (const auto &[column, amount] : asked) {
            const QString shown =
                QString::number(table.amount(rows.value(line.number, -1), QStringView(column)), 'f', 2);
            QVERIFY2(shown == QString::number(amount, 'f', 2),
                     qPrintable(u"line %1, %2"_s.arg(line.number).arg(QStringView(column))));
        }
    }
}

QTEST_GUILESS_MAIN(LineQueriesTest)
#include "line_queries_test.moc"
