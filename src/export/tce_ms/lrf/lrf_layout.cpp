/*
 * Reads a layout packet, whose rows hold tables in their columns: annexes hold groups, and groups
 * hold lines. lrfLayout() goes down through groupsOf() and linesOf(), copying numbers and texts
 * and leaving the values empty. The helpers throw errors that don't know the file; the one handler
 * at the top adds its name.
 */
#include "export/tce_ms/lrf/lrf_layout.h"

#include "platform/base/whole_number.h"

using namespace Qt::StringLiterals;

namespace {

void requireColumns(const Table &rows, std::initializer_list<QStringView> columns)
{
    for (const QStringView column : columns) {
        if (!rows.has(column))
            throw Error(u"falta o campo \"%1\""_s.arg(column));
    }
}

QString numberOf(const Table &rows, int row)
{
    const QString text = rows.text(row, u"numero");
    // Called only for its check. The text itself is returned, since line maps tell "08" from "8"
    // and a converted number would lose the zero.
    wholeNumber(text); // or says that it is none
    return text;
}

// The rows that a row holds in a column of tables.
Table within(const Table &rows, int row, QStringView column)
{
    return rows.value(row, column).value<Table>();
}

std::vector<LrfLine> linesOf(const Table &rows)
{
    std::vector<LrfLine> lines;
    for (const int row : rows.rows()) {
        // Checked inside the loop, so a nested table without rows needs no columns.
        requireColumns(rows, {u"numero", u"descricao", u"coluna"});
        lines.push_back({.numero = numberOf(rows, row), .descricao = rows.text(row, u"descricao")});
    }
    return lines;
}

std::vector<LrfGroup> groupsOf(const Table &rows)
{
    std::vector<LrfGroup> groups;
    for (const int row : rows.rows()) {
        requireColumns(rows, {u"numero", u"descricao", u"linha"});
        groups.push_back(
            {numberOf(rows, row), rows.text(row, u"descricao"), linesOf(within(rows, row, u"linha"))});
    }
    return groups;
}

} // namespace

std::vector<LrfAnnex> lrfLayout(const Table &packet, const QString &file)
{
    try {
        requireColumns(packet, {u"numero", u"tipo", u"descricao", u"grupo"});
        std::vector<LrfAnnex> annexes;
        for (const int row : packet.rows())
            annexes.push_back({numberOf(packet, row), packet.text(row, u"descricao"),
                               packet.text(row, u"tipo"), groupsOf(within(packet, row, u"grupo"))});
        return annexes;
    } catch (const Error &error) {
        throw Error(u"O leiaute %1 não pode ser lido: %2."_s.arg(file, error.message()));
    }
}
