#pragma once

#include "platform/data/table.h"

#include <functional>

// Where a database is and how to reach it. A path without a server opens in this process.
struct DatabaseAddress
{
    QString database; // "server:path" or a local path
    QString user;
    QString password;
    // The client library's file name; the system's own is taken when this one is empty or does not load.
    QString library;
};

struct Parameter
{
    QString name;
    QVariant value;
};
using Parameters = std::vector<Parameter>;

// A connection to a Firebird database: dialect 3, character set WIN1252, read committed. One thread uses it;
// only cancel() may come from another.
//
// When the server goes away, what runs there fails; what begins later connects anew.
//
// Statements name their parameters with a colon, as ":CODIGO". Outside a Transaction each statement is its
// own, done as by transact().
class Connection
{
public:
    explicit Connection(DatabaseAddress address = {});
    ~Connection();
    Connection(const Connection &) = delete;
    Connection &operator=(const Connection &) = delete;

    const DatabaseAddress &address() const;
    void setAddress(const DatabaseAddress &address); // takes effect when it opens the next time

    void open(); // throws DatabaseError; does nothing when it is open
    void close() noexcept;
    bool isOpen() const;

    // All rows of the result. Columns keep the names that the statement gives them; when a name comes again,
    // it gets "_1", "_2" and so on.
    Table query(const QString &sql, const Parameters &parameters = {});
    // First column of the first row; null when there is none.
    QVariant value(const QString &sql, const Parameters &parameters = {});
    // Runs a statement without a result; returns the number of rows it touched.
    int execute(const QString &sql, const Parameters &parameters = {});

    bool inTransaction() const;

    // Ends what is running with a DatabaseError, as soon as the server can; asked again, whether the server
    // answers or not. Never waits itself. Nothing more runs here until close().
    void cancel() noexcept;

private:
    friend class Transaction;
    friend void transact(Connection &connection, const std::function<void()> &work);
    friend void writeAlone(Connection &connection, const QString &table);
    struct Server;
    std::unique_ptr<Server> m_server;
};

// Statements of the connection belong together while it lives; what is not committed is undone.
// Inside another transaction it joins that one, whose owner decides. For shared rows there is transact().
class Transaction
{
public:
    enum Reading {
        EachAsCommitted, // what others commit meanwhile shows
        OfOneMoment      // all that is read is as it was when the transaction began
    };

    explicit Transaction(Connection &connection, Reading reading = EachAsCommitted);
    // The same, and nobody else writes into the table meanwhile, so that what is read from it still holds
    // when it is written. Waits for whoever writes there now, while this thread's windows keep painting;
    // gives up with an Error after half a minute.
    Transaction(Connection &connection, const QString &table);
    ~Transaction();
    Transaction(const Transaction &) = delete;
    Transaction &operator=(const Transaction &) = delete;

    void commit();

private:
    Connection &m_connection;
    bool m_owner;
};

// Does the work in a transaction and commits it. It never waits inside the database: where somebody else
// holds a row that the work wants to write, all of it is undone and done again a moment later, while this
// thread's windows keep painting; gives up with an Error after half a minute. Inside a Transaction it is a
// part of that.
void transact(Connection &connection, const std::function<void()> &work);
// In such work: until its end nobody else writes into the table, so that a row that is missing now is still
// missing when it is added. May begin the work anew.
void writeAlone(Connection &connection, const QString &table);
