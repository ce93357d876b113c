/*
 * Writes the fixed-width records of the revenue lines, then those of the expense lines, then a
 * closing record of zeros. They share their beginning, and appendRecords takes the amounts that
 * differ by kind as a function.
 */
#include "rreo/annex06/outputs/publication.h"

#include "frame/routines/fixed_record.h"
#include "platform/data/cursor.h"

using namespace Qt::StringLiterals;

QStringList annex06::publicationRecords(const Table &lines, QDate start, QDate end)
{
    constexpr int codeWidth = 10;
    constexpr int unusedWidth = 16;
    // The year comes from the end and the month from the start: 1 March to 30 April 2015 gives
    // March 2015. Day 1 keeps the date valid in every month.
    const QDate startInYear(end.year(), start.month(), 1);
    QStringList records;
    const auto begin = [&](const QString &kind, const QString &code, QDate month) {
        return FixedRecord().literal("07"_L1 + kind).text(codeWidth, code).yearAndMonth(month);
    };
    const auto appendRecords = [&](const QString &filter, const QString &kind, const auto &addAmounts) {
        Cursor cursor(lines);
        cursor.setFilter(filter + " and exportar <> ''"_L1);
        cursor.setOrder(u"ORDEM"_s);
        for (const int row : cursor.rows()) {
            FixedRecord record = begin(kind, lines.text(row, u"EXPORTAR"), startInYear);
            // The budget is told once a year.
            record.amount(start.month() == 1 ? lines.amount(row, u"PREV_ATUAL") : 0);
            addAmounts(record, row);
            records << record.line();
        }
    };
    appendRecords(u"natu = 'C'"_s, u"Rec"_s, [&](FixedRecord &record, int row) {
        record.amount(lines.amount(row, u"ACUMULADA")).blanks(unusedWidth);
    });
    // The bound on the group leaves out the goal, which stands in group 7.
    appendRecords(u"natu = 'D' and grupo < 7"_s, u"Des"_s, [&](FixedRecord &record, int row) {
        record.amount(0).amount(lines.amount(row, u"PERIODO")).amount(lines.amount(row, u"ACUMULADA"));
    });
    return records << begin(u"Con"_s, u"SUPERAVIT"_s, end).amount(0).amount(0).amount(0).line();
}
