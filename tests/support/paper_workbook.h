#pragma once

#include "platform/workbook/workbook.h"

#include <QMap>
#include <QVariant>

// A sheet that only remembers what is written: no formula computes.
class PaperWorkbook final : public Workbook
{
public:
    void show() override {}
    void select(const QString & /*sheet*/) override {}
    void select(int /*position*/) override {}

    QString text(const QString &cell) override { return cells.value(cell).toString(); }
    std::vector<double> numbers(const QString &cell, int count) override;

    int usedRows() override;
    std::vector<QStringList> contents(const QString &cell, int rows, int columns) override;

    using Workbook::write;
    void write(const QString &cell, const Block &numbers) override;
    void write(const QString &cell, const QString &text) override;
    void writeFormula(const QString &cell, const QString &formula) override { cells[cell] = formula; }

    // "B21=10 C21=-2.5": the cells of a row that hold something, from left to right.
    QString row(int number) const;

    QMap<QString, QVariant> cells;
};
