/*
 * Reads from the books the sums behind the pension lines. Each reader walks the prescribed lines,
 * joins the test for the fund to the line's own condition and asks for one share per line and
 * column. readYear fills the columns of the year and yearBefore those ending in _ANT, so the two
 * results can be added without mixing. Whether the fund has an entity of its own changes the test
 * for the fund, the accounts that count as assets and the columns of the intra-budget expense.
 */
#include "rreo/annex04/pension_sums.h"

#include "rreo/annex04/pension_lines.h"

using namespace Qt::StringLiterals;

namespace {

using Shares = std::vector<LineSums::Share>;

// What is in the accounts of the town, by the cash book. DESCON is the account, DESCON_DETALHE its detail
// line.
Movements cashBook()
{
    // Credits raise the balance and debits lower it. COALESCE is needed because a null on either
    // side would make the whole difference null.
    return {.rows = u"ORDCAI"_s,
            .amount = u"COALESCE(CREDI, 0) - COALESCE(DEBIT, 0)"_s,
            .date = u"DTLAN"_s,
            .keys = {u"CONTA"_s, u"CONTAD"_s},
            .joins = u" INNER JOIN DESCON_DETALHE ON DESCON_DETALHE.CONTA = M.CONTA"
                     " AND DESCON_DETALHE.CONTAD = M.CONTAD INNER JOIN DESCON ON DESCON.CONTA = M.CONTA"_s,
            .tables = {{u"DESCON"_s, u"DESCON"_s}, {u"DESCON_DETALHE"_s, u"DESCON_DETALHE"_s}}};
}

Movements openingBalances()
{
    // There is no date, as an opening balance isn't a movement. The detail lines are the rows
    // themselves here, so DESCON_DETALHE stands for M instead of a joined table.
    return {.rows = u"DESCON_DETALHE"_s,
            .amount = u"SALDOINICIAL"_s,
            .keys = {u"CONTA"_s},
            .joins = u" INNER JOIN DESCON ON DESCON.CONTA = M.CONTA"_s,
            .tables = {{u"DESCON"_s, u"DESCON"_s}, {u"DESCON_DETALHE"_s, u"M"_s}}};
}

// A fund with an entity of its own is found by the entities of type 8; otherwise its records are
// marked 'PR' in the given table itself, which must therefore have a TIPO.
QString isOfFund(const QString &table, bool ownEntity)
{
    return ownEntity ? table + u".EMPRESA IN (SELECT EMPRESA FROM TABEMPRESA WHERE TIPO = 8)"_s
                     : table + u".TIPO = 'PR'"_s;
}

bool isRevenue(const ReportLine &line)
{
    // A line without a condition has nothing to select by, so it takes no sums from the books.
    return !line.condition.isEmpty() &&
           (line.group == pension::Revenue || line.group == pension::IntraBudgetRevenue);
}

bool isExpense(const ReportLine &line)
{
    return !line.condition.isEmpty() &&
           (line.group == pension::Expense || line.group == pension::IntraBudgetExpense);
}

QString revenueCondition(const ReportLine &line)
{
    return qualified(line.condition, {u"CODRE"_s}, u"RECDIS"_s);
}

QString expenseCondition(const ReportLine &line)
{
    // The group alone doesn't decide: one line is intra-budget by its number. Since the test is
    // either = '91' or <> '91', an expense can't match both an intra-budget line and an ordinary
    // one.
    const bool intraBudget =
        line.group == pension::IntraBudgetExpense || line.number == pension::intraBudgetExpense;
    return u"DESDIS.MODALIDADE "_s + (intraBudget ? u"= '91' AND "_s : u"<> '91' AND "_s) +
           qualified(line.condition, {u"CATEC"_s}, u"DESPES"_s);
}

QString reserveCondition(const ReportLine &line)
{
    return qualified(line.condition, {u"CATEC"_s, u"TIPO"_s}, u"DESDIS"_s);
}

// Without an entity of its own the fund's investments are among its banks, and its other assets unknown.
QString assetsCondition(const ReportLine &line, bool ownEntity)
{
    // An empty text means that the line has no accounts to read, and callers must test for it.
    // Without an entity of its own this holds for the lines after 76, while 75 and 76 are still
    // read.
    if (line.group != pension::Assets || (!ownEntity && line.number > pension::banks))
        return {};
    const bool withInvestments = !ownEntity && line.number == pension::banks;
    return qualified(withInvestments ? u"BALCO_VELT LIKE '3112%' OR BALCO_VELT LIKE '3113%'"
                                       " OR BALCO_VELT LIKE '3114%' OR BALCO_VELT LIKE '3121%'"
                                     : line.condition,
                     {u"BALCO_VELT"_s}, u"DESCON_DETALHE"_s);
}

} // namespace

