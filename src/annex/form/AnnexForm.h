#pragma once

#include "annex/form/period_picker.h"
#include "annex/run/annex_run.h"
#include "export/tce_ms/TDMMS.h"
#include "frame/data/BaseDados.h"
#include "frame/dialogs/TForm.h"
#include "platform/base/progress.h"

class Choice;
class QCheckBox;
class QPushButton;

// What distinguishes one annex from another before anything is computed.
struct AnnexDescription
{
    QString family; // "RREO"
    int number = 0;
    QString roman;       // "I"
    QString subject;     // title of the form
    QString publishedAs; // title on the transparency portal
    bool publishesBimestersOnly = false;
    QString publisherFile = {}; // for the publisher of text files, who numbers the annexes as they once were
    QString courtLayout = {};   // offered in Piauí beside the Treasury's own, as "ANEXO 25 TCE-PI"
    bool TDMMS::*ready = nullptr;        // the annex in the file of the court of Mato Grosso do Sul
    PeriodChoice otherPeriods = {};      // besides bimesters, where the state has them
    QString neverCommittedAsPaidIn = {}; // a state
};

// The form from which an annex is run. It alone waits for the computation, stores the results, shows the
// preview, writes the outputs and reports errors; an annex says what it computes and how its page reads.
//
// Menus and export drivers run it alike: create it, set the public members, show it modally, read Tag.
class AnnexForm : public TForm
{
    Q_OBJECT
public:
    // 0: the user chooses. 1: for the Treasury's workbook or the court of Mato Grosso do Sul, with everything
    // locked. 2: for the court of Rondônia; a completed run closes the form. Becomes 33 when the form is
    // closed other than by a completed run.
    int Tag = 0;
    int varMes = -1;         // with Tag 1 or 2: the bimester, from 0; -1 leaves what combomes shows
    int Labckms = 0;         // 1 hides the check box of Mato Grosso do Sul
    bool FecharForm = false; // with Tag 1: print when shown, then close
    QString CaminhoPlanilha; // the Treasury's workbook to fill; empty: none

    QString courtWorkbook; // of the audit court of Maranhão, as the menu keeps it; empty: none

    // The PDF that the last completed run wrote.
    const QString &pdfPath() const { return m_pdf; }

protected:
    AnnexForm(Tdm &dm, AnnexDescription description, QWidget *parent);

    // Adds an option of the annex's own above the ones that all have.
    QCheckBox *addOption(const QString &name, const QString &caption);

    // What to compute for the run, everything taken by value: it works on another thread.
    using Computation = std::function<AnnexTables(Connection &, Progress &)>;
    virtual Computation computation(const AnnexRun &run) const = 0;
    virtual Report report(const AnnexRun &run, const AnnexTables &tables) const = 0;
    // What the preview shows, where that is not what is published.
    virtual Report preview(const AnnexRun &run, const AnnexTables &tables) const;
    // What the page says of the period: "PERIODO: Janeiro a Abril 2016/BIMESTRE  Março - Abril".
    virtual QString periodLabel(const RunPeriod &period) const;

    // An unattended run for an export shows all that the annex can; the user cannot change it.
    virtual void prepareForExport() {}

    // Readers besides the PDF and the portal. What an annex does not write it leaves alone. Workbooks are
    // filled on another thread; `atRow` shows the user how far that is.
    using AtRow = std::function<void(int row)>;
    virtual void fillTreasuryWorkbook(const AnnexRun & /*run*/, const AnnexTables & /*tables*/,
                                      const QString & /*path*/, const AtRow & /*atRow*/) const
    {
    }
    virtual void fillCourtWorkbook(const AnnexRun & /*run*/, const AnnexTables & /*tables*/,
                                   const QString & /*path*/, const AtRow & /*atRow*/) const
    {
    }
    virtual QStringList publicationRecords(const AnnexRun & /*run*/, const AnnexTables & /*tables*/) const
    {
        return {};
    }

    void showEvent(QShowEvent *event) override;
    void done(int result) override;

private:
    void build();
    void prepare();
    void orderFocus();
    void offerCommittedAsPaid();

    void BtnImprimirClick();
    bool runAnnex();
    AnnexRun describe(const RunPeriod &period);
    AnnexTables calculate(const AnnexRun &run);
    void deliver(const AnnexRun &run, const AnnexTables &tables);
    void setReady(bool ready);
    QString number() const; // "02"

    Tdm &m_dm;
    AnnexDescription m_annex;
    QString m_state;
    QString m_pdf;
    bool m_prepared = false;
    bool m_closedByRun = false;

    PeriodPicker *m_period;
    Choice *grunid;
    Choice *RG;
    QWidget *m_options;
    QCheckBox *ImpErrata;
    QCheckBox *chValor;
    QCheckBox *ckms;
    QPushButton *BtnImprimir;
};
