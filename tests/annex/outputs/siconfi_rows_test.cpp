/*
 * Checks which spreadsheet row belongs to a line of an annex, for lines found by a single key and
 * for those that also need a group and a function or title. Both tests are driven by tables: a
 * _data slot lists the keys with the expected row, and its partner looks each of them up. A result
 * of 0 means that the line has no row.
 */
#include "annex/outputs/RetornaLinhaSiconfi.h"

#include <QTest>

using namespace Qt::StringLiterals;

class SiconfiRowsTest : public QObject
{
    Q_OBJECT

private slots:
    void findsTheRowOfALine_data();
    void findsTheRowOfALine();
    void findsTheRowOfAGroupedLine_data();
    void findsTheRowOfAGroupedLine();
};

void SiconfiRowsTest::findsTheRowOfALine_data()
{
    QTest::addColumn<QString>("annex");
    QTest::addColumn<QString>("part");
    QTest::addColumn<QString>("key");
    QTest::addColumn<int>("row");
    QTest::newRow("inside a run") << u"RREO01"_s << u"REC"_s << u"1112"_s << 189;
    QTest::newRow("between two runs") << u"RREO01"_s << u"REC"_s << u"7"_s << 0;
    QTest::newRow("other block, same key") << u"RREO01"_s << u"DES"_s << u"11"_s << 112;
    // Keys are compared as text, not as numbers: 01 isn't 1, a trailing blank counts, and 00035 is
    // found where 35 is not.
    QTest::newRow("leading zero") << u"RREO01"_s << u"REC"_s << u"01"_s << 0;
    QTest::newRow("trailing blank") << u"RREO01"_s << u"REC"_s << u"1 "_s << 0;
    QTest::newRow("five digits") << u"RGFO01"_s << u"SEM"_s << u"00035"_s << 24;
    QTest::newRow("five digits wanted") << u"RGFO01"_s << u"SEM"_s << u"35"_s << 0;
    QTest::newRow("crossed order") << u"RGFO04"_s << u"DOC"_s << u"3"_s << 24;
    QTest::newRow("title with its blanks") << u"RGFO02"_s << u"A"_s << u"   Outras Dívidas"_s << 61;
    QTest::newRow("title without them") << u"RGFO02"_s << u"A"_s << u"Outras Dívidas"_s << 0;
}

void SiconfiRowsTest::findsTheRowOfALine()
{
    QFETCH(QString, annex);
    QFETCH(QString, part);
    QFETCH(QString, key);
    QTEST(RetornaLinhaSiconfi(annex, part, key), "row");
}

void SiconfiRowsTest::findsTheRowOfAGroupedLine_data()
{
    QTest::addColumn<QStringList>("line");
    QTest::addColumn<int>("row");
    // Expense lines share the annex and the part, so just the last three keys vary. A function's
    // own row is asked for by giving the function again as its subfunction: 10 with 10 is row 80,
    // while 10 with 122 is row 88.
    const auto expense = [](const char *name, const QString &group, const QString &function,
                            const QString &subfunction, int row) {
        QTest::newRow(name) << QStringList{u"RREO02"_s, u"DES"_s, group, function, subfunction} << row;
    };
    // The total exists only under group 4 here; the same zeros under group 1 find nothing.
    expense("total", u"4"_s, u"0"_s, u"0"_s, 215);
    expense("no total", u"1"_s, u"0"_s, u"0"_s, 0);
    expense("function", u"1"_s, u"10"_s, u"10"_s, 80);
    expense("its subfunction", u"1"_s, u"12"_s, u"363"_s, 99);
    expense("another's subfunction", u"1"_s, u"10"_s, u"122"_s, 88);
    expense("intra-budget function", u"3"_s, u"20"_s, u"20"_s, 352);
    expense("reserve", u"1"_s, u"99"_s, u"999"_s, 212);
    expense("intra-budget reserve", u"3"_s, u"99"_s, u"999"_s, 0);
    // 01 and 1 are different keys here too, and the leading zero alone separates row 24 from row
    // 23.
    QTest::newRow("legislative power") << QStringList{u"RREO07"_s, u"PODER"_s, u"2"_s, u"01"_s, u"5"_s} << 24;
    QTest::newRow("executive power") << QStringList{u"RREO07"_s, u"PODER"_s, u"2"_s, u"1"_s, u"5"_s} << 23;
    QTest::newRow("same key, own title")
        << QStringList{u"RGFO02"_s, u"B"_s, u""_s, u"   Do FGTS"_s, u"95"_s} << 46;
    QTest::newRow("same key, other title")
        << QStringList{u"RGFO02"_s, u"B"_s, u""_s, u"   Demais"_s, u"95"_s} << 47;
    QTest::newRow("group") << QStringList{u"RREO14"_s, u"AMBOS"_s, u"10"_s, u""_s, u"106"_s} << 135;
    QTest::newRow("key of another group")
        << QStringList{u"RREO14"_s, u"AMBOS"_s, u"9"_s, u""_s, u"106"_s} << 0;
}

void SiconfiRowsTest::findsTheRowOfAGroupedLine()
{
    QFETCH(QStringList, line);
    // The five texts go in by position, so each data row must have them in this order: annex,
    // part, group, function or title, and last key.
    QTEST(RetornaLinhaSiconfiGrupo({line[0], line[1], line[2], line[3], line[4]}), "row");
}

QTEST_GUILESS_MAIN(SiconfiRowsTest)
#include "siconfi_rows_test.moc"
