#pragma once

#include "entry/datasets/default_lines.h"

// Annex VI of the previous exercise by bimester: the revenue lines (NORDE "C") and expense lines ("D") of the
// primary result, typed where that year's database cannot give them.
inline const QString anx6BimDig = QStringLiteral("RREO_ANEXO06_BIM_DIG.XML");

std::vector<Field> anx6BimDigFields();

// Adds the default lines, or gives existing ones their texts and formulas again. Typed amounts stay.
void Conteudo_Anx6_Bim_Dig(Table &lines);

// The same in the stored table, which is made when there is none.
Table Cria_Tabela_Anx6_Bim_Dig(StoredDatasets &store);
// Gives the stored table its last line, the goal, which some older ones lack. All others stay as they are.
Table withGoalLine(StoredDatasets &store);
