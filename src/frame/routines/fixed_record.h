#pragma once

#include <QDateTime>

// Builds one line of a fixed-width text file, field by field.
class FixedRecord
{
public:
    FixedRecord &literal(const QString &text); // as it stands, on one line
    FixedRecord &text(int width, const QString &text);
    FixedRecord &blanks(int width);
    FixedRecord &amount(double value); // to the cent
    FixedRecord &date(const QDate &date);
    FixedRecord &time(const QTime &time);
    FixedRecord &yearAndMonth(const QDate &date);

    const QString &line() const { return m_line; }

private:
    QString m_line;
};
