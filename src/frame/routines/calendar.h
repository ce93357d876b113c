#pragma once

#include <QDate>

#include <array>

// From 1 to 12; the place of month 0 is empty.
inline constexpr std::array<QStringView, 13> NOME_MESES = {
    u"",      u"Janeiro", u"Fevereiro", u"Março",   u"Abril",    u"Maio",    u"Junho",
    u"Julho", u"Agosto",  u"Setembro",  u"Outubro", u"Novembro", u"Dezembro"};

int UltimoDiaMes(int month, int year);

// "Janeiro" for "1" ... "Dezembro" for "12"; empty for another number. Throws ConversionError for a text that
// is no number.
QString NomeMes(const QString &month);

QString shortMonth(const QDate &day); // "Mai/2015"
