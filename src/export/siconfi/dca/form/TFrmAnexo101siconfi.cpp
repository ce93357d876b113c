#include "export/siconfi/dca/form/TFrmAnexo101siconfi.h"

#include "export/siconfi/dca/closing_checks.h"
#include "export/siconfi/dca/yearly_report.h"
#include "export/siconfi/dca/yearly_workbook.h"
#include "export/siconfi/relations/form/TFRelacionar.h"
#include "export/siconfi/relations/relation_rows.h"
#include "frame/config/installation.h"
#include "frame/data/BaseDados.h"
#include "frame/data/TrataErroBanco.h"
#include "frame/data/classe.cadcli.h"
#include "frame/data/portal_publication.h"
#include "frame/dialogs/TfrmAguardeVista.h"
#include "frame/printing/printing.h"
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

bool isThere(const QString &path)
{
    return QFileInfo(nativePath(path)).isFile();
}

// Work on the year's books with a connection of its own, which the user can interrupt.
template <typename Work>
auto onBooks(const QString &text, QWidget *parent, Work work)
{
    Connection year(Tdm::workingYearAddress());
    TfrmAguardeVista wait(text, parent);
    wait.setCancellable([&year] { year.cancel(); });
    return wait.run([&](Progress &progress) { return work(year, progress); });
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

    edCaminho->setText(installationIni().read(u"PLANILHA"_s, u"SICONFI"_s));
    chExportar->setChecked(isThere(edCaminho->text()));
    connect(edCaminho, &QLineEdit::editingFinished, this, &TFrmAnexo101siconfi::keepPath);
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
    const QString file = QFileDialog::getOpenFileName(
        this, {}, QFileInfo(nativePath(edCaminho->text())).path(), u"Planilhas Excel (*.xls *.XLS)"_s);
    if (file.isEmpty())
        return;
    edCaminho->setText(file);
    keepPath();
    chExportar->setChecked(true);
    edCaminho->setFocus();
}

void TFrmAnexo101siconfi::keepPath()
{
    const QString path = edCaminho->text();
    if (!isThere(path) || path == installationIni().read(u"PLANILHA"_s, u"SICONFI"_s))
        return;
    installationIni().write(u"PLANILHA"_s, u"SICONFI"_s, path);
    chExportar->setChecked(true);
}

void TFrmAnexo101siconfi::openRelations()
{
    try {
        requireClosing();
        TFRelacionar(m_dm, this).exec();
    } catch (const Abort &) {
        return;
    } catch (const std::exception &error) {
        TrataErroBanco(QString::fromUtf8(error.what()));
    }
}

void TFrmAnexo101siconfi::openRelationsAt(AccountsPart part)
{
    TFRelacionar relations(m_dm, this);
    relations.openAt(part);
    relations.exec();
}

void TFrmAnexo101siconfi::run()
{
    try {
        requireClosing();
        WorkingTables tables = workingTables();
        if (chPrint->isChecked()) {
            TCadCli &entity = m_dm.CadCli();
            ImprimeRelatorio(yearlyReport(tables, {.entity = entity.GetCampo(u"CLNT1"_s),
                                                   .state = entity.GetCampo(u"ESTADO"_s),
                                                   .city = entity.GetCampo(u"CID"_s),
                                                   .exercise = exercise()}));
        }
        if (chExportar->isChecked())
            exportTables(tables);
        else
            showState(u"Balanço calculado"_s);
    } catch (const Abort &) {
        showState({});
    } catch (const std::exception &error) {
        showState({});
        TrataErroBanco(QString::fromUtf8(error.what()));
    }
}

void TFrmAnexo101siconfi::requireClosing()
{
    const auto missing = onBooks(u"Aguarde...\rVerificando o Encerramento"_s, this,
                                 [](Connection &year, Progress &) { return missingClosing(year); });
    if (!missing)
        return;
    messages().ask(*missing);
    throw Abort();
}

int TFrmAnexo101siconfi::exercise() const
{
    return m_dm.cdsCabRel().MEXER.toInt();
}

WorkingTables TFrmAnexo101siconfi::workingTables()
{
    const auto stored = [this](QStringView name) {
        return m_dm.store.LOAD_XML_DB(name.toString(), workingTableFields());
    };
    const auto budget = stored(WorkingTables::budgetName);
    const auto functions = stored(WorkingTables::functionsName);
    const auto balances = stored(WorkingTables::balancesName);
    const Message question{.text = u"Deseja recalcular Relatório?"_s,
                           .caption = u"Calcular?"_s,
                           .icon = Icon::Question,
                           .buttons = {Answer::Yes, Answer::No},
                           .preset = Answer::Yes};
    if (!budget || !functions || !balances || messages().ask(question) == Answer::Yes)
        return compute();
    return {*budget, *functions, *balances};
}

WorkingTables TFrmAnexo101siconfi::compute()
{
    const YearlyInput input{.exercise = exercise(), .auditedDigitally = m_dm.UF_SP_OU_PR == "S"_L1};
    const WorkingTables tables =
        onBooks(u"Aguarde...\rCalculando o Balanço Anual"_s, this, [&](Connection &year, Progress &progress) {
            WorkingTables computed = computeWorkingTables(year, input, progress);
            relate(computed, year);
            return computed;
        });
    m_dm.store.saveTogether({{WorkingTables::budgetName.toString(), &tables.budget},
                             {WorkingTables::functionsName.toString(), &tables.functions},
                             {WorkingTables::balancesName.toString(), &tables.balances}});
    return tables;
}

