#include "export/tce_ms/form/ULRFTransparenciaMS.h"

#include "export/source/export_source.h"
#include "export/tce_ms/CriandoXML.h"
#include "export/tce_ms/rreo/prepared_results.h"
#include "frame/config/installation.h"
#include "frame/data/BaseDados.h"
#include "frame/data/entity_kind.h"
#include "frame/data/portal_publication.h"
#include "frame/dialogs/TfrmAguardeVista.h"
#include "frame/printing/printing.h"
#include "frame/routines/version.h"
#include "platform/base/messages.h"
#include "platform/data/packet.h"
#include "platform/files/folders.h"
#include "platform/files/text_file.h"
#include "platform/ui/form_parts.h"

#include <QCheckBox>
#include <QComboBox>
#include <QDialogButtonBox>
#include <QFileDialog>
#include <QGridLayout>
#include <QLineEdit>
#include <QPushButton>

using namespace Qt::StringLiterals;

namespace {

const QString settingsSection = u"LRFMS"_s;

struct PeriodsOfAYear
{
    QString TipoPER;
    QString caption;
    RunPeriod::Kind kind;
    QStringList references;
};

const std::vector<PeriodsOfAYear> &periodKinds()
{
    static const std::vector<PeriodsOfAYear> kinds{
        {u"BIM"_s,
         u"Bimestral"_s,
         RunPeriod::Kind::Bimester,
         {u"1º Bimestre (Janeiro a Fevereiro)"_s, u"2º Bimestre (Março a Abril)"_s,
          u"3º Bimestre (Maio a Junho)"_s, u"4º Bimestre (Julho a Agosto)"_s,
          u"5º Bimestre (Setembro a Outubro)"_s, u"6º Bimestre (Novembro a Dezembro)"_s}},
        {u"QUA"_s,
         u"Quadrimestral"_s,
         RunPeriod::Kind::Quadrimester,
         {u"1º Quadrimestre (Janeiro a Abril)"_s, u"2º Quadrimestre (Maio a Agosto)"_s,
          u"3º Quadrimestre (Setembro a Dezembro)"_s}},
        {u"SEM"_s,
         u"Semestral"_s,
         RunPeriod::Kind::Semester,
         {u"1º Semestre (Janeiro a Junho)"_s, u"2º Semestre (Julho a Dezembro)"_s}}};
    return kinds;
}

const PeriodsOfAYear &chosenKind(const QComboBox &list)
{
    return periodKinds()[static_cast<std::size_t>(list.currentIndex())];
}

void choose(QComboBox &list, const QString &index)
{
    const int place = index.toInt();
    list.setCurrentIndex(place < list.count() ? std::max(0, place)
                                              : 0); // another form's choice may be longer
}

void complain(const QString &text, const QString &caption, Icon icon)
{
    messages().ask({.text = text, .caption = caption, .icon = icon});
}

// The message of each annex once, with all its lines below.
QString joined(const QStringList &errors)
{
    QStringList lines;
    QString annex;
    for (const QString &error : errors) {
        const QString head = error.section(u'\r', 0, 0);
        if (head != annex)
            lines << head;
        lines << error.section(u'\r', 1);
        annex = head;
    }
    return lines.join(u'\r');
}

QString reportOn(const std::vector<AnnexOutcome> &outcomes, const std::vector<AnnexInTurn> &wanted)
{
    QStringList lines;
    for (const AnnexOutcome &outcome : outcomes) {
        const QString what = outcome.completed ? u"%1: %2"_s : u"%1 não foi gerado: %2"_s;
        if (!outcome.completed || !outcome.messages.isEmpty())
            lines << what.arg(outcome.caption, outcome.messages.join(u'\r'));
    }
    QStringList notBegun;
    for (std::size_t i = outcomes.size(); i < wanted.size(); ++i)
        notBegun << wanted[i].caption;
    if (!notBegun.isEmpty())
        lines << u"Cancelado antes de: "_s + notBegun.join(u", "_s);
    return lines.join(u"\r\r"_s);
}

} // namespace

