/*
 * Computes annex 11 in two stages. The constructor reads everything from the year's database into
 * sums kept by line and column, together with the query that explains a line. GeraQuadro then
 * builds the table from these sums without touching the database, so it can be called again with
 * another divisor. Expense counts only if its fund link is among those chosen. Costly reads are
 * preceded by counts, which let them be skipped when there is nothing to find.
 */
#include "rreo/annex11/uRREO_ANX11_REC_DES.h"

#include "annex/lines/build_lines.h"
#include "annex/lines/reserved_expense.h"
#include "frame/routines/rounding.h"

using namespace Qt::StringLiterals;

namespace {

// These repeat numbers of the table below. Whoever renumbers a line there must change them too, or
// the balance is computed from the wrong lines.
enum Line { allRevenue = 1, allApplied = 7, balance = 15 };

// number, block, title, classification, condition, row in Maranhão, code in Rondônia, the publisher's code
constexpr ReportLine lines[] = {
    {1, 1, u"RECEITAS DE ALIENAÇÃO", u"2000.00.00", u"", 0, u"0114010000000000"},
    {2, 1, u"   ATIVOS(I)", u"2210.00.00", u"", 0, u"0114010100000000"},
    {3, 1, u"     Alienação de Bens Móveis", u"2210.00.00", u"RECDIS.CODRE LIKE '221%'", 13,
     u"0114010101000000", u"Al-Moveis"},
    {4, 1, u"     Alienação de Bens Imóveis", u"2220.00.00", u"RECDIS.CODRE LIKE '222%'", 14,
     u"0114010102000000", u"Al-Imoveis"},
    total(1, u"3+4+"),
    total(2, u"3+4+"),
    {6, 3, u"APLICAÇÃO DOS RECURSOS DA ALIENAÇÃO DE ATIVOS", u"APLIC_RECUR", u"", 0, u"0114020100000000"},
    {7, 3, u"  ATIVOS(II)", u"4.0.00.00  ", u"", 0, u"0114020101000000"},
    {8, 3, u"    Investimentos", u"4.4.00.00  ", u"DESPES.CATEC LIKE '4.4%'", 22, u"0114020101010000",
     u"Investimen"},
    {9, 3, u"    Inversões Financeiras", u"4.5.00.00  ", u"DESPES.CATEC LIKE '4.5%'", 23, u"0114020101020000",
     u"InversoesF"},
    {10, 3, u"    Amortização da Dívida", u"4.6.00.00  ", u"DESPES.CATEC LIKE '4.6%'", 24,
     u"0114020101030000", u"Amortizaca"},
    total(7, u"8+9+10+"),
    total(6, u"8+9+10+"),
    {11, 3, u"  Despesas Correntes dos Regimes de Previdência", u"3.0.00.00  ", u"", 0, u"0114020102000000"},
    {12, 3, u"     Regime Geral da Previdência Social", u"3.0.00.PR  ", u"", 26, u"0114020102010000",
     u"CorrenRPPS"},
    {13, 3, u"     Regime Próprio dos Servidores Públicos", u"3.0.00.PR  ",
     u"DESPES.CATEC LIKE '3%' AND "
     u"DESDIS.EMPRESA IN (SELECT Z.EMPRESA FROM TABEMPRESA Z WHERE Z.TIPO = 8)",
     0, u"0114020202020000", u"CorrenRPPS"},
    total(11, u"12+"),
    {15, 5, u"VALOR(III)", u"SALDO_APLICAR", u"", 31, u"0114030100000000"},
};

// Numbers of budget lines and of commitments, which the table doesn't show.
const QString budgeted = u"LINHAS"_s;
const QString committed = u"COMPROMISSOS"_s;
const QString committedBefore = u"COMPROMISSOS_ANT"_s;

// The columns that buildLines takes as amounts. Each needs a field of the same name in emptyTable;
// the three counts above are left out because they only steer the reading.
const QStringList &amountColumns()
{
    static const QStringList columns{u"PREV_INICIAL"_s, u"ALTERACAO"_s,          u"PREV_ATUAL"_s,
                                     u"ACUMULADA"_s,    u"EMPENHADAS"_s,         u"PAGAS"_s,
                                     u"RP_PAGOS"_s,     u"RP_NAO_PROCESSADOS"_s, u"SALDO"_s};
    return columns;
}

Table emptyTable()
{
    std::vector<Field> fields{
        {u"GRUPO"_s, FieldType::Integer},     {u"ORDEM"_s, FieldType::Integer},
        {u"LINHAMA"_s, FieldType::Integer},   {u"NATU"_s, FieldType::Text, 2},
        {u"CODIGO"_s, FieldType::Text, 25},   {u"NOME"_s, FieldType::Text, 80},
        {u"EXPORTAR"_s, FieldType::Text, 10}, {u"PREV_INICIAL"_s, FieldType::Float},
        {u"ALTERACAO"_s, FieldType::Float},   {u"PREV_ATUAL"_s, FieldType::Float},
        {u"ACUMULADA"_s, FieldType::Float},   {u"EMPENHADAS"_s, FieldType::Float},
        {u"PAGAS"_s, FieldType::Float},       {u"RP_NAO_PROCESSADOS"_s, FieldType::Float},
        {u"RP_PAGOS"_s, FieldType::Float},    {u"SALDO"_s, FieldType::Float},
        {u"FILTRO"_s, FieldType::Text, 1024}, {u"SIGAPLRF_RO"_s, FieldType::Text, 30}};
    return Table(std::move(fields));
}

Table linksThatCount(const TRREO_ANX11_REC_DES::Input &input)
{
    // An empty choice is still a choice and is kept. The usual links step in only when nothing was
    // stored, or for SP, where a stored choice is ignored.
    return input.chosenLinks && input.UF != "SP"_L1 ? *input.chosenLinks : disposal::usualLinks();
}

// With the commitment that another one cancels.
Movements withCancelled(const Movements &movements)
{
    // The alias under which these movements know DESPES. The join needs it, since PKEMPA of that
    // row names the PKEMP of the commitment it cancels.
    const QString own = movements.tables.value(u"DESPES"_s);
    return movements.joining(u"DESPES CANCELLED"_s, u"CANCELLED.PKEMP = %1.PKEMPA"_s.arg(own),
                             own == "M"_L1 ? QStringList(u"PKEMPA"_s) : QStringList());
}

// The same of commitments that were carried over. These have their category of then. A cancellation without
// one, or without a fund link, has that of what it cancels.
QString ofEarlierYears(QString condition)
{
    // "DESPES.CATEC LIKE '4.4%'" becomes "COALESCE(NULLIF(DESPES.CATEC_ANT, ''),
    // NULLIF(CANCELLED.CATEC_ANT, ''), DESPES.CATEC) LIKE '4.4%'". NULLIF makes empty text count
    // as missing, so that the next source is tried. The result names CANCELLED and therefore works
    // only on movements that went through withCancelled.
    for (const auto &[column, then] : {std::pair{u"CATEC"_s, u"CATEC_ANT"_s},
                                       {u"VINGRUPO"_s, u"VINGRUPO"_s},
                                       {u"VINCODIGO"_s, u"VINCODIGO"_s}}) {
        condition.replace(
            u"DESPES."_s + column,
            u"COALESCE(NULLIF(DESPES.%1, ''), NULLIF(CANCELLED.%1, ''), DESPES.%2)"_s.arg(then, column));
    }
    return condition + u" AND DESDIS.BALCO LIKE '3211%'"_s;
}

// Visits the lines that are read from the database. One without a condition, such as 7 or 12, is
// passed over; without this check it would match everything.
template <typename Read>
void forLinesOf(disposal::Block block, Read read)
{
    for (const ReportLine &line : lines) {
        if (line.group == block && !line.condition.isEmpty())
            read(line.number, line.condition.toString());
    }
}

// A revenue line with 100 foreseen, 20 added and 90 collected gets PREV_ATUAL 120 and SALDO 30.
// For expense PREV_ATUAL is already read with its changes, so only the balance against what was
// paid is left to do.
void derive(BuiltLine &line)
{
    switch (line.line().group) {
    case disposal::Revenue:
        line.set(u"PREV_ATUAL", line.amount(u"PREV_INICIAL") + line.amount(u"ALTERACAO"));
        line.set(u"SALDO", line.amount(u"PREV_ATUAL") - line.amount(u"ACUMULADA"));
        break;
    case disposal::Application:
        line.set(u"SALDO", line.amount(u"PREV_ATUAL") - line.amount(u"PAGAS"));
        break;
    default:
        break;
    }
}

void finish(BuiltLine &line)
{
    const int block = line.line().group;
    line.set(u"NATU", block == disposal::Revenue ? u"C"_s : block == disposal::Application ? u"D"_s : u"S"_s);
    if (line.line().number != balance)
        return;
    const double spent = line.amountOf(allApplied, u"PAGAS") + line.amountOf(allApplied, u"RP_PAGOS");
    line.set(u"ACUMULADA", ArredondaValor(line.amountOf(allRevenue, u"ACUMULADA") - spent, 2));
    line.set(u"SALDO", ArredondaValor(line.amount(u"PREV_ATUAL") + line.amount(u"ACUMULADA"), 2));
}

} // namespace

