#pragma once

// Prints the annexes of the RREO one after the other from their forms, as at the end of the year, and tells
// how long each takes. False when one cannot be printed, or all together take more than a minute.
bool printLastBimester();
