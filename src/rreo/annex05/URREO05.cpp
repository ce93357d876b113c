/*
 * Runs RREO annex 5, the nominal result, from the button that edits the fiscal target to the
 * tables that the outputs read. The constructor describes the annex to AnnexForm, computation()
 * returns a task that builds the tables, and the report and export methods read them back by the
 * places lines, court and target. Because they index by that enum, the order in which
 * computation() fills the result must match it. The target is read before the task is built, so
 * the outputs of one run share the same figure.
 */
#include "rreo/annex05/URREO05.h"

#include "annex/lines/in_thousands.h"
#include "entry/parameters/ParameterForm.h"
#include "platform/base/messages.h"
#include "rreo/annex05/fiscal_target.h"
#include "rreo/annex05/nominal_report.h"
#include "rreo/annex05/outputs/publication.h"
#include "rreo/annex05/outputs/siconfi.h"
#include "rreo/annex05/outputs/tce_ma.h"
#include "rreo/annex05/uRREO_ANX5.h"

using namespace Qt::StringLiterals;

namespace {

// The places of the run's tables.
enum { lines, court, target };

// item, title, heading, of the pension fund, owned
constexpr AccountLine accounts[] = {
    {u"RREO05", 1, u"DÍVIDA CONSOLIDADA (I)", false, false},
    {u"RREO05", 2, u"DEDUÇÕES (II)", true, false},
    {u"RREO05", 3, u"   DISPONIBILIDADE DE CAIXA BRUTA", false, false, true},
    {u"RREO05", 4, u"   DEMAIS HAVERES FINANCEIROS", false, false, true},
    {u"RREO05", 5, u"   (-) RESTOS A PAGAR PROCESSADOS (EXCETO PRECATÓRIOS)", false, false},
    {u"RREO05", 7, u"RECEITA DE PRIVATIZAÇÕES (IV)", false, false},
    {u"RREO05", 8, u"PASSIVOS RECONHECIDOS (V)", false, false},
    {u"RREO05", 10, u"==========================================================", true, false},
    {u"RREO05", 19, u"DÍVIDA CONSOLIDADA PREVIDENCIÁRIA (VII)", true, true},
    {u"RREO05", 20, u"   PASSIVO ATUARIAL", false, true},
    {u"RREO05", 21, u"   DEMAIS DÍVIDAS", false, true},
    {u"RREO05", 23, u"DEDUÇÕES (VIII)", true, true},
    {u"RREO05", 24, u"   DISPONIBILIDADE DE CAIXA BRUTA", false, true, true},
    {u"RREO05", 25, u"   INVESTIMENTOS", false, true, true},
    {u"RREO05", 26, u"   DEMAIS HAVERES FINANCEIROS", false, true, true},
    {u"RREO05", 27, u"   (-) RESTOS A PAGAR PROCESSADOS", false, true},
    {u"RREO05", 29, u"PASSIVOS RECONHECIDOS (X)", false, true},
};

// typeTarget() and computation() both take the name from here, so that the form edits the dataset
// the run reads. typeTarget() sets nothing but the kind of the period, so the name must not come
// to depend on dates.
QString targetName(const RunPeriod &period)
{
    return period.storedName(u"RREO_ANEXO05_METAFISCAL"_s) + ".XML"_L1;
}

// The names under which the one table of lines is stored: its own, the one with _AUX and those of
// the export copies.
QStringList namesOf(const AnnexRun &run)
{
    const RunPeriod &period = run.period;
    return QStringList{period.storedName(u"RREO_ANEXO05"_s), period.storedName(u"RREO_ANEXO05_AUX"_s)} +
           run.exportCopies(u"RREO_ANEXO05"_s);
}

} // namespace

