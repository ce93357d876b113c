/*
 * Turns the number of a resource category into the SQL condition that picks its rows, for lists of
 * three, eight and sixteen categories. Most conditions are templates in constant tables, limited
 * to spans of years; a Writer expands the one that fits, putting in named terms, beginnings of
 * fund sources and the names of the tables. The pandemic depends on the state and is therefore put
 * together by functions of its own. The list of sixteen can cover the budget and carried-over
 * commitments at once and joins the two parts by OR. A category without a template for the year
 * gives an empty string.
 */
#include "pcasp/resource_texts.h"

#include "platform/base/sql_text.h"

#include <optional>

using namespace Qt::StringLiterals;

namespace {

// In all these texts "@." is the table whose rows are chosen, "&." the one of the budget, "[_.111 1.5]" a
// fund source that begins with one of these, and "{name}" a term.
struct Term
{
    QStringView name;
    QStringView text;
    Years years = always;
    // An empty text differs from none: 'classified' vanishes for carried-over commitments, while a
    // term without this keeps its text.
    std::optional<QStringView> carriedOver = {}; // where a carried-over commitment has it otherwise
};

// A name may stand several times if the years don't overlap. Each year in which a text uses a name
// needs a row, as term doesn't test for a missing one. Terms may use others but never themselves,
// not even by a detour, or written would recurse without end.
constexpr Term terms[] = {
    {u"programme", u"@.CFPRO", always, u"@.CFPRO_ANT"},
    {u"subfunction", u"@.SUBFUNCAO", always, u"SUBSTRING(@.CFPRO_ANT FROM 4 FOR 3)"},
    {u"education", u"@.FUNCAO = '12'", always, u"@.CFPRO_ANT LIKE '12%'"},
    {u"health", u"@.funcao = '10'", always, u"@.CFPRO_ANT LIKE '10%'"},
    {u"classified", u"@.FUNCAO IS NOT NULL AND ", always, u""},
    {u"brought forward", u"&.BALCO LIKE '3211%'"},
    {u"all stages",
     u"{programme} LIKE '12.367%' OR {programme} LIKE '12.368%' OR {programme} LIKE '12.122%'"},
    {u"infant", u"({programme} LIKE '12.365%' OR {all stages})"},
    {u"fundamental", u"({programme} LIKE '12.361%' OR {programme} LIKE '12.366%' OR (({all stages}) AND "
                     u"@.TIPO_VELT = 'EF'))"},
    {u"creche", u"{infant} AND @.TIPO_VELT IN ('CR')"},
    {u"pre-school", u"{infant} AND @.TIPO_VELT IN ('PE')"},

    {u"linked", u"[_.120 _.121 _.122 _.123 _.124 _.125 _.130 _.140 _.150 _.190]"},
    {u"linked elsewhere", u"({education} AND {subfunction} NOT IN ('361','365','366','367','368','122') AND "
                          u"[1.111]) OR ([1.001] AND @.TIPO_MSC = 'ED')"},
    {u"linked or free", u"{linked} OR ([_.001] AND COALESCE(@.TIPO_MSC,'N') = 'N')", upTo(2021)},
    {u"linked or free",
     u"[_.550 _.551 _.552 _.553 _.569 _.570 _.571 _.572 _.573 _.574 _.575 _.576 _.599] OR ([_.500] AND "
     u"COALESCE(@.COMPFR_STN,0) = 0)",
     from(2022)},
    {u"own", u"([_.111] OR ([_.001] AND @.TIPO_MSC = 'ED'))", upTo(2019)},
    {u"own", u"([1.111] OR ([_.001] AND @.TIPO_MSC = 'ED'))", between(2020, 2021)},
    {u"own", u"[_.500] AND COALESCE(@.COMPFR_STN,0) = 1001", from(2022)},
    // FUNDEB, for the staff and for everything else
    {u"staff", u"[_.112 _.114 _.116.0060 _.117.0060]", upTo(2020)},
    {u"staff", u"[_.112 _.114 _.116.0060 _.117.0060 _.118 _.129.0060]", between(2021, 2021)},
    {u"staff", u"[_.54] AND COALESCE(@.COMPFR_STN,0) = 1070", from(2022)},
    {u"other", u"[_.113 _.115 _.116.0040 _.117.0040]", upTo(2020)},
    {u"other", u"[_.113 _.115 _.116.0040 _.117.0040 _.119 _.129.0040]", between(2021, 2021)},
    {u"other", u"[_.54] AND COALESCE(@.COMPFR_STN,0) <> 1070", from(2022)},
    {u"other infant", u"{other}", upTo(2021)},
    {u"other infant", u"[_.54] AND COALESCE(@.COMPFR_STN,0) = 0", from(2022)},

    {u"linked health", u"[_.212 _.213 _.214 _.215 _.220 _.230 _.240 _.250 _.290]"},
    {u"own health", u"([_.211] OR ([_.001] AND @.tipo_msc = 'SD'))", upTo(2019)},
    {u"own health", u"([1.211] OR ([1.001] AND @.tipo_msc = 'SD'))", between(2020, 2021)},
    {u"own health", u"[1.500] AND COALESCE(@.COMPFR_STN,0) = 1002", from(2022)},
    {u"further health", u"[2.211 _.560]", always, u"[2.211]"},
    {u"unbound", u"[_.001 _.090 _.910] AND coalesce(@.tipo_msc, 'N') = 'N'", upTo(2021)},
    {u"unbound", u"[_.50_ _.880] AND coalesce(@.compfr_stn, '0') = '0'", from(2022)},

    {u"pandemic link", u"exists (select z.vingrupo from vincodigo z where z.vingrupo = @.vingrupo and "
                       u"z.vincodigo = @.vincodigo and upper(filtropadrao) = 'COVID19')"},
    {u"pandemic event", u"exists (select z.evgrupo from evcodigo z where z.evgrupo = @.evgrupo and "
                        u"z.evcodigo = @.evcodigo and upper(z.filtropadrao) = 'COVID19')"},
};

struct Category
{
    // May be repeated for other spans of years; find takes the first row that fits.
    int number;
    QStringView text;
    Years years = always;
    // For carried-over commitments; else those that were brought forward and satisfy the text.
    QStringView carriedOver = {};
};

// Has no row in the table below: resourceOf8 leaves it to pandemic before it searches.
constexpr int pandemic8 = 4;
constexpr Category of8[] = {
    {0, u"[_.111] OR ([_.001] AND @.TIPO_MSC = 'ED')", upTo(2021)},
    {0, u"[_.500] AND @.COMPFR_STN = '1001'", from(2022)},
    {1, u"{linked}", upTo(2021)},
    {1, u"[_.550 _.551 _.552 _.553 _.569 _.570 _.571 _.572 _.574 _.573 _.599]", from(2022)},
    {2, u"{staff}", upTo(2021)},
    {2, u"[_.54] AND @.COMPFR_STN = '1070'", from(2022)},
    {3, u"{other}"},
    {5, u"[_.211] OR ([_.001] AND @.tipo_msc = 'SD')", upTo(2019)},
    {5, u"[1.211] OR ([1.001] AND @.tipo_msc = 'SD')", between(2020, 2021)},
    {5, u"[1.500] AND COALESCE(@.COMPFR_STN,0) = 1002", from(2022)},
    {6, u"{linked health}", upTo(2019)},
    {6,
     u"[_.212 _.213 _.214 _.215 _.220 _.230 _.240 _.250 _.290 2.211 _.560] OR ([2.001] AND "
     u"coalesce(@.tipo_msc, 'N') = 'SD')",
     between(2020, 2021)},
    {6,
     u"[_.622 _.621 _.600 _.601 _.631 _.632 _.633 _.634 _.635 _.659 _.707] OR ([2.500] AND "
     u"coalesce(@.COMPFR_STN, '0') = '1002')",
     from(2022)},
    {7, u"@.CONTA IS NOT NULL AND {unbound}"},
};

constexpr int firstAlways16 = 1;
// Left out of the table as well, as pandemicOf16 builds its condition.
constexpr int pandemic16 = 10;
constexpr Category of16[] = {
    {0, u"{creche} AND {own}"},
    {1, u"{pre-school} AND {own}"},
    {2, u"{fundamental} AND {own}", upTo(2021)},
    {2, u"{fundamental} AND {own}", from(2022),
     u"(({brought forward} AND ({programme} LIKE '12.361%' OR {programme} LIKE '12.366%')) OR "
     u"(({all stages}) AND @.TIPO_VELT = 'EF')) AND {own}"},
    {3, u"{education} AND {linked}", upTo(2019)},
    {3, u"({education} AND {linked}) OR {linked elsewhere}", between(2020, 2020),
     u"({brought forward} AND {education} AND {linked}) OR {linked elsewhere}"},
    {3,
     u"({education} AND {subfunction} IN ('365','367','368','122','306') AND @.TIPO_VELT IN ('CR', 'PE', "
     u"'EF') AND ({linked or free})) OR ({education} AND {subfunction} IN ('362','363','364')) OR "
     u"({education} AND {subfunction} IN ('122','306') AND @.TIPO_VELT IN ('EM', 'ES', 'EP'))",
     from(2021), same},
    {4, u"{creche} AND {staff}"},
    {5, u"{pre-school} AND {staff}"},
    {6, u"{fundamental} AND {staff}"},
    {7, u"{creche} AND {other infant}"},
    {8, u"{pre-school} AND {other infant}"},
    {9, u"{fundamental} AND {other}"},
    {11, u"{health} AND {own health}"},
    {12, u"{health} AND {linked health}", upTo(2019)},
    {12,
     u"{health} AND ({linked health} OR ([_.001] AND coalesce(@.tipo_msc, 'N') = 'N') OR {further health} OR "
     u"([2.001] AND coalesce(@.tipo_msc, 'N') = 'SD'))",
     between(2020, 2021)},
    {12,
     u"{health} AND ([_.600 _.601 _.602 _.603 _.621 _.622 _.631 _.632 _.633 _.634 _.635 _.636 _.659 _.707 "
     u"_.604] OR ([_.500] AND coalesce(@.COMPFR_STN, 0) = 0) OR ([2.500] AND coalesce(@.COMPFR_STN, 0) = "
     u"1002))",
     from(2022)},
    {13, u"{classified}{unbound}"},
    {14, u"{classified}@.compfr_stn = '3110'"},
    {15, u"{classified}@.compfr_stn = '3120'"},
};

enum class Side { Budget, CarriedOver };

class Writer
{
public:
    Writer(const ResourceRows &rows, Side side)
        : m_rows(rows)
        , m_side(side)
    {
    }