TFrmLRFTransparenciaMS::TFrmLRFTransparenciaMS(Tdm &dm, QWidget *parent)
    : TForm(u"Versão (%1)"_s.arg(VersaoExe()), parent)
    , m_dm(dm)
    , m_isLegislative(isLegislativeInTypedData(dm.Conexao(), dm.ENTIDADE_SELECIONADA))
    , EdtLocal(named<QLineEdit>(u"EdtLocal"_s))
    , ComboPOP(named<QComboBox>(u"ComboPOP"_s))
    , ComboPER(named<QComboBox>(u"ComboPER"_s))
    , ComboREF(named<QComboBox>(u"ComboREF"_s))
    , PanelTIPO(named<QLabel>(u"PanelTIPO"_s))
    , CheckPular(named<QCheckBox>(u"CheckPular"_s, u"&Pular a Impressão e Gerar o XML."_s))
    , CheckClose(named<QCheckBox>(u"CheckClose"_s, u"&Fechar Impressão Automaticamente"_s))
    , BtnGerar(named<QPushButton>(u"BtnGerar"_s, u"Gerar &XML"_s))
    , BtnImprimirTodos(named<QPushButton>(u"BtnImprimirTodos"_s, u"&Imprimir os Anexos de uma vez."_s))
{
    setObjectName(u"FrmLRFTransparenciaMS"_s);
    dm.PODER_LEGISLATIVO = m_isLegislative;
    build();
    readConfiguration();
}

void TFrmLRFTransparenciaMS::build()
{
    BtnGerar->setToolTip(
        u"Clique aqui para gerar o XML para validação na LRF Transparência.\n\nObs: Antes será "
        "preciso visualizar os anexos listados acima."_s);
    CheckPular->setToolTip(
        u"Ignora a validação de geração dos anexos acima e gera o XML.\n\nObs.: Só habilite esta "
        "rotina se tiver certeza de ter gerado todos os\nrelatorios pedidos."_s);
    BtnImprimirTodos->setToolTip(
        u"Visualiza os anexos habilitados todos de uma só vez.\nLogo apos poderá clicar em "
        "GERAR XML."_s);
    CheckClose->setToolTip(
        u"Ignora a visualização dos relatorios dos anexos acima para somente \ngerar os arquivos "
        "XML."_s);

    auto *buttons = new QDialogButtonBox;
    buttons->addButton(BtnImprimirTodos, QDialogButtonBox::ActionRole);
    buttons->addButton(BtnGerar, QDialogButtonBox::ActionRole);
    auto *Btncancel = buttons->addButton(u"Fe&char"_s, QDialogButtonBox::RejectRole);
    Btncancel->setObjectName(u"Btncancel"_s);
    setCancelButton(Btncancel);

    auto *layout = new QVBoxLayout(this);
    auto *title = heading(u"LRF Transparência"_s, 1.4);
    title->setObjectName(u"Label6"_s);
    layout->addWidget(title);
    layout->addWidget(choices());
    layout->addWidget(annexes());
    layout->addWidget(CheckClose);
    layout->addWidget(CheckPular);
    layout->addWidget(buttons);
    layout->setSizeConstraint(QLayout::SetFixedSize);

    connect(ComboPOP, &QComboBox::activated, this, &TFrmLRFTransparenciaMS::ComboPERChange);
    connect(ComboPER, &QComboBox::activated, this, &TFrmLRFTransparenciaMS::ComboPERChange);
    connect(ComboREF, &QComboBox::activated, this, &TFrmLRFTransparenciaMS::HabilitaAnexos);
    connect(BtnImprimirTodos, &QPushButton::clicked, this, &TFrmLRFTransparenciaMS::BtnImprimirTodosClick);
    connect(BtnGerar, &QPushButton::clicked, this, &TFrmLRFTransparenciaMS::BtnGerarClick);
    connect(Btncancel, &QPushButton::clicked, this, &TFrmLRFTransparenciaMS::reject);
}

