/*
 * Writes a Table as the XML form of a packet. toPacket() first puts down the columns through
 * fieldElements() and then the rows through addRows(); both call themselves for tables held in a
 * column. Only living rows are written, with their present values and without their state of
 * change, so whoever reads the packet back gets unchanged rows. The names, types and value forms
 * have to stay in step with what readXml() understands.
 */
#include "platform/data/packet.h"

#include <QDateTime>

using namespace Qt::StringLiterals;

namespace {

// The packet is plain ASCII, so that no reader can mistake its encoding.
QByteArray escaped(const QString &text)
{
    QByteArray result;
    result.reserve(text.size());
    // Goes by code points, so a character outside the basic plane gives one reference and not two
    // halves. "é" becomes &#233; and a line break &#10;, which XML would otherwise turn into a
    // blank inside an attribute.
    for (const uint character : text.toUcs4()) {
        const bool plain = character >= 32 && character < 127 && character != '<' && character != '>' &&
                           character != '&' && character != '"' && character != '\'';
        if (plain)
            result += static_cast<char>(character);
        else
            result += "&#" + QByteArray::number(character) + ';';
    }
    return result;
}

// Puts the value in as it is; one that may hold quotes or markup has to go through escaped()
// first.
QByteArray attribute(const char *name, const QByteArray &value)
{
    return QByteArray(" ") + name + "=\"" + value + '"';
}

QByteArray width(const Field &field)
{
    // A size of 0 means no limit and is left out, which the reader takes as 0 again.
    return field.size > 0 ? attribute("WIDTH", QByteArray::number(field.size)) : QByteArray();
}

QByteArray typeAttributes(const Field &field)
{
    const auto type = [](const char *name, const char *subtype = nullptr) {
        return attribute("fieldtype", name) + (subtype ? attribute("SUBTYPE", subtype) : QByteArray());
    };
    switch (field.type) {
    case FieldType::Text:
        return type("string") + width(field);
    case FieldType::FixedText:
        return type("string", "FixedChar") + width(field);
    case FieldType::Integer:
        return type("i4");
    case FieldType::LargeInteger:
        return type("i8");
    case FieldType::Float:
        return type("r8");
    case FieldType::Currency:
        return type("r8", "Money");
    case FieldType::Decimal:
        // DECIMALS has to go along: the reader takes a "fixed" column without it for a Float.
        return type("fixed") + attribute("DECIMALS", QByteArray::number(field.decimals)) +
               attribute("WIDTH", "32");
    case FieldType::Boolean:
        return type("boolean");
    case FieldType::Date:
        return type("date");
    case FieldType::Time:
        return type("time");
    case FieldType::DateTime:
        return type("dateTime");
    case FieldType::Memo:
        return type("bin.hex", "Text");
    case FieldType::Bytes:
        return type("bin.hex", "Binary");
    case FieldType::Nested:
        return type("nested");
    }
    return {};
}

// Ends in three digits of thousandths with no point before them: 17:08:45 is written as
// 17:08:45000.
QByteArray timeText(const QTime &time)
{
    return time.toString(u"HH:mm:sszzz"_s).toLatin1();
}

QByteArray valueText(const Field &field, const QVariant &value)
{
    switch (field.type) {
    case FieldType::Boolean:
        return value.toBool() ? "TRUE" : "FALSE";
    case FieldType::Float:
    case FieldType::Currency:
    case FieldType::Decimal:
        // The fewest digits that still read back as the same double: 0.1 stays 0.1. The decimal
        // sign is a point, whatever the locale.
        return QByteArray::number(value.toDouble(), 'g', QLocale::FloatingPointShortest);
    case FieldType::Date:
        return value.toDate().toString(u"yyyyMMdd"_s).toLatin1();
    case FieldType::Time:
        return timeText(value.toTime());
    case FieldType::DateTime:
        return value.toDateTime().date().toString(u"yyyyMMdd"_s).toLatin1() + 'T' +
               timeText(value.toDateTime().time());
    case FieldType::Memo:
        // Base64 uses only letters, digits, "+", "/" and "=", so it needs no escaping.
        return value.toString().toUtf8().toBase64();
    case FieldType::Bytes:
        return value.toByteArray().toBase64();
    default:
        return escaped(value.toString());
    }
}

// A name that is no XML name, or stands for two columns, would make a packet that nobody can read again.
void requireName(const Table &table, int column)
{
    const QString &name = table.fields()[static_cast<std::size_t>(column)].name;
    const bool usable = !name.isEmpty() && !name.front().isDigit() &&
                        std::all_of(name.begin(), name.end(),
                                    [](QChar c) { return c.isLetterOrNumber() || c == u'_' || c == u'$'; });
    // column() gives the first match without regard to case. With ID in column 0 and id in column
    // 1, the check of column 1 gets 0 and throws.
    if (!usable || table.column(name) != column)
        throw DatasetError(u"Column '%1' cannot be stored"_s.arg(name));
}

// The columns of the tables that the rows hold: all have the same.
Table nestedExample(const Table &table, int column)
{
    // The first row that holds a table decides. Without one the result has no columns, and an
    // empty FIELDS is written, which the reader accepts for a nested table.
    for (const int row : table.rows()) {
        if (!table.value(row, column).isNull())
            return table.value(row, column).value<Table>();
    }
    return {};
}

QByteArray fieldElements(const Table &table)
{
    QByteArray result = "<FIELDS>";
    for (int column = 0; const Field &field : table.fields()) {
        requireName(table, column);
        result += "<FIELD" + attribute("attrname", field.name.toUtf8()) + typeAttributes(field);
        if (field.required)
            result += attribute("required", "true");
        if (field.type == FieldType::Nested)
            result += '>' + fieldElements(nestedExample(table, column)) + "</FIELD>";
        else
            result += "/>";
        ++column;
    }
    return result + "</FIELDS>";
}

// Appends to the packet handed in, so that nested rows can be gathered in a buffer of their own by
// the same code.
void addRows(QByteArray &packet, const Table &table, const QByteArray &rowName)
{
    for (const int row : table.rows()) {
        packet += '<' + rowName;
        // Attributes have to stand in the row's start tag, before any child element. Nested tables
        // are therefore collected here and added once all columns are through.
        QByteArray nested;
        for (int column = 0; const Field &field : table.fields()) {
            const QVariant &value = table.value(row, column++);
            // Null is told by absence: the reader leaves a column without attribute or element
            // null.
            if (value.isNull())
                continue;
            const QByteArray name = field.name.toUtf8();
            if (field.type == FieldType::Nested) {
                nested += '<' + name + '>';
                // The row name has to be "ROW" and the column's name, as the reader expects it. A
                // nested table without rows still leaves its element, so it comes back empty and
                // not null.
                addRows(nested, value.value<Table>(), "ROW" + name);
                nested += "</" + name + '>';
            } else {
                packet += ' ' + name + "=\"" + valueText(field, value) + '"';
            }
        }
        packet += nested.isEmpty() ? QByteArray("/>") : '>' + nested + "</" + rowName + '>';
    }
}

} // namespace

QByteArray toPacket(const Table &table)
{
    // The columns come first because the reader needs them to understand the rows. An unusable
    // column name throws here, before a row is written.
    QByteArray packet = "<?xml version=\"1.0\" standalone=\"yes\"?>  <DATAPACKET Version=\"2.0\"><METADATA>" +
                        fieldElements(table) + "<PARAMS/></METADATA><ROWDATA>";
    addRows(packet, table, "ROW");
    return packet + "</ROWDATA></DATAPACKET>";
}
