/*
 * Describes how a cell looks and keeps one workbook format for each distinct look, so that cells
 * that look alike share it.
 */
#pragma once

#include "platform/report/report.h"

#include <map>
#include <tuple>
#include <xlsxwriter.h>

struct CellLook
{
    Align align = Align::Left;
    bool bold = false;
    bool framed = false;
    int decimals = -1; // -1 for text
    int grey = 0;      // percent
    double points = 8;

    // The map's key order. A new field must be added on both sides, or looks that differ only in
    // it would share one format.
    bool operator<(const CellLook &other) const
    {
        return std::tie(align, bold, framed, decimals, grey, points) <
               std::tie(other.align, other.bold, other.framed, other.decimals, other.grey, other.points);
    }
};

// The workbook's cell formats, each made once.
class SheetFormats
{
public:
    explicit SheetFormats(lxw_workbook *workbook)
        : m_workbook(workbook)
    {
    }

    lxw_format *of(const CellLook &look);

private:
    lxw_format *make(const CellLook &look);

    lxw_workbook *m_workbook;
    std::map<CellLook, lxw_format *> m_formats;
};
