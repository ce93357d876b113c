/*
 * Reads the primary revenue and expense of one year into sums by line and column, then lays them
 * out as a table. The constructor does all the reading: each read function turns the conditions of
 * the lines into shares, made of line number, column, SQL condition and days, and passes them to
 * m_sums, where several reads may feed the same column. GeraQuadro only builds from these sums, so
 * it can be called for one unit after the other. How the books keep deductions is found out first,
 * because both the lines and their conditions depend on it.
 */
#include "rreo/annex06/uRREO_ANX6_REC_DES.h"

#include "annex/lines/build_lines.h"

using namespace Qt::StringLiterals;

namespace {

// The same list makes the fields of the table, the amounts that buildLines fills and the columns
// that may be blanked. The three that end in ANTER are not read here; PrimaryResult fills them
// from the table of another year.
const QStringList &amountColumns()
{
    static const QStringList columns{u"PREV_INICIAL"_s,      u"PREV_ATUAL"_s,
                                     u"EMPENHO_PER"_s,       u"EMPENHO"_s,
                                     u"EMPENHO_ANTER"_s,     u"PERIODO"_s,
                                     u"ACUMULADA"_s,         u"ACUM_ANTER"_s,
                                     u"RP_NAO_PROCESSADO"_s, u"RP_NAO_PROCESSADO_ANTER"_s};
    return columns;
}

Table emptyTable()
{
    std::vector<Field> fields{{u"GRUPO"_s, FieldType::Integer},    {u"ORDEM"_s, FieldType::Float},
                              {u"LINHAMA"_s, FieldType::Integer},  {u"NATU"_s, FieldType::Text, 2},
                              {u"CODIGO"_s, FieldType::Text, 25},  {u"TITULO"_s, FieldType::Text, 80},
                              {u"EXPORTAR"_s, FieldType::Text, 10}};
    for (const QString &column : amountColumns())
        fields.push_back({column, FieldType::Float});
    for (const QString &column : {u"LINHARN"_s, u"UNIDADE"_s, u"BIMESTRE"_s})
        fields.push_back({column, FieldType::Integer});
    fields.push_back({u"FILTRO"_s, FieldType::Text, 1024});
    fields.push_back({u"SIGAPLRF_RO"_s, FieldType::Text, 30});
    return Table(std::move(fields));
}

Deductions deductionsOf(Connection &connection)
{
    // A single revenue code that begins with 97 settles it for the whole year; without one the
    // deductions count as linked.
    const QVariant known = connection.value(u"SELECT FIRST 1 FICHA FROM RECDIS WHERE CODRE LIKE '97%'"_s);
    return known.isNull() ? Deductions::Linked : Deductions::OwnCodes;
}

// Money held for others is no revenue. The budget law has none.
const QString isOfBudget = u"RECDIS.EXTRA = 'N' AND "_s;

// From these lines what deducting accounts give back is taken away, expected or received.
bool isNet(int line)
{
    constexpr int net[] = {3, 4, 5, 6, 7, 21, 22, 33};
    return std::ranges::find(net, line) != std::end(net);
}

// A line without a condition has nothing to look for in the books, so it gets neither shares nor a
// query.
bool isRevenue(const ReportLine &line)
{
    return line.group == primary::Revenue && !line.condition.isEmpty();
}

bool isExpense(const ReportLine &line)
{
    return line.group == primary::Expense && !line.condition.isEmpty();
}

QString expenseCondition(const ReportLine &line)
{
    return qualified(line.condition, {u"CATEC"_s}, u"DESPES"_s);
}

void blankWhatIsMissing(BuiltLine &line)
{
    const int number = line.line().number;
    // readReserves fills only ACUMULADA for this line, so the same amount is copied to stand under
    // the commitments. Columns that a line lacks are then emptied, which tells them from an amount
    // of zero.
    if (number == primary::earlierBalances)
        line.set(u"EMPENHO", line.amount(u"ACUMULADA"));
    for (const QString &column : amountColumns()) {
        if (primary::lacks(number, column))
            line.set(column, {});
    }
}

} // namespace

