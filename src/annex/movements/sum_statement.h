#pragma once

#include "annex/movements/line_sums.h"

#include <QRegularExpression>

// Each text once, known by its place.
class Texts
{
public:
    int place(const QString &text)
    {
        const qsizetype known = m_texts.indexOf(text);
        if (known < 0)
            m_texts << text;
        return static_cast<int>(known < 0 ? m_texts.size() - 1 : known);
    }

    // "text C0, text C1": each under the prefix and its place.
    QStringList named(QChar prefix) const
    {
        QStringList named;
        for (const QString &text : m_texts)
            named << text + u' ' + prefix + QString::number(named.size());
        return named;
    }

    const QStringList &all() const { return m_texts; }

private:
    QStringList m_texts;
};

// The statement behind the sums, in three steps. M: the rows summed by the keys to other tables and by their
// own columns that conditions test. A: these joined (to their owner first, and summed by what is asked of
// it), and summed by all that is tested. At last, for each sum of A, which conditions it meets, as a text of
// 0 and 1.
class SumStatement
{
public:
    explicit SumStatement(const Movements &movements);

    // Both give the place at which the result tells about it: as a digit of MET, as a column behind it.
    int condition(const QString &condition);
    int sum(const Days &days, const QString &amount);
    QString text();

    // The statement for a share alone, as a person would write it.
    QString plain(const LineSums::Share &share);

private:
    QString summed(const Days &days, const QString &amount) const;
    QStringList sums(const QString &written) const; // each sum written in the same way, with its place for #
    QString rowsByKeys() const;
    QString byOwner(const QString &owners, const QString &asking) const;
    QString tested(const QString &condition); // the condition on the sums of A
    // The text with each column as `written` has it, which is told the column's name among the joined tables.
    QString withColumns(const QString &text, const std::function<QString(const QString &)> &written);

    const Movements &m_movements;
    QRegularExpression m_columns;
    Texts m_keys;
    Texts m_tested;
    Texts m_conditions;
    Texts m_sums;
    std::optional<QDate> m_last = QDate(1, 1, 1); // no row after it is asked for; none: there is no such day
};
