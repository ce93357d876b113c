#pragma once

#include <QString>

// For texts that become part of a statement because they cannot be its parameters.

inline QString quotesDoubled(QString text)
{
    return text.replace(u'\'', QStringLiteral("''"));
}

// As a literal: 'D''OESTE'
inline QString quoted(const QString &text)
{
    return u'\'' + quotesDoubled(text) + u'\'';
}
