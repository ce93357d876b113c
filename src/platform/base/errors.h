#pragma once

#include <QString>

#include <exception>

// What went wrong, in words. Whoever shows it to the user picks the message by the class.
class Error : public std::exception
{
public:
    explicit Error(QString message)
        : m_message(std::move(message))
        , m_bytes(m_message.toUtf8())
    {
    }

    const QString &message() const { return m_message; }
    const char *what() const noexcept override { return m_bytes.constData(); }

private:
    QString m_message;
    QByteArray m_bytes;
};

// A table, field or filter was used wrongly, or holds what it may not.
class DatasetError : public Error
{
    using Error::Error;
};

// A text that should be a number or a date is none.
class ConversionError : public Error
{
    using Error::Error;
};

// The database refused; the message is the server's own text.
class DatabaseError : public Error
{
    using Error::Error;
};

// The server went away, or ended the connection. The next use makes a new one.
class ConnectionLost : public DatabaseError
{
    using DatabaseError::DatabaseError;
};

// Ends an operation whose reason the user has already been told.
class Abort : public std::exception
{
public:
    const char *what() const noexcept override { return "aborted"; }
};
