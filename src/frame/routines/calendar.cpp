#include "frame/routines/calendar.h"

#include "platform/base/errors.h"

#include <QDate>

using namespace Qt::StringLiterals;

int UltimoDiaMes(int month, int year)
{
    return QDate(year, month, 1).daysInMonth();
}

QString NomeMes(const QString &month)
{
    bool isNumber = false;
    const int number = month.toInt(&isNumber);
    if (!isNumber)
        throw ConversionError(u"'%1' is not a valid integer value"_s.arg(month));
    return number >= 1 && number <= 12 ? NOME_MESES[static_cast<std::size_t>(number)].toString() : QString();
}
