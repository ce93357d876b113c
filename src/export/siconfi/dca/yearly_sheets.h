#pragma once

#include "export/siconfi/dca/related_amounts.h"
#include "platform/workbook/cell_changes.h"

// How a sheet of the yearly workbook takes its amounts.
struct YearlySheet
{
    QStringView annex; // "I-AB"
    int firstRow;
    dca::Group group;
    int columns; // from B on
    // So many of them follow the title: "(-)" there turns their sign.
    int signedColumns;
    bool followsChart = false; // only for towns that keep the national chart of accounts

    QString name() const { return QStringLiteral("DCA-Anexo ") + annex.toString(); }
    // The heads and the sheet's own table between the rows, which have no blank to fill.
    bool mayWrite(int exercise, int row) const;
};

// In the order in which they are filled.
const std::vector<YearlySheet> &yearlySheets();
const YearlySheet &balanceSheet(); // the first one

// What becomes of a sheet.
struct YearlyCells
{
    CellChanges changes;
    int written = 0; // rows
    int kept = 0;    // rows that had a value already
    // Codes with an amount that no row or column takes.
    QStringList withoutPlace;
};

// `contents` are those of the sheet from A1 on. Nothing that it holds is ever changed.
YearlyCells yearlyCells(const YearlySheet &sheet, int exercise, const std::vector<QStringList> &contents,
                        const CodedAmounts &amounts);

// The table of the financial position stands at the end of the balance sheet.
void writePosition(YearlyCells &cells, int exercise, const std::vector<QStringList> &contents,
                   const FinancialPosition &position);
