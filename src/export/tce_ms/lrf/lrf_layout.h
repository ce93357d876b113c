#pragma once

#include "export/tce_ms/lrf/lrf_annex.h"
#include "platform/data/table.h"

// The annexes, groups and lines of one of the court's layouts, still without values. Throws Error, naming the
// file, when the packet lacks a column or has a number that is none.
std::vector<LrfAnnex> lrfLayout(const Table &packet, const QString &file);
