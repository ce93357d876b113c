/*
 * Prepares the annex for the court's sheet in two steps. tceMaTable() picks the lines that have a
 * row there and keys them by it, and tceMaCells() later turns that table into cell changes. Fields
 * C, E and G of the table are written to columns B, D and F.
 */
#include "rreo/annex05/outputs/tce_ma.h"

#include "platform/data/cursor.h"

using namespace Qt::StringLiterals;

namespace {

constexpr int processedPayables = 17; // the court deducts what it is given
constexpr int lastOfDebt = 20;
constexpr int targetRow = 30;
constexpr int firstOfPensions = 38;

} // namespace

Table annex05::tceMaTable(const Table &lines, const Table &target)
{
    Table court({{u"LINHA"_s, FieldType::Integer},
                 {u"C"_s, FieldType::Currency},
                 {u"D"_s, FieldType::Currency},
                 {u"E"_s, FieldType::Currency},
                 {u"G"_s, FieldType::Currency},
                 {u"SIGAPLRF_RO"_s, FieldType::Text, 30},
                 {u"DESCRLRF_RO"_s, FieldType::Text, 1024}});
    for (const int line : lines.rows()) {
        // 0 marks a line without a row on the court's sheet.
        if (lines.integer(line, u"LINHAMA") == 0)
            continue;
        court.append({{u"LINHA", lines.value(line, u"LINHAMA")},
                      {u"C", lines.value(line, u"EXER_ANT")},
                      {u"E", lines.value(line, u"BIM_ANT")},
                      {u"G", lines.value(line, u"BIM_ATUAL")},
                      {u"SIGAPLRF_RO", lines.value(line, u"SIGAPLRF_RO")},
                      {u"DESCRLRF_RO", lines.value(line, u"NOME")}});
    }
    for (const int row : target.rows())
        court.append({{u"LINHA", targetRow}, {u"G", target.value(row, u"VALOR")}});
    // The target was appended last, but its row 30 belongs between the debt, up to 20, and the
    // pensions, from 38.
    return inOrder(court, u"LINHA"_s);
}

CellChanges annex05::tceMaCells(const Table &courtLines)
{
    CellChanges changes;
    for (const int line : courtLines.rows()) {
        const int row = courtLines.integer(line, u"LINHA");
        // The target has a single amount, kept in G, and goes to column E instead of F.
        if (row == targetRow) {
            changes.write('E', row, courtLines.amount(line, u"G"));
        } else if (row <= lastOfDebt || row >= firstOfPensions) {
            // Payables of 500 are written as -500 in all three columns, while the table keeps 500.
            const int sign = row == processedPayables ? -1 : 1;
            changes.write('B', row, sign * courtLines.amount(line, u"C"));
            changes.write('D', row, sign * courtLines.amount(line, u"E"));
            changes.write('F', row, sign * courtLines.amount(line, u"G"));
        }
    }
    return changes;
}
