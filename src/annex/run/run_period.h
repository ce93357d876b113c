#pragma once

#include <QDate>
#include <QStringList>

// The part of an exercise that a report covers.
struct RunPeriod
{
    enum class Kind { Bimester, Month, Free };

    Kind kind = Kind::Bimester;
    QDate first;
    QDate last;
    QString text; // as the lists below show it, "2 - Março - Abril"; it tells published reports apart

    // Stands for the period in the names of stored copies and files: "1" to "6", for months "01" to "12".
    QString code() const { return text.left(2).trimmed(); }
    QString lastMonth() const;                         // "Abril"
    QString months() const { return text.mid(3, 50); } // "Março - Abril"
};

QStringList bimesterTexts();
QStringList monthTexts();

RunPeriod bimesterOf(int year, int number);
RunPeriod monthOf(int year, int number);
