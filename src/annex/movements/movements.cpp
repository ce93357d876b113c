/*
 * Describes the rows of the books that a report can sum, as SQL fragments in Movements values;
 * nothing is queried here. In these fragments M stands for the rows themselves, `keys` names the
 * columns of M that the joins need, and `tables` leads from the table that a condition names to
 * the alias that answers for it. That way one condition can fit several kinds of movements. with()
 * and joining() return changed copies, and the more special movements are built by layering them
 * on the plain ones.
 */
#include "annex/movements/movements.h"

using namespace Qt::StringLiterals;

namespace {

// Outer joins to the line of the budget, so that what has none still counts where nobody asks for it.
const QString budgetLine = u" LEFT JOIN DESDIS ON DESDIS.FICHA = M.FICHA"_s;
// linkedLiquidations() looks for " JOIN DESPES " in this text to put a subquery in its place, so
// the wording and the spaces have to stay.
const QString commitment = u" INNER JOIN DESPES ON DESPES.PKEMP = M.PKEMP"_s;
// Refers to DESPES, so it can only follow the join above.
const QString lineOfCommitment = u" LEFT JOIN DESDIS ON DESDIS.FICHA = DESPES.FICHA"_s;
const QHash<QString, QString> expenseTables{{u"DESPES"_s, u"DESPES"_s}, {u"DESDIS"_s, u"DESDIS"_s}};

// The revenue that the code of an account names, if it is one of refunds or discounts. FUNDEB's part names
// nothing: it has lines of its own.
QString loweredByCode(const QString &account)
{
    // A 9 with anything but 5 or 7 behind it: 9111.20.20 names a revenue, while 9512.01 and codes
    // that don't start with 9 give null.
    return u"CASE WHEN %1.CODRE SIMILAR TO '9[^57]%' THEN %2 END"_s.arg(account,
                                                                        namedRevenue(account + u".CODRE"_s));
}

// Describes movements booked on a revenue account. T is the account that the movement itself names
// in `deducted`; its join is an outer one, as a movement may name none. Conditions on T.CODRE see
// that account's code first, and otherwise the revenue that the movement's own code names. An
// empty code counts as none.
Movements ofAccounts(const QString &table, const QString &amount, const QString &deducted)
{
    // What is held for others and then given back lowers no revenue, whatever its code.
    const QString lowered = u"COALESCE(NULLIF(T.CODRE, ''), IIF(RECDIS.EXTRA = 'N', %1, NULL))"_s;
    return {.rows = table,
            .amount = amount,
            .date = u"DTLAN"_s,
            .keys = {u"FICHA"_s, deducted},
            .joins = u" INNER JOIN RECDIS ON RECDIS.FICHA = M.FICHA LEFT JOIN RECDIS T ON T.FICHA = M."_s +
                     deducted,
            .tables = {{table, u"M"_s}, {u"RECDIS"_s, u"RECDIS"_s}, {u"R"_s, u"RECDIS"_s}, {u"T"_s, u"T"_s}},
            .columns = {{u"T.CODRE"_s, lowered.arg(loweredByCode(u"RECDIS"_s))}}};
}

// What CALCULA_APAGAR gives as NPROCESSADO, without the payments, which don't change it. Most commitments are
// delivered in full and drop out before anything is joined. Annulments count for the commitment they annul.
QString notDelivered(QDate day)
{
    // Takes what was delivered up to the day from what was committed: 1000 less 600 leaves 400. An
    // annulment of -400 comes out as a row of its own under the commitment it annuls, so one PKEMP
    // can have several rows and only their sum, here 0, is the answer. A line whose RPROC is null
    // stays in.
    return uR"((SELECT COALESCE(NULLIF(D.PKEMPA, 0), D.PKEMP) PKEMP, S.NPROCESSADO
                  FROM (SELECT PKEMP, SUM(VADEM) NPROCESSADO
                          FROM (SELECT PKEMP, VADEM FROM DESPES WHERE DATAE <= %1
                                UNION ALL
                                SELECT PKEMP, -SUM(VADEM) FROM VIEWLIQ WHERE DATAE <= %1 GROUP BY PKEMP)
                         GROUP BY PKEMP HAVING SUM(VADEM) <> 0) S
                 INNER JOIN DESPES D ON D.PKEMP = S.PKEMP
                 INNER JOIN DESDIS L ON L.FICHA = D.FICHA
                 WHERE L.RPROC IS DISTINCT FROM 'S'))"_s.arg(sqlDate(day));
}

