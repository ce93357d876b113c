#pragma once

#include "platform/database/connection.h"
#include "rgf/annex01/personnel_scope.h"

#include <QStringList>

// Whose personnel expense a run reports, as the user chose.
struct ChosenEntity
{
    QString entity = {};       // a chamber, other than the installation's own entity; empty: none
    bool consolidated = false; // the chamber with the rest of the town
};

Power powerOf(Connection &connection, const ChosenEntity &chosen);

// The entity whose expense alone counts; 0: all that the books hold.
int countedChamber(Power power, const ChosenEntity &chosen);
// The same entities in the books of another year. A chamber that is none there under its code had another
// one: that of the first chamber.
PersonnelScope scopeIn(Connection &otherYear, const PersonnelScope &scope);

// What is wrong with the entities of the books, so that their expense may stand in the wrong report.
QStringList entityFaults(Connection &year, Connection *previous, int exercise);
