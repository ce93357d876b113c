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
    // Another table that the rows lead to, read only where a condition asks for it or rows without it don't
    // count.
    struct Join
    {
        QString name; // in conditions
        QString table;
        QString itsKey;
        QString key; // the column of the rows
        bool required = false;
    };

    QString rows; // what stands after FROM
    QString amount;
    QString date = {};          // without one the days don't matter
    bool ofCommitments = false; // the rows belong to commitments, whose columns take the place of their own
    QStringList names = {};     // what conditions call the rows themselves
    std::vector<Join> joins = {};
};

// Revenue. RECDIS, or R for short, is the account, T the one that it deducts from, if any.
Movements
forecast(const QString &table = QStringLiteral("RECORC")); // as in the budget law, or that of RECDIS; no T
Movements forecastChanges();                               // and RECALP
Movements receipts();                                      // and RECEIT

// Expense. DESPES is the commitment, DESDIS its line of the budget, ANULADO the commitment that it annuls, if
// any. Where there is no commitment yet, DESPES stands for the line of the budget, so that one condition
// serves all.
Movements appropriations(const QString &table = QStringLiteral("DESDIS")); // or the budget law's own, DESORC
Movements credits();                                                       // and DESALD
Movements commitments();
Movements liquidations();
Movements payments();

// What CALCULA_APAGAR finds still to pay at the end of a day, of this year's commitments and of those carried
// over. The amount is APAGAR, or its part PROCESSADO (liquidated) or NPROCESSADO.
Movements stillToPay(QDate day, const QString &amount = QStringLiteral("APAGAR"));

// The journal on the audit court's chart, credits less debits: CONDIA_TCE, its account CONPLA_TCE and its
// entity TABEMPRESA. Entries of unknown accounts or entities don't count.
Movements journal();

// Whether the journal's account is one that the town chose for the item of a report (ANEXO of STN_SQL).
enum class ChosenAccounts { All, Added, Subtracted };
QString isChosenAccount(const QString &ANEXO, const QString &item,
                        ChosenAccounts which = ChosenAccounts::All);
