#pragma once

#include "export/sigap/records/sigap_records.h"

// What the accounts don't hold and the user types for the court, for all entities and periods in one stored
// table each. A file has the records of its entity whose date is the period's last day.

inline const QString typedPublications = QStringLiteral("PublicacaoSIGAP2015");
inline const QString typedProjections = QStringLiteral("ProjecaoSIGAP2015");
inline const QString typedChamberSpending = QStringLiteral("SIGAP2014ArqContCM");

SigapRecords Publicidade(const SigapRun &run);
SigapRecords ProjecaoAtuarial(const SigapRun &run);
SigapRecords ArqContCM(const SigapRun &run);
