/*
 * Declares the form of annex 3, which fits into the common AnnexForm by overriding its hooks: one
 * makes the computation for a run, while the report, workbook and publication hooks take the
 * tables together with that run. Those later hooks are const, so they can't change the form's
 * members.
 */
#pragma once

#include "annex/form/AnnexForm.h"

// RREO annex 3, the net current revenue (RCL) on which the limits of the fiscal law hang.
class TFrmRREO03 final : public AnnexForm
{
    Q_OBJECT
public:
    explicit TFrmRREO03(Tdm &dm, QWidget *parent = nullptr);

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
    bool asTheCourtAsks() const;

    QCheckBox *chFundeb;
    QCheckBox *chRO;
    QCheckBox *chPR;
    QPushButton *lblPACS;
};
