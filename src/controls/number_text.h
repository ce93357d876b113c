#pragma once

#include <QString>

// Amounts in a field, read by parseAmount() as the grids do. Texts turn into other texts digit by digit, so
// that an amount typed in full never passes through a floating-point value. A text that is no amount, or none
// yet, counts as 0.
namespace number_text {

constexpr QChar decimalSeparator = u',';

// Also when nothing is typed.
bool isAmount(const QString &text);
double value(QStringView text);

// Exactly that many decimals, rounded half away from zero: "1234,5" gives "1234,50".
QString fixed(QStringView text, int decimals);
QString fixed(double value, int decimals);

// With thousands separators, and as many decimals as the text has.
QString grouped(QStringView text);

// As short as the number allows: "1.234,50" gives "1234,5". A value keeps 15 significant digits and is never
// written with an exponent, which would read back as another number.
QString general(QStringView text);
QString general(double value);

} // namespace number_text
