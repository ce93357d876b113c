/*
 * Turns the debt lines into shares of a single journal reading. Each line that sums accounts gives
 * one share for the opening balance and one for each closing month, with the condition that picks
 * its entries. The flag OF_PENSIONS, defined by journalOf(), divides the entries between the two
 * sets of lines, so that none counts in both.
 */
#include "rgf/annex02/debt_sums.h"

using namespace Qt::StringLiterals;

namespace {

QString accounts(const QString &ANEXO, const ReportLine &line)
{
    if (line.condition.isEmpty())
        return {};
    return isChosenAccount(ANEXO, line.number == otherInstalments ? u"95.1"_s : QString::number(line.number));
}

// An entry belongs to the pension system when its entity does, or its money.
Movements journalOf(const QString &pensionLink)
{
    QString ofPensions = u"TABEMPRESA.TIPO = 8"_s;
    // An empty link must stay out of the condition: LIKE '' would match the entries that have
    // neither group nor code. Quotes are doubled because the typed text becomes part of the SQL.
    if (!pensionLink.isEmpty()) {
        ofPensions +=
            u" OR COALESCE(CONDIA_TCE.VINGRUPO, '') || COALESCE(CONDIA_TCE.VINCODIGO, '') LIKE '%1'"_s.arg(
                QString(pensionLink).replace(u'\'', "''"_L1));
    }
    return journal().with(u"OF_PENSIONS"_s, ofPensions);
}

} // namespace

QString townAccounts(const ReportLine &line)
{
    return accounts(u"RGF02"_s, line);
}

QString pensionAccounts(const ReportLine &line)
{
    return accounts(u"RGF02_PR"_s, line);
}

LineSums readDebt(Connection &connection, const DebtInput &input)
{
    const QString ofEntity = andOfEntity(input.entity);
    std::vector<LineSums::Share> shares;
    const auto add = [&](const ReportLine &line, const QString &condition, const QStringList &balances) {
        if (line.condition.isEmpty())
            return;
        // Sums run as credit less debit, so `owned` lines are turned round: debits of 500 and
        // credits of 200 give -300, shown as 300.
        LineSums::Share share{.line = line.number,
                              .column = balances.front(),
                              .condition =
                                  condition + ofEntity + u" AND CONDIA_TCE.IE <= 3"_s, // opening entries
                              .factor = line.condition == owned ? -1 : 1};
        shares.push_back(share);
        // From here on the limit to opening entries is dropped, so a period's balance holds them
        // and the later movements.
        share.condition = condition + ofEntity;
        qsizetype column = 0;
        for (const int month : input.period.closingMonths()) {
            // Place 0 is the opening balance, so the first closing month takes place 1.
            share.column = balances[++column];
            // Only the last day is set, which makes each column a running balance and not the
            // movement of one period.
            share.days = {.last = monthDays(input.period.last.year(), month).last};
            shares.push_back(share);
        }
    };
    for (const ReportLine &line : townDebtLines())
        add(line, townAccounts(line) + u" AND OF_PENSIONS = 0"_s, townBalances);
    for (const ReportLine &line : pensionDebtLines())
        add(line, pensionAccounts(line) + u" AND OF_PENSIONS = 1"_s, pensionBalances);

    LineSums sums;
    sums.read(connection, journalOf(input.pensionLink), shares);
    return sums;
}