QWidget *TFrmLRFTransparenciaMS::choices()
{
    auto *Sb = named<QPushButton>(u"Sb"_s, u"..."_s);
    Sb->setAccessibleName(u"Escolher a pasta"_s);
    Sb->setAutoDefault(false);
    Sb->setFixedWidth(fontMetrics().averageCharWidth() * 6);
    connect(Sb, &QPushButton::clicked, this, &TFrmLRFTransparenciaMS::chooseFolder);
    ComboPOP->addItems({u"Inferior a 50 mil Habitantes"_s, u"Superior a 50 mil Habitantes"_s});
    for (const PeriodsOfAYear &kind : periodKinds())
        ComboPER->addItem(kind.caption);

    auto *box = new QWidget;
    auto *grid = new QGridLayout(box);
    grid->setContentsMargins({});
    const auto add = [grid](const QString &caption, QWidget *field, int row, int column, int width) {
        auto *label = new QLabel(caption);
        label->setBuddy(field);
        grid->addWidget(label, row, column, 1, width);
        grid->addWidget(field, row + 1, column, 1, width);
    };
    add(u"Caminho onde o XML será &Gerado"_s, EdtLocal, 0, 0, 3);
    grid->addWidget(Sb, 1, 3);
    grid->setColumnStretch(2, 1);
    add(u"P&opulação"_s, ComboPOP, 2, 0, 1);
    add(u"Pe&riodo"_s, ComboPER, 2, 1, 1);
    add(u"Periodo de R&eferência"_s, ComboREF, 2, 2, 2);
    ComboREF->setMinimumContentsLength(36);
    return box;
}

QWidget *TFrmLRFTransparenciaMS::annexes()
{
    constexpr int perRow = 4;
    PanelTIPO->setAlignment(Qt::AlignCenter);
    PanelTIPO->setAutoFillBackground(true);
    PanelTIPO->setBackgroundRole(QPalette::Highlight);
    PanelTIPO->setForegroundRole(QPalette::HighlightedText);
    PanelTIPO->setMargin(4);

    auto *box = new QWidget;
    auto *grid = new QGridLayout(box);
    grid->setContentsMargins({});
    grid->addWidget(PanelTIPO, 0, 0, 1, perRow);
    for (const AnnexChoice &annex : annexChoices()) {
        const int place = static_cast<int>(m_annexes.size());
        auto *button = named<QPushButton>(u"LabAnexo"_s + annex.numeral.toString(),
                                          u"Anexo "_s + annex.numeral.toString());
        button->setFlat(true);
        button->setAutoDefault(false);
        button->setCursor(Qt::PointingHandCursor);
        connect(button, &QPushButton::clicked, this, [this, place] { run(static_cast<std::size_t>(place)); });
        grid->addWidget(button, 1 + place / perRow, place % perRow);
        m_annexes.push_back(button);
    }
    return box;
}

void TFrmLRFTransparenciaMS::readConfiguration()
{
    const IniFile ini = stnIni();
    EdtLocal->setText(ini.read(settingsSection, u"PATHXML"_s));
    choose(*ComboPOP, ini.read(settingsSection, u"COMBOPOP"_s));
    choose(*ComboPER, ini.read(settingsSection, u"COMBOPER"_s));
    ComboPERChange();
    choose(*ComboREF, ini.read(settingsSection, u"COMBOREF"_s));
    HabilitaAnexos();
}

void TFrmLRFTransparenciaMS::GravaConfiguracaoLRFMS() const
{
    const IniFile ini = stnIni();
    ini.write(settingsSection, u"PATHXML"_s, EdtLocal->text());
    ini.write(settingsSection, u"COMBOPOP"_s, QString::number(ComboPOP->currentIndex()));
    ini.write(settingsSection, u"COMBOPER"_s, QString::number(ComboPER->currentIndex()));
    ini.write(settingsSection, u"COMBOREF"_s, QString::number(ComboREF->currentIndex()));
}

