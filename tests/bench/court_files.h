#pragma once

#include "platform/database/connection.h"

// Writes the files of the last bimester for both audit courts from their forms, and tells how long each takes
// once its annexes have run. False when one can't be written or takes too long.
bool writeCourtFiles(Connection &year);
