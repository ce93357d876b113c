/*
 * Builds the grid columns of a lookup from the fields of its table. Fields with a known title are
 * shown under it. The others are set aside and serve only when no visible field has a title. When
 * a code is among the columns, codes and descriptions are moved to the front.
 */
#include "entry/lookups/lookup_dialog.h"

using namespace Qt::StringLiterals;

namespace {

struct Title
{
    QStringView column;
    QStringView title;
};

constexpr Title titles[] = {
    {u"CODLO", u"Código"},
    {u"CODIGO", u"Código"},
    {u"CATEC", u"Código"},
    {u"FONCODIGO", u"Código"},
    {u"FONGRUPO", u"Grupo"},
    {u"FONINDUSO", u"Indicador"},
    {u"FONRO", u"Detalhamento"},
    {u"FONTE_STN", u"Fonte STN"},
    {u"PODER", u"Poder"},
    {u"ORGAO", u"Órgão"},
    {u"UNIDADE", u"Unidade"},
    {u"FUNCAO", u"Função"},
    {u"SUBFUNCAO", u"Subfunção"},
    {u"PROGRAMA", u"Programa"},
    {u"PROJATIV", u"Proj./Ativ."},
    {u"ACAO", u"Ação"},
    {u"CATEGORIA", u"Categoria"},
    {u"GRUPO", u"Grupo"},
    {u"MODALIDADE", u"Modalidade"},
    {u"ELEMENTO", u"Elemento"},
    {u"DESDOBRO", u"Desdobramento"},
    {u"NOME", u"Descrição"},
    {u"NOME_UNIDADE", u"Descrição"},
    {u"FONCODIGODESC", u"Descrição"},
    {u"DESCRICAO", u"Descrição"},
    {u"VINCULADO", u"Vinculado"},
    {u"CODTCE", u"Código TCE"},
    {u"FONGRUPOTCE", u"Código TCE"},
};

const Title *findTitle(const QString &column)
{
    const auto found = std::find_if(std::begin(titles), std::end(titles), [&column](const Title &known) {
        return column.compare(known.column, Qt::CaseInsensitive) == 0;
    });
    return found == std::end(titles) ? nullptr : found;
}

} // namespace

std::vector<GridColumn> readableColumns(const Table &table, const QStringList &hidden)
{
    std::vector<GridColumn> columns;
    std::vector<GridColumn> unknown;
    for (const Field &field : table.fields()) {
        // Pixels allowed for one character, so a field of size 10 gets a width of 70.
        constexpr int digit = 7;
        const Title *known = findTitle(field.name);
        const GridColumn column = {.field = field.name,
                                   .title = known ? known->title.toString() : QString(),
                                   .width = field.size * digit};
        if (!hidden.contains(field.name, Qt::CaseInsensitive))
            (known ? columns : unknown).push_back(column);
    }
    // Without this a table whose visible fields all lack a title would give a grid with no
    // columns.
    if (columns.empty())
        return unknown;
    const auto isCode = [](const GridColumn &column) { return column.title == u"Código"; };
    if (std::any_of(columns.begin(), columns.end(), isCode)) {
        // The second partition must follow the first, as the last one run decides what leads.
        // NOME, GRUPO, CODIGO stays as it is here, then becomes CODIGO, NOME, GRUPO. Being stable,
        // both keep the table's order within each group.
        std::stable_partition(columns.begin(), columns.end(),
                              [](const GridColumn &column) { return column.title == u"Descrição"; });
        std::stable_partition(columns.begin(), columns.end(), isCode);
    }
    return columns;
}