bool PensionBooks::haveOwnEntity(Connection &connection)
{
    return connection.value(u"SELECT COUNT(*) FROM TABEMPRESA WHERE TIPO = 8"_s).toInt() > 0;
}

void PensionBooks::readYear(LineSums &sums, const Days &period, Progress &progress) const
{
    // Without a first day the sums run from the start of the year's books.
    const Days toDate{.last = period.last};
    // The forecast goes into both columns and the changes are then added to the second: 1000.00
    // with changes of 50.00 gives 1000.00 and 1050.00. The appropriations and credits below work
    // the same way.
    readRevenue(sums, forecast(), {{u"PREV_INICIAL"_s}, {u"PREV_ATUAL"_s}});
    readRevenue(sums, forecastChanges(), {{u"PREV_ATUAL"_s, toDate}});
    readRevenue(sums, receipts(), {{u"PERIODO"_s, period}, {u"ACUMULADO"_s, toDate}});
    progress.step();

    readExpense(sums, appropriations(), {{u"PREV_INICIAL"_s}, {u"PREV_ATUAL"_s}});
    readExpense(sums, credits(), {{u"PREV_ATUAL"_s, toDate}});
    readExpense(sums, commitments(), {{u"EMPENHADO_PER"_s, period}, {u"EMPENHADO"_s, toDate}});
    progress.step();
    readExpense(sums, liquidations(), {{u"PERIODO"_s, period}, {u"ACUMULADO"_s, toDate}});
    progress.step();
    // What remains to be paid is settled when the year closes, so other periods leave the column
    // at zero.
    if (period.last.month() == 12)
        readExpense(sums, stillToPay(period.last, u"NPROCESSADO"_s), {{u"RP_NAO_PROCESSADO"_s}});
    progress.step();

    readReserve(sums, period.last);
    // An entity of its own opens the period with the last of its months.
    const QDate opens = m_ownEntity ? QDate(period.last.year(), period.last.month(), 1) : period.first;
    Amounts balances{{u"ACUMULADO"_s, toDate}};
    // A period that starts in January has no earlier movements in the year's books, so PREV_ATUAL
    // takes the opening balances. Later periods get it from the cash book, up to the day before
    // they open.
    if (period.first.month() == 1)
        readAssets(sums, openingBalances(), {{u"PREV_ATUAL"_s}});
    else
        balances.push_back({u"PREV_ATUAL"_s, {.last = opens.addDays(-1)}});
    readAssets(sums, cashBook(), balances);
    progress.step();
}

// Runs beside readYear on another thread and so returns sums of its own and reports no progress.
// Forecasts and amounts of the period alone have no column for the year before and aren't read.
LineSums PensionBooks::yearBefore(QDate last) const
{
    LineSums sums;
    const Days toDate{.last = last};
    readRevenue(sums, receipts(), {{u"ACUMULADO_ANT"_s, toDate}});
    readExpense(sums, commitments(), {{u"EMPENHADO_ANT"_s, toDate}});
    readExpense(sums, liquidations(), {{u"ACUMULADO_ANT"_s, toDate}});
    if (last.month() == 12)
        readExpense(sums, stillToPay(last, u"NPROCESSADO"_s), {{u"RP_NAO_PROCESSADO_ANT"_s}});
    // No days are given, so the balance takes in the whole cash book of that year and not just the
    // part up to the last day. Without an entity of its own the column isn't read.
    if (m_ownEntity)
        readAssets(sums, cashBook(), {{u"ACUMULADO_ANT"_s}});
    return sums;
}

