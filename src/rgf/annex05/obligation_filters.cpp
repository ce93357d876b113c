/*
 * Builds the default table of account patterns: one row for each of the two charts, with the
 * patterns of the chart nested in that row as a table of their own. The state alone decides which
 * row is marked "S", and the other one gets "N".
 */
#include "rgf/annex05/obligation_filters.h"

using namespace Qt::StringLiterals;

namespace {

Table accounts(std::initializer_list<std::pair<QString, QString>> filters)
{
    Table accounts({{u"TIPO"_s, FieldType::Text, 10}, {u"CONTA"_s, FieldType::Text, 20}});
    for (const auto &[TIPO, CONTA] : filters)
        accounts.append({{u"TIPO", TIPO}, {u"CONTA", CONTA}});
    accounts.acceptChanges();
    return accounts;
}

} // namespace

bool prescribesChart(const QString &UF)
{
    // The match is exact, so an empty or lower-case UF counts as a state that prescribes nothing.
    return QStringList{u"SP"_s, u"PA"_s, u"MT"_s, u"RO"_s, u"AL"_s}.contains(UF);
}

std::vector<Field> obligationFilterFields()
{
    return {{u"tipoplano"_s, FieldType::Text, 10},
            {u"Ativo"_s, FieldType::Text, 1},
            {u"contas"_s, FieldType::Nested}};
}

Table defaultObligationFilters(const QString &UF)
{
    Table charts(obligationFilterFields());
    const auto add = [&charts](const QString &chart, bool inUse, const Table &filters) {
        charts.append({{u"tipoplano", chart},
                       {u"Ativo", inUse ? u"S"_s : u"N"_s},
                       {u"contas", QVariant::fromValue(filters)}});
    };
    // The two calls pass opposite flags, so exactly one chart is in use: "SP" gives S here and N
    // below.
    add(siafiChart, prescribesChart(UF), accounts({{countsAccount, u"211%"_s}}));
    add(pcaspChart, !prescribesChart(UF),
        accounts({{countsAccount, u"323%"_s}, {countsAccount, u"324%"_s}, {leavesAccountOut, u"3237%"_s}}));
    charts.acceptChanges();
    return charts;
}
