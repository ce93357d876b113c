/*
 * Finds out from a workbook's heading which period and report it is for, and enables the buttons
 * of the annexes that it takes. A path comes from typing, the file dialog or the saved settings,
 * and recognise() turns it into a PeriodWorkbook. offer() sets m_workbook together with the
 * buttons, so run() can count on a workbook whenever a button can be pressed. A changed path
 * withdraws the offer at once. done() saves the path and the list positions that readSettings()
 * takes up at the next opening.
 */
#include "export/siconfi/period/form/TFrmSiconfiPeriodo.h"

#include "export/run/run_annex.h"
#include "frame/config/installation.h"
#include "frame/config/settings.h"
#include "frame/data/BaseDados.h"
#include "frame/data/entity_kind.h"
#include "frame/dialogs/TfrmAguardeVista.h"
#include "frame/routines/version.h"
#include "platform/base/messages.h"
#include "platform/files/paths.h"
#include "platform/ui/form_parts.h"
#include "platform/workbook/workbook.h"

#include <QComboBox>
#include <QDesktopServices>
#include <QFileDialog>
#include <QLineEdit>
#include <QPushButton>
#include <QUrl>
#include <QVBoxLayout>

using namespace Qt::StringLiterals;

namespace {

// The numbers must cover what PeriodWorkbook::annexes() returns: an annex missing here gets no
// button. The order is that of the buttons.
constexpr std::pair<int, QLatin1StringView> annexes[] = {
    {1, "I"_L1},   {2, "II"_L1}, {3, "III"_L1}, {4, "IV"_L1},  {5, "V"_L1},     {6, "VI"_L1},
    {7, "VII"_L1}, {9, "IX"_L1}, {10, "X"_L1},  {11, "XI"_L1}, {13, "XIII"_L1}, {14, "XIV"_L1}};

// placesOf() counts on this order: six bimesters from 0, three quadrimesters from 6, two semesters
// from 9. The settings keep a position too, so a new text in the middle would shift what was
// saved.
const QStringList periodTexts = {u"1º Bimestre - Janeiro a Fevereiro"_s,
                                 u"2º Bimestre - Março a Abril"_s,
                                 u"3º Bimestre - Maio a Junho"_s,
                                 u"4º Bimestre - Julho a Agosto"_s,
                                 u"5º Bimestre - Setembro a Outubro "_s,
                                 u"6º Bimestre - Novembro a Dezembro"_s,
                                 u"1º Quadrimestre - Janeiro a Abril"_s,
                                 u"2º Quadrimestre - Maio a Agosto"_s,
                                 u"3º Quadrimestre - Setembro a Dezembro"_s,
                                 u"1º Semestre- Janeiro a Junho"_s,
                                 u"2º Semestre- Julho a Dezembro"_s};

// Where a kind of period stands in the first list, and where its periods begin in the second.
std::pair<int, int> placesOf(RunPeriod::Kind kind)
{
    // The third quadrimester has index 2 and stands at 6 + 2 = 8; the second semester at 9 + 1 =
    // 10, the last text.
    switch (kind) {
    case RunPeriod::Kind::Quadrimester:
        return {1, 6};
    case RunPeriod::Kind::Semester:
        return {2, 9};
    default:
        return {0, 0};
    }
}

QString formOf(int annex, bool budgetExecution)
{
    // Two digits, filled with a zero: annex 1 gives TFrmRREO01 and annex 13 gives TFrmRREO13. For
    // the other report annex 6 gives TFrmRGF07.
    if (budgetExecution)
        return u"TFrmRREO%1"_s.arg(annex, 2, 10, '0'_L1);
    if (annex == 5)
        return u"TFrmRGF05_K4R7"_s;
    return u"TFrmRGF%1"_s.arg(annex == 6 ? 7 : annex, 2, 10, '0'_L1); // by the number that it once had
}

void setFilled(QPushButton &button, bool filled)
{
    // An empty palette sets no colour, so the button falls back to the inherited ones when it is
    // not filled.
    QPalette colours;
    if (filled)
        colours.setColor(QPalette::ButtonText, Qt::red);
    button.setPalette(colours);
}

} // namespace

