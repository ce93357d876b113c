#pragma once

#include "annex/form/AnnexForm.h"

// RREO annex 13, the public-private partnerships. Nothing of them stands in the books: the accountant types
// them.
class TFrmRREO13 final : public AnnexForm
{
    Q_OBJECT
public:
    explicit TFrmRREO13(Tdm &dm, QWidget *parent = nullptr);

protected:
    Computation computation(const AnnexRun &run) override;
    Report report(const AnnexRun &run, const Tables &tables) const override;
    QString periodLabel(const RunPeriod &period) const override;
    void fillTreasuryWorkbook(const AnnexRun &run, const Tables &tables, const QString &path,
                              const AtRow &atRow) const override;
    bool courtTakes(const AnnexRun & /*run*/) const override { return false; }

private:
    void typePartnerships();
};
