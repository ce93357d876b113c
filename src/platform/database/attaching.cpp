/*
 * Opens a database on a separate thread, so that the caller can stop waiting although the client
 * library cannot be stopped. The thread and the waiting side share one Attempt: run() stores the
 * attachment or the exception in it, result() waits for either, and giveUp() ends the wait.
 * Whoever takes the lock first decides: if the attempt was given up before it ended, the thread
 * itself releases what it opened.
 */
#include "platform/database/attaching.h"

#include "platform/base/errors.h"

#include <condition_variable>
#include <limits>
#include <mutex>
#include <thread>
#include <unistd.h>

using namespace Qt::StringLiterals;

namespace {

constexpr unsigned char answersWithinSeconds = 15;

std::vector<unsigned char> attachOptions(const DatabaseAddress &address)
{
    std::vector<unsigned char> options = {isc_dpb_version1};
    const auto add = [&options](unsigned char item, const QString &text) {
        // Each item is a tag, one byte for the length and then the bytes, hence at most 255:
        // WIN1252 is stored as its tag, 7 and seven bytes.
        const QByteArray bytes = text.toUtf8().left(255);
        options.push_back(item);
        options.push_back(static_cast<unsigned char>(bytes.size()));
        options.insert(options.end(), bytes.begin(), bytes.end());
    };
    add(isc_dpb_lc_ctype, u"WIN1252"_s);
    // A local database asks for no password, only for a name.
    add(isc_dpb_user_name, address.user.isEmpty() ? u"SYSDBA"_s : address.user);
    if (!address.password.isEmpty())
        add(isc_dpb_password, address.password);
    // Three minutes otherwise, for which the program's end waits too.
    options.insert(options.end(), {isc_dpb_connect_timeout, 1, answersWithinSeconds});
    return options;
}

Firebird::IAttachment *attach(Firebird::IMaster *master, const DatabaseAddress &address)
{
    const std::vector<unsigned char> options = attachOptions(address);
    const std::unique_ptr<Firebird::IStatus, Dispose> memory(master->getStatus());
    Firebird::ThrowStatusWrapper status(memory.get());
    const Reference<Firebird::IProvider> provider(master->getDispatcher());
    Firebird::IAttachment *attachment =
        provider->attachDatabase(&status, address.database.toUtf8().constData(),
                                 static_cast<unsigned>(options.size()), options.data());
    // A spreadsheet program that was started from here would otherwise hold the database's file, and its
    // lock, for as long as it is open.
    close_range(STDERR_FILENO + 1, std::numeric_limits<unsigned>::max(), CLOSE_RANGE_CLOEXEC);
    return attachment;
}

} // namespace

struct Attaching::Attempt
{
    std::mutex guard;
    std::condition_variable ended;
    bool givenUp = false;
    Firebird::IAttachment *attachment = nullptr;
    std::exception_ptr failure;

    void run(Firebird::IMaster *master, const DatabaseAddress &address)
    {
        Firebird::IAttachment *made = nullptr;
        std::exception_ptr reason;
        // An exception that left this thread would end the whole program.
        try {
            // Runs without the lock, so giveUp() never has to wait for the server.
            made = attach(master, address);
        } catch (...) {
            reason = std::current_exception();
        }
        std::unique_lock lock(guard);
        if (!givenUp) {
            attachment = made;
            failure = reason;
            ended.notify_all();
            return;
        }
        lock.unlock();
        if (made)
            made->release();
    }
};

Attaching::Attaching(Firebird::IMaster *master, const DatabaseAddress &address)
    : m_attempt(std::make_shared<Attempt>())
{
    // The thread holds its own share of the attempt and a copy of the address, so both outlive
    // this object; master is a bare pointer and must stay valid.
    std::thread([attempt = m_attempt, master, address] { attempt->run(master, address); }).detach();
}

Firebird::IAttachment *Attaching::result()
{
    Attempt &attempt = *m_attempt;
    std::unique_lock lock(attempt.guard);
    attempt.ended.wait(lock, [&] { return attempt.attachment || attempt.failure || attempt.givenUp; });
    // Looked at first, so an attempt that succeeded before it was given up still hands over its
    // attachment.
    if (attempt.attachment)
        return attempt.attachment;
    if (attempt.failure)
        std::rethrow_exception(attempt.failure);
    throw DatabaseError(u"operation was cancelled"_s);
}

void Attaching::giveUp() noexcept
{
    const std::lock_guard lock(m_attempt->guard);
    m_attempt->givenUp = true;
    m_attempt->ended.notify_all();
}
