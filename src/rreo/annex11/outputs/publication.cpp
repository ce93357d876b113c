/*
 * Turns the table into fixed-width records, one for each line that has a publisher's code.
 * Headings and totals have none and drop out. A closing record is added in any case, even when no
 * line has a code.
 */
#include "rreo/annex11/outputs/publication.h"

#include "frame/routines/fixed_record.h"
#include "rreo/annex11/uRREO_ANX11_REC_DES.h"

using namespace Qt::StringLiterals;

QStringList annex11::publicationRecords(const Table &lines, const QDate &start, const QDate &end)
{
    constexpr int codeWidth = 10;
    QStringList records;
    for (const int line : lines.rows()) {
        const QString code = lines.text(line, u"EXPORTAR");
        if (code.isEmpty())
            continue;
        const bool revenue = lines.integer(line, u"GRUPO") == disposal::Revenue;
        const double collected = lines.amount(line, u"ACUMULADA"); // or liquidated
        FixedRecord record;
        record.literal(revenue ? u"14Rec"_s : u"14Des"_s)
            .text(codeWidth, code)
            .yearAndMonth(end)
            // The budget itself is told once a year.
            .amount(start.month() == 1 ? lines.amount(line, u"PREV_INICIAL") : 0);
        // An expense record has four amounts and a revenue record two: the change of the budget
        // and the liquidated amount go in between, and the latter follows once more at the end.
        if (!revenue)
            record.amount(lines.amount(line, u"ALTERACAO")).amount(collected);
        records << record.amount(collected).line();
    }
    return records << FixedRecord()
                          .literal(u"14Con"_s)
                          .text(codeWidth, u"Exe-Anteri"_s)
                          .yearAndMonth(end)
                          .blanks(1)
                          .amount(0)
                          .amount(0)
                          .line();
}
