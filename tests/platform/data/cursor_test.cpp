/*
 * Checks a cursor that shows the rows of a table filtered and sorted, and the record a table keeps
 * of its changes. Filters are written as short texts that are compared with a small table of
 * awkward rows. The cursor hands out row numbers of the table, through which the tests read the
 * names.
 */
#include "platform/data/cursor.h"

#include <QTest>

using namespace Qt::StringLiterals;

class CursorTest : public QObject
{
    Q_OBJECT

private slots:
    void filtersAsStoredTextsWriteThem_data();
    void filtersAsStoredTextsWriteThem();
    void equalRowsKeepTheirOrder();
    void aRemovedRowCanComeBack();
};

namespace {

// NOME holds eight characters, so the first name is cut to RECEITAS. The other rows bring an empty
// name, blanks at the end and, in the last one, nulls for ORDEM and VALIDO.
Table lines()
{
    Table table({{u"ORDEM"_s, FieldType::Integer}, {u"NOME"_s, FieldType::Text, 8}, {u"VALIDO"_s}});
    table.append({{u"ORDEM", 1}, {u"NOME", u"RECEITAS CORRENTES"_s}, {u"VALIDO", u"1"_s}});
    table.append({{u"ORDEM", 131}, {u"NOME", u""_s}, {u"VALIDO", u"N"_s}});
    table.append({{u"ORDEM", 2}, {u"NOME", u"D'AGUA  "_s}, {u"VALIDO", u"S"_s}});
    table.append({{u"NOME", u"9.1"_s}});
    return table;
}

// Trims the names, so blanks that are stored at the end do not show in the expected texts.
QString namesIn(const Cursor &cursor)
{
    QStringList names;
    for (const int row : cursor.rows())
        names << cursor.table().text(row, u"NOME").trimmed();
    return names.join(u'|');
}

} // namespace

void CursorTest::filtersAsStoredTextsWriteThem_data()
{
    QTest::addColumn<QString>("filter");
    QTest::addColumn<QString>("names");
    QTest::newRow("leading zeros") << u"ORDEM = 0131"_s << u""_s;
    // The last row has no ORDEM and must not pass as if it were 0. The column is also found in
    // lower case.
    QTest::newRow("null is not zero") << u"ordem < 3"_s << u"RECEITAS|D'AGUA"_s;
    QTest::newRow("null and empty excluded") << u"NOME<>'' AND VALIDO<>''"_s << u"RECEITAS|D'AGUA"_s;
    // A star at the end matches any continuation, and case is ignored.
    QTest::newRow("beginning") << u"NOME = 'rec*'"_s << u"RECEITAS"_s;
    QTest::newRow("doubled quote, blanks at the end") << u"NOME='D''AGUA'"_s << u"D'AGUA"_s;
    // In a text column both 1 and S count as true, N does not.
    QTest::newRow("truth in a text") << u"VALIDO = TRUE"_s << u"RECEITAS|D'AGUA"_s;
    // Read from left to right this would find nothing, since no name is x. With AND binding first,
    // the row with ORDEM 1 remains.
    QTest::newRow("and before or") << u"ORDEM=1 OR ORDEM=2 AND NOME='x'"_s << u"RECEITAS"_s;
    QTest::newRow("parentheses") << u"(ORDEM=1 OR ORDEM=2) AND NOT NOME='RECEITAS'"_s << u"D'AGUA"_s;
}

void CursorTest::filtersAsStoredTextsWriteThem()
{
    QFETCH(QString, filter);
    QFETCH(QString, names);
    Cursor cursor(lines());
    cursor.setFilter(filter);
    QCOMPARE(namesIn(cursor), names);
}

void CursorTest::equalRowsKeepTheirOrder()
{
    Table table({{u"LINHAMS"_s, FieldType::Integer}, {u"NOME"_s}});
    for (const auto &[line, name] : {std::pair(20, u"a"_s), {0, u"b"_s}, {20, u"c"_s}, {0, u"d"_s}})
        table.append({{u"LINHAMS", line}, {u"NOME", name}});
    Cursor cursor(table);
    cursor.setOrder(u"LINHAMS"_s);
    QCOMPARE(namesIn(cursor), u"b|d|a|c"_s);
    // Both columns must match: the line alone would stop at a, while c is the last row shown.
    QVERIFY(cursor.locate(u"LINHAMS;NOME"_s, {20, u"c"_s}));
    QCOMPARE(cursor.row(), cursor.rows().back());
}

void CursorTest::aRemovedRowCanComeBack()
{
    Table table = lines();
    // Without this the four appended rows would count as changes themselves.
    table.acceptChanges();
    table.set(0, u"ORDEM", 5);
    table.remove(0);
    QCOMPARE(table.count(), 3);
    // Row 0 was changed and then removed but is listed once, and its number still holds for undo.
    QCOMPARE(table.changedRows(), std::vector<int>{0});
    table.undo(0);
    QCOMPARE(table.count(), 4);
    // Undo takes back both steps: the row returns with its accepted value 1, not with 5.
    QCOMPARE(table.integer(0, u"ORDEM"), 1);
}

QTEST_MAIN(CursorTest)
#include "cursor_test.moc"
