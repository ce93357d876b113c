#pragma once

#include "platform/base/errors.h"

// The user has ended it.
class Cancelled : public Abort
{
};

// How far a long computation is. This one shows nothing: tests and batch runs pass it as it is.
class Progress
{
public:
    virtual ~Progress() = default;

    virtual void start(int /*steps*/) {}
    // Throws Cancelled when the user has asked to stop, so call it between steps, never inside one.
    virtual void step() {}
};
