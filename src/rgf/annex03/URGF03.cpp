/*
 * Ties the guarantees to the annex form. computation gets the limit grid and the revenue first,
 * then returns the work that reads the journals and builds the tables. The later methods are
 * handed these tables and turn them into the report, the two workbooks and the publisher's
 * records, without reading the journals again.
 */
#include "rgf/annex03/URGF03.h"

#include "annex/lines/build_lines.h"
#include "rgf/annex03/annex03_report.h"
#include "rgf/annex03/outputs/publication.h"
#include "rgf/annex03/outputs/siconfi.h"
#include "rgf/annex03/outputs/tce_ma.h"
#include "rgf/form/PreviousRclBox.h"
#include "rgf/form/limit_editors.h"
#include "rgf/form/required_rcl.h"
#include "rgf/form/rgf_deadline.h"
#include "rgf/limits/limit_grids.h"
#include "rgf/summary/rgf_summary.h"

using namespace Qt::StringLiterals;

namespace {

// The places of the run's tables.
enum { lines, limitGridUsed };

StoredChange summaryOf(const Table &guarantees, const AnnexRun &run)
{
    // With two periods closed the column is QUADR2. The summary takes the total given (SEQ 7) and
    // the Senate's limit (SEQ 10) from it.
    const QString column = u"QUADR%1"_s.arg(run.period.closingMonths().size());
    const auto amountOf = [&](int SEQ) {
        return guarantees.amount(placeOfLine(guarantees, u"SEQ"_s, SEQ), column);
    };
    return summaryChange(run.entity,
                         {{summaryGuarantees, amountOf(7)}, {summaryGuaranteesLimit, amountOf(10)}});
}

} // namespace

TFrmRGF03::TFrmRGF03(Tdm &dm, QWidget *parent)
    : AnnexForm(dm,
                {.family = fiscalManagement,
                 .number = 3,
                 .roman = u"III"_s,
                 .subject = u"Demostrativo das Garantias e Contragarantias de Valores"_s,
                 .publishedAs = u"Anexo 03 - Garantias e Contragarantia de Valores"_s,
                 .publisherFile = u"AN03-559.TXT"_s,
                 .courtLayout = u"ANEXO 39 TCE-PI"_s,
                 .ready = &TDMMS::FazAnexoIII,
                 .periods = quadrimestersAndSemesters(),
                 .countsChosenEntity = true,
                 .notice = rgfDeadline},
                parent)
    , grpRCL(new PreviousRclBox(dm))
{
    addPart(grpRCL);
    // The constructor's parameter dm hides the method of that name; this->dm() calls the method
    // when the button is pressed and keeps no reference to the parameter.
    addButton(u"BitBtn3"_s, u"&Parâmetros..."_s, [this] { editGuaranteeLimits(this->dm(), this); });
}

void TFrmRGF03::storeTyped()
{
    grpRCL->store();
}

Computation TFrmRGF03::computation(const AnnexRun &run)
{
    const Table grid = guaranteeLimits(dm(), run.period);
    const GuaranteesInput input{
        .period = run.period,
        .rcl = requiredRcl(dm(), run, {.quadrimesterByMonth = true, .ofEachPeriod = true}),
        .limits = limitsOf(grid),
        .entity = run.entity};
    // Everything is captured by value, so the work needs nothing from the form once it has been
    // returned.
    return [run, input, grid](const RunDatabases &databases, Progress &) {
        const LineSums sums = readGuarantees(databases.year, input);
        const Table stored = guaranteesTable(sums, input);
        AnnexResult result;
        // The order must be that of the enum above, in printed as well, since report finds both
        // tables by their place. The grid has an empty list of names but travels with the result,
        // so that the report shows the limits of this very computation. It holds percentages and
        // is therefore the same in thousands.
        result.tables = {{stored, QStringList{u"RGF_ANEXO03_MA"_s, u"RGF_ANEXO03_SICONFI"_s} +
                                      run.sigapCopy(u"RGF_ANEXO03_SIGAP"_s)},
                         {grid, {}}};
        if (run.page.thousands)
            result.printed = {guaranteesTable(sums, input, 1000), grid};
        // Taken from the whole amounts, even where the page is in thousands.
        result.changes = {summaryOf(stored, run)};
        return result;
    };
}

Report TFrmRGF03::report(const AnnexRun &run, const Tables &tables) const
{
    return guaranteesReport(tables[lines], limitsOf(tables[limitGridUsed]), run);
}

void TFrmRGF03::fillTreasuryWorkbook(const AnnexRun &, const Tables &tables, const QString &path,
                                     const AtRow &atRow) const
{
    fillSheet(path, u"RGF-Anexo 03"_s, rgf03::siconfiCells(tables[lines]), atRow);
}

void TFrmRGF03::fillCourtWorkbook(const AnnexRun &run, const Tables &tables, const QString &path,
                                  const AtRow &atRow) const
{
    constexpr int sheet = 5;
    fillSheet(path, sheet, rgf03::tceMaCells(tables[lines], run), atRow);
}

QStringList TFrmRGF03::publicationRecords(const AnnexRun &run, const Tables &tables) const
{
    return rgf03::publicationRecords(tables[lines], run.period);
}
