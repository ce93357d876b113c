/*
 * Lays out one guarantees table as two sections, by the NATU of its lines: A for those given, with
 * revenue and limits, and B for those received. part makes the columns and rows of either.
 * guaranteesReport sets the first into the page's own section and moves the signatures behind the
 * second. Columns and cells both follow periodHeads, with the opening balance before them, and
 * must stay in step.
 */
#include "rgf/annex03/annex03_report.h"

#include "annex/lines/build_lines.h"
#include "rgf/page/rgf_page.h"

using namespace Qt::StringLiterals;

namespace {

const RgfTitles titles{.statement = u"DEMONSTRATIVO DAS GARANTIAS E CONTRAGARANTIAS DE VALORES"_s,
                       .legalBasis =
                           u"RGF – ANEXO 3 (LRF, art. 55, inciso I, alínea \"c\" e art. 40, § 1º)"_s,
                       .piauiAnnex = u"ANEXO XXXIX"_s,
                       .piauiPeriodAlone = true};

enum Line { RCL = 8, share, limit, alertLimit };

// The limit for the first period stands behind the line's name: "<22% >".
QString nameOf(const Table &guarantees, int line, const GuaranteeLimits &limits)
{
    const QString name = guarantees.text(line, u"NOME");
    const auto with = [&name](double percentage) {
        // arg works on the suffix alone, so a % in the name stays as it is. A percentage of 19.8
        // gives <19,8% >.
        return name + u" <%1% >"_s.arg(QString::number(percentage).replace(u'.', u','));
    };
    switch (guarantees.integer(line, u"SEQ")) {
    case limit:
        // Place 0 belongs to the year before, so the first period is at place 1.
        return with(limits.senate[1]);
    case alertLimit:
        return with(limits.alert[1]);
    default:
        return name;
    }
}

Cell cellOf(const Table &guarantees, int line, const QString &column, const AnnexPage &page)
{
    const int SEQ = guarantees.integer(line, u"SEQ");
    const bool ofRevenue = SEQ >= RCL && SEQ <= alertLimit;
    // Without revenue in the column the share and the limits have no base, so all four lines show
    // as not computed.
    if (ofRevenue && guarantees.amount(placeOfLine(guarantees, u"SEQ"_s, RCL), column) == 0)
        return notComputed();
    const QVariant &amount = guarantees.value(line, column);
    return SEQ == share ? twoDecimals(amount) : page.amount(amount);
}

Section part(const Table &guarantees, const QString &NATU, const QString &title,
             const GuaranteeLimits &limits, const AnnexRun &run)
{
    const QStringList heads = periodHeads(run.period);
    Column balances{.head = u"SALDO DO EXERCÍCIO %1"_s.arg(run.period.last.year())};
    for (const QString &head : heads)
        balances.parts.push_back({.head = head, .width = 16});
    Section section{.columns = {{.head = title, .width = 60, .align = Align::Left},
                                {.head = u"SALDO EXERCÍCIO\nANTERIOR"_s, .width = 16},
                                balances},
                    .newPage = false};
    for (const int line : guarantees.rows()) {
        if (guarantees.text(line, u"NATU") != NATU)
            continue;
        std::vector<Cell> cells{{nameOf(guarantees, line, limits)}};
        for (const QString &column : guaranteeColumns.first(heads.size() + 1))
            cells.push_back(cellOf(guarantees, line, column, run.page));
        // The names of detail lines begin with spaces; a name without them is a heading, a total
        // or a revenue line, and is set in bold.
        section.rows.push_back({.cells = cells,
                                .bold = !cells.front().text.startsWith(u' '),
                                .group = guarantees.integer(line, u"GRUPO")});
    }
    return section;
}

} // namespace

Report guaranteesReport(const Table &guarantees, const GuaranteeLimits &limits, const AnnexRun &run)
{
    Section granted = rgfSection(run, titles);
    const Section lines = part(guarantees, u"A"_s, u"GARANTIAS CONCEDIDAS"_s, limits, run);
    granted.columns = lines.columns;
    granted.rows = lines.rows;
    Section received = part(guarantees, u"B"_s, u"CONTRAGARANTIAS RECEBIDAS"_s, limits, run);
    // Moved rather than copied, or the signatures would stand in both sections.
    received.signatures = std::exchange(granted.signatures, {});
    return {.title = u"RGF - Anexo III"_s, .sections = {granted, received}};
}
