/*
 * Lets the user walk a folder tree and pick, make or remove a folder. The tree's current item
 * drives it: a change of item writes the path to the label in the status bar, and the buttons'
 * methods read the folder from that label. choose() hands it over in DiretorioSelecionado and
 * accepts, while leave() empties that and rejects.
 */
#include "frame/dialogs/TfrmOpenDiretorio.h"

#include "platform/base/messages.h"
#include "platform/files/folders.h"
#include "platform/ui/form_parts.h"

#include <QDir>
#include <QFileSystemModel>
#include <QHeaderView>
#include <QInputDialog>
#include <QLabel>
#include <QPushButton>
#include <QStatusBar>
#include <QTreeView>
#include <QVBoxLayout>

using namespace Qt::StringLiterals;

namespace {

void refuse(const QString &reason)
{
    messages().ask({.text = reason, .icon = Icon::Warning});
}

} // namespace

TfrmOpenDiretorio::TfrmOpenDiretorio(QWidget *parent)
    : TForm(u"Selecione o Diretório"_s, parent)
    , m_folders(new QFileSystemModel(this))
    , RzShellTree1(named<QTreeView>(u"RzShellTree1"_s))
    , m_path(new QLabel)
{
    setObjectName(u"frmOpenDiretorio"_s);
    m_folders->setFilter(QDir::Dirs | QDir::Drives | QDir::NoDotAndDotDot);
    // The model reads nothing from the disk before a root path is set.
    m_folders->setRootPath({});
    RzShellTree1->setAccessibleName(windowTitle());
    RzShellTree1->setModel(m_folders);
    RzShellTree1->header()->hide();
    // Column 0 holds the names; size, type and date follow it and are of no use for picking a
    // folder.
    for (int column = 1; column < m_folders->columnCount(); ++column)
        RzShellTree1->hideColumn(column);

    QPushButton *create = named<QPushButton>(u"BitNovaPasta"_s, u"&Nova Pasta"_s);
    QPushButton *remove = named<QPushButton>(u"BitDeletePasta"_s, u"&Deletar Pasta"_s);
    QPushButton *accept = named<QPushButton>(u"BitOk"_s, u"&Selecionar"_s);
    QPushButton *cancel = named<QPushButton>(u"BitCancelar"_s, u"Sai&r"_s);
    accept->setDefault(true);
    setCancelButton(cancel);
    connect(create, &QPushButton::clicked, this, &TfrmOpenDiretorio::makeFolder);
    connect(remove, &QPushButton::clicked, this, &TfrmOpenDiretorio::removeFolder);
    connect(accept, &QPushButton::clicked, this, &TfrmOpenDiretorio::choose);
    connect(cancel, &QPushButton::clicked, this, &TfrmOpenDiretorio::leave);

    auto *statusBar = named<QStatusBar>(u"RzStatusBar1"_s);
    statusBar->setSizeGripEnabled(false);
    statusBar->addWidget(m_path, 1);

    auto *top = new QHBoxLayout;
    top->addWidget(create);
    top->addWidget(remove);
    top->addStretch();
    auto *bottom = new QHBoxLayout;
    bottom->addStretch();
    bottom->addWidget(accept);
    bottom->addWidget(cancel);
    auto *layout = new QVBoxLayout(this);
    layout->addLayout(top);
    layout->addWidget(RzShellTree1, 1);
    layout->addLayout(bottom);
    layout->addWidget(statusBar);
    resize(452, 389);

    // Connected before showFolder() is called below, whose change of the current item fills the
    // label for the first time.
    connect(RzShellTree1->selectionModel(), &QItemSelectionModel::currentChanged, this,
            [this](const QModelIndex &current) {
                const QString path = QDir::toNativeSeparators(m_folders->filePath(current));
                // The label ends in exactly one added separator at most: /srv/data becomes
                // /srv/data/, while a drive's root has its own already.
                m_path->setText(path.endsWith(QDir::separator()) ? path : path + QDir::separator());
            });
    showFolder(QDir::homePath());
    RzShellTree1->setFocus();
}

void TfrmOpenDiretorio::showFolder(const QString &path)
{
    const QModelIndex folder = m_folders->index(path);
    RzShellTree1->setCurrentIndex(folder);
    RzShellTree1->expand(folder);
    RzShellTree1->scrollTo(folder);
}

void TfrmOpenDiretorio::choose()
{
    const QString path = m_path->text();
    // Without a current item the path is empty and the label holds a lone separator, which is
    // refused. The root folder on Unix reads the same and is refused with it.
    if (path == QDir::separator() || !DiretorioExiste(path)) {
        refuse(u"Diretório Selecionado Não Existe ou Caminho Inválido!"_s);
        return;
    }
    // Set before accept(), so the caller finds it as soon as exec() returns.
    DiretorioSelecionado = path;
    accept();
}

void TfrmOpenDiretorio::leave()
{
    // The object may hold a folder from an earlier use; empty tells the caller that none was
    // chosen.
    DiretorioSelecionado.clear();
    reject();
}

// A new folder becomes the current one through showFolder(), so the select button takes it without
// another click.
void TfrmOpenDiretorio::makeFolder()
{
    bool named = false;
    const QString name = QInputDialog::getText(this, u"Nova Pasta"_s, u"Digite o Nome:"_s, QLineEdit::Normal,
                                               u"Nova Pasta"_s, &named);
    // Cancelling and a name of blanks both end here, without a message.
    if (!named || name.trimmed().isEmpty())
        return;
    // The name can be appended as it is because the label ends in a separator: /srv/data/ and Nova
    // give /srv/data/Nova.
    const QString path = m_path->text() + name.trimmed();
    if (DiretorioExiste(path))
        refuse(u"Diretório Já Existe!"_s);
    else if (CriaDiretorio(path))
        showFolder(path);
    else
        refuse(u"Não foi possível criar o diretório!"_s);
}

void TfrmOpenDiretorio::removeFolder()
{
    const QString path = m_path->text();
    if (!DiretorioExiste(path)) {
        refuse(u"Diretório Selecionado Não Existe ou Caminho Inválido!"_s);
        return;
    }
    QDir().rmdir(path); // the system leaves a folder that holds anything
}
