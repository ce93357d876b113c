/*
 * Fills the entity's number and a provisional key into a new row, and names the required columns
 * that are still null. The table's own field list decides what applies, so a table without DB or a
 * PK_ column gets neither.
 */
#include "frame/data/new_rows.h"

#include "frame/data/command_line.h"
#include "platform/base/messages.h"

#include <QRandomGenerator>

using namespace Qt::StringLiterals;

namespace {

bool isKeyOrNumber(const QString &column)
{
    return column.startsWith("PK_"_L1, Qt::CaseInsensitive) ||
           column.compare("DB"_L1, Qt::CaseInsensitive) == 0;
}

} // namespace

std::optional<int> surrogateKeyColumn(const Table &table)
{
    // Counts along with the fields, since callers need the index; the two names excluded below
    // begin with PK_ but are not taken as the key.
    for (int column = 0; const Field &field : table.fields()) {
        const QString name = field.name.toUpper();
        if (name.startsWith("PK_"_L1) && name != "PK_AD_REQ"_L1 && name != "PK_ORIGEM"_L1)
            return column;
        ++column;
    }
    return std::nullopt;
}

void completeNewRow(Table &table, int row, int DB)
{
    if (const auto number = table.findColumn(u"DB"); number && table.value(row, *number).isNull())
        table.set(row, *number, DB);
    // bounded() leaves out its upper end, so the key lies between -10000 and -1; a key that is
    // already there stays.
    if (const auto key = surrogateKeyColumn(table); key && table.value(row, *key).isNull())
        table.set(row, *key, -QRandomGenerator::global()->bounded(1, 10001));
}

void showMissingValues(const Table &table, int row)
{
    if (!isDeveloper())
        return;
    QString missing;
    for (int column = 0; const Field &field : table.fields()) {
        // Advances for each field, reported or not, to keep the index in step.
        const bool empty = table.value(row, column++).isNull();
        if (field.required && empty && !(ignoresKeys() && isKeyOrNumber(field.name)))
            missing += field.name + u"()\r"_s;
    }
    if (!missing.isEmpty()) {
        messages().ask(
            {.text = u"** ANALISE APENAS EM DESIGN        **\r** CAMPOS REQUERIDOS SEM PREENCHER **\r**%1**"
                     "\r%2"_s.arg(table.name(), missing),
             .icon = Icon::None});
    }
}
