#pragma once

#include "entry/datasets/default_lines.h"

// The fund links whose entries the courts of Rondônia and Piauí leave out of the net current revenue and of
// the personnel expense: CONTAS of line 1, "010101;010102", each a group and a code.
inline const QString excludedLinks = QStringLiteral("DESPSA_PESSOAL_RO.XML"); // so spelled

Table prepareExcludedLinks(StoredDatasets &store);
// That list without blank entries, which would exclude everything; empty when the town named none.
QString listedLinks(StoredDatasets &store);
