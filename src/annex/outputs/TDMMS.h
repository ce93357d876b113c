#pragma once

// Which annexes, of the RREO or the RGF, are computed and ready for the transparency file of the audit court
// of Mato Grosso do Sul. An annex is taken back when a run of it begins, so that a failed run never sends an
// older table.
struct TDMMS
{
    bool FazAnexoI = false;
    bool FazAnexoII = false;
    bool FazAnexoIII = false;
    bool FazAnexoIV = false;
    bool FazAnexoV = false;
    bool FazAnexoVI = false;
    bool FazAnexoVII = false;
    bool FazAnexoVIII = false;
    bool FazAnexoIX = false;
    bool FazAnexoX = false;
    bool FazAnexoXI = false;
    bool FazAnexoXII = false;
    bool FazAnexoXIII = false;
    bool FazAnexoXIV = false;
};

// The one of this session.
TDMMS &DMMS();
