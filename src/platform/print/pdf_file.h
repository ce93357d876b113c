#pragma once

#include "platform/print/layout.h"

struct PdfProperties
{
    QString title;
    QString author = {};
};

// Throws Error and leaves an older file as it was when the new one cannot be written whole.
void writePdf(const Pages &pages, const QString &fileName, const PdfProperties &properties);
