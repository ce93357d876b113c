/*
 * Converts in base 10 and throws for empty text and for numbers outside int, such as "2147483648".
 */
#include "platform/base/whole_number.h"

#include "platform/base/errors.h"

using namespace Qt::StringLiterals;

int wholeNumber(const QString &text)
{
    bool isNumber = false;
    const int number = text.toInt(&isNumber);
    if (!isNumber)
        throw ConversionError(u"'%1' is not a valid integer value"_s.arg(text));
    return number;
}
