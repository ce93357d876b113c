/*
 * Builds the window from which an annex is run and governs it until it closes. The constructor
 * lays out the controls and sets their visibility from the description and the state; a derived
 * form then adds its own parts. The first showing orders the focus and, when Tag is not 0, locks
 * the choices and may start the run itself. Both ways of closing end in done, which stores what
 * was typed and settles Tag for the caller. Print buttons lead to runAnnex, whose result decides
 * whether the form closes.
 */
#include "annex/form/AnnexForm.h"

#include "controls/numeric_edit.h"
#include "entry/form/unsaved_changes.h"
#include "frame/config/settings.h"
#include "frame/data/TrataErroBanco.h"
#include "frame/data/parameters.h"
#include "frame/dialogs/TfrmHelp.h"
#include "platform/ui/choice.h"
#include "platform/ui/form_parts.h"

#include <QCheckBox>
#include <QDialogButtonBox>
#include <QPushButton>
#include <QRadioButton>
#include <QTimer>
#include <QVBoxLayout>

using namespace Qt::StringLiterals;

namespace {

constexpr int closedByUser = 33;

} // namespace

// Members are initialised in the order the class declares them, so m_annex and m_state must stay
// declared before m_period and RG, which read them.
AnnexForm::AnnexForm(Tdm &dm, AnnexDescription description, QWidget *parent)
    : TForm(parent)
    , m_dm(dm)
    , m_annex(std::move(description))
    , m_state(dm.cdsCabRel().EST.toUpper())
    , m_period(new PeriodPicker(m_annex.periods, m_state))
    , grunid(new Choice(u"grunid"_s, u"Unidade"_s, {u"R$1"_s, u"R$1000"_s}))
    , RG(new Choice(u"RG"_s, u"Modelo"_s, {u"ANEXO %1 STN"_s.arg(m_annex.number), m_annex.courtLayout}))
    , m_options(new QWidget)
    , ImpErrata(named<QCheckBox>(u"ImpErrata"_s, u"Imprimir &Errata no Rodapé"_s))
    , chValor(named<QCheckBox>(u"chValor"_s, u"Considerar o Empenhado como Liquidado"_s))
    , ckms(named<QCheckBox>(u"ckms"_s, u"Exportar arquivo LRF MS"_s))
    , BtnImprimir(named<QPushButton>(u"BtnImprimir"_s, u"&Imprimir"_s))
{
    // number() pads to two digits, so annex 2 with the edition "_PI" gets a name that ends in
    // "02_PI".
    setObjectName(u"Frm"_s + m_annex.family.name + number() + m_annex.edition);
    setWindowTitle(m_annex.title.isEmpty()
                       ? u"%1 - Anexo %2 - %3"_s.arg(m_annex.family.name, m_annex.roman, m_dm.PORTARIA_TEXTO)
                       : m_annex.title);
    build();
}

void AnnexForm::build()
{
    auto *subject = heading(m_annex.subject, 1.25);
    // Then the window's title, in the desktop's letters and between its buttons, fits too.
    subject->setMinimumWidth(subject->fontMetrics().horizontalAdvance(windowTitle()) + 60);

    auto *options = new QVBoxLayout(m_options);
    options->setContentsMargins({});
    for (QCheckBox *option : {ImpErrata, chValor, ckms})
        options->addWidget(option);

    BtnImprimir->setDefault(true);
    auto *buttons = new QDialogButtonBox;
    auto *help = buttons->addButton(u"A&juda"_s, QDialogButtonBox::HelpRole);
    help->setObjectName(u"spHelp"_s);
    // The action role neither accepts nor rejects, so the form stays open after printing unless
    // print() closes it.
    buttons->addButton(BtnImprimir, QDialogButtonBox::ActionRole);
    auto *close = buttons->addButton(u"&Fechar"_s, QDialogButtonBox::RejectRole);
    close->setObjectName(u"btncancel"_s);
    setCancelButton(close);

    auto *notice = new QLabel(m_annex.notice);
    notice->setWordWrap(true);
    notice->setVisible(!m_annex.notice.isEmpty());

    auto *layout = new QVBoxLayout(this);
    for (QWidget *part :
         std::initializer_list<QWidget *>{subject, m_period, grunid, RG, m_options, notice, buttons})
        layout->addWidget(part);
    // The window keeps to its size hint, and so grows and shrinks when periodChanged shows or
    // hides chValor.
    layout->setSizeConstraint(QLayout::SetFixedSize);

    ImpErrata->setHidden(m_annex.onlyPreviewed);
    help->setHidden(m_annex.onlyPreviewed || settings::helpAddress().isEmpty());
    RG->setVisible(m_state == "PI"_L1 && !m_annex.courtLayout.isEmpty());
    grunid->setVisible(m_annex.offersThousands);
    // The user only reads this box; periodChanged ticks it and shows it for a period that ends the
    // year.
    chValor->setEnabled(false);
    chValor->hide();
    ckms->setVisible(m_annex.offersTceMs && m_state == "MS"_L1);

    connect(m_period, &PeriodPicker::changed, this, &AnnexForm::periodChanged);
    connect(BtnImprimir, &QPushButton::clicked, this, &AnnexForm::print);
    connect(help, &QPushButton::clicked, this, [] { AbreAjuda(); });
    connect(close, &QPushButton::clicked, this, &AnnexForm::reject);
}

