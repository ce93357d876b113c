#pragma once

#include "frame/data/BaseDados.h"

#include <QGroupBox>

class TEvNumEdit;

// Where the accountant of Rondônia types the RCL of the exercise before; hidden in other states.
class PreviousRclBox final : public QGroupBox
{
    Q_OBJECT
public:
    explicit PreviousRclBox(Tdm &dm);

    void store(); // where it was changed

private:
    Tdm &m_dm;
    const int m_exercise;
    TEvNumEdit *edRCL;
    double m_stored = 0;
};
