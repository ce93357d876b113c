/*
 * Turns the layout's line conditions into database reads that are summed by line and column.
 * readEducation asks sourcesOf which movements feed a book and with which column, dates, sign and
 * amount; shareOf then adds the line number and the line's own condition. All pairs are gathered
 * in one LineReadings and read together at the end. Amounts that bank accounts have to cover go
 * under toCover, where the FUNDEB limit looks for them.
 */
#include "rreo/annex08/education_books.h"

#include "annex/movements/line_readings.h"
#include "annex/movements/linked_expense.h"

using namespace Qt::StringLiterals;

namespace {

// What one column of a line shows: a share of some movements.
struct Source
{
    Movements movements;
    LineSums::Share share; // without its line
};

const QString knownFundLink = u"VINCODIGO.VINGRUPO IS NOT NULL"_s;

QDate yearEnd(const RunPeriod &period)
{
    return {period.last.year(), 12, 31};
}

Days inPeriod(const RunPeriod &period)
{
    return {period.first, period.last};
}

Days toDate(const RunPeriod &period)
{
    return {.last = period.last};
}

std::vector<Source> revenueSources(const RunPeriod &period, const QString &condition = {})
{
    const Movements accounts = withFundLink(revenueLevels(inPeriod(period)));
    return {{accounts, {.column = u"PREV_INICIAL"_s, .condition = condition, .amount = u"ORCADA_INICIAL"_s}},
            {accounts, {.column = u"PREV_ATUAL"_s, .condition = condition, .amount = u"ORCADA_ATUAL"_s}},
            {accounts, {.column = u"PERIODO"_s, .condition = condition, .amount = u"MES"_s}},
            {accounts, {.column = u"ACUMULADO"_s, .condition = condition, .amount = u"ATUAL"_s}}};
}

// With the bank account, DESCON. Only the receipts of revenue accounts that can meet the condition are read.
Movements receiptsByBankAccount(QStringView condition)
{
    Movements found = receipts().joining(u"DESCON"_s, u"DESCON.CONTA = M.CONTA"_s, {u"CONTA"_s});
    // The join on 1 = 1 pairs revenue accounts with all bank accounts, so the condition may name
    // columns of both. DISTINCT lets an account through once, however many pairings fit, so its
    // receipts aren't multiplied. This only narrows the rows: a condition on the receipt's own
    // bank account must still be in the share.
    found.summed = u"(SELECT R.* FROM (SELECT DISTINCT RECDIS.FICHA FROM RECDIS LEFT JOIN DESCON ON 1 = 1"
                   " WHERE %1) A INNER JOIN RECEIT R ON R.FICHA = A.FICHA)"_s.arg(condition);
    return found;
}

Movements deductingReceipts()
{
    return receiptsByBankAccount(u"RECDIS.CODRE LIKE '9%'");
}

std::vector<Source> refundSources(const RunPeriod &period)
{
    const LineSums::Share share{
        .column = u"PERIODO"_s, .condition = isGivenBack, .days = inPeriod(period), .factor = -1};
    LineSums::Share soFar = share;
    soFar.column = u"ACUMULADO"_s;
    soFar.days = toDate(period);
    return {{deductingReceipts(), share}, {deductingReceipts(), soFar}};
}

std::vector<Source> deductionSources(const RunPeriod &period)
{
    std::vector<Source> sources = refundSources(period);
    for (const QString &column : {u"PREV_INICIAL"_s, u"PREV_ATUAL"_s})
        sources.push_back(
            {forecast(u"RECDIS"_s), {.column = column, .condition = isGivenBack, .factor = -1}});
    // PREV_ATUAL gets a second source here: a forecast of 100 and changes of 20 to date enter as
    // -100 and -20, together -120.
    sources.push_back(
        {forecastChanges(),
         {.column = u"PREV_ATUAL"_s, .condition = isGivenBack, .days = toDate(period), .factor = -1}});
    return sources;
}

std::vector<Source> discountSources(const RunPeriod &period)
{
    const Movements accounts = withFundLink(revenueLevels(inPeriod(period)));
    return {{accounts, {.column = u"PREV_INICIAL"_s, .factor = -1, .amount = u"ORCADA_INICIAL"_s}},
            {accounts, {.column = u"PREV_ATUAL"_s, .factor = -1, .amount = u"ORCADA_ATUAL"_s}}};
}

std::vector<Source> fundebShareSources(const RunPeriod &period, QStringView codes)
{
    // The codes go to the procedure as an argument, which is why shareOf adds no condition to
    // these shares. ABS makes the amounts positive whatever sign the procedure returns.
    const Movements share{
        .rows = u"DEDUCOES_FUNDEB(%1, %2, '%3')"_s.arg(sqlDate(period.first), sqlDate(period.last), codes)};
    std::vector<Source> sources;
    for (const QString &column : {u"PREV_INICIAL"_s, u"PREV_ATUAL"_s, u"PERIODO"_s, u"ACUMULADO"_s})
        sources.push_back({share, {.column = column, .amount = u"ABS(%1)"_s.arg(column)}});
    sources.push_back({share, {.column = u"PERCENTUAL"_s, .amount = u"ABS(PERC)"_s}});
    return sources;
}

// Every condition on what is still to pay asks for one of these lines of the budget.
Movements stillOpen(const RunPeriod &period, QDate day)
{
    // This filter must stay as wide as all the conditions that use it. A layout condition that
    // asks for open commitments outside these five cases would find no rows, so extend both
    // together.
    const QString education = u"DESDIS.CFPRO LIKE '12%' OR DESDIS.FUNCAO = '12' OR DESDIS.FONGRUPO = '008'"
                              " OR DESDIS.TIPO IN ('FM', 'FO') OR DESDIS.BALCO LIKE '3211%'"_s;
    return withFundLink(stillToPayOn(education, day, period.last));
}

std::vector<Source> expenseSources(const RunPeriod &period)
{
    const Movements budget = withFundLink(appropriations());
    // COALESCE matters: in SQL, NULL NOT LIKE '3211%' is NULL and not true, so budget lines
    // without a BALCO would drop out.
    const QString ofThisYear = u"COALESCE(DESDIS.BALCO, '') NOT LIKE '3211%'"_s; // nothing carried over
    const Movements committed = withFundLink(linkedCommitments());
    const Movements liquidated = withFundLink(linkedLiquidations());
    // Both forecasts start from the same appropriations, and only PREV_ATUAL gets the credits to
    // date: 1000 appropriated and 200 of credits give 1000 and 1200. Commitments and liquidations
    // are read without ofThisYear, so such a limit has to come from the line's condition.
    std::vector<Source> sources{
        {budget, {.column = u"PREV_INICIAL"_s, .condition = ofThisYear}},
        {budget, {.column = u"PREV_ATUAL"_s, .condition = ofThisYear}},
        {withFundLink(credits()),
         {.column = u"PREV_ATUAL"_s, .condition = ofThisYear, .days = toDate(period)}},
        {committed, {.column = u"EMPENHADO_PER"_s, .days = inPeriod(period)}},
        {committed, {.column = u"EMPENHADO_ACUM"_s, .days = toDate(period)}},
        {liquidated, {.column = u"PERIODO"_s, .days = inPeriod(period)}},
        {liquidated, {.column = u"ACUMULADO"_s, .days = toDate(period)}}};
    if (period.endsTheYear())
        sources.push_back(
            {stillOpen(period, yearEnd(period)),
             {.column = u"RESTOS"_s, .condition = u"COMMITTED = 1"_s, .amount = u"NPROCESSADO"_s}});
    return sources;
}

// From bank accounts that hold the surplus of the year before. They are found once, not by payment.
Source surplusPayments(const RunPeriod &period)
{
    Movements payments = ::payments();
    // DISTINCT keeps a payment from counting twice when DESCON lists its account more than once.
    // The amount and date set below must name columns that this subquery selects.
    payments.rows = u"(SELECT P.PKEMP, P.VALOR, P.DTLAN FROM RATEIO_PAGAMENTO P INNER JOIN"
                    " (SELECT DISTINCT CONTA FROM DESCON WHERE TIPO = 'FA') A ON A.CONTA = P.CONTA)"_s;
    payments.amount = u"VALOR"_s;
    payments.date = u"DTLAN"_s;
    return {payments, {.column = toCover, .days = toDate(period)}};
}

// What was taken back from FUNDEB's transfers, by the day on which the bank had it.
Source fundebRefunds(const RunPeriod &period)
{
    // The dates are tested on DTREC within the amount and not through days, so a receipt outside 1
    // January to the end of the period adds 0. No factor is set, so unlike in refundSources the
    // sign of VAREC stays.
    const QString amount = u"IIF(DTREC BETWEEN %1 AND %2, VAREC, 0)"_s.arg(
        sqlDate({period.last.year(), 1, 1}), sqlDate(period.last));
    return {deductingReceipts(),
            {.column = u"ACUMULADO"_s, .condition = u"RECDIS.CODRE LIKE '92%'"_s, .amount = amount}};
}

// An empty list is a valid answer: the line then gets nothing from that book. A new book needs its
// own case, or it ends there too.
std::vector<Source> sourcesOf(const LineCondition &condition, const RunPeriod &period)
{
    const LineSums::Share toDateShare{.column = u"ACUMULADO"_s, .days = toDate(period)};
    switch (condition.books) {
    case Books::revenue:
        return revenueSources(period);
    case Books::linkedRevenue:
        return revenueSources(period, knownFundLink);
    case Books::deductions:
        return deductionSources(period);
    case Books::refunds:
        return refundSources(period);
    case Books::discounts:
        return discountSources(period);
    case Books::fundebShare:
        return fundebShareSources(period, condition.condition);
    case Books::fundebRefunds:
        return {fundebRefunds(period)};
    case Books::expense:
        return expenseSources(period);
    case Books::commitments:
        return {{commitments(), toDateShare}};
    case Books::cancellations:
        // MINVALUE(VADEM, 0) lets only negative movements through and the factor turns them round:
        // -30 gives 30, while 50 gives 0.
        return {{withFundLink(linkedCommitments()),
                 {.column = u"ACUMULADO"_s,
                  .days = toDate(period),
                  .factor = -1,
                  .amount = u"MINVALUE(VADEM, 0)"_s}}};
    case Books::balances:
        return {{stillOpen(period, period.last), {.column = u"PERIODO"_s}}};
    case Books::payments:
        return {{payments(), toDateShare}};
    case Books::receipts:
        return {
            {receiptsByBankAccount(condition.condition),
             {.column = u"ACUMULADO"_s, .condition = u"DESCON.CONTA IS NOT NULL"_s, .days = toDate(period)}}};
    case Books::bankAccounts:
        return {{{.rows = u"DESCON"_s, .amount = u"SALDOINICIAL"_s, .tables = {{u"DESCON"_s, u"M"_s}}},
                 {.column = u"ACUMULADO"_s}}};
    case Books::yearEndBalances:
        if (!period.endsTheYear())
            return {};
        return {{stillOpen(period, yearEnd(period)), {.column = toCover}}};
    case Books::surplusPayments:
        return {surplusPayments(period)};
    case Books::surplusCredits:
        return {{credits(), {.column = toCover, .condition = u"DESALD.IE = 3"_s}}};
    }
    return {};
}

QString conditionOf(const LineCondition &condition, const QString &ofTaxes)
{
    const bool isOfFundeb = condition.books == Books::fundebRefunds;
    // One call of arg fills both places without scanning the inserted text again. With chained
    // calls, a % before a digit in the code pattern could be taken for a placeholder.
    if (isOfFundeb || condition.books == Books::deductions || condition.books == Books::refunds) {
        // These are found by the revenue that they lower. Only a link tells its account, too.
        return u"T.CODRE SIMILAR TO '%1' AND (T.FICHA IS NULL OR T.TIPO = '%2')"_s.arg(
            condition.condition, isOfFundeb ? u"FU" : u"ED");
    }
    // The outer brackets keep an OR in the condition from escaping the AND that shareOf appends,
    // and the inner ones do the same for ofTaxes. A condition with OF_TAXES needs a layout that
    // fills ofTaxes.
    return u'(' + condition.condition.toString().replace("OF_TAXES"_L1, u'(' + ofTaxes + u')') + u')';
}

LineSums::Share shareOf(const LineCondition &condition, LineSums::Share share, const QString &ofTaxes)
{
    share.line = condition.line;
    // That of a FUNDEB share has been answered by the procedure.
    if (condition.books == Books::fundebShare)
        return share;
    const QString own = conditionOf(condition, ofTaxes);
    share.condition = share.condition.isEmpty() ? own : own + u" AND "_s + share.condition;
    return share;
}

} // namespace

EducationSums readEducation(Connection &connection, const EducationLayout &layout, const RunPeriod &period,
                            Progress &progress)
{
    LineReadings readings;
    EducationSums sums;
    for (const LineCondition &condition : layout.conditions) {
        for (const Source &source : sourcesOf(condition, period)) {
            const LineSums::Share share = shareOf(condition, source.share, layout.ofTaxes);
            readings.add(source.movements, share);
            // emplace keeps the first entry, so where several sources feed a line's ACUMULADO,
            // only the query of the first is shown.
            if (share.column == "ACUMULADO"_L1)
                sums.queries.emplace(share.line, plainQuery(source.movements, share, layout.parameters));
        }
    }
    sums.amounts = readings.read(connection, layout.parameters, progress);
    return sums;
}
