/*
 * Keeps the two typed tables complete. Fixed lists name the lines that each table must have, and
 * the prepare functions add the lacking ones with zero amounts through changeLines. Lines that are
 * found stay as they are, so typed amounts survive repeated calls. Balances are recognised by SEQ
 * and expense by TITULO, and a change to either key would make stored lines go unrecognised.
 */
#include "rreo/annex13/partnerships.h"

#include "entry/datasets/default_lines.h"
#include "platform/data/cursor.h"

using namespace Qt::StringLiterals;

namespace {

struct Line
{
    QStringView title;
    QStringView sigap; // code at the court of Rondônia
};

// The SEQ of a line is its place in this list, counted from 1: TOTAL DE PASSIVO (I) is 5. A line
// put in the middle would renumber those after it, while stored tables, matched by number alone,
// would keep their old titles.
constexpr Line balanceLines[] = {
    {u"TOTAL DE ATIVOS", u"0117010100000000"},
    {u"   Direitos Futuros", u"0117010101000000"},
    {u"   Ativos Contabilizados na SPE", u"0117010102000000"},
    {u"   Contrapartida para Provisões de PPP", u"0117010103000000"},
    {u"TOTAL DE PASSIVO (I)", u"0117010200000000"},
    {u"   Obrigações Não Relacionadas a Serviços", u"0117010201000000"},
    {u"   Contrapartida para Ativos da SPE", u"0117010202000000"},
    {u"   Previsões da PPP", u"0117010203000000"},
    {u"GARANTIAS DE PPP (II)", u"0117010300000000"},
    {u"SALDO LÍQUIDO DE PASSIVOS DE PPP (III)=(I-II)", u"0117010400000000"},
    {u"PASSIVOS CONTINGENTES", u"0117010500000000"},
    {u"   Contraprestação Futuras", u"0117010501000000"},
    {u"   Riscos Não Provisionados", u"0117010502000000"},
    {u"   Outros Passivos Contingentes", u"0117010503000000"},
    {u"ATIVOS CONTINGENTES", u"0117010600000000"},
    {u"   Serviços Futuros", u"0117010601000000"},
    {u"   Outros Ativos Contingentes", u"0117010602000000"},
    {u"   Investimenstos", u"0117010603000000"},
    {u"   Inversões Financeiras", u"0117010604000000"},
    {u"   Amortização da Dívida", u"0117010605000000"},
    {u"TOTAL (IV)", u"0117010700000000"},
};

// Courts and workbooks find these lines by their titles.
constexpr Line expenseLines[] = {
    {u"Do Ente Federado", u"0117020101000000"},
    {u"Das Estatais Não-Dependentes", u"0117020102000000"},
    {u"TOTAL DAS DESPESAS", u"0117020200000000"},
    {u"RECEITA CORRENTE LÍQUIDA (RCL)", u"0117020300000000"},
    {u"TOTAL DAS DESPESAS / RCL (%)", u"0117020400000000"},
};

// Both tables share this layout and differ only in their amount columns.
std::vector<Field> layout(const QStringList &amounts)
{
    std::vector<Field> fields{{u"SEQ"_s, FieldType::Integer}, {u"TITULO"_s, FieldType::Text, 120}};
    for (const QString &amount : amounts)
        fields.push_back({amount, FieldType::Float});
    fields.push_back({u"SIGAPLRF_RO"_s, FieldType::Text, 30});
    return fields;
}

void addLine(Table &table, const Line &line, int SEQ, const QStringList &amounts)
{
    const int row = table.append(
        {{u"SEQ", SEQ}, {u"TITULO", line.title.toString()}, {u"SIGAPLRF_RO", line.sigap.toString()}});
    for (const QString &amount : amounts)
        table.set(row, amount, 0);
}

} // namespace

QStringList partnerships::yearColumns()
{
    QStringList columns;
    // The number is padded to two digits, which gives COLUNA00 to COLUNA10.
    for (int year = 0; year < yearCount; ++year)
        columns << u"COLUNA%1"_s.arg(year, 2, 10, '0'_L1);
    return columns;
}

// Detail titles begin with blanks and headings do not, so the first character decides. No title in
// expenseLines is indented, so those lines all count as headings.
bool partnerships::isHeading(const Table &lines, int row)
{
    return !lines.text(row, u"TITULO").startsWith(u' ');
}

Table partnerships::prepareBalances(StoredDatasets &store)
{
    const QStringList amounts{u"SALDO_INICIAL"_s, u"BIMESTRE"_s, u"ACUMULADA"_s, u"SALDO"_s};
    return changeLines(store, balances + ".XML"_L1, layout(amounts), [&](Table &table) {
        Cursor known(table);
        for (int SEQ = 1; const Line &line : balanceLines) {
            if (!known.locate(u"SEQ"_s, {SEQ}))
                addLine(table, line, SEQ, amounts);
            // The number also rises for lines that were found, or it would fall out of step with
            // the list.
            ++SEQ;
        }
        table = inOrder(table, u"SEQ"_s);
    });
}

Table partnerships::prepareExpense(StoredDatasets &store)
{
    const QStringList amounts = yearColumns();
    return changeLines(store, expense + ".XML"_L1, layout(amounts), [&](Table &table) {
        Cursor known(table);
        for (const Line &line : expenseLines) {
            // The added lines all get SEQ 1, because here only the title tells them apart. They
            // are not sorted afterwards, so they stay in the order in which they were added.
            if (!known.locate(u"TITULO"_s, {line.title.toString()}))
                addLine(table, line, 1, amounts);
        }
    });
}
