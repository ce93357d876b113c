#pragma once

#include "frame/printing/printing.h"
#include "platform/base/messages.h"

class Tdm;

// While it lives, messages are printed, questions get their preset answer, and no preview opens.
struct NobodyWatches
{
    UnattendedMessages messages;
    MessagesInForce answers{messages};
    PreviewReplaced nothingShown;
};

// Runs an annex of the whole year without a user. Prints where its PDF lies and returns the program's exit
// code.
int runUnattended(Tdm &dm, const QString &report);
