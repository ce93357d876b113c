/*
 * Declares the window of annex 11, whose computation yields a job to be run on the year's
 * databases. The const members turn the resulting tables into page, label, workbook cells and
 * records. Fund links are chosen apart from a run and are not kept in the form.
 */
#pragma once

#include "annex/form/AnnexForm.h"

// RREO annex 11, the revenue from sold assets and what it was spent on.
class TFrmRREO11 final : public AnnexForm
{
    Q_OBJECT
public:
    explicit TFrmRREO11(Tdm &dm, QWidget *parent = nullptr);

protected:
    Computation computation(const AnnexRun &run) override;
    Report report(const AnnexRun &run, const Tables &tables) const override;
    QString periodLabel(const RunPeriod &period) const override;
    void fillTreasuryWorkbook(const AnnexRun &run, const Tables &tables, const QString &path,
                              const AtRow &atRow) const override;
    void fillCourtWorkbook(const AnnexRun &run, const Tables &tables, const QString &path,
                           const AtRow &atRow) const override;
    QStringList publicationRecords(const AnnexRun &run, const Tables &tables) const override;

private:
    void chooseLinks();
    QVariantMap lookUpLink();
};
