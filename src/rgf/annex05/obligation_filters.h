#pragma once

#include "platform/data/table.h"

// Which accounts of a chart are financial obligations: patterns of accounts that count or do not (contas),
// for each of the two charts, of which one is in use. Kept for readers of this stored table; the annex itself
// counts what the commitments and the journal tell.
inline const QString obligationFilters = QStringLiteral("ANX5_RGF_OBRIGACOES.XML");

inline const QString countsAccount = QStringLiteral("FILTRA");
inline const QString leavesAccountOut = QStringLiteral("NÃO FILTRA");

// How the two charts are known in `tipoplano`.
inline const QString siafiChart = QStringLiteral("SIAFI");
inline const QString pcaspChart = QStringLiteral("VELT");

// Some states prescribe the chart.
bool prescribesChart(const QString &UF);

std::vector<Field> obligationFilterFields();
Table defaultObligationFilters(const QString &UF);
