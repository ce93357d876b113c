#pragma once

#include "platform/database/connection.h"

#include <QTemporaryDir>

// An installation of the sample town for one test, which may change what it likes; schema/town/README.md has
// its amounts. While it lives, VELT_HOME names its folder, so that the program's own routines find it too.
class SampleTown
{
public:
    SampleTown();
    ~SampleTown();
    SampleTown(const SampleTown &) = delete;
    SampleTown &operator=(const SampleTown &) = delete;

    QString folder() const; // where VELT.INI lies; ends in a separator

    Connection &workingYear() { return m_workingYear; }
    Connection &previousYear() { return m_previousYear; }
    Connection &catalogue() { return m_catalogue; }

private:
    QTemporaryDir m_folder;
    Connection m_workingYear;
    Connection m_previousYear;
    Connection m_catalogue;
    QByteArray m_formerHome;
};

// How a report differs from what the town's books add up to, a line for each amount; empty when it does not.
// The name is that of a file in tests/town, as "annex01_revenue_bimester1". Columns that the file does not
// have are free.
QString differencesFromBooks(const Table &report, const QString &name);
