/*
 * Turns amounts into text and back. Formatting rounds the magnitude once, with the decimals of the
 * format's first section, and then writes it with the section that fits the sign. Parsing first
 * rewrites what was typed as plain digits with a point and only then converts that to a double.
 * Both ways the sign travels apart from the digits.
 */
#include "platform/base/amount_text.h"

#include <QRegularExpression>
#include <QStringList>

#include <cmath>

using namespace Qt::StringLiterals;

namespace {

struct Pattern
{
    QString before;
    QString after;
    bool thousands = false;
    qsizetype whole = 0; // digits before the comma that always show
    int decimals = 0;
    int optionalDecimals = 0; // how many of them may be left out when they are zeros
};

// Splits one section around its first run of digit marks: "#,0.00" gives thousands, one whole
// digit that always shows and two decimals. A section without marks, such as "-", lands wholly in
// before, and a zero then prints as just "-".
Pattern readPattern(QStringView text)
{
    const auto isDigitMark = [](QChar c) { return c == u'#' || c == u'0' || c == u',' || c == u'.'; };
    const auto first = std::find_if(text.begin(), text.end(), isDigitMark);
    auto end = first;
    while (end != text.end() && isDigitMark(*end))
        ++end;
    const QStringView digits = text.mid(first - text.begin(), end - first);
    const qsizetype point = digits.indexOf(u'.');
    const QStringView whole = point < 0 ? digits : digits.left(point);
    const QStringView decimals = point < 0 ? QStringView() : digits.mid(point + 1);
    return {.before = text.left(first - text.begin()).toString(),
            .after = text.mid(end - text.begin()).toString(),
            .thousands = whole.contains(u','),
            .whole = whole.count(u'0'),
            .decimals = static_cast<int>(decimals.size()),
            .optionalDecimals = static_cast<int>(decimals.count(u'#'))};
}

// The nearest double to 1.005 lies just below it, and sums end a little further off: 15 digits hide that, so
// that every half rounds up.
double roundedMagnitude(double value, int decimals)
{
    // 1.005 * 100 comes out just below 100.5; at 15 digits it reads 100.5, rounds to 101 and gives
    // 1.01.
    const double scale = std::pow(10.0, decimals);
    return std::round(QString::number(std::abs(value) * scale, 'g', 15).toDouble()) / scale;
}

QString digitsOf(double magnitude, const Pattern &pattern)
{
    QString digits = QString::number(magnitude, 'f', pattern.decimals);
    const qsizetype point = pattern.decimals > 0 ? digits.indexOf(u'.') : digits.size();
    QString whole = digits.left(point);
    QString decimals = digits.mid(point + 1);
    // Zeros go from the end only, and no more than there are "#" marks: 2.5 is "2,50" under "0.00"
    // but "2,5" under "0.0#".
    for (int i = 0; i < pattern.optionalDecimals && decimals.endsWith(u'0'); ++i)
        decimals.chop(1);
    // A format without a "0" before the point drops the lone zero, so that "#.00" writes 0.5 as
    // ",50".
    if (whole == "0"_L1 && pattern.whole == 0)
        whole.clear();
    whole = whole.rightJustified(pattern.whole, u'0');
    if (pattern.thousands) {
        // Working from the right keeps the places still to come valid: 1234567 becomes "1234.567",
        // then "1.234.567".
        for (qsizetype place = whole.size() - 3; place > 0; place -= 3)
            whole.insert(place, u'.');
    }
    return decimals.isEmpty() ? whole : whole + u',' + decimals;
}

} // namespace

QString formatAmount(double value, QStringView format)
{
    const auto sections = format.split(u';');
    const Pattern positive = readPattern(sections.front());
    // Rounding comes before the choice of section, so that -0.001 with two decimals counts as zero
    // and shows no minus.
    const double magnitude = roundedMagnitude(value, positive.decimals);
    const auto write = [magnitude](const Pattern &pattern) {
        return QString(pattern.before + digitsOf(magnitude, pattern) + pattern.after);
    };
    if (magnitude == 0)
        return write(sections.size() > 2 ? readPattern(sections[2]) : positive);
    if (value > 0)
        return write(positive);
    // A negative section brings its own minus in its text; without one the positive pattern gets a
    // minus in front.
    return sections.size() > 1 && !sections[1].isEmpty() ? write(readPattern(sections[1]))
                                                         : u'-' + write(positive);
}

std::optional<QString> plainAmount(QStringView text)
{
    // A tab or a line break that is left parts two cells, which are no amount together.
    static const QRegularExpression blanksAndUnit(u"[ \u00a0\u202f]|R\\$\\s*|\\s*%$"_s);
    // This pattern is tried first, so "1.234" is 1234 and "1,234" is 1.234. "1234.56" and
    // "1,234.56" fail it and fall to the next one.
    static const QRegularExpression brazilian(u"^(\\d{1,3}(\\.\\d{3})+|\\d*)(,\\d*)?$"_s);
    static const QRegularExpression plain(u"^(\\d{1,3}(,\\d{3})+|\\d*)\\.\\d*$"_s);

    QString digits = text.trimmed().toString().remove(blanksAndUnit);
    // Must come before the sign is cut off, which would leave no digits.
    if (digits == "-"_L1)
        return u"0"_s;
    bool negative = false;
    // Only one sign is taken off; a second one, as in "(-5)", stays in the text and fails both
    // patterns.
    if (digits.startsWith(u'(') && digits.endsWith(u')')) {
        negative = true;
        digits = digits.mid(1, digits.size() - 2);
    } else if (digits.startsWith(u'-') || digits.startsWith(u'+')) {
        negative = digits.startsWith(u'-');
        digits.remove(0, 1);
    }
    // A group of thousands never begins with a zero, so "0.125" is a fraction.
    if (brazilian.match(digits).hasMatch() && !digits.startsWith("0."_L1))
        digits.remove(u'.').replace(u',', u'.');
    else if (plain.match(digits).hasMatch())
        digits.remove(u',');
    else
        return std::nullopt;
    // Both patterns let digits be absent on either side, so an empty text, "," or "." gets this
    // far.
    if (std::ranges::none_of(digits, [](QChar c) { return c.isDigit(); }))
        return std::nullopt;
    return negative ? u'-' + digits : digits;
}

std::optional<double> parseAmount(QStringView text)
{
    const std::optional<QString> plain = plainAmount(text);
    return plain ? std::optional(plain->toDouble()) : std::nullopt;
}
