#include "annex/lines/fund_links.h"

#include <QRegularExpression>

using namespace Qt::StringLiterals;

FundLinks::FundLinks(const Table &list)
{
    for (const int row : list.rows()) {
        for (const QStringView column : {u"VINGRUPO", u"VINCODIGO"})
            m_parameters.push_back(
                {u"VINCULO%1"_s.arg(m_parameters.size()), list.text(row, column).trimmed()});
    }
}

QString FundLinks::include(const QString &table) const
{
    // Wide, since Firebird refuses a text that is longer than the column beside it.
    const auto begins = [&](const QString &column, const Parameter &typed) {
        return u"%1.%2 STARTING WITH CAST(:%3 AS VARCHAR(255))"_s.arg(table, column, typed.name);
    };
    QStringList links;
    for (std::size_t i = 0; i < m_parameters.size(); i += 2)
        links << begins(u"VINGRUPO"_s, m_parameters[i]) + u" AND "_s +
                     begins(u"VINCODIGO"_s, m_parameters[i + 1]);
    return links.isEmpty() ? u"(1 = 0)"_s : u'(' + links.join(" OR "_L1) + u')';
}

QString FundLinks::readable(const QString &query) const
{
    static const QRegularExpression parameter(u"CAST\\(:VINCULO(\\d+) AS VARCHAR\\(255\\)\\)"_s);
    QString text;
    qsizetype end = 0;
    for (auto found = parameter.globalMatch(query); found.hasNext();) {
        const QRegularExpressionMatch match = found.next();
        QString typed = m_parameters.at(match.captured(1).toULong()).value.toString();
        text +=
            query.sliced(end, match.capturedStart() - end) + u'\'' + typed.replace(u'\'', u"''"_s) + u'\'';
        end = match.capturedEnd();
    }
    return text + query.sliced(end);
}
