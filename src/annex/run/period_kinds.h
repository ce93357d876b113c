#pragma once

#include "annex/run/run_period.h"

#include <QStringList>

#include <vector>

// A way to divide the exercise, as a form offers it.
struct PeriodKind
{
    struct Item
    {
        QString text;
        int firstMonth;
        int lastMonth;
        QString stamp;
        QString fileSuffix;
    };

    RunPeriod::Kind kind;
    QString caption;                           // of its button, where a form offers several kinds
    QString prompt;                            // over the list
    QString missing;                           // told to a user who chose nothing
    std::vector<Item> items = {};              // none: the user types two dates
    QString list = QStringLiteral("combomes"); // the control, as export drivers know it
    QString button = {};                       // the same for the kind's own button

    // The period with that place in the list.
    RunPeriod period(int year, int index) const;
};

// Of the RREO. Published reports are found again by the texts, so that even their blanks stay.
PeriodKind bimesters();
PeriodKind months();
PeriodKind freePeriods();
PeriodKind wholeYear();

// Of the RGF. The second semester closes the year, so it covers all of it and is called 7.
PeriodKind quadrimesters();
PeriodKind semesters();
PeriodKind managementMonths();

// The kinds of period that a form offers, and where.
struct PeriodChoice
{
    std::vector<PeriodKind> kinds;
    int preset = 0;          // the kind at the start; the only one in other states than these
    QStringList states = {}; // empty: all
    QString name = QStringLiteral("grperiodo");
    QString title = QStringLiteral("Periodo");

    // There is only one period, and it needs no name.
    bool isFixed() const
    {
        return kinds.size() == 1 && kinds.front().items.size() == 1 &&
               kinds.front().items.front().text.isEmpty();
    }
};

// How most annexes of the RREO are run: by bimester, and in Rio Grande do Sul also by month.
PeriodChoice bimestersAndMonths();
// The same with free periods.
PeriodChoice bimestersPeriodsAndMonths();
// All the kinds for every state, as the forms of a single court have them.
PeriodChoice inEveryState(PeriodChoice periods);
// How the annexes of the RGF are run, but the first.
PeriodChoice quadrimestersAndSemesters();
// An annex that only closes the exercise; its files and copies carry no period.
PeriodChoice closedExercise();