    QString written(QStringView text) const
    {
        // Copies the text character by character and expands the four marks. With the alias d,
        // "@.FUNCAO = '12'" becomes "d.FUNCAO = '12'". The opening marks can't be used as plain
        // characters.
        QString result;
        while (!text.isEmpty()) {
            const QChar mark = text.front();
            const bool encloses = mark == u'{' || mark == u'[';
            // Spans both brackets: {own} has 5 characters and 3 inside. The closing one must be
            // there, and the first is taken, so brackets can't be nested within a text.
            const qsizetype length = encloses ? text.indexOf(mark == u'{' ? u'}' : u']') + 1 : 1;
            const QStringView inside = encloses ? text.sliced(1, length - 2) : QStringView();
            if (mark == u'{')
                result += term(inside);
            else if (mark == u'[')
                result += sources(inside);
            else if (mark == u'@')
                result += m_side == Side::Budget ? m_rows.alias : m_rows.carriedOver;
            else if (mark == u'&')
                result += m_rows.alias;
            else
                result += mark;
            text = text.sliced(length);
        }
        return result;
    }

private:
    QString term(QStringView name) const
    {
        const auto found = std::ranges::find_if(
            terms, [&](const Term &each) { return each.name == name && each.years.contain(m_rows.year); });
        const bool elsewhere = m_side == Side::CarriedOver && found->carriedOver;
        // The term's text may itself hold marks, so it goes through written again on the same
        // side. {creche} leads to {infant}, {all stages} and {programme}, and ends in CFPRO of the
        // budget's table or in CFPRO_ANT of the carried-over one.
        return written(elsewhere ? *found->carriedOver : found->text);
    }

