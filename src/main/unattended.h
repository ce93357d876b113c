#pragma once

#include <QString>

class Tdm;

// Runs an annex of the whole year without a user: no preview, questions answered with No. Prints where its
// PDF lies and returns the program's exit code.
int runUnattended(Tdm &dm, const QString &report);
