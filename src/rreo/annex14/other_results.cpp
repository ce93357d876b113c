/*
 * Fetches the stored results that the summary draws on, or refuses the run. The tables are loaded
 * together with their notes, then checked in turn: the needed ones must exist, net revenue must
 * not be zero for the period, education must be there, and the notes must suit the wanted run. A
 * failed check shows its text and throws Abort. A caller that gets results back can thus count on
 * the needed tables and education, but has to test for the optional ones and the sale of assets.
 */
#include "rreo/annex14/other_results.h"

#include "platform/base/messages.h"
#include "platform/data/cursor.h"

using namespace Qt::StringLiterals;

namespace {

struct Needed
{
    QStringView name;
    QStringView missing;
};

constexpr QStringView netRevenueTotals = u"RREO_ANEXO03_TOT";

// The checks follow this order, so the first lacking table is the one that is reported.
constexpr Needed needed[] = {
    {u"RREO_ANEXO01_REC", u"Arquivo referente ao Balanço Orçamentário da Receita não encontrado! Recalcule o "
                          "Anexo 1 referente ao periodo em questão!"},
    {u"RREO_ANEXO01_DES", u"Arquivo referente ao Balanço Orçamentário da Despesa não encontrado! Recalcule o "
                          "Anexo 1 referente ao periodo em questão!"},
    {netRevenueTotals, u"Arquivo referente a RCL não foi encontrado! Recalcule o anexo 3 referente ao "
                       "periodo em questão!"},
    {u"RREO_ANEXO04", u"Arquivo referente as Receitas e Despesas Previdênciárias não foi encontrado! "
                      "Recalcule o Anexo 4 referente ao periodo em questão!"},
    {u"RREO_ANEXO05_AUX", u"Arquivo referente ao Resultado Nominal não foi encontrado! Recalcule o Anexo 5 "
                          "referente ao periodo em questão!"},
    {u"RREO_ANEXO06", u"Arquivo referente ao Resultado Primário não foi encontrado! Recalcule o Anexo 6 "
                      "referente ao periodo em questão!"},
    {u"RREO_ANEXO07", u"Arquivo referente aos Restos a Pagar por Poder e Órgâo não foi encontrado! Recalcule "
                      "o Anexo 7 referente ao periodo em questão!"},
    {u"RREO_ANEXO09_R", u"Arquivo referente as Receitas de Operação de Crédito não foi encontrado! Recalcule "
                        "o Anexo 9 referente ao periodo em questão!"},
    {u"RREO_ANEXO09_D", u"Arquivo referente as Despesas de Capital não foi encontrado! Recalcule o Anexo 9 "
                        "referente ao periodo em questão!"},
    {u"RREO_ANEXO12_AUX", u"Arquivo referente a Receita de Impostos e das Despesas Próprias com Saúde não "
                          "foi encontrado! Recalcule o Anexo 12 referente ao periodo em questão!"},
};

// Typed targets and the projection of the pension system: not every town has them.
constexpr QStringView optional[] = {u"RREO_ANEXO05_METAFISCAL", u"RREO_ANEXO06_BIM_DIG", u"RREO_ANEXO10"};
// Not among the needed ones, because its absence is no reason to refuse: the caller can compute
// it.
constexpr QStringView soldAssets = u"RREO_ANEXO11";
// Checked apart from the needed ones, because its message names the ordinance and cannot be a
// constant.
constexpr QStringView education = u"RREO_ANEXO08_MDE";

struct Stored
{
    OtherResults results; // those that there are
    ResultNotes notes;
};

Stored storedResults(StoredDatasets &store)
{
    QStringList names{education.toString(), soldAssets.toString()};
    for (const Needed &result : needed)
        names << result.name.toString();
    for (const QStringView name : optional)
        names << name.toString();
    const auto [tables, notes] = loadNoted(store, names);
    Stored stored{{}, notes};
    // The tables come in the order of the names, so the same index pairs them. One that is not
    // stored gets no entry, which lets contains tell whether it is there.
    for (std::size_t i = 0; i < tables.size(); ++i) {
        if (tables[i])
            stored.results.insert(names[static_cast<qsizetype>(i)], *tables[i]);
    }
    return stored;
}

NeededResult neededResult(QStringView name)
{
    // The two digits after RREO_ANEXO give the annex: RREO_ANEXO05_AUX becomes "Anexo 5". A name
    // must therefore have at least twelve characters.
    return {name.toString(), u"Anexo %1"_s.arg(name.sliced(u"RREO_ANEXO"_s.size(), 2).toInt())};
}

// Shows the texts one after another and never returns, so code after a refusal can rely on the
// check having passed.
[[noreturn]] void refuse(const QStringList &texts)
{
    for (const QString &text : texts)
        messages().ask({.text = text, .icon = Icon::Warning});
    throw Abort();
}

} // namespace

// For the second bimester of 2016 this reads BIM2 in the line whose ANO is 2016. A lacking column
// or year gives 0, just like a stored zero, and callers take either to mean that the revenue is
// not there.
double netRevenueOf(const Table &totals, int exercise, int bimester)
{
    const QString column = u"BIM"_s + QString::number(bimester);
    Cursor years(totals);
    return totals.has(column) && years.locate(u"ANO"_s, {exercise}) ? years.amount(column) : 0;
}

OtherResults resultsOfOtherAnnexes(StoredDatasets &store, const ResultOf &wanted, const QString &ordinance)
{
    auto [results, notes] = storedResults(store);
    for (const Needed &result : needed) {
        if (!results.contains(result.name.toString()))
            refuse({result.missing.toString()});
        // For net revenue it is not enough that the table exists, since the bimester wanted may
        // still be empty in it. The check above has to come first, so that the lookup finds an
        // entry.
        if (result.name == netRevenueTotals &&
            netRevenueOf(results[result.name.toString()], wanted.lastDay.year(),
                         wanted.lastDay.month() / 2) == 0)
            refuse({u"Não foi Encontrado Valores da RCL para a referência Selecionada! Recalcule o anexo 3 "
                    "referente ao periodo em questão!"_s});
    }
    if (!results.contains(education.toString()))
        refuse({u"Atenção : Calcule o Anexo 08 da Portaria %1 para Esse Periodo"_s.arg(ordinance),
                u"Calculo cancelado"_s});

    // These results must belong to the wanted run. The sale of assets is left out, because a
    // misfit there only drops it further down.
    std::vector<NeededResult> ofTheRun{neededResult(education)};
    for (const Needed &result : needed) {
        if (result.name != netRevenueTotals) // it has a column for each period
            ofTheRun.push_back(neededResult(result.name));
    }
    const QString others = notes.complaint(ofTheRun, wanted);
    if (!others.isEmpty())
        refuse({others});

    // A run to April drops even a sale of assets that fits; one to December keeps it only if its
    // note fits. The caller sees that it is lacking and computes it afresh.
    if (wanted.lastDay.month() != 12 || !notes.fits(neededResult(soldAssets), wanted))
        results.remove(soldAssets.toString());
    return results;
}