void AnnexForm::addPart(QWidget *part)
{
    // Each part goes in just before ImpErrata, so parts stand in the order in which they were
    // added. The cast relies on build() having given m_options a QVBoxLayout.
    auto *layout = static_cast<QVBoxLayout *>(m_options->layout());
    layout->insertWidget(layout->indexOf(ImpErrata), part);
}

QCheckBox *AnnexForm::addOption(const QString &name, const QString &caption, const QStringList &states)
{
    auto *option = named<QCheckBox>(name, caption);
    addPart(option);
    // An empty list means every state. m_state is in capitals, so the states listed must be too.
    option->setVisible(states.isEmpty() || states.contains(m_state));
    return option;
}

QPushButton *AnnexForm::addButton(const QString &name, const QString &caption,
                                  const std::function<void()> &clicked)
{
    auto *button = named<QPushButton>(name, caption);
    // Push buttons in a dialog are auto-default; with the focus on this one, Enter would press it
    // instead of BtnImprimir.
    button->setAutoDefault(false);
    addPart(button);
    m_options->layout()->setAlignment(button, Qt::AlignLeft); // as wide as its text
    connect(button, &QPushButton::clicked, this, clicked);
    return button;
}

void AnnexForm::addAccountsButton(const std::vector<AccountLine> &lines)
{
    // The lines are copied because the click comes after the caller has returned. They hold string
    // views, though, so the texts behind them must outlive the form.
    addButton(u"BtnContas"_s, u"&Contas..."_s, [this, lines] {
        if (const auto period = chosenPeriod())
            showAccounts(m_dm, m_annex.subject, lines, period->last);
    });
}

std::optional<RunPeriod> AnnexForm::chosenPeriod()
{
    return m_period->chosen(m_dm.cdsCabRel().MEXER.toInt());
}

// Tab goes through the form as it is read, although periods and options were added after the buttons.
void AnnexForm::orderFocus()
{
    QWidgetList parts{m_period, grunid, RG};
    for (int i = 0; i < m_options->layout()->count(); ++i)
        parts << m_options->layout()->itemAt(i)->widget();
    parts << BtnImprimir->parentWidget();

    QWidget *previous = nullptr;
    // Chains each field to the one before it, across the borders of the parts. The choices get
    // their narrower policies only afterwards: a button already set to ClickFocus would fail the
    // test below and drop out of the order.
    for (QWidget *part : parts) {
        for (QWidget *field : QWidgetList{part} + part->findChildren<QWidget *>()) {
            // Popups, such as the list of a combo box, are descendants too but windows of their
            // own, and a tab order holds only within one window.
            if (!(field->focusPolicy() & Qt::TabFocus) || field->window() != this)
                continue;
            if (previous)
                setTabOrder(previous, field);
            previous = field;
        }
    }
    // Of several choices Tab stops at the one made, from wherever it comes.
    for (auto *choice : findChildren<QRadioButton *>())
        choice->setFocusPolicy(choice->isChecked() ? Qt::StrongFocus : Qt::ClickFocus);
    m_period->focusList();
}

void AnnexForm::showEvent(QShowEvent *event)
{
    TForm::showEvent(event);
    // Preparation waits for the first showing because callers set the public members after
    // construction, and a base constructor cannot reach the overrides of a derived form. Later
    // showings leave the choices as they are.
    if (std::exchange(m_prepared, true))
        return;
    prepare();
}

