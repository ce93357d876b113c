#include "annex/run/annex_page.h"

#include "frame/routines/calendar.h"

using namespace Qt::StringLiterals;

QString AnnexPage::periodHead() const
{
    return monthly ? u"NO MÊS"_s : u"BIMESTRE"_s;
}

QString AnnexPage::toDateHead() const
{
    const QString month = NomeMes(QString::number(lastDay.month())).left(3).toUpper();
    return u"JAN A %1 %2"_s.arg(month).arg(lastDay.year());
}

std::vector<Paragraph> AnnexPage::heading(const QStringList &titles, const QString &legalBasis) const
{
    std::vector<Paragraph> lines;
    for (const QString &title : titles)
        lines.push_back({.text = title, .align = Align::Center, .bold = true});
    lines.push_back({.text = legalBasis, .right = thousands ? u"R$ Milhares"_s : u"R$ 1"_s});
    return lines;
}

std::vector<Paragraph> AnnexPage::footer() const
{
    std::vector<Paragraph> lines{{.text = source, .points = 7}};
    if (!errata.isEmpty())
        lines.push_back({.text = errata, .points = 7});
    return lines;
}

Cell AnnexPage::amount(const QVariant &value) const
{
    return value.isNull() ? Cell{} : amountCell(value.toDouble(), thousands ? 0 : 2);
}

Cell twoDecimals(const QVariant &value)
{
    return value.isNull() ? Cell{} : amountCell(value.toDouble());
}
