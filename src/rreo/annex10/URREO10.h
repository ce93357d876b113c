/*
 * Declares the window of annex 10. Storing what was typed and preparing a computation may change
 * the form, while report, label and exports are const and work from the run and the tables they
 * are given.
 */
#pragma once

#include "annex/form/AnnexForm.h"
#include "rreo/annex10/projection.h"

class TEvDateEdit;
class TEvNumEdit;

// RREO annex 10, the projection of the pension system. Nothing of it stands in the books: the accountant
// types it.
class TFrmRREO10 final : public AnnexForm
{
    Q_OBJECT
public:
    explicit TFrmRREO10(Tdm &dm, QWidget *parent = nullptr);

protected:
    void storeTyped() override;
    Computation computation(const AnnexRun &run) override;
    Report report(const AnnexRun &run, const Tables &tables) const override;
    QString periodLabel(const RunPeriod &period) const override;
    void fillTreasuryWorkbook(const AnnexRun &run, const Tables &tables, const QString &path,
                              const AtRow &atRow) const override;
    void fillCourtWorkbook(const AnnexRun &run, const Tables &tables, const QString &path,
                           const AtRow &atRow) const override;
    QStringList publicationRecords(const AnnexRun &run, const Tables &tables) const override;

private:
    void addFields();
    void typeProjection();

    // Const, so one form serves a single exercise as long as it lives.
    const int m_exercise;
    projection::Evaluation m_stored;
    bool m_projectionSeen = false;
    // Neither pointer has an initializer, so both must be set before anything reads them.
    TEvDateEdit *EvDateEdit1;
    TEvNumEdit *EvNumEdit1;
};
