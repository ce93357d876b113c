/*
 * Keeps datasets as packets in rows of XMLFORFILES and turns them back into tables. nameOf()
 * reduces a path to its key; loading first runs importFile(), which takes in a file of that name,
 * then read() and tableOf(). Saving goes through saveTogether(), which converts first, writes in
 * one transaction and only then moves old files aside. What cannot be converted gets a name from
 * markedName() and a message from tellUnreadable(), whether it came from a file or from a row.
 */
#include "frame/data/stored_datasets.h"

#include "platform/base/messages.h"
#include "platform/data/layout.h"
#include "platform/data/packet.h"
#include "platform/files/paths.h"
#include "platform/files/text_file.h"

#include <QFileInfo>

#include <algorithm>

using namespace Qt::StringLiterals;

namespace {

const QString storage = u"XMLFORFILES"_s;

qsizetype folderLength(const QString &path)
{
    // lastIndexOf() gives -1 without a separator, so a bare name has length 0; in "C:/X/A.XML" the
    // last one is at 4 and the length is 5.
    return std::max(path.lastIndexOf(u'\\'), path.lastIndexOf(u'/')) + 1;
}

QString nameOf(const QString &path)
{
    return path.sliced(folderLength(path)).toUpper();
}

bool isReadable(const QByteArray &packet)
{
    // A trial conversion whose table is dropped. Only a DatasetError means unreadable; other
    // errors go on to the caller.
    try {
        fromPacket(packet);
        return true;
    } catch (const DatasetError &) {
        return false;
    }
}

void tellUnreadable(const QString &name, const QString &keptAs)
{
    messages().ask(
        {.text = u"Os dados gravados em %1 não puderam ser lidos.\rEles foram guardados com o nome %2."
                 "\r\rSe necessário, digite as informações novamente."_s.arg(name, keptAs),
         .icon = Icon::Warning});
}

// Tried, because a server's folder does not always allow what it promises.
bool canBeMoved(const QString &file)
{
    const QString there = file + u'~';
    return QFile::rename(file, there) && QFile::rename(there, file);
}

void moveAside(const QString &file)
{
    const QFileInfo info(file);
    const QString aside = info.path() + u"/_IMPORTADO_"_s + info.fileName();
    // QFile::rename() does not overwrite, so a file set aside earlier under this name has to go
    // first.
    QFile::remove(aside);
    QFile::rename(file, aside);
}

} // namespace

QString StoredDatasets::fileOf(const QString &path) const
{
    if (folderLength(path) > 0)
        return nativePath(path);
    // A bare name without a data folder has no file; callers take the empty path as nothing to
    // import or move.
    return m_dataFolder ? nativePath(m_dataFolder() + path) : QString();
}

bool StoredDatasets::exists(const QString &name)
{
    return !m_connection()
                .value(u"SELECT 1 FROM XMLFORFILES WHERE NOMEARQUIVO = :NOME"_s, {{u"NOME"_s, name}})
                .isNull();
}

void StoredDatasets::write(const QString &name, const QByteArray &packet)
{
    Transaction transaction(m_connection(), storage);
    m_connection().execute(
        u"UPDATE OR INSERT INTO XMLFORFILES (NOMEARQUIVO, ARQUIVO) VALUES (:NOME, :ARQUIVO)"
        " MATCHING (NOMEARQUIVO)"_s,
        {{u"NOME"_s, name}, {u"ARQUIVO"_s, packet}});
    transaction.commit();
}

QString StoredDatasets::markedName(const QString &name)
{
    const QString marked = u"_ILEGIVEL_"_s + name;
    QString free = marked;
    // For "A.XML" this tries "_ILEGIVEL_A.XML", then the same with ".2", ".3" and so on, so
    // unreadable data kept earlier is not overwritten.
    for (int copy = 2; exists(free); ++copy)
        free = u"%1.%2"_s.arg(marked).arg(copy);
    return free;
}

void StoredDatasets::importFile(const QString &path)
{
    const QString filePath = fileOf(path);
    if (filePath.isEmpty() || !QFileInfo(filePath).isFile())
        return;
    const QString name = nameOf(path);
    // A file that has to stay would come back again and again over what was saved since.
    if (exists(name) && !canBeMoved(filePath))
        return;
    const QByteArray packet = readFile(filePath);
    const bool readable = isReadable(packet);
    const QString target = readable ? name : markedName(name);
    // Stored before the file is moved: when writing throws, the file stays and the next access
    // tries it again. An unreadable file goes under the marked name and leaves a row of the plain
    // name untouched.
    write(target, packet);
    moveAside(filePath);
    if (!readable)
        tellUnreadable(name, target);
}

bool StoredDatasets::XML_DB_EXISTE(const QString &path)
{
    // The import comes first, so a dataset that so far exists only as a readable file counts too.
    importFile(path);
    return exists(nameOf(path));
}

std::optional<QByteArray> StoredDatasets::read(const QString &name)
{
    const Table stored = m_connection().query(u"SELECT ARQUIVO FROM XMLFORFILES WHERE NOMEARQUIVO = :NOME"_s,
                                              {{u"NOME"_s, name}});
    // A row with a null packet gives an empty QByteArray, which differs from the nothing of a
    // missing row.
    return stored.isEmpty() ? std::nullopt : std::optional(stored.value(0, 0).toByteArray());
}

