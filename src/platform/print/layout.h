#pragma once

#include "platform/print/drawing.h"
#include "platform/report/report.h"

#include <QPageLayout>

// A report on its pages. Preview, printer, PDF file and pictures all draw these.
struct Pages
{
    QString title;
    QPageLayout paper; // without margins: the pages hold their own
    std::vector<Drawing> pages;

    QSizeF size() const { return paper.fullRect(QPageLayout::Point).size(); }
};

Pages layOut(const Report &report);
