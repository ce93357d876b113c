/*
 * Passes requests to a worker that lives in a low-priority thread with its own event loop. The
 * worker keeps them until the host's address is found, then sends each straight to that address,
 * which it reuses until a request fails. Once the thread runs, the worker's fields are touched
 * there alone, through posted calls, timers and replies, so they need no lock. At the end the
 * owner posts finish, and the worker quits its thread when nothing is left or time is up.
 */
#include "frame/telemetry/hit_sender.h"

#include "frame/telemetry/host_lookup.h"

#include <QNetworkAccessManager>
#include <QNetworkInterface>
#include <QNetworkReply>
#include <QThread>
#include <QTimer>

#include <chrono>

using namespace std::chrono_literals;

// Everything that it uses is its own, so that it may outlive its owner.
class HitSender::Worker final : public QObject
{
public:
    explicit Worker(Connectivity isOnline)
        : m_isOnline(std::move(isOnline))
    {
        m_retry.setSingleShot(true);
        connect(&m_retry, &QTimer::timeout, this, &Worker::sendWaiting);
    }

    void send(const QNetworkRequest &request)
    {
        if (!m_isOnline())
            return;
        // Requests that wait mean that a lookup is already running. The address found for one
        // request serves all later ones, so a sender is good for a single host.
        if (m_waiting.empty() && m_address.isNull())
            m_lookup = lookUp(request.url().host());
        m_waiting.push_back(request);
        sendWaiting();
    }

    void finish()
    {
        m_finishing = true;
        // The upper limit; endWhenDone quits sooner if nothing waits or is under way.
        QTimer::singleShot(500ms, this, [this] { thread()->quit(); });
        endWhenDone();
    }

private:
    void sendWaiting()
    {
        // Asks without waiting, as a blocked thread could handle neither replies nor finish. The
        // timer comes back every 20 ms until the lookup is done.
        if (m_lookup.wait_for(0s) != std::future_status::ready) {
            m_retry.start(20ms);
            return;
        }
        // Read again for each later request, which a shared future allows and a plain one does
        // not.
        m_address = m_lookup.get();
        // The list is emptied before the loop. Without an address its requests are dropped, and
        // the next send starts a new lookup.
        for (const QNetworkRequest &request : std::exchange(m_waiting, {})) {
            if (!m_address.isNull())
                get(request);
        }
        endWhenDone();
    }

    void get(QNetworkRequest request)
    {
        QUrl url = request.url();
        // The address replaces the host in the URL, so the network manager has no name to look up.
        // The host's name must then be given separately, for the server in this header and for the
        // check of the certificate below.
        request.setRawHeader("Host", url.authority(QUrl::FullyEncoded).toUtf8());
        request.setPeerVerifyName(url.host());
        url.setHost(m_address.toString());
        request.setUrl(url);
        // HTTP/2 would name the address in place of the host.
        request.setAttribute(QNetworkRequest::Http2AllowedAttribute, false);
        // Following a redirect could lead to another host, whose name would have to be looked up.
        request.setAttribute(QNetworkRequest::RedirectPolicyAttribute, QNetworkRequest::ManualRedirectPolicy);
        QNetworkReply *reply = m_network.get(request);
        ++m_underWay;
        connect(reply, &QNetworkReply::finished, this, [this, reply] {
            reply->deleteLater();
            if (reply->error() != QNetworkReply::NoError)
                m_address.clear(); // it may have moved
            --m_underWay;
            endWhenDone();
        });
    }

    void endWhenDone()
    {
        if (m_finishing && m_underWay == 0 && m_waiting.empty())
            thread()->quit();
    }

    Connectivity m_isOnline;
    std::shared_future<QHostAddress> m_lookup;
    QHostAddress m_address;
    std::vector<QNetworkRequest> m_waiting; // for the address
    // Timer and network manager are children of the worker, so moveToThread takes them along;
    // neither may be used from another thread.
    QTimer m_retry{this};
    QNetworkAccessManager m_network{this};
    int m_underWay = 0;
    bool m_finishing = false;
};

HitSender::HitSender(Connectivity isOnline)
    : m_thread(new QThread)
    , m_worker(new Worker(std::move(isOnline)))
{
    m_worker->moveToThread(m_thread);
    // The worker is deleted as its thread ends, so the owner must not delete it.
    QObject::connect(m_thread, &QThread::finished, m_worker, &QObject::deleteLater);
    m_thread->start(QThread::LowPriority);
}

HitSender::~HitSender()
{
    // The worker stops within half a second unless something blocks its thread, so the wait of one
    // second is normally enough. Deleting a QThread that still runs would abort the program, hence
    // the test below.
    QMetaObject::invokeMethod(m_worker, [worker = m_worker] { worker->finish(); });
    // A thread that hangs in the network is left to the system rather than waited for.
    if (m_thread->wait(1s))
        delete m_thread;
}

void HitSender::send(const QNetworkRequest &request)
{
    QMetaObject::invokeMethod(m_worker, [worker = m_worker, request] { worker->send(request); });
}

bool HitSender::hasNetwork()
{
    const QList<QNetworkInterface> interfaces = QNetworkInterface::allInterfaces();
    return std::any_of(interfaces.begin(), interfaces.end(), [](const QNetworkInterface &interface) {
        // A local network without a way to the internet passes too.
        const auto flags = interface.flags();
        return flags.testFlag(QNetworkInterface::IsRunning) &&
               !flags.testFlag(QNetworkInterface::IsLoopBack) && !interface.addressEntries().isEmpty();
    });
}
