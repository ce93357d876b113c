/*
 * Brings cash, deposits held for others and unpaid commitments together into one table with a line
 * for each destination of money. GeraQuadro reads the sources one after another and passes their
 * rows to a Statement, which finds or opens the line of the row's destination and adds the amount
 * there. The order matters: cash and deposits must be in before the unpaid commitments, because
 * the first obligation of a line takes its deposits along. At the end finished() works out what is
 * available on each line.
 */
#include "rgf/annex05/TRGFDispCaixaQ5T1.h"

#include "frame/routines/rounding.h"
#include "rgf/annex05/destinations.h"

#include <set>

using namespace Qt::StringLiterals;

namespace {

std::vector<Field> cashFields()
{
    std::vector<Field> fields{
        {u"PODER"_s, FieldType::Text, 1},     {u"VINGRUPO"_s, FieldType::Text, 3},
        {u"VINCODIGO"_s, FieldType::Text, 3}, {u"VINCODIGONOME"_s, FieldType::Text, 255},
        {u"VINCULADO"_s, FieldType::Text, 1}, {u"FONINDUSO"_s, FieldType::Integer},
        {u"FONGRUPO"_s, FieldType::Text, 3},  {u"FONCODIGO"_s, FieldType::Text, 4},
        {u"FONRO"_s, FieldType::Integer},     {u"SIGAPLRF_RO"_s, FieldType::Text, 30},
        {u"FILTRO"_s, FieldType::Text, 1024}};
    // Some are of older layouts and stay empty, but readers know the table with them.
    for (const QString &amount : {u"CAIXA"_s,
                                  u"OBRIGACOES"_s,
                                  u"DEPOSITOS"_s,
                                  u"LIQUIDO"_s,
                                  u"APAGAR"_s,
                                  u"PROCESSADO"_s,
                                  u"NPROCESSADO"_s,
                                  u"SALDO_ANT_FINAL_PR"_s,
                                  u"SALDO_ANT_FINAL_NP"_s,
                                  u"SALDO_ANT_FINAL_TOTAL"_s,
                                  u"SALDO_ANT_PR"_s,
                                  u"SALDO_ANT_NP"_s,
                                  u"SALDO_ANT_TOTAL"_s,
                                  u"INSC_PR"_s,
                                  u"INSC_NP"_s,
                                  u"PAGO"_s,
                                  u"PAGO_ANT_PR"_s,
                                  u"PAGO_ANT_NP"_s,
                                  u"ANULADO"_s,
                                  u"DISPONIBILIDADE"_s})
        fields.push_back({amount, FieldType::Float});
    fields.push_back({u"TIPO"_s, FieldType::Text, 10});
    return fields;
}

// Codes in ENTIDADE. They decide PODER: 2 gives L, 8 gives P, and the others give E.
constexpr int chamber = 2;
constexpr int pensionFund = 8;

// The last code is also the fallback, so a fifth value of VINCULADO would need a branch of its
// own.
QString codeInRondonia(QStringView VINCULADO)
{
    return VINCULADO == linkedMoney          ? u"02050101"_s
           : VINCULADO == freeMoney          ? u"02050103"_s
           : VINCULADO == linkedPensionMoney ? u"02050301"_s
                                             : u"02050303"_s;
}

// The statement while the sources are brought together: whatever they know of one destination stands in one
// line.
class Statement
{
public:
    explicit Statement(const Destinations &destinations)
        : m_destinations(destinations)
    {
    }

