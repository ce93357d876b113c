/*
 * Finds the Treasury's codes however many groups of zeros end them. CodeList indexes its rows by
 * withoutZeroGroups() and shortens each code asked for in the same way, so both sides must keep
 * using that function.
 */
#include "export/siconfi/relations/codes.h"

#include "frame/config/installation.h"
#include "platform/data/cursor.h"
#include "platform/data/packet.h"
#include "platform/files/paths.h"
#include "platform/files/text_file.h"

#include <QFileInfo>

using namespace Qt::StringLiterals;

QString withoutZeroGroups(const QString &code)
{
    QStringList groups = code.trimmed().split(u'.');
    // The first group always stays, so "0.00" gives "0". An empty group counts as zeros, and a dot
    // at the end goes too.
    while (groups.size() > 1 && groups.last().count(u'0') == groups.last().size())
        groups.removeLast();
    return groups.join(u'.');
}

CodeList::CodeList(const Table &codes)
    : m_codes(inOrder(codes, u"CODIGO"_s))
{
    // When two codes shorten to the same key, the later row replaces the earlier one.
    for (const int row : m_codes.rows())
        m_rows.insert(withoutZeroGroups(m_codes.text(row, u"CODIGO")), row);
}

CodeList CodeList::load(const QString &fileName)
{
    const QString path = nativePath(RetornaDiretorio(u"TD"_s) + fileName);
    if (!QFileInfo(path).isFile())
        throw Error(u"Arquivo XML não Encontrado"_s);
    return CodeList(fromPacket(readFile(path)));
}

bool CodeList::has(const QString &code) const
{
    return m_rows.contains(withoutZeroGroups(code));
}

bool CodeList::isSynthetic(const QString &code) const
{
    const auto row = m_rows.constFind(withoutZeroGroups(code));
    return row != m_rows.cend() && m_codes.text(*row, u"TIPO") == "S"_L1;
}

QString CodeList::find(const QString &code) const
{
    const auto row = m_rows.constFind(withoutZeroGroups(code));
    return row == m_rows.cend() ? QString() : m_codes.text(*row, u"CODIGO");
}
