/*
 * Writes one fixed-width record for each debt line that has an export code, the town's lines
 * before the pension system's. A record carries the balance before the year and the one at the
 * period's end; the zero amounts between them hold their places.
 */
#include "rgf/annex02/outputs/publication.h"

#include "frame/routines/fixed_record.h"

using namespace Qt::StringLiterals;

QStringList rgf02::publicationRecords(const Table &debt, const Table &pensionDebt, const RunPeriod &period)
{
    QStringList records;
    const auto append = [&](const Table &lines, QStringView before, const QString &now) {
        for (const int line : lines.rows()) {
            const QString code = lines.text(line, u"EXPORTAR");
            if (code.isEmpty())
                continue;
            records << FixedRecord()
                           .literal(u"02Con"_s)
                           .text(10, code)
                           .yearAndMonth(period.last)
                           // Where the year began is told once, and again where the period is the whole year.
                           .amount(period.first.month() == 1 ? lines.amount(line, before) : 0)
                           .amount(0)
                           .amount(lines.amount(line, now))
                           .amount(0)
                           .line();
        }
    };
    // The count of closing months numbers the run's own column: two give QUADR2 for the town and
    // QUAD2 for the pension system.
    const auto column = period.closingMonths().size();
    append(debt, u"EXER_ANT", u"QUADR%1"_s.arg(column));
    append(pensionDebt, u"EXERC_ANT", u"QUAD%1"_s.arg(column));
    return records;
}