void TFrmLRFTransparenciaMS::done(int result)
{
    GravaConfiguracaoLRFMS();
    TForm::done(result);
}

void TFrmLRFTransparenciaMS::ComboPERChange()
{
    ComboREF->clear();
    ComboREF->addItems(chosenKind(*ComboPER).references);
    HabilitaAnexos();
}

// What was run for another period counts no more.
void TFrmLRFTransparenciaMS::HabilitaAnexos()
{
    PanelTIPO->setText((isBimester() ? u"RREO - "_s : u"RGF - "_s) + ComboREF->currentText());
    DMMS() = {};
    const QStringList required = requiredAnnexes(period());
    for (std::size_t i = 0; i < m_annexes.size(); ++i) {
        const AnnexChoice &annex = annexChoices()[i];
        m_annexes[i]->setEnabled(required.contains(annex.numeral));
        m_annexes[i]->setPalette({});
        if (CheckPular->isChecked() && required.contains(annex.numeral))
            DMMS().*readyOf(annex) = true;
    }
    CheckPular->setEnabled(!required.isEmpty());
    CheckPular->setChecked(CheckPular->isChecked() && !required.isEmpty());
    BtnImprimirTodos->setEnabled(!required.isEmpty());
}

LrfPeriod TFrmLRFTransparenciaMS::period() const
{
    const bool isChamber =
        !m_dm.ENTIDADE_SELECIONADA.isEmpty() || clientKind(m_dm.Conexao()) == ClientKind::Chamber;
    return {.TipoENT = isChamber ? u"CAM"_s : u"PRE"_s,
            .TipoPOP = ComboPOP->currentIndex() == 0 ? u"INF"_s : u"SUP"_s,
            .TipoPER = chosenKind(*ComboPER).TipoPER,
            .TipoREF = ComboREF->currentText().first(1)};
}

ResultOf TFrmLRFTransparenciaMS::wantedResults() const
{
    const PeriodsOfAYear &kind = chosenKind(*ComboPER);
    const int months = 12 / static_cast<int>(kind.references.size());
    const QDate first(m_dm.cdsCabRel().MEXER.toInt(), (ComboREF->currentIndex() + 1) * months, 1);
    return {.lastDay = first.addMonths(1).addDays(-1),
            .kind = kind.kind,
            .entity = m_dm.countedAs(m_dm.ENTIDADE_SELECIONADA)};
}

bool TFrmLRFTransparenciaMS::isBimester() const
{
    return chosenKind(*ComboPER).kind == RunPeriod::Kind::Bimester;
}

void TFrmLRFTransparenciaMS::chooseFolder()
{
    const QString folder =
        QFileDialog::getExistingDirectory(this, u"Selecione onde o Arquivo será Gerado"_s, EdtLocal->text());
    if (!folder.isEmpty())
        EdtLocal->setText(folder + u'/');
}

QString TFrmLRFTransparenciaMS::formOf(const AnnexChoice &annex) const
{
    return (isBimester() ? annex.rreoForm : annex.rgfForm).toString();
}

bool TDMMS::*TFrmLRFTransparenciaMS::readyOf(const AnnexChoice &annex) const
{
    return isBimester() ? annex.ready : annex.rgfReady;
}

bool TFrmLRFTransparenciaMS::isForbiddenToChambers(const AnnexChoice &annex) const
{
    return m_isLegislative && isBimester() && annex.forChambers;
}

AnnexOrder TFrmLRFTransparenciaMS::orderOf(const AnnexChoice &annex) const
{
    const QStringList ofTheWholeYear{u"TFrmRREO10"_s, u"TFrmRREO11"_s, u"TFrmRGF05_K4R7"_s};
    if (ofTheWholeYear.contains(formOf(annex)))
        return {};
    return {.varMes = ComboREF->currentIndex(), .kind = chosenKind(*ComboPER).kind};
}

