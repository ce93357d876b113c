/*
 * Prepares changes to an entity's table of headline figures. summaryChange() doesn't touch the
 * store itself: it returns the table's name, a function that makes the new table from the stored
 * one, and the parts concerned. That function first completes the lines and then sets the amounts,
 * so it works on a missing, an older or a full table alike. GRUPO and ORDEM together identify a
 * line throughout.
 */
#include "rgf/summary/rgf_summary.h"

#include "platform/data/layout.h"

using namespace Qt::StringLiterals;

namespace {

struct DefaultLine
{
    SummaryLine line;
    QStringView DISCRICAO;
    int LINHAMA; // row of the workbook of the court of Maranhão; 0: not exported
};

// The texts can't serve as keys: the limits of net debt and of guarantees have the same one.
constexpr DefaultLine defaultLines[] = {
    {summaryRcl, u"Receita Corrente Líquida", 0},
    {summaryPersonnel, u"Despesa Total com Pessoal - DTP", 12},
    {summaryPersonnelLimit, u"Limite Máximo(Incisos I,II e III, art. 20 da LRF)", 13},
    {summaryPersonnelPrudentialLimit, u"Limite Prudencial (§ único, art. 22 da LRF)", 14},
    {summaryPersonnelAlertLimit, u"Limite de Alerta (inciso II do §1º do art.59 da LRF)", 0},
    {summaryNetDebt, u"Dívida Consolidada Líquida", 17},
    {summaryNetDebtLimit, u"Limite Definido por Resolução do Senado Federal", 18},
    {summaryGuarantees, u"Total das Garantias", 21},
    {summaryGuaranteesLimit, u"Limite Definido por Resolução do Senado Federal", 22},
    {summaryCreditOperations, u"Operações de Crédito Internas e Externas", 25},
    {summaryRevenueAdvances, u"Operações de Crédito por Antecipação da Receita", 26},
    {summaryCreditOperationsLimit,
     u"Limite Definido p/ Senado Federal para Op. de Crédito Internas e Externas", 27},
    {summaryRevenueAdvancesLimit,
     u"Limite Definido p/ Senado Federal para Op. de Crédito por Antec. da Receita", 28},
    {summaryUnpaidCommitments, u"Valor Total", 32},
};

std::vector<Field> summaryFields()
{
    return {{u"GRUPO"_s, FieldType::Integer},      {u"ORDEM"_s, FieldType::Integer},
            {u"DISCRICAO"_s, FieldType::Text, 80}, {u"VALOR01"_s, FieldType::Currency},
            {u"VALOR02"_s, FieldType::Float},      {u"LINHAMA"_s, FieldType::Integer}};
}

void addMissingLines(Table &summary)
{
    for (const DefaultLine &entry : defaultLines) {
        // A line that is there keeps its text, amounts and LINHAMA, so a change to defaultLines
        // reaches only summaries that still lack the line.
        if (summaryRow(summary, entry.line))
            continue;
        summary.append({{u"GRUPO", entry.line.GRUPO},
                        {u"ORDEM", entry.line.ORDEM},
                        {u"DISCRICAO", entry.DISCRICAO.toString()},
                        {u"VALOR01", 0},
                        {u"VALOR02", 0},
                        {u"LINHAMA", entry.LINHAMA}});
    }
}

} // namespace

QString summaryName(const QString &entity)
{
    return ownName(u"RGF_ANEXO07"_s, entity);
}

QString summaryPart(const QString &entity, SummaryLine line)
{
    // The part is the group and not the line: net debt (2, 4) and its limit (2, 5) both give a
    // name ending in ":2".
    return u"%1:%2"_s.arg(summaryName(entity)).arg(line.GRUPO);
}

StoredChange summaryChange(const QString &entity, std::vector<SummaryAmount> amounts)
{
    // Must be collected before the lambda below, which moves the amounts away and leaves the
    // parameter without them.
    QStringList parts;
    for (const SummaryAmount &amount : amounts)
        parts << summaryPart(entity, amount.line);
    parts.removeDuplicates();
    const auto change = [amounts = std::move(amounts)](const std::optional<Table> &stored) {
        // A stored table is brought to the present fields first, since the code below reads and
        // sets them by name.
        Table summary = stored ? withLayout(*stored, summaryFields()) : Table(summaryFields());
        addMissingLines(summary);
        for (const SummaryAmount &amount : amounts) {
            // addMissingLines() has to run before this, as value() throws when the line isn't
            // found. A new SummaryLine therefore needs its entry in defaultLines.
            const int row = summaryRow(summary, amount.line).value();
            // An amount of 0 is written; only an absent one leaves the stored value alone.
            if (amount.VALOR01)
                summary.set(row, u"VALOR01", *amount.VALOR01);
            if (amount.VALOR02)
                summary.set(row, u"VALOR02", *amount.VALOR02);
        }
        summary.acceptChanges();
        return summary;
    };
    return {summaryName(entity), change, parts};
}

// ORDEM alone doesn't tell: the RCL and the personnel expense share 1.
std::optional<int> summaryRow(const Table &summary, SummaryLine line)
{
    for (const int row : summary.rows()) {
        if (summary.integer(row, u"GRUPO") == line.GRUPO && summary.integer(row, u"ORDEM") == line.ORDEM)
            return row;
    }
    return std::nullopt;
}
