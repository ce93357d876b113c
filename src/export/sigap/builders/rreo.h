#pragma once

#include "export/sigap/records/sigap_records.h"

// The court's files of the RREO, each made from what its annex stored for the bimester. A builder throws
// Error when a result that it needs is missing.

// 1 to 5
SigapRecords RREObalancoorcamentario(const SigapRun &run);
SigapRecords RREObalancofuncao(const SigapRun &run);
SigapRecords RREOreccorrenteliquida(const SigapRun &run);
SigapRecords RREOdespesareceitarpps(const SigapRun &run);
SigapRecords RREOresultadoNominal(const SigapRun &run);
// 6 to 10
SigapRecords RREOresultadoprimario(const SigapRun &run);
SigapRecords RREOrestosapagar(const SigapRun &run);
SigapRecords RREOreceitasedespesasMDE(const SigapRun &run);
SigapRecords RREOoperacdecreditodespcapital(const SigapRun &run);
SigapRecords RREOprojecaoatuarial(const SigapRun &run);
// 11 to 14
SigapRecords RREOalienacaoativoaplicrecursos(const SigapRun &run);
SigapRecords RREOreceitasedespesasSaude(const SigapRun &run);
SigapRecords RREOparcpublicprivada(const SigapRun &run);
SigapRecords RREOdemonstrativosimplificado(const SigapRun &run);

// The sums of annex 7 for each power, as the simplified statement has them: stored beside its results.
Table carriedOverByPower(SigapRecords &records);
