#pragma once

#include <QString>

// What the suite's launcher hands over when it starts the program.

// The second argument: who works with the program.
QString userCode();

// Whether the developer word of the installation stands in place of the user. Without such a word nobody is a
// developer.
bool isDeveloper();

// Whether a developer does not want to be told about surrogate keys and database numbers.
bool ignoresKeys();
