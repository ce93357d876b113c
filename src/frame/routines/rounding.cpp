/*
 * Rounds amounts on their decimal digits instead of their binary value. roundedOn() writes the
 * value as text and rounds that, on 18 or 15 digits depending on the caller, while
 * ArredondaQuociente() divides whole cents as integers.
 */
#include "frame/routines/rounding.h"

#include <QByteArray>

#include <algorithm>
#include <charconv>
#include <cmath>
#include <cstdint>

namespace {

// number x 10^power, the nearest double to it.
double decimalValue(std::int64_t number, int power)
{
    // Parsing "268e-2" gives the double nearest to 2.68; multiplying by a power of ten could miss
    // it.
    return (QByteArray::number(static_cast<qlonglong>(number)) + 'e' + QByteArray::number(power)).toDouble();
}

__int128 inCents(double amount)
{
    return std::llround(amount * 100);
}

// Half away from zero, on the value as these digits write it.
double roundedOn(int significantDigits, long double value, int decimals)
{
    if (!std::isfinite(value))
        return static_cast<double>(value);
    char text[40]; // d.ddddde+xx
    // The precision counts the digits after the point, hence one less than the significant digits.
    const auto written = std::to_chars(text, text + sizeof text, std::fabs(value),
                                       std::chars_format::scientific, significantDigits - 1);
    const char *exponentSign = std::find(text, written.ptr, 'e') + 1;
    int exponent = 0;
    // from_chars() takes a minus sign but no plus, so a plus is skipped.
    std::from_chars(exponentSign + (*exponentSign == '+'), written.ptr, exponent);

    // The number of leading digits that survive. For 2.675 on 15 digits and 2 decimals it is 3:
    // 267 is read, the next digit 5 raises it to 268, and the power is -2.
    const int kept = std::min(exponent + 1 + decimals, significantDigits);
    // 0.0004 to 2 decimals gives -1, too small to round up. At 0 the first digit still decides:
    // 0.005 becomes 0.01.
    if (kept < 0)
        return 0;
    const auto digit = [&text](int index) { return text[index == 0 ? 0 : index + 1] - '0'; };
    std::int64_t number = 0;
    for (int i = 0; i < kept; ++i)
        number = number * 10 + digit(i);
    if (kept < significantDigits && digit(kept) >= 5)
        ++number;
    return decimalValue(value < 0 ? -number : number, exponent + 1 - kept);
}

} // namespace

double ArredondaValor(long double value, int decimals)
{
    return roundedOn(18, value, decimals);
}

double roundedAsPrinted(long double value, int decimals)
{
    return roundedOn(15, value, decimals);
}

double ArredondaQuociente(double dividend, double divisor, int factor)
{
    const __int128 below = inCents(divisor);
    if (below == 0)
        return 0;
    const __int128 above = inCents(dividend) * factor * 100;
    const __int128 size = below < 0 ? -below : below;
    // Adding half the divisor rounds halves up on the sizes, and the sign follows after. 2675 /
    // 1000 is (53500000 + 100000) / 200000 = 268, thus 2.68.
    const __int128 rounded = ((above < 0 ? -above : above) * 2 + size) / (size * 2);
    return decimalValue(static_cast<std::int64_t>((above < 0) == (below < 0) ? rounded : -rounded), -2);
}
