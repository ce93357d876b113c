#pragma once

#include "platform/database/connection.h"

#include <functional>

// Computed report tables, typed values and line configurations, kept in the working year's database: one row
// of XMLFORFILES each, under the upper-cased file name of the path that callers give. The folder does not
// matter for that. A file of the name that still lies on disk is taken in once and then moved aside.
//
// Of two workstations that store at once, one waits a moment for the other; the later one wins.
//
// A stored dataset is user data. Errors of the database reach the caller, and nothing is ever deleted because
// it could not be read.
class StoredDatasets
{
public:
    // The connection may be closed; it is asked for at each use. Names without a folder stand for files of
    // the data folder.
    explicit StoredDatasets(std::function<Connection &()> connection,
                            std::function<QString()> dataFolder = {})
        : m_connection(std::move(connection))
        , m_dataFolder(std::move(dataFolder))
    {
    }

    bool XML_DB_EXISTE(const QString &path);
    // Nothing when there is no such dataset, or only one that cannot be read: that one is kept under a marked
    // name and the user is told.
    std::optional<Table> LOAD_XML_DB(const QString &path);
    // The same with the columns that the caller works with, whatever the stored table has (withLayout()).
    std::optional<Table> LOAD_XML_DB(const QString &path, const std::vector<Field> &layout);
    // The same for datasets that belong together: as they were at one moment, whoever stores meanwhile.
    std::vector<std::optional<Table>> loadTogether(const QStringList &paths);
    // Inserts or replaces in one transaction; when it throws, the row is as it was.
    void SAVE_XML_DB(const Table &table, const QString &path);
    // What becomes of the stored table, if there is one; nothing: it stays as it is.
    using Change = std::function<std::optional<Table>(const std::optional<Table> &)>;
    // Nobody else stores anything between the reading and the writing. When the function throws, all stays as
    // it was.
    void change(const QString &path, const Change &change);
    // Both for datasets that belong together: first the tables, then the changes, all of it or nothing.
    void saveTogether(const std::vector<std::pair<QString, const Table *>> &datasets,
                      const std::vector<std::pair<QString, Change>> &changes = {});
    bool XML_DB_DELETE(const QString &path); // false when the database refused
    // Stores the rows in reverse order with one more column, null in all of them. For the suite's other
    // programs: to read an older table with today's columns, LOAD_XML_DB takes a layout.
    void Add_Campo_XML(const Table &table, const Field &Campo, const QString &path);

private:
    QString fileOf(const QString &path) const;
    bool exists(const QString &name);
    std::optional<QByteArray> read(const QString &name);
    std::optional<Table> tableOf(const QString &name, const std::optional<QByteArray> &packet);
    void write(const QString &name, const QByteArray &packet);
    void importFile(const QString &path);
    QString markedName(const QString &name);

    std::function<Connection &()> m_connection;
    std::function<QString()> m_dataFolder;
};
