/*
 * Builds the summary as one table with a row per line, first with 0 in the amounts, then filled
 * from the stored results of the other annexes. Figures that are taken over as they stand follow
 * the list of summarySources; the net revenue, the shares of the targets, the commitments carried
 * over and the pension projection have steps of their own. The table for a page in thousands is
 * derived from the finished one.
 */
#include "rreo/annex14/summary.h"

#include "annex/lines/in_thousands.h"
#include "platform/data/cursor.h"
#include "rreo/annex14/summary_lines.h"
#include "rreo/annex14/summary_sources.h"

using namespace Qt::StringLiterals;

namespace {

const QStringList &amountColumns()
{
    static const QStringList columns{u"PREV_INICIAL"_s, u"PREV_ATUAL"_s, u"PERIODO"_s,
                                     u"ACUMULADA"_s,    u"PERC"_s,       u"SALDO"_s};
    return columns;
}

Table emptySummary()
{
    std::vector<Field> fields{{u"NATU"_s, FieldType::Text, 1},
                              {u"GRUPO"_s, FieldType::Integer},
                              {u"ORDEM"_s, FieldType::Float},
                              {u"DISCRICAO"_s, FieldType::Text, 100}};
    for (const QString &column : amountColumns())
        fields.push_back({column, FieldType::Currency});
    fields.push_back({u"LINHAMA"_s, FieldType::Integer});
    fields.push_back({u"SIGAPLRF_RO"_s, FieldType::Text, 30});

    Table summary(std::move(fields));
    for (const ReportLine &line : summaryLines()) {
        const int row = summary.append({{u"NATU", line.code.toString()},
                                        {u"GRUPO", line.group},
                                        {u"ORDEM", line.number},
                                        {u"DISCRICAO", line.title.toString()},
                                        {u"LINHAMA", line.tceMa},
                                        {u"SIGAPLRF_RO", line.sigap.toString()}});
        for (const QString &column : amountColumns())
            summary.set(row, column, 0);
    }
    return summary;
}

// Results that an older version stored may lack a column, which counts as null.
OtherResults completed(OtherResults results)
{
    const auto require = [&results](QStringView name, const QStringList &columns) {
        const auto result = results.find(name.toString());
        if (result == results.end())
            return;
        for (const QString &column : columns) {
            // The column goes into a clone, so that the table held by the caller keeps its own
            // fields.
            if (result->has(column))
                continue;
            *result = result->clone();
            result->addField({column, FieldType::Float});
        }
    };
    for (const SummarySource &source : summarySources()) {
        for (const Copied &column : source.columns)
            require(source.result, {column.from.toString()});
    }
    for (const QString &kind : {u"RP_"_s, u"RPN_"_s})
        require(u"RREO_ANEXO07",
                {kind + u"ANT"_s, kind + u"EXER"_s, kind + u"CANC"_s, kind + u"PAGO"_s, kind + u"APAGAR"_s});
    require(u"RREO_ANEXO10", {u"RECEITA"_s, u"DESPESA"_s});
    return results;
}

// Holds the lines while summaryOf fills them step by step. A line number passed in must be one of
// summaryLines, because QHash answers an unknown key with 0 and raises no error.
class Summary
{
public:
    explicit Summary(const OtherResults &results)
        : m_results(completed(results))
        , m_lines(emptySummary())
    {
        for (const int row : m_lines.rows())
            m_rows.insert(m_lines.integer(row, u"ORDEM"), row);
    }

    const Table &lines() const { return m_lines; }

    double amount(int line, QStringView column) const { return m_lines.amount(m_rows[line], column); }
    void set(int line, QStringView column, double amount) { m_lines.set(m_rows[line], column, amount); }
    void add(int line, QStringView column, double amount)
    {
        set(line, column, this->amount(line, column) + amount);
    }

    // Copies the listed columns from the row whose key equals the source's number. Without the
    // result or such a row the line stays as it was, and its legal minimum is not set either.
    void copy(const SummarySource &source)
    {
        if (!m_results.contains(source.result.toString()))
            return;
        Cursor from(m_results[source.result.toString()]);
        if (!source.key.isEmpty() && !from.locate(source.key.toString(), {source.number}))
            return;
        if (!from.isValid())
            return;
        for (const Copied &column : source.columns)
            set(source.line, column.to, from.amount(column.from));
        if (source.legalMinimum)
            set(source.line, u"PERC", source.legalMinimum);
    }

