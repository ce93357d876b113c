#pragma once

#include <QVariant>

// Each character that occurs in `from` becomes the one at its place in `to`.
QString replaceCharacters(QString text, QStringView from, QStringView to);

// The letters a to z in upper case; accented ones stay as they are.
QString upperPlainLetters(QString text);

// Accented letters become plain ones, and most signs blanks; the length stays.
QString RetiraAcentos(const QString &text);

// An account code without its "-", "." and "/".
QString RetiraPontuacao(const QString &code);

// The others are for the suite's other programs.

// A number as SQL takes it; "0.00" for none. Thousands separators are not removed.
QString ValorSQL(const QString &number);

QString EspacosEsquerda(const QString &text, int width);

// A filler of several characters goes past the width.
QString CompletaDireita(const QString &text, const QString &filler, int width);

// A text of blanks alone keeps one.
QString RetiraEspacosFinais(const QString &text);

QString ReplicaCaractere(int count, QChar character);

// The last characters of the text.
QString DireitaN(const QString &text, int count);

// Padded with zeros or cut to its last digits.
QString InteiroComZeros(int number, int width);

QVariant IfThenV(bool condition, const QVariant &whenTrue, const QVariant &whenFalse);
