/*
 * Checks where the amounts of one annex line land in the Maranhão court's sheet. The data function
 * pairs a sheet row with the cells expected in it. The test then builds a one-line table whose
 * five amounts all differ, runs it through tceMaCells and compares that row of a PaperWorkbook.
 * The row number reaches the test only as the tag of its data row.
 */
#include "rreo/annex12/outputs/tce_ma.h"
#include "support/paper_workbook.h"

#include <QTest>

using namespace Qt::StringLiterals;

class Annex12OutputsTest : public QObject
{
    Q_OBJECT

private slots:
    void eachRowOfMaranhaoHasItsColumns_data();
    void eachRowOfMaranhaoHasItsColumns();
};

// The blocks of the sheet from their first row to their last, and what stands between them.
void Annex12OutputsTest::eachRowOfMaranhaoHasItsColumns_data()
{
    QTest::addColumn<QString>("cells");
    const QString none;
    const QString revenue = u"B#=1.25 C#=2.25 D#=4.25"_s;
    const QString expense = u"B#=1.25 C#=2.25 D#=3.25 F#=4.25 H#=5.25"_s;
    const QString carriedOver = u"C#=1.25 D#=2.25 E#=3.25 F#=4.25 G#=5.25"_s;
    const QString control = u"C#=1.25 D#=2.25 F#=4.25"_s;
    // Rows on both sides of an edge are probed: 44 must be filled and 45 empty, so a block one row
    // too long or too short there fails.
    for (const auto &[row, cells] : std::initializer_list<std::pair<int, QString>>{
             {11, none},        {12, revenue},     {44, revenue}, {45, none},     {49, none},
             {50, expense},     {65, none},        {71, expense}, {72, none},     {81, none},
             {82, carriedOver}, {85, carriedOver}, {86, none},    {92, none},     {93, control},
             {108, control},    {109, none},       {112, none},   {113, expense}, {119, expense},
             {120, none}})
        QTest::addRow("%d", row) << QString(cells).replace(u'#', QString::number(row));
}

void Annex12OutputsTest::eachRowOfMaranhaoHasItsColumns()
{
    QFETCH(QString, cells);
    const int row = QByteArray(QTest::currentDataTag()).toInt();
    Table lines({{u"LINHAMA"_s, FieldType::Integer}});
    const int line = lines.append({{u"LINHAMA", row}});
    // The amounts run 1.25, 2.25, 3.25, 4.25, 5.25 in column order, so an expected cell names its
    // source: D44=4.25 is ACUMULADA, not PERIODO with 3.25.
    for (double amount = 1.25; const QString &column : {u"PREV_INICIAL"_s, u"PREV_ATUAL"_s, u"PERIODO"_s,
                                                        u"ACUMULADA"_s, u"NPROCESSADO"_s}) {
        lines.addField({column, FieldType::Float});
        lines.set(line, column, amount++);
    }
    PaperWorkbook sheet;
    annex12::tceMaCells(lines, u"FONTE"_s).applyTo(sheet);
    QCOMPARE(sheet.row(row), cells);
}

QTEST_GUILESS_MAIN(Annex12OutputsTest)
#include "annex12_outputs_test.moc"
