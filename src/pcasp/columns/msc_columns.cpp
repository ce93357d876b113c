/*
 * Builds the select, join and group texts for numbered combinations of information codes. The
 * function called, and in mscColumns the exercise, decide which list of combinations applies.
 * textOf looks up each name of the chosen one in a table, either mapped or local, and makes all
 * three texts from the same entries, so a query must use texts of one combination together. The
 * join text provides the aliases that the others read, except those left to the caller. Only NR
 * from the mapped table needs mscRevenueJoin.
 */
#include "pcasp/columns/msc_columns.h"

#include "pcasp/columns/msc_revenue_join.h"

using namespace Qt::StringLiterals;

namespace {

// An information code and how it is had. What follows a colon in a name tells its ways apart.
struct Information
{
    QStringView name;
    QStringView expression;
    QStringView join = {};
    std::optional<QStringView> grouped = {}; // where that isn't the expression; a constant is not grouped
};

// The view is present but empty, so value_or yields it instead of the expression, and '0' stays
// out of the GROUP BY.
constexpr Information constantDebt{.name = u"DC", .expression = u"'0'", .grouped = QStringView()};
constexpr Information year{u"AI", u"A.ANO_DOC"};

// FP is null for accounts that don't begin with 1 or 2; for these, F gives '1' and anything else,
// even no indicator at all, gives '2'. CF turns '0000' into null and keeps '1001' as it is.
// ND:table joins its table as D, the alias that NR reads from the revenue join, so the two can't
// share a combination.
constexpr Information mapped[] = {
    {u"PO", u"C.CONTA_MATRIZ"},
    {u"FP", u"case when (a.balco like '1%' or a.balco like '2%') then (case coalesce(a.isf, "
            u"X.IDENTIFICADOR_SUP_FINAN) when 'F' then '1' else '2' end) else null end"},
    constantDebt,
    {u"DC:computed", u"case when B.CONTA_MATRIZ like '21%' THEN '1' when B.CONTA_MATRIZ like '22%' AND "
                     u"coalesce(a.isf, X.IDENTIFICADOR_SUP_FINAN) = 'F' THEN '1' else null end"},
    {u"FR", u"A.FONTE_STN"},
    {u"CF", u"CASE WHEN CAST(COALESCE(A.COMPFR_STN, '0') AS INTEGER) = 0 THEN NULL ELSE A.COMPFR_STN END"},
    {u"NR", u"D.CONTA_MATRIZ"},
    {u"NR:origin", u"COALESCE(D.CONTA_MATRIZ, RE.CONTA_MATRIZ)"},
    {u"ND", u"A.CDCATEC_STN"},
    {u"ND:table", u"SUBSTRING(D.CONTA_MATRIZ FROM 1 FOR 8)",
     u" LEFT JOIN TABCATEC D ON D.CATEC = A.CDCATEC "},
    {u"FS", u"E.CONTA_MATRIZ",
     u" LEFT JOIN TABFUNCAOSUBFUNCAO E ON E.FUNCAO = A.CDFUNCAO AND E.SUBFUNCAO = A.CDSUBFUNCAO "},
    {u"ES", u"CASE WHEN A.TIPO_MSC = 'ED' THEN '1' WHEN A.TIPO_MSC = 'SD' THEN '2' END"},
    year,
};

// FONRO holds two codes: '15001001' gives FR '1500' and CO '1001', while '15000000' gives a null
// CO. If it has only four characters, the rest is '', which must be tested before the cast to
// INTEGER, since an empty text can't be cast. No entry needs a join.
constexpr Information local[] = {
    {u"PO", u"CASE WHEN C.TIPO = 1 THEN '10131' WHEN C.TIPO = 2 THEN '20231' WHEN C.TIPO = 8 THEN '10132' "
            u"ELSE '10131' END"},
    {u"FP", u"case when (a.balco like '1%' or a.balco like '2%') then (case coalesce(a.isf, "
            u"B.IDENTIFICADOR_SUP_FINAN) when 'F' then '1' else '2' end) else null end"},
    constantDebt,
    {u"DC:computed", u"case when A.BALCO like '21%' THEN '1' when A.BALCO like '22%' AND coalesce(a.isf, "
                     u"B.IDENTIFICADOR_SUP_FINAN) = 'F' THEN '1' else null end"},
    {u"FR", u"SUBSTRING(A.FONRO FROM 1 FOR 4)"},
    {u"CO", u"CASE WHEN CAST(SUBSTRING(COALESCE(A.FONRO, '00000000') FROM 5 FOR 4) AS varchar(4)) = '' THEN "
            u"NULL WHEN CAST(SUBSTRING(COALESCE(A.FONRO, '00000000') FROM 5 FOR 4) AS INTEGER) = 0 THEN NULL "
            u"ELSE SUBSTRING(A.FONRO FROM 5 FOR 4) END"},
    {u"NR", u"SUBSTRING(A.CODRE FROM 1 FOR 8)"},
    {u"FS", u"A.CDFUNCAO||A.CDSUBFUNCAO", {}, u"A.CDFUNCAO, A.CDSUBFUNCAO"},
    {u"ND", u"A.CDCATEC"},
    year,
};

// The combinations in their order from 0.
constexpr QStringView of2018[] = {u"",
                                  u"PO",
                                  u"PO, FP",
                                  u"PO, FP, DC",
                                  u"PO, FP, FR",
                                  u"PO, FR",
                                  u"PO, FR, NR",
                                  u"PO, FS, FR, ND:table",
                                  u"PO, FP, DC, FR"};
// Unlike 2018, this list has a number 9, and its 8 computes DC instead of selecting '0'.
constexpr QStringView of2019[] = {u"",
                                  u"PO",
                                  u"PO, FP",
                                  u"PO, FP, DC",
                                  u"PO, FP, FR",
                                  u"PO, FR",
                                  u"PO, FR, NR",
                                  u"PO, FS, FR, ND, ES",
                                  u"PO, FP, FR, DC:computed",
                                  u"PO, FS, FR, ND, ES, AI"};
// Differs from 2019 by CF in 6, 7 and 9.
constexpr QStringView of2020[] = {u"",
                                  u"PO",
                                  u"PO, FP",
                                  u"PO, FP, DC",
                                  u"PO, FP, FR",
                                  u"PO, FR",
                                  u"PO, FR, CF, NR",
                                  u"PO, FS, FR, CF, ND, ES",
                                  u"PO, FP, FR, DC:computed",
                                  u"PO, FS, FR, CF, ND, ES, AI"};
// Differs from 2020 by CF in 4 and 5, by the missing ES in 7 and 9, and by NR:origin in 6, which
// also reads the alias RE.
constexpr QStringView last[] = {u"",
                                u"PO",
                                u"PO, FP",
                                u"PO, FP, DC",
                                u"PO, FP, FR, CF",
                                u"PO, FR, CF",
                                u"PO, FR, CF, NR:origin",
                                u"PO, FS, FR, CF, ND",
                                u"PO, FP, FR, DC:computed",
                                u"PO, FS, FR, CF, ND, AI"};

struct LocalCombination
{
    QStringView keys;
    QStringView informations;
};

// The position is the combination's number, so the order of the rows matters.
constexpr LocalCombination ofLocalCodes[] = {
    {u"UG, BALCO", u""},
    {u"UG, BALCO", u"PO"},
    {u"UG, BALCO, ISF", u"PO, FP"},
    {u"UG, BALCO, ISF", u"PO, FP, DC"},
    {u"UG, BALCO, ISF, FONRO", u"PO, FP, FR, CO"},
    {u"UG, BALCO, FONRO", u"PO, FR, CO"},
    {u"UG, BALCO, CODRE, FONRO", u"PO, FR, CO, NR"},
    {u"UG, BALCO, CDCATEC, CDFUNCAO, CDSUBFUNCAO, FONRO", u"PO, FS, FR, CO, ND"},
    {u"UG, BALCO, ISF, FONRO", u"PO, FP, FR, DC:computed"},
    {u"UG, BALCO, CDCATEC, CDFUNCAO, CDSUBFUNCAO, FONRO, ANO_DOC, NDOC", u"PO, FS, FR, CO, ND, AI"}};

struct Layout
{
    MscLayout layout;
    std::span<const QStringView> combinations;
};

// Compares the text: 2021 shares the layout of 2020, and whatever isn't listed, earlier years
// included, gets the last one.
Layout layoutOf(const QString &exercise)
{
    if (exercise == "2018"_L1)
        return {MscLayout::Of2018, of2018};
    if (exercise == "2019"_L1)
        return {MscLayout::Of2019, of2019};
    if (exercise == "2020"_L1 || exercise == "2021"_L1)
        return {MscLayout::Of2020, of2020};
    return {MscLayout::Last, last};
}

// The texts of a combination but what joins the revenue.
ColumnAnswer textOf(QStringView combination, std::span<const Information> known, const QString &mode)
{
    QString select = u" "_s;
    QStringList grouped;
    QString joins = u" LEFT JOIN TABEMPRESA C ON C.EMPRESA = A.UG "_s;
    for (const QStringView name : combination.split(u", ", Qt::SkipEmptyParts)) {
        // The result is dereferenced at once, so every name in a combination must stand in the
        // table used with it: CO is only in local, CF only in mapped.
        const Information &information = *std::ranges::find(known, name, &Information::name);
        // The first two letters are the alias, so DC:computed is selected AS DC.
        select += u"%1 AS %2, "_s.arg(information.expression, name.first(2));
        const QStringView group = information.grouped.value_or(information.expression);
        if (!group.isEmpty())
            grouped << group.toString();
        joins += information.join;
    }
    // Comes before the test for an empty combination, so that an unknown mode has no answer even
    // for combination 0, where S, L and G get an empty text.
    if (mode != "S"_L1 && mode != "L"_L1 && mode != "G"_L1)
        return {};
    if (combination.isEmpty())
        return u""_s;
    if (mode == "S"_L1)
        return select;
    // For "PO, FP, DC" the group text has only the expressions of PO and FP. Every combination
    // that gets here has PO, so something follows the leading comma.
    return mode == "L"_L1 ? joins : u" ,"_s + grouped.join(u", "_s) + u' ';
}

template <typename Combinations>
bool holds(const Combinations &combinations, int combination)
{
    // Refuses negative numbers and those past the end, such as 9 in 2018.
    return combination >= 0 && combination < std::ssize(combinations);
}

} // namespace

ColumnAnswer mscColumns(const MscRequest &request, int combination, const QString &mode)
{
    const auto [layout, combinations] = layoutOf(request.exercise);
    if (!holds(combinations, combination))
        return {};
    const QStringView informations = combinations[combination];
    const ColumnAnswer text = textOf(informations, mapped, mode);
    // Finds NR:origin, too. Mode L has given a text for any valid combination, so std::get can't
    // throw. The levels are asked for only on this path.
    if (mode == "L"_L1 && informations.contains(u"NR"))
        return std::get<QString>(text) + mscRevenueJoin(request, layout);
    return text;
}

ColumnAnswer mscColumnsFromLocalCodes(const QString &exercise, int combination, const QString &mode)
{
    constexpr int firstYear = 2022;
    if (wholeNumber(exercise) < firstYear || !holds(ofLocalCodes, combination))
        return {};
    const auto [keys, informations] = ofLocalCodes[combination];
    if (mode == "A"_L1)
        return keys.toString().split(u", "_s);
    // NR is cut from A.CODRE here, so no revenue join is added.
    return textOf(informations, local, mode);
}