    QString sources(QStringView beginnings) const
    {
        QStringList conditions;
        // With the alias d, [_.111 1.5] becomes (d.FONTE_STN LIKE '_.111%' OR d.FONTE_STN LIKE
        // '1.5%'). The underscore is LIKE's sign for one character, so _.111 fits both 1.111 and
        // 2.111.
        for (const QStringView beginning : beginnings.split(u' '))
            conditions << written(u"@.FONTE_STN LIKE ") + quoted(beginning.toString() + u'%');
        // The parentheses keep the alternatives together beside an AND, as in {education} AND
        // {linked}.
        return u'(' + conditions.join(u" OR "_s) + u')';
    }

    // Held by reference, so the rows must live as long as the writer.
    const ResourceRows &m_rows;
    Side m_side;
};

const Category *find(std::span<const Category> categories, int number, int year)
{
    const auto found = std::ranges::find_if(categories, [&](const Category &category) {
        return category.number == number && category.years.contain(year);
    });
    // Points into a constant table and so stays valid; null means that the category has no text in
    // that year.
    return found == categories.end() ? nullptr : &*found;
}

// Some states have codes of their own for what is linked to the pandemic.
QStringView pandemicLink(const QString &state)
{
    if (state == "SP"_L1)
        return u"{pandemic link} OR @.vingrupo = '312'";
    if (state == "RN"_L1)
        return u"{pandemic link} OR @.FONCODIGO = '919'";
    return u"{pandemic link}";
}

QString pandemic(const ResourceRows &rows)
{
    // MT and RS are told by their numbers in FONRO, other states by the mark in vincodigo.
    const QStringView text = rows.state == "MT"_L1 ? u"@.FONRO IN (72000,73000,74000,75000,76000,77000,80000)"
                             : rows.state == "RS"_L1 ? u"@.FONRO IN (3140,3150,3160)"
                                                     : pandemicLink(rows.state);
    const Writer writer(rows, Side::Budget);
    // From 2022 sources 602 and 603 count too, whatever the state.
    return writer.written(text) + (rows.year >= 2022 ? writer.written(u" OR [_.602 _.603]") : QString());
}

QString pandemicOf16(const ResourceRows &rows)
{
    const bool carriedOver = rows.hasCarriedOver();
    const Writer writer(rows, carriedOver ? Side::CarriedOver : Side::Budget);
    const bool inMT = rows.state == "MT"_L1;
    // Outside MT and RS the link is tested on one table: the carried-over commitments if they take
    // part, otherwise the budget's. Events are added just for the former.
    if (!inMT && rows.state != "RS"_L1) {
        return writer.written(pandemicLink(rows.state)) +
               (carriedOver ? writer.written(u" OR {pandemic event}") : QString());
    }
    // Without a table there's no FONRO to test.
    if (!carriedOver && !rows.hasAlias())
        return {};
    const bool both = carriedOver && rows.hasAlias();
    // With both tables the number of the carried-over commitment comes first, and the budget's is
    // used where it's null.
    const QString source = writer.written(both ? u"coalesce(@.FONRO,&.FONRO)" : u"@.FONRO");
    const QString event = writer.written(u" OR {pandemic event}");
    if (!inMT)
        return source + u" IN (3140,3150,3160)"_s + (both ? event : QString());
    // 77000 and 80000 need the mark COVID19 in fonro besides, which pandemic doesn't ask for; the
    // other five numbers suffice by themselves.
    return source + u" IN (72000,73000,74000,75000,76000) OR ("_s + source +
           u" IN (77000,80000) AND exists(select first 1 xf.fonro from fonro xf where xf.fonro = "_s +
           source + u" and xf.filtropadrao = 'COVID19'))"_s + (carriedOver && !both ? event : QString());
}

} // namespace

