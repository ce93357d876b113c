#include "annex/form/AnnexForm.h"

#include "annex/form/annex_outputs.h"
#include "annex/form/period_picker.h"
#include "frame/data/TrataErroBanco.h"
#include "frame/data/parameters.h"
#include "frame/dialogs/TfrmAguardeVista.h"
#include "frame/dialogs/TfrmHelp.h"
#include "frame/dialogs/message_routines.h"
#include "frame/printing/printing.h"
#include "frame/routines/publication_file.h"

#include <QCheckBox>
#include <QDialogButtonBox>
#include <QDir>
#include <QGroupBox>
#include <QLabel>
#include <QPushButton>
#include <QRadioButton>
#include <QTimer>
#include <QVBoxLayout>

using namespace Qt::StringLiterals;

namespace {

constexpr int closedByUser = 33;
constexpr int sixthBimester = 5;

QGroupBox *choice(const QString &name, const QString &title, const QStringList &captions)
{
    auto *group = new QGroupBox(title);
    group->setObjectName(name);
    auto *layout = new QHBoxLayout(group);
    for (const QString &caption : captions)
        layout->addWidget(new QRadioButton(caption, group));
    group->findChild<QRadioButton *>()->setChecked(true);
    return group;
}

bool secondChosen(const QGroupBox *group)
{
    return group->findChildren<QRadioButton *>().at(1)->isChecked();
}

QCheckBox *checkBox(const QString &name, const QString &caption)
{
    auto *box = new QCheckBox(caption);
    box->setObjectName(name);
    return box;
}

} // namespace

AnnexForm::AnnexForm(Tdm &dm, AnnexDescription description, QWidget *parent)
    : TForm(parent)
    , m_dm(dm)
    , m_annex(std::move(description))
    , m_period(new PeriodPicker)
    , grunid(choice(u"grunid"_s, u"Unidade"_s, {u"R$1"_s, u"R$1000"_s}))
    , RG(nullptr)
    , m_options(new QWidget)
    , ImpErrata(checkBox(u"ImpErrata"_s, u"Imprimir &Errata no Rodapé"_s))
    , chValor(checkBox(u"chValor"_s, u"Considerar o Empenhado como Liquidado"_s))
    , ckms(checkBox(u"ckms"_s, u"Exportar arquivo LRF MS"_s))
    , BtnImprimir(new QPushButton(u"&Imprimir"_s))
{
    setObjectName(u"Frm%1%2"_s.arg(m_annex.family).arg(m_annex.number, 2, 10, QLatin1Char('0')));
    setWindowTitle(u"%1 - Anexo %2 - %3"_s.arg(m_annex.family, m_annex.roman, m_dm.PORTARIA_TEXTO));
    m_state = m_dm.cdsCabRel().EST;
    build();
}

void AnnexForm::build()
{
    auto *subject = new QLabel(m_annex.subject);
    QFont large = subject->font();
    large.setPointSizeF(large.pointSizeF() * 1.25);
    large.setBold(true);
    subject->setFont(large);

    const bool piaui = m_state == "PI"_L1 && !m_annex.courtLayout.isEmpty();
    RG = choice(u"RG"_s, u"Modelo"_s, {u"ANEXO %1 STN"_s.arg(m_annex.number), m_annex.courtLayout});
    RG->setVisible(piaui);
    if (m_annex.freePeriodStates.contains(m_state))
        m_period->offer(m_annex.periods);

    auto *options = new QVBoxLayout(m_options);
    options->setContentsMargins({});
    for (QCheckBox *option : {ImpErrata, chValor, ckms})
        options->addWidget(option);
    chValor->setEnabled(false);
    chValor->hide();
    ckms->hide();

    BtnImprimir->setObjectName(u"BtnImprimir"_s);
    BtnImprimir->setDefault(true);
    auto *buttons = new QDialogButtonBox;
    auto *help = buttons->addButton(u"A&juda"_s, QDialogButtonBox::HelpRole);
    help->setObjectName(u"spHelp"_s);
    buttons->addButton(BtnImprimir, QDialogButtonBox::ActionRole);
    auto *close = buttons->addButton(u"&Fechar"_s, QDialogButtonBox::RejectRole);
    close->setObjectName(u"btncancel"_s);
    setCancelButton(close);

    auto *layout = new QVBoxLayout(this);
    for (QWidget *part :
         {static_cast<QWidget *>(subject), static_cast<QWidget *>(m_period), static_cast<QWidget *>(grunid),
          static_cast<QWidget *>(RG), m_options, static_cast<QWidget *>(buttons)})
        layout->addWidget(part);
    layout->setSizeConstraint(QLayout::SetFixedSize);

    connect(m_period, &PeriodPicker::changed, this, &AnnexForm::offerCommittedAsPaid);
    connect(BtnImprimir, &QPushButton::clicked, this, &AnnexForm::BtnImprimirClick);
    connect(help, &QPushButton::clicked, this, [] { AbreAjuda(); });
    connect(close, &QPushButton::clicked, this, &AnnexForm::reject);
}

