/*
 * Turns the statement into fixed records, one for each line that has a code in EXPORTAR; lines
 * without one leave none. The total stands between two zero amounts, and a chamber's records open
 * with a different literal.
 */
#include "rgf/annex01/outputs/publication.h"

#include "frame/routines/fixed_record.h"

using namespace Qt::StringLiterals;

QStringList rgf01::publicationRecords(const Table &statement, bool isChamber, const QDate &periodEnd)
{
    QStringList records;
    for (const int line : statement.rows()) {
        const QString code = statement.text(line, u"EXPORTAR");
        if (code.trimmed().isEmpty())
            continue;
        records << FixedRecord()
                       .literal(isChamber ? u"01DCA"_s : u"01DES"_s)
                       .text(10, code)
                       .yearAndMonth(periodEnd)
                       .amount(0)
                       .amount(statement.amount(line, u"TOTAL"))
                       .amount(0)
                       .line();
    }
    return records;
}
