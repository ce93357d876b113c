/*
 * Form of the annex that condenses the others: a single table from computation feeds the print and
 * both workbooks.
 */
#pragma once

#include "annex/form/AnnexForm.h"

// RREO annex 14, the whole report on one page.
class TFrmRREO14 final : public AnnexForm
{
    Q_OBJECT
public:
    explicit TFrmRREO14(Tdm &dm, QWidget *parent = nullptr);

protected:
    // Throws Abort, before returning a function, when a needed result is lacking.
    Computation computation(const AnnexRun &run) override;
    Report report(const AnnexRun &run, const Tables &tables) const override;
    void fillTreasuryWorkbook(const AnnexRun &run, const Tables &tables, const QString &path,
                              const AtRow &atRow) const override;
    void fillCourtWorkbook(const AnnexRun &run, const Tables &tables, const QString &path,
                           const AtRow &atRow) const override;
};
