#pragma once

#include "annex/run/run_period.h"

#include <optional>

class Tdm;

// How an export wants an annex run.
struct AnnexOrder
{
    int Tag = 1; // as AnnexForm has it
    // The period's place in the list, from 0; -1 leaves it to the user. An annex of the whole year ignores
    // it.
    int varMes = -1;
    std::optional<RunPeriod::Kind> kind; // of period; nothing: what the form starts with
    QString workbook = {};               // the Treasury's, to be filled; empty: none
    bool closes = false;   // prints without a preview, then closes; otherwise the user does both
    QString place = {};    // in a series, "Anexo III (3 de 11)"; shown while the annex is computed
    bool forSigap = false; // for the court of Rondônia
    std::optional<bool> publishes = {}; // on the transparency portal; nothing: the user is asked
};

// Shows the annex's form, "TFrmRREO01", and tells whether a run of it completed. The flags that say which
// annexes are ready are left as the run has set them.
// `cancelled` gets whether the user ended the computation.
bool runAnnex(Tdm &dm, const QString &form, const AnnexOrder &order, bool *cancelled = nullptr);
