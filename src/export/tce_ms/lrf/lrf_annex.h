#pragma once

#include <QStringList>

#include <optional>
#include <vector>

// What the transparency file of the audit court of Mato Grosso do Sul holds: annexes of groups of lines of
// values. Its elements have the names of these members and stand in their order.

// Texts that are empty are not written.
struct LrfLine
{
    QString numero; // to the letter of the layout: "08" is another line than "8"
    QString exercicio = {};
    QString ente = {};
    QString tipofuncao = {};
    QString funcao = {};
    QString subfuncao = {};
    std::optional<QString> descricao = {};
    QStringList coluna = {};
};

struct LrfGroup
{
    QString numero; // as that of a line
    QString descricao;
    std::vector<LrfLine> linhas = {};
};

struct LrfAnnex
{
    QString numero;
    QString descricao;
    QString tipo;
    std::vector<LrfGroup> grupos = {};
};

// The file's bytes. `schema` is the address of the court's schema.
QByteArray lrfFile(const std::vector<LrfAnnex> &annexes, const QString &schema);
