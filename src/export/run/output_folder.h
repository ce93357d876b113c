#pragma once

#include <QString>

// Whether a file for a court can go to the folder that the user has typed; if not, he is told. What stands in
// the settings may be of another system, or of another program's folder.
bool isOutputFolder(const QString &typed);
