#pragma once

#include "platform/base/progress.h"
#include "platform/database/connection.h"
#include "rgf/annex01/personnel_scope.h"

// Personnel expense month by month in one calendar year, as the quadrimesters and semesters report it.
class TRGF_ANX1
{
public:
    struct Input
    {
        PersonnelScope scope;
        PersonnelWindow window;
        int year; // the period's own, or the one before
    };

    static Table GeraQuadro(Connection &connection, const Input &input, Progress &progress);
};
