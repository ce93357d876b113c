/*
 * Turns the XML form of a packet into a Table in one pass over its tags. readXml() settles the
 * character set and hands the decoded text to a Reader, which builds a Layout from FIELDS and then
 * fills rows by it, so the columns have to come before ROWDATA. The reading methods share one
 * position, m_tag: each starts on an opening tag and leaves the position on the tag that ends its
 * element, from where the caller's loop steps on.
 */
#include "platform/base/win1252.h"
#include "platform/data/packet_forms.h"
#include "platform/data/xml_tags.h"

#include <QDateTime>

using namespace Qt::StringLiterals;

namespace {

// Rows within rows stay readable to this depth; deeper ones are no table of ours.
constexpr int deepest = 8;

// Both vectors run in step: one index means the same column in each.
struct Layout
{
    std::vector<Field> fields;
    std::vector<Layout> nested; // one for each field; empty where it is no table
};

// Compares in lower case, since writers mix the case, as in dateTime or Money. An unknown type is
// damage, because valueOf() would have no rule for its values.
FieldType typeOf(const XmlTags &field)
{
    const QString type = field.attribute(u"fieldtype").toLower();
    const QString subtype = field.attribute(u"SUBTYPE").toLower();
    if (type == "i1"_L1 || type == "i2"_L1 || type == "i4"_L1 || type == "ui1"_L1 || type == "ui2"_L1)
        return FieldType::Integer;
    if (type == "i8"_L1 || type == "ui4"_L1 || type == "ui8"_L1)
        return FieldType::LargeInteger;
    if (type == "r8"_L1)
        return subtype == "money"_L1 ? FieldType::Currency : FieldType::Float;
    if (type == "fixed"_L1) // without its scale a number would be cut
        return field.attribute(u"DECIMALS").isEmpty() ? FieldType::Float : FieldType::Decimal;
    if (type == "boolean"_L1)
        return FieldType::Boolean;
    if (type == "string"_L1 || type == "string.uni"_L1)
        return subtype == "fixedchar"_L1 ? FieldType::FixedText : FieldType::Text;
    if (type == "date"_L1)
        return FieldType::Date;
    if (type == "time"_L1)
        return FieldType::Time;
    if (type == "datetime"_L1 || type == "sqldatetime"_L1)
        return FieldType::DateTime;
    if (type == "bin.hex"_L1)
        return subtype == "text"_L1 ? FieldType::Memo : FieldType::Bytes;
    if (type == "nested"_L1)
        return FieldType::Nested;
    packet::damaged(u"field type"_s, type);
}

Field fieldOf(const XmlTags &tag)
{
    Field field{tag.attribute(u"attrname"), typeOf(tag)};
    if (field.name.isEmpty())
        packet::damaged(u"field without a name"_s);
    if (field.type == FieldType::Text || field.type == FieldType::FixedText) {
        // For string.uni the width counts bytes, two to a character: 40 gives a size of 20. A
        // missing or negative width gives 0, which means no limit.
        const bool countsBytes =
            tag.attribute(u"fieldtype").compare("string.uni"_L1, Qt::CaseInsensitive) == 0;
        field.size = std::max(0, tag.attribute(u"WIDTH").toInt()) / (countsBytes ? 2 : 1);
    }
    field.decimals = std::clamp(tag.attribute(u"DECIMALS").toInt(), 0, 15);
    field.required = tag.attribute(u"required").compare("true"_L1, Qt::CaseInsensitive) == 0;
    return field;
}

QTime timeOf(const QString &text) // 17:08:45000 with thousandths, 17:08:45 without
{
    // A pattern has to match the whole text, so 17:08:45000 fails here and is read by the second
    // one as 45 seconds and 0 thousandths.
    const QTime whole = QTime::fromString(text, u"HH:mm:ss"_s);
    return whole.isValid() ? whole : QTime::fromString(text, u"HH:mm:sszzz"_s);
}

QDate dateOf(const QString &text)
{
    return QDate::fromString(text, u"yyyyMMdd"_s);
}

template <typename Type>
QVariant whenValid(const Type &value, const QString &text)
{
    if (!value.isValid())
        packet::damaged(u"value"_s, text);
    return value;
}

// An hour that the clocks skipped makes no valid moment here, but is no damage.
QDateTime momentOf(const QString &text)
{
    // Without a T, section() gives back the whole text, and a bare 20240131 becomes the start of
    // that day. 20240131T17:08:45000 is split, and each half is checked by itself.
    const QString day = text.section(u'T', 0, 0);
    const QDate date = whenValid(dateOf(day), text).toDate();
    if (day == text)
        return date.startOfDay();
    return {date, whenValid(timeOf(text.section(u'T', 1)), text).toTime()};
}

template <typename Number>
QVariant whenRead(Number number, bool ok, const QString &text)
{
    // A failed conversion gives 0, so without this check a damaged number would pass as a real
    // one.
    if (!ok)
        packet::damaged(u"value"_s, text);
    return number;
}

QVariant valueOf(const Field &field, const QString &text)
{
    bool ok = false;
    switch (field.type) {
    case FieldType::Text:
    case FieldType::FixedText:
        return text;
    case FieldType::Integer: {
        const int number = text.toInt(&ok);
        return whenRead(number, ok, text);
    }
    case FieldType::LargeInteger: {
        const qlonglong number = text.toLongLong(&ok);
        return whenRead(number, ok, text);
    }
    case FieldType::Float:
    case FieldType::Currency:
    case FieldType::Decimal: {
        const double number = text.toDouble(&ok);
        return whenRead(number, ok, text);
    }
    case FieldType::Boolean:
        // Other words than TRUE read as false and are not reported as damage.
        return text.compare("TRUE"_L1, Qt::CaseInsensitive) == 0;
    case FieldType::Date:
        // A time behind the date is checked too, then dropped.
        return momentOf(text).date();
    case FieldType::Time:
        return whenValid(timeOf(text), text);
    case FieldType::DateTime:
        return momentOf(text);
    case FieldType::Memo:
        return packet::decodeText(QByteArray::fromBase64(text.toLatin1()));
    case FieldType::Bytes:
        return QByteArray::fromBase64(text.toLatin1());
    case FieldType::Nested:
        break; // stands in an element of its own
    }
    return {};
}

class Reader
{
public:
    explicit Reader(QStringView text)
        : m_tag(text)
    {
    }

