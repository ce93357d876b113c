/*
 * Turns the lines that have a code in EXPORTAR into records of a prefix with the month, the code
 * and eight amounts.
 */
#include "rreo/annex07/outputs/publication.h"

#include "frame/routines/fixed_record.h"

using namespace Qt::StringLiterals;

QStringList annex07::publicationRecords(const Table &lines, QDate end)
{
    constexpr int codeWidth = 5;
    QStringList records;
    for (const int line : lines.rows()) {
        const QString code = lines.text(line, u"EXPORTAR");
        if (code.isEmpty())
            continue;
        FixedRecord record;
        // An end in March gives the prefix "09win03".
        record.literal(u"09win"_s + end.toString(u"MM"_s)).text(codeWidth, code);
        // The order of the amounts belongs to the record's layout.
        for (const QStringView column : {u"RP_ANT", u"RP_EXER", u"RP_CANC", u"RP_PAGO", u"RPN_EXER",
                                         u"RPN_CANC", u"RPN_PAGO", u"RPN_ANT"})
            record.amount(lines.amount(line, column));
        records << record.line();
    }
    return records;
}
