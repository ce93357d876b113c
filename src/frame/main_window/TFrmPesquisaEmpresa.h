#pragma once

#include "platform/ui/form.h"

class Connection;
class Grid;

// Lets the user choose an entity of the database.
class TFrmPesquisaEmpresa final : public Form
{
    Q_OBJECT
public:
    explicit TFrmPesquisaEmpresa(Connection &connection, QWidget *parent = nullptr);

    // Of the chosen row, after OK.
    QString EMPRESA() const;
    QString NOME() const;

private:
    QString chosen(QStringView column) const;

    Grid *gridpesquisa;
};
