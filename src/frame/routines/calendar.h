#pragma once

#include <QString>

int UltimoDiaMes(int month, int year);

// "Janeiro" for "1" ... "Dezembro" for "12"; empty for another number. Throws ConversionError for a text that
// is no number.
QString NomeMes(const QString &month);
