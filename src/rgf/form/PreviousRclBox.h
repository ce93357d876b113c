#pragma once

#include "frame/data/BaseDados.h"

#include <QGroupBox>

class TEvNumEdit;

// Where the accountant of Rondônia types the RCL of the exercise before; hidden in other states. What was
// typed is stored when the form closes.
class PreviousRclBox final : public QGroupBox
{
    Q_OBJECT
public:
    explicit PreviousRclBox(Tdm &dm);

    void store(); // before a run reads it

protected:
    void hideEvent(QHideEvent *event) override;

private:
    Tdm &m_dm;
    const int m_exercise;
    TEvNumEdit *edRCL;
    double m_stored = 0;
};