    Table read()
    {
        // Without a DATAPACKET, next() runs into the end of the text and reports the damage, so
        // the loop cannot go on for ever.
        while (!m_tag.opens(u"DATAPACKET"))
            m_tag.next();
        std::optional<Layout> layout;
        std::optional<Table> table;
        // Tags that match neither branch, such as METADATA or PARAMS, are passed over. A second
        // FIELDS or ROWDATA changes nothing.
        for (m_tag.next(); !m_tag.closes(u"DATAPACKET"); m_tag.next()) {
            if (m_tag.opens(u"FIELDS") && !layout)
                layout = readLayout(0);
            else if (m_tag.opens(u"ROWDATA") && layout && !table)
                table = readRows(*layout, u"ROWDATA"_s, u"ROW"_s);
        }
        if (!layout || layout->fields.empty())
            packet::damaged(u"no fields"_s);
        // A packet without ROWDATA still gives a table with its columns.
        return table ? *table : Table(layout->fields);
    }

private:
    Layout readLayout(int depth)
    {
        // Bounds the recursion: the outermost layout has depth 0, so eight levels below it are
        // read and the ninth is refused. readRows() descends only along this layout and is bounded
        // with it.
        if (depth > deepest)
            packet::damaged(u"tables within tables"_s);
        Layout layout;
        // Such an element has no end tag; the loop below would look for one and swallow what
        // follows.
        if (m_tag.kind() == XmlTags::StandsAlone)
            return layout;
        for (m_tag.next(); !m_tag.closes(u"FIELDS"); m_tag.next()) {
            if (!m_tag.opens(u"FIELD"))
                continue;
            layout.fields.push_back(fieldOf(m_tag));
            // Added for plain columns too, or the indexes of fields and nested would drift apart.
            layout.nested.emplace_back();
            if (m_tag.kind() == XmlTags::StandsAlone)
                continue;
            for (m_tag.next(); !m_tag.closes(u"FIELD"); m_tag.next()) {
                if (m_tag.opens(u"FIELDS"))
                    layout.nested.back() = readLayout(depth + 1);
            }
        }
        return layout;
    }

