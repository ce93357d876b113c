/*
 * Turns a stored summary into the versions of the simplified statement. First comparedWith sets
 * the revenue, the limits and the shares; debts can then be taken over and subjects removed.
 * simplifiedStatement puts the lines in order, and from its result come separate copies for the
 * page, the workbooks and one court, so that none of them alters another. Lines are found by GRUPO
 * and ORDEM throughout.
 */
#include "rgf/annex06/simplified_statement.h"

#include "annex/movements/movements.h"
#include "frame/routines/rounding.h"
#include "platform/data/cursor.h"

using namespace Qt::StringLiterals;

StoredChange comparedWith(const QString &entity, double RCL, double guaranteesLimit)
{
    // With a revenue of 1,000,000 the limit of 16% is 160,000.
    const auto limit = [RCL](double percentage) { return ArredondaQuociente(RCL * percentage, 100); };
    // The revenue leaves VALOR01 empty and has its amount in VALOR02, unlike the limits, whose
    // amounts are in VALOR01.
    const StoredChange limits = summaryChange(entity, {{summaryRcl, {}, RCL},
                                                       {summaryNetDebtLimit, limit(120)},
                                                       {summaryGuaranteesLimit, limit(guaranteesLimit)},
                                                       {summaryCreditOperationsLimit, limit(16)},
                                                       {summaryRevenueAdvancesLimit, limit(7)}});
    const auto change = [RCL, limits](const std::optional<Table> &stored) {
        // The limits come first, because the loop works out their shares too: 1,200,000 of a
        // revenue of 1,000,000 gives 120.0000.
        Table summary = limits.change(stored);
        for (const int line : summary.rows()) {
            const int group = summary.integer(line, u"GRUPO");
            // In these two groups VALOR02 is an amount, which a share would overwrite. For the
            // others RCL is the divisor and must not be 0.
            if (group != summaryRcl.GRUPO && group != summaryUnpaidCommitments.GRUPO)
                summary.set(line, u"VALOR02",
                            ArredondaValor(summary.amount(line, u"VALOR01") / RCL * 100, 4));
        }
        // The row has to exist even when nothing was stored before, so summaryChange must supply
        // it.
        summary.set(summaryRow(summary, summaryPersonnel).value(), u"DISCRICAO",
                    u"Despesa Total com Pessoal - DTP"_s);
        summary.acceptChanges();
        return summary;
    };
    return {limits.name, change};
}

void takeDebts(Table &consolidated, const Table &municipality)
{
    for (const int line : municipality.rows()) {
        const SummaryLine key{municipality.integer(line, u"GRUPO"), municipality.integer(line, u"ORDEM")};
        // Covers the groups from the net debt to the credit operations, their limits included;
        // personnel and unpaid commitments stay those of the consolidated town.
        if (key.GRUPO < summaryNetDebt.GRUPO || key.GRUPO > summaryCreditOperations.GRUPO)
            continue;
        const int row = summaryRow(consolidated, key).value();
        // Copies the value and not the amount, so that an empty cell stays empty.
        for (const QString &column : {u"VALOR01"_s, u"VALOR02"_s})
            consolidated.set(row, column, municipality.value(line, column));
    }
}

void removeSubject(Table &summary, int GRUPO)
{
    for (const int line : summary.rows()) {
        if (summary.integer(line, u"GRUPO") == GRUPO)
            summary.remove(line);
    }
}

Table simplifiedStatement(const Table &summary, bool ofChamber)
{
    Table statement = inOrder(summary, u"GRUPO;ORDEM"_s);
    // The limits of these subjects stay. The amounts become 0 and not null, so they are printed as
    // zeros and not as uncomputed.
    if (ofChamber) {
        for (const SummaryLine line :
             {summaryNetDebt, summaryGuarantees, summaryCreditOperations, summaryRevenueAdvances}) {
            const int row = summaryRow(statement, line).value();
            statement.set(row, u"VALOR01", 0);
            statement.set(row, u"VALOR02", 0);
        }
    }
    statement.acceptChanges();
    return statement;
}

Table printedStatement(const Table &statement, const QList<int> &neverRun, bool thousands)
{
    Table printed = statement.clone();
    for (const int line : printed.rows()) {
        const int group = printed.integer(line, u"GRUPO");
        const auto divide = [&](QStringView column) {
            printed.set(line, column, ArredondaQuociente(printed.amount(line, column), 1000));
        };
        // The amount is tested because a group holds its limits too: these are known from the
        // revenue and stay on the page even if the annex was never run.
        if (neverRun.contains(group) && printed.amount(line, u"VALOR01") == 0) {
            printed.set(line, u"VALOR01", {});
            printed.set(line, u"VALOR02", {});
        } else if (thousands) {
            // An amount of 1,234,500 becomes 1,234.5, while a share such as 120 must stay as it
            // is.
            divide(u"VALOR01");
            if (group == summaryRcl.GRUPO || group == summaryUnpaidCommitments.GRUPO)
                divide(u"VALOR02"); // an amount too, and no share
        }
    }
    return printed;
}

Table toldLines(const Table &statement, const QList<int> &told)
{
    Table lines = statement.clone();
    for (const int line : lines.rows()) {
        const int group = lines.integer(line, u"GRUPO");
        // The revenue stays in any case, as it comes from the period and not from an annex in the
        // list.
        if (group != summaryRcl.GRUPO && !told.contains(group))
            lines.remove(line);
    }
    return lines;
}

Table withCourtTotals(const Table &statement, Connection &connection, bool consolidated)
{
    const QString own = u"(SELECT FIRST 1 CADCLI.EMPRESA FROM CADCLI)"_s;
    // COALESCE gives 0 when no row matches. A consolidated run drops the condition on the entity
    // and adds up all of them.
    const QVariant commitments = connection.value(
        u"SELECT COALESCE(SUM(A.VADEM), 0) FROM DESPES A INNER JOIN DESDIS B ON B.FICHA = A.FICHA"
        " WHERE B.BALCO LIKE '3211%' AND (B.RPROC = 'N' OR B.RPROC IS NULL) AND A.VADEM > 0 AND "_s +
        isCommitted(u"A"_s) + (consolidated ? QString() : u" AND B.EMPRESA = "_s + own));
    const QVariant cash = connection.value(u"SELECT COALESCE(SUM(SALDOINICIAL), 0) FROM DESCON"_s +
                                           (consolidated ? QString() : u" WHERE EMPRESA = "_s + own));
    Table totals = statement.clone();
    // The line must be in the statement in every period, even though the page shows it only when
    // the year closes.
    const int row = summaryRow(totals, summaryUnpaidCommitments).value();
    totals.set(row, u"DISCRICAO", u"VALOR TOTAL"_s);
    totals.set(row, u"VALOR01", commitments);
    totals.set(row, u"VALOR02", cash);
    totals.acceptChanges();
    return totals;
}
