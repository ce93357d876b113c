#pragma once

#include <QLineEdit>
#include <QTest>

// Types a text as a person would. Some characters stand for keys: < > left and right, { } home and end,
// ~ Backspace, ! Delete, # Enter, @ Escape, | Tab.
inline void typeKeys(QWidget *widget, const QString &keys)
{
    static const QHash<QChar, Qt::Key> special = {
        {u'<', Qt::Key_Left},   {u'>', Qt::Key_Right},     {u'{', Qt::Key_Home},
        {u'}', Qt::Key_End},    {u'~', Qt::Key_Backspace}, {u'!', Qt::Key_Delete},
        {u'#', Qt::Key_Return}, {u'@', Qt::Key_Escape},    {u'|', Qt::Key_Tab}};
    for (const QChar key : keys) {
        if (special.contains(key))
            QTest::keyClick(widget, special.value(key));
        else
            QTest::keyClick(widget, key.toLatin1());
    }
}