std::vector<Field> disposal::chosenLinksFields()
{
    return {{u"VINGRUPO"_s, FieldType::Text, 255}, {u"VINCODIGO"_s, FieldType::Text, 255}};
}

Table disposal::usualLinks()
{
    Table usual(chosenLinksFields());
    // VINCODIGO stays unset: a group without a code stands for all groups that begin with 12, as
    // the parameter window explains.
    usual.append({{u"VINGRUPO", u"12"_s}});
    return usual;
}

TRREO_ANX11_REC_DES::TRREO_ANX11_REC_DES(Connection &year, const Input &input, Progress &progress)
    : m_last(input.DATA_FINAL)
    , m_links(listedFunds(linksThatCount(input)))
{
    // One step falls to readRevenue, three to readExpense and one to the end here; without links
    // readExpense returns before its own.
    progress.start(5);
    readRevenue(year, progress);
    readExpense(year, progress);
    readBalance(year);
    progress.step();
}

void TRREO_ANX11_REC_DES::readRevenue(Connection &year, Progress &progress)
{
    const auto read = [&](const Movements &movements, const QString &column, const Days &days) {
        Shares shares;
        forLinesOf(disposal::Revenue, [&](int line, const QString &condition) {
            shares.push_back({line, column, condition, days});
            m_queries[line] = plainQuery(movements, shares.back()); // the last one says what came in
        });
        m_sums.read(year, movements, shares);
    };
    // Receipts have to come last. Every call overwrites the query of its lines, and what remains
    // ends up in FILTRO.
    read(forecast(u"RECDIS"_s), u"PREV_INICIAL"_s, {});
    read(forecastChanges(), u"ALTERACAO"_s, {.last = m_last});
    read(receipts(), u"ACUMULADA"_s, {.last = m_last});
    progress.step();
}

