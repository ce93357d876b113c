#pragma once

#include "export/sigap/form/SigapPage.h"
#include "frame/data/BaseDados.h"
#include "frame/dialogs/TForm.h"

class QLabel;
class QLineEdit;
class QProgressBar;
class QTabWidget;

// Makes the files for the court of Rondônia: shows which annexes have run for a period, runs the others,
// takes what has to be typed, and writes a file for each.
class TFrmSigapRO2015 final : public TForm
{
    Q_OBJECT
public:
    explicit TFrmSigapRO2015(Tdm &dm, QWidget *parent = nullptr);

    void reject() override; // while files are written: ends that after the current one
    void done(int result) override;

private:
    struct Wanted
    {
        QString caption; // "Anexo I", "Publicidade.xml"
        SigapFile file;
    };
    struct Made
    {
        std::map<QString, QByteArray> files; // by their names, "RREOBalancoOrcamentario.xml"
        QStringList failed;                  // the names of the others, and why
    };

    QWidget *folderRow();
    QWidget *statusPart();
    QWidget *footer();
    SigapPage *page(SigapPage::Report report);

    void chooseFolder();
    void keepFolder() const;
    ResultOf wanted(const RunPeriod &period) const; // what the files are of
    void showReady(SigapPage &page);
    bool VerificaCM(const SigapPage &page) const; // whether the entity makes the report; if not, it is told
    void runAnnexOf(SigapPage &page, std::size_t annex);
    void removeCopies(SigapPage &page);

    void generate(const SigapPage &page);
    int courtCode();
    std::vector<Wanted> wantedFiles(const SigapPage &page) const;
    QStringList lackingAnnexes(const SigapPage &page) const;
    void write(const SigapPage &page, const std::vector<Wanted> &files, int code);
    std::optional<Made> make(const std::vector<Wanted> &files, const SigapRun &run);
    QByteArray contentsOf(const SigapFile &file, const SigapRun &run);
    void lock(bool locked);

    Tdm &m_dm;
    bool EntidadeCamara;
    bool m_writing = false;
    bool m_cancelled = false;

    QLineEdit *EdtLocal;
    QWidget *m_folder;
    QTabWidget *RzPageSIGAP;
    QWidget *m_footer;
    QLabel *LblArqRREO;
    QProgressBar *prgStatus;
    QProgressBar *prgGeral;
    QPushButton *btncancel;
};
