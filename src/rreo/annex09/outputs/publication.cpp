/*
 * Writes one fixed-width record for each revenue and expense line that has an export code, revenue
 * first. A shared lambda writes the common beginning, and the caller's own lambda adds the amounts
 * in which the two kinds differ. The result table is not exported.
 */
#include "rreo/annex09/outputs/publication.h"

#include "frame/routines/fixed_record.h"

using namespace Qt::StringLiterals;

QStringList annex09::publicationRecords(const GoldenRule &rule, QDate start, QDate end)
{
    constexpr int codeWidth = 10;
    constexpr int unusedWidth = 32;
    QStringList records;
    const auto appendRecords = [&](const Table &lines, const QString &kind, const auto &addAmounts) {
        for (const int line : lines.rows()) {
            const QString code = lines.text(line, u"EXPORTAR");
            // Net expense has no code in the list of lines, so it is left out here.
            if (code.isEmpty())
                continue;
            // The forecast is written only when the period starts in January; a period from March
            // to April writes 0 in its place, which keeps the later fields in position.
            FixedRecord record;
            record.literal("11"_L1 + kind)
                .text(codeWidth, code)
                .yearAndMonth(end)
                .amount(start.month() == 1 ? lines.amount(line, u"PREV_ATUAL") : 0);
            addAmounts(record, line);
            records << record.line();
        }
    };
    // Revenue has a single further amount and then blanks, where expense has three amounts.
    appendRecords(rule.revenue, u"Rec"_s, [&](FixedRecord &record, int line) {
        record.amount(rule.revenue.amount(line, u"ACUMULADA")).blanks(unusedWidth);
    });
    appendRecords(rule.expense, u"Des"_s, [&](FixedRecord &record, int line) {
        record.amount(0)
            .amount(rule.expense.amount(line, u"PERIODO"))
            .amount(rule.expense.amount(line, u"ACUMULADA"));
    });
    return records;
}
