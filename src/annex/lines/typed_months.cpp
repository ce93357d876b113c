/*
 * Adds the monthly amounts of a year's rows to the lines with the same SEQ; a row that finds no
 * line is passed over.
 */
#include "annex/lines/typed_months.h"

#include "platform/data/cursor.h"

using namespace Qt::StringLiterals;

void addMonths(Table &lines, const Table &year, const QString &key, int firstColumn)
{
    Cursor line(lines);
    for (const int source : year.rows()) {
        if (!line.locate(u"SEQ"_s, {year.value(source, key)}))
            continue;
        for (int month = 1; month <= 12; ++month) {
            // With firstColumn 13, month 1 goes from VALOR1 to VALOR13 and month 12 to VALOR24.
            const QString column = u"VALOR%1"_s.arg(firstColumn + month - 1, 2, 10, '0'_L1);
            const double amount = year.amount(source, u"VALOR%1"_s.arg(month));
            lines.set(line.row(), column, line.amount(column) + amount);
        }
    }
}
