/*
 * Computes and publishes the consolidated debt from one form. The constructor describes the annex
 * to AnnexForm and adds the form's own inputs; computation() gathers those inputs and returns a
 * function that reads the journal balances once and builds the town's table and the pension
 * system's from them. The report, the two workbooks and the publication records are then made from
 * such a pair of tables and read nothing from the form. They find the two by the places `town` and
 * `pensions`, so whatever builds a pair has to keep that order.
 */
#include "rgf/annex02/URGF02.h"

#include "annex/form/account_lines.h"
#include "annex/lines/build_lines.h"
#include "platform/ui/form_parts.h"
#include "platform/workbook/workbook.h"
#include "rgf/annex02/annex02_report.h"
#include "rgf/annex02/outputs/publication.h"
#include "rgf/annex02/outputs/siconfi.h"
#include "rgf/annex02/outputs/tce_ma.h"
#include "rgf/annex02/uRGF_ANX2.h"
#include "rgf/annex02/uRGF_ANX2_PR.h"
#include "rgf/form/PreviousRclBox.h"
#include "rgf/form/required_rcl.h"
#include "rgf/form/rgf_deadline.h"
#include "rgf/limits/limit_grids.h"
#include "rgf/summary/rgf_summary.h"

#include <QGroupBox>
#include <QHBoxLayout>
#include <QLineEdit>

using namespace Qt::StringLiterals;

namespace {

// The places of the run's tables.
enum { town, pensions };

std::vector<AccountLine> accountLines()
{
    // The last flag stands on the lines that debt_lines.cpp counts as `owned`, debit less credit:
    // 21 and 22 of the town, 5 to 7 of the pension system. A line that changes sides there needs
    // its flag changed here too.
    return {
        {u"RGF02", 1, u"DÍVIDA CONSOLIDADA - DC (I)", true},
        {u"RGF02", 2, u" Dívida Mobiliária"},
        {u"RGF02", 3, u" Dívida Contratual", true},
        {u"RGF02", 4, u"    Interna"},
        {u"RGF02", 5, u"    Externa"},
        {u"RGF02", 6, u" Precatórios posteriores a 05/05/2000 (inclusive)"},
        {u"RGF02", 7, u" Outras Dívidas"},
        {u"RGF02", 14, u"DEDUÇÕES (II)", true},
        {u"RGF02", 21, u"  Disponibilidade de Caixa Bruta", false, false, true},
        {u"RGF02", 22, u"  Demais Haveres Financeiros", false, false, true},
        {u"RGF02", 23, u"  (-) Restos a Pagar Processados"},
        {u"RGF02", 90, u"PARCELAMENTO DE DÍVIDAS (VI)", true},
        {u"RGF02", 91, u"  De Tributos"},
        {u"RGF02", 92, u"  De Contribuições Sociais", true},
        {u"RGF02", 93, u"      Previdenciárias"},
        {u"RGF02", 94, u"      Demais Contribuições Sociais"},
        {u"RGF02", 95, u"  Do FGTS"},
        {u"RGF02", 95.1, u"  Com Instituição Não Financeira"},
        {u"RGF02", 96, u"DÍVIDA COM INSTITUIÇÃO FINANCEIRA (VII)", true},
        {u"RGF02", 97, u"  Interna"},
        {u"RGF02", 98, u"  Externa"},
        {u"RGF02", 100, u"DEMAIS DÍVIDAS CONTRATUAIS (VIII)"},
        {u"RGF02", 101, u"OUTROS VALORES NÃO INTEGRANTES DA DC", true},
        {u"RGF02", 120, u"PRECATÓRIOS ANTERIORES A 05/05/2000"},
        {u"RGF02", 121, u"PRECATÓRIOS POSTERIORES A 05/05/2000"},
        {u"RGF02", 140, u"DEPÓSITOS"},
        {u"RGF02", 150, u"RP PROCESSADOS DE EXERCÍCIOS ANTERIORES"},
        {u"RGF02", 160, u"ANTECIPAÇÃO DE RECEITA ORÇAMENTÁRIA - ARO"},
        {u"RGF02_PR", 1, u"DÍVIDA CONSOLIDADA PREVIDENCIÁRIA (IX)", true, true},
        {u"RGF02_PR", 2, u"   Passivo Atuarial", false, true},
        {u"RGF02_PR", 3, u"   Outras Dívidas", false, true},
        {u"RGF02_PR", 4, u"DEDUÇÕES (X)", true, true},
        {u"RGF02_PR", 5, u"   Disponibilidade de Caixa Bruta", false, true, true},
        {u"RGF02_PR", 6, u"   Investimentos", false, true, true},
        {u"RGF02_PR", 7, u"   Demais Haveres Financeiros", false, true, true},
        {u"RGF02_PR", 8, u"   (-) Restos a Pagar Processados", false, true},
    };
}

// Looks the row up by its number in ORDEM, so a caller does not depend on where the line stands in
// the table.
double amountOf(const Table &lines, int number, const QString &column)
{
    return lines.amount(placeOfLine(lines, u"ORDEM"_s, number), column);
}

StoredChange summaryOf(const Table &lines, const AnnexRun &run)
{
    // The count of closing months numbers the column: a run for the second quadrimester has two,
    // which gives QUADR2.
    const QString balance = u"QUADR%1"_s.arg(run.period.closingMonths().size());
    return summaryChange(run.entity, {{summaryNetDebt, amountOf(lines, 30, balance)},
                                      {summaryNetDebtLimit, amountOf(lines, 70, u"QUADR1"_s)}});
}

} // namespace

