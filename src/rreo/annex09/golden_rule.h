#pragma once

#include "platform/base/progress.h"
#include "platform/database/connection.h"

#include <QDate>

// What a town borrows must not exceed what it invests: its credit operations beside its capital expense, from
// the beginning of the year to the end of a day.
struct GoldenRule
{
    Table revenue;
    Table expense;
    Table result;

    static GoldenRule until(QDate last, Connection &connection, Progress &progress);

    GoldenRule thousands() const;
};
