/*
 * Builds the SQL conditions that sort expense and revenue into lines. The small helpers yield
 * bracketed lists of natures, the named conditions combine them, and the line functions pack a
 * condition with its number and, for income tax, a share. State, power and year choose among the
 * variants. Once a statement has its lines, deductOnce narrows their conditions so that nothing is
 * deducted twice.
 */
#include "rgf/annex01/personnel_conditions.h"

#include "frame/routines/sql_filters.h"

using namespace Qt::StringLiterals;

// The brackets hold the OR terms together once an AND is appended. The list must not be empty,
// since "()" is no condition.
QString likeAny(const QStringList &natures)
{
    QStringList terms;
    for (const QString &nature : natures)
        terms << u"DESPES.CATEC LIKE '%1%'"_s.arg(nature);
    return u'(' + terms.join(u" OR "_s) + u')';
}

// "94" becomes '3.1.__.94%', where each underscore matches any one character.
QString elements(const QStringList &elements)
{
    QStringList natures;
    for (const QString &element : elements)
        natures << u"3.1.__."_s + element;
    return likeAny(natures);
}

// An empty condition would leave a dangling AND. When all are empty, so is the result.
QString both(const QStringList &conditions)
{
    QStringList given = conditions;
    given.removeAll(QString());
    return given.join(u" AND "_s);
}

QString counted()
{
    return u"DESDIS.EXTRA = 'N' AND REAL = 1"_s;
}

// AND binds before OR, so the kind 'PR' is asked of nature 08 alone.
QString inactivePersonnel()
{
    // An unknown kind is none of the fund's; both answers have to be clear, since active personnel is the
    // rest.
    return u"(%1 OR DESPES.CATEC LIKE '3.1.__.08%' AND DESDIS.TIPO IS NOT DISTINCT FROM 'PR')"_s.arg(
        elements({u"01"_s, u"03"_s, u"05"_s, u"09"_s}));
}

QString pensionFund()
{
    return u"(DESDIS.EMPRESA IN (SELECT E.EMPRESA FROM TABEMPRESA E WHERE E.TIPO = 8) OR DESDIS.TIPO = 'PR')"_s;
}

QString dismissals(const PersonnelScope &scope)
{
    // Either list comes bracketed, so the AND below applies to all of its natures. IS DISTINCT
    // FROM keeps rows whose TIPO is null, which <> would drop.
    const QString natures = scope.UF == "SP"_L1
                                ? likeAny({u"3.1.90.94.16"_s, u"3.1.90.13.11"_s, u"3.1.90.94.15"_s})
                                : elements({u"94"_s});
    // A chamber leaves out its extraordinary sessions in a line of their own.
    return scope.power == Power::Chamber ? natures + u" AND DESDIS.TIPO IS DISTINCT FROM 'CE'"_s : natures;
}

QString outsourcing(const PersonnelScope &scope, int year, bool withoutElement34)
{
    // Without PASEP, element 34 is all there is, so leaving it out leaves no condition. Callers
    // have to test for that: both() drops an empty condition, and the rest would then select
    // without this restriction.
    if (!scope.PASEP) {
        if (withoutElement34)
            return {};
        return likeAny({scope.UF == "SP"_L1 ? u"3.3.90.34"_s : u"3.3.__.34"_s});
    }
    QStringList natures{u"3.1.90.16"_s, u"3.1.90.67"_s, u"3.1.90.96"_s, u"3.1.20.01.01"_s, u"3.1.20.03.01"_s};
    if (year != 2012) {
        natures << u"3.1.95.16"_s << u"3.1.95.67"_s << u"3.1.95.96"_s << u"3.1.96.16"_s << u"3.1.96.67"_s
                << u"3.1.96.96"_s << u"3.3.90.47.12"_s << u"3.3.95.47.12"_s << u"3.3.96.47.12"_s;
    }
    if (!withoutElement34)
        natures << u"3.3.90.34"_s;
    return likeAny(natures);
}

