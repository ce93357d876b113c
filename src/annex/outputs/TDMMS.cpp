/*
 * Hands every caller the same flags, all false until set.
 */
#include "annex/outputs/TDMMS.h"

TDMMS &DMMS()
{
    static TDMMS session;
    return session;
}
