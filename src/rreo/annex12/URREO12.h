/*
 * Declares the form that both editions of the health statement share. The public constructor sets
 * up the Treasury's edition; a subclass passes its own description and edition to the protected
 * one. The overrides plug the health computation and its outputs into AnnexForm.
 */
#pragma once

#include "annex/form/AnnexForm.h"
#include "rreo/annex12/health.h"

class QLineEdit;

// RREO annex 12, the town's own expense on health.
class TFrmRREO12 : public AnnexForm
{
    Q_OBJECT
public:
    explicit TFrmRREO12(Tdm &dm, QWidget *parent = nullptr);

protected:
    // The edition decides whether chFPM is shown, which rules computeHealth follows and whether
    // publication records are written.
    TFrmRREO12(Tdm &dm, AnnexDescription description, HealthEdition edition, QWidget *parent);

    Computation computation(const AnnexRun &run) override;
    Report report(const AnnexRun &run, const Tables &tables) const override;
    QString periodLabel(const RunPeriod &period) const override;
    void periodChanged() override;
    void keyPressEvent(QKeyEvent *event) override;
    void fillCourtWorkbook(const AnnexRun &run, const Tables &tables, const QString &path,
                           const AtRow &atRow) const override;
    QStringList publicationRecords(const AnnexRun &run, const Tables &tables) const override;

private:
    QWidget *buildSusLink();
    void readSusLink();
    void storeSusLink();
    FundPrefix typedSusLink() const;
    void lookUpSusLink();
    void checkSusGroup();
    void letTypeSusLink(); // where no list takes its place

    QString listsName() const; // of the kind of period that is shown
    void editLists();

    const HealthEdition m_edition;
    QCheckBox *chINTRA;
    QCheckBox *ChPercentual;
    QCheckBox *chFPM;
    QLineEdit *editvincpre;
    QLineEdit *editvinccod;
    QLabel *m_susNames;
    QPushButton *btnconsultaPre;
    // What the database held when last read or written here. While it is empty, no typed link
    // equals it.
    std::optional<FundPrefix> m_storedSusLink;
};
