#pragma once

#include "frame/data/BaseDados.h"
#include "frame/dialogs/TForm.h"
#include "platform/ui/grid.h"

#include <QDate>

class QGroupBox;
class QLabel;

// Lists the lines of one annex that sum accounts, and opens the accounts of each. The annex form fills
// cdsDADOS: one row a line, with TITULO "S" for a heading that has no accounts, and TIPO "PR" for the
// social-security block.
class TfrmConfSQL final : public TForm
{
    Q_OBJECT
public:
    explicit TfrmConfSQL(Tdm &dm, QWidget *parent = nullptr);

    QDate VAR_DTI; // period of the balances
    QDate VAR_DTF;
    Table cdsDADOS;
    QLabel *PnTitulo;

protected:
    void showEvent(QShowEvent *event) override;

private:
    void openLine(int row);
    void colourSelection(int row);
    void printStandardAccounts();

    Tdm &m_dm;
    Grid *m_grid;
    QGroupBox *pnlAdm;
};
