/*
 * Enciphers and deciphers texts with a repeating key in two ways. The first reverses the text and
 * masks each character by its position, and the hexadecimal form writes that result as byte pairs.
 * The second, the 128 methods, chains each value to the one before and starts from a random one.
 * The setters keep plain, binary and hexadecimal text in step by deriving two of them from the one
 * that was set.
 */
#include "frame/cipher/ECripto.h"

#include "frame/config/settings.h"
#include "platform/base/errors.h"

#include <QRandomGenerator>

using namespace Qt::StringLiterals;

namespace {

QString twoDigits(int number)
{
    // 10 becomes "0A". Numbers must stay below 256, or the pairs no longer line up.
    return QString::number(number, 16).toUpper().rightJustified(2, u'0');
}

int digitValue(QChar digit)
{
    return static_cast<int>(u"0123456789ABCDEF"_s.indexOf(digit.toUpper())); // -1 for no digit
}

int pairValue(QStringView pair)
{
    bool isNumber = false;
    const int number = pair.toInt(&isNumber, 16);
    if (!isNumber)
        throw ConversionError(u"'$%1' is not a valid integer value"_s.arg(pair));
    return number;
}

QString reversed(QString text)
{
    std::reverse(text.begin(), text.end());
    return text;
}

} // namespace

TEvCriptografa::TEvCriptografa()
    : TEvCriptografa(settings::cipherKey())
{
}

TEvCriptografa::TEvCriptografa(QString key)
    : m_key(std::move(key))
{
}

void TEvCriptografa::setKey(const QString &key)
{
    // Setting the same key again leaves the texts as they are.
    if (key != m_key)
        *this = TEvCriptografa(key);
}

void TEvCriptografa::setText(const QString &text)
{
    if (text == m_text)
        return;
    m_text = text;
    m_binary = TextToCriptoBin(text);
    m_hexadecimal = TextToCriptoHex(text);
}

void TEvCriptografa::setCriptoBin(const QString &binary)
{
    if (binary == m_binary)
        return;
    m_binary = binary;
    m_text = CriptoBinToText(binary);
    m_hexadecimal = TextToCriptoHex(m_text);
}

void TEvCriptografa::setCriptoHex(const QString &hexadecimal)
{
    if (hexadecimal == m_hexadecimal)
        return;
    // The given form is kept as it was written, lower case included. The text comes next because
    // the binary form is derived from it.
    m_hexadecimal = hexadecimal;
    m_text = CriptoHexToText(hexadecimal);
    m_binary = TextToCriptoBin(m_text);
}

QString TEvCriptografa::applyKey(QString text) const
{
    // An empty key would make the remainder below a division by zero.
    if (m_key.isEmpty())
        return {};
    for (qsizetype i = 0; i < text.size(); ++i) {
        // Positions count from 1, so the key starts at its second character. With key "ABC" the
        // first mask is 66 + 1 = 67 and the third is 65 + 3 = 68.
        const qsizetype position = i + 1;
        const qsizetype mask = (m_key[position % m_key.size()].unicode() + position) % 256;
        // The same mask applied twice gives the character back, which is why one method serves
        // both directions.
        text[i] = QChar(static_cast<char16_t>(text[i].unicode() ^ mask));
    }
    return text;
}

QString TEvCriptografa::TextToCriptoBin(const QString &text) const
{
    return applyKey(reversed(text));
}

QString TEvCriptografa::CriptoBinToText(const QString &binary) const
{
    // Reverses after unmasking, the opposite order of TextToCriptoBin, since the masks depend on
    // the position.
    return reversed(applyKey(binary));
}

QString TEvCriptografa::TextToCriptoHex(const QString &text) const
{
    QString result;
    // Only the low byte is written, so characters above U+00FF do not come back from this form.
    for (const QChar character : TextToCriptoBin(text))
        result += twoDigits(character.unicode() % 256);
    return result;
}

QString TEvCriptografa::CriptoHexToText(const QString &hexadecimal) const
{
    QString binary;
    // An odd last digit is dropped. A character that is no digit counts as -1 and throws nothing:
    // "0G" becomes 255.
    for (qsizetype i = 0; i + 1 < hexadecimal.size(); i += 2)
        binary += QChar((16 * digitValue(hexadecimal[i]) + digitValue(hexadecimal[i + 1])) & 0xFF);
    return CriptoBinToText(binary);
}

QString TEvCriptografa::TextToCripto128(const QString &text) const
{
    if (text.trimmed().isEmpty() || m_key.trimmed().isEmpty())
        return {};
    // The random start is written as the first pair, because deciphering needs it.
    int value = QRandomGenerator::global()->bounded(256);
    QString result = twoDigits(value);
    for (qsizetype i = 0; i < text.size(); ++i) {
        // With 10 before it, 'A' (65) and key character 'B' (66) give 75 ^ 66 = 9, written "09".
        // Here the key starts at its first character.
        value = ((value + text[i].unicode()) % 255) ^ m_key[i % m_key.size()].unicode();
        result += twoDigits(value);
    }
    return result;
}

QString TEvCriptografa::Cripto128ToText(const QString &enciphered) const
{
    if (enciphered.trimmed().isEmpty() || m_key.trimmed().isEmpty())
        return {};
    int previous = pairValue(QStringView(enciphered).left(2));
    QString text;
    for (qsizetype i = 2; i + 1 < enciphered.size(); i += 2) {
        const int value = pairValue(QStringView(enciphered).sliced(i, 2));
        // The number of characters deciphered so far is the index that enciphering used for the
        // key.
        const int sum = value ^ m_key[text.size() % m_key.size()].unicode();
        // Undoes the remainder of 255: after 200, 'A' gave a sum of 10, and 10 + 255 - 200 is 65
        // again.
        text += QChar(sum > previous ? sum - previous : sum + 255 - previous);
        // The chain runs over the enciphered values, not over the sums.
        previous = value;
    }
    return text;
}
