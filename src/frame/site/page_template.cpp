/*
 * Holds one table file, sorted by its ORDEM column, and gives out pages by column position. The
 * name and the lines of a page both go through the same check of the position.
 */
#include "frame/site/page_template.h"

#include "platform/data/cursor.h"
#include "platform/data/packet.h"
#include "platform/files/text_file.h"

using namespace Qt::StringLiterals;

PageTemplate::PageTemplate(const QString &path)
    : m_path(path)
    , m_table(inOrder(fromPacket(readFile(path)), u"ORDEM"_s))
{
}

const Field &PageTemplate::field(int position) const
{
    // With ORDEM and five pages the table has six fields, so 5 is the last position and 6 throws.
    if (position >= static_cast<int>(m_table.fields().size()))
        throw Error(u"O arquivo %1 não tem todas as páginas."_s.arg(m_path));
    return m_table.fields()[position];
}

QString PageTemplate::page(int position) const
{
    // The name becomes part of a path, so a separator in it is refused.
    const QString &name = field(position).name;
    if (name.contains(u'/') || name.contains(u'\\'))
        throw Error(u"O arquivo %1 dá a uma página o nome de outra pasta: %2"_s.arg(m_path, name));
    return name + ".htm"_L1;
}

std::vector<PageTemplate::Line> PageTemplate::lines(int position) const
{
    const int column = m_table.column(field(position).name);
    const int number = m_table.column(u"ORDEM");
    std::vector<Line> lines;
    for (const int row : m_table.rows())
        lines.push_back({m_table.value(row, number).toInt(), m_table.value(row, column).toString()});
    return lines;
}
