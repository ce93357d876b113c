#pragma once

#include "platform/base/errors.h"

struct SitePlaces
{
    QString templates;     // folder of the suite's table definitions
    QString publication;   // folder above "PAGINA"; both end in a separator
    QString updateAddress; // where the suite hands out newer templates; empty: nowhere
};

// The suite has no templates for the year, or this installation lacks them; the message says what to update.
class TemplatesMissing : public Error
{
    using Error::Error;
};

// Writes the pages through which a browser reaches the reports published as PDF, anew each time. Periods
// without a PDF are left out. Throws TemplatesMissing, and Error when a file cannot be read or written; pages
// written until then stay.
void buildPublicationSite(int year, const SitePlaces &places);

QString siteEntryPage(const SitePlaces &places);
// The menus of the year's reports.
QStringList siteMenuPages(int year, const SitePlaces &places);
