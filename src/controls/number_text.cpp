#include "controls/number_text.h"

#include <QLocale>
#include <QRegularExpression>

#include <algorithm>
#include <cmath>

namespace {

struct Digits
{
    bool negative = false;
    QString whole;
    QString fraction;
};

bool isDigit(QChar character)
{
    return character >= u'0' && character <= u'9';
}

bool isZero(const Digits &number)
{
    const auto zero = [](QChar digit) { return digit == u'0'; };
    return std::all_of(number.whole.begin(), number.whole.end(), zero) &&
           std::all_of(number.fraction.begin(), number.fraction.end(), zero);
}

// A point parts thousands, unless it stands alone where they don't end, "7.50", "0.125", or behind those that
// commas part: "1,234.56".
bool hasDecimalPoint(QStringView text)
{
    static const QRegularExpression english(QStringLiteral("\\d,\\d{3}\\.\\d"));
    if (english.match(text.toString()).hasMatch())
        return true;
    static const QRegularExpression thousands(QStringLiteral("^\\D*[1-9]\\d{0,2}\\.\\d{3}\\D*$"));
    return text.count(u'.') == 1 && !text.contains(u',') && !thousands.match(text.toString()).hasMatch();
}

Digits read(QStringView text, QChar separator)
{
    if (separator == u',' && hasDecimalPoint(text))
        separator = u'.';
    Digits number;
    QString *part = &number.whole;
    for (const QChar character : text) {
        if (isDigit(character))
            part->append(character);
        else if (character == separator)
            part = &number.fraction;
    }
    while (number.whole.startsWith(u'0'))
        number.whole.remove(0, 1);
    if (number.whole.isEmpty())
        number.whole = u'0';
    const QStringView before = text.left(std::ranges::find_if(text, isDigit) - text.begin());
    number.negative = (before.contains(u'-') || before.contains(u'(')) && !isZero(number);
    return number;
}

QString written(const Digits &number, QChar separator)
{
    QString text = number.negative ? QStringLiteral("-") : QString();
    text += number.whole;
    if (!number.fraction.isEmpty())
        text += separator + number.fraction;
    return text;
}

void addOne(QString &digits)
{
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
    const bool up = number.fraction.size() > decimals && number.fraction[decimals] >= u'5';
    number.fraction = number.fraction.left(decimals).leftJustified(decimals, u'0');
    if (up) {
        QString all = number.whole + number.fraction;
        addOne(all);
        number.whole = all.chopped(decimals);
        number.fraction = all.right(decimals);
    }
    number.negative = number.negative && !isZero(number);
}

QString shortest(Digits number)
{
    while (number.fraction.endsWith(u'0'))
        number.fraction.chop(1);
    return written(number, number_text::decimalSeparator());
}

} // namespace

namespace number_text {

QChar decimalSeparator()
{
    return QLocale().decimalPoint().front();
}

double value(QStringView text)
{
    return written(read(text, decimalSeparator()), u'.').toDouble();
}

QString fixed(QStringView text, int decimals)
{
    Digits number = read(text, decimalSeparator());
    round(number, decimals);
    return written(number, decimalSeparator());
}

QString fixed(double value, int decimals)
{
    return fixed(general(value), decimals);
}

QString grouped(QStringView text)
{
    Digits number = read(text, decimalSeparator());
    const QString separator = QLocale().groupSeparator();
    for (qsizetype place = number.whole.size() - 3; place > 0; place -= 3)
        number.whole.insert(place, separator);
    return written(number, decimalSeparator());
}

QString general(QStringView text)
{
    return shortest(read(text, decimalSeparator()));
}

QString general(double value)
{
    if (value == 0 || !std::isfinite(value))
        return QStringLiteral("0");
    const int leading = static_cast<int>(std::floor(std::log10(std::fabs(value))));
    return shortest(read(QString::number(value, 'f', std::max(0, 14 - leading)), u'.'));
}

} // namespace number_text