TFrmRGF02::TFrmRGF02(Tdm &dm, QWidget *parent)
    : AnnexForm(
          dm,
          {.family = fiscalManagement,
           .number = 2,
           .roman = u"II"_s,
           .subject = u"Demonstrativo da Dívida Consolidada"_s,
           .publishedAs = u"Anexo 02 - Dívida Consolidada Líquida"_s,
           .publisherFile = u"AN02-559.TXT"_s,
           .courtLayout = u"ANEXO 38 TCE-PI"_s,
           .ready = &TDMMS::FazAnexoII,
           .periods = quadrimestersAndSemesters(),
           .countsChosenEntity = true,
           .notice = u"Os valores deste relatório são calculados a partir dos lançamentos da contabilidade e "
                     "da RCL do Anexo III do RREO. Caso haja divergências, recalcule o bimestre do Anexo III "
                     "do RREO.\n\n"_s +
                     rgfDeadline},
          parent)
    , grpRCL(new PreviousRclBox(dm))
    , VINGRUPO(named<QLineEdit>(u"VINGRUPO"_s))
    , VINCODIGO(named<QLineEdit>(u"VINCODIGO"_s))
{
    // The box lays out both edits, so they must exist by now; the initializer list has made them.
    addPart(pensionLinkBox());
    addPart(grpRCL);
    addAccountsButton(accountLines());
}

// Money of the pension system that other entities keep is known by its fund link.
QWidget *TFrmRGF02::pensionLinkBox()
{
    // The layout belongs to the box and hands it the labels and edits as children, so they are
    // destroyed together with it.
    auto *box = named<QGroupBox>(u"PAINELVINCULO"_s, u"Vinculo Previdenciário"_s);
    auto *layout = new QHBoxLayout(box);
    for (const auto &[edit, caption] : {std::pair{VINGRUPO, u"Grupo"_s}, {VINCODIGO, u"Código"_s}}) {
        // Three characters each make the six of a whole link, which pensionLink() counts on.
        edit->setMaxLength(3);
        edit->setMaximumWidth(edit->fontMetrics().horizontalAdvance(u"000000"_s) + 12);
        auto *label = new QLabel(caption);
        label->setBuddy(edit);
        layout->addWidget(label);
        layout->addWidget(edit);
    }
    layout->addStretch();
    return box;
}

// Gives the pattern that the journal query compares with an entry's group and code. An empty one
// means that no link counts. A whole link of six characters has to match exactly, and a shorter
// one is taken as a beginning: group 001 with code 002 gives 001002, group 001 alone gives 001%,
// which takes in each code of that group.
QString TFrmRGF02::pensionLink() const
{
    constexpr int wholeLink = 6;
    const QString link = VINGRUPO->text() + VINCODIGO->text();
    return link.isEmpty() || link.size() == wholeLink ? link : link + u'%';
}

void TFrmRGF02::storeTyped()
{
    grpRCL->store();
}

