#pragma once

#include "entry/datasets/default_lines.h"

// Totals of the net current revenue (RCL), always in R$ 1, a row an exercise (ANO). BIM1 to BIM6 are the
// twelve months that end with each bimester, SALD_ANT the exercise before. MES1 to MES12 are the twelve
// months that end with each month where annex III computes them, and single months in the database of a
// chamber, which types them. Null and 0 both mean that an amount is missing.
inline const QString rclTotals = QStringLiteral("RREO_ANEXO03_TOT.XML");

std::vector<Field> rclTotalsFields();

// Makes sure that the totals are stored, with a column for each month and a row for the exercise.
Table prepareRclTotals(StoredDatasets &store, int exercise);

// What annex III found for the twelve months that end with a month of the exercise.
struct ComputedRcl
{
    int month;
    double RCL_PERIODO;
    double RCL_EXERCICIO_ANTERIOR;
};

// The totals with a row for the exercise and what was computed, if anything.
Table SALVA_RCL_TOT(const std::optional<Table> &stored, int exercise,
                    const std::optional<ComputedRcl> &computed);
