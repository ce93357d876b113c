/*
 * Runs the form for the health statement, in the Treasury's edition and, through a subclass, in
 * Piauí's. The fund lists are stored under a name that depends on the kind of period shown, so a
 * change of period also changes which lists apply and whether the single SUS link can be typed.
 * When a run starts, computation stores the typed link if it was changed, copies the state of the
 * widgets into a HealthInput and returns a function that passes it to computeHealth. The first
 * table of the result then feeds the report, the court's workbook and the publication records.
 */
#include "rreo/annex12/URREO12.h"

#include "entry/lookups/TFrmPesquisaVinculo.h"
#include "entry/lookups/Tfrmpesquisa.h"
#include "entry/parameters/ParameterForm.h"
#include "frame/data/parameters.h"
#include "frame/dialogs/ShowModalFundo.h"
#include "platform/base/messages.h"
#include "platform/ui/form_parts.h"
#include "rreo/annex12/health_report.h"
#include "rreo/annex12/outputs/publication.h"
#include "rreo/annex12/outputs/tce_ma.h"

#include <QCheckBox>
#include <QGridLayout>
#include <QGroupBox>
#include <QKeyEvent>
#include <QLineEdit>
#include <QPushButton>

using namespace Qt::StringLiterals;

namespace {

// The statement takes lists that exist for a reason to show its line, be they empty.
void prepareLists(StoredDatasets &store, const QString &name)
{
    for (const FundList &list : fundLists()) {
        // Asked first so that lists already there cost no change; the function below decides again
        // on what is stored at that moment.
        if (store.XML_DB_EXISTE(name + list.suffix))
            continue;
        store.change(name + list.suffix, [&list](const std::optional<Table> &stored) {
            // Another workstation may have stored one by now, which stays.
            return stored ? std::optional<Table>() : Table(fieldsOf(list));
        });
    }
}

// The row is keyed by the field names of the list that asked, as each list names its own group and
// code fields. A cancelled search gives an empty map.
QVariantMap lookUpLink(Tdm &dm, const QString &group, const QString &code)
{
    TFrmPesquisaVinculo search(dm);
    if (ShowModalFundo(search) != QDialog::Accepted)
        return {};
    return {{group, search.cdsLocVinculo.text(u"VINGRUPO")}, {code, search.cdsLocVinculo.text(u"VINCODIGO")}};
}

// Just the code comes from the chosen source; the group is filled in as 1. The reader in
// health_books.cpp compares groups without their leading zeros, so this 1 also matches a budget
// group written as 001.
QVariantMap lookUpSource(Tdm &dm, const QString &group, const QString &code)
{
    Tfrmpesquisa search(dm);
    search.query1.CommandText = u"select * from foncodigo"_s;
    search.TABELA = u"FONCODIGO"_s;
    search.CAMPO = u"FONCODIGODESC"_s;
    if (ShowModalFundo(search) != QDialog::Accepted)
        return {};
    return {{group, u"1"_s}, {code, search.query1.text(u"FONCODIGO")}};
}

// Whoever reports by month or by days is reminded a month ahead.
bool comesToTheYearEnd(const RunPeriod &period)
{
    // A bimester that ends in December gives 12 and is reminded, as is a month that ends in
    // November, with 11.
    return period.last.month() == (period.kind == RunPeriod::Kind::Bimester ? 12 : 11);
}

} // namespace

TFrmRREO12::TFrmRREO12(Tdm &dm, QWidget *parent)
    : TFrmRREO12(dm,
                 {.number = 12,
                  .roman = u"XII"_s,
                  .subject = u"Receita de Impostos e Despesas Próprias com Saúde"_s,
                  .publishedAs = u"Anexo 12 - Receita e Despesa com Saúde"_s,
                  .publisherFile = u"AN16-560.TXT"_s,
                  .courtLayout = u"ANEXO 19 TCE-PI"_s,
                  .ready = &TDMMS::FazAnexoXII,
                  .periods = bimestersPeriodsAndMonths(),
                  .offersCommittedAsLiquidated = true,
                  .offersTceMs = true},
                 HealthEdition::Treasury, parent)
{
}

