#pragma once

#include "entry/typed/rcl_editor.h"

// The RCL of the twelve months that end with each bimester.
class TfrmparamRCL final : public RclEditor
{
    Q_OBJECT
public:
    explicit TfrmparamRCL(Tdm &dm, QWidget *parent = nullptr);
};
