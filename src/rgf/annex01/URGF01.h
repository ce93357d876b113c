/*
 * Plugs the personnel annex into AnnexForm, which it extends with overrides for computing a run,
 * reviewing its result and laying out its tables as a report, workbooks or publication records.
 * The widgets and m_page carry the state that these steps share. The report, workbook and
 * publication overrides are const, so they can read that state but not prepare it.
 */
#pragma once

#include "annex/form/AnnexForm.h"
#include "rgf/annex01/annex01_report.h"
#include "rgf/annex01/personnel_entities.h"

class QLabel;

// RGF annex 1, the personnel expense against its limits.
class TFrmRGF01 final : public AnnexForm
{
    Q_OBJECT
public:
    explicit TFrmRGF01(Tdm &dm, QWidget *parent = nullptr);

protected:
    void periodChanged() override;
    QString countedEntity(const RunPeriod &period) const override;
    Computation computation(const AnnexRun &run) override;
    void review(const AnnexRun &run, AnnexResult &result) override;
    Report report(const AnnexRun &run, const Tables &tables) const override;
    QString periodLabel(const RunPeriod &period) const override;

    void fillTreasuryWorkbook(const AnnexRun &run, const Tables &tables, const QString &path,
                              const AtRow &atRow) const override;
    bool courtTakes(const AnnexRun &run) const override;
    void fillCourtWorkbook(const AnnexRun &run, const Tables &tables, const QString &path,
                           const AtRow &atRow) const override;
    QStringList publicationRecords(const AnnexRun &run, const Tables &tables) const override;

private:
    void addEntities();
    void addCourtOptions();
    void printAs(bool consolidated);
    bool asksHowToPrint() const;
    ChosenEntity chosenEntity() const;
    void showLimit();

    QComboBox *cmbEntidade;
    QLabel *LMT;
    QCheckBox *chPasep;
    QCheckBox *chFundeb;
    // It stays null where the state has no such option, so it has to be tested before use.
    QCheckBox *m_court = nullptr; // chRO, chPR or chMA; in other states there is none
    QCheckBox *chResumo;
    QWidget *pnlConsolidado;
    QLabel *Memo1;
    bool m_consolidated = false;
    // It has to be filled before the const overrides that need it run.
    PersonnelPage m_page; // of the run
};
