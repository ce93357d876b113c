/*
 * Sets up the RCL editor for figures of single months. Whether they can be typed depends on the
 * kind of entity in the database: for a municipality the same columns are shown read-only, with
 * another explanation.
 */
#include "entry/typed/TfrmparamRCL_mes.h"

#include "frame/data/BaseDados.h"
#include "frame/data/entity_kind.h"
#include "frame/routines/calendar.h"

using namespace Qt::StringLiterals;

namespace {

constexpr QStringView explanation =
    u"Preencha o Quadro abaixo com os valores correspondentes em suas colunas por Mês de Referência.\r"
    "O valor do MÊS dever o valor da RCL do mês e não o ACUMULADO até o mês, ou seja:\r\r"
    "JAN = valor da RCL do Mês de Janeiro do Ano de Referência \r"
    "FEV = valor da RCL do Mês de Fevereiro do Ano de Referência \r\r"
    "e assim por diante.";

constexpr QStringView notHere =
    u"Nesta base de dados os valores são calculados pelo Anexo 3 do RREO e não podem ser digitados.\r"
    "Cada mês mostra a soma dos doze meses que terminam nele.";

// Elsewhere these columns hold what annex III computes: sums of twelve months, which the RGF reads.
bool typesMonths(Tdm &dm)
{
    return !isMunicipality(dm.Conexao());
}

std::vector<GridColumn> columns(bool editable)
{
    // The name is a fixed text produced for display, whatever the row holds.
    std::vector<GridColumn> columns{
        {.field = u"ANO"_s, .width = 36},
        {.field = u"NOME"_s, .width = 97, .computed = [](const Table & /*totals*/, int /*row*/) {
             return QVariant(u"TOTAL DA RCL"_s);
         }}};
    // Counts from 1 because the number serves both as the end of the field name and as the index
    // into NOME_MESES: month 1 is the field MES1 under the title JAN.
    for (std::size_t month = 1; month <= 12; ++month) {
        columns.push_back({.field = u"MES%1"_s.arg(month),
                           .title = NOME_MESES[month].left(3).toString().toUpper(),
                           .width = 82,
                           .editable = editable});
    }
    return columns;
}

} // namespace

// The explanation and the columns ask the same question, so the text never invites typing into
// cells that are locked.
TfrmparamRCL_mes::TfrmparamRCL_mes(Tdm &dm, QWidget *parent)
    : RclEditor(dm, (typesMonths(dm) ? explanation : notHere).toString(), columns(typesMonths(dm)), parent)
{
    setObjectName(u"FrmparamRCL_mes"_s);
}
