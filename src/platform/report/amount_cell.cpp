/*
 * Makes a cell that holds both the formatted text and the value; two decimals give the pattern
 * "#,0.00".
 */
#include "platform/base/amount_text.h"
#include "platform/report/report.h"

using namespace Qt::StringLiterals;

Cell amountCell(double value, int decimals)
{
    return {formatAmount(value, u"#,0."_s + QString(decimals, u'0')), value};
}
