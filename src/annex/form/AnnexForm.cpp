#include "annex/form/AnnexForm.h"

#include "annex/form/annex_outputs.h"
#include "frame/data/TrataErroBanco.h"
#include "frame/data/parameters.h"
#include "frame/dialogs/TfrmAguardeVista.h"
#include "frame/dialogs/TfrmHelp.h"
#include "frame/printing/printing.h"
#include "platform/ui/choice.h"
#include "platform/ui/form_parts.h"

#include <QCheckBox>
#include <QDialogButtonBox>
#include <QPushButton>
#include <QTimer>
#include <QVBoxLayout>

using namespace Qt::StringLiterals;

namespace {

constexpr int closedByUser = 33;

} // namespace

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
    layout->setSizeConstraint(QLayout::SetFixedSize);

    ImpErrata->setHidden(m_annex.onlyPreviewed);
    help->setHidden(m_annex.onlyPreviewed);
    RG->setVisible(m_state == "PI"_L1 && !m_annex.courtLayout.isEmpty());
    grunid->setVisible(m_annex.offersThousands);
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
    auto *layout = static_cast<QVBoxLayout *>(m_options->layout());
    layout->insertWidget(layout->indexOf(ImpErrata), part);
}

QCheckBox *AnnexForm::addOption(const QString &name, const QString &caption, const QStringList &states)
{
    auto *option = named<QCheckBox>(name, caption);
    addPart(option);
    option->setVisible(states.isEmpty() || states.contains(m_state));
    return option;
}

QPushButton *AnnexForm::addButton(const QString &name, const QString &caption,
                                  const std::function<void()> &clicked)
{
    auto *button = named<QPushButton>(name, caption);
    button->setAutoDefault(false);
    addPart(button);
    m_options->layout()->setAlignment(button, Qt::AlignLeft); // as wide as its text
    connect(button, &QPushButton::clicked, this, clicked);
    return button;
}

void AnnexForm::addAccountsButton(const std::vector<AccountLine> &lines)
{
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
    for (QWidget *part : parts) {
        for (QWidget *field : QWidgetList{part} + part->findChildren<QWidget *>()) {
            if (!(field->focusPolicy() & Qt::TabFocus) || field->window() != this)
                continue;
            if (previous)
                setTabOrder(previous, field);
            previous = field;
        }
    }
    m_period->focusList();
}

void AnnexForm::showEvent(QShowEvent *event)
{
    TForm::showEvent(event);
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
    if (Tag == 2 && !forRondonia)
        m_period->show(RunPeriod::Kind::Semester);
    if (varMes >= 0)
        m_period->setIndex(varMes);
    m_period->lock();
    grunid->setEnabled(false);
    if (forRondonia) {
        ckms->hide();
        return;
    }
    ckms->setChecked(true);
    ckms->setEnabled(false);
    ckms->setVisible(Labckms != 1);
    prepareForExport();
    if (Tag == 1 && FecharForm) {
        QTimer::singleShot(0, this, [this] {
            m_closedByRun = runAnnex();
            close();
        });
    }
}

// Only the last bimester closes the books, so only there can what is committed stand for what is liquidated.
void AnnexForm::periodChanged()
{
    const bool offered = m_annex.offersCommittedAsLiquidated && m_period->endsTheYear() &&
                         m_period->shown() == RunPeriod::Kind::Bimester;
    chValor->setChecked(offered && reportParameters(m_dm.Conexao()).EMPENHADOSTN);
    chValor->setVisible(offered);
}

void AnnexForm::done(int result)
{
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
    buttons->addButton(button, QDialogButtonBox::ActionRole);
    button->setAutoDefault(false);
    BtnImprimir->setDefault(false);
    BtnImprimir->hide();
    connect(button, &QPushButton::clicked, this, [this, choose] {
        choose();
        print();
    });
    return button;
}

void AnnexForm::print()
{
    if (runAnnex() && Tag == 2) {
        m_closedByRun = true;
        accept();
    }
}

// Whether the annex went all its ways; if not, the user knows why.
bool AnnexForm::runAnnex()
{
    try {
        const auto period = chosenPeriod();
        if (!period)
            return false;
        AnnexRun run = describe(*period);
        const Computation compute = computation(run);
        setReady(run, false);
        AnnexResult result = calculate(compute);
        review(run, result);
        storeResult(m_dm, result);
        if (ImpErrata->isChecked())
            run.page.errata = registeredErrata(m_dm, m_annex.family, m_annex.roman);

        Tables stored;
        for (const StoredTable &table : result.tables)
            stored.push_back(table.table);
        const Tables &printed = result.printed.empty() ? stored : result.printed;
        Report page = preview(run, printed);
        page.fileName = run.period.text.isEmpty() ? page.title : page.title + " - "_L1 + run.period.text;
        ImprimeRelatorio(page);
        if (!m_annex.onlyPreviewed)
            deliver(run, stored, report(run, printed));
        setReady(run, ckms->isChecked());
    } catch (const Abort &) {
        return false;
    } catch (const std::exception &error) {
        TrataErroBanco(QString::fromUtf8(error.what()));
        return false;
    }
    return true;
}

