/*
 * Works out how far the money in the FUNDEB bank accounts reaches, for teachers first and then for
 * the rest. readFundebBalances fetches the balances, and fundebLimit sets them against the amounts
 * that readEducation stored under toCover. The four rows of the result follow Portion, and
 * educationTable takes RESULTADO from them by position. Periods that don't close the year may
 * leave rows without amounts.
 */
#include "rreo/annex08/fundeb_limit.h"

#include "frame/routines/rounding.h"

using namespace Qt::StringLiterals;

namespace {

struct Cover
{
    double uncovered;
    double left;
};

Cover cover(double balance, double amount)
{
    // An empty or overdrawn account covers nothing. Without this branch a balance of -50 against
    // 130 would leave 180 uncovered, more than was owed.
    if (balance <= 0)
        return {amount, 0};
    return {std::max(amount - balance, 0.0), std::max(balance - amount, 0.0)};
}

double bankBalance(Connection &connection, const QString &accounts, QDate day)
{
    // COALESCE keeps an entry that has only a credit or only a debit: with a NULL on one side the
    // difference would be NULL and SUM would skip it.
    return connection
        .value(u"SELECT SUM(COALESCE(ORDCAI.CREDI, 0) - COALESCE(ORDCAI.DEBIT, 0)) FROM ORDCAI"
               " INNER JOIN DESCON ON DESCON.CONTA = ORDCAI.CONTA"
               " INNER JOIN TABEMPRESA ON TABEMPRESA.EMPRESA = DESCON.EMPRESA"
               " WHERE DESCON.TIPO IN (%1) AND ORDCAI.DTLAN <= %2"_s.arg(accounts, sqlDate(day)))
        .toDouble();
}

// The rows of the table, in its order.
enum Portion { unpaidTeachers, unpaidRest, surplusTeachers, surplusRest };

class Limit
{
public:
    Limit(const EducationLayout &layout, const LineSums &sums)
        : m_layout(layout)
        , m_sums(sums)
        , m_table({{u"SEQ"_s, FieldType::Integer},
                   {u"NOME"_s, FieldType::Text, 255},
                   {u"SALDO"_s, FieldType::Float},
                   {u"VALOR"_s, FieldType::Float},
                   {u"RESULTADO"_s, FieldType::Float}})
    {
        // The order must match Portion, whose values serve as row numbers in this table and as
        // indexes into layout.uncovered.
        const std::pair<int, QString> rows[] = {
            {101, u"16.1 - FUNDEB 60% (SALDO DA CONTA - RP FUNDEB 60%)"_s},
            {102, u"16.2 - FUNDEB 40% ((SALDO DA CONTA - RP FUNDEB 60%) - RP FUNDEB 40%)"_s},
            {106, u"17.1 - FUNDEB 60% (SALDO DA CONTA - PAGAMENTOS FUNDEB 60%)"_s},
            {107, u"17.2 - FUNDEB 40% ((SALDO DA CONTA - PAGAMENTOS FUNDEB 60%) - PAGAMENTOS FUNDEB 40%)"_s}};
        for (const auto &[number, name] : rows)
            m_table.append({{u"SEQ", number}, {u"NOME", name}});
    }

    // The first portion takes what it needs, the second one what is left.
    void coverBoth(Portion first, Portion second, double balance)
    {
        // With a balance of 100 and needs of 60 and 70, the first is covered and leaves 40, so the
        // second lacks 30.
        const Cover taken = cover(balance, toCoverOf(first));
        write(first, balance, toCoverOf(first), taken.uncovered);
        write(second, taken.left, toCoverOf(second), cover(taken.left, toCoverOf(second)).uncovered);
    }

    // In Rondônia the surplus is what last year's accounts had beyond its debts, and pays for the
    // appropriations that were opened with it.
    void spendSurplus(const FundebBalances &balances)
    {
        // RESULTADO is what was taken here, not what is lacking. With 100 in the accounts and 20
        // carried over, the surplus is 80: teachers who need 50 get it, and the rest, needing 45,
        // gets 30. takeFrom lowers surplus before each write, so SALDO shows 30 and then 0.
        double surplus = std::max(balances.yearBefore - balances.carriedOver, 0.0);
        const double teachers = takeFrom(surplus, toCoverOf(surplusTeachers));
        write(surplusTeachers, surplus, balances.carriedOver, teachers);
        const double rest = takeFrom(surplus, toCoverOf(surplusRest));
        write(surplusRest, surplus, 0, rest);
    }

    double balanceOf(Portion portion) const { return m_table.amount(portion, u"SALDO"); }
    const Table &table() const { return m_table; }

private:
    double toCoverOf(Portion portion) const { return m_sums.amount(m_layout.uncovered[portion], toCover); }

    static double takeFrom(double &surplus, double amount)
    {
        // A negative amount takes nothing, so it can't enlarge the surplus.
        const double taken = std::max(std::min(surplus, amount), 0.0);
        surplus -= taken;
        return taken;
    }

    void write(Portion portion, double balance, double amount, double result)
    {
        m_table.set(portion, u"SALDO", ArredondaValor(balance, 2));
        m_table.set(portion, u"VALOR", ArredondaValor(amount, 2));
        m_table.set(portion, u"RESULTADO", ArredondaValor(result, 2));
    }

    const EducationLayout &m_layout;
    const LineSums &m_sums;
    Table m_table;
};

} // namespace

FundebBalances readFundebBalances(const RunDatabases &databases, const EducationLayout &layout,
                                  const RunPeriod &period)
{
    if (!period.endsTheYear())
        return {};
    FundebBalances balances{.atYearEnd = bankBalance(databases.year, u"'FU'"_s, period.last)};
    // Without last year's database the surplus stays unread, and spendSurplus then has no money to
    // give out.
    if (layout.surplusOfYearBefore && databases.previous) {
        const QDate yearBefore(period.last.year() - 1, 12, 31);
        balances.yearBefore = bankBalance(*databases.previous, u"'FU', 'FA'"_s, yearBefore);
        balances.carriedOver =
            databases.year
                .value(u"SELECT SUM(A.APAGAR) FROM CALCULA_APAGAR(%1) A"
                       " INNER JOIN DESDIS ON DESDIS.FICHA = A.FICHA"
                       " INNER JOIN DESPES ON DESPES.PKEMP = A.PKEMP"
                       " WHERE DESDIS.EXTRA = 'S' AND DESPES.TIPO IN ('FM', 'FO')"_s.arg(sqlDate(yearBefore)))
                .toDouble();
    }
    return balances;
}

Table fundebLimit(const EducationLayout &layout, const LineSums &sums, const FundebBalances &balances,
                  const RunPeriod &period)
{
    Limit limit(layout, sums);
    if (period.endsTheYear())
        limit.coverBoth(unpaidTeachers, unpaidRest, balances.atYearEnd);
    if (!period.endsTheYear() && !layout.surplusInEveryPeriod)
        return limit.table();
    // The other branch relies on coverBoth having run above: the SALDO of unpaidTeachers is the
    // full year-end balance, before anything was taken. Both pairs of rows thus start from the
    // same money.
    if (layout.surplusOfYearBefore)
        limit.spendSurplus(balances);
    else
        limit.coverBoth(surplusTeachers, surplusRest, limit.balanceOf(unpaidTeachers));
    return limit.table();
}
