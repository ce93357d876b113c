/*
 * Asks for the choices of the personnel expense report, computes it and sends it to paper,
 * workbooks and publication records. A new period or entity goes through periodChanged, which
 * forgets the last choice of scope and offers printAs when the year can be closed in two ways.
 * computation gathers the choices into the run's data and into m_page, and review adds the
 * trajectory. report and publicationRecords read m_page, so it must have been filled for the same
 * run. Months take a separate path through most steps.
 */
#include "rgf/annex01/URGF01.h"

#include "annex/form/missing_rcl.h"
#include "annex/net_revenue/revenue_input.h"
#include "entry/parameters/ExcludedLinksForm.h"
#include "frame/data/entity_kind.h"
#include "frame/data/parameters.h"
#include "frame/dialogs/ShowModalFundo.h"
#include "frame/routines/calendar.h"
#include "platform/base/messages.h"
#include "platform/ui/form_parts.h"
#include "rgf/annex01/outputs/publication.h"
#include "rgf/annex01/outputs/siconfi.h"
#include "rgf/annex01/outputs/tce_ma.h"
#include "rgf/annex01/personnel_input.h"
#include "rgf/annex01/personnel_results.h"
#include "rgf/annex01/personnel_statement.h"
#include "rgf/annex01/trajectory/TermForm.h"
#include "rgf/form/consolidation_choice.h"
#include "rgf/form/required_rcl.h"
#include "rgf/form/rgf_deadline.h"

#include <QCheckBox>
#include <QComboBox>
#include <QGridLayout>
#include <QPushButton>

using namespace Qt::StringLiterals;

namespace {

PeriodChoice periodsOfThePersonnelExpense()
{
    PeriodChoice choice{.kinds = {managementMonths(), quadrimesters(), semesters()},
                        .preset = 1,
                        .name = u"OP"_s,
                        .title = u"Período"_s};
    // The indices follow the list of kinds above; whoever reorders it must move these captions
    // too.
    choice.kinds[1].caption = u"Quadrimestral"_s;
    choice.kinds[2].caption = u"Semestral"_s;
    return choice;
}

// Divides the form in two. A month has its own computation, report and court sheet, while review,
// the Treasury's workbook and the publication records pass it over.
bool isMonth(const AnnexRun &run)
{
    return run.period.kind == RunPeriod::Kind::Month;
}

} // namespace

TFrmRGF01::TFrmRGF01(Tdm &dm, QWidget *parent)
    : AnnexForm(dm,
                {.family = fiscalManagement,
                 .number = 1,
                 .roman = u"I"_s,
                 .subject = u"Demonstrativo da Despesa com Pessoal"_s,
                 .publishedAs = u"Anexo 01 - Despesa com Pessoal"_s,
                 .publisherFile = u"AN01-559.TXT"_s,
                 .courtLayout = u"ANEXO 37 TCE-PI"_s,
                 .ready = &TDMMS::FazAnexoI,
                 .periods = periodsOfThePersonnelExpense(),
                 .publishesMonths = true,
                 .readsPreviousYear = true,
                 .offersTceMs = true,
                 .notice = rgfDeadline},
                parent)
    , cmbEntidade(named<QComboBox>(u"cmbEntidade"_s))
    , LMT(heading({}))
{
    // An empty table with the trajectory's columns is stored when there is none; one that exists
    // is left as it is.
    if (!dm.store.XML_DB_EXISTE(typedTrajectories({})))
        dm.store.SAVE_XML_DB(Table(trajectoryFields()), typedTrajectories({}));

    pnlConsolidado = consolidationChoice(u"Imprimir &Consolidado"_s, u"Imprimir &por Entidade"_s,
                                         [this](bool consolidated) { printAs(consolidated); });
    addPart(pnlConsolidado);
    // Stays hidden until periodChanged finds that there is something to choose.
    pnlConsolidado->hide();
    Memo1 = named<QLabel>(u"Memo1"_s);
    Memo1->setWordWrap(true);
    Memo1->hide();
    addPart(Memo1);
    addEntities();
    chPasep = addOption(u"chPasep"_s, u"Considerar PASEP (Layout AUDESP)"_s, {u"SP"_s});
    chPasep->setChecked(state() == "SP"_L1);
    chFundeb = addOption(u"chFundeb"_s, u"RCL - Dedução do FUNDEB Conforme Layout AUDESP"_s, {u"SP"_s});
    // The state is tested first, so that the database is asked only in SP.
    chFundeb->setChecked(state() == "SP"_L1 && countsFundebAsAudesp(dm.Conexao()));
    // Leaves m_court unset in states without an option of their own; computation tests for that.
    addCourtOptions();
    chResumo = addOption(u"chResumo"_s, u"Mostrar Resumo com Indice da Apuração Mensal"_s);
    chResumo->hide();
    addButton(u"BitBtn3"_s, u"&Trajetória do Limite..."_s, [this] {
        // Worked out at each click, so the window gets the limits of the entity chosen at that
        // time.
        const PersonnelLimits limits = limitsOf(powerOf(this->dm().Conexao(), chosenEntity()));
        TermForm form(this->dm(), {entityOf({}), limits}, this);
        ShowModalFundo(form);
    });
}

