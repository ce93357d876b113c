#pragma once

#include <QString>

#include <firebird/Interface.h>

// Releases a reference-counted object of the client library.
struct Release
{
    template <typename Interface>
    void operator()(Interface *object) const
    {
        object->release();
    }
};
template <typename Interface>
using Reference = std::unique_ptr<Interface, Release>;

struct Dispose
{
    template <typename Interface>
    void operator()(Interface *object) const
    {
        object->dispose();
    }
};

// The entry to the Firebird client library of that file name, loaded once; the system's own library when the
// name is empty or does not load. Throws DatabaseError when there is none.
Firebird::IMaster *clientLibrary(const QString &name);

// Before a local database is opened. Where the machine lets several programs open one at a time, each must
// see the locks of the others, or they destroy it: throws DatabaseError when this one would not.
void requireCommonLocks(Firebird::IMaster *master);

// The server's error text, a line for each cause.
QString errorText(Firebird::IMaster *master, const Firebird::FbException &error);
