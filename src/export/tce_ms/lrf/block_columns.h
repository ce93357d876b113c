#pragma once

#include <QStringView>

#include <optional>
#include <span>

// Which values a line shows is often told by the block of the report that its row belongs to.
struct BlockColumns
{
    QStringView blocks;            // "1,5"; "*": all others
    QStringView columns;           // as lrfValues() takes them
    QStringView lastBimester = {}; // those of the year's last one, where they differ
};

// The first entry that has the block; nothing when none has.
std::optional<QStringView> columnsOf(std::span<const BlockColumns> table, int block,
                                     bool lastBimester = false);
