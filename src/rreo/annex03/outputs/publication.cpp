#include "rreo/annex03/outputs/publication.h"

#include "frame/routines/fixed_record.h"

using namespace Qt::StringLiterals;

// All lines of the first month, then all of the last one. The publisher expects both even where they are the
// same, and the budget itself once a year.
QStringList annex03::publicationRecords(const Table &lines, QDate start, QDate end)
{
    QStringList records;
    for (const QDate &month : {start, end}) {
        const bool tellsBudget = month == start && start.month() == 1;
        for (const int line : lines.rows()) {
            const QString code = lines.text(line, u"EXPORTAR");
            if (code.isEmpty())
                continue;
            records << FixedRecord()
                           .literal(u"03"_s)
                           .blanks(3)
                           .text(10, code)
                           .yearAndMonth(month)
                           .amount(tellsBudget ? lines.amount(line, u"PREV_ATUAL") : 0)
                           .amount(lines.amount(line, u"VALOR%1"_s.arg(month.month())))
                           .blanks(5)
                           .line();
        }
    }
    return records;
}