void TFrmAnexo101siconfi::exportTables(WorkingTables &tables)
{
    const QString path = edCaminho->text();
    if (!isThere(path)) {
        messages().ask({.text = u"Arquivo da Planilha SICONFI:\r\n(%1)\r\nNão Encontrado, Verfique!\r\n"
                                "Exportação Cancelada!"_s.arg(path)});
        return;
    }
    showState(u"Aguarde, Verificando Relacionamentos"_s);
    YearlyWorkbook::Input input{.exercise = exercise(), .followsChart = UtilizaPCASP(m_dm.Conexao())};
    onBooks(u"Aguarde...\rVerificando Relacionamentos"_s, this, [&](Connection &year, Progress &) {
        relate(tables, year); // somebody may have changed them since
        input.amounts = relatedAmounts(tables, year, input.exercise);
        if (YearlyWorkbook::takesChart(input.exercise, input.followsChart))
            input.position = financialPosition(year, input.exercise);
    });
    requireRelations(input.amounts);

    std::unique_ptr<YearlyWorkbook> workbook;
    {
        TfrmAguardeVista wait(u"Aguarde...\rPreenchendo a Planilha"_s, this);
        wait.setCancellable(true);
        const auto tell = [&](const QString &what) {
            QMetaObject::invokeMethod(&wait, [this, &wait, what] {
                wait.setSecondText(what);
                showState(what);
            });
        };
        const auto atRow = [&](int row, int rows) {
            QMetaObject::invokeMethod(RzProgressBar1, [this, row, rows] {
                RzProgressBar1->setRange(0, rows);
                RzProgressBar1->setValue(row);
            });
        };
        wait.run([&](Progress &progress) {
            tell(u"Abrindo Planilha"_s);
            workbook =
                std::make_unique<YearlyWorkbook>(openWorkbook(nativePath(path)), input, progress, tell);
            // From here on it is filled whole.
            QMetaObject::invokeMethod(
                &wait, [&wait] { wait.setCancellable(false); }, Qt::BlockingQueuedConnection);
            progress.step();
            workbook->write(tell, atRow);
        });
    }
    showState(u"Planilha preenchida"_s);
    tellResult(workbook->isQdcc(), workbook->remarks());
    workbook->show();
}

// What has no relation would be missing in the workbook, so the user is led to where it can be given.
void TFrmAnexo101siconfi::requireRelations(const RelatedAmounts &amounts)
{
    constexpr int shown = 10;
    std::vector<AccountsPart> parts{AccountsPart::Revenue, AccountsPart::Expense, AccountsPart::Functions};
    if (YearlyWorkbook::takesChart(exercise(), UtilizaPCASP(m_dm.Conexao())))
        parts.insert(parts.begin(), {AccountsPart::BalanceSheet, AccountsPart::Variations});
    for (const AccountsPart part : parts) {
        const auto missing = amounts.missing.find(part);
        if (missing == amounts.missing.end())
            continue;
        const QStringList &codes = missing->second;
        QString list = codes.first(std::min<qsizetype>(shown, codes.size())).join(u'\r');
        if (codes.size() > shown)
            list += u"\re mais %1"_s.arg(codes.size() - shown);
        const QString annex = relationPart(part).annex.sliced(1); // "-AB"
        const Answer answer = messages().ask(
            {.text = u"Existem Contas sem Relacionamento no Anexo 1%1, Exportação Cancelada!\r\r%2\r\r"
                     "Deseja abrir os Relacionamentos SICONFI?"_s.arg(annex, list),
             .icon = Icon::Warning,
             .buttons = {Answer::Yes, Answer::No},
             .preset = Answer::Yes});
        if (answer == Answer::Yes)
            openRelationsAt(part);
        throw Abort();
    }
}

void TFrmAnexo101siconfi::tellResult(bool isQdcc, const QStringList &remarks) const
{
    QString text =
        isQdcc ? u"Foi selecionado a Planilha SICONFI QDCC\r\nessa planilha não usa o plano PCASP em seu "
                 "preenchimento, \r\npor isso não foi exportado informações para as abas:\r\n[Anexo 1-AB]"
                 "\r\n[Anexo 1-HI]"_s
               : u"Assim que a Planilha Abrir Clique no Botão \"VALIDAR FÓRMULAS\" \r\nna aba "
                 "\"Anexo I-AB\"\r\n\r\nClique em OK para visualizar a Planilha."_s;
    if (!remarks.isEmpty())
        text += u"\r\n\r\nAtenção:\r\n"_s + remarks.join(u"\r\n"_s);
    messages().ask({.text = text});
    messages().ask(
        {.text = u"Caso seja indicado alguma inconsistência na validação das\r\nformulas, a correção deve "
                 "ser feita diretamente na planilha ou\r\nverificando o relacionamento das contas siconfi "
                 "realizados\r\nanteriormente.\r\n\r\nFica a critério do usuário verificar e corrigir as "
                 "informações,\r\npois essa exportação visa apenas ajuda-lo no preenchimento da \r\n"
                 "planilha, podendo não ficar 100%."_s});
}

void TFrmAnexo101siconfi::showState(const QString &what)
{
    lblStatus->setText(what);
    if (what.isEmpty())
        RzProgressBar1->reset();
}
