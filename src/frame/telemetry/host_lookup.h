#pragma once

#include <QHostAddress>

#include <future>

// Finds the address of a host on a thread that nobody waits for, not even the program's end: a silent name
// server keeps a lookup busy for many seconds, and the program's own would have to be waited for. Null when
// there is no such host.
std::shared_future<QHostAddress> lookUp(const QString &host);