void TFrmLRFTransparenciaMS::markUsed(std::size_t annex)
{
    QPalette palette = m_annexes[annex]->palette();
    palette.setColor(QPalette::ButtonText, Qt::red);
    m_annexes[annex]->setPalette(palette);
}

void TFrmLRFTransparenciaMS::run(std::size_t place)
{
    const AnnexChoice &annex = annexChoices()[place];
    if (isForbiddenToChambers(annex)) {
        ImprimeRelatorio(notApplicablePage(m_dm.cdsCabRel(), u"RELATÓRIO RESUMIDO DA EXECUÇÃO ORÇAMENTÁRIA"_s,
                                           *annex.forChambers));
    } else {
        AnnexOrder order = orderOf(annex);
        order.closes = isBimester() && CheckClose->isChecked();
        runAnnex(m_dm, formOf(annex), order);
    }
    markUsed(place);
}

// The summary reads annex IX, which the court asks for at the end of the year alone.
QString TFrmLRFTransparenciaMS::missingForSummary() const
{
    const QStringList required = requiredAnnexes(period());
    if (!isBimester() || !required.contains(u"XIV"_s) || required.contains(u"IX"_s))
        return {};
    try {
        ExportSource source(m_dm.store, wantedResults());
        if (source.find(u"RREO_ANEXO09_R"_s))
            return {};
    } catch (const DatabaseError &) {
        throw;
    } catch (const Error &) {
        // of another period
    }
    return u"O Anexo XIV usa os valores do Anexo IX deste período, que não está nesta lista. Imprima-o antes "
           u"no menu "
           "RREO, ou o Anexo XIV não será gerado.\r\r"_s;
}

std::optional<bool> TFrmLRFTransparenciaMS::askWhetherToPublish(std::size_t count) const
{
    const bool mayPublish = PodePublicarWeb(m_dm.Conexao());
    const QString question =
        mayPublish ? u"Deseja publicar os relatórios no Portal da Transparência?"_s : u"Deseja começar?"_s;
    const QString text = missingForSummary() +
                         u"Serão gerados %1 anexos, um após o outro, sem outras perguntas.\r"_s.arg(count) +
                         question;
    const Answer answer =
        messages().ask({.text = text,
                        .icon = Icon::Question,
                        .buttons = mayPublish ? std::vector{Answer::Yes, Answer::No, Answer::Cancel}
                                              : std::vector{Answer::Ok, Answer::Cancel}});
    if (answer == Answer::Cancel)
        return std::nullopt;
    return answer == Answer::Yes;
}

void TFrmLRFTransparenciaMS::BtnImprimirTodosClick()
{
    std::vector<AnnexInTurn> wanted;
    std::vector<std::size_t> places;
    for (std::size_t i = 0; i < m_annexes.size(); ++i) {
        const AnnexChoice &annex = annexChoices()[i];
        if (!m_annexes[i]->isEnabled())
            continue;
        places.push_back(i);
        const auto isSameForm = [this, &annex](const AnnexInTurn &other) {
            return other.form == formOf(annex);
        };
        if (std::ranges::none_of(wanted, isSameForm)) // one statement can stand for two annexes
            wanted.push_back(
                {.caption = m_annexes[i]->text(), .form = formOf(annex), .order = orderOf(annex)});
    }
    const std::optional<bool> publishes = askWhetherToPublish(wanted.size());
    if (!publishes)
        return;
    for (AnnexInTurn &annex : wanted)
        annex.order.publishes = publishes;

    const std::vector<AnnexOutcome> outcomes = runInTurn(m_dm, wanted);
    for (const std::size_t place : places) {
        if (DMMS().*readyOf(annexChoices()[place]))
            markUsed(place);
    }
    const QString report = reportOn(outcomes, wanted);
    if (report.isEmpty())
        complain(u"Relatórios gerados com Sucesso. Faça a Geração do XML!"_s, u"Atenção"_s,
                 Icon::Information);
    else
        complain(report, u"Atenção"_s, Icon::Warning);
}

