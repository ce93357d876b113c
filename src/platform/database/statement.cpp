/*
 * Carries SQL and values between Qt types and the raw message buffers of the Firebird client. The
 * constructor turns :name parameters into question marks, prepares the text and has bind() lay out
 * and fill m_input; fetch() or execute() then sends that buffer. For results, describeResult()
 * sizes m_output and records where each column lies, each row overwrites m_output, and readValue()
 * converts it column by column for the Table. Text crosses in Windows-1252, and blobs travel as
 * ids whose bytes are moved separately. Failures of client calls surface as exceptions through
 * m_status.
 */
#include "platform/database/statement.h"

#include "platform/base/win1252.h"

#include <QDateTime>

#include <cmath>
#include <cstring>
#include <span>

using namespace Qt::StringLiterals;

namespace {

// Declared for each text parameter in bind(), because writeValue() encodes the bytes that way.
constexpr unsigned win1252Charset = 53;

struct PreparedText
{
    QByteArray sql;               // with a question mark for each parameter
    std::vector<QVariant> values; // in the order of the question marks
};

// The first parameter of that name wins, without regard to case. The reference points into the
// caller's list.
const QVariant &find(const Parameters &parameters, const QString &name)
{
    for (const Parameter &parameter : parameters) {
        if (parameter.name.compare(name, Qt::CaseInsensitive) == 0)
            return parameter.value;
    }
    throw DatabaseError(u"Parameter '%1' not found"_s.arg(name));
}

// "A = :ID OR B = :ID" becomes "A = ? OR B = ?" with the value of ID listed twice, since the
// server knows parameters by position alone.
PreparedText placeParameters(const QString &sql, const Parameters &parameters)
{
    PreparedText result;
    // Without parameters the text goes out as it is, colons included.
    if (parameters.empty()) {
        result.sql = win1252::encode(sql);
        return result;
    }
    QString text;
    QChar quote;
    for (qsizetype i = 0; i < sql.size(); ++i) {
        const QChar character = sql[i];
        // Inside quotes a colon is plain text. A doubled quote, as in 'D''Or', closes the literal
        // and opens it again at once, so it needs no case of its own.
        if (!quote.isNull() || character == u'\'' || character == u'"') {
            if (quote.isNull())
                quote = character;
            else if (character == quote)
                quote = QChar();
            text += character;
            continue;
        }
        qsizetype end = i + 1;
        while (end < sql.size() && (sql[end].isLetterOrNumber() || sql[end] == u'_'))
            ++end;
        // A colon with no name behind it is copied like any other character.
        if (character != u':' || end == i + 1) {
            text += character;
            continue;
        }
        text += u'?';
        result.values.push_back(find(parameters, sql.sliced(i + 1, end - i - 1)));
        // The loop's own increment then lands on the first character after the name.
        i = end - 1;
    }
    result.sql = win1252::encode(text);
    return result;
}

// The type in which a value travels; the server converts it to the column's own.
unsigned travelType(const QVariant &value, unsigned described)
{
    // A null has no value to convert, and a blob is sent as an id, so both keep the type the
    // server described.
    if (value.isNull() || described == SQL_BLOB)
        return described;
    switch (value.typeId()) {
    case QMetaType::Bool:
        return SQL_BOOLEAN;
    case QMetaType::Int:
    case QMetaType::UInt:
    case QMetaType::LongLong:
        return SQL_INT64;
    case QMetaType::Double:
        return SQL_DOUBLE;
    case QMetaType::QDate:
        return SQL_TYPE_DATE;
    case QMetaType::QTime:
        return SQL_TYPE_TIME;
    case QMetaType::QDateTime:
        return SQL_TIMESTAMP;
    default:
        return SQL_VARYING;
    }
}

unsigned travelLength(unsigned type, const QVariant &value)
{
    switch (type) {
    case SQL_BOOLEAN:
        return sizeof(FB_BOOLEAN);
    case SQL_INT64:
    case SQL_DOUBLE:
    case SQL_TIMESTAMP:
        return 8;
    case SQL_TYPE_DATE:
    case SQL_TYPE_TIME:
        return 4;
    default:
        // A Windows-1252 character takes one byte, so the number of characters is the length in
        // bytes. An empty text still declares one byte.
        return static_cast<unsigned>(std::max<qsizetype>(1, value.toString().size()));
    }
}

// Day zero of the server's dates: 18 November 1858 travels as 1, earlier days as negative numbers.
const QDate firebirdEpoch(1858, 11, 17);

ISC_DATE toServer(const QDate &date)
{
    return static_cast<ISC_DATE>(firebirdEpoch.daysTo(date));
}

ISC_TIME toServer(const QTime &time)
{
    // The server counts ten-thousandths of a second: one second is 1000 ms and travels as 10000.
    return static_cast<ISC_TIME>(time.msecsSinceStartOfDay()) * 10;
}

QTime fromServer(ISC_TIME time)
{
    // Digits below a millisecond are dropped: 12345 becomes 1234 ms.
    return QTime::fromMSecsSinceStartOfDay(static_cast<int>(time / 10));
}

// Copies bytes instead of casting the pointer, because an offset in a byte buffer need not be
// aligned for the type.
template <typename Type>
void put(unsigned char *target, const Type &value)
{
    std::memcpy(target, &value, sizeof value);
}

template <typename Type>
Type get(const unsigned char *source)
{
    Type value;
    std::memcpy(&value, source, sizeof value);
    return value;
}

Field fieldFor(const QString &name, unsigned type, int subType, int scale, int length)
{
    switch (type) {
    case SQL_TEXT:
        return {name, FieldType::FixedText, length};
    case SQL_VARYING:
        return {name, FieldType::Text, length};
    case SQL_SHORT:
    case SQL_LONG:
    case SQL_INT64:
        // The server keeps decimals as whole numbers with a negative scale, so -2 becomes a
        // Decimal field with 2 places.
        if (scale < 0)
            return {name, FieldType::Decimal, 0, -scale};
        return {name, type == SQL_INT64 ? FieldType::LargeInteger : FieldType::Integer};
    case SQL_FLOAT:
    case SQL_DOUBLE:
        return {name, FieldType::Float};
    case SQL_BOOLEAN:
        return {name, FieldType::Boolean};
    case SQL_TYPE_DATE:
        return {name, FieldType::Date};
    case SQL_TYPE_TIME:
        return {name, FieldType::Time};
    case SQL_TIMESTAMP:
        return {name, FieldType::DateTime};
    case SQL_BLOB:
        // Blob subtype 1 is text; readValue() makes the same distinction when it decodes the
        // bytes.
        return {name, subType == 1 ? FieldType::Memo : FieldType::Bytes};
    default:
        throw DatabaseError(u"Column '%1' has a type that is not supported"_s.arg(name));
    }
}

} // namespace

