/*
 * Reads the program's start arguments by position; one that was not passed comes back as an empty
 * string.
 */
#include "frame/data/command_line.h"

#include "frame/config/settings.h"

#include <QCoreApplication>

using namespace Qt::StringLiterals;

QString userCode()
{
    return QCoreApplication::arguments().value(2);
}

bool isDeveloper()
{
    const QString word = settings::developerWord();
    return !word.isEmpty() && userCode() == word;
}

bool ignoresKeys()
{
    return QCoreApplication::arguments().value(3) == "ignorapk"_L1;
}
