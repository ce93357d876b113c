/*
 * Computes the lines of the health statement and packs them for storing and printing. HealthTable
 * first reads the subfunctions and the years carried over, as they decide which lines there are,
 * then builds the lines and has readHealth sum the books for them. Its method lines passes all
 * this to buildLines, which calls back to complete lines and totals with names, codes and
 * percentages. computeHealth stores the result in full and adds a page in thousands where the run
 * asks for one.
 */
#include "rreo/annex12/health.h"

#include "annex/lines/build_lines.h"
#include "annex/lines/in_thousands.h"
#include "frame/routines/rounding.h"

using namespace Qt::StringLiterals;

namespace {

// The columns that hold money. They are summed, and divided for a page in thousands; PERC and
// PERC_EMP stay out because percentages bear neither.
const QStringList amounts{u"PREV_INICIAL"_s, u"PREV_ATUAL"_s,  u"PERIODO"_s,
                          u"ACUMULADA"_s,    u"NPROCESSADO"_s, u"ALTERACAO"_s};

Table emptyTable()
{
    std::vector<Field> fields{{u"PAGINA"_s, FieldType::Integer},    {u"GRUPO"_s, FieldType::Integer},
                              {u"ORDEM"_s, FieldType::Integer},     {u"NATU"_s, FieldType::Text, 2},
                              {u"CODIGO"_s, FieldType::Text, 25},   {u"NOME"_s, FieldType::Text, 250},
                              {u"EXPORTAR"_s, FieldType::Text, 10}, {u"PREV_INICIAL"_s, FieldType::Float}};
    for (const QString &name : {u"PREV_ATUAL"_s, u"PERIODO"_s, u"ACUMULADA"_s, u"NPROCESSADO"_s, u"PERC"_s,
                                u"PERC_EMP"_s, u"ALTERACAO"_s})
        fields.push_back({name, FieldType::Float});
    fields.push_back({u"BIM"_s, FieldType::Text, 2});
    for (const QString &name : {u"UNIDADE"_s, u"LINHAMA"_s, u"LINHARN"_s})
        fields.push_back({name, FieldType::Integer});
    fields.push_back({u"SIGAPLRF_RO"_s, FieldType::Text, 40});
    fields.push_back({u"FILTRO"_s, FieldType::Text, 1024});
    return Table(std::move(fields));
}

// Other programs look for this table, which has never held a row.
Table workTableOfMaranhao()
{
    Table table({{u"LINHA"_s, FieldType::Integer}});
    for (const QString &column : {u"C"_s, u"D"_s, u"E"_s, u"F"_s})
        table.addField({column, FieldType::Currency});
    return table;
}

QString natureOf(int line)
{
    if (line == 10)
        return u"C"_s;
    if (health::isRevenue(line))
        return u"R"_s;
    return line < 400 ? u"D"_s : u"B"_s;
}

class HealthTable
{
public:
    HealthTable(const AnnexRun &run, const HealthInput &input, Connection &connection, Progress &progress)
        : m_period(run.period)
        , m_input(input)
        , m_countsCommitted(input.countsCommitted || m_period.endsTheYear())
        , m_subfunctions(healthSubfunctions(connection))
        , m_carriedOver(healthCarriedOver(connection, m_period))
        , m_lines(healthLines({.edition = input.edition,
                               .UF = run.UF,
                               .countsExtraFpm = input.countsExtraFpm,
                               .listsOtherActions = input.funding.listsOthers},
                              m_carriedOver.count(), m_subfunctions))
        , m_sums(readHealth(connection, m_lines, m_subfunctions, input, m_period, progress))
    {
    }

    Table lines() const
    {
        return buildLines(emptyTable(), m_lines, m_sums.amounts,
                          {.key = u"ORDEM"_s,
                           .amounts = amounts,
                           .derive = [this](BuiltLine &line) { complete(line); },
                           .finishTotal = [this](BuiltLine &line) { completeTotal(line); }});
    }

private:
    void complete(BuiltLine &line) const
    {
        const int number = line.line().number;
        line.set(u"PAGINA", pageOf(line.line().group));
        line.set(u"NATU", natureOf(number));
        line.set(u"BIM", m_period.kind == RunPeriod::Kind::Free ? QString() : m_period.text.left(1));
        line.set(u"UNIDADE", 1);
        line.set(u"SIGAPLRF_RO", sigapCode(line.line(), m_period.last.year()));
        // Names with a %1 point to the column that counts: h for committed expense, i for
        // liquidated, by the same flag that chooses the column in completeTotal.
        line.set(u"NOME", line.text(u"NOME").replace("%1"_L1, m_countsCommitted ? "h"_L1 : "i"_L1));
        if (const auto query = m_sums.queries.find(number); query != m_sums.queries.end())
            line.set(u"FILTRO", query->second);

        // Group 50 has one line for each row of m_carriedOver, in the same order: the line
        // numbered firstCarriedOver shows row 0, the next one row 1.
        if (line.line().group == 50)
            showYear(line, number - health::firstCarriedOver);
        const auto subfunction = std::ranges::find(m_subfunctions, number, &Subfunction::line);
        if (subfunction != m_subfunctions.end())
            line.set(u"NOME", subfunction->name);
        // Comes last because it reads the amounts, which showYear may just have set.
        writeShares(line);
    }

