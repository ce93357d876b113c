#pragma once

#include "entry/datasets/default_lines.h"

// Annex III, the net current revenue (RCL).

// Its lines: captions, formulas, and the accounts that each one sums.
inline const QString rclConf = QStringLiteral("RREO_ANEXO03_CONF.XML");
// The same lines with typed amounts: VALOR01 to VALOR12 are the months of the previous exercise, VALOR13 to
// VALOR24 those of the current one.
inline const QString rclDados = QStringLiteral("RREO_ANEXO03_DADOS.XML");

std::vector<Field> rclConfFields();
std::vector<Field> rclDadosFields();

// The lines that a state has.
Table CriaConfPadraoRCL(const QString &state);
// Stores them in place of whatever was configured before.
Table AbreConfRCL(StoredDatasets &store, const QString &state);

// Gives each configured line its texts and formula in the typed data. Amounts and other lines stay.
void SincronizaDadosRCL(Table &typed, const Table &configuration);
// The same in the stored typed data, which are made when there are none.
Table AbreDadosRCL(StoredDatasets &store);
