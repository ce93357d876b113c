#pragma once

#include "platform/print/drawing.h"
#include "platform/report/report.h"

#include <memory>

// How firmly a block stays on the page of the next one: as a row of the same group, as one under the same
// title in it, or whatever comes.
enum class Keep { Free, Group, Title, Always };

// What is never split between pages: a row, a line of a note, the signatures.
struct Block
{
    Drawing drawing;
    // Of a table's rows: the heads, which stand over the first row of each page.
    std::shared_ptr<const Drawing> heads = {};
    double space = 0; // above it, but not at the top of a page
    Keep keep = Keep::Free;
    bool newPage = false;
    bool ruleBelow = false; // a table's width
};

// The section from its column heads to its signatures; `headed` puts its heading over the column heads.
std::vector<Block> sectionBlocks(const Section &section, double width, bool headed);
