#include "fund_sources/catalogue_rules.h"

using namespace Qt::StringLiterals;

namespace {

// In the order of FundSourcePart. Each catalogue's key is the column that has its name.
constexpr std::array<QStringView, 4> catalogues = {u"FONINDUSO", u"FONGRUPO", u"FONCODIGO", u"FONRO"};

} // namespace

QSet<int> CatalogueRules::read(FundSourcePart part)
{
    const Table catalogue =
        m_connection.query(u"SELECT %1 FROM %1"_s.arg(catalogues[static_cast<std::size_t>(part)]));
    QSet<int> codes;
    for (const int row : catalogue.rows()) {
        bool isNumber = false;
        const int code = catalogue.value(row, 0).toString().trimmed().toInt(&isNumber);
        if (isNumber)
            codes.insert(code);
    }
    return codes;
}

bool CatalogueRules::accepts(FundSourcePart part, int code, const QString & /*UF*/, int /*Mexer*/)
{
    // A code that is missing may have been entered since the catalogue was read.
    if (!m_codes[part].contains(code))
        m_codes[part] = read(part);
    return m_codes[part].contains(code);
}
