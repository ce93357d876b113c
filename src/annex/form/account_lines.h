#pragma once

#include <QDate>
#include <QString>

#include <vector>

class Tdm;

// A line of an annex whose accounts the user can choose, or a heading among them.
struct AccountLine
{
    QStringView annex; // the key of its accounts: "RGF02"
    double item = 0;   // the line's number there
    QStringView title;
    bool heading = false;
    bool ofPensionFund = false; // in the second block of the list
    bool owned = false;         // the report shows debits less credits
};

// Lets the user see and choose the accounts of the lines, with their balances from 1 January on.
void showAccounts(Tdm &dm, const QString &subject, const std::vector<AccountLine> &lines, QDate end);
