#pragma once

#include "rgf/limits/personnel_limits.h"

#include <QDate>
#include <QString>

// Who has a line: everybody, a chamber, or those who follow the audit court of a state.
enum class LineOwner { Everybody, Chamber, Court };

// Whose personnel expense a run reports, and by which of the state's rules.
struct PersonnelScope
{
    Power power = Power::Executive;
    int chamber = 0; // the entity whose expense alone counts; 0: the books hold no other one
    QString UF;
    bool asTheCourtAsks = false; // deductions of the audit courts of PR, RO, PI and MA
    bool PASEP = false;          // São Paulo counts it as personnel expense
    int inhabitants = 0;
    // Rondônia and Piauí leave out what these fund links pay, "010101;010102": by their expense or by their
    // revenue.
    QString excludedLinks = {};
    bool excludesByExpense = true;

    bool follows(QStringView court) const { return asTheCourtAsks && UF == court; }
    bool has(LineOwner owner, QStringView court) const
    {
        return owner == LineOwner::Everybody || (owner == LineOwner::Chamber && power == Power::Chamber) ||
               (owner == LineOwner::Court && follows(court));
    }
};

// The twelve months that a report looks back on.
struct PersonnelWindow
{
    QDate last; // day of the period

    QDate first() const { return last.addDays(1).addYears(-1); }
    bool endsTheYear() const { return last.month() == 12; }
};
