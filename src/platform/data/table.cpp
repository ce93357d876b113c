/*
 * Holds the rows of a table with a memory of what changed since the last acceptChanges(). Copies
 * of a Table point to one Store, so a change through one copy shows in the others and is told
 * through the same events. A row's number is its index in the records; removal therefore only
 * marks a record, and the record stays in place. set() and append() convert values through
 * toFieldType(), while appendRow() takes them as they are. The count of living rows is kept by
 * hand and has to agree with lives() after each operation.
 */
#include "platform/data/table.h"

#include <QDateTime>

#include <algorithm>
#include <cmath>

using namespace Qt::StringLiterals;

namespace {

// An empty original means that the values are the accepted ones, or that the row is new. state
// tells what is still to be accepted, gone that the row no longer counts for changedRows() or
// undo().
struct Record
{
    std::vector<QVariant> values;
    std::vector<QVariant> original; // filled when an accepted row is changed
    RowState state = RowState::Unchanged;
    bool gone = false; // deleted, and the deletion accepted
};

bool lives(const Record &record)
{
    return !record.gone && record.state != RowState::Deleted;
}

double toNumber(const QVariant &value)
{
    if (value.typeId() != QMetaType::QString)
        return value.toDouble();
    QString text = value.toString().trimmed();
    bool ok = false;
    // A comma counts as a decimal point: "1,5" gives 1.5. "1.234,5" becomes "1.234.5" and throws,
    // as thousands marks are not understood.
    const double number = text.replace(u',', u'.').toDouble(&ok);
    if (!ok)
        throw ConversionError(u"'%1' is not a valid floating point value"_s.arg(value.toString()));
    return number;
}

qlonglong toWhole(const QVariant &value)
{
    // Doubles are rounded, halves away from zero: 2.5 gives 3 and -2.5 gives -3. The text "2.5" is
    // no whole number and throws below.
    if (value.typeId() == QMetaType::Double)
        return std::llround(value.toDouble());
    bool ok = false;
    const qlonglong number = value.typeId() == QMetaType::QString ? value.toString().trimmed().toLongLong(&ok)
                                                                  : value.toLongLong(&ok);
    if (!ok)
        throw ConversionError(u"'%1' is not a valid integer value"_s.arg(value.toString()));
    return number;
}

int toInteger(const QVariant &value)
{
    const qlonglong number = toWhole(value);
    // The cast changes a number that does not fit: 3000000000 would become -1294967296, which
    // differs and throws.
    if (number != static_cast<int>(number))
        throw ConversionError(u"'%1' is too large an integer value"_s.arg(value.toString()));
    return static_cast<int>(number);
}

double withDecimals(double value, int decimals)
{
    // With 4 decimals 12.34567 is scaled to 123456.7, rounded to 123457 and divided back to
    // 12.3457.
    const double scale = std::pow(10.0, decimals);
    return std::round(value * scale) / scale;
}

bool toTruth(const QVariant &value)
{
    if (value.typeId() != QMetaType::QString)
        return value.toBool();
    const QString text = value.toString().trimmed().toUpper();
    // Other texts are false and do not throw.
    return text == "TRUE"_L1 || text == "1"_L1 || text == "S"_L1 || text == "T"_L1;
}

template <typename Type>
QVariant toCalendar(const QVariant &value)
{
    // A type that cannot be converted gives an empty variant, whose date or time is invalid, so
    // the one check below catches both this and a text that is no date.
    const QVariant result = value.canConvert<Type>() ? QVariant(value.value<Type>()) : QVariant();
    if (!result.value<Type>().isValid())
        throw ConversionError(u"'%1' is not a valid date"_s.arg(value.toString()));
    return result;
}

} // namespace

