#pragma once

#include "annex/run/annex_run.h"
#include "rreo/annex06/uRREO_ANX6_REC_DES.h"

// The primary result beside that of the year before.
class PrimaryResult
{
public:
    struct Input
    {
        TRREO_ANX6_REC_DES::Input year;
        // What was typed for the year before, by bimester: it is added to what its books tell.
        Table typed;
    };

    // Reads the books. The lines can then be had in either unit.
    PrimaryResult(const RunDatabases &databases, const Input &input, Progress &progress);

    Table lines(int DIVISOR) const;
    // Without anything typed, as the audit court of Maranhão gets them.
    Table booked(int DIVISOR) const;

private:
    void addTyped(Table &lines, int DIVISOR) const;
    void takeUnprocessed(Table &lines, int DIVISOR) const;

    Input m_input;
    std::optional<TRREO_ANX6_REC_DES> m_year;
    std::optional<TRREO_ANX6_REC_DES> m_previous;
};
