/*
 * Searches the texts drawn on the pages and returns a rectangle for each hit. Every text is
 * compared through a simplified copy of equal length, so an index in the copy also serves to
 * measure the original. The copies are kept between searches, so the pages must outlive this
 * object and those already searched must not change. A hit has to lie within one drawn text; words
 * that wrapping put on two lines are not found together.
 */
#include "platform/print/text_search.h"

#include "platform/print/typeface.h"

namespace {

// Character by character, so that places in the plain text are places in the printed one.
QString withoutCaseAndAccents(QString text)
{
    for (QChar &character : text) {
        const QString parts = character.decomposition();
        // "Ç" decomposes into C and a cedilla; the first part, folded, gives c. Characters without
        // a decomposition are only folded.
        character = (parts.isEmpty() ? character : parts.front()).toCaseFolded();
    }
    return text;
}

} // namespace

std::vector<Match> TextSearch::find(const QString &words)
{
    std::vector<Match> matches;
    const QString wanted = withoutCaseAndAccents(words.trimmed());
    if (wanted.isEmpty())
        return matches;
    // Starts behind the pages copied earlier, so a repeated search only prepares pages added
    // since.
    for (size_t page = m_plain.size(); page < m_pages.pages.size(); ++page) {
        m_plain.emplace_back();
        for (const DrawnText &text : m_pages.pages[page].texts())
            m_plain.back().push_back(withoutCaseAndAccents(text.text));
    }
    for (size_t page = 0; page < m_plain.size(); ++page) {
        for (size_t i = 0; i < m_plain[page].size(); ++i) {
            const DrawnText &drawn = m_pages.pages[page].texts()[i];
            // Going on behind the hit keeps hits from overlapping: "aa" is found twice in "aaaa".
            for (qsizetype at = m_plain[page][i].indexOf(wanted); at >= 0;
                 at = m_plain[page][i].indexOf(wanted, at + wanted.size())) {
                const QStringView text = drawn.text;
                const double left = typeface::width(text.first(at), drawn.points, drawn.bold);
                const double width =
                    typeface::width(text.sliced(at, wanted.size()), drawn.points, drawn.bold);
                QRectF area = drawn.area();
                area.setLeft(area.left() + left);
                area.setWidth(width);
                matches.push_back({int(page), area});
            }
        }
    }
    return matches;
}
