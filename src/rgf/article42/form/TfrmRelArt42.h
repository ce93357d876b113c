#pragma once

#include "frame/dialogs/TForm.h"

class PeriodPicker;
class Tdm;

// Whether the entity keeps to article 42 of the Fiscal Responsibility Law: a page for any period.
class TfrmRelArt42 final : public TForm
{
    Q_OBJECT
public:
    explicit TfrmRelArt42(Tdm &dm, QWidget *parent = nullptr);

private:
    void print();

    Tdm &m_dm;
    PeriodPicker *m_period;
};
