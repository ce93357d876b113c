#pragma once

#include "entry/typed/typing_form.h"

class Tdm;

// Types the totals of the net current revenue (RCL), a row an exercise, in a database that cannot compute
// them.
class RclEditor : public TypingForm
{
    Q_OBJECT
public:
    RclEditor(Tdm &dm, const QString &explanation, const std::vector<GridColumn> &columns, QWidget *parent);

private:
    void BtnIOKClick();
};
