/*
 * Copies the empty database into a temporary folder and connects to the copy, so a test's changes
 * stay there.
 */
#include "support/scratch_database.h"

#include <QFile>

using namespace Qt::StringLiterals;

ScratchDatabase::ScratchDatabase()
{
    if (!QFile::copy(QStringLiteral(VELT_EMPTY_YEAR), path()))
        qFatal("no empty database at %s", VELT_EMPTY_YEAR);
    m_connection.setAddress({.database = path()});
}

QString ScratchDatabase::path() const
{
    return m_folder.filePath(u"VELT.FDB"_s);
}
