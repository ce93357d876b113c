/*
 * Supplies the regular and the bold font and measures and wraps text for the layout. A text's
 * width is the sum of its characters' widths at one point, times the size, which holds because
 * kerning is off. Wrapping divides the limit by the size and so works at one point too. Fonts and
 * width tables are made on first use and then kept, so the first call has to come after the
 * QGuiApplication exists.
 */
#include "platform/print/typeface.h"

#include <QFontMetricsF>

#include <array>

using namespace Qt::StringLiterals;

namespace typeface {

namespace {

QFont makeFont(bool bold)
{
    // The first family that the machine has; all of them share Arial's widths.
    QFont font(QStringList{u"Liberation Sans"_s, u"Arimo"_s, u"Arial"_s, u"Nimbus Sans"_s, u"Helvetica"_s});
    font.setStyleHint(QFont::SansSerif);
    font.setPixelSize(fontSize);
    font.setBold(bold);
    // Without kerning a text is as wide as its characters together.
    font.setKerning(false);
    // Hinting would fit the advances to whole pixels at one size, and they would no longer scale
    // evenly to others.
    font.setHintingPreference(QFont::PreferNoHinting);
    return font;
}

// Widths of single characters at one point; measuring each text as a whole would cost most of the layout.
class Widths
{
public:
    explicit Widths(bool bold)
        : m_metrics(makeLargeFont(bold))
    {
        for (size_t code = 0; code < m_known.size(); ++code)
            m_known[code] = measure(QChar(static_cast<char16_t>(code)));
    }

    double of(QChar character) const
    {
        const char16_t code = character.unicode();
        // Characters beyond the table are measured anew each time, which is slower but gives
        // widths on the same scale.
        return code < m_known.size() ? m_known[code] : measure(character);
    }

private:
    static constexpr int unitsPerPoint = 1000;

    static QFont makeLargeFont(bool bold)
    {
        QFont font = makeFont(bold);
        // At 1000 pixels an advance divided by 1000 is the width at one point, with little lost to
        // rounding.
        font.setPixelSize(unitsPerPoint);
        return font;
    }

    double measure(QChar character) const { return m_metrics.horizontalAdvance(character) / unitsPerPoint; }

    QFontMetricsF m_metrics;
    std::array<double, 0x180> m_known = {}; // the Latin letters with their accents
};

const Widths &widths(bool bold)
{
    static const Widths regular(false);
    static const Widths strong(true);
    return bold ? strong : regular;
}

// How many characters of the text fit, one at least.
qsizetype fitting(QStringView text, double limit, const Widths &characters)
{
    double used = 0;
    for (qsizetype i = 0; i < text.size(); ++i) {
        used += characters.of(text[i]);
        // Letting the first character through even when it is too wide makes wrapLine advance on
        // each turn; with zero it would loop for ever.
        if (used > limit && i > 0)
            return i;
    }
    return text.size();
}

QStringList wrapLine(QStringView text, double limit, const Widths &characters)
{
    // A column may be exactly as wide as its widest word. Without this allowance a rounding error
    // in the sums could split that word.
    constexpr double rounding = 1e-6;
    QStringList lines;
    while (true) {
        const qsizetype fits = fitting(text, limit + rounding, characters);
        if (fits == text.size())
            break;
        // text[fits] is the first character without room; if it is a blank, the words before it
        // fit whole. For "net amount" with room for six characters the last blank is at 3, which
        // gives "net" and leaves "amount".
        const qsizetype blank = text[fits] == u' ' ? fits : text.first(fits).lastIndexOf(u' ');
        // With nothing but blanks before the break, breaking there would yield an empty line, so
        // the word is cut where the room ends.
        const bool splitsWord = text.first(std::max<qsizetype>(blank, 0)).trimmed().isEmpty();
        const qsizetype end = splitsWord ? fits : blank;
        QStringView line = text.first(end);
        while (line.endsWith(u' '))
            line.chop(1);
        lines << line.toString();
        text = text.sliced(end);
        while (text.startsWith(u' '))
            text = text.sliced(1);
        // Only blanks were left, and they must not make an empty last line.
        if (text.isEmpty())
            return lines;
    }
    return lines << text.toString();
}

} // namespace

const QFont &font(bool bold)
{
    static const QFont regular = makeFont(false);
    static const QFont strong = makeFont(true);
    return bold ? strong : regular;
}

double width(QStringView text, double points, bool bold)
{
    const Widths &characters = widths(bold);
    double sum = 0;
    for (const QChar character : text)
        sum += characters.of(character);
    return sum * points;
}

double widestWord(QStringView text, double points, bool bold)
{
    double widest = 0;
    qsizetype start = 0;
    // Runs one step past the end so that the last word is measured as well; neighbouring blanks
    // give empty words of width 0.
    for (qsizetype i = 0; i <= text.size(); ++i) {
        if (i < text.size() && !text[i].isSpace())
            continue;
        widest = std::max(widest, width(text.sliced(start, i - start), points, bold));
        start = i + 1;
    }
    return widest;
}

QStringList wrap(const QString &text, double limit, double points, bool bold)
{
    QString plain = text;
    // The pair goes first, as its two characters would otherwise make two line breaks.
    plain.replace(u"\r\n"_s, u"\n"_s).replace(u'\r', u'\n').replace(u'\t', u"    "_s);
    QStringList lines;
    // An empty line comes back as one empty string, so blank lines within a text keep their
    // height.
    for (const QStringView line : QStringView(plain).split(u'\n'))
        lines << wrapLine(line, limit / points, widths(bold));
    return lines;
}

} // namespace typeface