TFrmRREO12::TFrmRREO12(Tdm &dm, AnnexDescription description, HealthEdition edition, QWidget *parent)
    : AnnexForm(dm, std::move(description), parent)
    , m_edition(edition)
    , chINTRA(addOption(u"chINTRA"_s, u"Considerar Despesas Intra-Orçamentárias como Aplicação"_s))
    , ChPercentual(addOption(u"ChPercentual"_s, u"Para Efeito de Apuração Considerar o Empenhado"_s))
    , chFPM(addOption(u"chFPM"_s, u"Considerar 1% FPM"_s))
    , editvincpre(named<QLineEdit>(u"editvincpre"_s))
    , editvinccod(named<QLineEdit>(u"editvinccod"_s))
    , m_susNames(new QLabel)
    , btnconsultaPre(named<QPushButton>(u"btnconsultaPre"_s, u"&Vínculo..."_s))
{
    // A starting value for RO alone; whoever runs the statement can still change it.
    chINTRA->setChecked(state() == "RO"_L1);
    chFPM->setVisible(edition == HealthEdition::Treasury); // Piauí always counts it
    addPart(buildSusLink());

    // The lists have to exist before letTypeSusLink looks at them, and the fields have to be built
    // and filled before it enables or disables them.
    prepareLists(dm.store, listsName());
    readSusLink();
    letTypeSusLink();
}

QWidget *TFrmRREO12::buildSusLink()
{
    auto *box = new QGroupBox(u"Despesas com Saúde Não Computadas na Apuração do %"_s);
    auto *lists =
        named<QPushButton>(u"BtnLista"_s, u"Usar &Lista de Códigos de Fonte de Recurso ou Aplicação"_s);
    // The two fields share one visible label, so each gets a name of its own for screen readers.
    for (const auto &[edit, name] :
         {std::pair(editvincpre, u"Grupo do vínculo do SUS"_s), {editvinccod, u"Código do vínculo do SUS"_s}})
        edit->setAccessibleName(name);
    for (QLineEdit *edit : {editvincpre, editvinccod})
        edit->setMaxLength(255); // as long as their columns
    // In a dialog, Qt would otherwise let Enter press one of these buttons, while here Enter moves
    // on from the link fields.
    for (QPushButton *button : {btnconsultaPre, lists})
        button->setAutoDefault(false);
    auto *label = new QLabel(u"&SUS:"_s);
    label->setBuddy(editvincpre);
    m_susNames->setWordWrap(true);

    auto *layout = new QGridLayout(box);
    layout->addWidget(label, 0, 0);
    layout->addWidget(editvincpre, 0, 1);
    layout->addWidget(editvinccod, 0, 2);
    layout->addWidget(btnconsultaPre, 0, 3);
    layout->addWidget(m_susNames, 1, 0, 1, 4);
    layout->addWidget(lists, 2, 0, 1, 4);
    // Stays hidden until a search has found names to show.
    m_susNames->hide();

    // Once it is known where the focus goes.
    connect(editvincpre, &QLineEdit::editingFinished, this, &TFrmRREO12::checkSusGroup, Qt::QueuedConnection);
    connect(btnconsultaPre, &QPushButton::clicked, this, &TFrmRREO12::lookUpSusLink);
    connect(lists, &QPushButton::clicked, this, &TFrmRREO12::editLists);
    return box;
}

void TFrmRREO12::readSusLink()
{
    const ReportParameters parameters = reportParameters(dm().Conexao());
    editvincpre->setText(parameters.VINGRUPO_SUS);
    editvinccod->setText(parameters.VINCODIGO_SUS);
    // Taken back from the fields, and so trimmed like any later reading. Spaces around the stored
    // text then don't pass for a change in storeSusLink.
    m_storedSusLink = typedSusLink();
}

