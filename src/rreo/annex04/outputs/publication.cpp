/*
 * Writes the pension lines as fixed-width records for the publisher. One helper selects the lines
 * of a block and writes the common start of the record; a function passed to it adds the amounts,
 * since revenue, expense and balances have different ones. The calls at the end set the order of
 * the blocks in the file.
 */
#include "rreo/annex04/outputs/publication.h"

#include "frame/routines/fixed_record.h"
#include "platform/data/cursor.h"

using namespace Qt::StringLiterals;

QStringList annex04::publicationRecords(const Table &lines, const QDate &start, const QDate &end)
{
    constexpr int codeWidth = 10;
    constexpr int unusedWidth = 5;
    QStringList records;
    const auto appendRecords = [&](const QString &blocks, const QString &kind, const auto &addAmounts) {
        Cursor cursor(lines);
        // The brackets hold the two blocks of the expense together. Without them "quadro = 2 or
        // quadro = 8 and exportar <> ''" would let lines of block 2 through without a code.
        cursor.setFilter(u"(%1) and exportar <> ''"_s.arg(blocks));
        cursor.setOrder(u"SEQ"_s);
        for (const int row : cursor.rows()) {
            FixedRecord record;
            record.literal("05"_L1 + kind).text(codeWidth, lines.text(row, u"EXPORTAR")).yearAndMonth(end);
            addAmounts(record, row);
            records << record.line();
        }
    };
    const auto amount = [&](int row, QStringView column) { return lines.amount(row, column); };
    // What doesn't change during the year is told once.
    const auto inJanuary = [&](int row, QStringView column) {
        // It goes by the start of the period: January to February tells the amount, March to April
        // tells 0.
        return start.month() == 1 ? amount(row, column) : 0;
    };
    const auto revenue = [&](FixedRecord &record, int row) {
        record.amount(inJanuary(row, u"PREV_ATUAL")).amount(amount(row, u"ACUMULADO")).blanks(unusedWidth);
    };
    const auto expense = [&](FixedRecord &record, int row) {
        // The updated budget is told in every period, unlike the initial one, because credits
        // change it during the year.
        record.amount(inJanuary(row, u"PREV_INICIAL"))
            .amount(amount(row, u"PREV_ATUAL"))
            .amount(amount(row, u"PERIODO"))
            .amount(amount(row, u"ACUMULADO"));
    };
    const auto balance = [&](FixedRecord &record, int row) {
        // The zeros hold the places of the second and fourth amounts, so that the closing balance
        // stays in the third.
        record.amount(inJanuary(row, u"ACUMULADO_ANT")).amount(0).amount(amount(row, u"ACUMULADO")).amount(0);
    };
    appendRecords(u"quadro = 1"_s, u"Rec"_s, revenue);
    appendRecords(u"quadro = 7"_s, u"Rio"_s, revenue);
    appendRecords(u"quadro = 2 or quadro = 8"_s, u"Des"_s, expense);
    appendRecords(u"quadro = 6"_s, u"Con"_s, balance);
    appendRecords(u"quadro = 4"_s, u"Con"_s, balance);
    return records;
}
