/*
 * Turns a plan, a kind of detail and a mode into key names or SQL text. complementaryColumns picks
 * the chart of the plan, or the standard columns if it has none. Columns then finds the row for
 * code and year, picks the list for the mode and renders each name: from the chart's names, else
 * as the shared ISF, else as a column of CONDIA_TCE. The charts are constant tables, and nothing
 * is kept between calls.
 */
#include "pcasp/columns/column_sets.h"

using namespace Qt::StringLiterals;

namespace {

// The row's own financial or permanent indicator, else that of its account.
constexpr NamedColumn indicator{u"ISF", u"COALESCE(CONDIA_TCE.ISF, CONPLA_TCE.IDENTIFICADOR_SUP_FINAN)",
                                u"ISF"};

struct StateChart
{
    QStringView state;
    const CourtChart &chart;
};

constexpr StateChart charts[] = {{u"AC", chartAC}, {u"AM", chartAM},   {u"BA", chartBA},  {u"MT", chartMT},
                                 {u"MG", chartMG}, {u"PA", chartPA},   {u"PB", chartPB},  {u"PR", chartPR},
                                 {u"PE", chartPE}, {u"PI", chartPI},   {u"RO", chartRO},  {u"RR", chartRR},
                                 {u"SE", chartSE}, {u"SP", chartSPGO}, {u"GO", chartSPGO}};

// What every other state's chart answers for every code.
ColumnAnswer standardColumns(const QString &mode)
{
    if (mode == "A"_L1)
        return QStringList{u"UG"_s, u"BALCO"_s, u"ISF"_s};
    const QString isf = indicator.expression.toString();
    if (mode == "S"_L1)
        return u"CONDIA_TCE.UG,CONDIA_TCE.BALCO, "_s + isf + u" AS ISF "_s;
    if (mode == "G"_L1)
        return u"CONDIA_TCE.UG||CONDIA_TCE.BALCO||"_s + isf;
    return {};
}

// The separator is the comma with its blank; "UG,BALCO" would stay one name. An empty list yields
// one empty name, not none.
QStringList namesIn(QStringView list)
{
    return list.toString().split(u", "_s);
}

QString keyOf(const QString &name)
{
    return name.section(u':', 0, 0);
}

class Columns
{
public:
    Columns(const CourtChart &chart, const ChartRequest &request)
        : m_chart(chart)
        , m_request(request)
    {
    }

    ColumnAnswer answer(int code, const QString &mode) const
    {
        const ColumnSet *set = find(code);
        if (!set)
            return {};
        // Resolves "=" step by step: select falls back on keys, group and courtSelect on the
        // resolved select, courtGroup on the resolved courtSelect. A null list isn't "=" and stays
        // null, which text turns into no answer.
        const auto unlessSame = [](QStringView list, QStringView before) {
            return list == same ? before : list;
        };
        const QStringView select = unlessSame(set->select, set->keys);
        const QStringView courtSelect = unlessSame(set->courtSelect, select);
        if (mode == "A"_L1)
            return keys(set->keys);
        if (mode == "S"_L1)
            return text(select, WithAliases);
        if (mode == "G"_L1)
            return text(unlessSame(set->group, select), Bare);
        if (mode == "TCES"_L1)
            return text(courtSelect, WithAliases);
        if (mode == "TCEG"_L1)
            return text(unlessSame(set->courtGroup, courtSelect), Bare);
        return {};
    }

private:
    enum Form { WithAliases, Bare };

    bool holdNow(const Years &years) const
    {
        // A row for all years is accepted without converting the exercise.
        return years.areAll() || years.contain(m_chart.yearOf(m_request.exercise));
    }

    const ColumnSet *find(int code) const
    {
        // The result is dropped; the call makes sure that the exercise is converted even if no row
        // has the code.
        if (m_chart.renumbers)
            m_chart.yearOf(m_request.exercise);
        const QString wanted = QString::number(code);
        for (const ColumnSet &set : m_chart.sets) {
            // Compares whole codes, so 1 matches "0 1" but not "10 11".
            if (set.codes.toString().split(u' ').contains(wanted) && holdNow(set.years))
                return &set;
        }
        return nullptr;
    }

    static QStringList keys(QStringView list)
    {
        QStringList result = namesIn(list);
        std::ranges::transform(result, result.begin(), keyOf);
        return result;
    }

    ColumnAnswer text(QStringView list, Form form) const
    {
        if (list.isNull())
            return {};
        // Without this test, splitting the empty list would give one empty name and the text
        // "CONDIA_TCE. ".
        if (list.isEmpty())
            return u""_s;
        QStringList expressions;
        for (const QString &name : namesIn(list)) {
            const NamedColumn *named = find(name);
            if (named && named->expression.isEmpty())
                continue;
            // A GROUP BY defines no alias, so only the select modes add one.
            const bool aliased = form == WithAliases && named && !named->alias.isEmpty();
            expressions << expression(name) + (aliased ? u" AS "_s + named->alias.toString() : QString());
        }
        return expressions.join(u", "_s) + u' ';
    }

    const NamedColumn *find(const QString &name) const
    {
        // The chart's names come first and so may replace the shared ISF. A name whose years don't
        // fit is passed over: FONRO of RO in 2022 ends as nullptr and becomes the plain column.
        for (const NamedColumn &named : m_chart.names) {
            if (named.name == name && holdNow(named.years))
                return &named;
        }
        return name == indicator.name ? &indicator : nullptr;
    }

    QString expression(const QString &name) const
    {
        if (name == "fundSource"_L1)
            return m_request.fundSource;
        const NamedColumn *named = find(name);
        if (!named)
            return u"CONDIA_TCE."_s + name;
        QString result;
        QStringView rest = named->expression;
        // Replaces each {NAME} by that name's expression, without its alias. Every { needs its },
        // and no expression may lead back to itself, or the recursion wouldn't end.
        for (qsizetype open = rest.indexOf(u'{'); open >= 0; open = rest.indexOf(u'{')) {
            const qsizetype close = rest.indexOf(u'}', open);
            result += rest.first(open);
            result += expression(rest.sliced(open + 1, close - open - 1).toString());
            rest = rest.sliced(close + 1);
        }
        return result += rest;
    }

    // Both members are references, so an instance must not outlive the chart and the request.
    const CourtChart &m_chart;
    const ChartRequest &m_request;
};

} // namespace

ColumnAnswer complementaryColumns(const ChartRequest &request, int code, const QString &mode)
{
    const auto found = std::ranges::find(charts, request.plan, &StateChart::state);
    return found == std::end(charts) ? standardColumns(mode)
                                     : Columns(found->chart, request).answer(code, mode);
}