Statement::Statement(Firebird::IMaster *master, Firebird::IAttachment *attachment,
                     Firebird::ITransaction *transaction, const QString &sql, const Parameters &parameters)
    : m_master(master)
    , m_statusMemory(master->getStatus())
    , m_status(m_statusMemory.get())
    , m_attachment(attachment)
    , m_transaction(transaction)
{
    const PreparedText text = placeParameters(sql, parameters);
    m_statement.reset(m_attachment->prepare(&m_status, m_transaction, static_cast<unsigned>(text.sql.size()),
                                            text.sql.constData(), SQL_DIALECT_V6,
                                            Firebird::IStatement::PREPARE_PREFETCH_METADATA));
    // Without parameters m_inputShape stays null and m_input empty, and they are passed to the
    // server like that.
    if (!text.values.empty())
        bind(text.values);
}

// Starts from the layout the server described, changes it to the types in which the values travel,
// and only then sizes and fills the buffer.
void Statement::bind(const std::vector<QVariant> &values)
{
    m_inputShape.reset(m_statement->getInputMetadata(&m_status));
    const Reference<Firebird::IMetadataBuilder> builder(m_inputShape->getBuilder(&m_status));
    for (unsigned i = 0; i < values.size(); ++i) {
        const unsigned described = m_inputShape->getType(&m_status, i);
        const unsigned type = travelType(values[i], described);
        // Otherwise the server would take a whole number for cents.
        const bool isScaled = m_inputShape->getScale(&m_status, i) != 0;
        // Text is always described anew, because its length depends on the value. An int 5 for a
        // column with scale -2 is sent with scale 0; under the column's own scale it would mean
        // 0.05.
        if (type == described && type != SQL_VARYING && !isScaled)
            continue;
        builder->setType(&m_status, i, type);
        builder->setLength(&m_status, i, travelLength(type, values[i]));
        builder->setScale(&m_status, i, 0);
        if (type == SQL_VARYING)
            builder->setCharSet(&m_status, i, win1252Charset);
    }
    // Changed types and lengths move the offsets, so the buffer's size and every position must
    // come from the rebuilt metadata, not from the first one.
    m_inputShape.reset(builder->getMetadata(&m_status));
    m_input.assign(m_inputShape->getMessageLength(&m_status), 0);
    for (unsigned i = 0; i < values.size(); ++i)
        writeValue(i, values[i]);
}

