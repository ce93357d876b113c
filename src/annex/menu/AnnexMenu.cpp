/*
 * Shows the annexes of a report and opens the one that is chosen. Construction builds the strip
 * with the path, fills it according to the state of the entity and adds one row for each entry, in
 * the same order, so that a row's number is also the index of its entry. A choice first stores the
 * path and refreshes PODER_LEGISLATIVO in the shared Tdm, then ticks the row, and then either
 * prints a substitute page or opens the form by its name. The path reaches the forms through the
 * INI file and through prepare().
 */
#include "annex/menu/AnnexMenu.h"

#include "annex/form/AnnexForm.h"
#include "annex/menu/AnnexList.h"
#include "frame/config/installation.h"
#include "frame/data/BaseDados.h"
#include "frame/data/entity_kind.h"
#include "frame/data/parameters.h"
#include "frame/dialogs/ShowModalFundo.h"
#include "frame/dialogs/TfrmOpenDiretorio.h"
#include "frame/navigation/open_form.h"
#include "frame/printing/printing.h"
#include "platform/ui/form_parts.h"

#include <QDir>
#include <QFileDialog>
#include <QGroupBox>
#include <QLabel>
#include <QLineEdit>
#include <QPushButton>
#include <QVBoxLayout>

using namespace Qt::StringLiterals;

namespace {

const QString nothingChosen = u"C:\\"_s; // what the path's box shows at first

} // namespace

// The base reads the caption before the texts are moved into the member. pathStrip() runs while
// pnlVisXLS is initialised and also sets RzGroupArq and Edit1, which are declared after it: an
// initialiser on either of them would run later and overwrite its pointer.
AnnexMenu::AnnexMenu(Tdm &dm, AnnexMenuTexts texts, std::vector<AnnexEntry> annexes, QWidget *parent)
    : TForm(texts.caption, parent)
    , m_dm(dm)
    , m_texts(std::move(texts))
    , m_annexes(std::move(annexes))
    , pnlVisXLS(pathStrip())
    , ListView1(named<AnnexList>(u"ListView1"_s))
{
    showPath();
    dm.GERANDO_SIGAP = false;

    for (const AnnexEntry &entry : m_annexes)
        ListView1->addAnnex(entry.number.toString(), entry.annex.toString(), entry.statement.toString());
    connect(ListView1, &AnnexList::chosen, this, &AnnexMenu::choose);

    auto *BitFechar = named<QPushButton>(u"BitFechar"_s, u"Fechar"_s);
    connect(BitFechar, &QPushButton::clicked, this, &AnnexMenu::close);
    setCancelButton(BitFechar);

    auto *layout = new QVBoxLayout(this);
    layout->addWidget(titleStrip(dm.PORTARIA_NUMERO));
    layout->addWidget(pnlVisXLS);
    layout->addWidget(ListView1, 1);
    layout->addWidget(BitFechar, 0, Qt::AlignRight);
    ListView1->setFocus();
}

QWidget *AnnexMenu::titleStrip(const QString &ordinance)
{
    auto *pnlTitulo = named<QWidget>(u"pnlTitulo"_s);
    auto *TIT = named<QLabel>(u"TIT"_s, u"Anexos da Portaria %1 - STN"_s.arg(ordinance));

    auto *layout = new QGridLayout(pnlTitulo);
    layout->setContentsMargins(0, 0, 0, 4);
    layout->addWidget(heading(m_texts.report, 1.4), 0, 0);
    layout->addWidget(new QLabel(m_texts.part), 0, 1, Qt::AlignRight | Qt::AlignBottom);
    layout->addWidget(TIT, 1, 0);
    return pnlTitulo;
}

QWidget *AnnexMenu::pathStrip()
{
    auto *strip = named<QWidget>(u"pnlVisXLS"_s, this);
    RzGroupArq = named<QGroupBox>(u"RzGroupArq"_s);
    Edit1 = named<QLineEdit>(u"Edit1"_s, nothingChosen);
    auto *spArquivo = named<QPushButton>(u"spArquivo"_s, u"..."_s);
    spArquivo->setAccessibleName(u"Escolher"_s);
    connect(spArquivo, &QPushButton::clicked, this, &AnnexMenu::pickPath);

    auto *box = new QHBoxLayout(RzGroupArq);
    box->addWidget(Edit1);
    box->addWidget(spArquivo);
    auto *layout = new QHBoxLayout(strip);
    layout->setContentsMargins({});
    layout->addWidget(RzGroupArq, 1);
    return strip;
}

void AnnexMenu::addBesideWorkbook(QWidget *option)
{
    // The strip is also visible in PE, so the option is hidden by itself and not through the
    // strip.
    pnlVisXLS->layout()->addWidget(option);
    option->setVisible(asksForWorkbook());
}

