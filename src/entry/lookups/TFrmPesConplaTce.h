#pragma once

#include "entry/lookups/lookup_dialog.h"
#include "entry/lookups/queries/chart_of_accounts.h"

class QPlainTextEdit;

// Finds accounts of the audit court's chart, of which the user marks as many as wanted. The opener sets the
// period of the balances, and takes the rows whose ITEM is "S".
class TFrmPesConplaTce final : public LookupDialog
{
    Q_OBJECT
public:
    explicit TFrmPesConplaTce(Tdm &dm, QWidget *parent = nullptr);

    QDate VAR_DTI;
    QDate VAR_DTF;
    LookupList CdsBalco;

protected:
    void opened() override;
    void search() override;

private:
    void load();
    void toggleMark();
    void markAll(const QString &mark);
    void showAccount();

    QLineEdit *EditConta;
    QLineEdit *EditDesc;
    Grid *m_grid;
    QPlainTextEdit *MemoFuncao;
    QHash<QString, double> m_balances;
    bool m_isOpen = false;
};
