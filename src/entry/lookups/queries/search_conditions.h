#pragma once

#include "platform/database/connection.h"

#include <QStringList>

// Conditions that come from what a user typed, joined by AND. The typed texts travel as parameters and never
// become part of the statement. An empty text asks for nothing.
//
// Names are compared without regard to case and accents; a quote, "%" or "_" in them is a character like any
// other.
class SearchConditions
{
public:
    void codeBegins(const QString &column, const QString &typed);
    void codeContains(const QString &column, const QString &typed);
    // Any "_" of the pattern stands for one character.
    void codeFits(const QString &column, const QString &pattern);

    // Words are separated by ";" and may stand anywhere in the name.
    void nameContains(const QString &column, const QString &words);
    // The first word must begin the name.
    void nameBegins(const QString &column, const QString &words);

    bool isEmpty() const { return m_conditions.isEmpty(); }
    QString text(const QString &connector = QStringLiteral(" AND ")) const
    {
        return m_conditions.join(connector);
    }
    QString where() const { return isEmpty() ? QString() : QStringLiteral(" WHERE ") + text(); }
    const Parameters &parameters() const { return m_parameters; }

private:
    void add(const QString &column, const QString &comparison, const QString &typed);

    QStringList m_conditions;
    Parameters m_parameters;
};