TFrmSiconfiPeriodo::TFrmSiconfiPeriodo(Tdm &dm, QWidget *parent)
    : Form(u"Versão (%1)"_s.arg(VersaoExe()), parent)
    , m_dm(dm)
    , EdtLocalSiconfi(named<QLineEdit>(u"EdtLocalSiconfi"_s))
    , ComboPER(named<QComboBox>(u"ComboPER"_s))
    , ComboREF(named<QComboBox>(u"ComboREF"_s))
    , PanelTIPO(named<QLabel>(u"PanelTIPO"_s, u"RREO - 1º Bimestre (Janeiro a Fevereiro)"_s))
{
    setObjectName(u"FrmSiconfiPeriodo"_s);
    ComboPER->addItems({u"Bimestral"_s, u"Quadrimestral"_s, u"Semestral"_s});
    ComboREF->addItems(periodTexts);
    build();
    // Only after build(), which makes the buttons that this disables.
    offer({});

    // A path is typed letter by letter, and looking into a workbook takes a moment.
    m_typing.setSingleShot(true);
    m_typing.setInterval(800);
    connect(&m_typing, &QTimer::timeout, this, &TFrmSiconfiPeriodo::recognise);
    // Any change of the text, also by setText(), drops the recognised workbook before the pause is
    // over. Otherwise an annex could be run with the new path and the old workbook's period.
    connect(EdtLocalSiconfi, &QLineEdit::textChanged, this, [this] {
        offer({});
        m_typing.start();
    });
    // Return asks for an answer, so a missing file is reported here; recognise() passes over it
    // silently, as a path half typed is no error.
    connect(EdtLocalSiconfi, &QLineEdit::returnPressed, this, [this] {
        if (!QFileInfo(path()).isFile())
            messages().ask({.text = u"O Caminho da Planilha informado não existe !"_s, .icon = Icon::Error});
        else
            recognise();
    });
}

void TFrmSiconfiPeriodo::build()
{
    auto *Label4 = new QLabel(u"&Informe o Caminho da Planilha SICONFI"_s);
    Label4->setBuddy(EdtLocalSiconfi);
    auto *spArquivo = named<QPushButton>(u"spArquivo"_s, u"..."_s);
    spArquivo->setAccessibleName(u"Escolher"_s);
    connect(spArquivo, &QPushButton::clicked, this, &TFrmSiconfiPeriodo::pickFile);
    auto *path = new QHBoxLayout;
    path->addWidget(EdtLocalSiconfi, 1);
    path->addWidget(spArquivo);

    auto *period = new QGridLayout;
    period->addWidget(new QLabel(u"Periodo"_s), 0, 0);
    period->addWidget(new QLabel(u"Periodo de Referência"_s), 0, 1);
    period->addWidget(ComboPER, 1, 0);
    period->addWidget(ComboREF, 1, 1);
    period->setColumnStretch(1, 1);
    // The lists only show the period that was recognised; the user does not choose it.
    ComboPER->setEnabled(false);
    ComboREF->setEnabled(false);

    QFont bold = PanelTIPO->font();
    bold.setBold(true);
    PanelTIPO->setFont(bold);
    PanelTIPO->setAlignment(Qt::AlignCenter);

    auto *Btncancel = named<QPushButton>(u"Btncancel"_s, u"&Fechar"_s);
    Btncancel->setAutoDefault(false);
    setCancelButton(Btncancel);
    connect(Btncancel, &QPushButton::clicked, this, &TFrmSiconfiPeriodo::reject);
    auto *foot = new QHBoxLayout;
    foot->addWidget(helpLink());
    foot->addStretch();
    foot->addWidget(Btncancel);

    auto *title = heading(u"Preencher Planilha SICONFI - "_s + m_dm.cdsCabRel().MEXER, 1.4);
    title->setObjectName(u"PnTitulo"_s);
    auto *layout = new QVBoxLayout(this);
    layout->setSpacing(10);
    layout->addWidget(title);
    layout->addWidget(Label4);
    layout->addLayout(path);
    layout->addLayout(period);
    layout->addWidget(PanelTIPO);
    layout->addWidget(new QLabel(u"Clique nos Anexos para Preencher a Planilha do SICONFI"_s));
    layout->addWidget(annexPanel());
    layout->addStretch();
    layout->addLayout(foot);
    setMinimumWidth(fontMetrics().averageCharWidth() * 100);
}

