#pragma once

#include "platform/workbook/cell_changes.h"

namespace annex07 {

// Both workbooks have the amounts in the same columns, the Treasury's also the balance of both kinds.
inline const std::vector<ColumnField> amountCells = {
    {'B', u"RP_ANT"},    {'C', u"RP_EXER"},  {'D', u"RP_PAGO"},   {'E', u"RP_CANC"},
    {'F', u"RP_APAGAR"}, {'G', u"RPN_ANT"},  {'H', u"RPN_EXER"},  {'I', u"RPN_LIQUIDADO"},
    {'J', u"RPN_PAGO"},  {'K', u"RPN_CANC"}, {'L', u"RPN_APAGAR"}};

} // namespace annex07
