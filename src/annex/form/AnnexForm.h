#pragma once

#include "annex/form/account_lines.h"
#include "annex/form/annex_description.h"
#include "annex/form/period_picker.h"
#include "annex/run/annex_run.h"
#include "frame/data/BaseDados.h"
#include "frame/dialogs/TForm.h"

class Choice;
class QCheckBox;
class QPushButton;

// The form from which an annex is run. It alone waits for the computation, stores the results, shows the
// preview, writes the outputs and reports errors; an annex says what it computes and how its page reads.
//
// Menus and export drivers run it alike: create it, set the public members, show it modally, read Tag.
class AnnexForm : public TForm
{
    Q_OBJECT
public:
    // 0: the user chooses. 1: for the Treasury's workbook or the court of Mato Grosso do Sul, with everything
    // locked. 2: the same by semester, or for the court of Rondônia; a completed run closes the form. Becomes
    // 33 when the form is closed other than by a completed run.
    int Tag = 0;
    int varMes = -1; // with Tag 1 or 2: the place in the list of periods, from 0; -1 leaves it
    std::optional<RunPeriod::Kind> periodKind; // with Tag 1 or 2; nothing: what Tag says
    int Labckms = 0;                           // 1 hides the check box of Mato Grosso do Sul
    bool FecharForm = false;                   // with Tag 1: print when shown, then close
    QString CaminhoPlanilha;                   // the Treasury's workbook to fill; empty: none

    QString courtWorkbook;        // of the audit court of Maranhão, as the menu keeps it; empty: none
    bool above50Thousand = false; // inhabitants, for the same court

    QString place;                 // of the run in a series of annexes; the user sees it while it computes
    std::optional<bool> publishes; // on the transparency portal; nothing: the user is asked

    // Whether the last run since the form was made has completed. One that was refused before it began leaves
    // the result of the run before as it is, and doesn't count; one whose workbook takes no amounts has not.
    bool hasCompleted() const { return m_completed; }
    // Whether the user ended the last run while he waited for it.
    bool wasCancelled() const { return m_cancelled; }
    // The PDF that the last completed run wrote.
    const QString &pdfPath() const { return m_pdf; }

protected:
    AnnexForm(Tdm &dm, AnnexDescription description, QWidget *parent);

    Tdm &dm() const { return m_dm; }
    const QString &state() const { return m_state; }

    // What an annex adds of its own stands above the options that all have.
    void addPart(QWidget *part);
    // In other states than these the option is off and hidden.
    QCheckBox *addOption(const QString &name, const QString &caption, const QStringList &states = {});
    QPushButton *addButton(const QString &name, const QString &caption, const std::function<void()> &clicked);
    // "Contas", with which the user chooses the accounts that the lines sum.
    void addAccountsButton(const std::vector<AccountLine> &lines);

    // Nothing when none is chosen; the user has been told.
    std::optional<RunPeriod> chosenPeriod();

    // The user chose another period, or another kind of periods.
    virtual void periodChanged();
    const PeriodPicker &periods() const { return *m_period; }
    // An annex that has to ask first how to print lets its own buttons do it.
    void letPrint(bool allowed);
    // An annex that prints in several ways has a button for each, in place of the one for all.
    QPushButton *addPrintButton(const QString &name, const QString &caption,
                                const std::function<void()> &choose);
    void print();

    // Whose amounts a run of that period counts, as in AnnexRun.
    QString entityOf(const RunPeriod &period) const;
    // An annex that lets the user choose says more than the main window knows.
    virtual QString countedEntity(const RunPeriod &period) const;

    // Stores what is typed in the form itself and outlasts it, where that changed: before a run reads it, and
    // when the form closes. Throws when it could not.
    virtual void storeTyped() {}
    bool keepTyped(); // false when it is not stored; the user knows why

    // What to compute for the run. Called before it begins, on the window's thread: what has to be asked is
    // asked here, and Abort ends the run before anything changed.
    virtual Computation computation(const AnnexRun &run) = 0;
    // What was computed, before any of it is stored: the annex adds what follows from stored tables and tells
    // the user what to know. Abort ends the run.
    virtual void review(const AnnexRun & /*run*/, AnnexResult & /*result*/) {}
    // The tables of the computation in the unit of the page.
    virtual Report report(const AnnexRun &run, const Tables &tables) const = 0;
    // What the preview shows, where that is not what is published.
    virtual Report preview(const AnnexRun &run, const Tables &tables) const;
    // What the page says of the period: "PERIODO: Janeiro a Abril 2016/BIMESTRE  Março - Abril".
    virtual QString periodLabel(const RunPeriod &period) const;

    // An unattended run for an export shows all that the annex can; the user cannot change it.
    virtual void prepareForExport() {}

    // Readers besides the PDF and the portal; they get the tables in R$ 1. What an annex does not write it
    // leaves alone. Workbooks are filled on another thread; `atRow` shows the user how far that is.
    using AtRow = std::function<void(int row)>;
    virtual void fillTreasuryWorkbook(const AnnexRun & /*run*/, const Tables & /*tables*/,
                                      const QString & /*path*/, const AtRow & /*atRow*/) const
    {
    }
    virtual void fillCourtWorkbook(const AnnexRun & /*run*/, const Tables & /*tables*/,
                                   const QString & /*path*/, const AtRow & /*atRow*/) const
    {
    }
    // Whether the court of Maranhão takes such a run. Where it takes others, the user is told.
    virtual bool courtTakes(const AnnexRun & /*run*/) const { return true; }
    virtual QStringList publicationRecords(const AnnexRun & /*run*/, const Tables & /*tables*/) const
    {
        return {};
    }

    void showEvent(QShowEvent *event) override;
    void done(int result) override;

private:
    void build();
    void prepare();
    void orderFocus();
    // A text that is no amount would be stored as 0.
    void checkAndStoreTyped();

    bool runAnnex();
    AnnexRun describe(const RunPeriod &period);
    AnnexResult calculate(const Computation &compute);
    bool deliver(const AnnexRun &run, const Tables &stored, const Report &page);
    void publish(const AnnexRun &run);
    bool isPublished(const RunPeriod &period) const;
    void setReady(const AnnexRun &run, bool ready);
    // The entity's option for what ends in December. A run takes it as the check box showed it.
    bool takesCommittedAsLiquidated();
    QString number() const; // "02"

    Tdm &m_dm;
    AnnexDescription m_annex;
    QString m_state;
    QString m_pdf;
    std::optional<bool> m_committedAsLiquidated; // once it was asked for
    bool m_prepared = false;
    bool m_completed = false;
    bool m_cancelled = false;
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
