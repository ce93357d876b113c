/*
 * Escapes markup characters and reduces the rest to single Latin-1 bytes; a euro sign becomes
 * &#8364;. Carriage returns vanish with other control characters, so a Windows line break leaves
 * one space.
 */
#include "platform/files/latin1_xml.h"

QByteArray latin1Xml(const QString &text)
{
    QByteArray result;
    // Whole code points, so a surrogate pair gives one number.
    for (const char32_t character : text.toUcs4()) {
        if (character == U'&')
            result += "&amp;";
        else if (character == U'<')
            result += "&lt;";
        else if (character == U'>')
            result += "&gt;";
        else if (character > 0xFF)
            result += "&#" + QByteArray::number(character) + ';';
        else if (character == U'\n' || character == U'\t')
            result += ' ';
        else if (character >= 0x20 &&
                 (character < 0x7F || character >= 0xA0)) // XML knows no control characters
            result += static_cast<char>(character);
    }
    return result;
}
