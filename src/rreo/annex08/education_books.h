#pragma once

#include "annex/movements/line_sums.h"
#include "annex/run/run_period.h"
#include "platform/base/progress.h"
#include "rreo/annex08/education_layout.h"

// Where the lines of the FUNDEB limit have what the accounts had to cover.
inline const QString toCover = QStringLiteral("VALOR");

struct EducationSums
{
    LineSums amounts; // in R$ 1, under the names of the lines' columns
    // What was asked for the amount that a line shows to date, for people who check the report.
    std::map<int, QString> queries;
};

EducationSums readEducation(Connection &connection, const EducationLayout &layout, const RunPeriod &period,
                            Progress &progress);
