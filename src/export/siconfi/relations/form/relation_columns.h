/*
 * Declares which columns the relation grid shows for each part.
 */
#pragma once

#include "export/siconfi/relations/relation_rules.h"
#include "platform/ui/grid.h"

std::vector<GridColumn> relationColumns(AccountsPart part);