// What CALCULA_APAGAR gives for the commitments on these lines of the budget. Each looks for its own
// liquidations and payments. Annulments are all read, since they count for the commitment they annul.
QString openOn(const QString &lines, QDate day)
{
    // With 1000 committed, 600 liquidated and 500 paid by the day, APAGAR is 500 and NPROCESSADO
    // 400, or 0 where RPROC is 'S'. A commitment dated after the day counts as 0 and drops out if
    // nothing was liquidated or paid on it. Both arguments go into one arg() call, so that a
    // percent sign with a digit inside `lines` isn't taken for a placeholder.
    return uR"((SELECT COALESCE(NULLIF(S.PKEMPA, 0), S.PKEMP) PKEMP, S.EMP - S.PAG APAGAR,
                       IIF(S.RPROC = 'S', 0, S.EMP - S.LIQ) NPROCESSADO
                  FROM (SELECT D.PKEMP, D.PKEMPA, DESDIS.RPROC, IIF(D.DATAE <= %1, D.VADEM, 0) EMP,
                               COALESCE((SELECT SUM(IIF(V.DATAE <= %1, V.VADEM, 0)) FROM VIEWLIQ V
                                          WHERE V.PKEMP = D.PKEMP), 0) LIQ,
                               COALESCE((SELECT SUM(IIF(V.DTPAG <= %1, V.VAPAG, 0)) FROM VIEWVAPAG V
                                          WHERE V.PKEMP = D.PKEMP), 0) PAG
                          FROM DESPES D INNER JOIN DESDIS ON DESDIS.FICHA = D.FICHA
                         WHERE %2 OR D.PKEMPA <> 0) S
                 WHERE S.EMP <> S.PAG OR S.EMP <> S.LIQ))"_s.arg(sqlDate(day), lines);
}

} // namespace

Days monthDays(int year, int month)
{
    const QDate first(year, month, 1);
    // Going back from the first of the next month finds the last day whatever the length: for
    // February 2024, March 1 gives February 29.
    return {first, first.addMonths(1).addDays(-1)};
}

QString sqlDate(QDate date)
{
    return u"DATE '%1'"_s.arg(date.toString(Qt::ISODate));
}

Movements Movements::with(const QString &name, const QString &test) const
{
    Movements changed = *this;
    changed.tests.insert(name, test);
    return changed;
}

Movements Movements::joining(const QString &table, const QString &on, const QStringList &found) const
{
    Movements changed = *this;
    changed.keys << found;
    changed.joins += u" LEFT JOIN %1 ON %2"_s.arg(table, on);
    // The last word is the alias: "DESPES RESERVED" is known to conditions as RESERVED, a plain
    // "VINCODIGO" by its own name.
    const QString name = table.section(u' ', -1);
    changed.tables.insert(name, name);
    return changed;
}

Movements withFundLink(const Movements &movements)
{
    // The link is on the commitment if the movements know one, and otherwise on the revenue
    // account. When that owner is M itself, the join reads both link columns from the rows, so
    // they have to become keys.
    const QString owner = movements.tables.value(u"DESPES"_s, movements.tables.value(u"RECDIS"_s));
    const QString link =
        u"VINCODIGO.VINGRUPO = %1.VINGRUPO AND VINCODIGO.VINCODIGO = %1.VINCODIGO"_s.arg(owner);
    return movements.joining(u"VINCODIGO"_s, link,
                             owner == "M"_L1 ? QStringList{u"VINGRUPO"_s, u"VINCODIGO"_s} : QStringList());
}

