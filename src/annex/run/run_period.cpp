#include "annex/run/run_period.h"

#include "frame/routines/calendar.h"

using namespace Qt::StringLiterals;

QString RunPeriod::storedName(const QString &name) const
{
    if (kind == Kind::Bimester)
        return name;
    return QString(name).insert(name.indexOf(u'_') + 1, kind == Kind::Month ? u"MES_"_s : u"PER_"_s);
}

QString RunPeriod::lastMonth() const
{
    return NomeMes(QString::number(last.month()));
}

QString RunPeriod::columnHead() const
{
    return kind == Kind::Month ? u"NO MÊS"_s : u"BIMESTRE"_s;
}

QString RunPeriod::toDateHead() const
{
    return u"JAN A %1 %2"_s.arg(lastMonth().left(3).toUpper()).arg(last.year());
}

// Published reports are found again by these texts, so that even their blanks stay.
QStringList bimesterTexts()
{
    return {u"1 - Janeiro - Fevereiro"_s, u"2 - Março - Abril"_s,      u"3 - Maio - Junho"_s,
            u"4 - Julho -  Agosto"_s,     u"5 - Setembro - Outubro"_s, u"6 - Novembro - Dezembro"_s};
}

QStringList monthTexts()
{
    QStringList texts;
    for (int month = 1; month <= 12; ++month)
        texts << u"%1 - %2"_s.arg(month, 2, 10, QLatin1Char('0')).arg(NomeMes(QString::number(month)));
    return texts;
}

RunPeriod bimesterOf(int year, int number)
{
    const int lastMonth = 2 * number;
    return {.kind = RunPeriod::Kind::Bimester,
            .first = QDate(year, lastMonth - 1, 1),
            .last = QDate(year, lastMonth, UltimoDiaMes(lastMonth, year)),
            .text = bimesterTexts().at(number - 1)};
}

RunPeriod monthOf(int year, int number)
{
    return {.kind = RunPeriod::Kind::Month,
            .first = QDate(year, number, 1),
            .last = QDate(year, number, UltimoDiaMes(number, year)),
            .text = monthTexts().at(number - 1)};
}
