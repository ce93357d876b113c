#pragma once

#include "annex/outputs/TDMMS.h"
#include "export/tce_ms/lrf/lrf_run.h"

QString lrfFileName(const QString &TipoPER);

// Makes the transparency file of the audit court of Mato Grosso do Sul out of the annexes that are ready, and
// gives the path under which it stands in the folder. An earlier file stays as it was when anything throws.
QString CriandoXML(LrfRun &run, const TDMMS &ready, const QString &CaminhoXML, const QString &schema);
