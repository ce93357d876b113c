/*
 * Runs SQL on a Firebird attachment, connects anew when the server is found lost as a transaction
 * begins, and turns the library's errors into the program's own. A statement goes through
 * Server::run(), which uses the open transaction if there is one and otherwise begins, commits
 * and, on a conflict, repeats one of its own. Transaction and transact() put theirs into the
 * shared Server, where the statements find it. A cancel from another thread sets a flag and
 * interrupts what runs; the flag then refuses further statements until close() clears it.
 */
#include "platform/database/connection.h"

#include "platform/database/attaching.h"
#include "platform/database/database_missing.h"
#include "platform/database/occupied.h"
#include "platform/database/statement.h"

#include <QRegularExpression>
#include <QScopeGuard>

#include <array>
#include <atomic>
#include <mutex>
#include <span>

using namespace Qt::StringLiterals;

namespace {

constexpr std::array<intptr_t, 5> lostConnection = {isc_network_error, isc_net_read_err, isc_net_write_err,
                                                    isc_att_shutdown, isc_shutdown};
constexpr std::array<intptr_t, 3> occupied = {isc_lock_conflict, isc_deadlock, isc_update_conflict};

// Walks the status vector, which holds pairs of kind and value; only a cstring entry has three
// parts, its kind, length and pointer. Codes are looked for in gds entries alone, since other
// values could happen to equal one.
bool tellsOf(std::span<const intptr_t> codes, const Firebird::FbException &error)
{
    const intptr_t *item = error.getStatus()->getErrors();
    while (*item != isc_arg_end) {
        if (*item == isc_arg_gds && std::find(codes.begin(), codes.end(), item[1]) != codes.end())
            return true;
        item += *item == isc_arg_cstring ? 3 : 2;
    }
    return false;
}

// A server passes on what its system says, in the words of Linux or of Windows in either language.
bool tellsOfMissingFile(const QString &text, const Firebird::FbException &error)
{
    constexpr std::array<intptr_t, 1> opening = {isc_io_open_err};
    static const QRegularExpression missing(u"No such file or directory|cannot find the|pode encontrar o"_s);
    return tellsOf(opening, error) && text.contains(missing);
}

// What the work of a transaction wants for itself.
struct TableNeeded
{
    // Thrown by writeAlone() and caught in transact(). It is not an error class, so handlers for
    // Error in the work let it pass.
    QString table;
};

std::vector<unsigned char> transactionOptions(const QStringList &reserved, Transaction::Reading reading)
{
    // With nowait a conflict is reported at once instead of blocking the thread; guarded() turns
    // it into Occupied.
    std::vector<unsigned char> options = {isc_tpb_version3, isc_tpb_write, isc_tpb_nowait};
    if (reading == Transaction::OfOneMoment)
        options.push_back(isc_tpb_concurrency);
    else
        options.insert(options.end(), {isc_tpb_read_committed, isc_tpb_rec_version});
    // A table is reserved by tag, length byte, name and mode: ITEM gives isc_tpb_lock_write, 4,
    // four bytes, isc_tpb_protected. Others can still read it but not write.
    for (const QString &name : reserved) {
        const QByteArray table = name.toLatin1();
        options.insert(options.end(), {isc_tpb_lock_write, static_cast<unsigned char>(table.size())});
        options.insert(options.end(), table.begin(), table.end());
        options.push_back(isc_tpb_protected);
    }
    return options;
}

} // namespace

struct Connection::Server
{
    DatabaseAddress address;
    Firebird::IMaster *master = nullptr;
    std::mutex cancelGuard; // keeps what follows alive while another thread cancels
    std::optional<Attaching> attaching;
    // Written only under cancelGuard, by the connection's own thread, which may therefore read it
    // without the lock.
    Firebird::IAttachment *attachment = nullptr;
    std::atomic<bool> cancelled = false;

    Firebird::ITransaction *transaction = nullptr;
    std::optional<QStringList> alone; // the tables that the work of transact() has for itself