FundPrefix TFrmRREO12::typedSusLink() const
{
    return {editvincpre->text().trimmed(), editvinccod->text().trimmed()};
}

// The suite shows the link elsewhere too. One that nobody changed here is left as others may have stored it.
void TFrmRREO12::storeSusLink()
{
    const FundPrefix typed = typedSusLink();
    if (typed == m_storedSusLink)
        return;
    // An emptied field is stored as NULL, not as an empty text.
    const auto orNull = [](const QString &text) { return text.isEmpty() ? QVariant() : QVariant(text); };
    dm().Conexao().execute(
        u"UPDATE PARAMORC SET STN_ANX16_TIPO = 'D', VINGRUPO_SUS = :GRUPO, VINCODIGO_SUS = :CODIGO"_s,
        {{u"GRUPO"_s, orNull(typed.group)}, {u"CODIGO"_s, orNull(typed.code)}});
    // Remembered after the update, so that another run with the same link writes nothing.
    m_storedSusLink = typed;
}

void TFrmRREO12::lookUpSusLink()
{
    TFrmPesquisaVinculo search(dm());
    if (ShowModalFundo(search) == QDialog::Accepted) {
        const LookupList &link = search.cdsLocVinculo;
        // Text set by the program leaves the field unmodified, so checkSusGroup doesn't question a
        // link that was picked from the search.
        editvincpre->setText(link.text(u"VINGRUPO"));
        editvinccod->setText(link.text(u"VINCODIGO"));
        m_susNames->setText(link.text(u"VINGRUPONOME") + u'\n' + link.text(u"VINCODIGONOME"));
        m_susNames->show();
    }
    // The focus returns to the group also after a cancelled search.
    editvincpre->setFocus();
}

void TFrmRREO12::checkSusGroup()
{
    const QString group = editvincpre->text().trimmed();
    // Nobody who is leaving the form should be held up by a message about the group. The slot is
    // queued, so by now the focus has reached the cancel button if that is where it went.
    const bool isClosing = !isVisible() || (focusWidget() && focusWidget()->objectName() == "btncancel"_L1);
    if (!editvincpre->isModified() || isClosing)
        return;
    // Cleared before anything is asked: the field can report the end of editing on Enter and again
    // when it loses the focus, and the second report must not repeat the message.
    editvincpre->setModified(false);
    m_susNames->hide(); // of the link that stood there
    // An empty group is accepted, and so is the beginning of a group: 12 passes if some VINGRUPO
    // starts with 12. The cast gives the parameter the 255 characters that the field lets someone
    // type, whatever the width of the column.
    if (group.isEmpty() || !dm().Conexao()
                                .value(u"SELECT FIRST 1 VINGRUPO FROM VINGRUPO WHERE VINGRUPO STARTING WITH "
                                       "CAST(:GRUPO AS VARCHAR(255))"_s,
                                       {{u"GRUPO"_s, group}})
                                .isNull())
        return;
    messages().ask({.text = u"Não existem vinculos iniciando com "_s + group});
    lookUpSusLink();
}

void TFrmRREO12::letTypeSusLink()
{
    // Loaded with an empty single link, because just the lists decide here. One entry in either
    // SUS list is enough to disable the fields, in line with the reader, which takes the single
    // link where the list of links is empty.
    const HealthFunding funding = loadFunding(dm().store, listsName(), {});
    const bool isUsed = funding.susLinks.empty() && funding.susSources.empty();
    for (QWidget *part : QWidgetList{editvincpre, editvinccod, btnconsultaPre})
        part->setEnabled(isUsed);
}

QString TFrmRREO12::listsName() const
{
    return RunPeriod{.kind = periods().shown()}.storedName(u"RREO_ANEXO12"_s);
}

