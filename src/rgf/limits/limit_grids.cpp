/*
 * Keeps the grids of typed RGF limits and credit operations, and fills the gaps in the limits from
 * last year. Limits are loaded from the store, completed with missing lines, then with last year's
 * percentages and at last with proposed ones; the result is stored once last year could be asked.
 * Last year's grid is sought as a file first and then in that year's database. If the database
 * can't be opened, a Refusal is thrown inside: the editor goes on with what is stored, a report
 * only if it has the limits its period needs.
 */
#include "rgf/limits/limit_grids.h"

#include "annex/run/annex_run.h"
#include "entry/datasets/default_lines.h"
#include "frame/config/installation.h"
#include "frame/data/entity_kind.h"
#include "frame/routines/rounding.h"
#include "platform/data/cursor.h"
#include "platform/data/layout.h"
#include "platform/data/packet.h"
#include "platform/database/database_missing.h"
#include "platform/files/paths.h"
#include "platform/files/text_file.h"

#include <QFileInfo>

#include <span>

using namespace Qt::StringLiterals;

namespace {

// The order counts: hasLimitsOf takes the opening balance and as many of the following columns as
// the period needs.
const QStringList periodColumns{u"SALD_ANT"_s, u"QUAD1"_s, u"QUAD2"_s, u"QUAD3"_s};

// The layout shared by both grids; last year's limits are brought into it, too.
std::vector<Field> gridFields()
{
    std::vector<Field> fields{{u"SEQ"_s, FieldType::Integer},
                              {u"TIPO"_s, FieldType::Text, 3},
                              {u"DISCRICAO"_s, FieldType::Text, 45}};
    for (const QString &column : periodColumns)
        fields.push_back({column, FieldType::Float});
    return fields;
}

struct Row
{
    int SEQ;
    QStringView TIPO;
    QStringView DISCRICAO;
};

// SEQ of the two DGC lines. limitsOf writes the same numbers out, so they have to change together.
constexpr int guaranteesLimit = 2;
constexpr int guaranteesAlert = 5;
constexpr Row senateRows[] = {{1, u"DCL", u"DÍVIDA CONSOLIDADA LÍQUIDA"},
                              {guaranteesLimit, u"DGC", u"LIMITE DEFINIDO RES."},
                              {3, u"OPE", u"LIMITE GERAL - CRÉDITO INTERNAS E EXTERNAS"},
                              {4, u"OPE", u"OPER. CRÉDITO POR ANTECIPAÇÃO DA RECEITA"},
                              {guaranteesAlert, u"DGC", u"LIMITE DE ALERTA"}};
constexpr Row operationRows[] = {
    {1, u"OPR", u"Do Período de Referência (III)"},
    {2, u"OPR", u"De Períodos Anteriores ao de Referência"},
    {3, u"OPR", u"OPERAÇÕES DE CRÉDITO POR ANTECIPAÇÃO DA RECEITA ORÇAMENTÁRIA"}};

// Adds those that the grid lacks, with nothing typed in them.
void completeRows(Table &grid, std::span<const Row> rows)
{
    // Type and description are written anew even on lines that were there, so the texts above win
    // over stored ones. Amounts are touched only where they are null, which keeps what was typed.
    for (const Row &line : rows) {
        const int row = lineRow(grid, line.SEQ);
        grid.set(row, u"TIPO", line.TIPO.toString());
        grid.set(row, u"DISCRICAO", line.DISCRICAO.toString());
        for (const QString &column : periodColumns) {
            if (grid.value(row, column).isNull())
                grid.set(row, column, 0);
        }
    }
}

// In the folder of the exercise before.
std::optional<Table> previousYearsFile(const QString &name)
{
    const QString file = nativePath(RetornaDiretorio(u"DA"_s) + name);
    if (!QFileInfo(file).isFile())
        return std::nullopt;
    try {
        // A file that can't be read as a dataset counts as none, which sends previousYearsLimits
        // on to the database.
        return fromPacket(readFile(file));
    } catch (const DatasetError &) {
        return std::nullopt; // then the database may have a better one
    }
}

// Last year's books are only read, so that what can't be read stays there as it is.
std::optional<Table> datasetIn(Connection &previousYear, const QString &name)
{
    const QVariant packet = previousYear.value(u"SELECT ARQUIVO FROM XMLFORFILES WHERE NOMEARQUIVO = :NOME"_s,
                                               {{u"NOME"_s, name}});
    if (packet.isNull())
        return std::nullopt;
    try {
        return fromPacket(packet.toByteArray());
    } catch (const DatasetError &) {
        return std::nullopt;
    }
}

// Without rows where last year has none; nothing without its database. Reports that need its books say so
// when they are missing; for two percentages nobody is bothered. While it can't be opened, there may be some.
std::optional<Table> previousYearsLimits(Tdm &dm)
{
    std::optional<Table> grid = previousYearsFile(senateLimits);
    try {
        // The database of last year is opened only when the file gave nothing.
        if (!grid) {
            Connection previousYear(Tdm::previousYearAddress());
            grid = datasetIn(previousYear, senateLimits);
        }
    } catch (const DatabaseMissing &) {
        // No database at all is final, unlike one that is in use: the caller gets nothing and
        // leaves the stored grid as it is.
        return std::nullopt;
    } catch (const DatabaseError &error) {
        qWarning("%s", error.what()); // the user is told what to do, whoever looks after the server why
        // Asked of the current database, as it is last year's that failed. The hint about typing
        // the limits is left out for a legislative entity.
        const bool mayType = !isLegislativeInMenus(dm.Conexao(), dm.ENTIDADE_SELECIONADA); // in annex 3
        throw Refusal(
            u"Os limites das garantias ainda vêm do exercício anterior, cuja Base de Dados está em "
            "uso ou não pode ser aberta agora.\r\rTente novamente em instantes%1."_s.arg(
                mayType ? u", ou digite os limites em \"Parâmetros\" no Anexo III do RGF"_s : QString()));
    }
    // An empty grid differs from nothing: it lets completedByLastYear go on and store the proposed
    // percentages.
    return grid ? withLayout(*grid, gridFields()) : Table(gridFields());
}

bool hasAllPercentages(Table grid)
{
    const int limit = lineRow(grid, guaranteesLimit);
    const int alert = lineRow(grid, guaranteesAlert);
    // One zero in either line is enough to ask last year again.
    return std::ranges::all_of(periodColumns, [&](const QString &column) {
        return grid.amount(limit, column) != 0 && grid.amount(alert, column) != 0;
    });
}

// Those that a report of the period shows.
bool hasLimitsOf(const RunPeriod &period, Table grid)
{
    const int limit = lineRow(grid, guaranteesLimit);
    const auto periods = static_cast<qsizetype>(period.closingMonths().size());
    // With two closing months SALD_ANT, QUAD1 and QUAD2 must have a limit. The alert isn't
    // required, since proposeMissing can derive it.
    return std::ranges::all_of(periodColumns.first(1 + periods),
                               [&](const QString &column) { return grid.amount(limit, column) != 0; });
}

// An alert belongs to its limit.
void takeOver(Table &grid, Table previous)
{
    const int limit = lineRow(grid, guaranteesLimit);
    const int alert = lineRow(grid, guaranteesAlert);
    const int previousLimit = lineRow(previous, guaranteesLimit);
    const int previousAlert = lineRow(previous, guaranteesAlert);
    for (const QString &column : periodColumns) {
        // A column with a limit of its own is left alone even if its alert is zero, so last year's
        // alert is never paired with this year's limit. Where the limit is taken over, an alert
        // that was already typed stays.
        if (grid.amount(limit, column) != 0)
            continue;
        grid.set(limit, column, previous.amount(previousLimit, column));
        if (grid.amount(alert, column) == 0)
            grid.set(alert, column, previous.amount(previousAlert, column));
    }
}

void proposeMissing(Table &grid)
{
    const auto propose = [&grid](int row, const QString &column, double percentage) {
        if (grid.amount(row, column) == 0)
            grid.set(row, column, percentage);
    };
    const int limit = lineRow(grid, guaranteesLimit);
    const int alert = lineRow(grid, guaranteesAlert);
    // The limit has to come first, as the alert is 90 % of whatever limit then stands in the
    // column: a proposed 22 gives 19.8, a typed 30 gives 27.
    for (const QString &column : periodColumns) {
        propose(limit, column, 22);
        propose(alert, column, ArredondaValor(grid.amount(limit, column) * 0.9L, 4));
    }
}

Table storedLimits(Tdm &dm)
{
    Table grid = dm.store.LOAD_XML_DB(senateLimits, gridFields()).value_or(Table(gridFields(), senateLimits));
    completeRows(grid, senateRows);
    // The lines completed in memory are not to count as pending changes of the grid.
    grid.acceptChanges();
    return grid;
}

// And stored, once last year could be asked. Throws Refusal while it can't.
Table completedByLastYear(Tdm &dm, const Table &grid)
{
    const std::optional<Table> previous = hasAllPercentages(grid) ? std::nullopt : previousYearsLimits(dm);
    if (!previous)
        return grid;
    // Works on the stored grid rather than on the one passed in, so the lines are completed again
    // first. Last year's values must be taken over before the proposals, which would otherwise
    // fill the zeros that takeOver looks for. Afterwards no percentage is zero, and later calls
    // don't ask last year any more.
    return changeLines(dm.store, senateLimits, gridFields(), [&previous](Table &stored) {
        completeRows(stored, senateRows);
        takeOver(stored, previous->clone());
        proposeMissing(stored);
    });
}

} // namespace

