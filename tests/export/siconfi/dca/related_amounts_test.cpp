/*
 * Changes single rows in the books of a sample town and checks how the yearly amounts follow.
 * tables() computes the working tables and relates them to the Treasury's codes; relatedAmounts()
 * then groups them and lists what has no relation. Each test wraps this path in a lambda and calls
 * it before and after a change, so that the figures are worked out anew from the books each time.
 */
#include "export/siconfi/dca/related_amounts.h"
#include "support/sample_town.h"

#include <QTest>

using namespace Qt::StringLiterals;

// The town's expense under the Treasury's codes.
class RelatedAmountsTest : public QObject
{
    Q_OBJECT

private slots:
    void aNatureThatTheTownGaveUpHasTheRelationAboveIt();
    void reservationsFollowTheEducationParameter();
    void aRefundWithoutALinkIsFoundByItsCode();
    void aReservationCarriedOverFollowsItToo();

private:
    static WorkingTables tables(Connection &books)
    {
        Progress progress;
        WorkingTables made = computeWorkingTables(books, {.exercise = 2016}, progress);
        // Works on the computed tables in place, so it has to come after the computing and before
        // relatedAmounts() sees them.
        relate(made, books);
        return made;
    }

    // QtTest runs all tests on one object, so they share this town and the changes of one are
    // still there in the next. Inserted keys must therefore differ between the tests.
    SampleTown m_town;
};

void RelatedAmountsTest::aNatureThatTheTownGaveUpHasTheRelationAboveIt()
{
    Connection &books = m_town.workingYear();
    const auto amounts = [&books] { return relatedAmounts(tables(books), books, 2016); };
    books.execute(u"DELETE FROM TABCATEC WHERE CATEC = '3.2.90.21.00'"_s);
    const RelatedAmounts unknown = amounts();
    // The nature is still used by the expense but has lost its row, and with it its name, so
    // nothing follows the dash.
    QCOMPARE(unknown.missing.at(AccountsPart::Expense), QStringList{u"3.2.90.21.00 - "_s});

    // The relation is given to 3.2.90.00.00, the level above. 3.2.90.21.00 itself stays deleted
    // and has to be found through it.
    books.execute(u"INSERT INTO TABCATEC (CATEC, NOME, CONTA_SICONFI)"
                  " VALUES ('3.2.90.00.00', 'JUROS', '3.2.90.21.00.00')"_s);
    const RelatedAmounts known = amounts();
    QVERIFY(known.missing.empty());
    // The year's interest: committed, liquidated, paid.
    const CodedAmounts::Amounts interest = known.groups.at(dca::ExpenseByNature).within(u"3.2.90.21.00.00"_s);
    QCOMPARE(interest[0], 68000.0);
    QCOMPARE(interest[1], 68000.0);

    // One that the town still has wants a relation of its own.
    books.execute(u"UPDATE TABCATEC SET CONTA_SICONFI = NULL WHERE CATEC = '3.1.90.13.00'"_s);
    // The list was empty a moment ago, so the single entry comes from the relation just taken
    // away.
    QCOMPARE(amounts().missing.at(AccountsPart::Expense).size(), 1);
}

void RelatedAmountsTest::reservationsFollowTheEducationParameter()
{
    Connection &books = m_town.workingYear();
    // Adds up the rows grouped by nature only; a row of any other NORDE adds 0.
    const auto committed = [&books] {
        const Table budget = tables(books).budget;
        double sum = 0;
        for (const int row : budget.rows())
            sum += budget.integer(row, u"NORDE") == dca::ExpenseByNature ? budget.amount(row, u"VALOR") : 0;
        return sum;
    };
    // Set before the first sum is taken, so that the later difference comes from the reservation
    // alone.
    books.execute(u"UPDATE CADCLI SET RD_DESPESANIVEL = 'T'"_s);
    const double without = committed();
    books.execute(
        u"INSERT INTO DESPES (PKEMP, FICHA, TPEM, DATAE, VADEM) VALUES (990001, 9, 'RD', '2016-05-02', 1234.56)"_s);
    // The reservation is in the books but PARAMEDU doesn't admit it yet, so the sum stays the
    // same. With RD = 'T' it grows by exactly 1234.56.
    QCOMPARE(committed(), without);
    books.execute(u"UPDATE PARAMEDU SET RD = 'T'"_s);
    QCOMPARE(committed(), without + 1234.56);
}

// The medicine of 2015, of which 4,000.00 were taken back, stands in a line with this reservation.
void RelatedAmountsTest::aReservationCarriedOverFollowsItToo()
{
    Connection &books = m_town.workingYear();
    const auto cancelled = [&books] {
        return relatedAmounts(tables(books), books, 2016).groups.at(dca::CarriedOverByNature).total()[1];
    };
    // An earlier test may have left this at 'T', so it is put back before the first comparison.
    books.execute(u"UPDATE PARAMEDU SET RD = 'F'"_s);
    books.execute(
        u"INSERT INTO DESPES (PKEMP, FICHA, TPEM, DATAE, VADEM, CATEC_ANT, CFPRO_ANT)"
        " VALUES (990002, 8001, 'RD', '2015-03-02', 500.75, '3.3.90.30.09', '10.301.0005.2008.0000')"_s);
    // The cancellation points to its reservation through PKEMPA. It is booked as -234.56 but
    // counts as a positive amount: 4000.00 + 234.56 = 4234.56.
    books.execute(u"INSERT INTO DESPES (PKEMP, PKEMPA, FICHA, TPEM, DATAE, VADEM)"
                  " VALUES (990003, 990002, 8001, 'AN', '2016-04-04', -234.56)"_s);
    QCOMPARE(cancelled(), 4000.0);
    books.execute(u"UPDATE PARAMEDU SET RD = 'T'"_s);
    QCOMPARE(cancelled(), 4234.56);
}

void RelatedAmountsTest::aRefundWithoutALinkIsFoundByItsCode()
{
    Connection &books = m_town.workingYear();
    // Looks up the Treasury's code of a tax and returns the third amount of that code, the
    // refunds.
    const auto refunded = [&books](const QString &tax) {
        const QString code =
            books.value(u"SELECT CONTA_SICONFI FROM RECTAB WHERE CODRE = :CODE"_s, {{u"CODE"_s, tax}})
                .toString();
        const RelatedAmounts amounts = relatedAmounts(tables(books), books, 2016);
        return amounts.groups.at(dca::Revenue).within(code)[2];
    };
    const double before = refunded(u"1112.02.00.00"_s);
    // Nothing in this row names the tax except the code: after 9210 come 11, 12 and 02, the digits
    // with which 1112.02.00.00 begins.
    books.execute(u"INSERT INTO RECDIS (FICHA, CODRE, EXTRA) VALUES (990001, '9210.11.12.02', 'N')"_s);
    books.execute(
        u"INSERT INTO RECEIT (NLANC, FICHA, VAREC, DTLAN) VALUES (990001, 990001, -10.25, '2016-03-04')"_s);
    // The receipt is entered as -10.25 and raises the refunds by 10.25.
    QCOMPARE(refunded(u"1112.02.00.00"_s), before + 10.25);
}

QTEST_MAIN(RelatedAmountsTest)
#include "related_amounts_test.moc"
