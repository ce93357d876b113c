#pragma once

#include "entry/lookups/queries/account_filters.h"
#include "frame/data/BaseDados.h"
#include "frame/dialogs/TForm.h"
#include "platform/ui/grid.h"

class QBoxLayout;
class QCheckBox;
class QLabel;
class QPushButton;

// Shows and changes the accounts that one report line sums. Every change is stored at once.
class TfrmConfFiltro final : public TForm
{
    Q_OBJECT
public:
    explicit TfrmConfFiltro(Tdm &dm, QWidget *parent = nullptr);

    QString VAR_ANEXO;
    QString VAR_EXERCICIO;
    double VAR_ITEM = 0;
    QDate VAR_DTI; // period of the balances
    QDate VAR_DTF;
    QString VAR_TIPO;           // "PR" for a line of the social-security block
    bool growsByDebits = false; // balances are debits less credits, as the report shows them
    QLabel *lblCONTA;           // the line's description

protected:
    void showEvent(QShowEvent *event) override;

private:
    void addControls();
    QPushButton *addButton(const QString &name, const QString &caption, void (TfrmConfFiltro::*action)());

    void load();
    void showTotals(const Cursor &accounts);
    void addAccounts();
    void removeAccount();
    void restoreStandard();
    void setSubtracted(bool subtracted);
    bool change(const std::function<void(AccountFilters &)> &work); // false after an error that was shown
    void showAccount(const QString &column, const QVariant &value);

    ConfigurableLine line() const { return {VAR_ANEXO, VAR_EXERCICIO, VAR_ITEM}; }

    Tdm &m_dm;
    Table cdsFILTROS;
    Grid *m_grid;
    QCheckBox *chkSALDO;
    QCheckBox *chkPrev;
    QLabel *m_totals;
    QBoxLayout *m_buttons;
};
