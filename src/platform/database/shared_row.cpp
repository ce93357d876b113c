/*
 * Reads and writes one row so that, by default, two forms open on it don't undo each other's
 * changes. writeRow() makes the changed texts storable, then merge() runs inside transact(): it
 * locks and reads the stored row, compares each column with what was read before and what is
 * written now, and inserts, updates or throws. Table and column names go into the SQL as given;
 * values travel as named parameters.
 */
#include "platform/database/shared_row.h"

#include "platform/base/win1252.h"

using namespace Qt::StringLiterals;

namespace {

QString condition(const RowAddress &address)
{
    QStringList parts;
    // A key of ID and YEAR gives " WHERE ID = :ID AND YEAR = :YEAR".
    for (const Parameter &part : address.key)
        parts << u"%1 = :%1"_s.arg(part.name);
    return parts.isEmpty() ? QString() : u" WHERE "_s + parts.join(u" AND "_s);
}

Table select(Connection &connection, const RowAddress &address, const QStringList &columns,
             const QString &lock = {})
{
    return connection.query(u"SELECT %1 FROM %2"_s.arg(columns.join(u", "_s), address.table) +
                                condition(address) + lock,
                            address.key);
}

// Text from other programs may carry its accents as characters of their own.
QString storable(const QString &text)
{
    const QString composed = text.normalized(QString::NormalizationForm_C);
    const QString missing = win1252::missing(composed);
    if (!missing.isEmpty()) {
        throw DatasetError(u"O banco de dados não guarda estes caracteres:\r\r%1\r\rTroque-os por outros e"
                           " salve novamente."_s.arg(missing));
    }
    return composed;
}

QVariant valueOf(const QString &text)
{
    // Empty and null texts are both stored as NULL.
    return text.isEmpty() ? QVariant() : QVariant(text);
}

void insert(Connection &connection, const RowAddress &address, const RowTexts &texts)
{
    // The key's columns are part of the new row, so readRow() finds it under the same address.
    Parameters values = address.key;
    for (const auto &[column, text] : texts.asKeyValueRange())
        values.push_back({column, valueOf(text)});
    QStringList names;
    for (const Parameter &value : values)
        names << value.name;
    connection.execute(
        u"INSERT INTO %1 (%2) VALUES (:%3)"_s.arg(address.table, names.join(u", "_s), names.join(u", :"_s)),
        values);
}

void update(Connection &connection, const RowAddress &address, const RowTexts &texts)
{
    if (texts.isEmpty())
        return;
    Parameters values = address.key;
    QStringList assignments;
    for (const auto &[column, text] : texts.asKeyValueRange()) {
        values.push_back({column, valueOf(text)});
        assignments << u"%1 = :%1"_s.arg(column);
    }
    connection.execute(
        u"UPDATE %1 SET %2"_s.arg(address.table, assignments.join(u", "_s)) + condition(address), values);
}

// What the row holds afterwards.
RowTexts merge(Connection &connection, const RowAddress &address, const RowTexts &before, RowTexts written,
               OthersChanges others)
{
    // The lock comes with the read, so what is compared here can't change before update() writes
    // in the same transaction.
    const Table stored = select(connection, address, written.keys(), u" WITH LOCK"_s);
    if (stored.isEmpty()) {
        writeAlone(connection, address.table);
        insert(connection, address, written);
        return written;
    }
    RowTexts theirs;
    RowTexts kept;
    // With "A" before: stored "B" and written "A" keeps B, stored "A" and written "C" writes C,
    // stored "B" and written "C" is a conflict. keys() is a copy, so the loop may remove from
    // written.
    for (const QString &column : written.keys()) {
        const QString now = stored.text(0, column);
        if (now == before[column] || now == written[column])
            continue;
        if (written[column] == before[column]) {
            written.remove(column);
            kept[column] = now;
        } else {
            theirs[column] = now;
        }
    }
    if (!theirs.isEmpty() && others == OthersChanges::Keep)
        throw ChangedElsewhere(theirs);
    update(connection, address, written);
    // Columns left to others join the result only after the update, which must not write them.
    written.insert(kept);
    return written;
}

} // namespace

RowTexts readRow(Connection &connection, const RowAddress &address, const QStringList &columns)
{
    const Table stored = select(connection, address, columns);
    RowTexts texts;
    for (const QString &column : columns)
        texts[column] = stored.isEmpty() ? QString() : stored.text(0, column);
    return texts;
}

RowTexts writeRow(Connection &connection, const RowAddress &address, const RowTexts &before,
                  const RowTexts &texts, OthersChanges others)
{
    RowTexts written;
    // An untouched text stays as it was read: composing it could make it differ from before and
    // count as a change.
    for (const auto &[column, text] : texts.asKeyValueRange())
        written[column] = text == before[column] ? text : storable(text);
    RowTexts now;
    transact(connection, [&] { now = merge(connection, address, before, written, others); });
    return now;
}
