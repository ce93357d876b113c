/*
 * Checks the order of lines in the annex 1 tables, one data row for each layout and, for revenue,
 * each of three states. A first pass gathers the line numbers; a second strikes each one out once
 * its amount is there, and fails when a formula names a number still on the list.
 */
#include "rreo/annex01/expense_lines.h"
#include "rreo/annex01/revenue_lines.h"

#include <QRegularExpression>
#include <QSet>
#include <QTest>

using namespace Qt::StringLiterals;

class LineTablesTest : public QObject
{
    Q_OBJECT

private slots:
    void standBelowWhatTheyAddUp_data();
    void standBelowWhatTheyAddUp();
};

void LineTablesTest::standBelowWhatTheyAddUp_data()
{
    QTest::addColumn<std::vector<ReportLine>>("lines");
    for (const Layout layout : {Layout::Summary, Layout::Detailed}) {
        const QByteArray name = layout == Layout::Summary ? "summary" : "detailed";
        for (const char *state : {"GO", "PR", "BA"})
            QTest::newRow(name + " revenue " + state) << revenueLines(QString::fromLatin1(state), layout);
        QTest::newRow(name + " expense") << expenseLines(layout);
    }
}

// A total that added a line still to come would miss it without a word.
void LineTablesTest::standBelowWhatTheyAddUp()
{
    QFETCH(std::vector<ReportLine>, lines);
    QSet<int> missing; // lines and totals still to come
    QSet<int> titles;
    for (const ReportLine &line : lines) {
        missing.insert(line.number);
        // An empty formula marks a title or a plain line. Its number may come again on the total
        // that carries the formula, but not on a second line without one.
        if (line.formula.isEmpty()) {
            QVERIFY2(!titles.contains(line.number), QByteArray::number(line.number));
            titles.insert(line.number);
        }
    }
    QSet<int> totals;
    for (const ReportLine &line : lines) {
        if (!line.formula.isEmpty())
            totals.insert(line.number);
    }

    for (const ReportLine &line : lines) {
        if (line.formula.isEmpty()) {
            // A title whose total follows stays missing, as its number has an amount only once
            // that total is reached.
            if (!totals.contains(line.number))
                missing.remove(line.number);
            titles.remove(line.number);
            continue;
        }
        const QByteArray name = QByteArray::number(line.number);
        QVERIFY2(!titles.contains(line.number) && missing.contains(line.number), name);
        static const QRegularExpression operand(u"\\d+"_s);
        // The line's own number is struck out after its operands are checked, so a total that
        // names itself fails too.
        for (const auto &match : operand.globalMatch(line.formula.toString()))
            QVERIFY2(!missing.contains(match.captured().toInt()), name);
        missing.remove(line.number);
    }
    QCOMPARE(missing, QSet<int>());
}

QTEST_GUILESS_MAIN(LineTablesTest)
#include "line_tables_test.moc"