void TRREO_ANX11_REC_DES::readExpense(Connection &year, Progress &progress)
{
    // Without links no expense can count, so its amounts stay at zero and its lines get no query.
    if (m_links.isEmpty())
        return;
    readBudget(year);
    progress.step();

    // What is still open, and what was paid of earlier years, takes long to find. Few towns have any from
    // sold assets, so their commitments are counted first.
    readApplied(year, withCancelled(commitments()), [&](Shares &shares, int line, const QString &condition) {
        // Summing 1 for each row gives a count. Both counts share one read: all commitments of the
        // line, and those carried over from earlier years.
        shares.push_back({.line = line, .column = committed, .condition = condition, .amount = u"1"_s});
        shares.push_back({.line = line,
                          .column = committedBefore,
                          .condition = ofEarlierYears(condition),
                          .amount = u"1"_s});
    });
    // Commitments still open are told only in a period that ends in December; in other months
    // RP_NAO_PROCESSADOS stays 0.
    if (m_last.month() == 12 && hasAny(committed))
        readOpen(year);
    progress.step();
    if (hasAny(committedBefore)) {
        readApplied(year, withCancelled(payments()), [&](Shares &shares, int line, const QString &condition) {
            // ofEarlierYears keeps payments of this year's commitments out, which readBudget has
            // already summed in PAGAS.
            shares.push_back({line, u"RP_PAGOS"_s, ofEarlierYears(condition), {.last = m_last}});
        });
    }
    progress.step();
}

