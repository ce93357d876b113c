#pragma once

#include "platform/database/connection.h"

#include <QTemporaryDir>

// An empty database of a working year, gone after the test.
class ScratchDatabase
{
public:
    ScratchDatabase();

    Connection &connection() { return m_connection; }
    QString path() const;

private:
    QTemporaryDir m_folder;
    Connection m_connection;
};