void TFrmRGF01::addEntities()
{
    // The empty first entry carries no data. Its currentData() reads as an empty text, which
    // chosenEntity takes for no choice.
    cmbEntidade->addItem({});
    const Table entities = dm().Conexao().query(u"SELECT EMPRESA, NOME FROM TABEMPRESA ORDER BY EMPRESA"_s);
    for (const int row : entities.rows()) {
        // The code goes along as the entry's data, so nothing has to be cut out of the shown text
        // again.
        const QString code = entities.text(row, u"EMPRESA");
        cmbEntidade->addItem(code + u"  -  "_s + entities.text(row, u"NOME"), code);
    }
    // Long names would otherwise stretch the whole form.
    cmbEntidade->setSizeAdjustPolicy(QComboBox::AdjustToMinimumContentsLengthWithIcon);
    auto *label =
        new QLabel(u"Selecione a E&ntidade Caso DIGITADO a Despesa com Pessoal do Exercício Anterior"_s);
    label->setBuddy(cmbEntidade);
    label->setWordWrap(true);

    LMT->setObjectName(u"LMT"_s);
    // Another entity can mean another power and another limit, so it resets the form just as a new
    // period does. The signal comes only from the user's own choice, not from filling the list.
    connect(cmbEntidade, &QComboBox::activated, this, &TFrmRGF01::periodChanged);
    // Needs the list, because chosenEntity reads its current entry.
    showLimit();

    auto *box = new QWidget;
    box->setMinimumWidth(fontMetrics().averageCharWidth() * 80); // texts come and go without moving the rest
    auto *layout = new QGridLayout(box);
    layout->setContentsMargins({});
    layout->addWidget(label, 0, 0, 1, 2);
    layout->addWidget(cmbEntidade, 1, 0, 1, 2);
    layout->addWidget(new QLabel(u"Limite Máximo"_s), 2, 0);
    layout->addWidget(LMT, 2, 1);
    layout->setColumnStretch(1, 1);
    addPart(box);
}

// The courts of some states leave out more than the law does.
void TFrmRGF01::addCourtOptions()
{
    if (state() == "PR"_L1) {
        // When the store has no answer yet, the box starts ticked.
        m_court = addOption(u"chPR"_s, u"Apuração Conforme Acordão TCE/PR"_s);
        // Both reports show one revenue.
        m_court->setChecked(storedAsTheCourtAsks(dm().store).value_or(true));
    } else if (state() == "MA"_L1) {
        m_court = addOption(u"chMA"_s, u"Apuração Conforme TCE/MA - PL-TCE nº15/2004"_s);
    } else if (state() == "RO"_L1 || state() == "PI"_L1) {
        // RO and PI share one option and its object name; only the text tells the state.
        m_court = addOption(u"chRO"_s, u"Apuração Conforme TCE/"_s + state());
        auto *links = addButton(u"lblPACS"_s, ExcludedLinksForm::invitation(state()), [this] {
            ExcludedLinksForm form(dm(), state(), this);
            ShowModalFundo(form);
        });
        // toggled reports changes only, so the button's first state has to be set by hand.
        links->hide();
        connect(m_court, &QCheckBox::toggled, links, &QWidget::setVisible);
    }
}

// A chamber chosen in the main window decides over the list. Of the list's entities, chambers alone have a
// page of their own.
ChosenEntity TFrmRGF01::chosenEntity() const
{
    // With an entity in the main window the list isn't looked at. Otherwise an entry counts only
    // when it is a chamber, and then under the code that countedAs gives. Another entry leaves the
    // chamber empty here and reaches the computation separately, as inList.
    QString chamber = dm().ENTIDADE_SELECIONADA;
    const QString inList = cmbEntidade->currentData().toString();
    if (chamber.isEmpty() && !inList.isEmpty() && isChamber(dm().Conexao(), inList))
        chamber = dm().countedAs(inList);
    return {chamber, m_consolidated};
}

