#include "export/sigap/form/USIGAP_RO_2015.h"

#include "export/run/run_annex.h"
#include "export/sigap/builders/rreo.h"
#include "export/sigap/builders/typed_records.h"
#include "export/sigap/typed/typed_forms.h"
#include "frame/config/installation.h"
#include "frame/data/entity_kind.h"
#include "frame/routines/text_routines.h"
#include "platform/base/messages.h"
#include "platform/base/whole_number.h"
#include "platform/files/folders.h"
#include "platform/files/paths.h"
#include "platform/files/text_file.h"
#include "platform/ui/form_parts.h"

#include <QCoreApplication>
#include <QDir>
#include <QFileDialog>
#include <QLineEdit>
#include <QProgressBar>
#include <QPushButton>
#include <QScopeGuard>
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

void warn(const QString &text)
{
    messages().ask({.text = text, .icon = Icon::Warning});
}

} // namespace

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

QWidget *TFrmSigapRO2015::footer()
{
    auto *buttons = new QWidget;
    auto *layout = new QHBoxLayout(buttons);
    layout->setContentsMargins({});
    const auto add = [&](const QString &name, const QString &caption, auto openForm) {
        auto *button = named<QPushButton>(name, caption);
        button->setAutoDefault(false);
        connect(button, &QPushButton::clicked, this, [this, openForm] {
            const auto *page = static_cast<SigapPage *>(RzPageSIGAP->currentWidget());
            openForm(m_dm.store, {courtCode(), page->period().last}, this);
        });
        layout->addWidget(button);
        return button;
    };
    add(u"BtnPublicidade"_s, u"&Publicidade"_s, typePublications);
    add(u"BtnProjecao"_s, u"Proj. &Atuarial"_s, typeProjections);
    add(u"btnCamera"_s, u"Gastos &Câmara"_s, typeChamberSpending)->setVisible(EntidadeCamara);
    return buttons;
}

SigapPage *TFrmSigapRO2015::page(SigapPage::Report report)
{
    auto *page = new SigapPage(report, m_dm.cdsCabRel().MEXER.toInt());
    showReady(*page);
    connect(page, &SigapPage::periodChanged, this, [this, page] { showReady(*page); });
    connect(page, &SigapPage::annexChosen, this, [this, page](int annex) { runAnnexOf(*page, annex); });
    connect(page, &SigapPage::filesWanted, this, [this, page] { generate(*page); });
    connect(page, &SigapPage::removalWanted, this, [this, page] { removeCopies(*page); });
    return page;
}

void TFrmSigapRO2015::chooseFolder()
{
    const QString folder =
        QFileDialog::getExistingDirectory(this, u"Selecione onde o Arquivo será Gerado"_s, EdtLocal->text());
    if (!folder.isEmpty())
        EdtLocal->setText(folder + u'/');
    installationIni().write(settingsSection, folderKey, EdtLocal->text());
}

void TFrmSigapRO2015::showReady(SigapPage &page)
{
    const RunPeriod period = page.period();
    for (std::size_t i = 0; i < page.annexes().size(); ++i) {
        const SigapAnnex &annex = page.annexes()[i];
        const QStringList copies = copiesOf(annex, period);
        const bool ready =
            isOffered(annex, period) && std::ranges::all_of(copies, [this](const QString &name) {
                return m_dm.store.XML_DB_EXISTE(name + u".XML"_s);
            });
        page.setReady(i, ready);
    }
}

// The RREO is of the whole town; its executive makes it.
bool TFrmSigapRO2015::VerificaCM(const SigapPage &page) const
{
    if (!EntidadeCamara || page.report() != SigapPage::RREO)
        return true;
    messages().ask({.text =
                        u"Este Relatório deverá ser elaborado pelo Poder Executivo conforme disposto no LRF, "
                        "Art2, Inciso I, alíneas \"a\" e \"b\" do inciso II e §1º - Anexo I"_s});
    return false;
}

void TFrmSigapRO2015::runAnnexOf(SigapPage &page, std::size_t annex)
{
    if (!VerificaCM(page))
        return;
    const SigapAnnex &chosen = page.annexes()[annex];
    AnnexOrder order{.Tag = 2, .forSigap = true};
    // Those that only close the year have no periods to choose from.
    if (chosen.offered != SigapAnnex::AtYearsEnd) {
        order.varMes = page.periodIndex();
        order.kind = page.period().kind;
    }
    if (runAnnex(m_dm, chosen.form, order))
        page.setReady(annex, true);
}

void TFrmSigapRO2015::removeCopies(SigapPage &page)
{
    const RunPeriod period = page.period();
    const Answer answer = messages().ask(
        {.text = u"Deseja realmente excluir os arquivos temporários da referencia: \r\n%1?\r\n\r\nSerá "
                 "necessário reimprimir todos os anexos dessa referência!"_s.arg(period.text),
         .caption = u"Atenção!"_s,
         .icon = Icon::Question,
         .buttons = {Answer::Yes, Answer::No}});
    if (answer != Answer::Yes)
        return;
    const QString report = page.report() == SigapPage::RREO ? u"_RREO"_s : u"_RGF"_s;
    try {
        Transaction together(m_dm.Conexao(), u"XMLFORFILES"_s);
        m_dm.Conexao().execute(u"DELETE FROM XMLFORFILES WHERE NOMEARQUIVO STARTING WITH :PERIODO"
                               " AND NOMEARQUIVO CONTAINING 'SIGAP'"_s,
                               {{u"PERIODO"_s, period.stamp + report}});
        for (const SigapAnnex &annex : page.annexes()) {
            if (annex.offered != SigapAnnex::AtYearsEnd || !isOffered(annex, period))
                continue;
            for (const QString &name : copiesOf(annex, period))
                m_dm.Conexao().execute(u"DELETE FROM XMLFORFILES WHERE NOMEARQUIVO = :NOME"_s,
                                       {{u"NOME"_s, name + u".XML"_s}});
        }
        together.commit();
    } catch (const Error &) {
        warn(u"Erro ao excluir arquivos!"_s);
        return;
    }
    messages().ask({.text = u"Arquivos excluídos com sucesso!"_s, .caption = u"Informação"_s});
    showReady(page);
}

