#pragma once

#include "platform/database/connection.h"

#include <functional>

// Computed report tables, typed values and line configurations, kept in the working year's database: one row
// of XMLFORFILES each, under the upper-cased file name of the path that callers give. A file of that name
// that still lies on disk is taken in once and then moved aside.
//
// A stored dataset is user data. Errors of the database reach the caller, and nothing is ever deleted because
// it could not be read.
class StoredDatasets
{
public:
    // The connection may be closed; it is asked for at each use.
    explicit StoredDatasets(std::function<Connection &()> connection)
        : m_connection(std::move(connection))
    {
    }

    bool XML_DB_EXISTE(const QString &path);
    // Nothing when there is no such dataset, or only one that cannot be read: that one is kept under a marked
    // name and the user is told.
    std::optional<Table> LOAD_XML_DB(const QString &path);
    // Inserts or replaces in one transaction; when it throws, the row is as it was.
    void SAVE_XML_DB(const Table &table, const QString &path);
    bool XML_DB_DELETE(const QString &path);
    // Stores the table with one more column, null in every row.
    void Add_Campo_XML(const Table &table, const Field &Campo, const QString &path);

private:
    std::function<Connection &()> m_connection;
};
