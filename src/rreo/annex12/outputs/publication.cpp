/*
 * Turns each line of the health statement that has a code in EXPORTAR into one fixed-width record,
 * in the order of the table.
 */
#include "rreo/annex12/outputs/publication.h"

#include "frame/routines/fixed_record.h"
#include "rreo/annex12/health_books.h"

using namespace Qt::StringLiterals;

QStringList annex12::publicationRecords(const Table &lines, const RunPeriod &period)
{
    // The initial budget goes out only when healthDays begins in January. Other periods send 0 in
    // that place, so the later amounts keep their positions.
    const bool tellsBudget = healthDays(period).first.month() == 1;
    QStringList records;
    for (const int row : lines.rows()) {
        const QString code = lines.text(row, u"EXPORTAR");
        if (code.isEmpty())
            continue;
        records << FixedRecord()
                       .literal("16Des"_L1)
                       .text(10, code)
                       .yearAndMonth(period.last)
                       .amount(tellsBudget ? lines.amount(row, u"PREV_INICIAL") : 0)
                       .amount(lines.amount(row, u"ALTERACAO"))
                       .amount(lines.amount(row, u"PERIODO"))
                       .amount(lines.amount(row, u"ACUMULADA"))
                       .line();
    }
    return records;
}