Report AnnexForm::preview(const AnnexRun &run, const Tables &tables) const
{
    return report(run, tables);
}

QString AnnexForm::periodLabel(const RunPeriod &period) const
{
    const int year = period.last.year();
    switch (period.kind) {
    case RunPeriod::Kind::Month:
        return u"PERIODO: %1 %2"_s.arg(period.lastMonth()).arg(year);
    case RunPeriod::Kind::Quadrimester:
    case RunPeriod::Kind::Semester:
        return u"PERIODO: JANEIRO A %1/%2"_s.arg(period.lastMonth().toUpper()).arg(year);
    case RunPeriod::Kind::Free:
        return u"PERIODO:"_s + period.dates();
    case RunPeriod::Kind::Bimester:
    case RunPeriod::Kind::Year:
        break;
    }
    return u"PERIODO: Janeiro a %1 %2/BIMESTRE %3"_s.arg(period.lastMonth()).arg(year).arg(period.months());
}

AnnexRun AnnexForm::describe(const RunPeriod &period)
{
    const Cabecalho entity = m_dm.cdsCabRel();
    AnnexRun run{.period = period,
                 .UF = m_state,
                 .entity = m_dm.ENTIDADE_SELECIONADA,
                 .committedAsLiquidated = chValor->isChecked(),
                 .forSigap = m_dm.GERANDO_SIGAP,
                 .forTceMs = ckms->isChecked(),
                 .page = {.entity = entity.CLNT1,
                          .period = periodLabel(period),
                          .thousands = grunid->index() == 1,
                          .source = entity.FONTE_REL,
                          .ordinance = entity.PORTARIA_REL,
                          .signatures = reportSignatures(m_dm.Conexao())}};
    if (RG->index() == 1) {
        run.page.piauiPeriod = u"Referência: %1/%2"_s.arg(period.months()).arg(period.last.year());
        run.page.address = entity.END_CGC;
    }
    return run;
}

AnnexResult AnnexForm::calculate(const Computation &compute)
{
    // For the computation's own thread.
    Connection year(Tdm::workingYearAddress());
    std::optional<Connection> previous;
    if (m_annex.readsPreviousYear && m_dm.hasPreviousYear())
        previous.emplace(Tdm::previousYearAddress());

    const QString what = m_annex.waitedFor.isEmpty() ? u"Anexo "_s + number() : m_annex.waitedFor;
    TfrmAguardeVista wait(u"Aguarde...\rCalculando Relatório \rdo "_s + what, this);
    wait.setCancellable([&year, &previous] {
        year.cancel();
        if (previous)
            previous->cancel();
    });
    const RunDatabases databases{year, previous ? &*previous : nullptr};
    return wait.run([&](Progress &progress) { return compute(databases, progress); });
}

void AnnexForm::deliver(const AnnexRun &run, const Tables &stored, const Report &page)
{
    if (!CaminhoPlanilha.isEmpty()) {
        fillWorkbook(CaminhoPlanilha, this, [&](const QString &path, const AtRow &atRow) {
            fillTreasuryWorkbook(run, stored, path, atRow);
        });
    }

    const QString &family = m_annex.family.name;
    m_pdf = writePublishedPdf(m_dm, page, u"STN_%1_ANX%2%3"_s.arg(family, number(), run.period.fileSuffix));
    if (isPublished(run.period)) {
        m_dm.SALVA_WEB(family, u"%1_ANX%2"_s.arg(family).arg(m_annex.number), m_annex.publishedAs,
                       run.period.kind == RunPeriod::Kind::Free ? run.period.dates() : run.period.text,
                       m_pdf);
    }

    if (m_state == "MA"_L1 && courtTakes(run) && CaminhoPlanilha.isEmpty() && !courtWorkbook.isEmpty()) {
        offerCourtWorkbook(
            m_annex.courtQuestion, courtWorkbook, this,
            [&](const QString &path, const AtRow &atRow) { fillCourtWorkbook(run, stored, path, atRow); });
    }
    sendToPublisher(m_dm, m_annex.family, m_annex.publisherFile, run.period.last,
                    publicationRecords(run, stored));
}

bool AnnexForm::isPublished(const RunPeriod &period) const
{
    switch (period.kind) {
    case RunPeriod::Kind::Month:
        return m_annex.publishesMonths;
    case RunPeriod::Kind::Free:
        return m_annex.publishesFreePeriods;
    default:
        return true;
    }
}

// The court's file has no months.
void AnnexForm::setReady(const AnnexRun &run, bool ready)
{
    if (m_annex.ready && run.period.kind != RunPeriod::Kind::Month)
        DMMS().*m_annex.ready = ready;
}

QString AnnexForm::number() const
{
    return u"%1"_s.arg(m_annex.number, 2, 10, QLatin1Char('0'));
}
