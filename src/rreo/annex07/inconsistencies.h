#pragma once

#include "platform/report/report.h"
#include "rreo/annex07/audesp_chart.h"

#include <QDate>

// A carried-over commitment that the court of São Paulo would refuse, and why.
struct Inconsistency
{
    QString title;  // "<<  EMPENHOS SEM FUNCIONAL PROGRAMÁTICA  >> "
    QString advice; // what to do; stands once over all of its kind. Empty: the title stands over each one
    QString number;
    QDate date;
    QString found; // " F.R.8"
    double amount = 0;
    QString supplier;
    bool apart = false; // empty lines stand around the advice
};

// Adds what it finds to the list. What was found before an error stays there.
void findInconsistencies(Connection &connection, std::vector<Inconsistency> &found);

// As the file "RPAUDESP.TXT" has them.
QStringList inconsistencyLines(const std::vector<Inconsistency> &found);
Report inconsistencyReport(const std::vector<Inconsistency> &found, const QString &entity);
