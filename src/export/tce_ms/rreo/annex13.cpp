/*
 * Fills annex 13 from a table of specifics, found by SEQ, and an expense table, found by title.
 * Group 2 gets no values in the first pass; its two lines are put in afterwards from the expense
 * table, so that step must follow filledPlain.
 */
#include "export/tce_ms/lrf/lrf_values.h"
#include "export/tce_ms/rreo/rreo_builders.h"

using namespace Qt::StringLiterals;

namespace {

// Eleven columns, as many as the zeros that expenseOf gives when no row is found.
constexpr QStringView years =
    u"COLUNA00 COLUNA01 COLUNA02 COLUNA03 COLUNA04 COLUNA05 COLUNA06 COLUNA07 COLUNA08 "
    "COLUNA09 COLUNA10";

const QString ofTheTown = u"Do Ente Federado"_s;
const QString ofItsCompanies = u"Das Estatais Não-Dependentes"_s;

// The rows in which a line of the summary may stand; the court's own title comes first.
QStringList titlesOf(const QString &line)
{
    switch (line.toInt()) {
    case 18:
        return {u"Do Ente Federado (IV)"_s, ofTheTown};
    case 19:
        return {u"Das Estatais Não-dependentes"_s, ofItsCompanies};
    case 20:
        return {u"TOTAL DAS DESPESAS"_s};
    case 21:
        return {u"RECEITA CORRENTE LÍQUIDA (RCL)"_s};
    case 22:
        return {u"TOTAL DAS DESPESAS / RCL (%)"_s};
    default:
        return {};
    }
}

QStringList expenseOf(const Table &expense, const QStringList &titles)
{
    for (const QString &title : titles) {
        if (const std::optional<int> row = findRow(expense, u"TITULO", title))
            return lrfValues(expense, *row, years);
    }
    // No titles means that the line is unknown and gets an empty list, while a known line without
    // a row gets zeros.
    return titles.isEmpty() ? QStringList() : lrfZeros(11);
}

} // namespace

std::vector<LrfAnnex> GeraAnexoRREO13(LrfRun &run)
{
    const Table &specifics = run.source.require(u"RREO_ANEXO13_ESP"_s);
    const Table &expense = run.source.require(u"RREO_ANEXO13_DES"_s);
    const QString layout = run.MEXER < "2016"_L1 ? u"ID_ANX13_RREO_2013"_s : u"ID_ANX13_RREO_2016"_s;
    auto annexes = filledPlain(run, layout, [&](const QString &group, const QString &line) {
        if (group == "1"_L1) {
            const std::optional<int> row = findRow(specifics, u"SEQ", line);
            return row ? lrfValues(specifics, *row, u"SALDO_INICIAL BIMESTRE ACUMULADA SALDO") : lrfZeros(4);
        }
        return group == "3"_L1 ? expenseOf(expense, titlesOf(line)) : QStringList();
    });
    // The second group lists who has partnerships, whatever lines its layout names.
    for (LrfAnnex &annex : annexes) {
        for (LrfGroup &group : annex.grupos) {
            if (group.numero.toInt() != 2)
                continue;
            // The layout's own lines go first, or the two owners would be added behind them. Both
            // lines are written even when the expense table has no row for them, then with zeros.
            group.linhas.clear();
            for (const QString &title : {ofTheTown, ofItsCompanies})
                group.linhas.push_back({.ente = title, .coluna = expenseOf(expense, {title})});
        }
    }
    return annexes;
}
