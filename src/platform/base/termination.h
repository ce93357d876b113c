#pragma once

// Ends the program once no dialog waits for the user any more, so that what was typed there is not lost.
void requestTermination();
bool terminationRequested();

// The program's event loop. Returns at once when the end was asked for while the program started.
int runProgram();
