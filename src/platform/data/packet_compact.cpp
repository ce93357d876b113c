/*
 * Reads the compact binary form of a table from front to back: a header, the field descriptions,
 * the properties of the table, then the records. Each part must be consumed to its exact length,
 * even when its content is not needed, or all that follows is read from the wrong place. The
 * descriptions tell how many bytes a value in a record takes and which type it becomes. Impossible
 * lengths, types and dates go to damaged(), which throws, so no half-read table is returned.
 */
#include "platform/base/win1252.h"
#include "platform/data/packet_forms.h"

#include <QDateTime>
#include <QtEndian>

#include <cmath>

using namespace Qt::StringLiterals;

namespace {

constexpr char signature[] = {'\x96', '\x19', '\xE0', '\xBD'};

// Every read goes through here, and none goes past the end.
class Bytes
{
public:
    explicit Bytes(QByteArrayView bytes)
        : m_rest(bytes)
    {
    }

    QByteArrayView take(qint64 length)
    {
        if (length < 0 || length > m_rest.size())
            packet::damaged(u"it ends too early"_s);
        const QByteArrayView taken = m_rest.first(length);
        m_rest = m_rest.sliced(length);
        return taken;
    }

    // The lowest byte comes first: 34 12 in hexadecimal gives 0x1234. At most 8 bytes fit.
    quint64 number(int size)
    {
        quint64 result = 0;
        const QByteArrayView bytes = take(size);
        for (int i = 0; i < size; ++i)
            result |= quint64(uchar(bytes[i])) << (8 * i);
        return result;
    }

    int word() { return static_cast<int>(number(2)); }
    QString shortName() { return win1252::decode(take(static_cast<int>(number(1)))); }

