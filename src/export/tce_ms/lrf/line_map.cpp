/*
 * Parses the text of a line map once, in the constructor, into single pairs of line and key, so
 * that a lookup needs no knowledge of ranges. Faulty maps are refused there, before any line is
 * asked for.
 */
#include "export/tce_ms/lrf/line_map.h"

#include "platform/base/errors.h"

#include <QRegularExpression>

using namespace Qt::StringLiterals;

namespace {

struct Range
{
    int first = 0;
    int last = 0;
};

std::optional<Range> rangeOf(const QString &text)
{
    static const QRegularExpression range(u"^(\\d+)-(\\d+)$"_s);
    const QRegularExpressionMatch match = range.match(text);
    if (!match.hasMatch())
        return std::nullopt;
    return Range{match.captured(1).toInt(), match.captured(2).toInt()};
}

} // namespace

LineMap::LineMap(QStringView text)
{
    for (const QStringView part : text.split(u';', Qt::SkipEmptyParts)) {
        const QString lines = part.left(part.indexOf(u'>')).trimmed().toString();
        const QString keys = part.sliced(part.indexOf(u'>') + 1).trimmed().toString();
        const auto from = rangeOf(lines);
        const auto to = rangeOf(keys);
        if (!from) {
            add(lines, keys);
            continue;
        }
        // Both sides must span the same distance: "20-24>90-94" has 4 on each, and 22 gets 92.
        if (!to || to->last - to->first != from->last - from->first)
            throw DatasetError(u"Line map: %1"_s.arg(part));
        for (int i = 0; i <= from->last - from->first; ++i)
            add(QString::number(from->first + i), QString::number(to->first + i));
    }
}

void LineMap::add(const QString &line, const QString &key)
{
    // Inserting again would silently replace the first key, so a line in two overlapping ranges is
    // an error.
    if (m_keys.contains(line))
        throw DatasetError(u"Line map: %1 occurs twice"_s.arg(line));
    m_keys.insert(line, key);
}
