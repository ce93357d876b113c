#pragma once

#include "entry/lookups/lookup_dialog.h"

// Looks up a power, unit, function, programme, expense classification ... while its code or name is typed.
//
//     TFrmLocalizadespesa search(dm);
//     search.Tag = 3;
//     search.setCodeMask(u"999999;1;_"_s);
//     search.cdsLocaliza.CommandText = u"SELECT * FROM TABUNIDADE ORDER BY PODER,ORGAO,UNIDADE"_s;
//     if (ShowModalFundo(search) == QDialog::Accepted && !search.cdsLocaliza.isEmpty())
//         use(search.cdsLocaliza.text(u"CODLO"));
class TFrmLocalizadespesa final : public LookupDialog
{
    Q_OBJECT
public:
    explicit TFrmLocalizadespesa(Tdm &dm, QWidget *parent = nullptr);

    int Tag = 0; // the table, as in expense_classifications.h
    LookupList cdsLocaliza;

    // A "9" for each digit, with the points between them.
    void setCodeMask(const QString &mask);

protected:
    void opened() override;
    void search() override;
    void pressedEnterIn(QLineEdit &box) override;
    bool eventFilter(QObject *watched, QEvent *event) override;

private:
    void showList(const Table &rows);
    void addNavigation();
    void moveTo(int row);

    QLineEdit *editcodigo;
    QLineEdit *Editnome;
    Grid *gridpesquisa;
};
