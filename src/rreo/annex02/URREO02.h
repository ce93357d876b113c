/*
 * Fits annex 2 into the common annex form. computation() yields the tables of a run, and the
 * overrides that take tables turn them into pages, workbook cells and publication records.
 */
#pragma once

#include "annex/form/AnnexForm.h"

// RREO annex 2, the expense by function and subfunction.
class TFrmRREO02 final : public AnnexForm
{
    Q_OBJECT
public:
    explicit TFrmRREO02(Tdm &dm, QWidget *parent = nullptr);

protected:
    void prepareForExport() override;
    Computation computation(const AnnexRun &run) override;
    Report report(const AnnexRun &run, const Tables &tables) const override;
    Report preview(const AnnexRun &run, const Tables &tables) const override;
    QString periodLabel(const RunPeriod &period) const override;
    void fillTreasuryWorkbook(const AnnexRun &run, const Tables &tables, const QString &path,
                              const AtRow &atRow) const override;
    void fillCourtWorkbook(const AnnexRun &run, const Tables &tables, const QString &path,
                           const AtRow &atRow) const override;
    QStringList publicationRecords(const AnnexRun &run, const Tables &tables) const override;

private:
    // Read once for each computation; after that the number of tables tells whether the layout was
    // chosen, and preview() goes by it.
    QCheckBox *ckSiconfi;
};
