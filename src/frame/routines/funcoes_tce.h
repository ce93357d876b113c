#pragma once

#include <QDateTime>

// The fields of the fixed-width text files.

QString DataDDMMAAAA(const QDate &date);
QString HoraHHMM(const QTime &time);

// A sign and fifteen digits.
QString FormataValorTCE(double amount);

QString SoNumeros(const QString &text);

// A longer text is not cut.
QString ZerosEsquerda(const QString &text, int width);

// Cut or filled with blanks to exactly that width.
QString CompletaEspacos(int width, const QString &text);

// For the suite's other programs.
QString SemAcento(const QString &text);
// For a text field: upper case without accents, quotes, slashes, hyphens and line breaks.
QString LimpaTexto(const QString &text);
