// Conditions on fund sources and expense natures.

#include "pcasp/TPCASP.h"
#include "platform/base/sql_text.h"

using namespace Qt::StringLiterals;

namespace {

struct OwnResources
{
    QStringView states;
    QStringView column;
    // Goes into an SQL IN list as it stands, against a column cast to an integer. Leading zeros
    // therefore make no difference: '0001,0020' admits 1 and 20, and '00,000' admits just 0.
    QStringView codes;
};

// The first row that fits the state is used, so no state may stand in two of them. GO is left out
// because its rule needs two columns.
constexpr OwnResources ownResources[] = {
    {u"BA", u"FONCODIGO", u"0,01"},      {u"CE", u"FONCODIGO", u"1"},
    {u"MT MS", u"FONCODIGO", u"0,1"},    {u"PA", u"FONGRUPO", u"1,3"},
    {u"PI RR", u"FONGRUPO", u"1,901"},   {u"SP", u"FONGRUPO", u"1,4,91,94"},
    {u"RS", u"FONCODIGO", u"0001,0020"}, {u"MG", u"VINGRUPO", u"000,001"},
    {u"AM", u"FONCODIGO", u"010"},       {u"AP MA RO", u"FONCODIGO", u"00,01"},
    {u"RN", u"FONCODIGO", u"00,000"},    {u"PB", u"FONCODIGO", u"00,001,111"},
    {u"RJ", u"FONCODIGO", u"0,00,11"},   {u"TO", u"FONCODIGO", u"00"}};

// Category, group, modality and element of an expense nature, and its sub-element.
struct Nature
{
    // '3.3.90.30.01' becomes the code 33903001, the levels 3, 3, 90 and 30 and the sub-element 01.
    // A shorter code leaves the levels behind its end empty, since mid() yields an empty string
    // there.
    explicit Nature(const QString &CATEC)
        : code(QString(CATEC).remove(u'.'))
        , levels{code.mid(0, 1), code.mid(1, 1), code.mid(2, 2), code.mid(4, 2)}
        , subElement(code.mid(6, 2))
    {
    }

    // Has to stay the first member: levels and subElement are cut from it, and members are
    // initialised in the order of their declaration.
    QString code;
    std::array<QString, 4> levels;
    QString subElement;
};

// In the order of Nature::levels, with the aliases that the query in standardNatures gives the
// columns.
constexpr std::array<QStringView, 4> levelColumns = {u"C", u"G", u"M", u"E"};

// A row that is the same as the nature down to a level.
auto sameDownTo(std::size_t depth, const Table &natures, const std::array<QString, 4> &levels)
{
    // Table and levels are held by reference, so the test must not outlive them. With a depth of 0
    // every row passes.
    return [depth, &natures, &levels](int row) {
        for (std::size_t level = 0; level < depth; ++level) {
            if (natures.text(row, levelColumns[level]) != levels[level])
                return false;
        }
        return true;
    };
}

// Goiás books some elements in another group than the standard.
void moveInGO(std::array<QString, 4> &levels)
{
    // Put together before a level changes. 339094 becomes 319094, and 319034 becomes 339034.
    const QString element = levels[0] + levels[1] + levels[2] + levels[3];
    if (QStringList{u"339094"_s, u"339001"_s, u"339003"_s}.contains(element))
        levels[1] = u"1"_s;
    else if (element == "319034"_L1)
        levels[1] = u"3"_s;
}

// Since 2021 some courts have apportionments to consortia under elements of their own.
struct Apportionment
{
    QStringView states;
    QStringView beginnings;
    QStringView also;
};

constexpr Apportionment apportionments[] = {{u"AC AM CE PB RN RS RO", u"33200101 33200301", u"339098 339198"},
                                            {u"AL", u"332001 332003", u"339098 339198"},
                                            {u"RR", u"33200101", u"339098 339198"},
                                            {u"SP", u"33909398", u"339098"}};

bool beginsWithOneOf(const QString &code, QStringView beginnings)
{
    const auto each = beginnings.split(u' ');
    return std::ranges::any_of(each, [&code](QStringView beginning) { return code.startsWith(beginning); });
}

QString likeBranch(const QString &beginning)
{
    return u"TABCATEC.CATEC LIKE "_s + quoted(beginning + u'%');
}

} // namespace