void TFrmRREO12::editLists()
{
    // The kind of period may have changed since the constructor prepared its lists. Without this,
    // value() below would throw for a list that isn't stored.
    prepareLists(dm().store, listsName());
    std::vector<ParameterTable> tables;
    // The newRow functions keep a reference to their list and are called while the dialog runs,
    // after this loop. The lists that fundLists gives must therefore outlive the loop.
    for (const FundList &list : fundLists()) {
        const QString name = listsName() + list.suffix;
        const auto lookUp = list.hasSources ? lookUpSource : lookUpLink;
        tables.push_back({.name = name,
                          .stored = dm().store.LOAD_XML_DB(name, fieldsOf(list)).value(),
                          .rules = {.key = list.group + u';' + list.code},
                          .columns = {{.field = list.group, .title = u"Grupo"_s, .width = 120},
                                      {.field = list.code, .title = u"Código"_s, .width = 120}},
                          .title = list.title,
                          .newRow = [this, &list, lookUp] { return lookUp(dm(), list.group, list.code); }});
    }
    ParameterForm(
        u"Códigos de Fonte de Recurso ou Aplicação"_s,
        u"SUS: despesas custeadas com recursos do SUS. Outras Ações: outras ações e serviços não "
        "computados. As duas primeiras listas são de vínculos; quando preenchidas, as listas (2), de "
        "fontes de recurso, valem no lugar delas."_s,
        dm().store, tables, this)
        .exec();
    // The SUS lists may have been filled or emptied in the dialog, which decides whether the
    // single link counts again.
    letTypeSusLink();
}

void TFrmRREO12::periodChanged()
{
    AnnexForm::periodChanged();
    // Hiding the option loses nothing, since HealthTable counts what is committed at the end of
    // the year whether it is ticked or not.
    ChPercentual->setVisible(!periods().endsTheYear()); // December always counts what is committed
    letTypeSusLink();
}

// Whoever types a link goes on with Enter and with the arrows, and doesn't print.
void TFrmRREO12::keyPressEvent(QKeyEvent *event)
{
    const bool isTyping = editvincpre->hasFocus() || editvinccod->hasFocus();
    const int key = event->key();
    if (isTyping && (key == Qt::Key_Return || key == Qt::Key_Enter || key == Qt::Key_Down))
        focusNextChild();
    else if (isTyping && key == Qt::Key_Up)
        focusPreviousChild();
    else
        AnnexForm::keyPressEvent(event);
}

Computation TFrmRREO12::computation(const AnnexRun &run)
{
    // Stored for the next time the form opens; the run itself takes the typed link directly,
    // through loadFunding below.
    storeSusLink();
    if (comesToTheYearEnd(run.period))
        messages().ask(
            {.text = u"Atenção: Os Restos a pagar referentes a este exercício devem estar calculados!!!"_s});
    // All widgets are read here. The returned function works on its own copies of run and input,
    // so later changes on the form don't reach a computation under way.
    const HealthInput input{.edition = m_edition,
                            .countsIntraBudget = chINTRA->isChecked(),
                            .countsCommitted = ChPercentual->isChecked(),
                            .committedAsLiquidated = run.committedAsLiquidated,
                            .countsExtraFpm = chFPM->isChecked(),
                            .funding = loadFunding(dm().store, listsName(), typedSusLink())};
    return [run, input](const RunDatabases &databases, Progress &progress) {
        return computeHealth(run, input, databases, progress);
    };
}

Report TFrmRREO12::report(const AnnexRun &run, const Tables &tables) const
{
    return healthReport(tables.front(), run, m_edition);
}

QString TFrmRREO12::periodLabel(const RunPeriod &period) const
{
    return healthPeriod(period);
}

void TFrmRREO12::fillCourtWorkbook(const AnnexRun &run, const Tables &tables, const QString &path,
                                   const AtRow &atRow) const
{
    constexpr int sheet = 14;
    fillSheet(path, sheet, annex12::tceMaCells(tables.front(), run.page.source), atRow);
}

QStringList TFrmRREO12::publicationRecords(const AnnexRun &run, const Tables &tables) const
{
    // Piauí's description names no publisher file either, so there is nothing to write records
    // for.
    if (m_edition == HealthEdition::Piaui)
        return {};
    return annex12::publicationRecords(tables.front(), run.period);
}
