#pragma once

#include <QString>

// Enciphers texts as the suite's other programs do, with a repeating key. Writing the plain text or one of
// its enciphered forms gives the other two. With an empty key everything enciphers and deciphers to an empty
// text. This program meets the hexadecimal form alone.
class TEvCriptografa
{
public:
    TEvCriptografa(); // with the installation's key
    explicit TEvCriptografa(QString key);

    const QString &Key() const { return m_key; }
    const QString &Text() const { return m_text; }
    const QString &CriptoBin() const { return m_binary; }
    const QString &CriptoHex() const { return m_hexadecimal; }

    void setKey(const QString &key); // another key empties the three texts
    void setText(const QString &text);
    void setCriptoBin(const QString &binary);
    void setCriptoHex(const QString &hexadecimal);

    QString TextToCriptoBin(const QString &text) const;
    QString CriptoBinToText(const QString &binary) const;
    QString TextToCriptoHex(const QString &text) const;
    QString CriptoHexToText(const QString &hexadecimal) const;

    // Gives another result at each call; all of them decipher to the text.
    QString TextToCripto128(const QString &text) const;
    QString Cripto128ToText(const QString &enciphered) const; // throws ConversionError

private:
    QString applyKey(QString text) const;

    QString m_key;
    QString m_text;
    QString m_binary;
    QString m_hexadecimal;
};