    // How much of its target a result has reached; a deficit, or a target of one, has no share.
    void compareWithTarget(int line)
    {
        const double target = amount(line, u"PREV_INICIAL");
        const double reached = amount(line, u"ACUMULADA");
        // A target of 200 of which 50 has been reached gives 25. In the other cases PERC keeps the
        // 0 with which it began.
        if (target > 0 && reached > 0)
            set(line, u"PERC", reached / target * 100);
    }

    // Commitments that earlier years left to pay, by power.
    void addCarriedOver()
    {
        constexpr int total = 70;
        Cursor powers(m_results[u"RREO_ANEXO07"_s]);
        powers.setFilter(u"GRUPO = 1 OR GRUPO = 9"_s);
        for (const int row : powers.rows()) {
            const bool legislative = powers.table().text(row, u"NOME").toUpper().contains("LEGIS"_L1);
            for (const auto &[kind, heading] : {std::pair{u"RP_"_s, 60}, std::pair{u"RPN_"_s, 65}}) {
                // Each amount is added to three lines, so heading and total need no sum
                // afterwards: an RPN_ amount of the legislative goes to 65, 67 and 70.
                // PREV_INICIAL takes both ANT and EXER, so 100 and 40 make 140.
                for (const int line : {heading, heading + (legislative ? 2 : 1), total}) {
                    for (const Copied &column : std::initializer_list<Copied>{{u"PREV_INICIAL", u"ANT"},
                                                                              {u"PREV_INICIAL", u"EXER"},
                                                                              {u"PREV_ATUAL", u"CANC"},
                                                                              {u"PERIODO", u"PAGO"},
                                                                              {u"ACUMULADA", u"APAGAR"}})
                        add(line, column.to, powers.table().amount(row, kind + column.from.toString()));
                }
            }
        }
    }

    // What the pension system expects in the exercise and in 10, 20 and 35 years.
    void addProjection(int exercise)
    {
        if (!m_results.contains(u"RREO_ANEXO10"_s))
            return;
        Cursor years(m_results[u"RREO_ANEXO10"_s]);
        for (const auto &[column, ahead] : {std::pair{u"PREV_INICIAL"_s, 0}, std::pair{u"PREV_ATUAL"_s, 10},
                                            std::pair{u"PERIODO"_s, 20}, std::pair{u"ACUMULADA"_s, 35}}) {
            if (!years.locate(u"ANO"_s, {exercise + ahead}))
                continue;
            const double received = years.amount(u"RECEITA");
            const double spent = years.amount(u"DESPESA");
            set(105, column, received);
            set(106, column, spent);
            set(107, column, received - spent);
        }
    }

private:
    // Being const, it is read through the operator[] that returns a default Table for an absent
    // name and inserts nothing.
    const OtherResults m_results;
    Table m_lines;
    QHash<int, int> m_rows; // by ORDEM
};

} // namespace

Table summaryOf(const OtherResults &results, int exercise, int bimester)
{
    Summary summary(results);
    for (const SummarySource &source : summarySources())
        summary.copy(source);
    summary.set(30, u"ACUMULADA", netRevenueOf(results[u"RREO_ANEXO03_TOT"_s], exercise, bimester));
    summary.compareWithTarget(50);
    summary.compareWithTarget(51);
    summary.addCarriedOver();
    summary.addProjection(exercise);
    return summary.lines();
}

Table summaryInThousands(const Table &lines)
{
    Table page = inThousands(lines, amountColumns());
    // The conversion covers the columns that hold shares too, so these are taken again from the
    // lines in R$ 1: a minimum of 25% has to stay 25.
    for (const int line : page.rows()) {
        for (const QString &column : amountColumns()) {
            if (isShare(lines, line, column))
                page.set(line, column, lines.value(line, column));
        }
    }
    return page;
}

// PERC is a share whatever the group. SALDO is one in groups 7 and 12, where it holds the
// percentage applied, but a balance in groups 9 and 11. Both the scaling and the printed page rely
// on this.
bool isShare(const Table &lines, int line, QStringView column)
{
    constexpr int education = 7;
    constexpr int health = 12;
    const int group = lines.integer(line, u"GRUPO");
    return column == u"PERC" || (column == u"SALDO" && (group == education || group == health));
}