QWidget *TFrmSiconfiPeriodo::annexPanel()
{
    constexpr int columns = 6;
    auto *panel = new QWidget;
    auto *grid = new QGridLayout(panel);
    grid->setContentsMargins({});
    for (const auto &[annex, roman] : annexes) {
        auto *button = named<QPushButton>(u"LabAnexo"_s + roman, u"Anexo "_s + roman);
        button->setAutoDefault(false);
        // Taken before the button is added: the seventh has place 6 and opens the second row, at 6
        // / 6 = 1 and 6 % 6 = 0.
        const int place = static_cast<int>(m_annexes.size());
        grid->addWidget(button, place / columns, place % columns);
        const AnnexButton added{annex, button};
        m_annexes.push_back(added);
        // The lambda keeps a copy, since a reference into m_annexes would dangle once the vector
        // grows.
        connect(button, &QPushButton::clicked, this, [this, added] { run(added); });
    }
    return panel;
}

QWidget *TFrmSiconfiPeriodo::helpLink()
{
    const QString address = settings::helpAddress();
    auto *link = named<QLabel>(
        u"RzURLLabel1"_s, u"<a href=\"%1\">Download do Arquivo de Ajuda</a>"_s.arg(address.toHtmlEscaped()));
    link->setTextInteractionFlags(Qt::LinksAccessibleByMouse | Qt::LinksAccessibleByKeyboard);
    link->setHidden(address.isEmpty());
    connect(link, &QLabel::linkActivated, this,
            [](const QString &target) { QDesktopServices::openUrl(QUrl(target)); });
    return link;
}

void TFrmSiconfiPeriodo::showEvent(QShowEvent *event)
{
    Form::showEvent(event);
    // Only the first showing reads the settings; a later one must not replace what the user has
    // entered.
    if (std::exchange(m_opened, true))
        return;
    // Once the form stands, so that the user sees what is being waited for.
    QTimer::singleShot(0, this, &TFrmSiconfiPeriodo::readSettings);
}

void TFrmSiconfiPeriodo::readSettings()
{
    const IniFile ini = stnIni();
    const QString path = ini.read(u"LRFMS"_s, u"PATHXML"_s);
    // The file for the court of Mato Grosso do Sul has its folder under the same key.
    if (!EdtLocalSiconfi->text().isEmpty() || !QFileInfo(nativePath(path)).isFile())
        return;
    // The saved positions stay in view if the workbook is not recognised now; otherwise offer()
    // replaces them. A missing entry reads as 0, the first text.
    ComboPER->setCurrentIndex(ini.read(u"LRFMS"_s, u"COMBOPER"_s).toInt());
    ComboREF->setCurrentIndex(ini.read(u"LRFMS"_s, u"COMBOREF"_s).toInt());
    EdtLocalSiconfi->setText(path);
    EdtLocalSiconfi->selectAll(); // a new workbook takes its place
    recognise();
}

void TFrmSiconfiPeriodo::done(int result)
{
    // A pause still running would otherwise start a recognition after the form has closed.
    m_typing.stop();
    Form::done(result); // also where the choice can't be kept
    const IniFile ini = stnIni();
    ini.write(u"LRFMS"_s, u"PATHXML"_s, EdtLocalSiconfi->text());
    ini.write(u"LRFMS"_s, u"COMBOPER"_s, QString::number(ComboPER->currentIndex()));
    ini.write(u"LRFMS"_s, u"COMBOREF"_s, QString::number(ComboREF->currentIndex()));
}

void TFrmSiconfiPeriodo::pickFile()
{
    const QString file = QFileDialog::getOpenFileName(this, {}, QFileInfo(path()).path(),
                                                      u"Planilhas Excel (*.xls *.XLS *.xlsx *.xlsm)"_s);
    if (file.isEmpty())
        return;
    installationIni().write(u"PLANILHA"_s, u"SICONFI"_s, file);
    // Choosing the same file again changes no text and so sends no signal. The direct call to
    // recognise() reads the workbook again even then, and spares the wait after typing.
    EdtLocalSiconfi->setText(file);
    EdtLocalSiconfi->setFocus();
    recognise();
}