Table typedCreditOperations(Tdm &dm)
{
    // A stored grid is returned as it is; the lines are created only when there is none.
    if (const auto stored = dm.store.LOAD_XML_DB(creditOperationAmounts, gridFields()))
        return *stored;
    return changeLines(dm.store, creditOperationAmounts, gridFields(),
                       [](Table &grid) { completeRows(grid, operationRows); });
}

Table typedGuaranteeLimits(Tdm &dm)
{
    const Table grid = storedLimits(dm);
    try {
        // The refusal is dropped here because the user is about to type the limits, which is the
        // very way out of it.
        return completedByLastYear(dm, grid);
    } catch (const Refusal &) {
        return grid;
    }
}

Table guaranteeLimits(Tdm &dm, const RunPeriod &period)
{
    Table grid = storedLimits(dm);
    try {
        grid = completedByLastYear(dm, grid);
    } catch (const Refusal &) {
        // Last year matters only if this period's own limits have gaps; otherwise the report can
        // do without it.
        if (!hasLimitsOf(period, grid))
            throw;
    }
    // Still needed when last year has no database or was refused: the zeros left are filled for
    // this report only and aren't stored.
    proposeMissing(grid);
    grid.acceptChanges();
    return grid;
}

std::optional<Table> previousYearsDataset(Tdm &dm, const QString &name)
{
    const std::optional<Table> file = previousYearsFile(name);
    // The file wins. The database is asked only when BASE_ANTERIOR_OK says so; without it a
    // missing file gives nothing.
    return file || !dm.BASE_ANTERIOR_OK ? file : datasetIn(dm.ConexaoAnt(), name);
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
