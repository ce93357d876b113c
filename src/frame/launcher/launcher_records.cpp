/*
 * Turns three values into a request record, and an answer record back into named texts,
 * enciphering or deciphering each field on the way. Both kinds of record consist of slots, a
 * length byte followed by room for text, so one wrong offset upsets what is read. A single bad
 * field makes the whole answer come back as nullopt.
 */
#include "frame/launcher/launcher_records.h"

#include "platform/base/errors.h"
#include "platform/base/win1252.h"

namespace {

constexpr qsizetype requestField = 101;

struct Place
{
    qsizetype offset;
    qsizetype room; // for the enciphered text
    qsizetype kept; // characters of the plain one
};

// Each offset is the one before plus its room and one length byte: 0 + 120 + 1 = 121, 121 + 100 +
// 1 = 222, and so on up to the last slot at 890.
constexpr Place userPlace = {0, 120, 120};
constexpr Place textPlaces[] = {
    {121, 100, 100}, {222, 120, 120}, {343, 100, 100}, {444, 100, 3}, {545, 100, 100}};
constexpr Place tokenPlace = {646, 100, 100};
constexpr Place loggedInPlace = {747, 111, 10};
constexpr Place permissionPlace = {859, 30, 30};
constexpr Place databasePlace = {890, 11, 11};

QString read(const TEvCriptografa &cipher, const QByteArray &record, const Place &place)
{
    // A record that ends before the slot gets 255, which exceeds every room and so fails the next
    // test. The cast keeps lengths above 127 from turning negative where char is signed.
    const auto length = static_cast<uchar>(record.size() > place.offset ? record[place.offset] : 255);
    if (length > place.room || record.size() < place.offset + 1 + length)
        throw ConversionError(QStringLiteral("not a record of the main module"));
    const QByteArray text = record.sliced(place.offset + 1, length);
    return cipher.CriptoHexToText(win1252::decode(text)).left(place.kept);
}

} // namespace

QByteArray launcher::request(const TEvCriptografa &cipher, const std::array<QString, 3> &values)
{
    QByteArray record;
    for (const QString &value : values) {
        // At most 100 bytes remain, so the size fits its byte and the padding brings each slot to
        // 101 bytes, 303 for the three.
        const QByteArray text = win1252::encode(cipher.TextToCriptoHex(value)).left(requestField - 1);
        record += static_cast<char>(text.size());
        record += text.leftJustified(requestField - 1, '\0');
    }
    return record;
}

std::optional<launcher::Answer> launcher::readAnswer(const TEvCriptografa &cipher, const QByteArray &record)
{
    try {
        Answer answer{.user = read(cipher, record, userPlace),
                      .token = read(cipher, record, tokenPlace),
                      .loggedIn = read(cipher, record, loggedInPlace),
                      .permission = read(cipher, record, permissionPlace),
                      .DB = read(cipher, record, databasePlace)};
        for (std::size_t i = 0; i < answer.texts.size(); ++i)
            answer.texts[i] = read(cipher, record, textPlaces[i]);
        return answer;
    } catch (const ConversionError &) {
        return std::nullopt;
    }
}
