#pragma once

#include "export/sigap/records/sigap_records.h"

// The court's files of the RGF, each made from what its annex stored for the month, quadrimester or semester.
// A builder throws Error when a result that it needs is missing.

SigapRecords RGFdespesacompessoal(const SigapRun &run);
SigapRecords RGFdespesacompessoaldetalhada(const SigapRun &run); // of a month
SigapRecords RGFRetornoAoLimitePessoal(const SigapRun &run);     // sent under two names
SigapRecords RGFdividaconsolidada(const SigapRun &run);
SigapRecords RGFretornoaolimitedivida(const SigapRun &run);
SigapRecords RGFgarantiasecontragarantias(const SigapRun &run);
SigapRecords RGFoperacoesdecredito(const SigapRun &run);
SigapRecords RGFdisponibilidadecaixa(const SigapRun &run); // only of the year's last period
SigapRecords RGFdemonstrativosimplificado(const SigapRun &run);
