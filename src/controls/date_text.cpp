/*
 * Reads dates typed as day, month and year, in that order whatever the locale, which supplies only
 * the separator. read() splits the text into numbers without checking them; date() then takes them
 * strictly, while completed() fills the gaps and trims what is too large.
 */
#include "controls/date_text.h"

#include <QLocale>

#include <algorithm>

QChar dateSeparator()
{
    const QString format = QLocale().dateFormat(QLocale::ShortFormat);
    const auto place = std::find_if(format.begin(), format.end(), [](QChar character) {
        return character == u'/' || character == u'.' || character == u'-';
    });
    return place == format.end() ? QChar(u'/') : *place;
}

namespace {

int readYear(QString digits, int pivot, int currentYear)
{
    if (digits.isEmpty())
        return 0;
    // With pivot 50 in 2024, "75" takes its century from 1924 and becomes 1975, while "7" takes
    // "202" from 2024 and becomes 2027.
    const bool isBefore = pivot != 0 && digits.size() <= 2 && digits.toInt() > pivot;
    const QString reference = QString::number(isBefore ? currentYear - 100 : currentYear);
    if (digits.size() < 4)
        digits.prepend(reference.left(4 - digits.size()));
    return digits.left(4).toInt();
}

} // namespace

TypedDate TypedDate::read(const QString &text, int pivot, QDate today)
{
    const QChar separator = dateSeparator();
    QString kept;
    TypedDate typed;
    for (const QChar character : text) {
        if (character.isDigit() || character == separator)
            kept += character;
        if (character.isDigit() && character != u'0')
            typed.isBlank = false;
    }
    if (typed.isBlank)
        return typed;
    // The two extra separators guarantee three parts, however little was typed; an empty part
    // reads as 0, which means missing.
    const QStringList parts = (kept + separator + separator).split(separator);
    typed.day = parts[0].right(2).toInt();
    typed.month = parts[1].right(2).toInt();
    typed.year = readYear(parts[2], pivot, today.year());
    return typed;
}

QDate TypedDate::date() const
{
    return year == 0 ? QDate() : QDate(year, month, day);
}

QDate TypedDate::completed(QDate today) const
{
    const int wholeYear = year == 0 ? today.year() : year;
    const int wholeMonth = month == 0 ? today.month() : std::min(month, 12);
    const int wholeDay = day == 0 ? today.day() : day;
    // The day is cut last, as its limit depends on year and month: 31 in February 2023 becomes 28.
    return {wholeYear, wholeMonth, std::min(wholeDay, QDate(wholeYear, wholeMonth, 1).daysInMonth())};
}
