/*
 * Lays the statement out as a chain of tables, one for each subject that has lines. The first
 * section brings the titles of the page and carries the revenue; the other groups follow in
 * ascending order. The signatures are taken off the first section and put on whichever section
 * comes last.
 */
#include "rgf/annex06/annex06_report.h"

#include "rgf/page/rgf_page.h"
#include "rgf/summary/rgf_summary.h"

using namespace Qt::StringLiterals;

namespace {

// A name and two values make 64 + 24 + 24 = 112. The revenue has a single value column of double
// width, so that its table is as wide as the others.
constexpr double nameWidth = 64;
constexpr double valueWidth = 24;

RgfTitles titlesOf(bool consolidated)
{
    return {.statement = u"DEMONSTRATIVO %1SIMPLIFICADO DO RELATÓRIO DE GESTÃO FISCAL"_s.arg(
                consolidated ? u"CONSOLIDADO "_s : QString()),
            .legalBasis = u"LRF, art. 48 – Anexo 6"_s,
            .piauiAnnex = u"ANEXO XLIII"_s};
}

// The subjects in the order of their groups.
const QStringList subjects{u"RECEITA CORRENTE LÍQUIDA"_s, u"DESPESA COM PESSOAL"_s,  u"DÍVIDA CONSOLIDADA"_s,
                           u"GARANTIAS DE VALORES"_s,     u"OPERAÇÕES DE CRÉDITO"_s, u"RESTOS A PAGAR"_s};

std::vector<Column> columnsOf(int group)
{
    // The group is the index into the list of subjects, so a new group needs its name at the same
    // place there.
    const Column subject{.head = subjects[group], .width = nameWidth, .align = Align::Left};
    if (group == summaryRcl.GRUPO)
        return {subject, {.head = u"VALOR ATÉ O BIMESTRE"_s, .width = 2 * valueWidth}};
    if (group == summaryUnpaidCommitments.GRUPO) {
        return {subject,
                {.head = u"INSCRIÇÃO EM RESTOS A PAGAR NÃO PROCESSADOS DO EXERCÍCIO"_s, .width = valueWidth},
                {.head = u"DISPONIBILIDADE DE CAIXA LÍQUIDA (ANTES DA INSCRIÇÃO EM RESTOS A PAGAR NÃO "
                         "PROCESSADOS DO EXERCÍCIO)"_s,
                 .width = valueWidth}};
    }
    return {subject,
            {.head = u"V A L O R"_s, .width = valueWidth},
            {.head = u"% SOBRE A RCL"_s, .width = valueWidth}};
}

Section partOf(const Table &statement, int group, const AnnexRun &run)
{
    // The tables follow each other without a page break.
    Section part{.columns = columnsOf(group), .newPage = false};
    for (const int line : statement.rows()) {
        // The alert limit stays in the statement but is not printed. ORDEM alone decides this,
        // whatever the group.
        if (statement.integer(line, u"GRUPO") != group ||
            statement.integer(line, u"ORDEM") == summaryPersonnelAlertLimit.ORDEM)
            continue;
        const QVariant &amount = statement.value(line, u"VALOR01");
        const QVariant &second = statement.value(line, u"VALOR02");
        Row row{.cells = {{statement.text(line, u"DISCRICAO")}}, .group = group + 1};
        // The revenue has its amount in VALOR02 and a single value column; a cell for VALOR01
        // would be one more than its columns.
        if (group != summaryRcl.GRUPO)
            row.cells.push_back(amount.isNull() ? notComputed() : run.page.amount(amount));
        const bool isAmount = group == summaryRcl.GRUPO || group == summaryUnpaidCommitments.GRUPO;
        // Null means that no annex has told the subject: printedStatement empties such amounts,
        // and they must not appear as 0. Otherwise the second value is money for the revenue and
        // the unpaid commitments, and a percentage for the rest.
        row.cells.push_back(second.isNull() ? notComputed()
                            : isAmount      ? run.page.amount(second)
                                            : twoDecimals(second));
        part.rows.push_back(row);
    }
    return part;
}

} // namespace

Report simplifiedReport(const Table &statement, bool consolidated, const AnnexRun &run)
{
    Section first = rgfSection(run, titlesOf(consolidated));
    // Has to happen before the section is copied into the report, or the signatures would stand
    // under the revenue as well as at the end.
    const std::vector<Signature> signatures = std::exchange(first.signatures, {});
    const Section revenue = partOf(statement, summaryRcl.GRUPO, run);
    first.columns = revenue.columns;
    first.rows = revenue.rows;
    Report report{.title = u"RGF - Anexo VI"_s, .sections = {first}};
    // What is left unpaid is known when the year ends.
    const int last =
        run.period.endsTheYear() ? summaryUnpaidCommitments.GRUPO : summaryCreditOperations.GRUPO;
    for (int group = summaryPersonnel.GRUPO; group <= last; ++group) {
        // A group without lines gets no heading either, such as the personnel that a consolidated
        // run removes before the year closes. The loop relies on the groups being consecutive
        // numbers.
        if (const Section part = partOf(statement, group, run); !part.rows.empty())
            report.sections.push_back(part);
    }
    report.sections.back().signatures = signatures;
    return report;
}
