#pragma once

#include "platform/print/layout.h"

struct PdfProperties
{
    QString title;
    QString author = {};
};

QByteArray pdfOf(const Pages &pages, const PdfProperties &properties);

// The file is whole or, when this throws Error, as it was before.
void writePdf(const Pages &pages, const QString &fileName, const PdfProperties &properties);