// Members are initialised in the order of their declaration: m_deductions has to stay declared
// before m_lines, which is built from it.
TRREO_ANX6_REC_DES::TRREO_ANX6_REC_DES(Connection &connection, const Input &input, Progress &progress)
    : m_input(input)
    , m_deductions(deductionsOf(connection))
    , m_lines(primaryLines(input.UF, m_deductions))
{
    const Days period{input.DATA_INICIAL, input.DATA_FINAL};
    const Days toDate{.last = input.DATA_FINAL};
    // PREV_ATUAL starts as a copy of the initial forecast, and the changes up to DATA_FINAL are
    // added by a later read: 1000 forecast and 200 changed give 1000 under PREV_INICIAL and 1200
    // under PREV_ATUAL. Expense does the same with its credits.
    readRevenue(connection, forecast(), {{u"PREV_INICIAL"_s}, {u"PREV_ATUAL"_s}});
    // With OwnCodes isLinked is false for every line, so this read would have no shares.
    if (m_deductions == Deductions::Linked)
        readBudgetedDeductions(connection);
    readRevenue(connection, forecastChanges(), {{u"PREV_ATUAL"_s, toDate}}, isOfBudget);
    readRevenue(connection, receipts(), {{u"PERIODO"_s, period}, {u"ACUMULADA"_s, toDate}}, isOfBudget);
    progress.step();

    readExpense(connection, appropriations(u"DESORC"_s), {{u"PREV_INICIAL"_s}, {u"PREV_ATUAL"_s}});
    readExpense(connection, credits(), {{u"PREV_ATUAL"_s, toDate}});
    readExpense(connection, commitments(), {{u"EMPENHO_PER"_s, period}, {u"EMPENHO"_s, toDate}});
    readReserves(connection);
    progress.step();
    readExpense(connection, liquidations(), {{u"PERIODO"_s, period}, {u"ACUMULADA"_s, toDate}});
    progress.step();
    if (input.DATA_FINAL.month() == 12) {
        // What is left to pay is asked for 31 December even if the period ends earlier in that
        // month. With an end on 15 December the extra condition then leaves out the commitments
        // dated after the 15th; with an end on the 31st none is needed.
        const QDate yearEnd(input.DATA_FINAL.year(), 12, 31);
        const QString only = input.DATA_FINAL == yearEnd
                                 ? QString()
                                 : u"DESPES.DATAE <= %1 AND "_s.arg(sqlDate(input.DATA_FINAL));
        readExpense(connection, stillToPay(yearEnd, u"NPROCESSADO"_s), {{u"RP_NAO_PROCESSADO"_s}}, only);
    }
    progress.step();
}

// Whether the accounts that a receipt is linked to count for the line, too.
bool TRREO_ANX6_REC_DES::isLinked(const ReportLine &line) const
{
    constexpr int firstTransfer = 31;
    constexpr int agreements = 33;
    return m_deductions == Deductions::Linked && line.number >= firstTransfer &&
           line.number <= primary::otherTransfers && line.number != agreements;
}

QString TRREO_ANX6_REC_DES::revenueCondition(const ReportLine &line) const
{
    const QString own = qualified(line.condition, {u"CODRE"_s}, u"RECDIS"_s);
    if (!isLinked(line))
        return own;
    // The same condition is tested on the receipt's own code and on the account T that it is
    // linked to: CODRE LIKE 'x%' becomes (RECDIS.CODRE LIKE 'x%' OR T.CODRE LIKE 'x%'). The
    // brackets are needed because callers put further tests with AND before it, and AND binds more
    // tightly than OR.
    return u'(' + own + u" OR "_s + qualified(line.condition, {u"CODRE"_s}, u"T"_s) + u')';
}

void TRREO_ANX6_REC_DES::readRevenue(Connection &connection, const Movements &movements,
                                     const Amounts &amounts, const QString &only)
{
    std::vector<LineSums::Share> shares;
    for (const ReportLine &line : m_lines) {
        if (!isRevenue(line))
            continue;
        const QString own = revenueCondition(line);
        // In Bahia some deducting accounts are the line's own.
        const QString givenBack = u"%1 AND NOT (%2) AND %3"_s.arg(
            isGivenBack, own, qualified(line.condition, {u"CODRE"_s}, u"T"_s));
        for (const Amount &amount : amounts) {
            shares.push_back({line.number, amount.column, only + own, amount.days});
            // A net line gets a second share in the same column. Its condition excludes what the
            // line's own condition already takes, or such a receipt would count twice.
            if (isNet(line.number))
                shares.push_back({line.number, amount.column, only + givenBack, amount.days});
        }
    }
    m_sums.read(connection, movements, shares);
}

