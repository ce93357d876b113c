#pragma once

#include "annex/menu/not_applicable_page.h"
#include "frame/dialogs/TForm.h"

class AnnexForm;
class AnnexList;
class QGroupBox;
class QLineEdit;
class Tdm;

struct AnnexEntry
{
    QStringView number;
    QStringView annex;
    QStringView statement;
    QStringView form;
    std::optional<NotApplicable> forChambers = {}; // printed there in place of the form
};

struct AnnexMenuTexts
{
    QString caption;
    QString report;
    QString part;
    QString workbookKey; // where corfoco.ini keeps the path of the workbook of MA's audit court
};

// The form from which the annexes of a report are reached.
//
// Above the list, two states have a path: in MA that of the court's workbook, in PE the folder of the files
// for the outside publisher.
class AnnexMenu : public TForm
{
    Q_OBJECT
public:
    AnnexMenu(Tdm &dm, AnnexMenuTexts texts, std::vector<AnnexEntry> annexes, QWidget *parent);

protected:
    void addBesideWorkbook(QWidget *option); // of the court of MA; elsewhere it is hidden
    // Gives an annex what is set in the menu, before it is shown.
    virtual void prepare(AnnexForm &annex) const;

private:
    QString path() const; // that the box shows
    QWidget *titleStrip(const QString &ordinance);
    QWidget *pathStrip();
    void showPath();
    void pickPath();
    void pickFolder();
    void pickWorkbook();
    bool asksForWorkbook() const;
    bool asksForFolder() const; // of the outside publisher
    void keepPath();
    void choose(int annex);
    void open(const AnnexEntry &entry);

    Tdm &m_dm;
    const AnnexMenuTexts m_texts;
    const std::vector<AnnexEntry> m_annexes;
    QWidget *pnlVisXLS;
    QGroupBox *RzGroupArq;
    QLineEdit *Edit1;
    AnnexList *ListView1;
};