QString TFrmSiconfiPeriodo::path() const
{
    return nativePath(EdtLocalSiconfi->text());
}

void TFrmSiconfiPeriodo::recognise()
{
    // A direct call makes the pending one needless; without this the workbook would be opened
    // twice.
    m_typing.stop();
    const QString file = path();
    // The test for ".xls" also lets .xlsx and .xlsm through, in capitals or not. What fails it
    // ends without a message, because the timer brings unfinished paths here.
    if (!file.contains(".xls"_L1, Qt::CaseInsensitive) || !QFileInfo(file).isFile())
        return;
    WorkbookHeading heading;
    // The waiting window lives only inside the try block, so it is gone before a message appears.
    // Abort ends quietly and an Error is shown; both leave the offer as it was.
    try {
        TfrmAguardeVista wait(u"Aguarde...\rVerificando a Planilha"_s, this);
        wait.setCancellable(std::function(cancelWorkbook));
        heading = wait.run([&file](Progress &) { return readHeading(*openWorkbook(file)); });
    } catch (const Abort &) {
        return;
    } catch (const Error &error) {
        messages().ask({.text = error.message(), .icon = Icon::Error});
        return;
    }
    const auto workbook = periodWorkbook(heading);
    if (!workbook) {
        messages().ask({.text = u"Planilha não aceita pelo SICONFI, favor selecionar Planilha correta!"_s,
                        .icon = Icon::Error});
    }
    // Also without a workbook, so that a refused file leaves no annex enabled.
    offer(workbook);
    if (workbook && !workbook->isBudgetExecution())
        comparePowers(*workbook);
}

// The management report of the town and that of its chamber have workbooks that look alike.
void TFrmSiconfiPeriodo::comparePowers(const PeriodWorkbook &workbook) const
{
    // Only a warning: the annexes stay enabled and are calculated for the selected entity,
    // whichever power the workbook names.
    if (workbook.legislative == isLegislativeInMenus(m_dm.Conexao(), m_dm.ENTIDADE_SELECIONADA))
        return;
    messages().ask(
        {.text = u"Esta planilha é do Poder %1, mas os anexos serão calculados para:\r%2\r\rPara calcular os"
                 " de outra entidade, escolha-a no botão \"Entidade\" da janela principal."_s.arg(
                     workbook.legislative ? u"Legislativo"_s : u"Executivo"_s, m_dm.cdsCabRel().CLNT1),
         .icon = Icon::Warning});
}

void TFrmSiconfiPeriodo::offer(const std::optional<PeriodWorkbook> &workbook)
{
    m_workbook = workbook;
    // Without a workbook the list is empty, which disables every button.
    const std::vector<int> offered = workbook ? workbook->annexes() : std::vector<int>();
    for (const auto &[annex, button] : m_annexes) {
        button->setEnabled(std::ranges::find(offered, annex) != offered.end());
        // Red marks belong to the workbook that was filled, so a new offer begins without them.
        setFilled(*button, false);
    }
    if (!workbook)
        return;
    const auto [kind, first] = placesOf(workbook->kind);
    ComboPER->setCurrentIndex(kind);
    // A second quadrimester selects 6 + 1 = 7, and the label below, which reads the list
    // afterwards, becomes "RGF - 2º Quadrimestre - Maio a Agosto".
    ComboREF->setCurrentIndex(first + workbook->index);
    PanelTIPO->setText((workbook->isBudgetExecution() ? u"RREO - "_s : u"RGF - "_s) +
                       ComboREF->currentText());
}

void TFrmSiconfiPeriodo::run(const AnnexButton &chosen)
{
    // The annex on the year's cash has no periods, nor the kinds of them.
    const bool bySemester = m_workbook->kind == RunPeriod::Kind::Semester && chosen.annex != 5;
    // The period goes as its index from 0, so a second semester passes varMes 1, with Tag 2, or
    // with Tag 1 for annex 5. The button turns red only when runAnnex() returns true.
    if (runAnnex(m_dm, formOf(chosen.annex, m_workbook->isBudgetExecution()),
                 {.Tag = bySemester ? 2 : 1, .varMes = m_workbook->index, .workbook = path()}))
        setFilled(*chosen.button, true);
}
