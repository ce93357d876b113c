#pragma once

#include "entry/lookups/lookup_dialog.h"
#include "entry/lookups/queries/select_command.h"

class QCheckBox;

// Looks up one row of a table. The parts of fund sources are checked on the way: only those that are valid
// for the entity's state and exercise can be chosen.
//
//     Tfrmpesquisa search(dm);
//     search.query1.CommandText = u"select * from foncodigo"_s;
//     search.TABELA = u"FONCODIGO"_s;
//     search.CAMPO = u"FONCODIGODESC"_s;
//     if (ShowModalFundo(search) == QDialog::Accepted)
//         use(search.query1.text(u"FONCODIGO"));
class Tfrmpesquisa final : public LookupDialog
{
    Q_OBJECT
public:
    explicit Tfrmpesquisa(Tdm &dm, QWidget *parent = nullptr);

    LookupList query1;

    // Set before the dialog is shown, and cleared when it closes. They are the program's own words.
    QString TABELA;
    QString CAMPO;        // the description: searched, and the order of the list
    QString MostraCampos; // columns, when not all are wanted
    QString Filtro;       // a condition on the table
    int Tag = 0;          // 8: all of the table, whatever the command says

    void done(int result) override;

protected:
    void opened() override;
    void search() override;

private:
    void configure();
    void load();
    QString codeColumn() const;
    QString descriptionColumn() const;
    Table units();
    void checkRows(Table &rows);
    void showValidOnly();
    void showList(const Table &rows);
    void allowChoice();

    QLineEdit *editCodigo;
    QLineEdit *editNome;
    QCheckBox *CkValidos;
    Grid *gridpesquisa;
    QLabel *m_rulesNote;
    SelectCommand m_command;
    QString m_searchedCode;
    bool m_isChecked = false; // the rows have a validity
};
