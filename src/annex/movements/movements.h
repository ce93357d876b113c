#pragma once

#include <QDate>
#include <QHash>
#include <QStringList>

// The first and the last day that count; without one of them there is no limit on that side.
struct Days
{
    QDate first = {};
    QDate last = {};

    auto operator<=>(const Days &) const = default;
};

Days monthDays(int year, int month);

// "DATE '2024-12-31'": a mere text would be read as a date again for every row.
QString sqlDate(QDate date);

// Rows of the town's books that carry an amount, ready to be summed for the lines of a report (LineSums).
//
// Conditions on them name each column with its table, as "RECDIS.CODRE LIKE '111%' AND RECDIS.TIPO = 'ED'".
// The comments below say which tables each kind knows. Further tables can be asked by subselects:
// "RECDIS.EMPRESA IN (SELECT EMPRESA FROM TABEMPRESA WHERE TIPO = 8)".
struct Movements
{
    QString rows; // what stands after FROM
    QString amount;
    QString date = {};     // without one the days don't matter
    QStringList keys = {}; // the columns of the rows by which `joins` find other tables
    QString joins = {};    // the rows are called M there
    // What conditions call a table -> what it is called in the query.
    QHash<QString, QString> tables;
    // Columns of these that are worked out: "T.CODRE" -> from what.
    QHash<QString, QString> columns = {};
    // Tests that many conditions share, by the name that they give them: "CONTADO = 1".
    QHash<QString, QString> tests = {};
    // The table that `joins` begin with, when everything else is found through it alone.
    QString owner = {};
    QString summed = {}; // read in place of `rows` where their sums are wanted: gives the same ones sooner

    Movements with(const QString &name, const QString &test) const;
    // Knows a further table ("DESCON", or "DESPES ANNULLED" under a name of its own), null where `on` finds
    // no row of it. `found` are the columns of M that `on` names.
    Movements joining(const QString &table, const QString &on, const QStringList &found = {}) const;

    bool operator==(const Movements &) const = default;
};

// With VINCODIGO, the fund link of the revenue account or of the commitment.
Movements withFundLink(const Movements &movements);

// The code of the revenue that the code of a refund or discount names: 9112.02, 9111.20.20 and 9210.11.12.02
// lower 1112.02, what else begins with 92 lowers transfers of capital.
QString namedRevenue(const QString &code);

// Revenue. RECDIS, or R for short, is the account, T the one that it lowers, if any: the one to which the
// entry is linked. Of a refund or discount without a link, and of every one that the budget law expects, the
// code tells which revenue it lowers: T.CODRE alone is known then.
Movements forecast(const QString &table = QStringLiteral("RECORC")); // of the budget law, or that of RECDIS
Movements forecastChanges();                                         // and RECALP
Movements receipts();                                                // and RECEIT
// What is given back or let off of other revenue, as a condition. FUNDEB's part is neither.
inline const QString isGivenBack =
    QStringLiteral("RECDIS.CODRE LIKE '9%' AND RECDIS.CODRE NOT SIMILAR TO '9(5|7|9)%'");

// Expense. DESPES is the commitment, DESDIS its line of the budget. Where there is no commitment yet, DESPES
// stands for the line of the budget, so that one condition serves all.
Movements appropriations(const QString &table = QStringLiteral("DESDIS")); // or the budget law's own, DESORC
Movements credits();                                                       // and DESALD
Movements commitments();
Movements liquidations();
Movements payments();
// Whether the row of DESPES is a commitment, as a condition. What only reserves an appropriation is none, nor
// what takes a reservation back, unless the education parameters count them. Commitments and what is still to
// pay leave them out already.
QString isCommitted(const QString &commitment);
// With "REAL = 1" for the same without regard to these parameters.
Movements tellingReal(const Movements &expenses);

// What the suite itself works out for each account (ORCADA_INICIAL, ORCADA_ATUAL, MES, ATUAL) and for each
// line of the budget (DOTAC, ALTDO, EMPMES, EMPATUAL, LIQMES, LIQATUAL, PAGOMES, PAGOATUAL).
Movements revenueLevels(const Days &period);
Movements expenseLevels(const Days &period);

// What CALCULA_APAGAR finds still to pay at the end of a day, of this year's commitments and of those carried
// over. The amount is APAGAR, or its part PROCESSADO (liquidated) or NPROCESSADO.
Movements stillToPay(QDate day, const QString &amount = QStringLiteral("APAGAR"));
// The same. There "COMMITTED = 1" leaves out reservations of an appropriation, what annuls them, and what was
// committed after `last`.
Movements stillToPay(QDate day, QDate last, const QString &amount = QStringLiteral("APAGAR"));
// The same, but no PROCESSADO. Reads only the commitments on these lines of the budget, a condition on
// DESDIS: sooner for a report that asks for a part of the town.
Movements stillToPayOn(const QString &lines, QDate day, QDate last);

// The journal on the audit court's chart, credits less debits: CONDIA_TCE, its account CONPLA_TCE and its
// entity TABEMPRESA. Entries of unknown accounts or entities don't count.
Movements journal();
// The same of all entries, whatever their account and entity, in the court's journal or the town's own
// (CONDIA).
Movements journalEntries(const QString &table);
// Of these only the ones of an entity, as a further condition; empty where no entity is chosen: all count.
QString andOfEntity(const QString &entity, const QString &journal = QStringLiteral("CONDIA_TCE"));

// Whether the journal's account is one that the town chose for the item of a report (ANEXO of STN_SQL).
enum class ChosenAccounts { All, Added, Subtracted };
QString isChosenAccount(const QString &ANEXO, const QString &item,
                        ChosenAccounts which = ChosenAccounts::All);
