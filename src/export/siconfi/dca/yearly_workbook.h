#pragma once

#include "export/siconfi/dca/yearly_sheets.h"
#include "platform/base/progress.h"
#include "platform/workbook/workbook.h"

// Fills the yearly workbook in two steps, so that whoever stops the first one finds it as it was.
class YearlyWorkbook
{
public:
    struct Input
    {
        int exercise;
        bool followsChart; // the town keeps the national chart of accounts
        RelatedAmounts amounts;
        FinancialPosition position;
    };

    // Whether the sheets that follow the national chart are filled for such a town and year.
    static bool takesChart(int exercise, bool followsChart);

    // Reads every sheet and works out what comes into it. `tell` hears what is being done.
    using Tell = std::function<void(const QString &what)>;
    YearlyWorkbook(std::unique_ptr<Workbook> workbook, const Input &input, Progress &progress,
                   const Tell &tell);

    // Rows out of all rows of the sheet.
    using AtRow = std::function<void(int row, int rows)>;
    void write(const Tell &tell, const AtRow &atRow);

    // For towns without the national chart: two of its sheets stay as they are.
    bool isQdcc() const { return m_qdcc; }
    // Sheets that were not filled, or not whole, each with the reason.
    const QStringList &remarks() const { return m_remarks; }

    void show(); // leaves the workbook to the user

private:
    struct Sheet
    {
        const YearlySheet *sheet;
        CellChanges changes;
        int rows;
    };

    void prepare(const YearlySheet &sheet, const Input &input);

    std::unique_ptr<Workbook> m_workbook;
    bool m_qdcc = false;
    std::vector<Sheet> m_sheets;
    QStringList m_remarks;
};
