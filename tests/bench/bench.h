#pragma once

#include "platform/database/connection.h"

#include <functional>

// The town that is measured on, in its working year 2016 and the year before.
struct LargeTown
{
    Connection &year;
    Connection &previousYear;
};

// What a user waits for. An annex has its own in an annexNN_bench.cpp beside its tests, each as a constant
// there: making it is enough to have it run.
class Measurement
{
public:
    using Work = std::function<void(LargeTown &)>;

    // `tables` are the movements that the work reads: it may take five times as long as summing them up.
    // `patience` is what a user waits for without minding, in milliseconds, and always allowed.
    Measurement(const char *what, const char *tables, Work work, int patience = 1000);

    static bool runAll(LargeTown &town); // prints the times; false when one is too long
};
