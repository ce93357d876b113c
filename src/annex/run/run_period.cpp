/*
 * Derives the names, headings and closing months of a report from its RunPeriod. Nothing here
 * changes the period; the wording depends on its kind, its last day or its list text.
 */
#include "annex/run/run_period.h"

#include "frame/routines/calendar.h"

using namespace Qt::StringLiterals;

QString datesBetween(QDate first, QDate last)
{
    return first.toString(u"dd/MM/yyyy"_s) + last.toString(u"' a 'dd/MM/yyyy"_s);
}

QString datesSinceJanuary(QDate last)
{
    return datesBetween({last.year(), 1, 1}, last);
}

QString RunPeriod::storedName(const QString &name) const
{
    if (kind != Kind::Month && kind != Kind::Free)
        return name;
    // The insertion goes behind the first underscore. Without one, indexOf() gives -1 and the
    // prefix lands at the very front.
    return QString(name).insert(name.indexOf(u'_') + 1, kind == Kind::Month ? u"MES_"_s : u"PER_"_s);
}

QString RunPeriod::lastMonth() const
{
    return NomeMes(QString::number(last.month()));
}

std::vector<int> RunPeriod::closingMonths() const
{
    // Kinds other than the semester count in fours: a last month of 8 gives 4 and 8.
    const int length = kind == Kind::Semester ? 6 : 4;
    std::vector<int> months;
    for (int month = length; month <= last.month(); month += length)
        months.push_back(month);
    return months;
}

QString RunPeriod::months() const
{
    switch (kind) {
    case Kind::Free:
        return text;
    case Kind::Month:
        return u' ' + lastMonth();
    default:
        // Drops the first three characters, "2 -", and keeps the blank after them.
        return text.mid(3, 50);
    }
}

QString RunPeriod::columnHead() const
{
    return kind == Kind::Month ? u"NO MÊS"_s : u"BIMESTRE"_s;
}

QString RunPeriod::toDateHead() const
{
    return u"JAN A %1 %2"_s.arg(lastMonth().left(3).toUpper()).arg(last.year());
}

QString RunPeriod::untilThen() const
{
    switch (kind) {
    case Kind::Month:
        return u"Até "_s + lastMonth();
    case Kind::Free:
        return u"Até "_s + last.toString(u"dd/MM/yyyy"_s);
    default:
        return u"Até o Bimestre"_s;
    }
}