// 0: the entity has none.
int TFrmSigapRO2015::courtCode()
{
    const QString entity =
        m_dm.ENTIDADE_SELECIONADA.isEmpty() ? m_dm.ENTIDADE_PADRAO() : m_dm.ENTIDADE_SELECIONADA;
    const QString code =
        m_dm.Conexao()
            .value(u"SELECT CODAUDESP FROM TABEMPRESA WHERE EMPRESA = :EMPRESA"_s, {{u"EMPRESA"_s, entity}})
            .toString()
            .trimmed();
    return code.isEmpty() ? 0 : wholeNumber(RetiraPontuacao(code));
}

std::vector<TFrmSigapRO2015::Wanted> TFrmSigapRO2015::wantedFiles(const SigapPage &page)
{
    const RunPeriod period = page.period();
    std::vector<Wanted> files;
    const auto add = [&](const QString &caption, const std::vector<SigapFile> &those) {
        for (const SigapFile &file : those) {
            if (file.onlyWith.isEmpty() || m_dm.store.XML_DB_EXISTE(file.onlyWith + u".XML"_s))
                files.push_back({caption, file});
        }
    };
    for (const SigapAnnex *annex : page.readyAnnexes())
        add(u"Anexo "_s + annex->numeral, filesOf(*annex, period));
    if (!files.empty())
        add({}, typedFiles(EntidadeCamara && page.report() == SigapPage::RGF));
    return files;
}

void TFrmSigapRO2015::generate(const SigapPage &page)
{
    keepFolder();
    if (!VerificaCM(page))
        return;
    const QString chosen = EdtLocal->text().trimmed();
    if (chosen.isEmpty()) {
        messages().ask({.text = u"Informe o caminho onde o arquivo XML será gerado!!!"_s});
        return;
    }
    if (!m_dm.store.XML_DB_EXISTE(typedPublications + u".XML"_s)) {
        warn(u"Operação Cancelada!\rInforme os dados de Publicação [SIGAP]"_s);
        return;
    }
    const int code = courtCode();
    if (code == 0) {
        warn(u"Operação Cancelada!\rA entidade não tem o código do Tribunal de Contas no seu cadastro."_s);
        return;
    }
    const std::vector<Wanted> files = wantedFiles(page);
    if (files.empty()) {
        warn(
            u"Nenhuma Informação encontrada para geração de Arquivos.\r\nVisualize os Anexo Equivalentes aos "
            "arquivos que pretende Gerar.\r\n\r\nOperação Cancelada!"_s);
        return;
    }
    const RunPeriod period = page.period();
    const QString folder = QDir::fromNativeSeparators(chosen) + u'/' + period.lastMonth() + u'/';
    requireFolder(folder);

    ExportSource source(
        m_dm.store,
        {.lastDay = period.last, .kind = period.kind, .entity = m_dm.countedAs(m_dm.ENTIDADE_SELECIONADA)});
    const SigapRun run{source, code, period};
    const QStringList unwritten = write(files, run, folder);
    const QString report = page.report() == SigapPage::RREO ? u"RREO"_s : u"RGF"_s;
    if (unwritten.isEmpty())
        messages().ask({.text = u"Arquivos de %1 gerados com sucesso"_s.arg(report)});
    else
        warn(u"Arquivos de %1 que não foram gerados:\r\r"_s.arg(report) + unwritten.join(u'\r'));
}

QStringList TFrmSigapRO2015::write(const std::vector<Wanted> &files, const SigapRun &run,
                                   const QString &folder)
{
    lock(true);
    const auto unlocked = qScopeGuard([this] { lock(false); });
    prgGeral->setRange(0, static_cast<int>(files.size()));

    QStringList unwritten;
    int place = 0;
    for (const auto &[caption, file] : files) {
        const QString name = file.name + u".xml"_s;
        LblArqRREO->setText(u"Gerando %1 (%2 de %3)"_s.arg(caption.isEmpty() ? name : caption)
                                .arg(++place)
                                .arg(files.size()));
        QCoreApplication::processEvents();
        if (m_cancelled) {
            unwritten << name + u": cancelado"_s;
            continue;
        }
        try {
            // What an earlier run wrote must not pass for this one's.
            QFile::remove(nativePath(folder + name));
            SigapRecords records = file.fill(run);
            writeFile(folder + name, records.file(file.name));
            if (file.fill == RREOrestosapagar)
                m_dm.store.SAVE_XML_DB(carriedOverByPower(records),
                                       run.period.stamp + u"_RREO_ANEXO14_RESUMO_RP.XML"_s);
            prgStatus->setRange(0, std::max(1, records.count()));
            prgStatus->setValue(prgStatus->maximum());
        } catch (const Error &error) {
            unwritten << name + u": "_s + error.message();
        }
        prgGeral->setValue(place);
    }
    return unwritten;
}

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

void TFrmSigapRO2015::keepFolder() const
{
    stnIni().write(settingsSection, folderKey, EdtLocal->text());
}

void TFrmSigapRO2015::reject()
{
    if (m_writing)
        m_cancelled = true;
    else
        TForm::reject();
}

void TFrmSigapRO2015::done(int result)
{
    keepFolder();
    TForm::done(result);
}
