#pragma once

#include <QString>

// Numbers as people type and read them, with the separators of their locale. Texts turn into other texts
// digit by digit, so that an amount typed in full never passes through a floating-point value.
// Unlike parseAmount(), which refuses, it makes a number of anything: a field is read while one types in it.
namespace number_text {

QChar decimalSeparator();

// Skips whatever is neither a digit nor the first decimal separator; before the first digit, a minus or a
// bracket makes the number negative: "R$ -7,50", "(7,50)". Text without a digit is 0. "3.000.000" is three
// millions and "7.50" seven and a half, as in the grids.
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
