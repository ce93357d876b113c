/*
 * Writes the annex as text records, each opened by its kind, an export code and the year and month
 * in which the period ends. The Rec records come first, the Des records next and one closing
 * record last. Each pass puts its own filter on the same table and follows SEQ; lines without an
 * EXPORTAR code and those of QUADRO 2 go into neither.
 */
#include "rreo/annex08/outputs/publication.h"

#include "frame/routines/fixed_record.h"
#include "platform/data/cursor.h"

using namespace Qt::StringLiterals;

QStringList annex08::publicationRecords(const Table &lines, const RunPeriod &period)
{
    // The budget itself is told once a year.
    const bool tellsBudget = period.first.month() == 1;
    const auto record = [&period](const QString &kind, const QString &code) {
        return FixedRecord().literal("10"_L1 + kind).text(10, code).yearAndMonth(period.last);
    };
    const auto exported = [&lines](const QString &blocks) {
        Cursor cursor(lines);
        cursor.setFilter(u"EXPORTAR <> '' and "_s + blocks);
        cursor.setOrder(u"SEQ"_s);
        return cursor.rows();
    };

    constexpr int unusedWidth = 32;
    QStringList records;
    for (const int row : exported(u"QUADRO <= 5 and QUADRO <> 2"_s)) {
        records << record(u"Rec"_s, lines.text(row, u"EXPORTAR"))
                       .amount(tellsBudget ? lines.amount(row, u"PREV_ATUAL") : 0)
                       .amount(lines.amount(row, u"ACUMULADO"))
                       .blanks(unusedWidth)
                       .line();
    }
    for (const int row : exported(u"QUADRO > 5"_s)) {
        // The change to the budget goes out in every period, the initial budget only in one that
        // starts in January. With 100 at first and 130 now, January's period tells 100 and 30, a
        // later one 0 and 30.
        const double initial = lines.amount(row, u"PREV_INICIAL");
        records << record(u"Des"_s, lines.text(row, u"EXPORTAR"))
                       .amount(tellsBudget ? initial : 0)
                       .amount(lines.amount(row, u"PREV_ATUAL") - initial)
                       .amount(lines.amount(row, u"PERIODO"))
                       .amount(lines.amount(row, u"ACUMULADO"))
                       .line();
    }
    return records << record(u"Con"_s, u"SDFINFUNDE"_s).amount(0).amount(0).amount(0).line();
}
