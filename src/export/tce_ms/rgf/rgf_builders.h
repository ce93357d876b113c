#pragma once

#include "export/tce_ms/lrf/lrf_run.h"

// The annexes of the RGF in the file of a quadrimester or semester, each from what its form stored.

std::vector<LrfAnnex> GeraAnexoRGF1(LrfRun &run);
std::vector<LrfAnnex> GeraAnexoRGF2(LrfRun &run);
std::vector<LrfAnnex> GeraAnexoRGF3(LrfRun &run);
std::vector<LrfAnnex> GeraAnexoRGF4(LrfRun &run);
std::vector<LrfAnnex> GeraAnexoRGF5(LrfRun &run);
std::vector<LrfAnnex> GeraAnexoRGF7(LrfRun &run); // the simplified statement

// What the year leaves unliquidated and the money that is there for it, for the entity that the file is of:
// its annex V, a town's without the chamber and the pension fund.
QStringList unpaidAtYearsEnd(LrfRun &run);