bool AnnexMenu::asksForWorkbook() const
{
    return m_dm.cdsCabRel().EST == "MA"_L1;
}

bool AnnexMenu::asksForFolder() const
{
    return m_dm.cdsCabRel().EST == "PE"_L1 && reportParameters(m_dm.Conexao()).EXPORTLRF;
}

void AnnexMenu::showPath()
{
    const bool workbook = asksForWorkbook();
    const bool folder = asksForFolder();
    pnlVisXLS->setVisible(workbook || folder);
    if (workbook) {
        RzGroupArq->setTitle(u" Informe o Caminho da Planilha do TCE-MA "_s);
        Edit1->setText(courtWorkbookIni().read(u"PLANILHA"_s, m_texts.workbookKey, path()));
    } else if (folder) {
        RzGroupArq->setTitle(u" Selecione o Diretorio Onde Serão Salvos os Arquivos de Exportação "_s);
        Edit1->setText(installationIni().read(u"EXPORTACAO"_s, u"PUBLICA"_s, path()));
    }
}

QString AnnexMenu::path() const
{
    return Edit1->text();
}

void AnnexMenu::pickPath()
{
    if (asksForFolder())
        pickFolder();
    else
        pickWorkbook();
}

void AnnexMenu::pickFolder()
{
    TfrmOpenDiretorio picker;
    picker.showFolder(path());
    ShowModalFundo(picker);
    // A picker left without a folder, or with one that doesn't exist, leaves the box as it was;
    // the text that is there is stored all the same.
    if (!picker.DiretorioSelecionado.isEmpty() && QDir(picker.DiretorioSelecionado).exists())
        Edit1->setText(picker.DiretorioSelecionado);
    keepPath();
}

void AnnexMenu::pickWorkbook()
{
    // The dialog opens in the folder of the present path: for C:\dados\rreo.xls that is C:\dados.
    const QString file =
        QFileDialog::getOpenFileName(this, {}, QFileInfo(path()).path(), u"Planilhas Excel (*.xls *.XLS)"_s);
    if (file.isEmpty())
        return;
    Edit1->setText(file);
    courtWorkbookIni().write(u"PLANILHA"_s, m_texts.workbookKey, file);
    Edit1->setFocus();
}

// The annexes read the publisher's folder from there. Where nobody is asked for it, the one that the
// installation has set stays.
void AnnexMenu::keepPath()
{
    const bool asked = asksForFolder();
    // isHidden() tells whether the strip itself was hidden, whatever the form around it does. In
    // that case the box still has its first text, so an empty setting becomes C:\. In MA the strip
    // is shown and nobody is asked for a folder, so nothing is written here.
    const bool preset =
        pnlVisXLS->isHidden() && installationIni().read(u"EXPORTACAO"_s, u"PUBLICA"_s).isEmpty();
    if (!asked && !preset)
        return;
    try {
        installationIni().write(u"EXPORTACAO"_s, u"PUBLICA"_s, path());
    } catch (const Error &) {
        // A locked INI file is no reason to refuse an annex that needs no folder.
        if (asked)
            throw;
    }
}

void AnnexMenu::choose(int annex)
{
    // Comes before anything opens, because the annexes read the folder from the INI file. When a
    // folder is asked for and can't be written, the error leaves from here and no annex opens.
    keepPath();
    m_dm.PODER_LEGISLATIVO = isLegislativeInMenus(m_dm.Conexao(), m_dm.ENTIDADE_SELECIONADA);
    // A click beside the rows gives -1: it has stored the path, but there is no entry to tick or
    // to open.
    if (annex < 0)
        return;
    ListView1->tick(annex);
    open(m_annexes[static_cast<std::size_t>(annex)]);
}

void AnnexMenu::open(const AnnexEntry &entry)
{
    // Both must hold: a chamber still gets the form of an entry that has no substitute texts.
    if (m_dm.PODER_LEGISLATIVO && entry.forChambers)
        ImprimeRelatorio(notApplicablePage(m_dm.cdsCabRel(), m_texts.report.toUpper(), *entry.forChambers));
    else
        openFormOverBackdrop(entry.form.toString(),
                             m_texts.caption + u" - "_s + entry.annex.trimmed().toString(),
                             [this](QDialog &form) {
                                 // Forms are created by name and needn't be annexes; those that
                                 // aren't open without being prepared.
                                 if (auto *annex = qobject_cast<AnnexForm *>(&form))
                                     prepare(*annex);
                             });
}

void AnnexMenu::prepare(AnnexForm &annex) const
{
    annex.courtWorkbook = path() == nothingChosen ? QString() : path();
}
