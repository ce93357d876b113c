/*
 * Holds the session's one set of flags, made on first use.
 */
#include "export/tce_ms/TDMMS.h"

TDMMS &DMMS()
{
    static TDMMS session;
    return session;
}
