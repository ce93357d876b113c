/*
 * Ties the credit operations to the annex form. computation gets the revenue and the typed
 * operations first, then returns the work that reads the year's database and builds the table,
 * once more in thousands where the page asks for it. It is the run's one table, so the report,
 * both workbooks and the publisher's records take it from the front.
 */
#include "rgf/annex04/URGF04.h"

#include "annex/lines/build_lines.h"
#include "platform/workbook/workbook.h"
#include "rgf/annex04/annex04_report.h"
#include "rgf/annex04/credit_lines.h"
#include "rgf/annex04/outputs/publication.h"
#include "rgf/annex04/outputs/siconfi.h"
#include "rgf/annex04/outputs/tce_ma.h"
#include "rgf/annex04/uRGF_ANX4.h"
#include "rgf/form/limit_editors.h"
#include "rgf/form/required_rcl.h"
#include "rgf/form/rgf_deadline.h"
#include "rgf/limits/limit_grids.h"
#include "rgf/summary/rgf_summary.h"

using namespace Qt::StringLiterals;

namespace {

// The user chooses accounts for the operations that sum any; the others are headings among them.
std::vector<AccountLine> accountLines()
{
    std::vector<AccountLine> accounts;
    for (const ReportLine &line : creditLines()) {
        // The last value is true where the line has no condition of its own, which is what marks
        // it as a heading. Lines outside creditOperations aren't offered.
        if (line.group == creditOperations)
            accounts.push_back(
                {u"RGF04", static_cast<double>(line.number), line.title, line.condition.isEmpty()});
    }
    return accounts;
}

StoredChange summaryOf(const Table &credit, const AnnexRun &run)
{
    // PERIODO is read unless another column is named: the operations are summarised by ACUMULADO,
    // the advances and both limits by the period.
    const auto amountOf = [&credit](int line, QStringView column = u"PERIODO") {
        return credit.amount(placeOfLine(credit, u"ORDEM"_s, line), column);
    };
    return summaryChange(run.entity, {{summaryCreditOperations, amountOf(1, u"ACUMULADO"), 0},
                                      {summaryRevenueAdvances, amountOf(80)},
                                      {summaryCreditOperationsLimit, amountOf(60)},
                                      {summaryRevenueAdvancesLimit, amountOf(90)}});
}

} // namespace

TFrmRGF04::TFrmRGF04(Tdm &dm, QWidget *parent)
    : AnnexForm(dm,
                {.family = fiscalManagement,
                 .number = 4,
                 .roman = u"IV"_s,
                 .subject = u"Demonstrativo das Operações de Crédito"_s,
                 .publishedAs = u"Anexo 04 - Operações de Crédito"_s,
                 .publisherFile = u"AN04-559.TXT"_s,
                 .courtLayout = u"ANEXO 40 TCE-PI"_s,
                 .ready = &TDMMS::FazAnexoIV,
                 .periods = creditPeriods(),
                 .countsChosenEntity = true,
                 .notice = rgfDeadline},
                parent)
{
    // The lambda asks for the shown period when the button is pressed, so a period chosen after
    // the form was built is the one edited.
    addButton(u"BitBtn3"_s, u"&Parâmetros..."_s,
              [this] { editCreditOperations(this->dm(), periods().shown(), this); });
    addAccountsButton(accountLines());
}

Computation TFrmRGF04::computation(const AnnexRun &run)
{
    // Gathered before the work is returned and captured by value. One revenue is enough here, that
    // of the run's own period, where annex 3 needs one for each column.
    const CreditInput input{.period = run.period,
                            .RCL = requiredRcl(dm(), run).chosen(),
                            .typed = typedOperations(typedCreditOperations(dm()), run.period),
                            .entity = run.entity};
    return [run, input](const RunDatabases &databases, Progress &) {
        const LineSums sums = TRGF_ANX4::read(databases.year, input);
        const Table stored = TRGF_ANX4::GeraQuadro(sums, input);
        AnnexResult result;
        result.tables = {
            {stored, QStringList{u"RGF_ANEXO04"_s, u"ANX04RGF_P462"_s, u"ANX04RGF_P462_SICONFI"_s} +
                         run.sigapCopy(u"RGF_ANEXO04_SIGAP"_s)}};
        // Built from the same sums with another divisor, so the database is read once for both
        // units.
        if (run.page.thousands)
            result.printed = {TRGF_ANX4::GeraQuadro(sums, input, 1000)};
        // stored is in whole units whatever the page shows, and so is the summary.
        result.changes = {summaryOf(stored, run)};
        return result;
    };
}

Report TFrmRGF04::report(const AnnexRun &run, const Tables &tables) const
{
    return creditReport(tables.front(), run);
}

void TFrmRGF04::fillTreasuryWorkbook(const AnnexRun &, const Tables &tables, const QString &path,
                                     const AtRow &atRow) const
{
    // Opened here rather than through fillSheet, because completeSiconfiSheet still works on the
    // same open workbook after the cells are written. The sheet has to be selected before applyTo,
    // which is given the workbook and no sheet.
    const auto workbook = openWorkbook(path);
    workbook->show();
    workbook->select(u"RGF-Anexo 04"_s);
    rgf04::siconfiCells(tables.front()).applyTo(*workbook, atRow);
    rgf04::completeSiconfiSheet(*workbook);
}

void TFrmRGF04::fillCourtWorkbook(const AnnexRun &run, const Tables &tables, const QString &path,
                                  const AtRow &atRow) const
{
    // The court's sheet is found by number, the Treasury's by name.
    constexpr int sheet = 6;
    fillSheet(path, sheet, rgf04::tceMaCells(tables.front(), run), atRow);
}

QStringList TFrmRGF04::publicationRecords(const AnnexRun &run, const Tables &tables) const
{
    return rgf04::publicationRecords(tables.front(), run.period);
}
