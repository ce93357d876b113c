#pragma once

#include "platform/report/report.h"

#include <QDate>

#include <functional>

class Tdm;

// Ways out of the program that all annexes share. Each tells the user what it has to, and throws Error when
// it fails.

// Writes the report where the town publishes its pages, and returns the file's path.
QString writePublishedPdf(const Tdm &dm, const Report &report, const QString &name);

// Lets the annex fill a workbook that the user has named, or says that there is none.
void fillWorkbook(const QString &path, const std::function<void(const QString &path)> &fill);

// The same for the workbook of an audit court, after asking.
void offerCourtWorkbook(const QString &path, const std::function<void(const QString &path)> &fill);

// Where the outside publisher of municipal reports gets its text files; empty when the entity sends none.
QString publisherFolder(Tdm &dm);

// The first line of each of them.
QString publisherHeader(Tdm &dm, QDate periodEnd);
