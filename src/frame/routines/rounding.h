#pragma once

// Every amount of a report is rounded here, and nowhere else.

// To that many decimals, half away from zero, on the value written with 18 significant digits.
double ArredondaValor(long double value, int decimals);

// The same on 15 digits, as pages and grids show an amount that was stored with more decimals: 1.005, whose
// double lies just below it, gives 1.01. For files and workbooks that stand beside a page.
double roundedAsPrinted(long double value, int decimals);

// dividend / divisor x factor, rounded to 2 decimals. Both are amounts in cents at heart, so the quotient is
// exact: 2675 / 1000 gives 2.68, which a division of doubles would miss. 0 when the divisor is 0.
double ArredondaQuociente(double dividend, double divisor, int factor = 1);