void AnnexForm::addOption(QCheckBox *option)
{
    auto *layout = static_cast<QVBoxLayout *>(m_options->layout());
    layout->insertWidget(layout->indexOf(ImpErrata), option);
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
    if (Tag == 1) {
        m_period->setIndex(varMes);
        ckms->setChecked(true);
        ckms->setEnabled(false);
        ckms->show();
        prepareForExport();
    }
    if (Tag != 0) {
        m_period->setLocked(true);
        grunid->setEnabled(false);
    }
    if (Labckms == 1)
        ckms->hide();
    if (Tag == 1 && FecharForm) {
        QTimer::singleShot(0, this, [this] {
            BtnImprimir->click();
            m_closedByRun = m_completed;
            close();
        });
    }
}

// Only the last bimester closes the books, so only there can what is committed stand for what is liquidated.
void AnnexForm::offerCommittedAsPaid()
{
    const bool offered = m_period->index() == sixthBimester && m_state != m_annex.neverCommittedAsPaidIn;
    chValor->setChecked(offered && reportParameters(m_dm.Conexao()).EMPENHADOSTN);
    chValor->setVisible(offered);
}

void AnnexForm::done(int result)
{
    if (!m_closedByRun)
        Tag = closedByUser;
    TForm::done(result);
}

void AnnexForm::BtnImprimirClick()
{
    m_completed = false;
    DMMS().*m_annex.ready = false;
    try {
        const auto period = m_period->chosen(m_dm.cdsCabRel().MEXER.toInt());
        if (!period)
            return;
        AnnexRun run = describe(*period);
        const AnnexTables tables = calculate(run);
        store(run, tables);
        run.page.errata = erratum();
        const Report page = report(run, tables);
        ImprimeRelatorio(page);
        deliver(run, tables, page);
    } catch (const Abort &) {
        return;
    } catch (const Error &error) {
        TrataErroBanco(error.message());
        return;
    }
    DMMS().*m_annex.ready = ckms->isChecked();
    m_completed = true;
    if (Tag == 2) {
        m_closedByRun = true;
        accept();
    }
}

QString AnnexForm::periodLabel(const RunPeriod &period) const
{
    const int year = period.last.year();
    if (period.kind == RunPeriod::Kind::Month)
        return u"PERIODO: %1 %2"_s.arg(period.lastMonth().toUpper()).arg(year);
    return u"PERIODO: Janeiro a %1 %2/BIMESTRE %3"_s.arg(period.lastMonth()).arg(year).arg(period.months());
}

