/*
 * The form that ties the two report pages to the target folder, the typed data and the progress
 * bars. Each page's signals are wired in page() to the work on that same page, while the buttons
 * in the footer act on whichever page is in front. During a run lock() disables all but the cancel
 * button, which then asks for a stop where it otherwise closes the form. The folder is read from
 * the settings at the start and written back when the form is done.
 */
#include "export/sigap/form/USIGAP_RO_2015.h"

#include "export/sigap/typed/typed_forms.h"
#include "frame/config/installation.h"
#include "frame/data/entity_kind.h"
#include "platform/ui/form_parts.h"

#include <QFileDialog>
#include <QLineEdit>
#include <QProgressBar>
#include <QPushButton>
#include <QTabWidget>
#include <QVBoxLayout>

using namespace Qt::StringLiterals;

namespace {

const QString settingsSection = u"TCEROXML"_s;
const QString folderKey = u"LRFLOCAL"_s;

// The choice of this installation, or else what the suite's other programs have chosen.
QString storedFolder()
{
    const QString own = stnIni().read(settingsSection, folderKey).trimmed();
    return own.isEmpty() ? installationIni().read(settingsSection, folderKey) : own;
}

} // namespace

// The folder row and the footer are kept as members because lock() has to disable them as a whole.
// The cancel button is put beside the footer and not into it, so that it still works while the
// rest is locked.
TFrmSigapRO2015::TFrmSigapRO2015(Tdm &dm, QWidget *parent)
    : TForm(u"LRF SIGAP - RO"_s, parent)
    , m_dm(dm)
    , EntidadeCamara(isLegislativeInMenus(dm.Conexao(), dm.ENTIDADE_SELECIONADA))
    , EdtLocal(named<QLineEdit>(u"EdtLocal"_s, storedFolder()))
    , RzPageSIGAP(named<QTabWidget>(u"RzPageSIGAP"_s))
    , LblArqRREO(named<QLabel>(u"LblArqRREO"_s, u"Status"_s))
    , prgStatus(named<QProgressBar>(u"prgStatus"_s))
    , prgGeral(named<QProgressBar>(u"prgGeral"_s))
    , btncancel(named<QPushButton>(u"btncancel"_s, u"&Fechar"_s))
{
    setObjectName(u"FrmSigapRO2015"_s);
    RzPageSIGAP->addTab(page(SigapPage::RREO), u"&RREO"_s);
    RzPageSIGAP->addTab(page(SigapPage::RGF), u"R&GF"_s);
    m_folder = folderRow();
    m_footer = footer();

    auto *last = new QHBoxLayout;
    last->addWidget(m_footer);
    last->addStretch();
    last->addWidget(btncancel);
    // Buttons in a dialog react to Enter unless told otherwise; here and in the other rows this is
    // turned off, so that Enter in the folder field doesn't set one off.
    btncancel->setAutoDefault(false);
    setCancelButton(btncancel);
    connect(btncancel, &QPushButton::clicked, this, &TFrmSigapRO2015::reject);

    auto *layout = new QVBoxLayout(this);
    layout->addWidget(heading(u"LRF SIGAP - RO [2015]"_s, 1.4));
    layout->addWidget(new QLabel(u"versão atualizada com o layout de 25/05/2015"_s));
    layout->addWidget(m_folder);
    layout->addWidget(RzPageSIGAP, 1);
    layout->addWidget(statusPart());
    layout->addLayout(last);
}

QWidget *TFrmSigapRO2015::folderRow()
{
    auto *label = new QLabel(u"Pas&ta onde os arquivos serão gerados"_s);
    label->setBuddy(EdtLocal);
    EdtLocal->setMinimumWidth(420);
    auto *sb = named<QPushButton>(u"sb"_s, u"..."_s);
    sb->setAccessibleName(u"Escolher a pasta"_s);
    sb->setAutoDefault(false);
    connect(sb, &QPushButton::clicked, this, &TFrmSigapRO2015::chooseFolder);

    auto *row = named<QWidget>(u"PnlLocal"_s);
    auto *grid = new QGridLayout(row);
    grid->setContentsMargins({});
    grid->addWidget(label, 0, 0);
    grid->addWidget(EdtLocal, 1, 0);
    grid->addWidget(sb, 1, 1);
    return row;
}

