#pragma once

#include <QDate>
#include <QString>

#include <vector>

QString datesBetween(QDate first, QDate last); // "01/02/2016 a 31/03/2016"
QString datesSinceJanuary(QDate last);

// The part of an exercise that a report covers.
struct RunPeriod
{
    enum class Kind { Bimester, Month, Quadrimester, Semester, Year, Free };

    Kind kind = Kind::Bimester;
    QDate first;
    QDate last;
    QString text;       // as its list shows it, "2 - Março - Abril"; it tells published reports apart
    QString stamp;      // before the names of copies stored for the period: "BIM2"; empty: it has none
    QString fileSuffix; // behind the names of its files: "2", "_1QUAD"

    // The name under which a result is stored: "RREO_MES_ANEXO01_REC" and "RREO_PER_..." leave the bimester's
    // own "RREO_ANEXO01_REC" alone.
    QString storedName(const QString &name) const;

    QString lastMonth() const; // "Abril"
    QString months() const;    // " Março - Abril", as the reports have it

    QString dates() const { return datesBetween(first, last); }
    bool endsTheYear() const { return last.month() == 12; }

    // Of the quadrimesters or semesters up to this one the last months: 4 and 8 for the second quadrimester.
    std::vector<int> closingMonths() const;

    QString columnHead() const; // over the amounts of the period
    QString toDateHead() const; // over those from January on: "JAN A ABR 2016"
    QString untilThen() const; // the same in other annexes: "Até o Bimestre", "Até Abril", "Até 30/04/2016"
};