    // Runs work on the client library and turns its errors into ours.
    template <typename Work>
    auto guarded(Work work)
    {
        const std::unique_ptr<Firebird::IStatus, Dispose> memory(master->getStatus());
        Firebird::ThrowStatusWrapper status(memory.get());
        try {
            return work(status);
        } catch (const Firebird::FbException &error) {
            if (tellsOf(lostConnection, error))
                throw ConnectionLost(errorText(master, error));
            if (tellsOf(occupied, error))
                throw Occupied(errorText(master, error));
            const QString text = errorText(master, error);
            if (tellsOfMissingFile(text, error))
                throw DatabaseMissing(text);
            throw DatabaseError(text);
        }
    }

    void attach()
    {
        master = clientLibrary(address.library);
        if (address.database.startsWith(u'/'))
            requireCommonLocks(master);
        Attaching attempt(master, address);
        {
            const std::lock_guard lock(cancelGuard);
            // cancel() sets the flag before it takes this lock: either the flag is seen here, or
            // interrupt() finds the attempt stored below and gives it up.
            requireUncancelled();
            attaching = attempt;
        }
        // Waits without the lock, so that cancel() can get in. guarded() is here only to translate
        // the exception that result() brings over from the other thread.
        Firebird::IAttachment *made = guarded([&](auto &) { return attempt.result(); });
        const std::lock_guard lock(cancelGuard);
        attachment = made;
    }

    void requireUncancelled() const
    {
        if (cancelled)
            throw DatabaseError(u"operation was cancelled"_s);
    }

    void interrupt(int how) noexcept
    {
        const std::lock_guard lock(cancelGuard);
        if (attaching)
            attaching->giveUp();
        if (!attachment)
            return;
        try {
            guarded([&](auto &status) { attachment->cancelOperation(&status, how); });
        } catch (const DatabaseError &) {
            // Nothing was running.
        }
    }

    void detach() noexcept
    {
        std::unique_lock lock(cancelGuard);
        // Taken out under the lock, so that a cancel finds either a live attachment or none, and
        // detaching itself does not hold up cancel(). Callers make sure that there is one.
        Firebird::IAttachment *left = std::exchange(attachment, nullptr);
        lock.unlock();
        try {
            guarded([&](auto &status) { left->detach(&status); });
        } catch (const DatabaseError &) {
            left->release(); // the server is gone, and the attachment with it
        }
    }

    Firebird::ITransaction *begin(const std::vector<unsigned char> &options)
    {
        return guarded([&](auto &status) {
            return attachment->startTransaction(&status, static_cast<unsigned>(options.size()),
                                                options.data());
        });
    }

    // Nothing of a transaction that has yet to begin was with a server that went away since the last one.
    Firebird::ITransaction *start(const QStringList &reserved = {},
                                  Transaction::Reading reading = Transaction::EachAsCommitted)
    {
        requireUncancelled();
        const std::vector<unsigned char> options = transactionOptions(reserved, reading);
        if (attachment) {
            try {
                return begin(options);
            } catch (const ConnectionLost &) {
                detach();
            }
        }
        // Only one new attempt is made: if begin() fails after attach(), the error goes to the
        // caller.
        attach();
        return begin(options);
    }

    void commit(Firebird::ITransaction *ended)
    {
        // If this throws, the transaction still exists and the caller must roll it back.
        guarded([&](auto &status) { ended->commit(&status); });
    }

    // Whatever the server says: what was not committed is lost in any case.
    void rollback(Firebird::ITransaction *ended) noexcept
    {
        try {
            guarded([&](auto &status) { ended->rollback(&status); });
        } catch (const DatabaseError &) {
            ended->release();
        }
    }

    template <typename Work>
    auto run(const QString &sql, const Parameters &parameters, Work work)
    {
        const auto runIn = [&](Firebird::ITransaction *its) {
            requireUncancelled();
            return guarded([&](auto &) {
                Statement statement(master, attachment, its, sql, parameters);
                return work(statement);
            });
        };
        // Inside a larger transaction a conflict is not repeated here, because what went before
        // belongs to the same work; its owner has to begin again.
        if (transaction)
            return runIn(transaction);
        return insist([&] {
            Firebird::ITransaction *own = start();
            try {
                auto result = runIn(own);
                // The statement object is already gone here, and the result leaves only after the
                // commit has succeeded.
                commit(own);
                return result;
            } catch (...) {
                rollback(own);
                throw;
            }
        });
    }
};