QWidget *TFrmSigapRO2015::statusPart()
{
    auto *part = new QWidget;
    auto *layout = new QVBoxLayout(part);
    layout->setContentsMargins({});
    layout->addWidget(LblArqRREO);
    layout->addWidget(prgStatus);
    layout->addWidget(new QLabel(u"Status Geral"_s));
    layout->addWidget(prgGeral);
    for (QProgressBar *bar : {prgStatus, prgGeral}) {
        bar->setTextVisible(false);
        bar->setFixedHeight(12);
        bar->setValue(0);
    }
    return part;
}

// Each button reads the page in front when it is clicked, not when it is built, so the typed data
// is opened for the last day of the period shown there.
QWidget *TFrmSigapRO2015::footer()
{
    auto *buttons = new QWidget;
    auto *layout = new QHBoxLayout(buttons);
    layout->setContentsMargins({});
    const auto add = [&](const QString &name, const QString &caption, auto openForm) {
        auto *button = named<QPushButton>(name, caption);
        button->setAutoDefault(false);
        connect(button, &QPushButton::clicked, this, [this, openForm] {
            // The cast holds as long as the tabs contain nothing but SigapPage; a tab of another
            // type would break it.
            const auto *page = static_cast<SigapPage *>(RzPageSIGAP->currentWidget());
            openForm(m_dm.store, {courtCode(), page->period().last}, this);
        });
        layout->addWidget(button);
        return button;
    };
    add(u"BtnPublicidade"_s, u"&Publicidade"_s, typePublications);
    add(u"BtnProjecao"_s, u"Proj. &Atuarial"_s, typeProjections);
    // By now the button has a parent through the layout, so making it visible doesn't open it as a
    // window of its own. It is built for every entity and shown only for a chamber.
    add(u"btnCamera"_s, u"Gastos &Câmara"_s, typeChamberSpending)->setVisible(EntidadeCamara);
    return buttons;
}

SigapPage *TFrmSigapRO2015::page(SigapPage::Report report)
{
    auto *page = new SigapPage(report, m_dm.cdsCabRel().MEXER.toInt());
    // The page has sent its first periodChanged from its constructor, before the connection below
    // exists. Without this call the buttons would show nothing as ready until the user picks
    // another period.
    showReady(*page);
    connect(page, &SigapPage::periodChanged, this, [this, page] { showReady(*page); });
    connect(page, &SigapPage::annexChosen, this, [this, page](int annex) { runAnnexOf(*page, annex); });
    connect(page, &SigapPage::filesWanted, this, [this, page] { generate(*page); });
    connect(page, &SigapPage::removalWanted, this, [this, page] { removeCopies(*page); });
    return page;
}

// A cancelled dialog returns an empty text and leaves the field as it was. A chosen folder gets a
// slash at its end. What is written here is the setting shared with the other programs; the form's
// own is written by keepFolder.
void TFrmSigapRO2015::chooseFolder()
{
    const QString folder =
        QFileDialog::getExistingDirectory(this, u"Selecione onde o Arquivo será Gerado"_s, EdtLocal->text());
    if (!folder.isEmpty())
        EdtLocal->setText(folder + u'/');
    installationIni().write(settingsSection, folderKey, EdtLocal->text());
}

// Called with true before a run and with false after it. Both calls clear m_cancelled, so whoever
// needs to know whether the user has stopped the run must look before unlocking. The bars and the
// status text go back to their start each time as well.
void TFrmSigapRO2015::lock(bool locked)
{
    m_writing = locked;
    m_cancelled = false;
    for (QWidget *part : {m_folder, static_cast<QWidget *>(RzPageSIGAP), m_footer})
        part->setEnabled(!locked);
    btncancel->setText(locked ? u"&Cancelar"_s : u"&Fechar"_s);
    for (QProgressBar *bar : {prgStatus, prgGeral})
        bar->reset();
    LblArqRREO->setText(u"Status"_s);
}

// Stores the field as it stands. If it is empty, storedFolder falls back to the shared setting the
// next time.
void TFrmSigapRO2015::keepFolder() const
{
    stnIni().write(settingsSection, folderKey, EdtLocal->text());
}

// While files are being written this only raises the flag and the form stays open; the running
// work has to look at the flag and end by itself. Otherwise the form closes as usual.
void TFrmSigapRO2015::reject()
{
    if (m_writing)
        m_cancelled = true;
    else
        TForm::reject();
}

// The folder is stored before the form ends, whatever the result. A reject during a run doesn't
// get here, so it stores nothing.
void TFrmSigapRO2015::done(int result)
{
    keepFolder();
    TForm::done(result);
}