TFrmRREO05::TFrmRREO05(Tdm &dm, QWidget *parent)
    : AnnexForm(dm,
                {.number = 5,
                 .roman = u"V"_s,
                 .subject = u"Resultado Nominal"_s,
                 .publishedAs = u"Anexo 05 - Resultado Nominal"_s,
                 .publisherFile = u"AN06-560.TXT"_s,
                 .courtLayout = u"ANEXO 29 TCE-PI"_s,
                 .ready = &TDMMS::FazAnexoV,
                 .periods = bimestersPeriodsAndMonths(),
                 .publishesMonths = true,
                 .publishesFreePeriods = true},
                parent)
{
    addButton(u"BitBtn1"_s, u"&Parâmetros"_s, [this] { typeTarget(); });
    // Item numbers in accounts are line numbers of nominalLines(), except 10, which is a separator
    // here. A line marked chosenAccounts there needs an entry in this list, and the five entries
    // marked as owned are the lines of isOwned(), so these lists change together.
    addAccountsButton({std::begin(accounts), std::end(accounts)});
}

// fiscalTarget() creates a missing dataset before the form opens, so there is a row to edit. NOME
// identifies the row, and VALOR is the one column offered.
void TFrmRREO05::typeTarget()
{
    const QString name = targetName({.kind = periods().shown()});
    ParameterForm(
        u"Meta Fiscal"_s,
        u"META DE RESULTADO NOMINAL FIXADA NO ANEXO DE METAS FISCAIS DA LDO P/ O EXERCÍCIO DE REFERÊNCIA"_s,
        dm().store,
        {{.name = name,
          .stored = fiscalTarget(dm().store, name),
          .rules = {.key = u"NOME"_s},
          .columns = {{.field = u"VALOR"_s, .title = u"Valor Corrente"_s, .width = 200, .editable = true}}}},
        this)
        .exec();
}

Computation TFrmRREO05::computation(const AnnexRun &run)
{
    const RunPeriod &period = run.period;
    const Table target = fiscalTarget(dm().store, targetName(period));
    // fiscalTarget() returns at least one row, so firstRow() can be dereferenced. The answer to
    // the warning is not looked at: the run goes on with a target of 0.
    if (target.amount(*target.firstRow(), u"VALOR") == 0)
        messages().ask({.text = u"Atenção : Meta de Resultado Nominal ainda não definida ou igual a Zero. "
                                "Verifique!!!"_s,
                        .icon = Icon::Warning});

    const TRREO_ANX5::Input input{.DATA_INI_NOMINAL = period.first,
                                  .DATA_FIM_NOMINAL = period.last,
                                  .UF_NOMINAL = run.UF,
                                  .BIM = period.text.left(1)};
    // Captures copies, not references, because the task is carried out after this method has
    // returned. It uses no member of the form.
    return [run, input, target](const RunDatabases &databases, Progress &progress) {
        const TRREO_ANX5 result(databases.year, input, progress);
        const Table lines = result.GeraQuadro(1);
        const Table court = annex05::tceMaTable(lines, target);
        // In the order of the enum. The target has no names to be stored under, as fiscalTarget()
        // has stored it already.
        AnnexResult all{
            {{lines, namesOf(run)}, {court, {run.period.storedName(u"RREO_ANEXO05_MA"_s)}}, {target, {}}}};
        // Keeps the same three places. The lines are generated again with 1000 and the target's
        // VALOR is converted, while court goes in unscaled because report() does not read it.
        if (run.page.thousands)
            all.printed = {result.GeraQuadro(1000), court, inThousands(target, {u"VALOR"_s})};
        return all;
    };
}

Report TFrmRREO05::report(const AnnexRun &run, const Tables &tables) const
{
    return nominalReport(tables[lines], tables[target], run);
}

void TFrmRREO05::fillTreasuryWorkbook(const AnnexRun & /*run*/, const Tables &tables, const QString &path,
                                      const AtRow &atRow) const
{
    fillSheet(path, u"RREO-Anexo 05"_s, annex05::siconfiCells(tables[lines], tables[target]), atRow);
}

// Reads the court table, whose LINHA already is the row on the sheet, and not the lines
// themselves.
void TFrmRREO05::fillCourtWorkbook(const AnnexRun & /*run*/, const Tables &tables, const QString &path,
                                   const AtRow &atRow) const
{
    constexpr int sheet = 6;
    fillSheet(path, sheet, annex05::tceMaCells(tables[court]), atRow);
}

QStringList TFrmRREO05::publicationRecords(const AnnexRun &run, const Tables &tables) const
{
    return annex05::publicationRecords(tables[lines], tables[target], run.period.last);
}
