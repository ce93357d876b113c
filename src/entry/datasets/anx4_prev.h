#pragma once

#include "entry/datasets/default_lines.h"

// Annex IV of the previous exercise: revenue and expense of the social security, typed by bimester.
inline const QString anx4Prev = QStringLiteral("RREO_ANEXO04_PREV.XML");

std::vector<Field> anx4PrevFields();

// Adds the default lines, or gives existing ones their texts and formulas again. Typed amounts stay.
void Conteudo_Anx4_Prev(Table &lines);

// The same in the stored table, which is made when there is none.
Table Cria_Tabela_Anx4_Prev(StoredDatasets &store);
