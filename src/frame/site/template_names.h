#pragma once

#include <QStringList>

// The files from which the pages of a year are made.
struct TemplateNames
{
    QString site;
    QString rreo;
    QString rgf;
    QStringList required = {};   // without one of them nothing is built
    QString namedIfMissing = {}; // the one that the warning names
};

// All empty for a year that the suite has no templates for.
TemplateNames templatesOf(int year);
