/*
 * Turns the credit table into fixed-width text records, one for each line with an export code, in
 * the table's order.
 */
#include "rgf/annex04/outputs/publication.h"

#include "frame/routines/fixed_record.h"

using namespace Qt::StringLiterals;

QStringList rgf04::publicationRecords(const Table &credit, const RunPeriod &period)
{
    QStringList records;
    for (const int line : credit.rows()) {
        const QString code = credit.text(line, u"EXPORTAR");
        if (code.isEmpty())
            continue;
        // Of the three amounts only the last is filled; on the lines of the limits ACUMULADO holds
        // a share of the RCL.
        records << FixedRecord()
                       .literal(u"04Rec"_s)
                       .text(10, code)
                       .yearAndMonth(period.last)
                       .amount(0)
                       .amount(0)
                       .amount(credit.amount(line, u"ACUMULADO"))
                       .line();
    }
    return records;
}