QString pensionsInSaoPaulo()
{
    return likeAny({u"3.1.90.01"_s, u"3.1.90.03"_s, u"3.1.90.05"_s, u"3.1.90.91.23"_s, u"3.3.90.91.36"_s,
                    u"3.3.90.91.45"_s, u"3.3.90.91.47"_s, u"3.3.90.91.53"_s, u"3.3.90.91.54"_s,
                    u"3.3.90.91.56"_s, u"3.3.90.91.57"_s, u"3.3.90.92.02"_s, u"3.3.90.92.06"_s,
                    u"3.3.90.92.12"_s});
}

PersonnelLine incomeTaxLine(int number, const PersonnelScope &scope, int year)
{
    PersonnelLine line{.number = number, .collected = u"RECDIS.EXTRA = 'N' AND "_s};
    if (scope.UF == "PR"_L1) {
        line.collected += u"SUBSTRING(RECDIS.CODRE FROM 1 FOR 10) IN ('1112.04.31')"_s;
        line.share = incomeTaxShare(year, scope.inhabitants);
    } else if (scope.UF == "MA"_L1) {
        constexpr int firstYear = 2016;
        line.collected += u"RECDIS.CODRE LIKE '1112.04.3%'"_s;
        line.share = year < firstYear ? 0 : 1;
    } else if (year < 2013) {
        line.collected += u"RECDIS.CODRE LIKE '1112.04.31%'"_s;
    } else {
        // Cutting the code to 13 characters keeps the details of the last item: '1112.04.31.05.01'
        // as a whole would sort after '1112.04.31.05' and fall out.
        line.collected +=
            u"SUBSTRING(RECDIS.CODRE FROM 1 FOR 13) BETWEEN '1112.04.31.01' AND '1112.04.31.05'"_s;
    }
    return line;
}

PersonnelLine excludedLinksLine(int number, const PersonnelScope &scope)
{
    const auto links = [&scope](const QString &table) {
        return u'(' + MontaFiltroOR(u"%1.VINGRUPO||%1.VINCODIGO"_s.arg(table), scope.excludedLinks) + u')';
    };
    // The same links are looked up either in the expense paid from them or in the revenue received
    // under them.
    if (scope.excludesByExpense)
        return {number, both({u"DESPES.CATEC LIKE '3.1%'"_s, counted(), links(u"DESPES"_s)})};
    return {.number = number, .collected = links(u"RECDIS"_s)};
}

PersonnelLine indemnitiesLine(int number)
{
    const QString details =
        likeAny({u"3.1.90.11.42"_s, u"3.1.90.11.44"_s, u"3.1.90.11.45"_s, u"3.1.90.11.47"_s});
    return {number, both({counted(), details}), details};
}

// Lines up to 4 make up the gross expense and keep their conditions; later ones lose what `first`
// already takes. Call it when the list is complete, since lines added afterwards stay as they are.
// A condition with OR has to arrive in brackets, or the appended AND would bind to its last term
// only.
void deductOnce(std::vector<PersonnelLine> &lines, int first)
{
    constexpr int lastOfGrossExpense = 4;
    const auto taking = std::ranges::find(lines, first, &PersonnelLine::number);
    if (taking == lines.end() || taking->spent.isEmpty())
        return;
    // IS NOT TRUE also keeps rows for which the condition is unknown; a plain NOT would lose them.
    const QString others = u" AND ("_s + taking->spent + u") IS NOT TRUE"_s;
    for (PersonnelLine &line : lines) {
        if (line.number > lastOfGrossExpense && line.number != first && !line.spent.isEmpty())
            line.spent += others;
    }
}

// From 200000 inhabitants the share is 14/16 in 2013 and 1/16 in 2026; below that it is 5/8 in
// 2013 and 1/8 in 2017. Outside those years it is 0. The cast keeps the division from being cut to
// 0.
double incomeTaxShare(int year, int inhabitants)
{
    const bool isLarge = inhabitants >= 200000;
    const int end = isLarge ? 2027 : 2018;
    const int steps = isLarge ? 16 : 8;
    return year < 2013 || year >= end ? 0 : static_cast<double>(end - year) / steps;
}
