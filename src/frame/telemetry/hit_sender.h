#pragma once

#include <QNetworkRequest>

#include <functional>

class QThread;

// Sends requests from a thread of its own and forgets them: nobody waits for the network or hears of a
// failure. At its end it gives requests that are under way half a second.
class HitSender
{
public:
    using Connectivity = std::function<bool()>; // asked on that thread, before each request

    explicit HitSender(Connectivity isOnline = hasNetwork);
    ~HitSender();
    HitSender(const HitSender &) = delete;
    HitSender &operator=(const HitSender &) = delete;

    void send(const QNetworkRequest &request);

    static bool hasNetwork(); // an interface that leads out of this machine

private:
    class Worker;

    QThread *m_thread;
    Worker *m_worker;
};
