#pragma once

// Which annexes of the RREO are computed and ready for the transparency file of the audit court of Mato
// Grosso do Sul. An annex is taken back when a run of it begins, so that a failed run never sends an older
// table.
struct TDMMS
{
    bool FazAnexoI = false;
    bool FazAnexoII = false;
};

// The one of this session.
TDMMS &DMMS();
