#pragma once

#include "annex/run/annex_run.h"

// How an annex of the RGF is headed, and how in the layout of the court of Piauí.
struct RgfTitles
{
    QString statement;             // "DEMONSTRATIVO DA DÍVIDA CONSOLIDADA"
    QString legalBasis;            // "RGF – ANEXO 2 (LRF, art. 55, inciso I, alínea "b")"
    QString piauiAnnex;            // "ANEXO XXXVIII"
    QString piauiStatement = {};   // empty: the same
    bool piauiPeriodAlone = false; // there the statement is of the period's months, and not from January on
};

// A section with all that its annex shares with the others: heading, signatures and footer.
Section rgfSection(const AnnexRun &run, const RgfTitles &titles);

// Over the columns of balances, up to the run's own period: "Até o 1º Quadrimestre", ...
QStringList periodHeads(const RunPeriod &period);

// Stands where a value was never computed: a 0 would say that the town owes nothing, or may owe nothing.
Cell notComputed();
