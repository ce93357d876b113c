/*
 * Checks the rules that find the official code for a local account, category or function, and the
 * relation that an account takes from one above it. It needs no database: the lists are built in
 * memory from short strings. The matching by digits runs from a table of cases, and the other two
 * rules have a test each.
 */
#include "export/siconfi/relations/relation_rules.h"

#include <QTest>

using namespace Qt::StringLiterals;

class RelationRulesTest : public QObject
{
    Q_OBJECT
private slots:
    void relatesByDigits_data();
    void relatesByDigits();
    void relatesFunctions();
    void findsTheAccountAbove();
};

namespace {

// "3.1.90.11.00.00 A" and so on.
CodeList codes(const QStringList &entries)
{
    // Cut at spaces: the code, the type, then all the rest as description, which may hold spaces
    // or be missing.
    Table table({{u"CODIGO"_s}, {u"DESCRICAO"_s}, {u"TIPO"_s}});
    for (const QString &entry : entries)
        table.append({{u"CODIGO", entry.section(u' ', 0, 0)},
                      {u"TIPO", entry.section(u' ', 1, 1)},
                      {u"DESCRICAO", entry.section(u' ', 2)}});
    return CodeList(table);
}

} // namespace

// Qt Test calls this first and then runs relatesByDigits once for each row, named after its local
// code.
void RelationRulesTest::relatesByDigits_data()
{
    QTest::addColumn<AccountsPart>("part");
    QTest::addColumn<QString>("local");
    QTest::addColumn<QString>("related");

    using enum AccountsPart;
    const auto row = [](AccountsPart part, const char *local, const QString &related) {
        QTest::newRow(local) << part << QString::fromLatin1(local) << related;
    };
    // 111110100 reads as 1.1.1.1.1.01.00, which the list lacks, so the level above takes it.
    // 111112000 finds its own 1.1.1.1.1.20.00.
    row(BalanceSheet, "111110100", u"1.1.1.1.1.00.00"_s);
    row(BalanceSheet, "111112000", u"1.1.1.1.1.20.00"_s);
    row(BalanceSheet, "111120100", {}); // 1.1.1.1.1 is beside it, and 1.1.1.1 only heads others
    row(Revenue, "1112.04.31.00", u"1.1.1.2.04.31.00"_s);
    // 1.1.1.2.04.34.00 is not in the list and 1.1.1.2.04.00.00 is of type S, so nothing is
    // related. Below, 1.1.1.3.05.00.00 is of type A and may take 1113.05.01.00.
    row(Revenue, "1112.04.34.00", {});
    row(Revenue, "1113.05.01.00", u"1.1.1.3.05.00.00"_s);
    row(Expense, "3.1.90.11.74", u"3.1.90.11.00"_s);
    row(Expense, "3.1.90.11.00", u"3.1.90.11.00"_s);
    row(Expense, "3.1.91.11.00", {});
    // A heading is accepted when the account is that very code, but not as a substitute for the
    // missing 4.2.1.1.1.03.00.
    row(Variations, "421110000", u"4.2.1.1.1.00.00"_s);
    row(Variations, "421110300", {});
    row(Variations, "421110100", u"4.2.1.1.1.01.00"_s);
}

void RelationRulesTest::relatesByDigits()
{
    QFETCH(AccountsPart, part);
    QFETCH(QString, local);
    const CodeList list =
        codes({u"1.1.1.1.0.00.00 S"_s, u"1.1.1.1.1.00.00 A"_s, u"1.1.1.1.1.20.00 A"_s,
               u"1.1.1.2.04.00.00 S"_s, u"1.1.1.2.04.31.00 A"_s, u"1.1.1.3.05.00.00 A"_s, u"3.1.90.00.00 S"_s,
               u"3.1.90.11.00 A"_s, u"4.2.1.1.1.00.00 S"_s, u"4.2.1.1.1.01.00 A"_s});
    QTEST(relatedCode(part, local, list), "related");
}

void RelationRulesTest::relatesFunctions()
{
    const CodeList list =
        codes({u"10 S Saúde"_s, u"10.301 A Atenção Básica"_s, u"FU04 A Demais Subfunções"_s,
               u"FU10 A Demais Subfunções"_s, u"12.999 A Demais Subfunções"_s, u"13 S Cultura"_s});
    // The exact pair comes first, then the FU code of the function, then its 999 subfunction. A
    // function that has only its heading, like 13, gives nothing.
    QCOMPARE(relatedFunction(u"10"_s, u"301"_s, list), u"10.301"_s);
    QCOMPARE(relatedFunction(u"10"_s, u"122"_s, list), u"FU10"_s);
    QCOMPARE(relatedFunction(u"12"_s, u"306"_s, list), u"12.999"_s);
    QCOMPARE(relatedFunction(u"13"_s, u"392"_s, list), QString());
}

void RelationRulesTest::findsTheAccountAbove()
{
    // 331111000 looks like the parent of 331111200 but is its sibling: the last four digits are
    // two pairs, 3.3.1.1.1.12.00 against 3.3.1.1.1.10.00. A blank relation counts as none, so
    // 331110300 goes up to 331110000. The search does not climb as far as 300000000, which leaves
    // 331210100 empty.
    const QHash<QString, QString> relations = {{u"300000000"_s, u"3"_s},
                                               {u"331110000"_s, u"3.3.1.1.1"_s},
                                               {u"331111000"_s, u"other"_s},
                                               {u"331110200"_s, u"own"_s},
                                               {u"331110300"_s, u" "_s}};
    QCOMPARE(relationOfAccount(u"331110200"_s, relations), u"own"_s);
    QCOMPARE(relationOfAccount(u"331110300"_s, relations), u"3.3.1.1.1"_s);
    QCOMPARE(relationOfAccount(u"331111200"_s, relations), u"3.3.1.1.1"_s);
    QCOMPARE(relationOfAccount(u"331210100"_s, relations), QString());
}

QTEST_GUILESS_MAIN(RelationRulesTest)
#include "relation_rules_test.moc"
