#pragma once

#include "support/sample_town.h"

#include <QProcess>

// A database server of the town's own, on this machine alone. While it lives, the town's INI file sends the
// program there.
class TownServer
{
public:
    explicit TownServer(const SampleTown &town);
    ~TownServer();

    static bool isInstalled();

    void start();
    void breakDown(); // as when its machine loses power
    void freeze();    // connections stay, and nothing answers

private:
    QTemporaryDir m_folder;
    int m_port;
    QProcess m_process;
};
