/*
 * Checks what missingClosing() reports about books in different states. Each data row gives the
 * chart setting, the books in a short notation and a part of the expected message. The test turns
 * the notation into rows of a scratch database with three entities and compares the answer; an
 * empty expectation means that nothing may be reported.
 */
#include "export/siconfi/dca/closing_checks.h"
#include "support/scratch_database.h"

#include <QTest>

using namespace Qt::StringLiterals;

class ClosingChecksTest : public QObject
{
    Q_OBJECT

private slots:
    void namesWhatIsMissing_data();
    void namesWhatIsMissing();
};

void ClosingChecksTest::namesWhatIsMissing_data()
{
    QTest::addColumn<QString>("PCASP");
    QTest::addColumn<QString>("books"); // "1:4 1:33" are entries of entity 1, "1/13" its balances of a month
    QTest::addColumn<QString>("missing");
    // Entry 33 closes an entity here and 34 does so in the next row; either is enough.
    QTest::newRow("closed") << u"S"_s << u"1:4 1:33 1/13 1/14"_s << QString();
    QTest::newRow("who has no movements needs no closing")
        << u"S"_s << u"1:4 1:34 1/13 1/14 2:1"_s << QString();
    // Entities 1 and 2 have entry 4 but neither 33 nor 34, so both are named; 3 has its 34 and is
    // not.
    QTest::newRow("two open") << u"S"_s << u"1:4 2:4 3:4 3:34"_s << u"Entidade(s): (1, 2) !"_s;
    QTest::newRow("no last month") << u"S"_s << u"1:4 1:34 1/13"_s
                                   << u"do 14º Mês para a(s) entidade(s): (1)\r\rRecalcule"_s;
    QTest::newRow("no month 13") << u"S"_s << u"1:4 1:34 1/14"_s
                                 << u"do 13º Mês para a(s) entidade(s): (1)\r\rRecalcule"_s;
    // Without PCASP 'S' no balances of months 13 and 14 are asked for.
    QTest::newRow("other charts: closed") << u"N"_s << u"1:4 1:34"_s << QString();
    // Entry 1 alone makes entity 2 count as open here, unlike with 'S' above, and entity 3, open
    // as well, is not mentioned.
    QTest::newRow("other charts: the first open one")
        << u"N"_s << u"1:34 2:1 3:4"_s << u"para Entidade: 2 !"_s;
    QTest::newRow("no journal") << u"N"_s << QString() << u"consolidado do Diário VELT"_s;
    QTest::newRow("no journal, closed as a whole") << u"N"_s << u"final"_s << QString();
}

void ClosingChecksTest::namesWhatIsMissing()
{
    QFETCH(const QString, PCASP);
    QFETCH(const QString, books);
    QFETCH(const QString, missing);
    ScratchDatabase database;
    Connection &year = database.connection();
    year.execute(u"INSERT INTO CADCLI (MEXER, PCASP) VALUES ('2016', '%1')"_s.arg(PCASP));
    // All three entities exist in each case, so those without any books are covered too and must
    // not be reported.
    for (int entity = 1; entity <= 3; ++entity)
        year.execute(u"INSERT INTO TABEMPRESA (EMPRESA, NOME) VALUES (%1, 'X')"_s.arg(entity));
    // "1:33" becomes UG 1 with IE 33, "1/13" becomes UG 1 with MES 13. Empty parts are skipped, or
    // a case without books would reach the last branch.
    for (const QString &book : books.split(u' ', Qt::SkipEmptyParts)) {
        if (book == "final"_L1)
            year.execute(u"INSERT INTO FINAL (TIPO) VALUES (1)"_s);
        else if (book.contains(u':'))
            year.execute(u"INSERT INTO CONDIA_TCE (UG, IE) VALUES (%1, %2)"_s.arg(book.section(u':', 0, 0),
                                                                                  book.section(u':', 1)));
        else
            year.execute(u"INSERT INTO CONPLA_TCE_MES (BALCO, UG, MES) VALUES ('1', %1, %2)"_s.arg(
                book.section(u'/', 0, 0), book.section(u'/', 1)));
    }
    const auto problem = missingClosing(year);
    // Compared first, so that a message nobody expected fails as well as a missing one.
    QCOMPARE(problem.has_value(), !missing.isEmpty());
    if (problem)
        QVERIFY2(problem->text.contains(missing), qUtf8Printable(problem->text));
}

QTEST_GUILESS_MAIN(ClosingChecksTest)
#include "closing_checks_test.moc"
