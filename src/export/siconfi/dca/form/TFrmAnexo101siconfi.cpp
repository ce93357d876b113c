/*
 * Builds the window and handles its small actions, while the calculation and the export start from
 * run(). The path of the workbook is shared by several of them: it is read from the installation's
 * settings at the start, written back by keepPath() once it names an existing file, and ticks the
 * export option as soon as it does. The button for the relations first calls requireClosing(),
 * which ends the action with Abort when the year isn't closed.
 */
#include "export/siconfi/dca/form/TFrmAnexo101siconfi.h"

#include "export/siconfi/relations/form/TFRelacionar.h"
#include "frame/config/installation.h"
#include "frame/data/TrataErroBanco.h"
#include "platform/files/paths.h"
#include "platform/ui/form_parts.h"

#include <QCheckBox>
#include <QFileDialog>
#include <QFileInfo>
#include <QGroupBox>
#include <QLineEdit>
#include <QProgressBar>
#include <QPushButton>
#include <QVBoxLayout>

using namespace Qt::StringLiterals;

namespace {

// A folder doesn't count, so a path that is still being typed doesn't tick the option at one of
// its folders.
bool isThere(const QString &path)
{
    return QFileInfo(nativePath(path)).isFile();
}

} // namespace

TFrmAnexo101siconfi::TFrmAnexo101siconfi(Tdm &dm, QWidget *parent)
    : TForm(u"Preencher Planilha do  SICONFI"_s, parent)
    , m_dm(dm)
    , edCaminho(named<QLineEdit>(u"edCaminho"_s))
    , chExportar(named<QCheckBox>(u"chExportar"_s, u"&Exportar para Planilha do SICONFI"_s))
    , chPrint(named<QCheckBox>(u"chPrint"_s, u"&Visualizar Impressão do Relatório"_s))
    , RzProgressBar1(named<QProgressBar>(u"RzProgressBar1"_s))
    , lblStatus(named<QLabel>(u"lblStatus"_s))
{
    setObjectName(u"FrmAnexo101siconfi"_s);
    RzProgressBar1->setTextVisible(false);
    // The bar stays empty at rest; a range of 0 to 0 would make Qt show it as busy.
    RzProgressBar1->setRange(0, 1);

    auto *layout = new QVBoxLayout(this);
    layout->setSpacing(10);
    layout->addWidget(heading(u"BALANÇO ANUAL (DCA)"_s, 1.4));
    auto *about = new QHBoxLayout;
    about->addWidget(new QLabel(u"Periodo único anual"_s));
    about->addStretch();
    about->addWidget(new QLabel(u"VERSÃO: v5"_s));
    layout->addLayout(about);
    layout->addWidget(workbookPart());
    layout->addWidget(chExportar);
    layout->addWidget(chPrint);
    layout->addWidget(RzProgressBar1);
    layout->addWidget(lblStatus);
    layout->addLayout(buttonRow());

    // At once, and not when the path is left: a click on the option would take it back then.
    connect(edCaminho, &QLineEdit::textChanged, this, [this](const QString &path) {
        if (isThere(path))
            chExportar->setChecked(true);
    });
    connect(edCaminho, &QLineEdit::editingFinished, this, &TFrmAnexo101siconfi::keepPath);
    // Set after the connections, so that a stored path that still exists ticks the export option
    // too.
    edCaminho->setText(installationIni().read(u"PLANILHA"_s, u"SICONFI"_s));
    edCaminho->selectAll(); // another one replaces it
}

QWidget *TFrmAnexo101siconfi::workbookPart()
{
    auto *part = new QGroupBox(u" Informe o Caminho da Planilha do SICONFI"_s);
    auto *spArquivo = named<QPushButton>(u"spArquivo"_s, u"..."_s);
    spArquivo->setAccessibleName(u"Escolher"_s);
    connect(spArquivo, &QPushButton::clicked, this, &TFrmAnexo101siconfi::pickWorkbook);
    edCaminho->setMinimumWidth(edCaminho->fontMetrics().averageCharWidth() * 60);
    auto *layout = new QHBoxLayout(part);
    layout->addWidget(edCaminho, 1);
    layout->addWidget(spArquivo);
    return part;
}

QLayout *TFrmAnexo101siconfi::buttonRow()
{
    auto *btncalcula = named<QPushButton>(u"btncalcula"_s, u"&Preencher Planilha"_s);
    btncalcula->setDefault(true);
    auto *BtnOpcoes = named<QPushButton>(u"BtnOpcoes"_s, u"&Relacionamentos SICONFI"_s);
    auto *btncancel = named<QPushButton>(u"btncancel"_s, u"&Fechar"_s);
    setCancelButton(btncancel);
    connect(btncalcula, &QPushButton::clicked, this, &TFrmAnexo101siconfi::run);
    connect(BtnOpcoes, &QPushButton::clicked, this, &TFrmAnexo101siconfi::openRelations);
    connect(btncancel, &QPushButton::clicked, this, &TFrmAnexo101siconfi::reject);
    auto *row = new QHBoxLayout;
    row->addWidget(btncalcula);
    row->addWidget(BtnOpcoes);
    row->addStretch();
    row->addWidget(btncancel);
    return row;
}

void TFrmAnexo101siconfi::pickWorkbook()
{
    // The dialog opens in the folder of the current path. An empty answer means that the user
    // cancelled, which leaves the path as it was.
    const QString file = QFileDialog::getOpenFileName(
        this, {}, QFileInfo(nativePath(edCaminho->text())).path(), u"Planilhas Excel (*.xls *.XLS)"_s);
    if (file.isEmpty())
        return;
    edCaminho->setText(file);
    // setText() doesn't emit editingFinished, so the path has to be kept here.
    keepPath();
    // Choosing the same file again doesn't change the text and emits no signal, so the option is
    // ticked here as well.
    chExportar->setChecked(true);
    edCaminho->setFocus();
}

void TFrmAnexo101siconfi::keepPath()
{
    const QString path = edCaminho->text();
    // A path that leads nowhere doesn't replace the stored one, and an unchanged one isn't written
    // again.
    if (isThere(path) && path != installationIni().read(u"PLANILHA"_s, u"SICONFI"_s))
        installationIni().write(u"PLANILHA"_s, u"SICONFI"_s, path);
}

void TFrmAnexo101siconfi::openRelations()
{
    try {
        requireClosing();
        TFRelacionar(m_dm, this).exec();
    } catch (const Abort &) {
        // requireClosing() has already told the user what is lacking, so Abort ends the action
        // without another message.
        return;
    } catch (const std::exception &error) {
        TrataErroBanco(QString::fromUtf8(error.what()));
    }
}