void TFrmLRFTransparenciaMS::BtnGerarClick()
{
    if (EdtLocal->text().trimmed().isEmpty()) {
        complain(u"Informe o caminho onde o arquivo XML será gerado!!!"_s, u"Atenção"_s, Icon::Information);
        EdtLocal->setFocus();
        return;
    }
    if (!DiretorioExiste(EdtLocal->text())) {
        complain(u"Local onde o Arquivo será gerado Inexistente!"_s, u"Atenção"_s, Icon::Warning);
        chooseFolder();
        return;
    }
    if (CheckPular->isChecked())
        HabilitaAnexos();
    const QStringList required = requiredAnnexes(period());
    if (required.isEmpty()) {
        complain(u"Não Existe Anexo a ser gerado para População %1 no %2."_s.arg(
                     ComboPOP->currentText(), ComboREF->currentText().toUpper()),
                 u"Sem Informação"_s, Icon::Warning);
        return;
    }
    QString missing;
    for (const AnnexChoice &annex : annexChoices()) {
        if (required.contains(annex.numeral) && !(DMMS().*readyOf(annex)))
            missing += annex.numeral.toString() + u", "_s;
    }
    if (!missing.isEmpty()) {
        complain(u"Existem Anexos que não foram gerados para o Periodo %1.\r\rFaça a geração dos Anexos %2 e "
                 u"volte a "
                 "executar esta rotina."_s.arg(ComboPER->currentText().toUpper(), missing),
                 u"Erro"_s, Icon::Error);
        return;
    }
    GravaConfiguracaoLRFMS();
    generate();
}

void TFrmLRFTransparenciaMS::generate()
{
    const LrfPeriod chosen = period();
    QString path;
    QStringList errors;
    try {
        TfrmAguardeVista wait(u"Aguarde... Gerando XML"_s, this);
        wait.show();
        const ResultOf wanted = wantedResults();
        const auto runWith = [&](ExportSource &source) {
            return LrfRun{.source = source,
                          .layouts =
                              [](const QString &file) {
                                  return fromPacket(
                                      readFile(RetornaDiretorio(u"TD"_s) + u'/' + file + ".XML"_L1));
                              },
                          .MEXER = m_dm.cdsCabRel().MEXER,
                          .TipoENT = chosen.TipoENT,
                          .TipoPER = chosen.TipoPER,
                          .TipoREF = chosen.TipoREF,
                          .year = &m_dm.Conexao()};
        };
        ExportSource computed(m_dm.store, wanted);
        LrfRun before = runWith(computed);
        storePrepared(before);

        ExportSource prepared(m_dm.store, wanted);
        LrfRun run = runWith(prepared);
        path = CriandoXML(run, DMMS(), EdtLocal->text(),
                          stnIni().read(settingsSection, u"SCHEMA"_s) + "/xsds/lrf.xsd"_L1);
        errors = run.errors;
    } catch (const Abort &) {
        return;
    } catch (const std::exception &error) {
        complain(u"Erro ao Gerar o XML!!!\rErro: "_s + QString::fromUtf8(error.what()), u"Atenção"_s,
                 Icon::Error);
        return;
    }
    if (!errors.isEmpty())
        complain(joined(errors), u"Atenção"_s, Icon::Warning);
    complain(u"XML %1 gerado com sucesso!!!"_s.arg(path), u"Atenção"_s, Icon::Information);
}

void TFrmLRFTransparenciaMS::storePrepared(LrfRun &run)
{
    const std::vector<std::pair<QString, Table>> prepared = preparedResults(run, DMMS());
    std::vector<std::pair<QString, const Table *>> stored;
    for (const auto &[name, table] : prepared)
        stored.emplace_back(name + ".XML"_L1, &table);
    if (!stored.empty())
        m_dm.store.saveTogether(stored);
}