void TRREO_ANX6_REC_DES::readBudgetedDeductions(Connection &connection)
{
    const Movements deductions{
        .rows = u"RECORC_DEDUCOES"_s, .amount = u"VALOR"_s, .tables = {{u"RECORC_DEDUCOES"_s, u"M"_s}}};
    std::vector<LineSums::Share> shares;
    for (const ReportLine &line : m_lines) {
        if (!isLinked(line))
            continue;
        QString condition = qualified(line.condition, {u"CODRE"_s}, u"RECORC_DEDUCOES"_s);
        if (line.number == primary::FPM && m_input.onlyReferencedDeductions)
            condition += u" AND RECORC_DEDUCOES.CODRE_REF LIKE '9%'"_s;
        // The budgeted deduction enters both forecasts alike, as the forecast itself does.
        shares.push_back({line.number, u"PREV_INICIAL"_s, condition});
        shares.push_back({line.number, u"PREV_ATUAL"_s, condition});
    }
    m_sums.read(connection, deductions, shares);
}

void TRREO_ANX6_REC_DES::readExpense(Connection &connection, const Movements &movements,
                                     const Amounts &amounts, const QString &only)
{
    std::vector<LineSums::Share> shares;
    for (const ReportLine &line : m_lines) {
        if (!isExpense(line))
            continue;
        for (const Amount &amount : amounts)
            shares.push_back({line.number, amount.column, only + expenseCondition(line), amount.days});
    }
    m_sums.read(connection, movements, shares);
}

void TRREO_ANX6_REC_DES::readReserves(Connection &connection)
{
    const Days toDate{.last = m_input.DATA_FINAL};
    // IS DISTINCT FROM also holds for an empty TIPO. With <> such a row would compare as unknown
    // and fall out of both reserves.
    const QString contingency = u"DESDIS.CATEC LIKE '9%' AND DESDIS.TIPO IS DISTINCT FROM 'PR'"_s;
    const QString pensions = u"(DESDIS.CATEC LIKE '9%' AND DESDIS.TIPO = 'PR') OR DESDIS.CATEC LIKE '7%'"_s;
    m_sums.read(connection, appropriations(),
                {{primary::contingencyReserve, u"PREV_ATUAL"_s, contingency},
                 {primary::pensionReserve, u"PREV_ATUAL"_s, pensions}});
    // Credits up to the date are added to the reserves that the appropriations gave. The balances
    // of earlier years are found among the credits as well, by DESALD.IE, and go to ACUMULADA
    // instead of a budget column.
    m_sums.read(connection, credits(),
                {{primary::contingencyReserve, u"PREV_ATUAL"_s, contingency, toDate},
                 {primary::pensionReserve, u"PREV_ATUAL"_s, pensions, toDate},
                 {primary::earlierBalances, u"ACUMULADA"_s, u"DESALD.IE = 3"_s, toDate}});
}

// For people who want to know where the amount of a line comes from.
QString TRREO_ANX6_REC_DES::queryOf(const ReportLine &line) const
{
    const Days toDate{.last = m_input.DATA_FINAL};
    // Revenue is explained by its receipts and expense by its commitments, so the query belongs to
    // ACUMULADA for the one and to EMPENHO for the other, both up to DATA_FINAL.
    if (isRevenue(line))
        return plainQuery(receipts(), {.condition = isOfBudget + revenueCondition(line), .days = toDate});
    if (isExpense(line))
        return plainQuery(commitments(), {.condition = expenseCondition(line), .days = toDate});
    return {};
}

Table TRREO_ANX6_REC_DES::GeraQuadro(int DIVISOR) const
{
    LineRules rules{.key = u"ORDEM"_s, .amounts = amountColumns()};
    rules.finish = [this](BuiltLine &line) {
        // All groups but revenue become "D", the result and the goal included. Whoever picks
        // expense by NATU alone gets those lines, too.
        line.set(u"NATU", line.line().group == primary::Revenue ? u"C"_s : u"D"_s);
        line.set(u"UNIDADE", 1);
        line.set(u"BIMESTRE", m_input.BIMESTRE);
        line.set(u"FILTRO", queryOf(line.line()));
        blankWhatIsMissing(line);
    };
    return buildLines(emptyTable(), m_lines, m_sums, rules, DIVISOR);
}
