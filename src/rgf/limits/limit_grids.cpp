#include "rgf/limits/limit_grids.h"

#include "entry/datasets/default_lines.h"
#include "frame/config/installation.h"
#include "frame/routines/rounding.h"
#include "platform/data/cursor.h"
#include "platform/data/layout.h"
#include "platform/data/packet.h"
#include "platform/files/paths.h"
#include "platform/files/text_file.h"

#include <QFileInfo>

using namespace Qt::StringLiterals;

namespace {

const QStringList periodColumns{u"SALD_ANT"_s, u"QUAD1"_s, u"QUAD2"_s, u"QUAD3"_s};

std::vector<Field> gridFields()
{
    std::vector<Field> fields{{u"SEQ"_s, FieldType::Integer},
                              {u"TIPO"_s, FieldType::Text, 3},
                              {u"DISCRICAO"_s, FieldType::Text, 45}};
    for (const QString &column : periodColumns)
        fields.push_back({column, FieldType::Float});
    return fields;
}

struct Limit
{
    QStringView TIPO;
    QStringView DISCRICAO;
};

std::vector<Limit> defaultLimits(const QString &name)
{
    if (name == creditOperationAmounts) {
        return {{u"OPR", u"Do Período de Referência (III)"},
                {u"OPR", u"De Períodos Anteriores ao de Referência"},
                {u"OPR", u"OPERAÇÕES DE CRÉDITO POR ANTECIPAÇÃO DA RECEITA ORÇAMENTÁRIA"}};
    }
    return {{u"DCL", u"DÍVIDA CONSOLIDADA LÍQUIDA"},
            {u"DGC", u"GARANTIAS E CONTRAGARANTIAS DE VALORES"},
            {u"OPE", u"LIMITE GERAL - CRÉDITO INTERNAS E EXTERNAS"},
            {u"OPE", u"OPER. CRÉDITO POR ANTECIPAÇÃO DA RECEITA"}};
}

Table emptyGrid(const QString &name)
{
    Table grid(gridFields(), name);
    int SEQ = 0;
    for (const Limit &limit : defaultLimits(name)) {
        grid.append({{u"SEQ", ++SEQ},
                     {u"TIPO", limit.TIPO.toString()},
                     {u"DISCRICAO", limit.DISCRICAO.toString()},
                     {u"SALD_ANT", 0},
                     {u"QUAD1", 0},
                     {u"QUAD2", 0},
                     {u"QUAD3", 0}});
    }
    grid.acceptChanges();
    return grid;
}

} // namespace

Table limitGrid(Tdm &dm, const QString &name)
{
    if (const auto stored = dm.store.LOAD_XML_DB(name, gridFields()))
        return *stored;
    // Percentages hold until the Senate changes them; amounts were of that year.
    const std::optional<Table> previous =
        name == senateLimits ? previousYearsDataset(dm, name) : std::nullopt;
    Table grid = previous ? withLayout(*previous, gridFields()) : emptyGrid(name);
    dm.store.change(name, [&grid](const std::optional<Table> &stored) -> std::optional<Table> {
        if (!stored)
            return grid;
        grid = withLayout(*stored, gridFields()); // another workstation was quicker
        return std::nullopt;
    });
    return grid;
}

// The year before may still have it as a file. It belongs to that year and stays there.
std::optional<Table> previousYearsDataset(Tdm &dm, const QString &name)
{
    const QString file = nativePath(RetornaDiretorio(u"DA"_s) + name);
    if (QFileInfo(file).isFile()) {
        try {
            return fromPacket(readFile(file));
        } catch (const DatasetError &) {
            // Then the database may have a better one.
        }
    }
    if (!dm.BASE_ANTERIOR_OK)
        return std::nullopt;
    return StoredDatasets([&dm]() -> Connection & { return dm.ConexaoAnt(); }).LOAD_XML_DB(name);
}

Table guaranteeLimits(Tdm &dm)
{
    limitGrid(dm, senateLimits);
    return changeLines(dm.store, senateLimits, gridFields(), [](Table &grid) {
        const int limit = lineRow(grid, 2);
        grid.set(limit, u"DISCRICAO", u"LIMITE DEFINIDO RES."_s);
        const int alert = lineRow(grid, 5);
        grid.set(alert, u"TIPO", u"DGC"_s);
        grid.set(alert, u"DISCRICAO", u"LIMITE DE ALERTA"_s);
        const auto propose = [&grid](int row, const QString &column, double percentage) {
            if (grid.amount(row, column) == 0)
                grid.set(row, column, percentage);
        };
        for (const QString &column : periodColumns) {
            propose(limit, column, 22);
            propose(alert, column, ArredondaValor(grid.amount(limit, column) * 0.9L, 4));
        }
    });
}

GuaranteeLimits limitsOf(const Table &grid)
{
    const auto percentages = [&grid](int SEQ) {
        Cursor row(grid);
        row.locate(u"SEQ"_s, {SEQ});
        return std::array{row.amount(u"SALD_ANT"), row.amount(u"QUAD1"), row.amount(u"QUAD2"),
                          row.amount(u"QUAD3")};
    };
    return {.senate = percentages(2), .alert = percentages(5)};
}
