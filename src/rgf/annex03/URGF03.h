/*
 * Gives the annex form what is particular to the guarantees. computation returns the work; the
 * const methods after it take the finished tables as arguments, since this class keeps none of
 * them and has the revenue box as its one field.
 */
#pragma once

#include "annex/form/AnnexForm.h"

class PreviousRclBox;

// RGF annex 3, guarantees given and received.
class TFrmRGF03 final : public AnnexForm
{
    Q_OBJECT
public:
    explicit TFrmRGF03(Tdm &dm, QWidget *parent = nullptr);

protected:
    void storeTyped() override;
    Computation computation(const AnnexRun &run) override;
    Report report(const AnnexRun &run, const Tables &tables) const override;
    void fillTreasuryWorkbook(const AnnexRun &run, const Tables &tables, const QString &path,
                              const AtRow &atRow) const override;
    void fillCourtWorkbook(const AnnexRun &run, const Tables &tables, const QString &path,
                           const AtRow &atRow) const override;
    QStringList publicationRecords(const AnnexRun &run, const Tables &tables) const override;

private:
    PreviousRclBox *grpRCL;
};
