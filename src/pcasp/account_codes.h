#pragma once

#include <QString>

// Codes as the catalogue of plans keys them. They are cut and filled up the way the entity's own state does
// it, whatever plan it follows. A state that isn't one has the commonest length.

QString SubdesdobroPadraoUF(const QString &UF); // the digits of a sub-element that isn't given

// An expense nature, as 3.3.90.39.01.
class TCatec
{
public:
    explicit TCatec(const QString &code);

    QString ToString() const;
    QString ToString(const QString &UF) const; // the catalogue's key

    QString Categoria;
    QString Grupo;
    QString Modalidade;
    QString Elemento;
    QString Desdobro;
    QString Subdesdobro;
};

// The catalogue's key of a revenue code.
QString revenueKey(const QString &CODRE, const QString &UF, int exercise);
