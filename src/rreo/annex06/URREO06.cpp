/*
 * Runs the primary result from its form: the goal is typed in a dialog, the lines are computed
 * from the databases, and the outcome goes to the report, two workbooks and the publisher's
 * records. computation() reads and updates the typed table first, then returns the heavy work as a
 * function with its own copies. That function returns its tables in the order of the enum below,
 * and the output methods pick them by those places, so the two must change together.
 */
#include "rreo/annex06/URREO06.h"

#include "annex/lines/in_thousands.h"
#include "entry/datasets/anx6_bim_dig.h"
#include "entry/parameters/ParameterForm.h"
#include "entry/typed/typed_annexes.h"
#include "frame/data/parameters.h"
#include "platform/base/messages.h"
#include "platform/data/cursor.h"
#include "platform/data/layout.h"
#include "rreo/annex06/outputs/publication.h"
#include "rreo/annex06/outputs/siconfi.h"
#include "rreo/annex06/outputs/tce_ma.h"
#include "rreo/annex06/primary_report.h"
#include "rreo/annex06/primary_result.h"

using namespace Qt::StringLiterals;

namespace {

// The places of the run's tables.
enum { lines, court, goal };

// Used both by goalOf and by the dialog's filter, so the row the user edits is the row the run
// reads.
const QString isGoal = u"CODRE = 'META'"_s;

// The typed table, its totals brought up to date.
Table computed(Table typed)
{
    // The function updates the table in place and answers with a text: an empty one means success,
    // any other ends the run as a ConversionError.
    const QString problem = computeTypedAnnex(TypedAnnex::PrimaryResult, typed);
    if (!problem.isEmpty())
        throw ConversionError(problem);
    return typed;
}

Table goalOf(const Table &typed)
{
    // Keeps the fields of the typed table, so that whole rows can be copied and EMP_BIM_1 is found
    // under the same name.
    Table only(typed.fields());
    Cursor goals(typed);
    goals.setFilter(isGoal);
    for (const int row : goals.rows())
        only.appendRow(typed.values(row));
    only.acceptChanges();
    return only;
}

Table typedTable(StoredDatasets &store)
{
    // Three cases: with nothing stored, or no rows, a new table is made; with rows but no goal
    // among them, withGoalLine supplies the table; otherwise the stored one is used as it is.
    const std::optional<Table> stored = store.LOAD_XML_DB(anx6BimDig, anx6BimDigFields());
    if (!stored || stored->isEmpty())
        return Cria_Tabela_Anx6_Bim_Dig(store);
    return goalOf(*stored).isEmpty() ? withGoalLine(store) : *stored;
}

bool isDefined(const Table &goals)
{
    // A goal of zero counts as not defined. The check for rows must come first, because the result
    // of firstRow() is dereferenced.
    return !goals.isEmpty() && goals.amount(*goals.firstRow(), u"EMP_BIM_1") != 0;
}

} // namespace

TFrmRREO06::TFrmRREO06(Tdm &dm, QWidget *parent)
    : AnnexForm(dm,
                {.number = 6,
                 .roman = u"VI"_s,
                 .subject = u"Demonstrativo do Resultado Primário"_s,
                 .publishedAs = u"Anexo 06 - Resultado Primário"_s,
                 .publisherFile = u"AN07-560.TXT"_s,
                 .courtLayout = u"ANEXO 30 TCE-PI"_s,
                 .ready = &TDMMS::FazAnexoVI,
                 .periods = bimestersPeriodsAndMonths(),
                 .readsPreviousYear = true,
                 .offersCommittedAsLiquidated = true},
                parent)
{
    addButton(u"BitBtn1"_s, u"&Parâmetros"_s, [this] { typeGoal(); });
}

void TFrmRREO06::typeGoal()
{
    // The form receives the whole typed table, but the filter shows the goal row alone and
    // EMP_BIM_1 is the one column to edit.
    ParameterForm(
        u"Meta Fiscal"_s,
        u"META DE RESULTADO PRIMÁRIO FIXADA NO ANEXO DE METAS FISCAIS DA LDO P/ O EXERCÍCIO DE REFERÊNCIA"_s,
        dm().store,
        {{.name = anx6BimDig,
          .stored = typedTable(dm().store),
          .rules = {.key = u"SEQ"_s},
          .columns = {{.field = u"EMP_BIM_1"_s,
                       .title = u"Informe o Valor Para  Meta  Fiscal"_s,
                       .width = 260,
                       .editable = true}},
          .filter = isGoal}},
        this)
        .exec();
}

Computation TFrmRREO06::computation(const AnnexRun &run)
{
    const RunPeriod &period = run.period;
    const Table typed = computed(typedTable(dm().store));
    const Table goals = goalOf(typed);
    // This only warns: the answer is not looked at, and the run goes on with the goal as it
    // stands.
    if (!isDefined(goals))
        messages().ask(
            {.text = u"Atenção o Valor da Meta Fiscal da LDO não foi definido!!!"_s, .icon = Icon::Warning});

    // A bimester ends in an even month, so one that ends in April gives 4 / 2 = 2. Other kinds of
    // period pass 0.
    const PrimaryResult::Input input{
        .year = {.DATA_INICIAL = period.first,
                 .DATA_FINAL = period.last,
                 .UF = run.UF,
                 .BIMESTRE = period.kind == RunPeriod::Kind::Bimester ? period.last.month() / 2 : 0,
                 .onlyReferencedDeductions = countsOnlyReferencedDeductions(dm().Conexao())},
        .typed = typed};
    // The captures are copies because the function runs after this method has returned, when its
    // locals are gone.
    return [run, input, goals](const RunDatabases &databases, Progress &progress) {
        const QString name = u"RREO_ANEXO06"_s;
        const PrimaryResult result(databases, input, progress);
        const Table forCourt = annex06::tceMaTable(result.booked(1), goals);
        AnnexResult all{{{result.lines(1), QStringList(run.period.storedName(name)) + run.exportCopies(name)},
                         {forCourt, {run.period.storedName(name + "_MA"_L1)}},
                         {goals, {}}}};
        // The court's table is in units here too. The lines are taken again from the same result
        // with a divisor of 1000, while the goal, which is typed and not computed, is converted by
        // itself.
        if (run.page.thousands)
            all.printed = {result.lines(1000), forCourt, inThousands(goals, {u"EMP_BIM_1"_s})};
        // The update starts from the stored table it is handed, brought to the current fields and
        // computed again. Only when there is none does it fall back on the table this run began
        // with.
        all.changes = {{anx6BimDig.chopped(4), [input](const std::optional<Table> &stored) {
                            return stored ? computed(withLayout(*stored, anx6BimDigFields())) : input.typed;
                        }}};
        return all;
    };
}

Report TFrmRREO06::report(const AnnexRun &run, const Tables &tables) const
{
    return primaryReport(tables[lines], tables[goal], run);
}

void TFrmRREO06::fillTreasuryWorkbook(const AnnexRun & /*run*/, const Tables &tables, const QString &path,
                                      const AtRow &atRow) const
{
    annex06::fillSiconfi(path, tables[lines], tables[goal], atRow);
}

void TFrmRREO06::fillCourtWorkbook(const AnnexRun &run, const Tables &tables, const QString &path,
                                   const AtRow &atRow) const
{
    constexpr int sheet = 7;
    fillSheet(path, sheet, annex06::tceMaCells(tables[court], run.page.source), atRow);
}

QStringList TFrmRREO06::publicationRecords(const AnnexRun &run, const Tables &tables) const
{
    return annex06::publicationRecords(tables[lines], run.period.first, run.period.last);
}
