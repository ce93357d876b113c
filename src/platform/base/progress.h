#pragma once

#include "platform/base/errors.h"

// How far a long computation is. This one shows nothing: tests and batch runs pass it as it is.
class Progress
{
public:
    virtual ~Progress() = default;

    virtual void start(int /*steps*/) {}
    // Throws Abort when the user has asked to stop, so call it between steps, never inside one.
    virtual void step() {}
};
