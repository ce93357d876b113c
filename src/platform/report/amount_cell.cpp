#include "platform/report/report.h"

#include <QLocale>

#include <cmath>

Cell amountCell(double value, int decimals)
{
    const double scale = std::pow(10, decimals);
    // 15 digits hide the binary remainder that would turn 1.005 into 1,00.
    const double scaled = QString::number(value * scale, 'g', 15).toDouble();
    const double rounded = std::round(scaled) / scale + 0.0; // no minus before a zero
    static const QLocale brazilian(QLocale::Portuguese, QLocale::Brazil);
    return {brazilian.toString(rounded, 'f', decimals), value};
}
