#pragma once

#include "entry/datasets/default_lines.h"

// RGF annex I, personnel expense: VALOR01 to VALOR12 are the months of the previous exercise, VALOR13 to
// VALOR24 those of the current one. There is one table for each entity, one for the consolidated report
// (suffix "0") and one without suffix.
QString anx1DadosName(const QString &Sufixo);

std::vector<Field> anx1DadosFields();

// What decides which lines an entity has.
struct PersonnelEntity
{
    QString state;
    bool isChamber = false;
    bool isNamedLikeChamber = false; // of an entity that the suffix names
};

PersonnelEntity personnelEntity(Connection &connection, const QString &Sufixo);

// Adds the default lines, or gives existing ones their texts and formulas again. Typed amounts stay.
void Conteudo_Anx1_DP(Table &lines, const PersonnelEntity &entity);

// The same in the stored table, which is made when there is none.
Table Cria_Tabela_Anx1_DP(StoredDatasets &store, Connection &connection, const QString &Sufixo);

// Gives a table of the state RO what its audit court asked for later. Other states' tables stay as they are.
void Atualiza_Anx1_DP_RO(StoredDatasets &store, const QString &state, const QString &name);