    // Lengths of other sizes occur in damaged packets only.
    QByteArrayView takeWithLength(int lengthSize)
    {
        if (lengthSize != 1 && lengthSize != 2 && lengthSize != 4)
            packet::damaged(u"length of %1 bytes"_s.arg(lengthSize));
        return take(static_cast<qint64>(number(lengthSize)));
    }

private:
    QByteArrayView m_rest;
};

// The lower six bits of the type word; the two flags below are the upper bits of the same byte. A
// type of 0x49 is Text with a length before each value.
enum Kind {
    SignedNumber = 1,
    UnsignedNumber = 2,
    Truth = 3,
    Double = 4,
    PackedDecimal = 5,
    Date = 6,
    Time = 7,
    Moment = 8,
    Text = 9,
    WideText = 10,
    Binary = 11,
    PackedDecimal2 = 18
};

constexpr int lengthPrefixed = 0x40;
constexpr int repeated = 0x80;

struct Description
{
    Field field;
    int kind = 0;
    // For texts and binary data with a length in front, the bytes of that length; otherwise the
    // bytes of the value itself.
    int size = 0;
    bool hasLength = false;
};

struct Properties
{
    QString subtype;
    std::optional<int> width;
    std::optional<int> decimals;
};

int smallNumber(QByteArrayView bytes)
{
    return static_cast<int>(Bytes(bytes).number(std::min<int>(4, static_cast<int>(bytes.size()))));
}

Properties readProperties(Bytes &bytes)
{
    Properties properties;
    for (int left = bytes.word(); left > 0; --left) {
        const QString name = bytes.shortName().toUpper();
        const int size = bytes.word();
        const int type = bytes.word();
        QByteArrayView data;
        // A repeated value has a four-byte count in front: 3 items of 2 bytes take 6. The product
        // is made in 64 bits, where it cannot overflow.
        if (type & repeated)
            data = bytes.take(static_cast<qint64>(bytes.number(4)) * size);
        else if (type & lengthPrefixed)
            data = bytes.takeWithLength(size);
        else
            data = bytes.take(size);
        if (name == "SUBTYPE"_L1)
            properties.subtype = win1252::decode(data).remove(QChar(u'\0')).toLower();
        else if (name == "WIDTH"_L1)
            properties.width = smallNumber(data);
        else if (name == "DECIMALS"_L1)
            properties.decimals = smallNumber(data);
    }
    return properties;
}

FieldType typeOf(int kind, int size, const Properties &properties)
{
    switch (kind) {
    case SignedNumber:
        return size > 4 ? FieldType::LargeInteger : FieldType::Integer;
    case UnsignedNumber:
        // Four unsigned bytes reach 4294967295, more than an int holds; two reach only 65535.
        return size > 2 ? FieldType::LargeInteger : FieldType::Integer;
    case Truth:
        return FieldType::Boolean;
    case Double:
        return properties.subtype == "money"_L1 ? FieldType::Currency : FieldType::Float;
    case PackedDecimal:
    case PackedDecimal2: // without its scale a number would be cut
        return properties.decimals ? FieldType::Decimal : FieldType::Float;
    case Date:
        return FieldType::Date;
    case Time:
        return FieldType::Time;
    case Moment:
        return FieldType::DateTime;
    case Text:
    case WideText:
        return properties.subtype == "fixedchar"_L1 ? FieldType::FixedText : FieldType::Text;
    case Binary:
        return properties.subtype == "text"_L1 ? FieldType::Memo : FieldType::Bytes;
    default:
        packet::damaged(u"field type %1"_s.arg(kind));
    }
}

Description readDescription(Bytes &bytes)
{
    Description result;
    result.field.name = bytes.shortName();
    result.size = bytes.word();
    const int type = bytes.word();
    result.kind = type & 0x3F;
    result.hasLength = (type & lengthPrefixed) != 0;
    result.field.required = (bytes.word() & 4) != 0;
    const Properties properties = readProperties(bytes);
    result.field.type = typeOf(result.kind, result.size, properties);
    result.field.decimals = std::clamp(properties.decimals.value_or(0), 0, 15);
    if (result.field.type == FieldType::Text || result.field.type == FieldType::FixedText) {
        // Behind a length prefix the size says nothing about the text, so without a declared width
        // it counts as 0. Wide texts have two bytes per character: 40 bytes make a size of 20.
        const int declared = properties.width.value_or(result.hasLength ? 0 : result.size);
        result.field.size = std::max(0, declared) / (result.kind == WideText ? 2 : 1);
    }
    return result;
}

// Moves the sign bit to the top and back down, which copies it into the unused bits: the single
// byte 0xFF is shifted by 56 and becomes -1. The size must be 1 to 8.
qint64 signedNumber(quint64 value, int size)
{
    const int unused = 64 - 8 * size;
    return static_cast<qint64>(value << unused) >> unused;
}

QVariant numberOf(Bytes &bytes, const Description &description)
{
    const int size = description.size;
    if (size != 1 && size != 2 && size != 4 && size != 8)
        packet::damaged(u"number of %1 bytes"_s.arg(size));
    const quint64 value = bytes.number(size);
    const qint64 number =
        description.kind == SignedNumber ? signedNumber(value, size) : static_cast<qint64>(value);
    // Nothing is cut here, since typeOf() gives Integer only to sizes that fit an int.
    if (description.field.type == FieldType::Integer)
        return static_cast<int>(number);
    return number;
}

// 1 is the first day of year 1.
QDate dateOf(qint64 days)
{
    // Day 32 is thus 1 February of year 1, while day 0 falls before year 1 and is refused.
    const QDate date = QDate(1, 1, 1).addDays(days - 1);
    if (!date.isValid() || date.year() < 1 || date.year() > 9999)
        packet::damaged(u"date %1"_s.arg(days));
    return date;
}

constexpr int dayMilliseconds = 24 * 60 * 60 * 1000;

QTime timeOf(qint64 milliseconds)
{
    if (milliseconds < 0 || milliseconds >= dayMilliseconds)
        packet::damaged(u"time %1"_s.arg(milliseconds));
    return QTime::fromMSecsSinceStartOfDay(static_cast<int>(milliseconds));
}

QDateTime momentOf(double milliseconds)
{
    // Written with a negation so that a NaN, for which both comparisons are false, is refused too.
    // The upper bound keeps the rounding within 64 bits.
    if (!(milliseconds >= 0 && milliseconds < 1e15))
        packet::damaged(u"date %1"_s.arg(milliseconds));
    // Day and time are one count of milliseconds: 90000000 is one day and 3600000 more, so 1
    // January of year 1 at 01:00.
    const qint64 whole = std::llround(milliseconds);
    return {dateOf(whole / dayMilliseconds), timeOf(whole % dayMilliseconds)};
}

// The first byte holds the digit count, the second the sign and the number of decimals; then come
// two digits per byte, the upper half first. The bytes 05 02 12 34 50 give the digits 12345 with 2
// decimals, so 123.45.
double decimalOf(QByteArrayView packed)
{
    const int digits = uchar(packed[0]);
    const int decimals = uchar(packed[1]) & 0x3F;
    if (digits > 32)
        packet::damaged(u"number of %1 digits"_s.arg(digits));
    QByteArray text = (uchar(packed[1]) & 0x80) ? "-" : "";
    for (int i = 0; i < digits; ++i) {
        const int digit = (uchar(packed[2 + i / 2]) >> (i % 2 == 0 ? 4 : 0)) & 0xF;
        if (digit > 9)
            packet::damaged(u"packed number"_s);
        text += static_cast<char>('0' + digit);
    }
    // Converted from text in one go, so that rounding happens once and not per digit.
    return (text + "e-" + QByteArray::number(decimals)).toDouble();
}

QVariant valueOf(Bytes &bytes, const Description &description)
{
    switch (description.kind) {
    case SignedNumber:
    case UnsignedNumber:
        return numberOf(bytes, description);
    case Truth:
        return bytes.take(description.size).toByteArray().count('\0') != description.size;
    case Double:
        return std::bit_cast<double>(bytes.number(8));
    case PackedDecimal:
    case PackedDecimal2:
        return decimalOf(bytes.take(18));
    case Date:
        return dateOf(static_cast<qint64>(bytes.number(4)));
    case Time:
        return timeOf(static_cast<qint64>(bytes.number(4)));
    case Moment:
        return momentOf(std::bit_cast<double>(bytes.number(8)));
    default:
        break;
    }
    const QByteArrayView data =
        description.hasLength ? bytes.takeWithLength(description.size) : bytes.take(description.size);
    if (description.field.type == FieldType::Bytes)
        return data.toByteArray();
    QString text;
    if (description.kind == WideText) {
        for (Bytes rest(data); text.size() < data.size() / 2;)
            text += QChar(static_cast<char16_t>(rest.word()));
    } else {
        text = win1252::decode(data);
    }
    // A text without a length is filled up with zeros.
    return description.hasLength ? text : text.section(QChar(u'\0'), 0, 0);
}

} // namespace

