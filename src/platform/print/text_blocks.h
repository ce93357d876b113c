#pragma once

#include "platform/print/drawing.h"
#include "platform/report/report.h"

// Where a text of that width begins in a place as wide as `width`.
double alignedStart(Align align, double width, double textWidth);

// One piece a line, so that a long text can go on on the next page. `reserved` is kept free at the right end
// of the first line.
std::vector<Drawing> paragraphLines(const Paragraph &paragraph, double width, double reserved = 0);

Drawing paragraphs(const std::vector<Paragraph> &texts, double width);

// Side by side, each under a line to sign on; nothing for signatures without any text.
Drawing signatureLines(const std::vector<Signature> &signatures, double width);