QVariant toFieldType(const QVariant &value, const Field &field)
{
    // Comes before the conversions, which would turn null into 0 or false or throw.
    if (value.isNull())
        return {};
    switch (field.type) {
    case FieldType::Text:
    case FieldType::FixedText:
        return field.size > 0 ? value.toString().left(field.size) : value.toString();
    case FieldType::Integer:
        return toInteger(value);
    case FieldType::LargeInteger:
        return toWhole(value);
    case FieldType::Float:
        return toNumber(value);
    case FieldType::Currency:
        return withDecimals(toNumber(value), 4);
    case FieldType::Decimal:
        return withDecimals(toNumber(value), field.decimals);
    case FieldType::Boolean:
        return toTruth(value);
    case FieldType::Date:
        return toCalendar<QDate>(value);
    case FieldType::Time:
        return toCalendar<QTime>(value);
    case FieldType::DateTime:
        return toCalendar<QDateTime>(value);
    case FieldType::Memo:
        return value.toString();
    case FieldType::Bytes:
        return value.toByteArray();
    case FieldType::Nested:
        return value;
    }
    return value;
}

struct Table::Store
{
    QString name;
    std::vector<Field> fields;
    std::vector<Record> records;
    int living = 0;
    TableEvents events;

    // Removed rows are found as well, since their numbers stay taken. The reference holds only
    // until the records grow or are cleared.
    Record &record(int row)
    {
        if (row < 0 || row >= static_cast<int>(records.size()))
            throw DatasetError(u"%1: Cannot perform this operation on an empty dataset"_s.arg(name));
        return records[static_cast<std::size_t>(row)];
    }
};

Table::Table(std::vector<Field> fields, QString name)
    : m_store(std::make_shared<Store>())
{
    m_store->fields = std::move(fields);
    m_store->name = std::move(name);
}

Table Table::clone() const
{
    // The copy keeps the removed records too, so row numbers mean the same in both. It has events
    // of its own, and listeners of the source do not hear it.
    Table copy(m_store->fields, m_store->name);
    copy.m_store->records = m_store->records;
    copy.m_store->living = m_store->living;
    return copy;
}

const QString &Table::name() const
{
    return m_store->name;
}

void Table::setName(const QString &name)
{
    m_store->name = name;
}

const std::vector<Field> &Table::fields() const
{
    return m_store->fields;
}

std::optional<int> Table::findColumn(QStringView name) const
{
    const auto &fields = m_store->fields;
    const auto found = std::find_if(fields.begin(), fields.end(), [name](const Field &field) {
        return name.compare(field.name, Qt::CaseInsensitive) == 0;
    });
    if (found == fields.end())
        return std::nullopt;
    return static_cast<int>(found - fields.begin());
}

int Table::column(QStringView name) const
{
    if (const auto found = findColumn(name))
        return *found;
    throw DatasetError(u"%1: Field '%2' not found"_s.arg(m_store->name, name.toString()));
}

void Table::addField(const Field &field)
{
    m_store->fields.push_back(field);
    for (Record &record : m_store->records) {
        record.values.emplace_back();
        // An empty original has to stay empty, as it stands for "nothing kept". A filled one must
        // grow with the columns, or undo() would bring back a row that is too short.
        if (!record.original.empty())
            record.original.emplace_back();
    }
    emit m_store->events.rowsChanged();
}

// Gives a list of its own, so a caller may remove or append rows while walking through it.
std::vector<int> Table::rows() const
{
    std::vector<int> result;
    result.reserve(static_cast<std::size_t>(m_store->living));
    for (std::size_t row = 0; row < m_store->records.size(); ++row) {
        if (lives(m_store->records[row]))
            result.push_back(static_cast<int>(row));
    }
    return result;
}

int Table::count() const
{
    return m_store->living;
}

std::optional<int> Table::firstRow() const
{
    const auto &records = m_store->records;
    const auto found = std::find_if(records.begin(), records.end(), lives);
    if (found == records.end())
        return std::nullopt;
    return static_cast<int>(found - records.begin());
}

// A row out of range throws DatasetError, a column out of range std::out_of_range. The reference
// is good only until the table is changed.
const QVariant &Table::value(int row, int column) const
{
    return values(row).at(static_cast<std::size_t>(column));
}

