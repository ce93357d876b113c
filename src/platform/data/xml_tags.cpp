/*
 * Walks through XML text tag by tag, without building a tree. next() moves to the following tag
 * and fills in its kind, name and attributes; m_rest is a view of what is still unread and only
 * ever gets shorter. Text between tags is dropped, and whether start and end tags match is left to
 * the caller. Text that ends too early leads to packet::damaged(), which does not return, so a
 * caller's loop that waits for an end tag comes to an end.
 */
#include "platform/data/xml_tags.h"

#include "platform/base/win1252.h"
#include "platform/data/packet_forms.h"

#include <algorithm>

using namespace Qt::StringLiterals;

namespace {

// What stands between "&" and ";".
QString resolve(QStringView reference)
{
    if (!reference.startsWith(u'#')) {
        constexpr std::pair<QStringView, char16_t> named[] = {
            {u"lt", u'<'}, {u"gt", u'>'}, {u"amp", u'&'}, {u"quot", u'"'}, {u"apos", u'\''}};
        // Only these five names are known, in lower case; another one is damage.
        for (const auto &[name, character] : named) {
            if (reference == name)
                return QChar(character);
        }
        packet::damaged(u"reference"_s, reference);
    }
    // "#x20AC" is read from its third character in base 16, "#233" from its second in base 10. A
    // "#" with nothing behind it fails the conversion.
    const bool hexadecimal = reference.sliced(1).startsWith(u'x', Qt::CaseInsensitive);
    bool ok = false;
    const char32_t code = reference.sliced(hexadecimal ? 2 : 1).toUInt(&ok, hexadecimal ? 16 : 10);
    if (!ok || code > QChar::LastValidCodePoint)
        packet::damaged(u"reference"_s, reference);
    // 8-bit writers number their characters by the byte.
    if (code >= 0x80 && code < 0xA0)
        return win1252::decode(QByteArray(1, static_cast<char>(code)));
    // Gives two UTF-16 units for a code above 0xFFFF, which a single QChar could not hold.
    return QString::fromUcs4(&code, 1);
}

QString unescape(QStringView text)
{
    QString result;
    for (;;) {
        const qsizetype start = text.indexOf(u'&');
        if (start < 0)
            return result += text;
        result += text.first(start);
        const qsizetype end = text.indexOf(u';', start);
        if (end < 0)
            packet::damaged(u"reference without an end"_s);
        // What is resolved is not looked at again: "&amp;lt;" gives "&lt;" and not "<".
        result += resolve(text.sliced(start + 1, end - start - 1));
        text = text.sliced(end + 1);
    }
}

} // namespace

QString XmlTags::attribute(QStringView name) const
{
    const auto found = std::find_if(m_attributes.begin(), m_attributes.end(), [name](const Attribute &each) {
        return each.name.compare(name, Qt::CaseInsensitive) == 0;
    });
    // A missing attribute gives a null string, which toInt() turns into 0; a row without RowState
    // therefore counts as current.
    return found == m_attributes.end() ? QString() : found->value;
}

void XmlTags::next()
{
    for (;;) {
        // Also drops the text before the tag. Comments and "<?" parts are skipped whole and the
        // search goes on; any other "<!" is refused, CDATA sections among them.
        skipPast(u"<");
        if (m_rest.startsWith(u"!--"))
            skipPast(u"-->");
        else if (m_rest.startsWith(u'?'))
            skipPast(u"?>");
        else if (m_rest.startsWith(u'!'))
            packet::damaged(u"document type"_s);
        else
            break;
    }
    // Has to be set before readAttributes(), which changes it to StandsAlone when the tag ends in
    // "/>".
    m_kind = Opens;
    if (m_rest.startsWith(u'/')) {
        m_rest = m_rest.sliced(1);
        m_kind = Closes;
    }
    m_name = takeName();
    readAttributes();
}

void XmlTags::readAttributes()
{
    m_attributes.clear();
    for (skipBlanks(); !m_rest.startsWith(u'>'); skipBlanks()) {
        if (m_rest.startsWith(u"/>")) {
            m_kind = StandsAlone;
            // Leaves the ">" in place, so that the last line of the method drops it for both kinds
            // of ending.
            m_rest = m_rest.sliced(1);
            break;
        }
        const QStringView name = takeName();
        skipBlanks();
        if (!m_rest.startsWith(u'='))
            packet::damaged(u"attribute"_s, name);
        m_rest = m_rest.sliced(1);
        skipBlanks();
        // skipBlanks() has made sure that a character is left.
        const QChar quote = m_rest.front();
        if (quote != u'"' && quote != u'\'')
            packet::damaged(u"attribute"_s, name);
        // Searches for the same quote behind the opening one, so the other quote and ">" may stand
        // in the value. In "ab" with its quotes the end is at 3, and two characters are taken from
        // 1.
        const qsizetype end = m_rest.indexOf(quote, 1);
        if (end < 0)
            packet::damaged(u"attribute"_s, name);
        m_attributes.push_back({name, unescape(m_rest.sliced(1, end - 1))});
        m_rest = m_rest.sliced(end + 1);
    }
    m_rest = m_rest.sliced(1);
}

void XmlTags::skipBlanks()
{
    while (!m_rest.isEmpty() && m_rest.front().isSpace())
        m_rest = m_rest.sliced(1);
    // On return there is at least one character, which the callers rely on.
    if (m_rest.isEmpty())
        packet::damaged(u"it ends inside a tag"_s);
}

void XmlTags::skipPast(QStringView end)
{
    const qsizetype place = m_rest.indexOf(end);
    if (place < 0)
        packet::damaged(u"it ends too early"_s);
    m_rest = m_rest.sliced(place + end.size());
}

QStringView XmlTags::takeName()
{
    const auto ends = [](QChar c) { return c.isSpace() || c == u'=' || c == u'/' || c == u'>' || c == u'<'; };
    const auto end = std::find_if(m_rest.begin(), m_rest.end(), ends);
    const QStringView name = m_rest.first(end - m_rest.begin());
    // Also catches a stray "/" or "=" where a name should begin; without this readAttributes()
    // would go on with an empty name.
    if (name.isEmpty())
        packet::damaged(u"tag without a name"_s);
    m_rest = m_rest.sliced(name.size());
    return name;
}
