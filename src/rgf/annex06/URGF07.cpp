/*
 * Gathers what other annexes have stored in a summary and makes the simplified statement of it.
 * The computation loads results, summaries and notes, stops if the notes object to a needed
 * result, and recalculates limits and shares against the revenue of the period. From this come
 * three versions of the statement: the full lines, the printed page and the lines for workbooks.
 * Warnings are given before the function that assembles the result is returned. The workbook
 * methods work on tables of that result, found by their place.
 */
#include "rgf/annex06/URGF07.h"

#include "annex/results/result_notes.h"
#include "frame/data/entity_kind.h"
#include "platform/base/messages.h"
#include "platform/ui/form_parts.h"
#include "rgf/annex06/annex06_report.h"
#include "rgf/annex06/outputs/siconfi.h"
#include "rgf/annex06/outputs/tce_ma.h"
#include "rgf/annex06/simplified_statement.h"
#include "rgf/form/required_rcl.h"
#include "rgf/form/rgf_deadline.h"
#include "rgf/limits/limit_grids.h"

#include <QGroupBox>
#include <QHBoxLayout>
#include <QRadioButton>

using namespace Qt::StringLiterals;

namespace {

// The places of the run's tables.
enum { statement, workbookLines };

// An annex and the subject that it writes into the summary of an entity.
struct Subject
{
    SummaryLine line;
    int annex;
    // Without the extension; gather adds ".XML" to look it up in the store.
    QString result;
    // Whose summary holds the subject; empty stands for the municipality's own.
    QString entity;
};

// The personnel expense of both powers is added up when the year closes.
bool tellsPersonnel(const AnnexRun &run)
{
    // A consolidated run in the middle of the year gives false here, so its personnel is neither
    // demanded nor printed.
    return run.entity != consolidatedTown || run.period.endsTheYear();
}

// What the statement of a period gathers. Chambers run two annexes alone, so that the consolidated town has
// the debts of the town. What is left unpaid is known when the year closes.
std::vector<Subject> dueSubjects(const AnnexRun &run, bool ofChamber)
{
    // The order here is the order in which the warning of nameMissing lists the annexes. When the
    // period does not close the year, a chamber has at most the personnel.
    std::vector<Subject> due;
    if (tellsPersonnel(run))
        due.push_back({summaryPersonnel, 1, u"RGF_ANEXO01"_s, run.entity});
    if (!ofChamber) {
        // Empty, because the debts of a consolidated run are looked for in the municipality's
        // summary, from which takeDebts copies them.
        const QString owing = run.entity == consolidatedTown ? QString() : run.entity;
        due.insert(due.end(), {{summaryNetDebt, 2, u"RGF_ANEXO02"_s, owing},
                               {summaryGuarantees, 3, u"RGF_ANEXO03_MA"_s, owing},
                               {summaryCreditOperations, 4, u"RGF_ANEXO04"_s, owing}});
    }
    if (run.period.endsTheYear())
        due.push_back({summaryUnpaidCommitments, 5, u"RGF_ANEXO05"_s, run.entity});
    return due;
}

// The statement of a period has no amounts of another one.
void requireResultsOf(const ResultNotes &notes, const AnnexRun &run, const std::vector<Subject> &due)
{
    std::vector<NeededResult> needed;
    needed.reserve(due.size());
    for (const Subject &subject : due)
        needed.push_back({.name = summaryPart(subject.entity, subject.line),
                          .annex = u"Anexo %1"_s.arg(subject.annex),
                          .entity = subject.entity});
    const QString others = notes.complaint(needed, resultOf(run));
    if (others.isEmpty())
        return;
    messages().ask({.text = others, .icon = Icon::Warning});
    // Leaves the computation before a result exists, so nothing of this run is handed on.
    throw Abort();
}

// The subjects, by GRUPO, that the annexes have told the summary, and those that no annex has told yet.
struct Groups
{
    QList<int> told;
    QList<int> missing;
};

// A consolidated annex 5 tells the municipality's own amounts, too, and is noted for the consolidated town.
bool isNoted(const ResultNotes &notes, const Subject &subject)
{
    return notes.has(summaryPart(subject.entity, subject.line)) ||
           (subject.line.GRUPO == summaryUnpaidCommitments.GRUPO && subject.entity.isEmpty() &&
            notes.has(summaryPart(consolidatedTown, subject.line)));
}

// What the annexes have told, as it was at one moment: a colleague may be running one of them.
struct Gathered
{
    QStringList results; // that there were by then
    // In the order of the names asked for: the run's entity in front and, in a consolidated run,
    // the municipality at the back.
    std::vector<std::optional<Table>> summaries;
    ResultNotes notes;
};

Gathered gather(StoredDatasets &store, const std::vector<Subject> &due, const QStringList &summaries)
{
    QStringList results; // first, since one that is stored later has a note
    for (const Subject &subject : due) {
        // Were the notes loaded before this check, a result stored in between would be found
        // without its note, and nameMissing would take it for one of an older version.
        if (store.XML_DB_EXISTE(subject.result + ".XML"_L1))
            results << subject.result;
    }
    auto [tables, notes] = loadNoted(store, summaries);
    return {results, tables, notes};
}

// Names the annexes that were never run for their entity. Older versions kept no notes.
Groups nameMissing(const Gathered &gathered, const Table &lines, const std::vector<Subject> &due)
{
    Groups groups;
    QStringList annexes;
    for (const Subject &subject : due) {
        // Needs a row for each due subject, as value() throws without one. The personnel lines are
        // removed beforehand only when personnel is not due, so the two conditions have to stay
        // the same.
        const int row = summaryRow(lines, subject.line).value();
        const bool isOld = gathered.results.contains(subject.result) && !gathered.notes.has(subject.result);
        // A subject counts as told by an old result without a note, by a note, or by an amount. So
        // a 0 with a note is a true 0, while a 0 with neither note nor old result is reported as
        // missing.
        if (isOld || isNoted(gathered.notes, subject) || lines.amount(row, u"VALOR01") != 0 ||
            lines.amount(row, u"VALOR02") != 0) {
            groups.told << subject.line.GRUPO;
        } else {
            groups.missing << subject.line.GRUPO;
            annexes << u"Anexo %1"_s.arg(subject.annex);
        }
    }
    // This is a warning and no stop: the run goes on, and the missing groups decide what is
    // printed as not computed and what is withheld.
    if (!annexes.isEmpty()) {
        const QString text = u"Estes anexos do RGF ainda não foram calculados para a entidade:\r\r%1\r\rO "
                             "demonstrativo mostra \"-\" no lugar dos seus valores, que não são escritos em "
                             "planilhas. Para o arquivo do Tribunal de Contas, imprima-o novamente depois de "
                             "calculá-los."_s;
        messages().ask({.text = text.arg(annexes.join(u'\r')), .icon = Icon::Warning});
    }
    return groups;
}

} // namespace

