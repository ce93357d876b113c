/*
 * Lets the user choose population, period type and reference, and turns these into the annexes
 * that can be run and the period that results must fit. Each choice ends in HabilitaAnexos, which
 * clears the session's ready flags and enables the buttons of the required annexes. The buttons,
 * m_annexes and annexChoices() share one order, so a place in one is valid in the others. Whether
 * the type is a bimester decides between the RREO and the RGF side of an annex. The choices are
 * read from the configuration at the start and written back when the form closes.
 */
#include "export/tce_ms/form/ULRFTransparenciaMS.h"

#include "annex/movements/movements.h"
#include "annex/results/result_notes.h"
#include "frame/config/installation.h"
#include "frame/data/BaseDados.h"
#include "frame/data/entity_kind.h"
#include "frame/routines/version.h"
#include "platform/ui/form_parts.h"

#include <QCheckBox>
#include <QComboBox>
#include <QDialogButtonBox>
#include <QFileDialog>
#include <QFileInfo>
#include <QGridLayout>
#include <QLineEdit>
#include <QPushButton>

using namespace Qt::StringLiterals;

namespace {

const QString settingsSection = u"LRFMS"_s;

// One entry of the period type list, with what it means to the court's file, to the stored results
// and to the reference list.
struct PeriodsOfAYear
{
    // BIM picks the RREO in CriandoXML, the others the RGF.
    QString TipoPER;
    QString caption;
    RunPeriod::Kind kind;
    // In calendar order and covering the whole year: wantedResults divides 12 by their number, and
    // period() takes the first character of the chosen one as its number.
    QStringList references;
};

// The order is that of ComboPER, whose index is also what the configuration stores, so moving an
// entry changes the meaning of saved settings.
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

// Needs a list filled from periodKinds() with something chosen: an index of -1 would become a huge
// place in the vector.
const PeriodsOfAYear &chosenKind(const QComboBox &list)
{
    return periodKinds()[static_cast<std::size_t>(list.currentIndex())];
}

// A stored place that the list does not have, negative or too high, falls back to the first entry.
// So does a missing or unreadable setting, which toInt gives as 0.
void choose(QComboBox &list, int place)
{
    list.setCurrentIndex(place < list.count() ? std::max(0, place) : 0);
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
    // Set anew by each form that opens, from the entity selected at that time.
    dm.PODER_LEGISLATIVO = m_isLegislative;
    // The widgets come first, since reading the configuration selects in the lists and enables the
    // annex buttons that build() makes.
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
    // Keeps the window at the size that its contents ask for, so the user cannot stretch it.
    layout->setSizeConstraint(QLayout::SetFixedSize);

    // The activated signal comes from the user's choices only, not from setCurrentIndex, so
    // readConfiguration has to call the handlers itself. It also comes when the same entry is
    // picked again, which clears the ready flags too.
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
    // Otherwise Enter in the path field could press this button and open the folder dialog.
    Sb->setAutoDefault(false);
    Sb->setFixedWidth(fontMetrics().averageCharWidth() * 6);
    connect(Sb, &QPushButton::clicked, this, &TFrmLRFTransparenciaMS::chooseFolder);
    ComboPOP->addItems({u"Inferior a 50 mil Habitantes"_s, u"Superior a 50 mil Habitantes"_s});
    for (const PeriodsOfAYear &kind : periodKinds())
        ComboPER->addItem(kind.caption);

    auto *box = new QWidget;
    auto *grid = new QGridLayout(box);
    grid->setContentsMargins({});
    // Puts a caption in the given row and its field in the row below, so each call takes two rows.
    // The buddy makes the caption's & shortcut go to the field.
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

// Fills m_annexes as it lays out the buttons, so it must run once, and before HabilitaAnexos.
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
        // The size before the button is added is its place in annexChoices(). The lambda copies
        // it, so each button keeps its own number.
        const int place = static_cast<int>(m_annexes.size());
        auto *button = named<QPushButton>(u"LabAnexo"_s + annex.numeral.toString(),
                                          u"Anexo "_s + annex.numeral.toString());
        button->setFlat(true);
        button->setAutoDefault(false);
        button->setCursor(Qt::PointingHandCursor);
        connect(button, &QPushButton::clicked, this, [this, place] { run(static_cast<std::size_t>(place)); });
        // Row 0 belongs to the panel. Annex VI has place 5 and so stands in row 1 + 5 / 4 = 2,
        // column 5 % 4 = 1.
        grid->addWidget(button, 1 + place / perRow, place % perRow);
        m_annexes.push_back(button);
    }
    return box;
}

