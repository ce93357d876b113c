/*
 * Runs annex 11 from the window: it collects the state, the last day and the chosen fund links,
 * and hands back a job that computes the table from the year's database. That table then goes to
 * the printed page, the workbooks and the publisher's records. The fund links are edited in a
 * window of their own and reach a run through the store, so a change counts from the next
 * computation on.
 */
#include "rreo/annex11/URREO11.h"

#include "entry/lookups/TFrmPesquisaVinculo.h"
#include "entry/parameters/ParameterForm.h"
#include "frame/routines/calendar.h"
#include "rreo/annex11/annex11_report.h"
#include "rreo/annex11/outputs/publication.h"
#include "rreo/annex11/outputs/siconfi.h"
#include "rreo/annex11/outputs/tce_ma.h"
#include "rreo/annex11/uRREO_ANX11_REC_DES.h"

#include <QPushButton>

using namespace Qt::StringLiterals;

namespace {

PeriodChoice yearsPeriodsAndMonths()
{
    // The message below goes to the last kind, so months() has to stay at the end of the list.
    PeriodChoice choice{.kinds = {wholeYear(), freePeriods(), months()}, .states = {u"RS"_s, u"PI"_s}};
    choice.kinds.back().missing = u"Especifique o mês de referência!"_s;
    return choice;
}

} // namespace

TFrmRREO11::TFrmRREO11(Tdm &dm, QWidget *parent)
    : AnnexForm(dm,
                {.number = 11,
                 .roman = u"XI"_s,
                 .subject = u"Rec. Alienação de Ativos e Aplic. Recur."_s,
                 .publishedAs = u"Anexo 11 - Receita de Alienação de Ativos e Aplicação de Recursos"_s,
                 .publisherFile = u"AN14-560.TXT"_s,
                 .courtLayout = u"ANEXO 34 TCE-PI"_s,
                 .ready = &TDMMS::FazAnexoXI,
                 .periods = yearsPeriodsAndMonths(),
                 .offersTceMs = true},
                parent)
{
    // Hidden for the same state in which the computation ignores stored links and takes the usual
    // ones.
    addButton(u"BitBtn1"_s, u"&Parâmetros..."_s, [this] {
        chooseLinks();
    })->setHidden(state() == "SP"_L1); // its court says which links count
}

void TFrmRREO11::chooseLinks()
{
    // No stored dataset and an empty one differ: without one the window proposes the usual links,
    // while an emptied list is shown empty and means that no expense counts.
    const std::optional<Table> stored =
        dm().store.LOAD_XML_DB(disposal::chosenLinks, disposal::chosenLinksFields());
    ParameterForm(
        u"Vínculos da Alienação de Ativos"_s,
        u"Informe os vínculos cuja despesa é paga com a receita de alienação. O começo do grupo "
        "basta: \"12\" sem código vale para todos os grupos que começam com 12. Com a lista vazia "
        "nenhuma despesa é considerada."_s,
        dm().store,
        {{.name = disposal::chosenLinks,
          .stored = stored.value_or(disposal::usualLinks()),
          .rules = {.key = u"VINGRUPO;VINCODIGO"_s},
          .columns = {{.field = u"VINGRUPO"_s, .title = u"GRUPO"_s, .width = 200, .editable = true},
                      {.field = u"VINCODIGO"_s, .title = u"CÓDIGO"_s, .width = 200, .editable = true}},
          .newRow = [this] { return lookUpLink(); }}},
        this)
        .exec();
}

QVariantMap TFrmRREO11::lookUpLink()
{
    TFrmPesquisaVinculo lookup(dm(), this);
    // A cancelled search gives an empty map, without either field.
    if (lookup.exec() != QDialog::Accepted)
        return {};
    return {{u"VINGRUPO"_s, lookup.cdsLocVinculo.text(u"VINGRUPO")},
            {u"VINCODIGO"_s, lookup.cdsLocVinculo.text(u"VINCODIGO")}};
}

Computation TFrmRREO11::computation(const AnnexRun &run)
{
    // The links are read from the store now, and the job below holds copies of run and input. It
    // therefore needs nothing of the form when it is called with its databases.
    const TRREO_ANX11_REC_DES::Input input{
        .UF = run.UF,
        .DATA_FINAL = run.period.last,
        .chosenLinks = dm().store.LOAD_XML_DB(disposal::chosenLinks, disposal::chosenLinksFields())};
    return [run, input](const RunDatabases &databases, Progress &progress) {
        const TRREO_ANX11_REC_DES disposal(databases.year, input, progress);
        const QString name = u"RREO_ANEXO11"_s;
        QStringList names{run.period.storedName(name)};
        // The same table is stored a second time, under a name made of the period's stamp and
        // "_RREO_ANEXO11_SIGAP".
        if (run.UF == "RO"_L1) // its court reads it after any run
            names << run.period.stamp + u'_' + name + "_SIGAP"_L1;
        AnnexResult result{{{disposal.GeraQuadro(), names}}};
        // Thousands are computed as a table of their own for the page, so the stored one keeps its
        // full amounts. The database isn't read again, as the sums are already in disposal.
        if (run.page.thousands)
            result.printed = {disposal.GeraQuadro(1000)};
        return result;
    };
}

Report TFrmRREO11::report(const AnnexRun &run, const Tables &tables) const
{
    // computation makes one table, with all three blocks in it, so the first is the whole annex
    // here and in the exports.
    return assetDisposalReport(tables.front(), run);
}

QString TFrmRREO11::periodLabel(const RunPeriod &period) const
{
    const QString year = QString::number(period.last.year()) + u" - "_s;
    // A free period needs both ends: one from March to June 2023 gives "2023 - ", the name of
    // month 3, " a " and the last month.
    if (period.kind == RunPeriod::Kind::Free)
        return year + NomeMes(QString::number(period.first.month())) + u" a "_s + period.lastMonth();
    return year + period.months();
}

void TFrmRREO11::fillTreasuryWorkbook(const AnnexRun & /*run*/, const Tables &tables, const QString &path,
                                      const AtRow &atRow) const
{
    fillSheet(path, u"RREO-Anexo 11"_s, annex11::siconfiCells(tables.front()), atRow);
}

void TFrmRREO11::fillCourtWorkbook(const AnnexRun &run, const Tables &tables, const QString &path,
                                   const AtRow &atRow) const
{
    constexpr int sheet = 13;
    fillSheet(path, sheet, annex11::tceMaCells(tables.front(), run.page.source), atRow);
}

QStringList TFrmRREO11::publicationRecords(const AnnexRun &run, const Tables &tables) const
{
    // A month is told with all months before it.
    const QDate newYear(run.period.last.year(), 1, 1);
    // The start also decides whether the records carry the initial budget. A free period that
    // begins in March leaves it at 0, while the other kinds start on 1 January and tell it.
    const bool isFree = run.period.kind == RunPeriod::Kind::Free;
    return annex11::publicationRecords(tables.front(), isFree ? run.period.first : newYear, run.period.last);
}