    // Returns the line of the row's destination and opens it at the first call, so a call alone is
    // enough to make a destination appear. The origin tells Destinations what kind of row it has
    // to read.
    int line(const CashSource &source, int row, Origin origin)
    {
        const Destination destination = m_destinations.of(source.rows, row, origin);
        const int entity = source.rows.integer(row, u"ENTIDADE");
        const QString PODER = entity == pensionFund ? u"P"_s : entity == chamber ? u"L"_s : u"E"_s;
        const QString VINCULADO =
            (entity == pensionFund ? (destination.linked ? linkedPensionMoney : freePensionMoney)
                                   : (destination.linked ? linkedMoney : freeMoney))
                .toString();
        // Rows are brought together only if all of these agree. The name and the query are not in
        // the key: a line keeps those of the row that opened it, even when later rows come from
        // another source.
        const QStringList key{
            destination.VINGRUPO, destination.VINCODIGO, VINCULADO,         destination.FONINDUSO,
            destination.FONGRUPO, destination.FONCODIGO, destination.FONRO, PODER};
        const auto known = m_lines.constFind(key);
        if (known != m_lines.constEnd())
            return *known;
        const int line = m_table.append({{u"PODER", PODER},
                                         {u"VINGRUPO", destination.VINGRUPO},
                                         {u"VINCODIGO", destination.VINCODIGO},
                                         {u"VINCODIGONOME", destination.name},
                                         {u"VINCULADO", VINCULADO},
                                         {u"FONINDUSO", destination.FONINDUSO},
                                         {u"FONGRUPO", destination.FONGRUPO},
                                         {u"FONCODIGO", destination.FONCODIGO},
                                         {u"FONRO", destination.FONRO},
                                         {u"SIGAPLRF_RO", codeInRondonia(VINCULADO)},
                                         {u"FILTRO", source.query},
                                         {u"OBRIGACOES", 0},
                                         {u"TIPO", entity == pensionFund ? u"B"_s : u"A"_s}});
        // The printed amounts start at zero, so a destination that gets nothing in a column still
        // shows a number there.
        for (const QString &amount : cashAmounts())
            m_table.set(line, amount, 0);
        m_lines.insert(key, line);
        return line;
    }

    void add(int line, QStringView column, double amount)
    {
        // Rounding after each addition keeps binary remainders from piling up over many rows.
        m_table.set(line, column, ArredondaValor(m_table.amount(line, column) + amount, 2));
    }

    // What weighs on the cash in the older layout: with the first obligation come the deposits.
    void addObligation(int line, double amount)
    {
        // The insertion succeeds only the first time for a line, so its deposits are counted once.
        // Deposits added after that would not reach OBRIGACOES. With cash of 1,000 and deposits of
        // 100, obligations of 200 and then 50 give OBRIGACOES 300 and then 350.
        if (m_withObligations.insert(line).second)
            add(line, u"OBRIGACOES", m_table.amount(line, u"DEPOSITOS"));
        add(line, u"OBRIGACOES", amount);
        // LIQUIDO is worked out anew each time, so it is cleared before add() puts the difference
        // in: in that example 700 and then 650.
        m_table.set(line, u"LIQUIDO", 0);
        add(line, u"LIQUIDO", m_table.amount(line, u"CAIXA") - m_table.amount(line, u"OBRIGACOES"));
    }

