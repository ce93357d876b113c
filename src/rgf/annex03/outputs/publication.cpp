/*
 * Makes one fixed record for each line with a code in EXPORTAR and skips the others. The order of
 * the calls on FixedRecord is the order of the record's fields. The closing amount comes from the
 * run's own column, QUADR2 when two periods are closed, and the opening is 0 unless the period
 * begins in January.
 */
#include "rgf/annex03/outputs/publication.h"

#include "frame/routines/fixed_record.h"

using namespace Qt::StringLiterals;

QStringList rgf03::publicationRecords(const Table &guarantees, const RunPeriod &period)
{
    const QString now = u"QUADR%1"_s.arg(period.closingMonths().size());
    QStringList records;
    for (const int line : guarantees.rows()) {
        const QString code = guarantees.text(line, u"EXPORTAR");
        if (code.isEmpty())
            continue;
        records << FixedRecord()
                       .literal(u"03Con"_s)
                       .text(10, code)
                       .yearAndMonth(period.last)
                       // Where the year began is told once, and again where the period is the whole year.
                       .amount(period.first.month() == 1 ? guarantees.amount(line, u"EXER_ANT") : 0)
                       .amount(0)
                       .amount(guarantees.amount(line, now))
                       .text(80, guarantees.text(line, u"NOME"))
                       .blanks(10)
                       .line();
    }
    return records;
}
