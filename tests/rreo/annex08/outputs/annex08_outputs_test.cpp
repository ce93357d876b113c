/*
 * Checks in which cells of the state court's sheet a line of annex 8 ends up. Each case builds a
 * table of one line, gives its six amount columns the values 1 to 6, lets tceMaCells write it to a
 * PaperWorkbook and compares that sheet row as text. Since no two columns share a value, the digit
 * behind a cell tells which column filled it.
 */
#include "rreo/annex08/outputs/tce_ma.h"
#include "support/paper_workbook.h"

#include <QTest>

using namespace Qt::StringLiterals;

class Annex08OutputsTest : public QObject
{
    Q_OBJECT

private slots:
    void theCourtOfMaranhaoGetsItsRows_data();
    void theCourtOfMaranhaoGetsItsRows();
};

void Annex08OutputsTest::theCourtOfMaranhaoGetsItsRows_data()
{
    QTest::addColumn<int>("row");
    QTest::addColumn<QString>("cells");
    QTest::newRow("revenue") << 90 << u"B90=1 D90=2 F90=5"_s;
    QTest::newRow("Fundeb's expense") << 95 << u"B95=1 C95=2 D95=3 F95=5 H95=6"_s;
    QTest::newRow("deductions") << 102 << u"G102=5"_s;
    QTest::newRow("a title") << 110 << QString();
    QTest::newRow("expense") << 139 << u"B139=1 C139=2 D139=3 F139=5 H139=6"_s;
    // C168=4 is PERIODO, the fourth column filled below, and F168=5 is ACUMULADO.
    QTest::newRow("commitments carried over") << 168 << u"C168=4 F168=5"_s;
    QTest::newRow("bank accounts") << 177 << u"G177=5"_s;
    QTest::newRow("none") << 0 << QString();
}

void Annex08OutputsTest::theCourtOfMaranhaoGetsItsRows()
{
    QFETCH(const int, row);
    QFETCH(const QString, cells);
    Table lines({{.name = u"LINHAMA"_s, .type = FieldType::Integer}});
    lines.append({{u"LINHAMA", row}});
    int amount = 0;
    for (const QString &column : {u"PREV_INICIAL"_s, u"PREV_ATUAL"_s, u"EMPENHADO_ACUM"_s, u"PERIODO"_s,
                                  u"ACUMULADO"_s, u"RESTOS"_s}) {
        lines.addField({.name = column, .type = FieldType::Float});
        lines.set(0, column, ++amount);
    }
    PaperWorkbook sheet;
    annex08::tceMaCells(lines).applyTo(sheet);
    QCOMPARE(sheet.row(row), cells);
}

QTEST_GUILESS_MAIN(Annex08OutputsTest)
#include "annex08_outputs_test.moc"