void Statement::writeValue(unsigned index, const QVariant &value)
{
    // Each value has a separate null flag: -1 is null, 0 means that the value counts. For a null
    // the value's own bytes stay zero.
    put<short>(m_input.data() + m_inputShape->getNullOffset(&m_status, index), value.isNull() ? -1 : 0);
    if (value.isNull())
        return;
    unsigned char *target = m_input.data() + m_inputShape->getOffset(&m_status, index);
    switch (m_inputShape->getType(&m_status, index)) {
    case SQL_BOOLEAN:
        return put<FB_BOOLEAN>(target, value.toBool());
    case SQL_INT64:
        return put<ISC_INT64>(target, value.toLongLong());
    case SQL_DOUBLE:
        return put<double>(target, value.toDouble());
    case SQL_TYPE_DATE:
        return put(target, toServer(value.toDate()));
    case SQL_TYPE_TIME:
        return put(target, toServer(value.toTime()));
    case SQL_TIMESTAMP:
        return put(target,
                   ISC_TIMESTAMP{toServer(value.toDateTime().date()), toServer(value.toDateTime().time())});
    // The message holds only the blob's id, so the bytes are stored first. A byte array goes
    // unchanged, anything else as encoded text.
    case SQL_BLOB:
        return put(target,
                   writeBlob(value.typeId() == QMetaType::QByteArray ? value.toByteArray()
                                                                     : win1252::encode(value.toString())));
    // Only SQL_VARYING gets here, as bind() leaves no other type for a value that is not null. It
    // is laid out as a two-byte length followed by the bytes, hence the limit of 65535.
    default: {
        const QByteArray text = win1252::encode(value.toString());
        if (text.size() > std::numeric_limits<unsigned short>::max()) // its beginning alone would be stored
            throw DatabaseError(u"string right truncation"_s);
        put(target, static_cast<unsigned short>(text.size()));
        std::memcpy(target + sizeof(unsigned short), text.constData(), static_cast<std::size_t>(text.size()));
    }
    }
}

// Stores the bytes in pieces within the statement's transaction: 70000 bytes go as 32768, 32768
// and 4464. An empty array writes no piece and still gives a blob, which is empty rather than
// null.
ISC_QUAD Statement::writeBlob(const QByteArray &bytes)
{
    constexpr qsizetype segment = 32768;
    ISC_QUAD id{};
    Reference<Firebird::IBlob> blob(m_attachment->createBlob(&m_status, m_transaction, &id, 0, nullptr));
    for (qsizetype from = 0; from < bytes.size(); from += segment) {
        const QByteArrayView part =
            QByteArrayView(bytes).sliced(from, std::min(segment, bytes.size() - from));
        blob->putSegment(&m_status, static_cast<unsigned>(part.size()), part.data());
    }
    blob->close(&m_status);
    static_cast<void>(blob.release()); // a closed blob has released itself
    return id;
}

QByteArray Statement::readBlob(ISC_QUAD id) const
{
    Reference<Firebird::IBlob> blob(m_attachment->openBlob(&m_status, m_transaction, &id, 0, nullptr));
    QByteArray bytes;
    std::array<char, 32768> segment{};
    for (;;) {
        unsigned length = 0;
        const int result = blob->getSegment(&m_status, segment.size(), segment.data(), &length);
        // RESULT_SEGMENT means that the buffer was full before the segment ended; its rest comes
        // with the next call. Both results bring bytes, and any other ends the reading.
        if (result != Firebird::IStatus::RESULT_OK && result != Firebird::IStatus::RESULT_SEGMENT)
            break;
        bytes.append(segment.data(), static_cast<qsizetype>(length));
    }
    blob->close(&m_status);
    static_cast<void>(blob.release());
    return bytes;
}

// Prepares m_output and m_columns for reading and returns a table that has the fields but no rows.
// It appends to m_columns, so it may run only once for a statement.
Table Statement::describeResult()
{
    m_outputShape.reset(m_statement->getOutputMetadata(&m_status));
    Firebird::IMessageMetadata *metadata = m_outputShape.get();
    m_output.assign(metadata->getMessageLength(&m_status), 0);
    Table table;
    for (unsigned i = 0; i < metadata->getCount(&m_status); ++i) {
        const OutputColumn column{
            .type = metadata->getType(&m_status, i),
            .subType = metadata->getSubType(&m_status, i),
            .scale = metadata->getScale(&m_status, i),
            .offset = metadata->getOffset(&m_status, i),
            .nullOffset = metadata->getNullOffset(&m_status, i),
            .length = metadata->getLength(&m_status, i),
        };
        m_columns.push_back(column);
        const QString given = win1252::decode(metadata->getAlias(&m_status, i));
        QString name = given;
        // Field names must differ: three columns called ID become ID, ID_1 and ID_2.
        for (int copy = 1; table.has(name); ++copy)
            name = u"%1_%2"_s.arg(given).arg(copy);
        Field field =
            fieldFor(name, column.type, column.subType, column.scale, static_cast<int>(column.length));
        field.required = !metadata->isNullable(&m_status, i);
        table.addField(field);
    }
    return table;
}