QString namedRevenue(const QString &code)
{
    // 9111.20.20 and 9210.11.12.02 have the digits of 1112.02 behind their 9 or 9210, 9112.02 has a 9 in
    // place of its 1. The text is short, since stored queries repeat it and have little room.
    const QString isWhole =
        u"SIMILAR TO '9(210.|1(1(1|2.[1-9]|3.00.[1-9])|2([12].0[1-9]|3)|3[1-9]|[4-9]))%'"_s;
    // Drops the prefix and the points, then sets the points anew. 9210.11.12.02 becomes 911.12.02,
    // then 111202, and ends as 1112.02; 9111.20.20 ends as 1112.02.0.
    QString whole = u"REPLACE(SUBSTRING(REPLACE(%1, '9210.', '9') FROM 2), '.', '')"_s.arg(code);
    // Each position counts the points already inserted. A short code gets points at its end, which
    // the trim below takes off again.
    for (const int point : {5, 8, 11})
        whole = u"OVERLAY(%1 PLACING '.' FROM %2 FOR 0)"_s.arg(whole).arg(point);
    // The order of the cases matters: codes with 9210. also begin with 92 and would otherwise all
    // become 2420. What is left just changes its 9 for a 1, as 9112.02 to 1112.02.
    return u"CASE WHEN %1 %2 THEN TRIM(TRAILING '.' FROM %3)"
           " WHEN %1 LIKE '92%' THEN '2420' ELSE '1' || SUBSTRING(%1 FROM 2) END"_s.arg(code, isWhole, whole);
}

// The table has the codes of the accounts itself, so every revenue name leads to M and no join is
// needed. Its rows name no deducted account, hence the null T.FICHA; T.CODRE can only come from
// the row's own code.
Movements forecast(const QString &table)
{
    return {.rows = table,
            .amount = u"TOTOR"_s,
            .tables = {{u"RECDIS"_s, u"M"_s}, {u"R"_s, u"M"_s}, {u"T"_s, u"M"_s}},
            .columns = {{u"T.CODRE"_s, loweredByCode(u"M"_s)}, {u"T.FICHA"_s, u"CAST(NULL AS INTEGER)"_s}}};
}

Movements forecastChanges()
{
    return ofAccounts(u"RECALP"_s, u"VALOR"_s, u"FICHA_DEDUZ"_s);
}

Movements receipts()
{
    return ofAccounts(u"RECEIT"_s, u"VAREC"_s, u"FICHADEDUZ"_s);
}

Movements appropriations(const QString &table)
{
    return {.rows = table, .amount = u"DOTAC"_s, .tables = {{u"DESPES"_s, u"M"_s}, {u"DESDIS"_s, u"M"_s}}};
}

Movements credits()
{
    // A credit has no commitment, so what conditions ask of DESPES is answered by the line of the
    // budget.
    return {.rows = u"DESALD"_s,
            .amount = u"VALOR"_s,
            .date = u"DTLAN"_s,
            .keys = {u"FICHA"_s},
            .joins = budgetLine,
            .tables = {{u"DESALD"_s, u"M"_s}, {u"DESPES"_s, u"DESDIS"_s}, {u"DESDIS"_s, u"DESDIS"_s}}};
}

