/*
 * Checks the packets in which tables travel, as XML and in a compact binary form. Tables are
 * written with toPacket and read again with fromPacket, or packets are put together by hand to
 * stand for what other programs write. Reading has to give back the current rows with their types,
 * leave out deleted ones and answer damaged input with a DatasetError. The last test reuses the
 * packets of the earlier ones and spoils them byte by byte.
 */
#include "platform/data/packet.h"

#include <QDateTime>
#include <QTest>
#include <QtEndian>

using namespace Qt::StringLiterals;

class PacketTest : public QObject
{
    Q_OBJECT

private slots:
    void everyTypeComesBack();
    void readsWhatOlderProgramsWrote();
    void readsTheCompactForm();
    void damagedPacketsAreErrors_data();
    void damagedPacketsAreErrors();
    void anyDamageEndsInAnErrorOrATable();
};

namespace {

// The first row fills each type with a value that is easily spoilt on the way. CHAVE is 2^53 + 1,
// which a double cannot hold, NOME has quotes, markup, a line break and a control character, and
// FOTO starts with a zero byte.
Table everyType()
{
    Table accounts({{u"CONTA"_s, FieldType::Text, 20}});
    accounts.append({{u"CONTA", u"1.1.1"_s}});
    accounts.append({{u"CONTA", u"2.1"_s}});
    Table table({{u"ORDEM"_s, FieldType::Integer, 0, 0, true},
                 {u"CHAVE"_s, FieldType::LargeInteger},
                 {u"NOME"_s, FieldType::Text, 80},
                 {u"UF"_s, FieldType::FixedText, 2},
                 {u"PERC"_s, FieldType::Float},
                 {u"VALOR"_s, FieldType::Currency},
                 {u"DOTACAO"_s, FieldType::Decimal, 0, 2},
                 {u"MOSTRA"_s, FieldType::Boolean},
                 {u"DIA"_s, FieldType::Date},
                 {u"HORA"_s, FieldType::Time},
                 {u"QUANDO"_s, FieldType::DateTime},
                 {u"NOTA"_s, FieldType::Memo},
                 {u"FOTO"_s, FieldType::Bytes},
                 {u"contas"_s, FieldType::Nested}});
    table.append({{u"ORDEM", -7},
                  {u"CHAVE", 9007199254740993LL},
                  {u"NOME", u"Ação \"A\" & <B>\r\n– 5 € \u0001 ∑"_s},
                  {u"UF", u"MS"_s},
                  {u"PERC", 1e-5},
                  {u"VALOR", 1234567890123.45},
                  {u"DOTACAO", -0.07},
                  {u"MOSTRA", false},
                  {u"DIA", QDate(2016, 2, 29)},
                  {u"HORA", QTime(17, 8, 45, 7)},
                  {u"QUANDO", QDateTime(QDate(2016, 12, 31), QTime(23, 59, 59, 999))},
                  {u"NOTA", u"Não há → linhas\n"_s},
                  {u"FOTO", QByteArray("\0\xFF\x96", 3)},
                  {u"contas", QVariant::fromValue(accounts)}});
    // Only NOME is given, and as an empty text, so the row shows that empty and null stay apart.
    table.append({{u"NOME", u""_s}});
    return table;
}

// Wraps fields and rows in an otherwise sound packet, so that an error must come from what is put
// in.
QByteArray xml(const QByteArray &fields, const QByteArray &rows)
{
    return "<?xml version=\"1.0\" standalone=\"yes\"?>  <DATAPACKET Version=\"2.0\"><METADATA><FIELDS>" +
           fields + "</FIELDS><PARAMS/></METADATA><ROWDATA>" + rows + "</ROWDATA></DATAPACKET>";
}

// Gives the lowest bytes of the number, least significant first; the size can be at most 8. A
// negative number works too: -3 in four bytes is FD FF FF FF.
QByteArray number(quint64 value, int size)
{
    QByteArray bytes(8, Qt::Uninitialized);
    qToLittleEndian(value, bytes.data());
    return bytes.first(size);
}

// One field of the compact form: length of the name, name, size, type, two zero bytes, then the
// properties. These begin with their own number, which is 0 by default, so callers that pass
// properties must put the number in front.
QByteArray described(const QByteArray &name, int size, int type, const QByteArray &properties = number(0, 2))
{
    return number(name.size(), 1) + name + number(size, 2) + number(type, 2) + number(0, 2) + properties;
}

// A property whose value is a text: its name with a length of one byte, two numbers for the type,
// then the value with a length of two bytes.
QByteArray textProperty(const QByteArray &name, const QByteArray &value)
{
    return number(name.size(), 1) + name + number(2, 2) + number(9 | 0x40, 2) + number(value.size(), 2) +
           value;
}

// Two current rows with a deleted one between them.
QByteArray compactPacket()
{
    // For the types marked with 0x40 the size is that of the length written before each value: two
    // bytes for NOME, one for LARGO. DECIMALS is a separate literal because its first letters are
    // hexadecimal digits and would be taken into the escape before it.
    const QByteArray fields =
        described("ORDEM", 4, 1) +
        described("NOME", 2, 9 | 0x40,
                  number(1, 2) + "\x05WIDTH" + number(2, 2) + number(2, 2) + number(40, 2)) +
        described("VALOR", 8, 4, number(1, 2) + textProperty("SUBTYPE", "Money")) + described("DIA", 4, 6) +
        described("COTA", 34, 18,
                  number(1, 2) +
                      "\x08"
                      "DECIMALS" +
                      number(2, 2) + number(2, 2) + number(2, 2)) +
        described("LARGO", 1, 10 | 0x40) + described("QUANDO", 8, 8);
    // The head is 4 + 2 + 2 + 4 + 2 + 4 + 4 + 2 = 24 bytes long, and 7 is the number of fields.
    // The last number adds to those 24 the fields and the two zero bytes after them, so it follows
    // any change made to the fields.
    const QByteArray head = QByteArray("\x96\x19\xE0\xBD", 4) + number(1, 2) + number(0, 2) + number(24, 4) +
                            number(7, 2) + number(3, 4) + number(3, 4) + number(24 + fields.size() + 2, 2);
    // Filled with zeros to 18 bytes, the type number given for COTA. The value must take its full
    // length, or the fields after it would be read from the wrong place.
    const QByteArray cota = QByteArray("\x05\x82\x12\x34\x50", 5) + QByteArray(13, '\0');
    // Days are counted with 1 January of year 1 as day 1, hence the + 1, and then turned into
    // milliseconds. The 61,000 added are one minute and one second.
    const qint64 moment = (QDate(1, 1, 1).daysTo(QDate(2016, 2, 29)) + 1) * 86'400'000 + 61'000;
    // A row is a byte for its state, two bytes that tell which fields are null, and then the
    // values in field order. The length before the euro sign counts bytes, so it is 2 for one
    // character.
    const QByteArray first = number(4, 1) + number(0, 2) + number(-3, 4) + number(4, 2) + "A\xE7\xE3o" +
                             number(std::bit_cast<quint64>(10.5), 8) +
                             number(QDate(1, 1, 1).daysTo(QDate(2016, 2, 29)) + 1, 4) + cota + number(2, 1) +
                             number(0x20AC, 2) + number(std::bit_cast<quint64>(double(moment)), 8);
    // Each field has two bits, beginning with the lowest. 0x5554 ends in 00 for ORDEM and has 01
    // for the others, so no value but ORDEM follows.
    const QByteArray allNullButOrder = number(0x5554, 2);
    // State 2 marks the row as deleted. It must still be read to its end, because the next row
    // begins right after it.
    const QByteArray deleted = number(2, 1) + allNullButOrder + number(8, 4);
    const QByteArray last = number(0, 1) + allNullButOrder + number(9, 4);
    return head + fields + number(0, 2) + first + deleted + last;
}

} // namespace

