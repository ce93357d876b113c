#pragma once

#include "rreo/annex12/URREO12.h"

// The same statement as the court of Piauí wants it.
class TFrmRREO12_PI final : public TFrmRREO12
{
    Q_OBJECT
public:
    explicit TFrmRREO12_PI(Tdm &dm, QWidget *parent = nullptr);
};
