#pragma once

#include "annex/lines/report_line.h"

// The lines of the statement on health, whose rows for earlier years and for subfunctions follow the books.

// The court of Piauí tells the revenue of health by its fund source, the Treasury by its type.
enum class HealthEdition { Treasury, Piaui };

// Lines that are more than their condition.
namespace health {
inline constexpr int quotaOfFpm = 21;
inline constexpr int taxBase = 40;
inline constexpr int totalExpense = 124;
inline constexpr int pensions = 130;
inline constexpr int withoutUniversalAccess = 131;
inline constexpr int paidBySus = 133;
inline constexpr int paidByCredit = 134;
inline constexpr int otherActions = 140;
inline constexpr int countedExpense = 170;
inline constexpr int appliedShare = 180;
inline constexpr int aboveMinimum = 190;
inline constexpr int firstCarriedOver = 201;
inline constexpr int firstSubfunction = 401;
inline constexpr int bySubfunction = 450; // all of them

constexpr bool isRevenue(int line)
{
    return line < 100;
}
} // namespace health

struct HealthLineOptions
{
    HealthEdition edition = HealthEdition::Treasury;
    QString UF;
    bool countsExtraFpm = false; // the 1 % that the federation adds to the FPM in July and December
    bool listsOtherActions = true;
};

struct Subfunction
{
    QString code;
    QString name;
    int line;
};

std::vector<ReportLine> healthLines(const HealthLineOptions &options, int carriedOverYears,
                                    const std::vector<Subfunction> &subfunctions);

// The code at the court of Rondônia, which numbered the additional revenue otherwise before 2014.
QString sigapCode(const ReportLine &line, int year);

// The part of the printed page in which lines of a group stand, from 1 to 11.
int pageOf(int group);
