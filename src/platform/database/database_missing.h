#pragma once

#include "platform/base/errors.h"

// There is no such database. One that somebody else keeps from being opened is no such case.
class DatabaseMissing : public DatabaseError
{
    using DatabaseError::DatabaseError;
};
