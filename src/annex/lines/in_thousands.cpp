/*
 * Divides the named amount columns by 1000 in a clone, leaving the given table as it was. Blank
 * cells stay blank instead of becoming 0.
 */
#include "annex/lines/in_thousands.h"

Table inThousands(const Table &table, const QStringList &amounts)
{
    Table divided = table.clone();
    for (const QString &name : amounts) {
        const int column = divided.column(name);
        for (const int row : divided.rows()) {
            const QVariant value = divided.value(row, column);
            if (!value.isNull())
                divided.set(row, column, value.toDouble() / 1000);
        }
    }
    divided.acceptChanges();
    return divided;
}