    // What is available is the cash less the deposits, the processed and unprocessed remains of
    // earlier years and the processed ones of this exercise. INSC_NP is not taken off. Cash of
    // 1,000 with 100, 50, 200 and 30 against it leaves 620. To be called once, since a second call
    // would add it all again to DISPONIBILIDADE.
    Table finished()
    {
        for (const int line : m_table.rows()) {
            add(line, u"DISPONIBILIDADE", m_table.amount(line, u"CAIXA"));
            for (const QStringView weight :
                 {u"DEPOSITOS", u"SALDO_ANT_FINAL_PR", u"INSC_PR", u"SALDO_ANT_FINAL_NP"})
                add(line, u"DISPONIBILIDADE", -m_table.amount(line, weight));
        }
        m_table.acceptChanges();
        return m_table;
    }

private:
    // Only a reference is kept, so the destinations must outlive the statement.
    const Destinations &m_destinations;
    Table m_table{cashFields()};
    QHash<QStringList, int> m_lines;
    std::set<int> m_withObligations;
};

// A row can be carried over, of the budget, or both, and each side is handled by itself. What is
// carried over goes to the destination of its commitment, what is of the budget to that of its
// allocation, so one row can feed two lines.
void addUnpaid(Statement &statement, const CashSource &unpaid, int exercise, bool withObligations)
{
    const Table &rows = unpaid.rows;
    for (const int row : rows.rows()) {
        const bool isCarriedOver = rows.integer(row, u"CARREGADO") == 1;
        const bool isOfBudget = rows.integer(row, u"ORCAMENTO") == 1;
        const int year = rows.integer(row, u"ANO");
        if (withObligations && isCarriedOver)
            statement.addObligation(statement.line(unpaid, row, Origin::Commitment),
                                    rows.amount(row, u"APAGAR"));
        if (withObligations && isOfBudget)
            statement.addObligation(statement.line(unpaid, row, Origin::Allocation),
                                    rows.amount(row, u"PROCESSADO"));
        // For exercise 2023, a commitment of 2023 in the budget goes to the INSC columns, and one
        // of 2022 that was carried over goes to the SALDO_ANT_FINAL columns below. Rows that fit
        // neither test add nothing to these four columns.
        if (isOfBudget && year == exercise) {
            const int line = statement.line(unpaid, row, Origin::Allocation);
            statement.add(line, u"INSC_PR", rows.amount(row, u"PROCESSADO"));
            statement.add(line, u"INSC_NP", rows.amount(row, u"NPROCESSADO"));
        }
        if (isCarriedOver && year < exercise) {
            const int line = statement.line(unpaid, row, Origin::Commitment);
            statement.add(line, u"SALDO_ANT_FINAL_PR", rows.amount(row, u"PROCESSADO"));
            statement.add(line, u"SALDO_ANT_FINAL_NP", rows.amount(row, u"NPROCESSADO"));
        }
    }
}

} // namespace

// These columns are also the ones that Statement::line sets to zero, so a column added here is
// both printed and initialised.
const QStringList &cashAmounts()
{
    static const QStringList amounts{
        u"CAIXA"_s,     u"SALDO_ANT_FINAL_PR"_s, u"INSC_PR"_s, u"SALDO_ANT_FINAL_NP"_s,
        u"DEPOSITOS"_s, u"DISPONIBILIDADE"_s,    u"INSC_NP"_s};
    return amounts;
}

Table TRGFDispCaixaQ5T1::GeraQuadro(Connection &connection, const CashInput &input, Progress &progress)
{
    progress.start(4);
    const Destinations destinations(connection, input.UF, input.byFundSource);
    Statement statement(destinations);

    const CashSource accounts = accountBalances(connection, input.scope);
    for (const int row : accounts.rows.rows()) {
        const int line = statement.line(accounts, row, Origin::Account);
        statement.add(line, u"CAIXA", accounts.rows.amount(row, u"VALOR"));
        statement.add(line, u"LIQUIDO", accounts.rows.amount(row, u"VALOR"));
    }
    progress.step();
    const CashSource withoutAccount = linksWithoutAccount(connection, input.scope);
    // The result is not needed: the call opens a line of zeros for a link that has no account,
    // unless the line is already there.
    for (const int row : withoutAccount.rows.rows())
        statement.line(withoutAccount, row, Origin::Commitment);
    progress.step();

    // Where no cash is known, the statement has commitments alone.
    const bool knowsCash = !accounts.rows.isEmpty() || !withoutAccount.rows.isEmpty();
    // Without cash the deposits are left out here, and addUnpaid leaves OBRIGACOES and LIQUIDO
    // alone but still fills the remains of commitments.
    if (knowsCash) {
        const CashSource deposits = heldForOthers(connection, input.scope);
        for (const int row : deposits.rows.rows()) {
            const double amount = deposits.rows.amount(row, u"VALOR");
            // By fund source, a deposit of zero must not open a line. By fund link it may, so the
            // test comes before the call of line().
            if (amount != 0 || !input.byFundSource)
                statement.add(statement.line(deposits, row, Origin::Entry), u"DEPOSITOS", amount);
        }
    }
    progress.step();

    // Comes after the deposits, because addObligation takes them as they stand at a line's first
    // obligation.
    addUnpaid(statement, unpaidCommitments(connection, input.scope, input.exercise), input.exercise,
              knowsCash);
    progress.step();
    return statement.finished();
}
