/*
 * Reads the lines of stored annex tables for the court's files: in a given order, narrowed to
 * lines with an account or to one account, and summed by column. The filters all start from
 * storedLines and keep its order.
 */
#include "export/sigap/records/stored_lines.h"

#include "frame/routines/rounding.h"
#include "platform/data/cursor.h"

#include <algorithm>

using namespace Qt::StringLiterals;

std::vector<StoredLine> storedLines(const Table &table, const QString &order)
{
    Cursor cursor(table);
    cursor.setOrder(order);
    std::vector<StoredLine> lines;
    for (const int row : cursor.rows())
        lines.emplace_back(table, row);
    return lines;
}

std::vector<StoredLine> exportedLines(const Table &table, const QString &order)
{
    std::vector<StoredLine> lines = storedLines(table, order);
    std::erase_if(lines, [](const StoredLine &line) {
        const QString code = line.code().trimmed();
        // An account made up of zeros counts as none.
        return code.isEmpty() || code == "0000000000000000"_L1;
    });
    return lines;
}

std::vector<StoredLine> linesOf(const Table &table, QStringView code)
{
    std::vector<StoredLine> lines = storedLines(table);
    // Only the stored code is trimmed, so the one asked for must come without blanks.
    std::erase_if(lines, [code](const StoredLine &line) { return line.code().trimmed() != code; });
    return lines;
}

std::optional<StoredLine> lineOf(const Table &table, QStringView code)
{
    const std::vector<StoredLine> lines = linesOf(table, code);
    return lines.empty() ? std::nullopt : std::optional(lines.front());
}

long double sumOf(const std::vector<StoredLine> &lines, QStringView column)
{
    long double sum = 0;
    for (const StoredLine &line : lines)
        sum += line.amount(column);
    return sum;
}

long double yearsExpense(const StoredLine &line, QStringView committed, QStringView liquidated,
                         QStringView carriedOver)
{
    const double counted = line.amount(liquidated);
    // With 100 committed, 80 liquidated and 20 carried over the result is 100. With 100 liquidated
    // it is 100 as well, since adding the 20 would count them twice. Both sides are rounded to
    // cents before they are compared.
    const bool hasAll = ArredondaValor(counted, 2) == ArredondaValor(line.amount(committed), 2);
    return hasAll ? counted : static_cast<long double>(counted) + line.amount(carriedOver);
}