void AnnexForm::prepare()
{
    orderFocus();
    if (Tag == 0)
        return;
    const bool forRondonia = m_dm.GERANDO_SIGAP;
    if (periodKind)
        m_period->show(*periodKind);
    else if (Tag == 2 && !forRondonia)
        m_period->show(RunPeriod::Kind::Semester);
    // The index counts in the list now shown, so the kind has to be set first; 2 picks the third
    // period.
    if (varMes >= 0)
        m_period->setIndex(varMes);
    // Called outright, so that chValor and whatever an override keeps fit the period even if
    // nothing above changed it.
    periodChanged();
    m_period->lock();
    grunid->setEnabled(false);
    // Enter prints what is chosen already, rather than open the parameters.
    if (!BtnImprimir->isHidden())
        BtnImprimir->setFocus();
    // Here the form is left with its period locked, but ckms stays unticked, prepareForExport is
    // not called and no run starts by itself.
    if (forRondonia) {
        ckms->hide();
        return;
    }
    // Ticked even where it is hidden below, because describe() and runAnnex() read the tick and
    // not the visibility.
    ckms->setChecked(true);
    ckms->setEnabled(false);
    ckms->setVisible(Labckms != 1);
    prepareForExport();
    if (Tag == 1 && FecharForm) {
        // The zero timer lets the showing finish before the run starts. A run that went through
        // leaves Tag at 1; after any other, done() sets it to 33.
        QTimer::singleShot(0, this, [this] {
            m_closedByRun = runAnnex();
            close();
        });
    }
}

void AnnexForm::periodChanged()
{
    const bool closes = m_period->endsTheYear();
    // The parameters are not read until a period that ends the year is chosen; for other periods
    // the box is simply unticked.
    chValor->setChecked(closes && takesCommittedAsLiquidated());
    chValor->setVisible(closes && m_annex.offersCommittedAsLiquidated);
}

bool AnnexForm::takesCommittedAsLiquidated()
{
    // Asked once per form, and a false answer is kept as well. An annex that does not offer the
    // option gets false without a query.
    if (!m_committedAsLiquidated)
        m_committedAsLiquidated =
            m_annex.offersCommittedAsLiquidated && reportParameters(m_dm.Conexao()).EMPENHADOSTN;
    return *m_committedAsLiquidated;
}

void AnnexForm::checkAndStoreTyped()
{
    // All fields are checked before anything is stored, so one invalid amount keeps the others
    // from being stored too. Both callers take Abort as a quiet end.
    for (NumericEdit *field : findChildren<NumericEdit *>()) {
        if (!field->isValid())
            throw Abort();
    }
    storeTyped();
}

bool AnnexForm::keepTyped()
{
    try {
        checkAndStoreTyped();
        return true;
    } catch (const Abort &) {
        return false;
    } catch (const Error &error) {
        explainFailedSave(error);
        return false;
    }
}

void AnnexForm::done(int result)
{
    // Accepting and rejecting both come through here. Returning without calling the base keeps the
    // form open; the function passed on lets the storing be tried again.
    if (!keepTyped() && !mayLeaveUnsaved([this] { return keepTyped(); }))
        return;
    if (!m_closedByRun)
        Tag = closedByUser;
    TForm::done(result);
}

void AnnexForm::letPrint(bool allowed)
{
    BtnImprimir->setEnabled(allowed);
}

QPushButton *AnnexForm::addPrintButton(const QString &name, const QString &caption,
                                       const std::function<void()> &choose)
{
    auto *buttons = static_cast<QDialogButtonBox *>(BtnImprimir->parentWidget());
    auto *button = named<QPushButton>(name, caption);
    // The box shows all of its buttons when it gets another one.
    auto *help = findChild<QPushButton *>(u"spHelp"_s);
    const bool withoutHelp = help->isHidden();
    buttons->addButton(button, QDialogButtonBox::ActionRole);
    help->setHidden(withoutHelp);
    button->setAutoDefault(false);
    BtnImprimir->setDefault(false);
    BtnImprimir->hide();
    // What was chosen is set before the run starts, since the run may read it.
    connect(button, &QPushButton::clicked, this, [this, choose] {
        choose();
        print();
    });
    return button;
}

void AnnexForm::print()
{
    // Only with Tag 2 does a run close the form. The flag has to be set before accept(), as done()
    // reads it to leave Tag alone.
    if (runAnnex() && Tag == 2) {
        m_closedByRun = true;
        accept();
    }
}

QString AnnexForm::number() const
{
    return u"%1"_s.arg(m_annex.number, 2, 10, QLatin1Char('0'));
}