Connection::Connection(DatabaseAddress address)
    : m_server(std::make_unique<Server>())
{
    m_server->address = std::move(address);
}

Connection::~Connection()
{
    close();
}

const DatabaseAddress &Connection::address() const
{
    return m_server->address;
}

void Connection::setAddress(const DatabaseAddress &address)
{
    m_server->address = address;
}

void Connection::open()
{
    if (!isOpen())
        m_server->attach();
}

void Connection::close() noexcept
{
    Server &server = *m_server;
    if (server.cancelled)
        server.interrupt(fb_cancel_abort); // its server may not answer to a farewell
    // Before detaching, as it needs the attachment; the null left behind keeps a Transaction that
    // still lives from rolling back again.
    if (server.transaction)
        server.rollback(std::exchange(server.transaction, nullptr));
    if (isOpen())
        server.detach();
    server.cancelled = false;
}

bool Connection::isOpen() const
{
    return m_server->attachment != nullptr;
}

Table Connection::query(const QString &sql, const Parameters &parameters)
{
    return m_server->run(sql, parameters, [](Statement &statement) { return statement.fetch(); });
}

QVariant Connection::value(const QString &sql, const Parameters &parameters)
{
    const Table result =
        m_server->run(sql, parameters, [](Statement &statement) { return statement.fetch(1); });
    return result.isEmpty() ? QVariant() : result.value(0, 0);
}

int Connection::execute(const QString &sql, const Parameters &parameters)
{
    return m_server->run(sql, parameters, [](Statement &statement) { return statement.execute(); });
}

bool Connection::inTransaction() const
{
    return m_server->transaction != nullptr;
}

void Connection::cancel() noexcept
{
    // The first call gets false from exchange() and asks the server to raise an error; a second
    // one gets true and aborts the connection without the server's help.
    m_server->interrupt(m_server->cancelled.exchange(true) ? fb_cancel_abort : fb_cancel_raise);
}

Transaction::Transaction(Connection &connection, Reading reading)
    : m_connection(connection)
    , m_owner(!connection.inTransaction())
{
    if (m_owner)
        m_connection.m_server->transaction = m_connection.m_server->start({}, reading);
}

Transaction::Transaction(Connection &connection, const QString &table)
    : m_connection(connection)
    , m_owner(!connection.inTransaction())
{
    if (!m_owner)
        return;
    // Whoever holds the table makes start() fail at once, so only the start is repeated; no work
    // has been done yet.
    insist([&] { m_connection.m_server->transaction = m_connection.m_server->start({table}); });
}

Transaction::~Transaction()
{
    Connection::Server &server = *m_connection.m_server;
    if (m_owner && server.transaction)
        server.rollback(std::exchange(server.transaction, nullptr));
}

void Transaction::commit()
{
    if (!m_owner)
        return;
    Connection::Server &server = *m_connection.m_server;
    server.commit(server.transaction);
    server.transaction = nullptr; // a commit that failed is rolled back by the destructor
}

void transact(Connection &connection, const std::function<void()> &work)
{
    if (connection.inTransaction())
        return work();
    Connection::Server &server = *connection.m_server;
    QStringList reserved;
    const auto attempt = [&] {
        server.transaction = server.start(reserved);
        // Set even when it is empty: that tells writeAlone() that the work can be begun again.
        server.alone = reserved;
        const auto end = qScopeGuard([&server] {
            server.alone.reset();
            if (server.transaction)
                server.rollback(std::exchange(server.transaction, nullptr));
        });
        work();
        server.commit(server.transaction);
        server.transaction = nullptr;
    };
    // If the work asks for A and then B, it runs at least three times: with nothing reserved, with
    // A, and with A and B. It must therefore bear being repeated and reset what it collects.
    for (;;) {
        try {
            return insist(attempt);
        } catch (const TableNeeded &needed) {
            reserved << needed.table;
        }
    }
}

void writeAlone(Connection &connection, const QString &table)
{
    // No value means that the work cannot be begun again from here, as in a plain Transaction; the
    // call then does nothing. Names are compared exactly, so one table needs one spelling.
    const std::optional<QStringList> &alone = connection.m_server->alone;
    if (alone && !alone->contains(table))
        throw TableNeeded{table};
}
