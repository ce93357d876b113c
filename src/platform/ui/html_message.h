#pragma once

#include <QSize>
#include <QString>

// Message texts in HTML: the callers write the body alone, and the box is as large as their tags tell.
namespace html_message {

bool isHtml(const QString &text);
int lineCount(const QString &body);
QSize clientSize(const QString &body);
QString page(const QString &body);

} // namespace html_message