TFrmRGF07::TFrmRGF07(Tdm &dm, QWidget *parent)
    : AnnexForm(
          dm,
          {.family = fiscalManagement,
           .number = 6,
           .roman = u"VI"_s,
           .subject = u"Demonstrativo Simplificado do Relatório de Gestão Fiscal"_s,
           .publishedAs = u"Anexo 06 - Demonstr. Simplificado do Relatório de Gestão Fiscal"_s,
           .courtLayout = u"ANEXO 43 TCE-PI"_s,
           .ready = &TDMMS::FazAnexoVII,
           .periods = quadrimestersAndSemesters(),
           .countsChosenEntity = true,
           .notice = u"ATENÇÃO: \n\nAs informações deste relatório são calculadas a partir dos Anexos I ao "
                     "VI  RGF.\nCaso haja divergências nos valores recalcule os Anexos RGF para o periodo "
                     "desejado.\n\n"_s +
                     rgfDeadline},
          parent)
    , opConsolidado(named<QRadioButton>(u"opConsolidado"_s, u"Consolidado"_s))
    , opEntidade(named<QRadioButton>(u"opEntidade"_s, u"Por Entidade"_s))
{
    setObjectName(u"FrmRGF07"_s); // by which the export drivers know it
    // Both buttons are made in the initializers above, which entitiesBox relies on when it lays
    // them out.
    addPart(entitiesBox());
}

QWidget *TFrmRGF07::entitiesBox()
{
    auto *box = new QGroupBox(u"Como Gerar os Anexos Citados Acima?"_s);
    auto *layout = new QHBoxLayout(box);
    layout->addWidget(opConsolidado);
    layout->addWidget(opEntidade);
    // The default, so countedEntity follows the base form until the user chooses otherwise.
    opEntidade->setChecked(true);
    return box;
}

// Only the town has somebody to be consolidated with.
QString TFrmRGF07::countedEntity(const RunPeriod &period) const
{
    // With an entity selected, or in a database that is not a municipality's, the consolidated
    // choice gives way to what the base form counts.
    const bool ofTown = dm().ENTIDADE_SELECIONADA.isEmpty() && isMunicipality(dm().Conexao());
    return opConsolidado->isChecked() && ofTown ? consolidatedTown : AnnexForm::countedEntity(period);
}