    Table readRows(const Layout &layout, const QString &container, const QString &rowName)
    {
        Table table(layout.fields);
        if (m_tag.kind() == XmlTags::StandsAlone)
            return table;
        for (m_tag.next(); !m_tag.closes(container); m_tag.next()) {
            if (!m_tag.opens(rowName))
                packet::damaged(u"element"_s, m_tag.name());
            // Has to be read before readRow(), which moves m_tag away from the row's own tag when
            // the row holds tables.
            const bool current = packet::isCurrent(m_tag.attribute(u"RowState").toInt());
            // A row that is not current is read all the same, to bring the position to its end.
            // States 1, 2 and 3 are dropped, 4 is kept.
            std::vector<QVariant> values = readRow(table, layout, rowName);
            if (current)
                table.appendRow(std::move(values));
        }
        // appendRow() marks rows as Inserted; without this a table just read would report each row
        // as a change.
        table.acceptChanges();
        return table;
    }

    std::vector<QVariant> readRow(const Table &table, const Layout &layout, const QString &rowName)
    {
        std::vector<QVariant> values(layout.fields.size());
        // Columns without an attribute stay null. Attributes that name no column, such as
        // RowState, are ignored.
        for (const XmlTags::Attribute &attribute : m_tag.attributes()) {
            if (const auto column = table.findColumn(attribute.name)) {
                const auto index = static_cast<std::size_t>(*column);
                values[index] = valueOf(layout.fields[index], attribute.value);
            }
        }
        if (m_tag.kind() == XmlTags::StandsAlone)
            return values;
        for (m_tag.next(); !m_tag.closes(rowName); m_tag.next()) {
            const auto column = table.findColumn(m_tag.name());
            // The 0 only fills the gap for an unknown name; the test of column in the next line
            // keeps it from being used.
            const auto index = static_cast<std::size_t>(column.value_or(0));
            const bool isTable = column && layout.fields[index].type == FieldType::Nested;
            if (!isTable || m_tag.kind() == XmlTags::Closes)
                packet::damaged(u"element"_s, m_tag.name());
            const QString name = layout.fields[index].name;
            // Rows of a column Lines stand in an element Lines, and each is called ROWLines.
            values[index] = QVariant::fromValue(readRows(layout.nested[index], name, rowNameOf(name)));
        }
        return values;
    }

    static QString rowNameOf(const QString &field) { return u"ROW"_s + field; }

    XmlTags m_tag;
};

} // namespace

Table packet::readXml(const QByteArray &packet)
{
    const QByteArrayView declaration = QByteArrayView(packet).first(std::min<qsizetype>(packet.size(), 200));
    const QByteArray head = declaration.toByteArray().toLower();
    const bool declares8Bit =
        head.contains("encoding=\"windows-1252\"") || head.contains("encoding=\"iso-8859-1\"");
    // ISO-8859-1 is decoded as Windows-1252 too, which differs from it only in 0x80 to 0x9F.
    const QString text = declares8Bit ? win1252::decode(packet) : decodeText(packet);
    // The reader works on a view, so text has to live until read() returns.
    return Reader(text).read();
}