QString resourceOf3(const ResourceRows &rows, int category)
{
    const Writer writer(rows, Side::Budget);
    switch (category) {
    case 0:
        return pandemic(rows);
    case 1:
        return writer.written(u"@.compfr_stn = '3110'");
    case 2:
        return writer.written(u"@.compfr_stn = '3120'");
    default:
        return {};
    }
}

QString resourceOf8(const ResourceRows &rows, int category)
{
    if (category == pandemic8)
        return pandemic(rows);
    const Category *found = find(of8, category, rows.year);
    return found ? Writer(rows, Side::Budget).written(found->text) : QString();
}

QString resourceOf16(const ResourceRows &rows, int category)
{
    if (category == pandemic16)
        return pandemicOf16(rows);
    const Category *found = find(of16, category, rows.year);
    if (!found)
        return {};
    QStringList parts;
    const bool regardless = category == firstAlways16 && between(2020, 2021).contain(rows.year);
    if (rows.hasAlias() || regardless)
        parts << Writer(rows, Side::Budget).written(found->text);
    if (rows.hasCarriedOver()) {
        const Writer writer(rows, Side::CarriedOver);
        // Without a text of its own, the common text is narrowed to commitments that were brought
        // forward, in parentheses so that an OR in it can't escape the restriction. The mark &
        // still means the budget's table on this side. 'same' repeats the common text with its
        // terms read for carried-over commitments; another text, as category 2 has from 2022,
        // places the restriction itself.
        if (found->carriedOver.isNull())
            parts << writer.written(u"{brought forward} AND (") + writer.written(found->text) + u')';
        else
            parts << writer.written(found->carriedOver == same ? found->text : found->carriedOver);
    }
    // No outer parentheses, as filter supplies them. Without parts the text is empty, and filter
    // drops it.
    return parts.join(u" OR "_s);
}