void PacketTest::everyTypeComesBack()
{
    const Table sent = everyType();
    const Table back = fromPacket(toPacket(sent));
    QCOMPARE(back.count(), 2);
    // The rows were appended before sending, but a table fresh from a packet has no changes
    // pending.
    QVERIFY(back.changedRows().empty());
    for (int column = 0; const Field &field : sent.fields()) {
        const Field &read = back.fields().at(static_cast<std::size_t>(column));
        QCOMPARE(read.name, field.name);
        QCOMPARE(read.type, field.type);
        QCOMPARE(read.size, field.size);
        QCOMPARE(read.decimals, field.decimals);
        QCOMPARE(read.required, field.required);
        // The nested table is compared by its contents further down.
        if (field.type != FieldType::Nested)
            QCOMPARE(back.value(0, column), sent.value(0, column));
        // In the second row everything is null except NOME, whose empty text must survive.
        QCOMPARE(back.value(1, column).isNull(), field.name != "NOME"_L1);
        ++column;
    }
    const Table accounts = back.value(0, u"CONTAS").value<Table>();
    QCOMPARE(accounts.count(), 2);
    QCOMPARE(accounts.text(1, u"conta"), u"2.1"_s);
}

void PacketTest::readsWhatOlderProgramsWrote()
{
    // 8-bit text as it is and by number, other cases, a parameter of a field, a value by bytes, pending
    // changes and their list closed twice.
    const QByteArray packet =
        "<DATAPACKET Version=\"2.0\"><METADATA><FIELDS><FIELD attrname=\"Nome\" fieldtype=\"string\" "
        "width=\"20\">"
        "<PARAM Name=\"ORIGIN\" Value=\"X\"/></FIELD><FIELD attrname=\"LARGO\" fieldtype=\"string.uni\" "
        "WIDTH=\"40\"/>"
        "<FIELD attrname=\"DIA\" fieldtype=\"SQLdateTime\"/></FIELDS>"
        "<PARAMS CHANGE_LOG=\"1 0 4 2 0 8\"/></PARAMS></METADATA><ROWDATA>"
        "<ROW RowState=\"65\" Nome=\"antes\"/>"
        "<ROW RowState=\"8\" NOME=\"Funda\xE7\xE3o &#150; A&#231;&#xE3;o\" DIA=\"20160229\"></ROW>"
        "<ROW RowState=\"2\" Nome=\"exclu\xED"
        "do\"/></ROWDATA></DATAPACKET>";
    // Of the three rows the one with state 8 remains: 65 is the old form of a changed row and 2 a
    // deleted one. Its name mixes a raw byte with numbered characters, where 150 is the dash of
    // Windows-1252 and not a control character.
    const Table table = fromPacket(packet);
    QCOMPARE(table.count(), 1);
    QCOMPARE(table.text(0, u"NOME"), u"Fundação – Ação"_s);
    // A date without a time means midnight.
    QCOMPARE(table.value(0, u"DIA").toDateTime(), QDate(2016, 2, 29).startOfDay());
    // The width of 40 for string.uni counts bytes, two for each character.
    QCOMPARE(table.fields().at(1).size, 20);
}

