#pragma once

#include "platform/database/connection.h"

#include <functional>

// A report as the transparency portal lists it. Exercise, entity, groups, code and period tell one from
// another.
struct PublishedReport
{
    QString Exercicio;
    QString Entidade;
    QString Grupo;
    QString SubGrupo;
    QString CodigoRel;
    QString Relatorio;
    QString Periodo;
    QString Item = {};
};

// Writes the report's PDF to the path that it is given.
using PdfProducer = std::function<void(const QString &path)>;

// Whether the entity takes part in the portal and the user may publish there; false when that cannot be told.
bool PodePublicarWeb(Connection &Connection);
bool VerificaPermissaoPublicar(Connection &Connection);

// Stores the file Arquivo, or without one what the producer writes, in place of what was published before.
// False after an error, which the user has been shown. A file that does not exist publishes nothing.
bool GravaTranspWeb(Connection &Connection, const PublishedReport &report, const QString &Arquivo,
                    const PdfProducer &Producer = {});
