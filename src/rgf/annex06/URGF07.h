/*
 * Declares the form of the simplified statement. Two radio buttons choose between the consolidated
 * town and a single entity, the computation gathers the stored results, and the report and
 * workbook methods present its tables.
 */
#pragma once

#include "annex/form/AnnexForm.h"

class QRadioButton;

// RGF annex 6, the simplified statement: what the other annexes of the RGF have found, on one page.
class TFrmRGF07 final : public AnnexForm
{
    Q_OBJECT
public:
    explicit TFrmRGF07(Tdm &dm, QWidget *parent = nullptr);

protected:
    QString countedEntity(const RunPeriod &period) const override;
    Computation computation(const AnnexRun &run) override;
    Report report(const AnnexRun &run, const Tables &tables) const override;
    QString periodLabel(const RunPeriod &period) const override;
    void fillTreasuryWorkbook(const AnnexRun &run, const Tables &tables, const QString &path,
                              const AtRow &atRow) const override;
    void fillCourtWorkbook(const AnnexRun &run, const Tables &tables, const QString &path,
                           const AtRow &atRow) const override;

private:
    QWidget *entitiesBox();

    QRadioButton *opConsolidado;
    QRadioButton *opEntidade;
    // Sheet of the court's workbook, 5 or 8 once a computation has set it; fillCourtWorkbook reads
    // it.
    int m_courtSheet = 0;
};
