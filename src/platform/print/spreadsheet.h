#pragma once

#include "platform/report/report.h"

// The report as an .xlsx workbook: a sheet for each section that begins a page, amounts as numbers.
// Throws Error and leaves an older file as it was when the new one cannot be written whole.
void writeSpreadsheet(const Report &report, const QString &fileName);
