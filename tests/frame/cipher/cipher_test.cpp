/*
 * Checks that TEvCriptografa keeps its text, binary and hexadecimal forms in step and that
 * decoding undoes encoding. The first test goes through the setters, which share state in one
 * object. The others use conversions that take their input as an argument, so a const object will
 * do.
 */
#include "frame/cipher/ECripto.h"
#include "platform/base/errors.h"

#include <QTest>

using namespace Qt::StringLiterals;

class CipherTest : public QObject
{
    Q_OBJECT

private slots:
    void eachFormGivesTheOthers();
    void everyKeyBringsTheTextBack_data();
    void everyKeyBringsTheTextBack();
    void badInputIsSafe();
};

void CipherTest::eachFormGivesTheOthers()
{
    // Reversed "1BA"; masks ';' + 1, '!' + 2, '*' + 3: 31^3C, 42^23, 41^2D.
    TEvCriptografa cipher(u"#;!*"_s);
    cipher.setText(u"AB1"_s);
    QCOMPARE(cipher.CriptoHex(), u"0D616C"_s);
    QCOMPARE(cipher.CriptoBin(), u"\x0D\x61\x6C"_s);

    // A new key empties all three forms, so the text must be set again after it.
    cipher.setKey(u"?"_s);
    QCOMPARE(cipher.Text() + cipher.CriptoBin() + cipher.CriptoHex(), u""_s);
    cipher.setKey(u"#;!*"_s);
    cipher.setCriptoHex(u"0d616c"_s);
    QCOMPARE(cipher.Text(), u"AB1"_s);
    cipher.setCriptoBin(u"\x0D\x61"_s);
    QCOMPARE(cipher.Text(), u"B1"_s);
    QCOMPARE(cipher.CriptoHex(), u"0D61"_s);
}

void CipherTest::everyKeyBringsTheTextBack_data()
{
    QTest::addColumn<QString>("key");
    QTest::newRow("one character") << u"$"_s;
    QTest::newRow("four") << u"#;!*"_s;
    // 40 characters against a text of 21; the shorter keys have to start over within the text.
    QTest::newRow("longer than the text") << u"0123456789012345678901234567890123456789"_s;
}

void CipherTest::everyKeyBringsTheTextBack()
{
    QFETCH(QString, key);
    const TEvCriptografa cipher(key);
    const QString text = u"Usuário 42 - São José"_s;
    QCOMPARE(cipher.CriptoHexToText(cipher.TextToCriptoHex(text)), text);
    // The en dash is U+2013, more than the two hexadecimal digits per character could hold, so
    // only the binary form is given it.
    QCOMPARE(cipher.CriptoBinToText(cipher.TextToCriptoBin(text + u'–')), text + u'–');
    for (int i = 0; i < 300; ++i)
        QCOMPARE(cipher.Cripto128ToText(cipher.TextToCripto128(text)), text);
}

void CipherTest::badInputIsSafe()
{
    const TEvCriptografa cipher(u"#;!*"_s);
    // Three digits hold one whole pair, hence one character, even though "zz" is no number.
    QCOMPARE(cipher.CriptoHexToText(u"zz0"_s).size(), 1);
    QVERIFY_THROWS_EXCEPTION(ConversionError, cipher.Cripto128ToText(u"0Azz"_s));
    const TEvCriptografa withoutKey{QString()};
    QCOMPARE(withoutKey.TextToCriptoHex(u"x"_s) + withoutKey.CriptoHexToText(u"0D"_s), u""_s);
}

QTEST_MAIN(CipherTest)
#include "cipher_test.moc"