// Reads the form's fields and the typed limits here, before the returned function runs. That
// function works on its own copies and on the databases it is given, so it does not touch the
// widgets.
Computation TFrmRGF02::computation(const AnnexRun &run)
{
    // The revenue is asked for each period because the report sets each balance column against the
    // revenue of that same column.
    const DebtInput input{.period = run.period,
                          .rcl = requiredRcl(dm(), run, {.missing = u"Período"_s, .ofEachPeriod = true}),
                          .entity = run.entity,
                          .pensionLink = pensionLink()};
    dm().store.XML_DB_DELETE(u"RGF_ANEXO02_DCL.XML"_s); // of older versions; nothing reads it any more
    // The captures are copies, since the function is called after this method's locals are gone.
    return [run, input, limits = typedGuaranteeLimits(dm())](const RunDatabases &databases, Progress &) {
        // One reading serves both tables and both units; a second divisor costs no further query.
        const LineSums sums = readDebt(databases.year, input);
        // Builds the pair in the order of `town` and `pensions`, by which the methods below index
        // it. The divisor is 1 for full amounts and 1000 for thousands.
        const auto tables = [&](int divisor) {
            return Tables{TRGF_ANX2::GeraQuadro(sums, input, divisor),
                          TRGF_ANX2_PR::GeraQuadro(sums, input, divisor)};
        };
        const Tables stored = tables(1);
        AnnexResult result;
        // Pairs each table with the names it goes under. These keep full amounts even when the
        // page is printed in thousands.
        result.tables = {
            {stored[town], QStringList{u"RGF_ANEXO02"_s, u"RGF_ANEXO02_B_MA"_s, u"RGF_ANEXO02_B_SICONFI"_s} +
                               run.sigapCopy(u"RGF_ANEXO02_SIGAP"_s)},
            {stored[pensions], QStringList{u"RGF_ANEXO02_A_MA"_s, u"RGF_ANEXO02_A_SICONFI"_s} +
                                   run.sigapCopy(u"RGF_ANEXO02_SIGAP_PREV"_s)},
            {TRGF_ANX2_PR::lastPeriod(stored[pensions], run.period), {u"RGF_ANEXO02_PR"_s}},
            {limits, run.sigapCopy(u"RGF_ANEXO02_SIGAP_LIMITES"_s)}};
        // Filled just for a page in thousands. The tables are built anew from the sums instead of
        // dividing the finished ones, so the divisor is applied inside GeraQuadro().
        if (run.page.thousands)
            result.printed = tables(1000);
        // Taken from the full amounts, so the summary does not change with the unit of the page.
        result.changes = {summaryOf(stored[town], run)};
        return result;
    };
}

Report TFrmRGF02::report(const AnnexRun &run, const Tables &tables) const
{
    return consolidatedDebtReport(tables[town], tables[pensions], run);
}

void TFrmRGF02::fillTreasuryWorkbook(const AnnexRun &run, const Tables &tables, const QString &path,
                                     const AtRow &atRow) const
{
    const auto workbook = openWorkbook(path);
    workbook->show();
    // The annex's own sheet has to be chosen before A11 is read, as the cell is given without a
    // sheet name.
    workbook->select(u"RGF-Anexo 02"_s);
    // The heading in A11 tells which form of the sheet this is, whatever period the run has. The
    // pension lines stand one row lower in the quadrimestral one, which siconfiCells() allows for.
    const bool quadrimestral = workbook->text(u"A11"_s).contains("QUADRIMESTRAL"_L1);
    rgf02::siconfiCells(tables[town], tables[pensions], run.period, quadrimestral).applyTo(*workbook, atRow);
}

void TFrmRGF02::fillCourtWorkbook(const AnnexRun &run, const Tables &tables, const QString &path,
                                  const AtRow &atRow) const
{
    // This sheet is found by number, not by name as in the Treasury's workbook, so it depends on
    // the order of sheets in the file.
    constexpr int sheet = 4;
    fillSheet(path, sheet, rgf02::tceMaCells(tables[town], tables[pensions], run.period), atRow);
}

QStringList TFrmRGF02::publicationRecords(const AnnexRun &run, const Tables &tables) const
{
    return rgf02::publicationRecords(tables[town], tables[pensions], run.period);
}
