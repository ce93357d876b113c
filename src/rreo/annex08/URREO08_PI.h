#pragma once

#include "annex/form/AnnexForm.h"

class QLineEdit;

// Revenue and expense of education by the source of the money, as the court of Piauí wants it.
class TFrmRREO08_PI final : public AnnexForm
{
    Q_OBJECT
public:
    explicit TFrmRREO08_PI(Tdm &dm, QWidget *parent = nullptr);

protected:
    Computation computation(const AnnexRun &run) override;
    Report report(const AnnexRun &run, const Tables &tables) const override;
    QString periodLabel(const RunPeriod &period) const override;

private:
    QLineEdit *CAlinha41;  // the group of an application code
    QLineEdit *CAlinha41A; // and the code
};