QString TFrmRGF01::countedEntity(const RunPeriod & /*period*/) const
{
    const ChosenEntity chosen = chosenEntity();
    const Power power = powerOf(dm().Conexao(), chosen);
    // The consolidated town has a key of its own and is sorted out before a chamber is looked for.
    if (power == Power::Municipality)
        return consolidatedTown;
    const int chamber = countedChamber(power, chosen);
    // 0 means that no chamber is counted and becomes an empty text; chamber 2 becomes "2".
    return chamber == 0 ? QString() : QString::number(chamber);
}

void TFrmRGF01::showLimit()
{
    // A maximum of 54 shows as "54%": the second percent sign belongs to the text. The limit
    // depends on chosenEntity and so on m_consolidated, which callers must set before they come
    // here.
    LMT->setText(u"%1%"_s.arg(limitsOf(powerOf(dm().Conexao(), chosenEntity())).maximum));
}

// The municipality closes the year with its chamber or without it; exports want its own expense.
bool TFrmRGF01::asksHowToPrint() const
{
    // A Tag other than 0 rules the question out. The tests that need the database come last, so
    // most periods are settled without it. chosenEntity carries m_consolidated along, which is why
    // periodChanged clears it before asking.
    return Tag == 0 && periods().endsTheYear() && isMunicipality(dm().Conexao()) &&
           powerOf(dm().Conexao(), chosenEntity()) == Power::Executive;
}

void TFrmRGF01::periodChanged()
{
    AnnexForm::periodChanged();
    // An answer given for one period must not carry over to the next. It is cleared before
    // showLimit and asksHowToPrint, which both depend on it.
    m_consolidated = false;
    showLimit();
    Memo1->hide();
    chResumo->setVisible(periods().shown() == RunPeriod::Kind::Month);
    pnlConsolidado->setVisible(asksHowToPrint());
    // While the question stands, printing goes through its two buttons alone; printAs lifts the
    // block again.
    letPrint(!asksHowToPrint());
}

// Takes the answer of the two buttons and prints at once. The notice stays on the form until the
// period or the entity changes.
void TFrmRGF01::printAs(bool consolidated)
{
    const QString scope =
        consolidated ? u"As Informações deste relatório serão executadas com dados Consolidados, os valores"_s
                     : u"As Informações deste relatório são calculadas por seus respectivos poderes, no "
                       "caso do Poder Executivo, serão excluidos do relatório Empenhos pertencentes a "
                       "Entidade da CAMARA, os valores"_s;
    Memo1->setText(
        u"ATENÇÃO: %1 serão calculados a partir dos Lançamentos de Empenhos na categoria '3.1.', e do "
        "Calculo da Receita Corrente Líquida (Anexo III - RREO). Portanto caso existam divergências nos "
        "valores aqui demonstrados - Recalcule o Bimestre do Anexo III da Portaria RREO -> \"Receita "
        "Corrente Líquida\" e confira os Empenhos Liquidados Classificados na Categoria \"3.1.\""_s.arg(
            scope));
    Memo1->show();
    // The focus is still on the button just pressed. Hiding the panel first would make Qt pass it
    // on to the next field.
    setFocus();
    pnlConsolidado->hide();
    // Set before showLimit and print, since the limit and the computation both read it through
    // chosenEntity.
    m_consolidated = consolidated; // also when the user prints again
    showLimit();
    letPrint(true);
    print();
}

QString TFrmRGF01::periodLabel(const RunPeriod &period) const
{
    if (period.kind == RunPeriod::Kind::Month)
        return u"Analise de Despesa com Pessoal - Mês Ref: "_s + period.text;
    const int months = period.kind == RunPeriod::Kind::Semester ? 6 : 4;
    // Counts back from the first day of the last month. Four months ending on 31 August give 1
    // August minus 3 months, which is 1 May; a semester ending on 30 June goes back 5 months to 1
    // January.
    const QDate first = QDate(period.last.year(), period.last.month(), 1).addMonths(1 - months);
    return u"PERÍODO:%1 a %2"_s.arg(shortMonth(first), shortMonth(period.last));
}