Computation TFrmRGF07::computation(const AnnexRun &run)
{
    Connection &year = dm().Conexao();
    const QString ownEntity = year.value(u"SELECT FIRST 1 EMPRESA FROM CADCLI"_s).toString();
    // Kept for fillCourtWorkbook, which therefore needs a computation before it. The sheet follows
    // the installation's entity, while ofChamber below follows the selected one.
    m_courtSheet = isChamber(year, ownEntity) ? 5 : 8;

    const bool ofChamber = isLegislativeInMenus(year, dm().ENTIDADE_SELECIONADA);
    const std::vector<Subject> due = dueSubjects(run, ofChamber);
    const bool consolidated = run.entity == consolidatedTown;
    QStringList summaries{summaryName(run.entity)};
    if (consolidated)
        summaries << summaryName({});
    const Gathered gathered = gather(dm().store, due, summaries);
    requireResultsOf(gathered.notes, run, due);
    const double RCL = requiredRcl(dm(), run).chosen();
    // The number of closing months is the ordinal of the period, as periodLabel prints it, and
    // picks the percentage that applies.
    const double guarantees =
        limitsOf(guaranteeLimits(dm(), run.period)).senate[run.period.closingMonths().size()];
    // A change is a function of the stored table and no finished table: it is applied here to the
    // gathered copy and goes on in result.changes.
    const StoredChange compared = comparedWith(run.entity, RCL, guarantees);
    Table summary = compared.change(gathered.summaries.front());
    // The municipality's summary is first held against the same revenue, since takeDebts copies
    // the shares as they are. This reaches the statement but not the change in result.changes.
    if (consolidated)
        takeDebts(summary, comparedWith({}, RCL, guarantees).change(gathered.summaries.back()));
    if (!tellsPersonnel(run))
        removeSubject(summary, summaryPersonnel.GRUPO);
    const Table lines = simplifiedStatement(summary, ofChamber);
    const Groups groups = nameMissing(gathered, lines, due);
    const Table printed = printedStatement(lines, groups.missing, run.page.thousands);
    // Captured by value, since the function runs after the locals of this call are gone. It holds
    // no pointer to the form.
    return [run, compared, lines, printed, consolidated, told = toldLines(lines, groups.told),
            isLookAhead = !groups.missing.isEmpty()](const RunDatabases &databases, Progress &) {
        AnnexResult result;
        // The order must match the enum of places: the statement first, the workbook lines second.
        // A table for a court goes behind them.
        result.tables = {{lines, {u"RGF_ANEXO07_SICONFI"_s}}, {told, {}}};
        // With a subject missing, the court results are named as withheld and not made from a
        // statement that has gaps.
        if (isLookAhead) {
            result.withheld = {u"RGF_ANEXO07_MA"_s, u"RGF_ANEXO07_SIGAP"_s,
                               run.period.stamp + u"_RGF_ANEXO07_SIGAP"_s};
        } else {
            result.tables[statement].names += run.sigapCopy(u"RGF_ANEXO07_SIGAP"_s);
            if (run.forTceMs)
                result.tables[statement].names << u"RGF_ANEXO07_SIGAP"_s;
            // The court of Mato Grosso do Sul gets its own totals in a copy, so the statement in
            // the first place keeps the amounts of the annexes.
            result.tables.push_back(
                {run.forTceMs ? withCourtTotals(lines, databases.year, consolidated) : lines,
                 {u"RGF_ANEXO07_MA"_s}});
        }
        result.printed = {printed};
        result.changes = {compared};
        return result;
    };
}

Report TFrmRGF07::report(const AnnexRun &run, const Tables &tables) const
{
    return simplifiedReport(tables[statement], run.entity == consolidatedTown, run);
}

QString TFrmRGF07::periodLabel(const RunPeriod &period) const
{
    // A second quadrimester that ends in 2024 gives "PERIODO: ATÉ O 2º QUADRIMESTRE DE 2024".
    const QString kind = period.kind == RunPeriod::Kind::Semester ? u"SEMESTRE"_s : u"QUADRIMESTRE"_s;
    return u"PERIODO: ATÉ O %1º %2 DE %3"_s.arg(period.closingMonths().size())
        .arg(kind)
        .arg(period.last.year());
}

void TFrmRGF07::fillTreasuryWorkbook(const AnnexRun &, const Tables &tables, const QString &path,
                                     const AtRow &atRow) const
{
    // Takes the told lines and not the full statement, so the cells of a missing subject are left
    // alone.
    fillSheet(path, u"RGF-Anexo 06"_s, rgf06::siconfiCells(tables[workbookLines]), atRow);
}

void TFrmRGF07::fillCourtWorkbook(const AnnexRun &run, const Tables &tables, const QString &path,
                                  const AtRow &atRow) const
{
    // The sheet is the one that the last computation chose.
    fillSheet(path, m_courtSheet, rgf06::tceMaCells(tables[workbookLines], run, above50Thousand), atRow);
}
