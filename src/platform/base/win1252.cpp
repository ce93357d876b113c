#include "platform/base/win1252.h"

#include <algorithm>
#include <array>

namespace {

// What the bytes 0x80 to 0x9F stand for; all others equal their Unicode number. The five bytes that the set
// leaves free keep their number, so that any byte survives the way there and back.
constexpr std::array<char16_t, 32> high = {0x20AC, 0x0081, 0x201A, 0x0192, 0x201E, 0x2026, 0x2020, 0x2021,
                                           0x02C6, 0x2030, 0x0160, 0x2039, 0x0152, 0x008D, 0x017D, 0x008F,
                                           0x0090, 0x2018, 0x2019, 0x201C, 0x201D, 0x2022, 0x2013, 0x2014,
                                           0x02DC, 0x2122, 0x0161, 0x203A, 0x0153, 0x009D, 0x017E, 0x0178};

char toByte(char16_t character)
{
    if (character < 0x80 || (character >= 0xA0 && character <= 0xFF))
        return static_cast<char>(character);
    const auto found = std::find(high.begin(), high.end(), character);
    return found == high.end() ? '?' : static_cast<char>(0x80 + (found - high.begin()));
}

} // namespace

QString win1252::decode(QByteArrayView bytes)
{
    QString text = QString::fromLatin1(bytes);
    for (QChar &character : text) {
        if (character.unicode() >= 0x80 && character.unicode() < 0xA0)
            character = high[character.unicode() - 0x80U];
    }
    return text;
}

QByteArray win1252::encode(QStringView text)
{
    QByteArray bytes(text.size(), Qt::Uninitialized);
    std::transform(text.begin(), text.end(), bytes.begin(), [](QChar c) { return toByte(c.unicode()); });
    return bytes;
}

QString win1252::missing(QStringView text)
{
    QString result;
    for (qsizetype i = 0; i < text.size(); ++i) {
        const bool pair = text[i].isHighSurrogate() && i + 1 < text.size();
        const QStringView character = text.sliced(i, pair ? 2 : 1);
        if (toByte(text[i].unicode()) == '?' && text[i] != u'?' && !result.contains(character))
            result += character;
        i += pair ? 1 : 0;
    }
    return result;
}