// Tells whether the commitment with the given alias counts: it is no reservation ('RD') and annuls
// none, or the option in PARAMEDU starts with T and all count. A reservation of 500 and its
// annulment of -500 drop out together, so no -500 is left over. Null in TPEM or VADEM doesn't
// exclude a row. The outer parentheses let callers put this behind an AND. The parameter hides the
// join text of the same name above.
QString isCommitted(const QString &commitment)
{
    // Most rows annul nothing, and are known without looking for another one.
    return u"(%1.TPEM IS DISTINCT FROM 'RD' AND ((%1.VADEM < 0) IS NOT TRUE OR NOT EXISTS (SELECT 1 FROM "
           "DESPES R WHERE R.PKEMP = %1.PKEMPA AND R.TPEM = 'RD'))"
           " OR EXISTS (SELECT 1 FROM PARAMEDU WHERE RD STARTING WITH 'T'))"_s.arg(commitment);
}

Movements commitments()
{
    // The filter is part of the rows, so linkedCommitments(), which wraps them, keeps it.
    return {.rows = u"(SELECT D.* FROM DESPES D WHERE %1)"_s.arg(isCommitted(u"D"_s)),
            .amount = u"VADEM"_s,
            .date = u"DATAE"_s,
            .keys = {u"FICHA"_s},
            .joins = budgetLine,
            .tables = {{u"DESPES"_s, u"M"_s}, {u"DESDIS"_s, u"DESDIS"_s}}};
}

Movements liquidations()
{
    // The rows are tied to the budget only through their commitment, so conditions on DESPES ask
    // the joined commitment and not the view.
    return {.rows = u"VIEWLIQ"_s,
            .amount = u"VADEM"_s,
            .date = u"DATAE"_s,
            .keys = {u"PKEMP"_s},
            .joins = commitment + lineOfCommitment,
            .tables = expenseTables,
            .owner = u"DESPES"_s};
}

Movements payments()
{
    return {.rows = u"VIEWVAPAG"_s,
            .amount = u"VAPAG"_s,
            .date = u"DTPAG"_s,
            .keys = {u"PKEMP"_s},
            .joins = commitment + lineOfCommitment,
            .tables = expenseTables,
            .owner = u"DESPES"_s};
}

// Drops nothing, but adds a test named REAL: the commitment is no reservation and annuls none,
// whatever the entity's option says. RESERVED is found only for a negative row that annuls a
// reservation. The limits stand in the ON of an outer join, so all other rows stay and have null
// there.
Movements tellingReal(const Movements &expenses)
{
    const QString owner = expenses.tables.value(u"DESPES"_s);
    return expenses
        .joining(u"DESPES RESERVED"_s,
                 u"RESERVED.PKEMP = %1.PKEMPA AND RESERVED.TPEM = 'RD' AND %1.VADEM < 0"_s.arg(owner),
                 owner == "M"_L1 ? QStringList{u"PKEMPA"_s, u"VADEM"_s} : QStringList())
        .with(u"REAL"_s, u"DESPES.TPEM IS DISTINCT FROM 'RD' AND RESERVED.PKEMP IS NULL"_s);
}

// The period is an argument of the procedure and there is no date column, so each period needs
// movements of its own.
Movements revenueLevels(const Days &period)
{
    return {.rows = u"RECEITA_NIVEL(%1, %2)"_s.arg(sqlDate(period.first), sqlDate(period.last)),
            .amount = u"ATUAL"_s,
            .keys = {u"FICHA"_s},
            .joins = u" INNER JOIN RECDIS ON RECDIS.FICHA = M.FICHA"_s,
            .tables = {{u"RECDIS"_s, u"RECDIS"_s}}};
}

Movements expenseLevels(const Days &period)
{
    // isCommitted() isn't applied here: which reservations count is decided inside DESPESA_NIVEL,
    // and ReservedExpense can change that.
    return {.rows = u"DESPESA_NIVEL(%1, %2)"_s.arg(sqlDate(period.first), sqlDate(period.last)),
            .amount = u"LIQATUAL"_s,
            .keys = {u"FICHA"_s},
            .joins = budgetLine,
            .tables = {{u"DESPES"_s, u"M"_s}, {u"DESDIS"_s, u"DESDIS"_s}}};
}