std::optional<Table> StoredDatasets::tableOf(const QString &name, const std::optional<QByteArray> &packet)
{
    if (!packet)
        return std::nullopt;
    try {
        Table table = fromPacket(*packet);
        table.setName(name);
        return table;
    } catch (const DatasetError &) {
        // Finding a free name and renaming the row belong in one transaction, so that the name is
        // still free when it is used. The message waits for the commit, since a dialog would hold
        // the transaction open.
        Transaction transaction(m_connection(), storage);
        const QString keptAs = markedName(name);
        m_connection().execute(u"UPDATE XMLFORFILES SET NOMEARQUIVO = :MARCADO WHERE NOMEARQUIVO = :NOME"_s,
                               {{u"MARCADO"_s, keptAs}, {u"NOME"_s, name}});
        transaction.commit();
        tellUnreadable(name, keptAs);
        return std::nullopt;
    }
}

std::optional<Table> StoredDatasets::LOAD_XML_DB(const QString &path)
{
    importFile(path);
    return tableOf(nameOf(path), read(nameOf(path)));
}

std::vector<std::optional<Table>> StoredDatasets::loadTogether(const QStringList &paths)
{
    // Importing writes to the table, so it is finished for all paths before the moment of reading
    // begins.
    for (const QString &path : paths)
        importFile(path);
    std::vector<std::optional<QByteArray>> packets;
    {
        Transaction moment(m_connection(), Transaction::OfOneMoment);
        for (const QString &path : paths)
            packets.push_back(read(nameOf(path)));
        moment.commit();
    }
    std::vector<std::optional<Table>> tables;
    // Converted after the transaction, because tableOf() may rename a row and show a message.
    // Result i belongs to path i; a missing dataset leaves nothing in its place rather than
    // shortening the list.
    for (std::size_t i = 0; i < packets.size(); ++i)
        tables.push_back(tableOf(nameOf(paths[static_cast<qsizetype>(i)]), packets[i]));
    return tables;
}

std::optional<Table> StoredDatasets::LOAD_XML_DB(const QString &path, const std::vector<Field> &layout)
{
    const std::optional<Table> stored = LOAD_XML_DB(path);
    return stored ? std::optional(withLayout(*stored, layout)) : std::nullopt;
}

void StoredDatasets::SAVE_XML_DB(const Table &table, const QString &path)
{
    saveTogether({{path, &table}});
}

void StoredDatasets::saveTogether(const std::vector<std::pair<QString, const Table *>> &datasets,
                                  const std::vector<std::pair<QString, Change>> &changes)
{
    // What takes long, and what a file or an unreadable row asks for, is settled before anybody has to wait.
    std::vector<std::pair<QString, QByteArray>> packets;
    packets.reserve(datasets.size());
    for (const auto &[path, table] : datasets)
        packets.emplace_back(nameOf(path), toPacket(*table));
    // Called for its effects only: it imports the file and sets an unreadable row aside. The table
    // is loaded again inside the transaction, since another workstation may store until then.
    for (const auto &[path, change] : changes)
        LOAD_XML_DB(path);

    Transaction together(m_connection(), storage);
    for (const auto &[name, packet] : packets)
        write(name, packet);
    // Runs after the tables are written, so a change to one of the same paths sees the new
    // content. An exception from the function leaves before commit() is reached.
    for (const auto &[path, change] : changes) {
        if (const std::optional<Table> changed = change(LOAD_XML_DB(path)))
            write(nameOf(path), toPacket(*changed));
    }
    together.commit();
    // Waits for the commit, because a failed save must leave the file. After a successful one, a
    // file left in place would be imported over what was just saved.
    for (const auto &[path, table] : datasets) {
        const QString file = fileOf(path);
        if (!file.isEmpty() && QFileInfo(file).isFile())
            moveAside(file);
    }
}

void StoredDatasets::change(const QString &path, const Change &change)
{
    saveTogether({}, {{path, change}});
}

bool StoredDatasets::XML_DB_DELETE(const QString &path)
{
    // A name without a row gives true as well, since deleting nothing is no error in SQL.
    try {
        Transaction transaction(m_connection(), storage);
        m_connection().execute(u"DELETE FROM XMLFORFILES WHERE NOMEARQUIVO = :NOME"_s,
                               {{u"NOME"_s, nameOf(path)}});
        transaction.commit();
        return true;
    } catch (const Error &) {
        return false;
    }
}

void StoredDatasets::Add_Campo_XML(const Table &table, const Field &Campo, const QString &path)
{
    std::vector<Field> fields = table.fields();
    fields.push_back(Campo);
    // The added column is null in each row, so the copy requires none of its fields.
    for (Field &field : fields)
        field.required = false;
    Table copy(fields);
    std::vector<int> rows = table.rows();
    std::reverse(rows.begin(), rows.end());
    for (const int row : rows) {
        std::vector<QVariant> values = table.values(row);
        // A row needs as many values as there are fields; this null belongs to Campo, the last of
        // them.
        values.emplace_back();
        copy.appendRow(std::move(values));
    }
    SAVE_XML_DB(copy, path);
}
