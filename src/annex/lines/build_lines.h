#pragma once

#include "annex/lines/report_line.h"
#include "annex/movements/line_sums.h"
#include "platform/data/table.h"

#include <functional>

class BuiltLine;

// How an annex turns the sums of its lines into its table.
//
// A line is built in three steps. Its amounts are the sums of the same names, in R$ 1. `derive` adds what
// follows from them, as balances and shares. Then the amounts are brought into the report's unit, and
// `finish` adds what follows from other lines, which are in that unit already, or blanks what the line
// doesn't have.
struct LineRules
{
    QString key;         // the column that numbers the lines: ORDEM or SEQ
    QStringList amounts; // the columns that are amounts; formulas add them up
    std::function<void(BuiltLine &)> derive = {};
    std::function<void(BuiltLine &)> finish = {};
    std::function<void(BuiltLine &)> finishTotal = {}; // once the sums of a formula are written
};

// A line of the table that is being built, and those above it.
class BuiltLine
{
public:
    BuiltLine(Table &table, int row, const ReportLine &line, const LineRules &rules);

    // For a total the entry with the formula, which has the line's number alone.
    const ReportLine &line() const { return m_line; }
    double amount(QStringView column) const { return m_table.amount(m_row, column); }
    QString text(QStringView column) const { return m_table.text(m_row, column); }
    void set(QStringView column, const QVariant &value) { m_table.set(m_row, column, value); }
    void blankAmounts(); // nothing stands there, not even 0

    // Of the line with the number, whose place in the report is above; 0 when there is none.
    double amountOf(int number, QStringView column) const;

private:
    Table &m_table;
    int m_row;
    const ReportLine &m_line;
    const LineRules &m_rules;
};

// Fills a table that has the annex's columns. Descriptive columns (GRUPO, NOME, CODIGO, LINHAMA ...) get what
// the line has for them. With a divisor of 1000 the same sums give the page in thousands.
Table buildLines(Table table, std::span<const ReportLine> lines, const LineSums &sums, const LineRules &rules,
                 int DIVISOR = 1);

// The place of the line with that number; the annex has it.
int placeOfLine(const Table &table, const QString &key, int number);