    void showYear(BuiltLine &line, int row) const
    {
        // The columns mean something else on these lines: what was carried over, cancelled, paid
        // and is still to pay, as healthCarriedOver names its sums.
        line.set(u"NOME", u"Inscritos em "_s + m_carriedOver.text(row, u"ANO"));
        for (const QStringView column : {u"PREV_INICIAL", u"PREV_ATUAL", u"PERIODO", u"ACUMULADA"})
            line.set(column, m_carriedOver.amount(row, column));
    }

    // Of all expense on health, or else of what was foreseen for the line itself.
    void writeShares(BuiltLine &line) const
    {
        const int number = line.line().number;
        if (number > health::aboveMinimum && number < health::firstSubfunction) {
            line.set(u"PERC_EMP", 0);
            line.set(u"PERC", 0);
            return;
        }
        const bool ofAllExpense =
            number >= 130 && number != health::appliedShare && number != health::aboveMinimum;
        const double committed = line.amount(u"PERIODO");
        const double liquidated = line.amount(u"ACUMULADA");
        if (ofAllExpense) {
            const auto share = [&line](double part, QStringView column) {
                return ArredondaQuociente(part, line.amountOf(health::totalExpense, column), 100);
            };
            line.set(u"PERC_EMP", share(committed, u"PERIODO"));
            line.set(u"PERC", share(liquidated, u"ACUMULADA"));
            return;
        }
        // What is shown as liquidated already includes what wasn't, where the town wants it so.
        const double unprocessed = m_input.committedAsLiquidated ? 0 : line.amount(u"NPROCESSADO");
        // With 1000 foreseen, 600 liquidated and 100 not yet processed, PERC is 70. Where
        // committed expense is shown as liquidated, the 100 is already in ACUMULADA and would
        // count twice.
        const double foreseen = line.amount(u"PREV_ATUAL");
        line.set(u"PERC_EMP", ArredondaQuociente(committed, foreseen, 100));
        line.set(u"PERC", ArredondaQuociente(liquidated + unprocessed, foreseen, 100));
    }

    void completeTotal(BuiltLine &line) const
    {
        // Percentages can't be added up, so a total gets its own from its summed amounts.
        writeShares(line);
        const int number = line.line().number;
        // Shown as 100 in both columns whatever the quotient gave, even where there is no expense.
        if (number == health::bySubfunction) {
            line.set(u"PERC_EMP", 100);
            line.set(u"PERC", 100);
        }
        if (number != health::appliedShare && number != health::aboveMinimum)
            return;
        constexpr int minimum = 15; // percent
        const double spent =
            line.amountOf(health::countedExpense, m_countsCommitted ? u"PERIODO" : u"ACUMULADA");
        const double revenue = line.amountOf(health::taxBase, u"ACUMULADA");
        // These two lines hold a result instead of a sum, so what was added up in their money
        // columns is cleared before the result goes in.
        for (const QString &column : amounts)
            line.set(column, 0);
        line.set(u"PERC", 0);
        // With 180 spent of a revenue of 1000, the share is 18 and ALTERACAO keeps the 180. The
        // other line gets 180 - 150 = 30, or -30 if just 120 was spent.
        if (number == health::appliedShare) {
            line.set(u"ACUMULADA", ArredondaQuociente(spent, revenue, 100));
            line.set(u"ALTERACAO", spent);
        } else {
            line.set(u"ACUMULADA", ArredondaValor(spent - ArredondaQuociente(revenue * minimum, 100), 2));
        }
    }

    // The order of the members matters, as they are initialised in it: the lines need the
    // subfunctions and the count of years, and the sums need the lines. The two references point
    // into the caller's run and input, which must outlive this object.
    const RunPeriod &m_period;
    const HealthInput &m_input;
    bool m_countsCommitted;
    std::vector<Subfunction> m_subfunctions;
    Table m_carriedOver;
    std::vector<ReportLine> m_lines;
    HealthSums m_sums;
};

Table pageInThousands(const Table &lines)
{
    Table page = inThousands(lines, amounts);
    for (const int row : page.rows()) {
        // On this line ACUMULADA is a percentage; divided by a thousand, 18 would become 0.018.
        // Its ALTERACAO is money and stays in thousands.
        if (page.integer(row, u"ORDEM") == health::appliedShare)
            page.set(row, u"ACUMULADA", lines.value(row, u"ACUMULADA"));
    }
    return page;
}

} // namespace

AnnexResult computeHealth(const AnnexRun &run, const HealthInput &input, const RunDatabases &databases,
                          Progress &progress)
{
    const QString name = run.period.storedName(u"RREO_ANEXO12"_s);
    // The same lines are stored under both names, and under a third if the run has a stamp.
    QStringList names{name, name + "_AUX"_L1};
    if (!run.period.stamp.isEmpty())
        names << run.sigapCopy(u"RREO_ANEXO12_SIGAP"_s);
    const Table lines = HealthTable(run, input, databases.year, progress).lines();
    AnnexResult result{{{lines, names}, {workTableOfMaranhao(), {name + "_MA"_L1}}}};
    if (run.page.thousands)
        result.printed = {pageInThousands(lines)};
    return result;
}
