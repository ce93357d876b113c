#pragma once

#include "rgf/annex01/personnel_entities.h"
#include "rgf/annex01/personnel_run.h"

class Tdm;

// What the user chose in the form.
struct PersonnelChoice
{
    ChosenEntity entity;
    QString inList; // the entity for which last year's months were typed, its code; empty: none
    bool asTheCourtAsks;
    bool PASEP;
    bool fundebAsAudesp;
};

// What a run has to know before it reads the books. The user is told what is missing; without some of it the
// run ends with Abort.
PersonnelRun personnelRun(Tdm &dm, const AnnexRun &run, const PersonnelChoice &choice);
