#include "annex/run/annex_page.h"

using namespace Qt::StringLiterals;

std::vector<Paragraph> AnnexPage::heading(const QStringList &titles, const QString &legalBasis) const
{
    std::vector<Paragraph> lines;
    for (const QString &title : titles)
        lines.push_back({.text = title, .align = Align::Center, .bold = true});
    lines.push_back({.text = legalBasis, .right = thousands ? u"R$ Milhares"_s : u"R$ 1"_s, .above = 6});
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
