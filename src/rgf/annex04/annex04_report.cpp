/*
 * Lays the finished credit table out as one report with two sections, the operations and, below
 * them on the same page, the limits. creditReport starts the first section from the common RGF
 * frame and builds the second by hand, and rowsOf fills both from the same table, parting its
 * lines by GRUPO. The table is only read, so it must already hold its totals and shares.
 */
#include "rgf/annex04/annex04_report.h"

#include "rgf/annex04/credit_lines.h"
#include "rgf/page/rgf_page.h"

using namespace Qt::StringLiterals;

namespace {

const RgfTitles titles{
    .statement = u"DEMONSTRATIVO DAS OPERAÇÕES DE CRÉDITO"_s,
    .legalBasis = u"RGF – ANEXO 4 (LRF, art. 55, inciso I, alínea \"d\" e inciso III alínea \"c\")"_s,
    .piauiAnnex = u"ANEXO XL"_s,
    .piauiPeriodAlone = true};

std::vector<Row> rowsOf(const Table &credit, bool operations, const AnnexRun &run)
{
    std::vector<Row> rows;
    for (const int line : credit.rows()) {
        const int group = credit.integer(line, u"GRUPO");
        if ((group == creditOperations) != operations)
            continue;
        const QString name = credit.text(line, u"NOME");
        const QVariant &second = credit.value(line, u"ACUMULADO"); // a share of the RCL where limits stand
        // Names of details begin with spaces, so an indented line such as Mobiliária prints plain,
        // and a heading without indent prints bold.
        rows.push_back({.cells = {{name},
                                  run.page.amount(credit.value(line, u"PERIODO")),
                                  operations ? run.page.amount(second) : twoDecimals(second)},
                        .bold = !name.startsWith(u' '),
                        .group = group});
    }
    return rows;
}

} // namespace

Report creditReport(const Table &credit, const AnnexRun &run)
{
    const QString kind = run.period.kind == RunPeriod::Kind::Semester ? u"Semestre"_s : u"Quadrimestre"_s;
    Section operations = rgfSection(run, titles);
    operations.columns = {{.head = u"OPERAÇÕES DE CRÉDITO"_s, .width = 84, .align = Align::Left},
                          {.head = u"VALOR REALIZADO"_s,
                           .parts = {{.head = u"No %1\nde Referência"_s.arg(kind), .width = 17},
                                     {.head = u"Até o %1\nde Referência (a)"_s.arg(kind), .width = 17}}}};
    operations.rows = rowsOf(credit, true, run);

    // The exchange takes the signatures out of the first section, so that they print once, after
    // the limits. It has to run before the sections are copied into the report.
    const Section limits{
        .columns = {{.head = u"APURAÇÃO DO CUMPRIMENTO DOS LIMITES"_s, .width = 84, .align = Align::Left},
                    {.head = u"VALOR"_s, .width = 17},
                    {.head = u"% SOBRE A RCL"_s, .width = 17}},
        .rows = rowsOf(credit, false, run),
        .signatures = std::exchange(operations.signatures, {}),
        .newPage = false};
    return {.title = u"RGF - Anexo IV"_s, .sections = {operations, limits}};
}