// The sums of all budget lines take long. Few towns have a line for sold assets, so these are counted first.
void TRREO_ANX11_REC_DES::readBudget(Connection &year)
{
    // Named so that it lives until the function ends, past both reads; a temporary would be gone
    // at once.
    const ReservedExpense option(year);
    const Movements levels = expenseLevels({QDate(m_last.year(), 1, 1), m_last});
    readApplied(year, appropriations(), [](Shares &shares, int line, const QString &condition) {
        shares.push_back({.line = line, .column = budgeted, .condition = condition, .amount = u"1"_s});
    });
    // Taken before the second read, which uses it to decide whether the sums are asked for.
    const bool anything = hasAny(budgeted);
    readApplied(year, levels, [&](Shares &shares, int line, const QString &condition) {
        Shares sums;
        for (const auto &[column, amount] : {std::pair(u"PREV_ATUAL"_s, u"DOTAC + ALTDO"_s),
                                             {u"EMPENHADAS"_s, u"EMPATUAL"_s},
                                             {u"PAGAS"_s, u"PAGOATUAL"_s},
                                             {u"ACUMULADA"_s, u"LIQATUAL"_s}})
            sums.push_back({.line = line, .column = column, .condition = condition, .amount = amount});
        // The query is noted even if nothing is budgeted, so FILTRO shows what was looked for. It
        // is that of the liquidated amount, because ACUMULADA stands last in the list above.
        m_queries[line] = plainQuery(levels, sums.back(), m_links.parameters());
        if (anything)
            shares.insert(shares.end(), sums.begin(), sums.end());
    });
}

void TRREO_ANX11_REC_DES::readOpen(Connection &year)
{
    // Both dates lie in the same December, as readExpense calls this in no other month.
    const Movements open = stillToPay({m_last.year(), 12, 31}, m_last, u"NPROCESSADO"_s);
    readApplied(year, open, [](Shares &shares, int line, const QString &condition) {
        shares.push_back({line, u"RP_NAO_PROCESSADOS"_s, condition + u" AND COMMITTED = 1"_s});
    });
}

void TRREO_ANX11_REC_DES::readApplied(
    Connection &year, const Movements &movements,
    const std::function<void(Shares &, int line, const QString &condition)> &addShares)
{
    Shares shares;
    forLinesOf(disposal::Application, [&](int line, const QString &condition) {
        // Puts the link filter before the condition of each line, so callers can't forget it. Its
        // parameters must go along with the read below.
        addShares(shares, line, m_links.include(u"DESPES"_s) + u" AND "_s + condition);
    });
    m_sums.read(year, movements, shares, m_links.parameters());
}

bool TRREO_ANX11_REC_DES::hasAny(const QString &column) const
{
    // Looks only at sums already read: asked before its column was read, it finds nothing and the
    // costly step is skipped.
    return std::ranges::any_of(
        lines, [&](const ReportLine &line) { return m_sums.amount(line.number, column) > 0; });
}

// What the accounts held when the year began.
void TRREO_ANX11_REC_DES::readBalance(Connection &year)
{
    const Movements accounts{
        .rows = u"DESCON"_s, .amount = u"SALDOINICIAL"_s, .tables = {{u"DESCON"_s, u"M"_s}}};
    // The opening balance goes to PREV_ATUAL of the balance line, where finish adds the year's
    // movement to it. It is limited to accounts of the same links as the expense.
    const LineSums::Share opening{balance, u"PREV_ATUAL"_s, m_links.include(u"DESCON"_s)};
    m_sums.read(year, accounts, {opening}, m_links.parameters());
    m_queries[balance] = plainQuery(accounts, opening, m_links.parameters());
}

Table TRREO_ANX11_REC_DES::GeraQuadro(int DIVISOR) const
{
    // The queries are members, so the last step is wrapped in a lambda to add them. A line that
    // was never queried gets an empty FILTRO.
    const LineRules rules{
        .key = u"ORDEM"_s, .amounts = amountColumns(), .derive = derive, .finish = [this](BuiltLine &line) {
            finish(line);
            line.set(u"FILTRO", m_queries.value(line.line().number));
        }};
    return buildLines(emptyTable(), lines, m_sums, rules, DIVISOR);
}
