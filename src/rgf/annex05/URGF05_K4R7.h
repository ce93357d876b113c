/*
 * Declares the annex 5 form, which plugs into AnnexForm through its overrides and keeps the user's
 * two choices, scope and grouping, from the press of a button until the report is made.
 */
#pragma once

#include "annex/form/AnnexForm.h"

class QLabel;

// RGF annex 5, the cash and the unpaid commitments at the end of the exercise.
class TFrmRGF05_K4R7 final : public AnnexForm
{
    Q_OBJECT
public:
    explicit TFrmRGF05_K4R7(Tdm &dm, QWidget *parent = nullptr);

protected:
    QString countedEntity(const RunPeriod &period) const override;
    void prepareForExport() override;
    Computation computation(const AnnexRun &run) override;
    Report report(const AnnexRun &run, const Tables &tables) const override;
    QString periodLabel(const RunPeriod &period) const override;

    void fillTreasuryWorkbook(const AnnexRun &run, const Tables &tables, const QString &path,
                              const AtRow &atRow) const override;
    bool courtTakes(const AnnexRun &run) const override;
    QStringList publicationRecords(const AnnexRun &run, const Tables &tables) const override;

private:
    void addObligationFilters();
    void consolidate(bool consolidated);
    void offerPrint(bool offered);

    QWidget *pnlConsolidado;
    QLabel *Memo1;
    QPushButton *BitImpCA;
    QPushButton *BitImpFR;
    // Changed through consolidate, which keeps the notice and the visible buttons in step with it.
    bool m_consolidated = false;
    // Set by the print buttons; false groups by code of application.
    bool m_byFundSource = false;
};