QVariant Statement::readValue(const OutputColumn &column) const
{
    if (get<short>(m_output.data() + column.nullOffset) != 0)
        return {};
    const unsigned char *source = m_output.data() + column.offset;
    // With scale -2 the stored 12345 becomes 123.45 as a double; without a scale the number stays
    // whole.
    const auto decimal = [&column](ISC_INT64 digits) -> QVariant {
        if (column.scale == 0)
            return static_cast<qlonglong>(digits);
        return static_cast<double>(digits) / std::pow(10.0, -column.scale);
    };
    switch (column.type) {
    // Fixed text is taken at its full declared length, including the spaces that pad it.
    case SQL_TEXT:
        return win1252::decode(
            {reinterpret_cast<const char *>(source), static_cast<qsizetype>(column.length)});
    case SQL_VARYING:
        return win1252::decode({reinterpret_cast<const char *>(source) + sizeof(unsigned short),
                                static_cast<qsizetype>(get<unsigned short>(source))});
    case SQL_SHORT:
        return decimal(get<short>(source));
    case SQL_LONG:
        return decimal(get<ISC_LONG>(source));
    case SQL_INT64:
        return decimal(get<ISC_INT64>(source));
    case SQL_FLOAT:
        return static_cast<double>(get<float>(source));
    case SQL_DOUBLE:
        return get<double>(source);
    case SQL_BOOLEAN:
        return get<FB_BOOLEAN>(source) != 0;
    case SQL_TYPE_DATE:
        return firebirdEpoch.addDays(get<ISC_DATE>(source));
    case SQL_TYPE_TIME:
        return fromServer(get<ISC_TIME>(source));
    case SQL_TIMESTAMP: {
        const auto moment = get<ISC_TIMESTAMP>(source);
        return QDateTime(firebirdEpoch.addDays(moment.timestamp_date), fromServer(moment.timestamp_time));
    }
    // Only blobs are left here: fieldFor() has already thrown for types that are not supported.
    default: {
        const QByteArray bytes = readBlob(get<ISC_QUAD>(source));
        return column.subType == 1 ? QVariant(win1252::decode(bytes)) : QVariant(bytes);
    }
    }
}

// Converts the row that lies in m_output now. This must happen before the next fetch, which
// overwrites the same buffer.
void Statement::readRow(Table &table) const
{
    std::vector<QVariant> values;
    values.reserve(m_columns.size());
    for (const OutputColumn &column : m_columns)
        values.push_back(readValue(column));
    table.appendRow(std::move(values));
}

Table Statement::fetch(int limit)
{
    Table table = describeResult();
    // With no output columns there is nothing to read, so the statement just runs and the table
    // stays empty.
    if (m_columns.empty()) {
        execute();
        return table;
    }
    const bool hasCursor = (m_statement->getFlags(&m_status) & Firebird::IStatement::FLAG_HAS_CURSOR) != 0;
    if (!hasCursor) { // a procedure or a RETURNING clause gives exactly one row
        m_statement->execute(&m_status, m_transaction, m_inputShape.get(), m_input.data(),
                             m_outputShape.get(), m_output.data());
        readRow(table);
    } else {
        Reference<Firebird::IResultSet> rows(m_statement->openCursor(
            &m_status, m_transaction, m_inputShape.get(), m_input.data(), m_outputShape.get(), 0));
        // The default limit of -1 never equals a count, so all rows are read. The count is tested
        // first, so no row beyond the limit is fetched.
        while (table.count() != limit &&
               rows->fetchNext(&m_status, m_output.data()) == Firebird::IStatus::RESULT_OK)
            readRow(table);
        rows->close(&m_status);
        // As with blobs, a successful close() has already released the object; releasing it again
        // through the Reference would be once too often.
        static_cast<void>(rows.release());
    }
    table.acceptChanges();
    return table;
}

int Statement::execute()
{
    // No output buffer is given, so values that the statement returns are not read here; the
    // result is the number of records it affected.
    m_statement->execute(&m_status, m_transaction, m_inputShape.get(), m_input.data(), nullptr, nullptr);
    return static_cast<int>(m_statement->getAffectedRecords(&m_status));
}