Computation TFrmRGF01::computation(const AnnexRun &run)
{
    // The boxes are read here, before the work begins. The function returned below holds copies of
    // the run and of these choices and touches neither the form nor its widgets.
    PersonnelRun personnel = personnelRun(dm(), run,
                                          {.entity = chosenEntity(),
                                           .inList = cmbEntidade->currentData().toString(),
                                           .asTheCourtAsks = m_court && m_court->isChecked(),
                                           .PASEP = chPasep->isChecked(),
                                           .fundebAsAudesp = chFundeb->isChecked()});
    // Replaced as a whole, so the trajectory of an earlier run doesn't linger; review fills it in
    // again for a period.
    m_page = {.scope = personnel.scope,
              .window = personnel.window,
              .city = dm().cdsCabRel().CID,
              .committed = reportParameters(dm().Conexao()).EMPENHADOSPR,
              .withRevenueByMonth = chResumo->isChecked()};
    // Settled here because it needs dm(), while the returned function gets only the databases of
    // the run. Months go without it.
    if (!isMonth(run) && isRclTyped(dm(), run))
        personnel.revenue = requiredRcl(dm(), run).chosen();
    return [run, personnel](const RunDatabases &databases, Progress &progress) {
        return isMonth(run) ? computeMonth(databases, personnel, run, progress)
                            : computePeriod(databases, personnel, run, progress);
    };
}

void TFrmRGF01::review(const AnnexRun &run, AnnexResult &result)
{
    if (isMonth(run))
        return;
    const Table &lines = result.tables[personnelLines].table;
    // Expense is measured against this revenue, so a total of zero or below is treated like a
    // missing one before any limit is reported.
    if (lines.amount(statement::row(lines, statement::revenue), u"TOTAL") <= 0)
        refuseWithoutRcl(dm(), run);
    // Kept in m_page because report is const and receives only the run and its tables.
    m_page.trajectory = reportLimits(dm(), run, m_page.scope, result);
}

Report TFrmRGF01::report(const AnnexRun &run, const Tables &tables) const
{
    return isMonth(run) ? monthlyPersonnelReport(tables[personnelLines], run, m_page)
                        : personnelReport(tables[personnelLines], run, m_page);
}

void TFrmRGF01::fillTreasuryWorkbook(const AnnexRun &run, const Tables &tables, const QString &path,
                                     const AtRow &atRow) const
{
    // For a month nothing is done, and no workbook is opened either.
    if (!isMonth(run))
        fillSheet(path, u"RGF-Anexo 01"_s, rgf01::siconfiCells(tables[personnelLines]), atRow);
}

bool TFrmRGF01::courtTakes(const AnnexRun &run) const
{
    constexpr int firstYearOfMonths = 2016;
    // A period other than a month passes only if it ends before 2016 and CaminhoPlanilha is empty.
    // A quadrimester ending in December 2015 is taken then; one ending in April 2016 brings the
    // warning and false.
    if (isMonth(run) || (run.period.last.year() < firstYearOfMonths && CaminhoPlanilha.isEmpty()))
        return true;
    messages().ask(
        {.text = u"Devido a nova planilha disponibilizada pelo TCE MA, somente a referência mensal que "
                 "será exportada para a planilha "_s,
         .icon = Icon::Warning});
    return false;
}

void TFrmRGF01::fillCourtWorkbook(const AnnexRun &run, const Tables &tables, const QString &path,
                                  const AtRow &atRow) const
{
    const bool endsTheYear = run.period.endsTheYear();
    const Table &lines = tables[personnelLines];
    // Months go to the third tab and longer periods to the second. The tabs are addressed by
    // position from 1, so a new tab in front of them would shift both.
    if (isMonth(run))
        fillSheet(path, 3, rgf01::tceMaMonthCells(lines, endsTheYear), atRow);
    else
        fillSheet(path, 2, rgf01::tceMaCells(lines, {above50Thousand, endsTheYear, run.page.source}), atRow);
}

QStringList TFrmRGF01::publicationRecords(const AnnexRun &run, const Tables &tables) const
{
    // A month has no records, and the caller gets an empty list.
    if (isMonth(run))
        return {};
    // The namespace is needed: without it the name would find this method instead of the function.
    return rgf01::publicationRecords(tables[personnelLines], m_page.scope.power == Power::Chamber,
                                     run.period.last);
}
