/*
 * Adds to AnnexForm what the debt annex needs of its own: a revenue box, a pension fund link, the
 * computation of its tables and the outputs made from them.
 */
#pragma once

#include "annex/form/AnnexForm.h"

class PreviousRclBox;
class QLineEdit;

// RGF annex 2, the consolidated debt.
class TFrmRGF02 final : public AnnexForm
{
    Q_OBJECT
public:
    explicit TFrmRGF02(Tdm &dm, QWidget *parent = nullptr);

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
    QWidget *pensionLinkBox();
    QString pensionLink() const;

    PreviousRclBox *grpRCL;
    // Group and code of the fund link, at most three characters each; pensionLink() joins them in
    // this order.
    QLineEdit *VINGRUPO;
    QLineEdit *VINCODIGO;
};