const std::vector<QVariant> &Table::values(int row) const
{
    return m_store->record(row).values;
}

void Table::set(int row, int column, const QVariant &value)
{
    const auto index = static_cast<std::size_t>(column);
    Record &record = m_store->record(row);
    // Converts before anything is touched, so a value that throws leaves the row and its state as
    // they were.
    QVariant converted = toFieldType(value, m_store->fields.at(index));
    // Only the first change keeps the old values: after 1, 2, 3 the original is still 1. An
    // inserted row stays Inserted, with nothing to go back to.
    if (record.state == RowState::Unchanged) {
        record.original = record.values;
        record.state = RowState::Changed;
    }
    record.values[index] = std::move(converted);
    emit m_store->events.rowChanged(row);
}

int Table::append(std::initializer_list<CellValue> values)
{
    std::vector<QVariant> row(m_store->fields.size());
    for (const CellValue &cell : values) {
        // An unknown column throws here, before the row is added. Columns that are not named stay
        // null.
        const auto index = static_cast<std::size_t>(column(cell.column));
        row[index] = toFieldType(cell.value, m_store->fields[index]);
    }
    return appendRow(std::move(row));
}

int Table::appendRow(std::vector<QVariant> values)
{
    m_store->records.push_back({.values = std::move(values), .original = {}, .state = RowState::Inserted});
    ++m_store->living;
    emit m_store->events.rowsChanged();
    return static_cast<int>(m_store->records.size()) - 1;
}

void Table::remove(int row)
{
    Record &record = m_store->record(row);
    if (!lives(record))
        return;
    // A row that was never accepted vanishes at once: changedRows() leaves it out and undo() does
    // not bring it back.
    if (record.state == RowState::Inserted)
        record.gone = true;
    // A row changed earlier keeps its older original, so undoing the removal takes back the change
    // as well: 1 set to 2, removed and undone gives 1.
    if (record.original.empty())
        record.original = record.values;
    record.state = RowState::Deleted;
    --m_store->living;
    emit m_store->events.rowsChanged();
}

void Table::clear()
{
    // Row numbers start again at 0, so numbers kept from before no longer hold.
    m_store->records.clear();
    m_store->living = 0;
    emit m_store->events.rowsChanged();
}

RowState Table::state(int row) const
{
    // After acceptChanges() a removed row reads Unchanged too, so the state alone does not tell
    // whether a row lives.
    return m_store->record(row).state;
}

std::vector<int> Table::changedRows() const
{
    std::vector<int> result;
    for (std::size_t row = 0; row < m_store->records.size(); ++row) {
        const Record &record = m_store->records[row];
        if (!record.gone && record.state != RowState::Unchanged)
            result.push_back(static_cast<int>(row));
    }
    return result;
}

const QVariant &Table::originalValue(int row, int column) const
{
    const Record &record = m_store->record(row);
    // Without a kept original the present values are the original ones; for an inserted row these
    // are the values it has now.
    const auto &values = record.original.empty() ? record.values : record.original;
    return values.at(static_cast<std::size_t>(column));
}

void Table::acceptChanges()
{
    for (Record &record : m_store->records) {
        // Has to come before the state is reset, or removed rows would return to life. The count
        // stays as it is, since remove() has already lowered it, and no event is sent.
        record.gone = record.gone || record.state == RowState::Deleted;
        record.original.clear();
        record.state = RowState::Unchanged;
    }
}

void Table::undo(int row)
{
    Record &record = m_store->record(row);
    if (record.gone || record.state == RowState::Unchanged)
        return;
    if (record.state == RowState::Inserted) {
        record.gone = true;
        --m_store->living;
    } else {
        // Counts a removed row in again; this needs the state before it is reset below.
        m_store->living += record.state == RowState::Deleted ? 1 : 0;
        // Takes the old values and leaves original empty, ready for the next change.
        record.values = std::exchange(record.original, {});
        record.state = RowState::Unchanged;
    }
    emit m_store->events.rowsChanged();
}

TableEvents &Table::events() const
{
    return m_store->events;
}