void PacketTest::readsTheCompactForm()
{
    const Table table = fromPacket(compactPacket());
    QCOMPARE(table.count(), 2);
    QCOMPARE(table.integer(0, u"ORDEM"), -3);
    QCOMPARE(table.text(0, u"NOME"), u"Ação"_s);
    // The size comes from the property WIDTH, not from the 2 in the field description, which
    // belongs to the length of the values.
    QCOMPARE(table.fields().at(1).size, 40);
    QCOMPARE(table.amount(0, u"VALOR"), 10.5);
    // The type alone says floating point, and the property SUBTYPE with Money makes it a currency.
    QCOMPARE(table.fields().at(2).type, FieldType::Currency);
    QCOMPARE(table.value(0, u"DIA").toDate(), QDate(2016, 2, 29));
    QCOMPARE(table.amount(0, u"COTA"), -123.45);
    QCOMPARE(table.text(0, u"LARGO"), u"€"_s);
    QCOMPARE(table.value(0, u"QUANDO").toDateTime(), QDateTime(QDate(2016, 2, 29), QTime(0, 1, 1)));
    // This is the third row of the packet, since the deleted one with ORDEM 8 is passed over.
    QCOMPARE(table.integer(1, u"ORDEM"), 9);
    QVERIFY(table.value(1, u"NOME").isNull());
}

void PacketTest::damagedPacketsAreErrors_data()
{
    QTest::addColumn<QByteArray>("packet");
    const QByteArray field = "<FIELD attrname=\"A\" fieldtype=\"i4\"/>";
    QTest::newRow("empty") << QByteArray();
    QTest::newRow("no packet") << QByteArray("<html></html>");
    QTest::newRow("cut") << toPacket(everyType()).chopped(3);
    QTest::newRow("no fields") << xml("", "");
    QTest::newRow("no number") << xml(field, "<ROW A=\"x\"/>");
    // The type i4 has four bytes with a sign, so 2147483647 is the limit.
    QTest::newRow("too large a number") << xml(field, "<ROW A=\"3000000000\"/>");
    QTest::newRow("unknown type") << xml("<FIELD attrname=\"A\" fieldtype=\"x9\"/>", "");
    // Eight digits are not enough, as there is no month 13.
    QTest::newRow("no date") << xml("<FIELD attrname=\"A\" fieldtype=\"date\"/>", "<ROW A=\"20161332\"/>");
    QTest::newRow("compact, cut") << compactPacket().chopped(1);
    // The length 4 before the name becomes 65535, far beyond the end of the packet. The A is a
    // literal of its own because it would otherwise be read as part of the escape.
    QTest::newRow("compact, endless text") << compactPacket().replace("\x04\0A"_ba, "\xFF\xFF"
                                                                                    "A"_ba);
}

void PacketTest::damagedPacketsAreErrors()
{
    QFETCH(QByteArray, packet);
    QVERIFY_THROWS_EXCEPTION(DatasetError, fromPacket(packet));
}

void PacketTest::anyDamageEndsInAnErrorOrATable()
{
    // Starting at place 4 leaves the first four bytes whole, so the reader still recognises the
    // compact form and gets on to the damaged part.
    for (const QByteArray &whole : {toPacket(everyType()), compactPacket()}) {
        for (qsizetype place = 4; place < whole.size(); ++place) {
            // A zero, the largest signed and unsigned bytes and two characters of XML upset
            // lengths, signs and markup in turn.
            for (const char damage : {'\0', '\x7F', '\xFF', '<', '"'}) {
                QByteArray packet = whole;
                packet[place] = damage;
                try {
                    fromPacket(packet);
                    // Cuts the whole packet off at the same place. The result does not matter, but
                    // an exception other than DatasetError is not caught and fails the test.
                    fromPacket(whole.first(place));
                } catch (const DatasetError &) {
                    continue;
                }
            }
        }
    }
}

QTEST_MAIN(PacketTest)
#include "packet_test.moc"
