/*
 * Runs the annex of the actuarial projection, whose yearly revenue and expense are typed by the
 * user and not read from the books. The form keeps an opening balance and an evaluation date, and
 * a dialog edits the years. computation() recalculates the years with the balance on the form and
 * returns a job that stores them; the report and workbooks then use the first table of the list.
 * The evaluation date isn't in that table, so the report takes it from the form.
 */
#include "rreo/annex10/URREO10.h"

#include "annex/form/annex_outputs.h"
#include "controls/TEvDateEdit.h"
#include "controls/TEvNumEdit.h"
#include "entry/parameters/ParameterForm.h"
#include "frame/dialogs/message_routines.h"
#include "platform/data/layout.h"
#include "platform/ui/form_parts.h"
#include "rreo/annex10/outputs/workbooks.h"
#include "rreo/annex10/projection.h"
#include "rreo/annex10/projection_report.h"

#include <QGridLayout>

using namespace Qt::StringLiterals;

namespace {

PeriodChoice oneYear()
{
    // The year is the only kind of period on offer, so just its message for a missing choice is
    // replaced.
    PeriodKind year = wholeYear();
    year.missing = u"Especifique o Bimestre!"_s;
    return {.kinds = {year}};
}

} // namespace

TFrmRREO10::TFrmRREO10(Tdm &dm, QWidget *parent)
    : AnnexForm(dm,
                {.number = 10,
                 .roman = u"X"_s,
                 .subject = u"Demonstrativo da Projeção Atuarial do Regime Próprio de Previdência dos "
                            "Servidores"_s,
                 .publishedAs = u"Anexo 10 - Projeção Atuarial do RPPS"_s,
                 .courtLayout = u"ANEXO 33 TCE-PI"_s,
                 .courtQuestion =
                     u"As Informações do Quadro \"Anexo X - Projeção RPPS\"\r\rNão Estão "
                     "Disponibilizadas Automaticamente, Deseja Abrir a Planilha para Digitação?"_s,
                 .ready = &TDMMS::FazAnexoX,
                 .periods = oneYear()},
                parent)
    , m_exercise(dm.cdsCabRel().MEXER.toInt())
    , m_stored(projection::evaluation(dm.store))
    , EvDateEdit1(named<TEvDateEdit>(u"EvDateEdit1"_s))
    , EvNumEdit1(named<TEvNumEdit>(u"EvNumEdit1"_s))
{
    // The returned table isn't needed yet; the dialog and the computation call prepare() again and
    // use what it returns.
    projection::prepare(dm.store, m_exercise);
    addFields();
    addButton(u"BitBtn1"_s, u"&Parâmetros..."_s, [this] { typeProjection(); });
}

void TFrmRREO10::addFields()
{
    // Today's date goes into m_stored and not only into the field. An untouched form thus equals
    // m_stored, and storeTyped() writes nothing.
    if (m_stored.day.isNull())
        m_stored.day = QDate::currentDate();
    EvDateEdit1->setDateValue(m_stored.day);
    EvNumEdit1->setValue(m_stored.openingBalance);
    connect(EvNumEdit1, &TEvNumEdit::OnExit, this, &TFrmRREO10::keepTyped);
    // Enter moves on to the date. The key arrives by reference and is cleared, so that the field
    // doesn't handle it as well.
    connect(EvNumEdit1, &TEvNumEdit::OnKeyPress, this, [this](QChar &key) {
        if (key != u'\r')
            return;
        key = {};
        EvDateEdit1->setFocus();
    });

    auto *fields = new QWidget;
    auto *layout = new QGridLayout(fields);
    layout->setContentsMargins({});
    const auto addField = [&](const QString &name, const QString &text, QWidget *field) {
        // The label goes first because it opens the new row: rowCount() is one higher afterwards,
        // so the field needs rowCount() - 1 to land beside it. In the empty grid, which already
        // counts one row, both land in row 1.
        auto *label = named<QLabel>(name, text);
        label->setBuddy(field);
        layout->addWidget(label, layout->rowCount(), 0);
        layout->addWidget(field, layout->rowCount() - 1, 1);
    };
    // The balance is that of the year before: for the exercise 2024 the label asks for 2023.
    addField(u"lblSaldo"_s, u"&Saldo Financeiro do Exercício de %1:"_s.arg(m_exercise - 1), EvNumEdit1);
    addField(u"lblData"_s, u"&Data da Avaliação:"_s, EvDateEdit1);
    addPart(fields);
}