// The form of the Treasury's workbooks keeps its choices in the same place: a file, and a period's number in
// one list of bimesters, quadrimesters and semesters.
void TFrmLRFTransparenciaMS::readConfiguration()
{
    const IniFile ini = stnIni();
    const QString path = ini.read(settingsSection, u"PATHXML"_s);
    // A path to an existing file is cut to its folder; anything else is shown as stored.
    EdtLocal->setText(QFileInfo(path).isFile() ? QFileInfo(path).path() : path);
    choose(*ComboPOP, ini.read(settingsSection, u"COMBOPOP"_s).toInt());
    choose(*ComboPER, ini.read(settingsSection, u"COMBOPER"_s).toInt());
    // ComboREF must hold the references of the chosen type before a stored number can be measured
    // against its count.
    ComboPERChange();
    // A number from the joint list is brought down by the length of each type before the chosen
    // one. With semesters chosen, 10 becomes 10 - 6 = 4 and then 4 - 3 = 1, the second semester. A
    // number that already fits the list, as this form writes it, is left alone.
    int reference = ini.read(settingsSection, u"COMBOREF"_s).toInt();
    for (int kind = 0; kind < ComboPER->currentIndex() && reference >= ComboREF->count(); ++kind)
        reference -= static_cast<int>(periodKinds()[static_cast<std::size_t>(kind)].references.size());
    choose(*ComboREF, reference);
    // The call inside ComboPERChange saw the first reference; this one sees the restored one.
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

// In Qt both accepting and rejecting a dialog end here, so the choices are kept however the form
// is closed.
void TFrmLRFTransparenciaMS::done(int result)
{
    GravaConfiguracaoLRFMS();
    TForm::done(result);
}

// Refilling the emptied list selects its first reference, so the earlier reference is lost.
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
    // The flags belong to the session, not to the form, so opening the form clears them as well.
    DMMS() = {};
    const QStringList required = requiredAnnexes(period());
    for (std::size_t i = 0; i < m_annexes.size(); ++i) {
        const AnnexChoice &annex = annexChoices()[i];
        m_annexes[i]->setEnabled(required.contains(annex.numeral));
        // Takes away the red that markUsed gave.
        m_annexes[i]->setPalette({});
        // With the box ticked, the required annexes count as ready without having been run. The
        // test for required also matters because readyOf is null in the RGF for annexes VIII to
        // XIV.
        if (CheckPular->isChecked() && required.contains(annex.numeral))
            DMMS().*readyOf(annex) = true;
    }
    CheckPular->setEnabled(!required.isEmpty());
    CheckPular->setChecked(CheckPular->isChecked() && !required.isEmpty());
    BtnImprimirTodos->setEnabled(!required.isEmpty());
}

// The court's codes for the present choices, from which the required annexes follow.
LrfPeriod TFrmLRFTransparenciaMS::period() const
{
    // Any selected entity counts as a chamber here; the kind of client is asked only when none is
    // selected. m_isLegislative comes from another test.
    const bool isChamber =
        !m_dm.ENTIDADE_SELECIONADA.isEmpty() || clientKind(m_dm.Conexao()) == ClientKind::Chamber;
    // "3º Bimestre (Maio a Junho)" gives "3".
    return {.TipoENT = isChamber ? u"CAM"_s : u"PRE"_s,
            .TipoPOP = ComboPOP->currentIndex() == 0 ? u"INF"_s : u"SUP"_s,
            .TipoPER = chosenKind(*ComboPER).TipoPER,
            .TipoREF = ComboREF->currentText().first(1)};
}

// What stored results must match: the last day of the period, its kind and the entity.
ResultOf TFrmLRFTransparenciaMS::wantedResults() const
{
    const PeriodsOfAYear &kind = chosenKind(*ComboPER);
    // The third of six bimesters gives 12 / 6 = 2 months and (2 + 1) * 2 = 6, so the period ends
    // with June. The second of three quadrimesters ends in month 8.
    const int months = 12 / static_cast<int>(kind.references.size());
    const int lastMonth = (ComboREF->currentIndex() + 1) * months;
    return {.lastDay = monthDays(m_dm.cdsCabRel().MEXER.toInt(), lastMonth).last,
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
    // A cancelled dialog gives an empty string, and the earlier path stays.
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

// Only in the RREO does an annex give way to a chamber's page. Annex XIII has no such page, so
// chambers run it like the others.
bool TFrmLRFTransparenciaMS::isForbiddenToChambers(const AnnexChoice &annex) const
{
    return m_isLegislative && isBimester() && annex.forChambers;
}

// varMes counts from 0, so the third bimester is 2 here but "3" in period().
AnnexOrder TFrmLRFTransparenciaMS::orderForPeriod() const
{
    return {.varMes = ComboREF->currentIndex(), .kind = chosenKind(*ComboPER).kind};
}

// Changes only the text colour of the button's own palette, until HabilitaAnexos resets it.
void TFrmLRFTransparenciaMS::markUsed(std::size_t annex)
{
    QPalette palette = m_annexes[annex]->palette();
    palette.setColor(QPalette::ButtonText, Qt::red);
    m_annexes[annex]->setPalette(palette);
}
