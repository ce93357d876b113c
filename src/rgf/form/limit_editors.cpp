/*
 * Opens modal parameter forms for the percentages and amounts that the user types for the RGF
 * annexes. Both functions fetch their grid from limit_grids, describe it through editor() and hand
 * it to a ParameterForm together with the store. The filter on TIPO picks the lines that are
 * shown; SEQ is the key.
 */
#include "rgf/form/limit_editors.h"

#include "entry/parameters/ParameterForm.h"
#include "rgf/limits/limit_grids.h"

using namespace Qt::StringLiterals;

namespace {

ParameterTable editor(const QString &name, const Table &grid, const QString &filter, int descriptionWidth,
                      const std::vector<std::pair<QString, QString>> &amounts)
{
    ParameterTable table{
        .name = name,
        .stored = grid,
        .rules = {.key = u"SEQ"_s},
        .columns = {{.field = u"DISCRICAO"_s, .title = u"Descrição"_s, .width = descriptionWidth}},
        .filter = filter};
    // Only the amount columns are marked as editable; the description is there to be read.
    for (const auto &[field, title] : amounts)
        table.columns.push_back({.field = field, .title = title, .width = 110, .editable = true});
    return table;
}

} // namespace

void editGuaranteeLimits(Tdm &dm, QWidget *parent)
{
    // The grid is fetched before the form opens, so values taken over from last year are already
    // in it. The filter leaves the limit and its alert, the two DGC lines.
    ParameterForm(u"Parâmetros"_s,
                  u"Digite os Limites (%) da RCL com as Garantias e Contragarantias de Valores\n"
                  "definido por Resolução do Senado Federal"_s,
                  dm.store,
                  {editor(senateLimits, typedGuaranteeLimits(dm), u"TIPO='DGC'"_s, 170,
                          {{u"SALD_ANT"_s, u"Saldo Anterior"_s},
                           {u"QUAD1"_s, u"Até o 1º Quad."_s},
                           {u"QUAD2"_s, u"Até o 2º Quad."_s},
                           {u"QUAD3"_s, u"Até o 3º Quad."_s}})},
                  parent)
        .exec();
}

void editCreditOperations(Tdm &dm, RunPeriod::Kind kind, QWidget *parent)
{
    std::vector<std::pair<QString, QString>> periods{
        {u"QUAD1"_s, u"1º Quad."_s}, {u"QUAD2"_s, u"2º Quad."_s}, {u"QUAD3"_s, u"3º Quad."_s}};
    // Semesters are kept in the columns of the second and third quadrimester, so "1º Sem." edits
    // QUAD2, "2º Sem." edits QUAD3, and QUAD1 isn't offered.
    if (kind == RunPeriod::Kind::Semester)
        periods = {{u"QUAD2"_s, u"1º Sem."_s}, {u"QUAD3"_s, u"2º Sem."_s}};
    ParameterForm(u"Parâmetros"_s, u"Digite os Valores para Operações Vedadas"_s, dm.store,
                  {editor(creditOperationAmounts, typedCreditOperations(dm), u"TIPO='OPR'"_s, 300, periods)},
                  parent)
        .exec();
}
