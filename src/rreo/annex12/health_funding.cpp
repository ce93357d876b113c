/*
 * Gathers the four stored lists of fund prefixes into one HealthFunding, taking names and columns
 * from a fixed table whose rows loadFunding picks by position.
 */
#include "rreo/annex12/health_funding.h"

using namespace Qt::StringLiterals;

const std::array<FundList, 4> &fundLists()
{
    // loadFunding counts on this order: rows 0 and 2 belong to SUS, 1 and 3 to the other actions.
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
    // A list that isn't stored yields no prefixes, just as an empty one does; only listsOthers
    // below still tells the two apart.
    const auto prefixes = [&stored](std::size_t place) {
        const FundList &list = fundLists()[place];
        return stored[place] ? listedFunds(*stored[place], list.group, list.code) : std::vector<FundPrefix>();
    };
    return {.sus = sus,
            .susLinks = prefixes(0),
            .susSources = prefixes(2),
            .otherLinks = prefixes(1),
            .otherSources = prefixes(3),
            .listsOthers = stored[1] || stored[3]};
}
