#include "annex/movements/line_sums.h"
#include "support/sample_town.h"

#include <QTest>

using namespace Qt::StringLiterals;

class LineSumsTest : public QObject
{
    Q_OBJECT

private slots:
    void sumsWhatMeetsTheCondition();
    void putsSeveralSharesIntoOneLine();
};

// By hand from the town's books.
void LineSumsTest::sumsWhatMeetsTheCondition()
{
    const Days february = monthDays(2016, 2);
    const QDate yearEnd(2016, 12, 31);
    const QString propertyTax = u"RECDIS.CODRE LIKE '1112.02%'"_s;
    const QString pensions = u"DESPES.CATEC LIKE '3.1.90.01%' AND DESDIS.SUBFUNCAO = '272'"_s;
    const QString carriedOver = u"DESDIS.BALCO LIKE '3211%'"_s;
    const QString debt = isChosenAccount(u"RGF02"_s, u"4"_s);
    const struct
    {
        const char *what;
        Movements movements;
        QString condition;
        Days days;
        double amount;
    } cases[] = {
        {"forecast", forecast(), propertyTax, {}, 600000},
        {"collected", receipts(), propertyTax, {}, 560000},
        {"collected in February", receipts(), propertyTax, february, 20000},
        {"discounts", receipts(), u"T.CODRE LIKE '1112.02%'"_s, {}, -20000},
        {"by bank account", receipts(), propertyTax + u" AND RECEIT.CONTA = '2000-2'"_s, {}, 0},
        {"forecast changed", forecastChanges(), u"R.CODRE LIKE '1721.01.02%'"_s, {}, 60000},
        {"not yet changed", forecastChanges(), u"R.CODRE LIKE '17%'"_s, {.last = {2016, 1, 19}}, 0},
        {"appropriated", appropriations(), pensions, {}, 500000},
        {"by the budget law", appropriations(u"DESORC"_s), u"DESPES.CATEC LIKE '3.1.90.01%'"_s, {}, 500000},
        {"credits", credits(), u"DESPES.CATEC LIKE '9%' AND DESALD.IE = 1"_s, {}, -104000},
        {"committed", commitments(), pensions, {.last = {2016, 1, 31}}, 500000},
        {"liquidated", liquidations(), pensions, february, 40000},
        {"paid", payments(), pensions, {}, 500000},
        {"still to pay", stillToPay(yearEnd), carriedOver, {}, 14000},
        {"not delivered", stillToPay(yearEnd, u"NPROCESSADO"_s), carriedOver, {}, 6000},
        {"debt", journal(), debt, {.last = {2016, 6, 30}}, 692000},
        {"opening", journal(), debt + u" AND CONDIA_TCE.IE <= 3"_s, {}, 600000},
        {"debt of the pension fund", journal(), debt + u" AND TABEMPRESA.TIPO = 8"_s, {}, 0},
    };
    SampleTown town;
    for (const auto &[what, movements, condition, days, amount] : cases) {
        LineSums sums;
        sums.read(town.workingYear(), movements, {{1, u"VALOR"_s, condition, days}});
        QVERIFY2(
            sums.amount(1, u"VALOR"_s) == amount,
            qPrintable(u"%1: %2"_s.arg(QLatin1StringView(what)).arg(sums.amount(1, u"VALOR"_s), 0, 'f', 2)));
    }
}

void LineSumsTest::putsSeveralSharesIntoOneLine()
{
    SampleTown town;
    const Movements counted =
        commitments().with(u"COUNTED"_s, u"DESPES.TPEM <> 'RD' AND DESPES.TPEM <> 'OR'"_s);
    LineSums sums;
    sums.read(town.workingYear(), counted,
              {{1, u"VALOR"_s, u"COUNTED = 1 AND DESDIS.FICHA = 1"_s},
               {1, u"VALOR"_s, u"DESDIS.FICHA = 1"_s, monthDays(2016, 12), -1},
               {2, u"VALOR"_s, u"COUNTED = 0 AND DESDIS.FICHA = 1"_s}});
    QCOMPARE(sums.amount(1, u"VALOR"_s), 352000.0); // 360000 for the year less 8000 of December
    QCOMPARE(sums.amount(2, u"VALOR"_s), 8000.0);
    QCOMPARE(sums.amount(3, u"VALOR"_s), 0.0);
}

QTEST_GUILESS_MAIN(LineSumsTest)
#include "line_sums_test.moc"
