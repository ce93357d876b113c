/*
 * Gives month lengths and Portuguese month names.
 */
#include "frame/routines/calendar.h"

#include "platform/base/whole_number.h"

using namespace Qt::StringLiterals;

int UltimoDiaMes(int month, int year)
{
    // The first day stands for the whole month: 2 and 2024 give 29, and a month 13 gives 0, as the
    // date is invalid.
    return QDate(year, month, 1).daysInMonth();
}

QString NomeMes(const QString &month)
{
    const int number = wholeNumber(month);
    return number >= 1 && number <= 12 ? NOME_MESES[static_cast<std::size_t>(number)].toString() : QString();
}

QString shortMonth(const QDate &day)
{
    return NomeMes(QString::number(day.month())).left(3) + u'/' + QString::number(day.year());
}
