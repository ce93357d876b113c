#pragma once

#include "platform/base/progress.h"
#include "platform/database/connection.h"

// The row groups of the working tables, as NORDE has them.
namespace dca {
enum Group {
    Revenue = 300,
    ExpenseByNature = 301,
    ExpenseByFunction = 302,
    CarriedOverByNature = 303,
    CarriedOverByFunction = 304,
    Assets = 310,
    Liabilities = 311,
    Decreases = 410, // of the town's wealth
    Increases = 411
};

constexpr bool isCarriedOver(Group group)
{
    return group == CarriedOverByNature || group == CarriedOverByFunction;
}

// Each group has amounts of its own in them.
constexpr QStringView amountColumns[] = {u"VALOR", u"VALOR1", u"VALOR2", u"VALOR3", u"VALOR4"};
} // namespace dca

// What the yearly accounts of an exercise are printed and sent from, in R$ 1. Each table is stored.
struct WorkingTables
{
    static constexpr QStringView budgetName = u"a1_101Re.XML";
    static constexpr QStringView functionsName = u"a1_101De.XML";
    static constexpr QStringView balancesName = u"a3_101Re.XML";

    Table budget;    // revenue, expense by nature and all that was carried over
    Table functions; // expense by function
    Table balances;  // the balance sheet, and from 2015 on what changed the town's wealth

    const Table &of(dca::Group group) const;
};

std::vector<Field> workingTableFields(); // the same for all three

struct YearlyInput
{
    int exercise;
    bool auditedDigitally = false; // LAYOUT_AUDESP: the balance sheet always follows the court's journal
};

WorkingTables computeWorkingTables(Connection &connection, const YearlyInput &input, Progress &progress);
