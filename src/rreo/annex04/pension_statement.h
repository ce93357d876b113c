#pragma once

#include "annex/movements/line_sums.h"
#include "annex/run/annex_run.h"

// Revenue, expense and assets of the municipal pension system, beside those of the year before.
class PensionStatement
{
public:
    struct Input
    {
        QDate DATA_INICIAL;
        QDate DATA_FINAL;
        // The amounts typed for the year before, which stand in for its books where they are missing.
        std::optional<Table> typed = {};
        // Some towns book what is taken back from earnings apart, and leave it out.
        bool withoutDeductedEarnings = false;
    };

    // Reads the books. The lines can then be had in either unit.
    PensionStatement(const RunDatabases &databases, const Input &input, Progress &progress);

    Table lines(int DIVISOR) const;

private:
    Input m_input;
    bool m_ownEntity;
    LineSums m_sums;
};
