/*
 * Binds the computation of the education annex and its outputs to the general annex form.
 */
#pragma once

#include "annex/form/AnnexForm.h"

// RREO annex 8, revenue and expense of education.
class TFrmRREO08 final : public AnnexForm
{
    Q_OBJECT
public:
    explicit TFrmRREO08(Tdm &dm, QWidget *parent = nullptr);

protected:
    Computation computation(const AnnexRun &run) override;
    Report report(const AnnexRun &run, const Tables &tables) const override;
    QString periodLabel(const RunPeriod &period) const override;
    void fillCourtWorkbook(const AnnexRun &run, const Tables &tables, const QString &path,
                           const AtRow &atRow) const override;
    QStringList publicationRecords(const AnnexRun &run, const Tables &tables) const override;

private:
    // Chooses between the court's and the Treasury's way of counting; ticked at first in Bahia,
    // and without effect on the amounts of other states.
    QCheckBox *chBA;
};
