#pragma once

#include "entry/typed/rcl_editor.h"

// The RCL of each month alone.
class TfrmparamRCL_mes final : public RclEditor
{
    Q_OBJECT
public:
    explicit TfrmparamRCL_mes(Tdm &dm, QWidget *parent = nullptr);
};
