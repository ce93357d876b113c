#pragma once

#include "annex/form/report_family.h"
#include "annex/run/annex_run.h"

#include <functional>

class QWidget;
class Tdm;

// Ways out of the program that all annexes share. Each tells the user what it has to, and throws Error when
// it fails.

// All that the run computed, with notes of what it is of, or nothing.
void storeResult(Tdm &dm, const AnnexRun &run, const AnnexResult &result);

// The note that corrects a published annex, named by its roman number; empty, after telling the user, when
// there is none.
QString registeredErrata(Tdm &dm, const ReportFamily &family, const QString &annex);

// Writes the report where the town publishes its pages, and returns the file's path.
QString writePublishedPdf(const Tdm &dm, const Report &report, const QString &name);

using WorkbookFilling = std::function<void(const QString &path, const std::function<void(int row)> &atRow)>;

// Lets the annex fill a workbook that the user has named, while `parent` waits. False when there is none or
// it takes no changes; the user has been told.
bool fillWorkbook(const QString &path, QWidget *parent, const WorkbookFilling &fill);

// The same for the workbook of an audit court, after asking.
void offerCourtWorkbook(const QString &question, const QString &path, QWidget *parent,
                        const WorkbookFilling &fill);

// Where the outside publisher finds the text files; empty when the entity sends none, or has no folder.
QString publisherFolder(Tdm &dm);

// The text file for the outside publisher of municipal reports, where the entity sends any.
void sendToPublisher(Tdm &dm, const ReportFamily &family, const QString &fileName, const AnnexRun &run,
                     const QStringList &records);
