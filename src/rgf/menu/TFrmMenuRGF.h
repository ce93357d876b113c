#pragma once

#include "annex/menu/AnnexMenu.h"

class QComboBox;

// The menu of the fiscal-management report.
class TFrmMenuRGF final : public AnnexMenu
{
    Q_OBJECT
public:
    explicit TFrmMenuRGF(Tdm &dm, QWidget *parent = nullptr);

protected:
    void prepare(AnnexForm &annex) const override;

private:
    QWidget *populationBox();

    QComboBox *rz50; // the court of Maranhão has other rows for larger towns
};
