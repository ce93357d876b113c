/*
 * Writes the LEFT JOINs that lead from a journal's revenue code to its row in RECTAB. The plan's
 * levels pick a length; from it, code, or digits alone for 2018, writes the expression that brings
 * A.CODRE into the form of CODRENUMERO. The revenue ends up under the alias D, which the select
 * text reads. The comparisons of layouts need the values of MscLayout to be in the order of years.
 */
#include "pcasp/columns/msc_revenue_join.h"

using namespace Qt::StringLiterals;

namespace {

// How many digits of a journal's revenue code count where the plan has so many levels, and what fills it up.
struct CodeLength
{
    int levels;
    int digits;
    QStringView filling;
    int digitsIn2018;
};

// Digits and filling add up to the same length in 2018 and later: for 9 levels 10 + 2, then 8 + 4.
constexpr CodeLength lengths[] = {
    {8, 8, u"00", 8}, {9, 8, u"0000", 10}, {10, 12, u"00", 12}, {11, 14, u"00", 14}};

QString digits(int first, int count, QStringView filling)
{
    return u"substring(A.CODRE from "_s + QString::number(first) + u" for "_s + QString::number(count) +
           u") ||'"_s + filling.toString() + u'\'';
}

// Paraíba's deductions have codes of their own.
QString codeInPB()
{
    return u"CASE WHEN A.CODRE LIKE '9%' AND A.CODRE NOT LIKE '999%' THEN (SELECT FIRST 1"
           " SUBSTRING(REPLACE(Z.CODRE, '.', '') FROM 1 FOR 8)||'00' FROM RECORC_DEDUCOES Z WHERE Z.COD_TCE ="
           " A.CODRE ) WHEN A.CODRE LIKE '999%' THEN A.CODRE ||'0' ELSE "_s +
           digits(1, 8, u"00") + u" END"_s;
}

// A deduction, which begins with 9, has the code of the revenue that it reduces behind that digit.
QString deduction(const MscRequest &request, MscLayout layout, const CodeLength &length)
{
    // 999 must be left out because its own WHEN comes later and the first match wins. With 8
    // levels, '911125001' loses its 9 and becomes '11125001' || '00'.
    const QString condition =
        u" WHEN A.CODRE LIKE '9%' AND A.CODRE NOT LIKE '97%' AND A.CODRE NOT LIKE '999%'"_s;
    if (length.levels != 10 || request.state != "MS"_L1 || layout < MscLayout::Of2020)
        return condition + u" THEN "_s + digits(2, length.digits, length.filling);
    // The tenth character tells longer codes from shorter ones. In the last layout, eleven
    // characters leave ten and get '0000', nine leave eight and get '000000': 14 either way.
    const QString tenth = u" AND substring(a.codre from 10 for 1) "_s;
    return condition + tenth + u"<> '' THEN "_s +
           digits(2, length.digits, layout == MscLayout::Last ? u"0000" : u"00") + condition + tenth +
           u"= '' THEN "_s + digits(2, length.digits, u"000000");
}

QString code(const MscRequest &request, MscLayout layout, const CodeLength &length)
{
    if (length.levels == 8 && request.revenuePlan == "PB"_L1)
        return codeInPB();
    const QString ofOrigin =
        u"(SELECT (SELECT H.NUMERO FROM PEGA_NUMERO(Y.CODRE_ORIGEM) H) FROM RECTAB Y WHERE"
        " Y.CODRENUMERO = A.CODRE)"_s;
    const bool byOrigin = length.levels == 8 && layout == MscLayout::Last;
    // Ten digits and '00' make the same 12 characters as eight and '0000', but keep two more
    // digits of the code.
    const bool longerInPA = length.levels == 9 && request.state == "PA"_L1 && layout >= MscLayout::Of2020;
    return u"CASE WHEN A.CODRE LIKE '97%' THEN replace(A.CODRE, '9', '1') ||'"_s + length.filling.toString() +
           u'\'' + deduction(request, layout, length) + u" WHEN A.CODRE LIKE '999%' THEN "_s +
           (byOrigin ? ofOrigin : u"A.CODRE ||'0'"_s) + u" ELSE "_s +
           (longerInPA ? digits(1, 10, u"00") : digits(1, length.digits, length.filling)) + u" END"_s;
}

} // namespace

QString mscRevenueJoin(const MscRequest &request, MscLayout layout)
{
    QString join;
    // An empty std::function throws when called, so levels must be set for a combination with NR.
    const auto length = std::ranges::find(lengths, request.levels(), &CodeLength::levels);
    if (length != std::end(lengths)) {
        // A longer code belongs to a detail of the revenue; its origin is what the matrix knows.
        const bool isDetail = length->levels > 8;
        const QString alias = isDetail ? u"F"_s : u"D"_s;
        join = u" LEFT JOIN RECTAB "_s + alias + u" ON "_s + alias + u".CODRENUMERO = "_s;
        if (layout == MscLayout::Of2018)
            join += digits(1, length->digitsIn2018, u"00");
        else
            join += code(request, layout, *length) + u" AND "_s + alias + u".VALIDO = 'S'"_s;
        // Stands in the ON clause, so a journal row without such a revenue is kept, with nulls.
        if (layout >= MscLayout::Of2020)
            join += u" AND "_s + alias + u".CONTA_MATRIZ IS NOT NULL"_s;
        if (isDetail)
            join += u" LEFT JOIN RECTAB D ON D.CODRE = F.CODRE_ORIGEM"_s;
    }
    // Serves NR:origin, which falls back on RE where D has no CONTA_MATRIZ.
    if (layout == MscLayout::Last)
        join += u" LEFT JOIN RECTAB RE ON RE.CODRE = D.CODRE_ORIGEM"_s;
    return join + u' ';
}
