/*
 * Formats and rounds numbers as strings of decimal digits, which keeps binary fractions out of the
 * result. Text is read into Digits, changed there and written out again with the decimal
 * separator; a double first becomes text through general().
 */
#include "controls/number_text.h"

#include "platform/base/amount_text.h"

#include <algorithm>
#include <cmath>

using namespace Qt::StringLiterals;

namespace {

// As digitsOf() leaves it, whole has no leading zeros but at least one digit, and zero is not
// negative.
struct Digits
{
    bool negative = false;
    QString whole;
    QString fraction;
};

bool isZero(const Digits &number)
{
    const auto zero = [](QChar digit) { return digit == u'0'; };
    return std::all_of(number.whole.begin(), number.whole.end(), zero) &&
           std::all_of(number.fraction.begin(), number.fraction.end(), zero);
}

// Of a number such as "-1234.56".
Digits digitsOf(const QString &plain)
{
    // Without a point this is -1, for which left() returns the whole text.
    const qsizetype point = plain.indexOf(u'.');
    Digits number{.whole = plain.left(point), .fraction = point < 0 ? QString() : plain.mid(point + 1)};
    while (number.whole.startsWith(u'0') || number.whole.startsWith(u'-'))
        number.whole.remove(0, 1);
    if (number.whole.isEmpty())
        number.whole = u'0';
    number.negative = plain.startsWith(u'-') && !isZero(number);
    return number;
}

Digits read(QStringView text)
{
    // Text that is no amount counts as zero.
    return digitsOf(plainAmount(text).value_or(u"0"_s));
}

QString written(const Digits &number)
{
    QString text = number.negative ? QStringLiteral("-") : QString();
    text += number.whole;
    if (!number.fraction.isEmpty())
        text += number_text::decimalSeparator + number.fraction;
    return text;
}

void addOne(QString &digits)
{
    // Carries from the right: "199" becomes "200", and "999" grows to "1000".
    for (qsizetype i = digits.size() - 1; i >= 0; --i) {
        if (digits[i] != u'9') {
            digits[i] = QChar(digits[i].unicode() + 1);
            return;
        }
        digits[i] = u'0';
    }
    digits.prepend(u'1');
}

void round(Digits &number, int decimals)
{
    // Halves go away from zero. With two decimals, 1.995 leaves "199", which addOne() makes "200",
    // split again into 2 and 00.
    const bool up = number.fraction.size() > decimals && number.fraction[decimals] >= u'5';
    number.fraction = number.fraction.left(decimals).leftJustified(decimals, u'0');
    if (up) {
        QString all = number.whole + number.fraction;
        addOne(all);
        number.whole = all.chopped(decimals);
        number.fraction = all.right(decimals);
    }
    // Rounding can reach zero, and -0.004 must not become "-0.00".
    number.negative = number.negative && !isZero(number);
}

QString shortest(Digits number)
{
    while (number.fraction.endsWith(u'0'))
        number.fraction.chop(1);
    return written(number);
}

} // namespace

namespace number_text {

bool isAmount(const QString &text)
{
    return text.isEmpty() || plainAmount(text);
}

double value(QStringView text)
{
    return parseAmount(text).value_or(0);
}

QString fixed(QStringView text, int decimals)
{
    Digits number = read(text);
    round(number, decimals);
    return written(number);
}

QString fixed(double value, int decimals)
{
    // The detour through general() restores the decimal that was meant: 1.005 is stored slightly
    // lower, yet rounds to 1.01.
    return fixed(general(value), decimals);
}

QString grouped(QStringView text)
{
    Digits number = read(text);
    // Going from right to left keeps the places still to come valid: 1234567 gets its points at 4
    // and then at 1.
    for (qsizetype place = number.whole.size() - 3; place > 0; place -= 3)
        number.whole.insert(place, u'.');
    return written(number);
}

QString general(QStringView text)
{
    return shortest(read(text));
}

QString general(double value)
{
    // Zero has no logarithm for the next step.
    if (value == 0 || !std::isfinite(value))
        return QStringLiteral("0");
    const int leading = static_cast<int>(std::floor(std::log10(std::fabs(value))));
    // Asks for 15 significant digits, about what a double holds reliably: 1234.5 has leading 3 and
    // gets 11 decimals, whose zeros shortest() drops.
    return shortest(digitsOf(QString::number(value, 'f', std::max(0, 14 - leading))));
}

} // namespace number_text