Movements stillToPay(QDate day, const QString &amount)
{
    // The AND continues the ON of the inner join, so it must stand before the line of the budget
    // is joined; in the ON of that outer join it would exclude nothing. notDelivered() has no
    // other amount than NPROCESSADO, so for others `summed` stays empty.
    return {.rows = u"CALCULA_APAGAR(%1)"_s.arg(sqlDate(day)),
            .amount = amount,
            .keys = {u"PKEMP"_s},
            .joins = commitment + u" AND "_s + isCommitted(u"DESPES"_s) + lineOfCommitment,
            .tables = expenseTables,
            .owner = u"DESPES"_s,
            .summed = amount == "NPROCESSADO"_L1 ? notDelivered(day) : QString()};
}

Movements stillToPay(QDate day, QDate last, const QString &amount)
{
    const Movements open = tellingReal(stillToPay(day, amount));
    // COMMITTED narrows REAL to commitments made up to `last`, while the amounts are those open on
    // `day`. It copies the text of REAL, so tellingReal() has to come first.
    return open.with(u"COMMITTED"_s,
                     open.tests.value(u"REAL"_s) + u" AND DESPES.DATAE <= "_s + sqlDate(last));
}

Movements stillToPayOn(const QString &lines, QDate day, QDate last)
{
    Movements open = stillToPay(day, last);
    // openOn() gives both amounts, so it can replace whatever was set. Sums are complete only for
    // commitments on these lines; of others it may have just the annulments.
    open.summed = openOn(lines, day);
    return open;
}

Movements journalEntries(const QString &table)
{
    // Credits count up and debits down, with null as 0: a debit of 30 gives -30.
    return {.rows = table,
            .amount = u"COALESCE(CREDI, 0) - COALESCE(DEBIT, 0)"_s,
            .date = u"DATAE"_s,
            .tables = {{table, u"M"_s}}};
}

QString andOfEntity(const QString &entity, const QString &journal)
{
    // An empty entity sets no limit. Otherwise the text starts with AND, to be put behind another
    // condition, and the number goes in as an integer: "007" becomes 7.
    return entity.isEmpty() ? QString() : u" AND %1.EMPRESA = %2"_s.arg(journal).arg(entity.toInt());
}

Movements journal()
{
    Movements known = journalEntries(u"CONDIA_TCE"_s);
    // Both joins read these columns from M. They are inner joins, so entries with an unknown
    // account or entity drop out.
    known.keys = {u"BALCO"_s, u"UG"_s};
    known.joins = u" INNER JOIN CONPLA_TCE ON CONPLA_TCE.BALCO = M.BALCO"
                  " INNER JOIN TABEMPRESA ON TABEMPRESA.EMPRESA = M.UG"_s;
    known.tables.insert(u"CONPLA_TCE"_s, u"CONPLA_TCE"_s);
    known.tables.insert(u"TABEMPRESA"_s, u"TABEMPRESA"_s);
    return known;
}

QString isChosenAccount(const QString &ANEXO, const QString &item, ChosenAccounts which)
{
    // SUBTRAIR is null for accounts that add and 'SIM' for those that subtract; the remaining
    // choice takes accounts whatever it says.
    const QString sign = which == ChosenAccounts::Added        ? u" AND S.SUBTRAIR IS NULL"_s
                         : which == ChosenAccounts::Subtracted ? u" AND S.SUBTRAIR = 'SIM'"_s
                                                               : QString();
    // Written for movements that know CONDIA_TCE, as journal() does. The item goes in without
    // quotes, so it must be a number or an SQL expression; the year is the one in CADCLI.
    return u"CONDIA_TCE.BALCO IN (SELECT S.BALCO FROM STN_SQL S WHERE S.ANEXO = '%1' AND S.ITEM = %2"
           " AND S.TIPO IN ('U', 'S')%3 AND S.EXERCICIO = (SELECT FIRST 1 MEXER FROM CADCLI))"_s.arg(
               ANEXO, item, sign);
}
