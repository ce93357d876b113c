/*
 * Returns the version text that the build supplies as VELT_VERSION.
 */
#include "frame/routines/version.h"

QString VersaoExe()
{
    return QStringLiteral(VELT_VERSION);
}
