#include "rreo/annex12/health_funding.h"

using namespace Qt::StringLiterals;

namespace {

std::vector<FundPrefix> prefixesOf(const std::optional<Table> &stored, const FundList &list)
{
    std::vector<FundPrefix> prefixes;
    if (!stored)
        return prefixes;
    for (const int row : stored->rows())
        prefixes.push_back({stored->text(row, list.group).trimmed(), stored->text(row, list.code).trimmed()});
    return prefixes;
}

} // namespace

const std::array<FundList, 4> &fundLists()
{
    static const std::array<FundList, 4> lists{
        {{u"_SUS.XML"_s, u"&SUS"_s, u"VINGRUPOSUS"_s, u"VINCODIGOSUS"_s, false},
         {u"_ACOES.XML"_s, u"&Outras Ações"_s, u"VINGRUPOACOES"_s, u"VINCODIGOACOES"_s, false},
         {u"_SUS2.XML"_s, u"SUS(2)"_s, u"FONGRUPOSUS"_s, u"FONCODIGOSUS"_s, true},
         {u"_ACOES2.XML"_s, u"Outras Ações(2)"_s, u"FONGRUPOACOES"_s, u"FONCODIGOACOES"_s, true}}};
    return lists;
}

std::vector<Field> fieldsOf(const FundList &list)
{
    return {{list.group, FieldType::Text, 255}, {list.code, FieldType::Text, 255}};
}

HealthFunding loadFunding(StoredDatasets &store, const QString &name, const FundPrefix &sus)
{
    std::array<std::optional<Table>, 4> stored;
    std::ranges::transform(fundLists(), stored.begin(), [&](const FundList &list) {
        return store.LOAD_XML_DB(name + list.suffix, fieldsOf(list));
    });
    const auto prefixes = [&stored](std::size_t list) { return prefixesOf(stored[list], fundLists()[list]); };
    return {.sus = sus,
            .susLinks = prefixes(0),
            .susSources = prefixes(2),
            .otherLinks = prefixes(1),
            .otherSources = prefixes(3),
            .listsOthers = stored[1] || stored[3]};
}

QString FundConditions::ofLinks(const std::vector<FundPrefix> &links, const QString &groupOwner,
                                const QString &codeOwner)
{
    return any(links, groupOwner + ".VINGRUPO"_L1, codeOwner + ".VINCODIGO"_L1);
}

// The lists say "1" for the group that budgets write as "001" or "010".
QString FundConditions::ofSources(const std::vector<FundPrefix> &sources)
{
    std::vector<FundPrefix> plain = sources;
    for (FundPrefix &source : plain) {
        while (source.group.startsWith(u'0'))
            source.group.remove(0, 1);
    }
    return any(plain, u"TRIM(LEADING '0' FROM DESDIS.FONGRUPO)"_s, u"DESDIS.FONCODIGO"_s);
}

QString FundConditions::outsideGroup(const FundPrefix &link)
{
    return u"(NOT %1 AND %2)"_s.arg(startsWith(u"DESDIS.VINGRUPO"_s, link.group),
                                    startsWith(u"DESDIS.VINCODIGO"_s, link.code));
}

QString FundConditions::startsWith(const QString &column, const QString &prefix)
{
    const QString name = u"FUNDO%1"_s.arg(m_parameters.size(), 4, 10, '0'_L1);
    m_parameters.push_back({name, prefix});
    return u"%1 STARTING WITH CAST(:%2 AS VARCHAR(255))"_s.arg(column, name);
}

QString FundConditions::any(const std::vector<FundPrefix> &prefixes, const QString &group,
                            const QString &code)
{
    QStringList conditions;
    for (const FundPrefix &prefix : prefixes)
        conditions << startsWith(group, prefix.group) + " AND "_L1 + startsWith(code, prefix.code);
    return conditions.isEmpty() ? QString() : u'(' + conditions.join(" OR "_L1) + u')';
}
