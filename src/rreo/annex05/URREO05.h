/*
 * Declares the form of annex 5, whose computation() yields the tables that the const methods below
 * it turn into the printed report, the two workbooks and the publisher's records.
 */
#pragma once

#include "annex/form/AnnexForm.h"

// RREO annex 5, the nominal result.
class TFrmRREO05 final : public AnnexForm
{
    Q_OBJECT
public:
    explicit TFrmRREO05(Tdm &dm, QWidget *parent = nullptr);

protected:
    Computation computation(const AnnexRun &run) override;
    Report report(const AnnexRun &run, const Tables &tables) const override;
    void fillTreasuryWorkbook(const AnnexRun &run, const Tables &tables, const QString &path,
                              const AtRow &atRow) const override;
    void fillCourtWorkbook(const AnnexRun &run, const Tables &tables, const QString &path,
                           const AtRow &atRow) const override;
    QStringList publicationRecords(const AnnexRun &run, const Tables &tables) const override;

private:
    // A target typed here counts from the next computation(), which reads it anew.
    void typeTarget();
};
