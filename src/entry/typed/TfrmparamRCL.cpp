/*
 * Sets up the RCL editor for figures accumulated by bimester: it supplies the explanation and the
 * columns, while RclEditor does the loading, showing and saving.
 */
#include "entry/typed/TfrmparamRCL.h"

using namespace Qt::StringLiterals;

namespace {

// By the rule in this text, the third bimester runs from July of the year before to June of the
// reference year.
constexpr QStringView explanation =
    u"Preencha o Quadro abaixo com os valores correspondentes em suas colunas por Bimestre.\r"
    "O valor do BIMESTRE deve ser o valor da RCL ACUMULADA até o bimestre, ou seja:\r\r"
    "1º Bimestre = valor da RCL de Março do Ano Anterior a Fevereiro do Ano de Referência\r"
    "2º Bimestre = valor da RCL de Maio do Ano Anterior a Abril do Ano de Referência\r\r"
    "e assim por diante.";

std::vector<GridColumn> columns()
{
    // Year and name only tell the rows apart; the six bimesters and the previous balance are what
    // is typed.
    std::vector<GridColumn> columns{{.field = u"ANO"_s, .width = 36}, {.field = u"NOME"_s, .width = 200}};
    for (int bimester = 1; bimester <= 6; ++bimester) {
        columns.push_back({.field = u"BIM%1"_s.arg(bimester),
                           .title = u"%1º Bimestre"_s.arg(bimester),
                           .width = 80,
                           .editable = true});
    }
    columns.push_back({.field = u"SALD_ANT"_s, .title = u"Saldo Anterior"_s, .width = 80, .editable = true});
    return columns;
}

} // namespace

TfrmparamRCL::TfrmparamRCL(Tdm &dm, QWidget *parent)
    : RclEditor(dm, explanation.toString(), columns(), parent)
{
    setObjectName(u"FrmparamRCL"_s);
}