void PensionBooks::readRevenue(LineSums &sums, const Movements &movements, const Amounts &amounts) const
{
    // Marked accounts have plain sums.
    const bool deducts = m_ownEntity && m_withoutDeductedEarnings && movements.tables.contains(u"T"_s);
    Shares shares;
    for (const ReportLine &line : pensionLines()) {
        if (!isRevenue(line))
            continue;
        const QString condition = isOfFund(u"RECDIS"_s, m_ownEntity) + u" AND "_s + revenueCondition(line);
        for (const Amount &amount : amounts) {
            // When earnings are deducted, the line of the securities gets a second share that
            // counts negatively: 500.00 of which 40.00 is under codes 1328 becomes 460.00. That
            // condition names T, hence the test that the movements have such a table.
            shares.push_back({line.number, amount.column, condition, amount.days});
            if (deducts && line.number == pension::securities)
                shares.push_back({line.number, amount.column, condition + u" AND T.CODRE LIKE '1328%'"_s,
                                  amount.days, -1});
        }
    }
    // The shares are collected first, so one call reads them together instead of one for each
    // line.
    sums.read(m_connection, movements, shares);
}

void PensionBooks::readExpense(LineSums &sums, const Movements &movements, const Amounts &amounts) const
{
    Shares shares;
    for (const ReportLine &line : pensionLines()) {
        if (!isExpense(line))
            continue;
        const QString condition = isOfFund(u"DESDIS"_s, m_ownEntity) + u" AND "_s + expenseCondition(line);
        for (const Amount &amount : amounts) {
            // The block of the intra-budget expense shows one of the two, by whose books these are.
            const QStringView unknown = m_ownEntity ? u"RP_NAO" : u"EMPENHADO";
            // In the intra-budget block an entity of its own gets the EMPENHADO columns and no
            // RP_NAO ones; without one it is the other way round. The test is by the start of the
            // name, so it covers the _PER and _ANT columns as well.
            if (line.group != pension::IntraBudgetExpense || !amount.column.startsWith(unknown))
                shares.push_back({line.number, amount.column, condition, amount.days});
        }
    }
    sums.read(m_connection, movements, shares);
}

// What the budget keeps for later pensions, whichever entity it stands with.
void PensionBooks::readReserve(LineSums &sums, QDate last) const
{
    for (const ReportLine &line : pensionLines()) {
        if (line.group != pension::Reserve)
            continue;
        const QString condition = reserveCondition(line);
        const QString budgeted = condition + u" AND DESDIS.EMPRESA IS NOT NULL"_s;
        // The budgeted amount starts both columns, and the credits up to the last day then change
        // the second: 1000.00 with credits of -200.00 shows 1000.00 and 800.00.
        sums.read(m_connection, appropriations(),
                  {{line.number, u"PREV_INICIAL"_s, budgeted}, {line.number, u"ACUMULADO"_s, budgeted}});
        sums.read(m_connection, credits(), {{line.number, u"ACUMULADO"_s, condition, {.last = last}}});
    }
}

void PensionBooks::readAssets(LineSums &sums, const Movements &movements, const Amounts &amounts) const
{
    Shares shares;
    for (const ReportLine &line : pensionLines()) {
        const QString accounts = assetsCondition(line, m_ownEntity);
        // Without this test the condition would end in a bare AND, which is not valid SQL.
        if (accounts.isEmpty())
            continue;
        const QString condition = isOfFund(u"DESCON"_s, m_ownEntity) + u" AND "_s + accounts;
        for (const Amount &amount : amounts)
            shares.push_back({line.number, amount.column, condition, amount.days});
    }
    sums.read(m_connection, movements, shares);
}

// Gives the text of a query for one line, built from the same conditions as the sums so that both
// select the same records. It covers a single kind of movement, with no first day: receipts for
// revenue, liquidations for expense, credits for the reserve and the cash book for assets.
QString pensionQuery(const ReportLine &line, bool ownEntity, QDate last)
{
    const auto query = [&](const Movements &movements, const QString &condition) {
        return plainQuery(movements, {.condition = condition, .days = {.last = last}});
    };
    if (isRevenue(line))
        return query(receipts(), isOfFund(u"RECDIS"_s, ownEntity) + u" AND "_s + revenueCondition(line));
    if (isExpense(line))
        return query(liquidations(), isOfFund(u"DESDIS"_s, ownEntity) + u" AND "_s + expenseCondition(line));
    if (line.group == pension::Reserve)
        return query(credits(), reserveCondition(line));
    // Headings and totals end up here too, since the tests above turn away revenue and expense
    // lines without a condition; they get an empty text.
    const QString assets = assetsCondition(line, ownEntity);
    return assets.isEmpty() ? QString()
                            : query(cashBook(), isOfFund(u"DESCON"_s, ownEntity) + u" AND "_s + assets);
}
