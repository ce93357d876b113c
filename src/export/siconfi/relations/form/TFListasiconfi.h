#pragma once

#include "entry/lookups/lookup_dialog.h"
#include "export/siconfi/relations/form/code_request.h"

// Finds a code of the Treasury by its number, or by words of its title in any order. The list follows what is
// typed.
class TFListasiconfi final : public LookupDialog
{
    Q_OBJECT
public:
    TFListasiconfi(Tdm &dm, const CodeList &codes, CodeRequest request, QWidget *parent = nullptr);

    QString chosen() const; // when the dialog was accepted

    void accept() override;

protected:
    void opened() override;
    void search() override;
    void keyPressEvent(QKeyEvent *event) override;

private:
    void typeBeginning();
    std::vector<int> matches() const;
    void showMatches();

    const CodeList m_codes;
    const CodeRequest m_request;
    LookupList m_found;
    Grid *m_grid;
    QLineEdit *edCodigo;
    QLineEdit *edPesquisa;
    QString m_beginning; // as the code's box shows it until the user types there
};
