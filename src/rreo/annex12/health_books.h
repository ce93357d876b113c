#pragma once

#include "annex/movements/line_sums.h"
#include "annex/run/run_period.h"
#include "platform/base/progress.h"
#include "rreo/annex12/health_funding.h"
#include "rreo/annex12/health_lines.h"

struct HealthInput
{
    HealthEdition edition = HealthEdition::Treasury;
    bool countsIntraBudget = false;     // expense between the town's own entities
    bool countsCommitted = false;       // for the minimum, before December too
    bool committedAsLiquidated = false; // in December
    bool countsExtraFpm = false;
    HealthFunding funding;
};

struct HealthSums
{
    LineSums amounts; // in R$ 1, under the names of the lines' columns
    // What was asked for the amount that a line shows to date, for people who check the report.
    std::map<int, QString> queries;
};

// The amounts that this annex shows count from January on, in every bimester and month.
Days healthDays(const RunPeriod &period);

HealthSums readHealth(Connection &connection, const std::vector<ReportLine> &lines,
                      const std::vector<Subfunction> &subfunctions, const HealthInput &input,
                      const RunPeriod &period, Progress &progress);

// 301 to 306, which the law names, keep their lines whatever else the town spends on.
std::vector<Subfunction> healthSubfunctions(Connection &connection);

// What earlier years left to pay, a row for each year (ANO) with the columns of its line.
Table healthCarriedOver(Connection &connection, const RunPeriod &period);
