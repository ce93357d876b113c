/*
 * Recognises message texts in HTML, wraps them into a page and estimates the size of their box.
 * lineCount() weighs the tags instead of laying out the text, and clientSize() turns that number
 * into pixels.
 */
#include "platform/ui/html_message.h"

#include <cmath>

using namespace Qt::StringLiterals;

namespace html_message {

bool isHtml(const QString &text)
{
    // "a < b" is plain text and "<b>a</b>" is HTML; a lone "<br>" is not enough.
    return text.contains(u'<') && (text.contains("</"_L1) || text.contains("/>"_L1));
}

int lineCount(const QString &body)
{
    const auto count = [&body](QLatin1StringView tag) { return static_cast<int>(body.count(tag)); };
    // Halves go to the even neighbour: 1 counts 0, 3 and 5 count 2.
    const auto half = [&count](QLatin1StringView tag) { return std::lrint(count(tag) / 2.0); };

    // Two paragraphs closed by "</p>" count 2 * 2 = 4 lines. Tags count only in these spellings,
    // in small letters.
    int lines = 0;
    for (const auto tag : {"<br/>"_L1, "<br>"_L1, "</tr>"_L1, "padding: 10"_L1})
        lines += count(tag);
    for (const auto tag : {"<hr/>"_L1, "<hr>"_L1, "</ul>"_L1, "</ol>"_L1, "</p>"_L1, "</table>"_L1})
        lines += 2 * count(tag);
    for (const auto tag : {"</li>"_L1, "padding: 5"_L1, "padding-top:"_L1, "padding-bottom:"_L1})
        lines += static_cast<int>(half(tag));
    return lines;
}

QSize clientSize(const QString &body)
{
    const int lines = lineCount(body);
    const int width = lines >= 10 ? 700 : lines >= 6 ? 570 : lines >= 4 ? 520 : 470;
    return {width, std::max(150, 25 * lines + 50)};
}

QString page(const QString &body)
{
    // A text with its own body tag is taken for a whole page.
    if (body.contains("<body>"_L1))
        return body;
    return u"<!DOCTYPE html>\r\n"
           "<html lang=\"pt-br\">\r\n"
           "<head>\r\n"
           "    <meta http-equiv=\"X-UA-Compatible\" content=\"IE=edge\">\r\n"
           "    <meta name=\"viewport\" content=\"width=device-width, initial-scale=1.0\">\r\n"
           "    <title>Mensagem</title>\r\n"
           "    <style>\r\n"
           "        * {\r\n"
           "            font-family: 'Segoe UI', Tahoma, Geneva, Verdana, sans-serif;\r\n"
           "            font-size: small\r\n"
           "        }\r\n"
           "    </style>\r\n"
           "</head>\r\n"
           "<body>\r\n"_s +
           body + u"</body>\r\n</html>"_s;
}

} // namespace html_message