void TFrmRREO10::typeProjection()
{
    // Without a valid period the dialog doesn't open.
    if (!chosenPeriod())
        return;
    const QString amount = u"#,0.00;-#,0.00"_s;
    // The balance is copied when the dialog opens, and its results are calculated with that value
    // for as long as it stays open. Only revenue and expense can be edited; the year is fixed and
    // RECALCULADO is computed.
    ParameterForm(
        u"Projeção Atuarial"_s,
        u"Digite a receita e a despesa de cada exercício, ou cole as duas colunas de uma planilha."_s,
        dm().store,
        {{.name = projection::name,
          .stored = projection::prepare(dm().store, m_exercise),
          .rules = {.key = u"ANO"_s,
                    .compute = [exercise = m_exercise, balance = EvNumEdit1->Value()](
                                   Table &years) { projection::compute(years, exercise, balance); }},
          .columns = {{.field = u"ANO"_s, .title = u"EXERCÍCIO"_s, .width = 80},
                      {.field = u"RECEITA"_s, .width = 130, .editable = true, .format = amount},
                      {.field = u"DESPESA"_s, .width = 130, .editable = true, .format = amount},
                      {.field = u"RECALCULADO"_s,
                       .title = u"RESULTADO"_s,
                       .width = 130,
                       .format = amount,
                       .computed = projection::result}}}},
        this)
        .exec();
    // Set however the dialog was closed, since having looked at the years is enough for
    // computation() to go on.
    m_projectionSeen = true;
}

void TFrmRREO10::storeTyped()
{
    // Must come before DateValue() is read, so that a partly typed date is completed first.
    EvDateEdit1->completeTyped();
    const projection::Evaluation typed{EvNumEdit1->Value(), EvDateEdit1->DateValue()};
    // Unchanged values are not written again.
    if (typed == m_stored)
        return;
    projection::storeEvaluation(dm().store, typed);
    // Kept in step with the store, so that the next call compares with what was written last.
    m_stored = typed;
}

Computation TFrmRREO10::computation(const AnnexRun &run)
{
    // The store, the fields and the message are dealt with here, before the job is returned. The
    // job itself works on copies and doesn't touch the form.
    Table years = projection::prepare(dm().store, m_exercise);
    // Who prints it himself has typed it, or looked at it first; an export takes it as it is.
    if (Tag == 0 && !m_projectionSeen && !projection::isTyped(years, m_exercise)) {
        // Reached only when all three conditions hold: Tag is 0, the dialog hasn't been opened on
        // this form and the years aren't typed. The exception then leaves without returning a job.
        MensagemOK(u"Clique em Parâmetros para Digitar as Infomações!"_s, Icon::None);
        throw Abort();
    }
    // Takes the table by value and returns the recalculated copy, so the captured one stays as it
    // was. It is needed because the results in the store may rest on another opening balance than
    // the one now on the form.
    const auto upToDate = [exercise = m_exercise, balance = EvNumEdit1->Value()](Table typed) {
        projection::compute(typed, exercise, balance);
        return typed;
    };
    years = upToDate(std::move(years));
    return [run, years, upToDate](const RunDatabases & /*databases*/, Progress & /*progress*/) {
        // The first name is always used; the other two depend on the run.
        QStringList names{u"RREO_ANEXO10_AUX"_s};
        if (run.forSigap)
            names << u"RREO_ANEXO10_SIGAP"_s; // tells its driver that the annex is there
        if (run.feedsTceMs())
            names << u"RREO_ANEXO10_MS"_s;
        // The change concerns the table named by projection::name without its last four
        // characters. If it exists, its own rows are brought to the current fields and
        // recalculated, so what was typed there isn't replaced by the years from the form's store.
        // If not, those years are used.
        return AnnexResult{
            .tables = {{years, names}},
            .changes = {{projection::name.chopped(4), [years, upToDate](const std::optional<Table> &stored) {
                             return stored ? upToDate(withLayout(*stored, projection::fields())) : years;
                         }}}};
    };
}

Report TFrmRREO10::report(const AnnexRun &run, const Tables &tables) const
{
    // The date is read when the report is made, so it is the one on the form at that moment.
    return projectionReport(tables.front(), EvDateEdit1->DateText(), run);
}

QString TFrmRREO10::periodLabel(const RunPeriod &period) const
{
    // The label spans 76 years, beginning with the one before the period: for 2024 it reads 2023
    // to 2098.
    return u"PERIODO: %1 a %2"_s.arg(period.last.year() - 1).arg(period.last.year() + 74);
}

void TFrmRREO10::fillTreasuryWorkbook(const AnnexRun & /*run*/, const Tables &tables, const QString &path,
                                      const AtRow &atRow) const
{
    fillSheet(path, u"RREO-Anexo 10 - RPPS"_s, annex10::siconfiCells(tables.front()), atRow);
}

void TFrmRREO10::fillCourtWorkbook(const AnnexRun &run, const Tables &tables, const QString &path,
                                   const AtRow &atRow) const
{
    // The court's sheet is found by number, the Treasury's by name.
    constexpr int sheet = 12;
    fillSheet(path, sheet, annex10::tceMaCells(tables.front(), run.page.source), atRow);
}

// The publisher's layout has no place for it, which whoever sends the other annexes should know.
QStringList TFrmRREO10::publicationRecords(const AnnexRun & /*run*/, const Tables & /*tables*/) const
{
    // Only users with a publisher folder see the message; the list is empty either way, so no
    // record of this annex is written.
    if (!publisherFolder(dm()).isEmpty())
        MensagemOK(u"Layout LRF)\r\rEsse Quadro não é possível Exportar, pois há incompatibilidades com o "
                   "Layout Disponível.!"_s,
                   Icon::Information);
    return {};
}