bool packet::isCompact(const QByteArray &packet)
{
    return packet.startsWith(QByteArrayView(signature, sizeof signature));
}

Table packet::readCompact(const QByteArray &packet)
{
    Bytes bytes(packet);
    bytes.take(sizeof signature + 4 + 4); // versions, size of this header
    const int fieldCount = bytes.word();
    const quint64 recordCount = bytes.number(4);
    bytes.take(4 + 2); // properties, place of the first record

    std::vector<Description> descriptions;
    std::vector<Field> fields;
    for (int i = 0; i < fieldCount; ++i) {
        descriptions.push_back(readDescription(bytes));
        fields.push_back(descriptions.back().field);
    }
    if (fields.empty())
        damaged(u"no fields"_s);
    readProperties(bytes);

    Table table(fields);
    // A wrong count cannot run on: each record takes at least two bytes, and take() throws at the
    // end of the packet.
    for (quint64 record = 0; record < recordCount; ++record) {
        const int state = static_cast<int>(bytes.number(1));
        // Two bits per field, four fields to a byte, rounded up: 5 fields need 2 bytes.
        const QByteArrayView missing = bytes.take((fieldCount + 3) / 4);
        std::vector<QVariant> values(fields.size());
        for (int i = 0; i < fieldCount; ++i) {
            // Counted from 0, field 5 has bits 2 and 3 of byte 1. Only where both are 0 does a
            // value follow; otherwise the field stays null and takes no bytes.
            if (((uchar(missing[i / 4]) >> (2 * (i % 4))) & 3) == 0)
                values[static_cast<std::size_t>(i)] =
                    valueOf(bytes, descriptions[static_cast<std::size_t>(i)]);
        }
        // Replaced and deleted rows are read in full before they are left out, as the next record
        // starts after them.
        if (isCurrent(state))
            table.appendRow(std::move(values));
    }
    table.acceptChanges();
    return table;
}