QString TPCASP::RetornaFiltroFonteEstado(const QString &alias) const
{
    if (isIn(u"GO")) {
        return u" ((CAST("_s + alias + u".FONCODIGO AS INTEGER) IN (0,5,16,17,89)) OR (CAST("_s + alias +
               u".FONCODIGO AS INTEGER) IN (90,91,92,93) AND "_s + alias +
               u".VINGRUPO IN ('024','028','032'))) "_s;
    }
    const auto own =
        std::ranges::find_if(ownResources, [this](const OwnResources &each) { return isIn(each.states); });
    if (own == std::end(ownResources))
        return {};
    return u" ( CAST(%1.%2 AS INTEGER) IN (%3) ) "_s.arg(alias, own->column, own->codes);
}

const Table &TPCASP::standardNatures()
{
    // Read once and kept, since both callers go through the rows for each nature; the exercise is
    // that of the first call.
    if (!m_standardNatures) {
        m_standardNatures =
            m_data->ConsultaPCASP(u"select categoria c, grupo g, modalidade m, elemento e, desdobro d, tipo"
                                  " from tabcatec where uf = 'ZZ' and ano = "_s +
                                  quoted(m_entity.Exercicio));
    }
    return *m_standardNatures;
}

bool TPCASP::ExisteCatecPadrao(const QString &CATEC, bool onlyTypeA)
{
    const Table &natures = standardNatures();
    const Nature nature(CATEC);
    const auto sameElement = sameDownTo(nature.levels.size(), natures, nature.levels);
    return std::ranges::any_of(natures.rows(), [&](int row) {
        const QString type = natures.text(row, u"TIPO");
        // Type S is let through unless the caller wants type A alone; other types never match. The
        // sub-element has to be equal too.
        return (type == "A"_L1 || (type == "S"_L1 && !onlyTypeA)) && sameElement(row) &&
               natures.text(row, u"D") == nature.subElement;
    });
}

QString TPCASP::RetornaFiltroCatec(const QString &CATEC, const QString &subElement)
{
    const Table &natures = standardNatures();
    const std::vector<int> rows = natures.rows();
    // Without this, an exercise with no standard natures would end at depth 0 and get a condition
    // that no code meets.
    if (rows.empty())
        return {};
    Nature nature(CATEC);
    auto &[category, group, modality, element] = nature.levels;
    const QString code =
        subElement.trimmed().isEmpty() ? nature.code : category + group + modality + element + subElement;
    if (isIn(u"GO"))
        moveInGO(nature.levels);

    // Drops levels from the end until a standard row agrees. If 3, 3 and 90 are known but not
    // element 55, the depth is 3 and the condition asks for codes that begin with 3390.
    std::size_t depth = nature.levels.size();
    while (depth > 0 && std::ranges::none_of(rows, sameDownTo(depth, natures, nature.levels)))
        --depth;
    QString known;
    for (std::size_t level = 0; level < depth; ++level)
        known += nature.levels[level];
    // Not even the category is known. Category 7 may then fall back on the code of nines, if the
    // standard has it.
    if (depth == 0) {
        const Nature reserve(u"99999999"_s);
        const auto isReserve = [&, sameElement = sameDownTo(4, natures, reserve.levels)](int row) {
            return sameElement(row) && natures.text(row, u"D") == reserve.subElement;
        };
        const bool found = category == "7"_L1 && std::ranges::any_of(rows, isReserve);
        known = found ? reserve.code : u"-1"_s; // no code begins with -1
    }

    QString condition = u' ' + likeBranch(known) + u' ';
    if (year() < 2021)
        return condition;
    for (const Apportionment &each : apportionments) {
        if (!each.states.split(u' ').contains(F_UF_DESPESA) || !beginsWithOneOf(code, each.beginnings))
            continue;
        // The outer parentheses hold the alternatives together when the caller adds further
        // conditions by AND.
        condition = u" (("_s + condition + u')';
        for (const QStringView also : each.also.split(u' '))
            condition += u" OR ("_s + likeBranch(also.toString()) + u')';
        return condition + u") "_s;
    }
    return condition;
}
