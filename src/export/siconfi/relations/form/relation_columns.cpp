/*
 * Gives the grid its columns for each part of the accounts. The relation stands first and is the
 * only column with an ellipsis; the local code, its name and its type follow, while functions show
 * two codes with their names and no type. The field names are the link to the data: each has to be
 * a column that relationRows selects for that part.
 */
#include "export/siconfi/relations/form/relation_columns.h"

using namespace Qt::StringLiterals;

std::vector<GridColumn> relationColumns(AccountsPart part)
{
    const GridColumn relation{
        .field = u"CONTA_SICONFI"_s, .title = u"Código SICONFI [F2]"_s, .width = 140, .ellipsis = true};
    const GridColumn type{.field = u"TIPO"_s, .title = u"TIPO"_s, .width = 40, .alignment = Qt::AlignCenter};
    switch (part) {
    case AccountsPart::Revenue:
        return {relation,
                {.field = u"CODRE"_s, .title = u"CÓDIGO"_s, .width = 110},
                {.field = u"NOMRE"_s, .title = u"DESCRIÇÃO"_s, .width = 420},
                type};
    // The expense table calls its type TIPO_CAT, so the shared type column can't serve here.
    case AccountsPart::Expense:
        return {relation,
                {.field = u"CATEC"_s, .title = u"CÓDIGO"_s, .width = 110},
                {.field = u"NOME"_s, .title = u"DESCRIÇÃO"_s, .width = 420},
                {.field = u"TIPO_CAT"_s, .title = u"TIPO"_s, .width = 40, .alignment = Qt::AlignCenter}};
    case AccountsPart::Functions:
        return {
            relation,
            {.field = u"FUNCAO"_s, .title = u"FUNÇÃO"_s, .width = 60, .alignment = Qt::AlignCenter},
            {.field = u"NOMEFUNCAO"_s, .title = u"NOME FUNÇÃO"_s, .width = 200},
            {.field = u"SUBFUNCAO"_s, .title = u"SUB-FUNÇÃO"_s, .width = 80, .alignment = Qt::AlignCenter},
            {.field = u"NOMESUBFUNCAO"_s, .title = u"NOME SUB-FUNÇÃO"_s, .width = 280}};
    // Balance sheet and variations both read the chart of accounts and share these columns.
    default:
        return {relation,
                {.field = u"BALCO"_s, .title = u"CÓDIGO"_s, .width = 110},
                {.field = u"TITCO"_s, .title = u"DESCRIÇÃO"_s, .width = 420},
                type};
    }
}
