#pragma once

#include "annex/menu/AnnexMenu.h"

// The menu of the budget-execution summary report.
class TFrmMenuRREO final : public AnnexMenu
{
    Q_OBJECT
public:
    explicit TFrmMenuRREO(Tdm &dm, QWidget *parent = nullptr);
};
