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
    // The name under which a result is stored: "RREO_MES_ANEXO01_REC" and "RREO_PER_..." leave the bimester's
    // own "RREO_ANEXO01_REC" alone.
    QString storedName(const QString &name) const;

    QString lastMonth() const;                         // "Abril"
    QString months() const { return text.mid(3, 50); } // " Março - Abril", as the reports have it

    QString columnHead() const; // over the amounts of the period
    QString toDateHead() const; // over those from January on: "JAN A ABR 2016"
};

QStringList bimesterTexts();
QStringList monthTexts();

RunPeriod bimesterOf(int year, int number);
RunPeriod monthOf(int year, int number);
