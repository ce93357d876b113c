/*
 * Runs the system's blocking name lookup on a detached thread and returns a future for the result.
 */
#include "frame/telemetry/host_lookup.h"

#include <QUrl>

#include <netdb.h>
#include <thread>

namespace {

QHostAddress addressOf(const std::string &host)
{
    addrinfo wanted = {};
    wanted.ai_socktype = SOCK_STREAM;
    wanted.ai_flags = AI_ADDRCONFIG;
    addrinfo *found = nullptr;
    if (getaddrinfo(host.c_str(), nullptr, &wanted, &found) != 0 || !found)
        return {};
    // Takes the first address found, copied before the list is freed.
    const QHostAddress address(found->ai_addr);
    freeaddrinfo(found);
    return address;
}

} // namespace

std::shared_future<QHostAddress> lookUp(const QString &host)
{
    // The task owns its copy of the name. Unlike one from std::async, its future does not wait
    // when destroyed.
    std::packaged_task<QHostAddress()> task(
        [name = QUrl::toAce(host).toStdString()] { return addressOf(name); });
    std::shared_future<QHostAddress> result = task.get_future().share();
    std::thread(std::move(task)).detach();
    return result;
}
