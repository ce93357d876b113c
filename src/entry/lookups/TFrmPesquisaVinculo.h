#pragma once

#include "entry/lookups/lookup_dialog.h"

class QCheckBox;
class QTreeWidget;
class QTreeWidgetItem;

// Picks a fund-source link, a group and a code, from the tree of all. After OK cdsLocVinculo has VINGRUPO,
// VINCODIGO and the names of both.
class TFrmPesquisaVinculo final : public LookupDialog
{
    Q_OBJECT
public:
    explicit TFrmPesquisaVinculo(Tdm &dm, QWidget *parent = nullptr);

    LookupList cdsLocVinculo;

    void accept() override; // not without a link

protected:
    void opened() override { search(); }
    void search() override;
    void pressedEnterIn(QLineEdit &box) override;

private:
    void fillTree();
    void select(QTreeWidgetItem *node);

    QLineEdit *Edit1;
    QCheckBox *CHECK;
    QTreeWidget *TreeView1;
};
