#pragma once

#include "platform/data/table.h"

// Lines of the budget balance with amounts that tell their column.
struct Annex01Tables
{
    Annex01Tables();

    // Forecast, updated forecast, in the period, to date.
    int addRevenue(int line, const QString &code, int tceMaRow, double initial, double updated, double period,
                   double toDate);
    // Appropriation, credits, committed in the period and to date, liquidated in the period and to date.
    int addExpense(int group, int line, const QString &code, int tceMaRow, double initial, double credits,
                   double committed, double committedToDate, double liquidated, double liquidatedToDate);

    Table revenue;
    Table expense;
};
