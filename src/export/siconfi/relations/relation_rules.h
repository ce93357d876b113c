#pragma once

#include "export/siconfi/relations/codes.h"

// The parts of the yearly accounts, each with a list of codes and local codes of its own kind.
enum class AccountsPart { BalanceSheet, Revenue, Expense, Functions, Variations };

// The Treasury's code that an account, revenue or expense code stands for by its digits: the same code, or
// the nearest listed one above it. Empty when there is none that can take amounts; a code beside it never
// counts.
QString relatedCode(AccountsPart part, const QString &localCode, const CodeList &codes);

// The same for a function and its subfunction. One that the Treasury does not list is among the others of its
// function.
QString relatedFunction(const QString &function, const QString &subfunction, const CodeList &codes);

// The relation under which an account's amounts stand: its own, or that of the nearest account above it.
// Those above the fifth level head several codes of the Treasury and count for nobody else. Empty when there
// is none.
QString relationOfAccount(const QString &account, const QHash<QString, QString> &relations);