AnnexRun AnnexForm::describe(const RunPeriod &period)
{
    const Cabecalho entity = m_dm.cdsCabRel();
    const bool thousands = secondChosen(grunid);
    AnnexRun run{.period = period,
                 .UF = entity.EST.toUpper(),
                 .DIVISOR = thousands ? 1000 : 1,
                 .committedAsPaid = chValor->isChecked(),
                 .page = {.entity = entity.CLNT1,
                          .period = periodLabel(period),
                          .lastDay = period.last,
                          .monthly = period.kind == RunPeriod::Kind::Month,
                          .thousands = thousands,
                          .source = entity.FONTE_REL,
                          .signatures = reportSignatures(m_dm.Conexao())}};
    if (!RG->isHidden() && secondChosen(RG)) {
        run.page.piauiPeriod = u"Referência: %1/%2"_s.arg(period.months()).arg(period.last.year());
        run.page.address = entity.END_CGC;
    }
    return run;
}

AnnexTables AnnexForm::calculate(const AnnexRun &run)
{
    TfrmAguardeVista wait(
        u"Aguarde...\rCalculando Relatório \rdo Anexo %1"_s.arg(m_annex.number, 2, 10, QLatin1Char('0')),
        this);
    wait.setCancellable(true);
    const Computation compute = computation(run);
    return wait.run([compute, address = Tdm::workingYearAddress()](Progress &progress) {
        Connection connection(address);
        return compute(connection, progress);
    });
}

void AnnexForm::store(const AnnexRun &run, const AnnexTables &tables)
{
    Transaction together(m_dm.Conexao());
    for (const AnnexTable &table : tables) {
        if (!table.name.isEmpty())
            m_dm.store.SAVE_XML_DB(table.table, table.name + ".XML"_L1);
        if (table.copiedAs.isEmpty())
            continue;
        const QString copy = "BIM"_L1 + run.period.code() + u'_' + table.copiedAs;
        if (m_dm.GERANDO_SIGAP)
            m_dm.store.SAVE_XML_DB(table.table, copy + "_SIGAP.XML"_L1);
        m_dm.store.SAVE_XML_DB(table.table, copy + "_SICONFI.XML"_L1);
    }
    together.commit();
}

QString AnnexForm::erratum()
{
    if (!ImpErrata->isChecked())
        return {};
    const QString note =
        m_dm.Conexao()
            .value(u"SELECT FIRST 1 NOTAEXPLICATIVA FROM PPA_LDO_NOTA "
                   "WHERE TIPO = :TIPO AND ANEXO LIKE :ANEXO"_s,
                   {{u"TIPO"_s, m_annex.family.left(3)}, {u"ANEXO"_s, u"ANEXO %1 -%"_s.arg(m_annex.roman)}})
            .toString();
    if (note.isEmpty())
        messages().ask({.text = u"Errata não cadastrada no menu Relatórios -> Cadastro de Errata"_s});
    return note;
}

void AnnexForm::deliver(const AnnexRun &run, const AnnexTables &tables, const Report &report)
{
    if (!CaminhoPlanilha.isEmpty())
        fillWorkbook(CaminhoPlanilha, [&](const QString &path) { fillTreasuryWorkbook(tables, path); });

    const QString number = u"%1"_s.arg(m_annex.number, 2, 10, QLatin1Char('0'));
    m_pdf =
        writePublishedPdf(m_dm, report, u"STN_%1_ANX%2%3"_s.arg(m_annex.family, number, run.period.code()));
    m_dm.SALVA_WEB(m_annex.family, u"%1_ANX%2"_s.arg(m_annex.family).arg(m_annex.number), m_annex.publishedAs,
                   run.period.text, m_pdf);

    if (m_state == "MA"_L1 && CaminhoPlanilha.isEmpty() && !courtWorkbook.isEmpty())
        offerCourtWorkbook(courtWorkbook, [&](const QString &path) { fillCourtWorkbook(tables, path); });

    if (const QString folder = publisherFolder(m_dm); !folder.isEmpty()) {
        const QStringList records = publicationRecords(run, tables);
        if (!records.isEmpty())
            writePublicationFile(QDir(folder).filePath(u"AN%1-560.TXT"_s.arg(number)),
                                 QStringList(publisherHeader(m_dm, run.period.last)) + records);
    }
}
