#pragma once

#include "export/tce_ms/lrf/lrf_run.h"

// The annexes of the RREO in the file of a bimester, each from what its form stored.

std::vector<LrfAnnex> GeraAnexoRREO1(LrfRun &run);
std::vector<LrfAnnex> GeraAnexoRREO2(LrfRun &run);
std::vector<LrfAnnex> GeraAnexoRREO3(LrfRun &run);
std::vector<LrfAnnex> GeraAnexoRREO4(LrfRun &run);
std::vector<LrfAnnex> GeraAnexoRREO5(LrfRun &run);
std::vector<LrfAnnex> GeraAnexoRREO6(LrfRun &run);
std::vector<LrfAnnex> GeraAnexoRREO7(LrfRun &run);
std::vector<LrfAnnex> GeraAnexoRREO8(LrfRun &run);
std::vector<LrfAnnex> GeraAnexoRREO9(LrfRun &run);
std::vector<LrfAnnex> GeraAnexoRREO10(LrfRun &run);
std::vector<LrfAnnex> GeraAnexoRREO11(LrfRun &run);
std::vector<LrfAnnex> GeraAnexoRREO12(LrfRun &run);
std::vector<LrfAnnex> GeraAnexoRREO13(LrfRun &run);
std::vector<LrfAnnex> GeraAnexoRREO14(LrfRun &run);
