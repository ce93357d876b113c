#include "frame/routines/calendar.h"

#include "platform/base/whole_number.h"

#include <QDate>

using namespace Qt::StringLiterals;

int UltimoDiaMes(int month, int year)
{
    return QDate(year, month, 1).daysInMonth();
}

QString NomeMes(const QString &month)
{
    const int number = wholeNumber(month);
    return number >= 1 && number <= 12 ? NOME_MESES[static_cast<std::size_t>(number)].toString() : QString();
}
