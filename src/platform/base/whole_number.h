#pragma once

#include <QString>

// The number that a text writes. Throws ConversionError for a text that is no whole number.
int wholeNumber(const QString &text);
