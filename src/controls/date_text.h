#pragma once

#include <QDate>
#include <QString>

// A date as it stands in the edit while it is typed: some parts may be missing or impossible.
struct TypedDate
{
    int day = 0;
    int month = 0;
    int year = 0;
    bool isBlank = true; // nothing but zeros

    // A year of fewer than four digits takes its first ones from the current year. Above `pivot`, unless that
    // is 0, years of up to two digits belong to the century before.
    static TypedDate read(const QString &text, int pivot, QDate today = QDate::currentDate());

    // Null while the parts make no date.
    QDate date() const;
    // What is missing comes from today, what is too large becomes the largest possible.
    QDate completed(QDate today = QDate::currentDate()) const;
};

QChar dateSeparator();
