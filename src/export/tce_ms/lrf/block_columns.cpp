/*
 * Walks the table from the top, so a "*" entry must stand last or it hides those below it. Numbers
 * are compared whole: "1,5" has block 5 but not 15.
 */
#include "export/tce_ms/lrf/block_columns.h"

#include <algorithm>

std::optional<QStringView> columnsOf(std::span<const BlockColumns> table, int block, bool lastBimester)
{
    const auto found = std::ranges::find_if(table, [block](const BlockColumns &entry) {
        const QList<QStringView> blocks = entry.blocks.split(u',');
        return entry.blocks == u"*" ||
               std::ranges::any_of(blocks, [block](QStringView listed) { return listed.toInt() == block; });
    });
    if (found == table.end())
        return std::nullopt;
    return lastBimester && !found->lastBimester.isEmpty() ? found->lastBimester : found->columns;
}
