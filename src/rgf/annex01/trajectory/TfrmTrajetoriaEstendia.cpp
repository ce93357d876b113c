/*
 * Edits the typed ways back of one entity and one term, with a grid of printed periods on the left
 * and three checkpoints on the right. The constructor copies the term's rows into m_trajectories;
 * showRow opens the grid's current row in m_row, to which the number fields are bound, and a
 * change there runs Apurar. insertRow, takeExceededPeriod and fetchShare work on the same table,
 * after finishing a pending edit where they need to. store merges the rows with those of the other
 * term, which this form does not show.
 */
#include "rgf/annex01/trajectory/TfrmTrajetoriaEstendia.h"

#include "controls/TEvDBNumEdit.h"
#include "frame/data/BaseDados.h"
#include "frame/dialogs/ShowModalFundo.h"
#include "platform/base/messages.h"
#include "platform/data/cursor.h"
#include "platform/data/layout.h"
#include "platform/ui/form_parts.h"
#include "platform/ui/grid.h"
#include "rgf/annex01/trajectory/TFSelReferencia.h"
#include "rgf/limits/limit_grids.h"

#include <QComboBox>
#include <QGridLayout>
#include <QGroupBox>
#include <QPushButton>

using namespace Qt::StringLiterals;

namespace {

// One number field of a checkpoint: its column, its label and whether the user may type into it.
// Those not marked as typed are Q1C, Q2D, Q2E and Q3G, exactly the columns that Apurar writes. A
// column whose calculation is added or dropped has to change in both places.
struct Percentage
{
    QStringView column;
    QStringView caption;
    QStringView formula;
    bool isTyped = false;
};

// Of the period in which the limit was passed and the two after it.
constexpr Percentage percentages[3][3] = {
    {{u"Q1A", u"Limite Máximo", u"(a)", true},
     {u"Q1B", u"% TPD", u"(b)", true},
     {u"Q1C", u"% Excedente", u"(c) = (b-a)"}},
    {{u"Q2D", u"Redutor Mínimo de 1/3 do Excedente", u"(d)=(1/3*c)"},
     {u"Q2E", u"Limite", u"(e)=(b-d)"},
     {u"Q2F", u"% TPD", u"(f)", true}},
    {{u"Q3G", u"Redutor Residual", u"(g)=(f-a)"},
     {u"Q3H", u"Limite", u"(h)=(a)", true},
     {u"Q3I", u"% TPD", u"(i)", true}},
};

// Indexed by checkpoint, as fetchShare does: 0 is the period of the excess, 1 and 2 those after
// it.
constexpr std::array<QStringView, 3> shareColumns = {u"Q1B", u"Q2F", u"Q3I"}; // that an annex may have stored

// The rows of the term, as somebody just read them.
Table rowsOf(const Table &trajectories, Term term)
{
    // The copy always has the fields of trajectoryFields, filled by name, so the order of the
    // columns in the source doesn't matter. The source must have them all, which is why store
    // passes older tables through withLayout first.
    Table rows(trajectoryFields());
    for (const int row : trajectories.rows()) {
        if (trajectories.text(row, u"TIPO") != termCode(term))
            continue;
        const int copy = rows.append();
        for (const Field &field : rows.fields())
            rows.set(copy, field.name, trajectories.value(row, field.name));
    }
    // Freshly copied rows would count as changes. Without this, hasChanges would report unsaved
    // work as soon as the form opened.
    rows.acceptChanges();
    return rows;
}

} // namespace

// Where nothing has been stored for the entity yet, an empty table with the same fields takes its
// place, so the rest of the form needs no special case. The member is not loaded again afterwards.
TfrmTrajetoriaEstendia::TfrmTrajetoriaEstendia(Tdm &dm, Term term, const TrajectoryOwner &owner,
                                               QWidget *parent)
    : EntryForm(u"Trajetória de Retorno ao Limite"_s, parent)
    , m_dm(dm)
    , m_term(term)
    , m_owner(owner)
    , m_exercise(dm.cdsCabRel().MEXER.toInt())
    , m_trajectories(rowsOf(dm.store.LOAD_XML_DB(typedTrajectories(owner.entity), trajectoryFields())
                                .value_or(Table(trajectoryFields())),
                            term))
{
    setObjectName(u"frmTrajetoriaEstendia"_s);
    QString title = u"Trajetória de Retorno ao Limite da Despesa com Pessoal"_s;
    if (term == Term::Doubled)
        title += u"  - (PRAZO DUPLICADO)"_s;

    auto *save = named<QPushButton>(u"RzBitBtn1"_s, u"&Salvar"_s);
    save->setDefault(true);
    // The form closes only if saving succeeded; otherwise it stays open with what was typed.
    connect(save, &QPushButton::clicked, this, [this] {
        if (EntryForm::save())
            accept();
    });
    auto *close = named<QPushButton>(u"btnFechar"_s, u"&Voltar"_s);
    setCancelButton(close);
    connect(close, &QPushButton::clicked, this, &TfrmTrajetoriaEstendia::reject);
    auto *buttons = new QHBoxLayout;
    buttons->addStretch();
    buttons->addWidget(save);
    buttons->addWidget(close);

    auto *parts = new QHBoxLayout;
    parts->addWidget(printedPeriods());
    parts->addWidget(checkpoints(), 1);
    auto *layout = new QVBoxLayout(this);
    layout->addWidget(heading(title, 1.2));
    layout->addLayout(parts);
    layout->addLayout(buttons);

    // What follows from the typed percentages follows at once.
    connect(&m_row, &EditedRow::valuesChanged, this, [this] {
        if (m_row.isOpen())
            Apurar(m_trajectories, m_row.row());
    });
    // The first call is made by hand, once both halves of the form exist. With an empty grid it
    // disables the number fields.
    showRow(DBGridAcoes->currentRow());
}

QWidget *TfrmTrajetoriaEstendia::printedPeriods()
{
    DBGridAcoes = named<Grid>(u"DBGridAcoes"_s);
    DBGridAcoes->setTable(Cursor(m_trajectories),
                          {{.field = u"REF"_s, .title = u" Referência"_s, .width = 130}});
    DBGridAcoes->setAccessibleName(u"Para Impressão"_s);
    DBGridAcoes->setMinimumWidth(fontMetrics().averageCharWidth() * 32);
    // Connected after setTable on purpose: showRow uses cboAno, cboRef and m_periods, and
    // checkpoints() creates those only after this method has returned.
    connect(DBGridAcoes, &Grid::currentRowChanged, this, &TfrmTrajetoriaEstendia::showRow);

    auto *insert = named<QPushButton>(u"RzBitBtn2"_s, u"&Inserir"_s);
    connect(insert, &QPushButton::clicked, this, &TfrmTrajetoriaEstendia::insertRow);
    auto *remove = named<QPushButton>(u"RzBitBtn3"_s, u"&Remover"_s);
    connect(remove, &QPushButton::clicked, this, &TfrmTrajetoriaEstendia::removeRow);

    auto *box = new QGroupBox(u"Para Impressão"_s);
    auto *layout = new QGridLayout(box);
    layout->addWidget(DBGridAcoes, 0, 0, 1, 2);
    layout->addWidget(insert, 1, 0);
    layout->addWidget(remove, 1, 1);
    return box;
}

QWidget *TfrmTrajetoriaEstendia::checkpoints()
{
    cboAno = named<QComboBox>(u"cboAno"_s);
    // The excess may lie in the current exercise or the two before it: for 2024 the list offers
    // 2024, 2023 and 2022.
    for (int year = m_exercise; year > m_exercise - 3; --year)
        cboAno->addItem(QString::number(year));
    cboAno->setAccessibleName(u"Ano"_s);
    cboRef = named<QComboBox>(u"cboRef"_s);
    cboRef->addItems(periodNames());
    cboRef->setAccessibleName(u"Período"_s);
    // activated is sent for the user's choice alone. showRow sets both boxes by code, and with
    // currentIndexChanged that would come back here as a new choice.
    for (QComboBox *box : {cboAno, cboRef})
        connect(box, &QComboBox::activated, this, &TfrmTrajetoriaEstendia::takeExceededPeriod);

    auto *box = new QGroupBox(u"Referência em que o ente excedeu o limite máximo da despesa com pessoal"_s);
    auto *layout = new QGridLayout(box);
    layout->addWidget(cboAno, 0, 0);
    layout->addWidget(cboRef, 0, 1);
    for (int place = 0; place < 3; ++place) {
        addCheckpoint(*layout, place);
        layout->setColumnStretch(place, 1);
    }
    return box;
}

void TfrmTrajetoriaEstendia::addCheckpoint(QGridLayout &layout, int place)
{
    // A checkpoint takes four grid rows, for heading, labels, fields and button, below the boxes
    // in row 0. The three blocks therefore start at rows 1, 5 and 9.
    const int top = 1 + place * 4;
    auto *period = heading({});
    m_periods[static_cast<std::size_t>(place)] = period;
    layout.addWidget(period, top, 0, 1, 3);
    for (int column = 0; column < 3; ++column) {
        const Percentage &percentage = percentages[place][column];
        auto *edit = named<TEvDBNumEdit>(percentage.column.toString());
        edit->bind(&m_row, percentage.column.toString());
        if (!percentage.isTyped) {
            // Calculated fields can be neither typed into nor reached with the keyboard, and take
            // the window's colour to show it.
            edit->setReadOnly(true);
            edit->setFocusPolicy(Qt::NoFocus);
            QPalette colours = edit->palette();
            colours.setColor(QPalette::Base, colours.color(QPalette::Window));
            edit->setPalette(colours);
        }
        auto *label = new QLabel(percentage.caption.toString() + u' ' + percentage.formula.toString());
        label->setBuddy(edit);
        layout.addWidget(label, top + 1, column);
        layout.addWidget(edit, top + 2, column);
    }
    auto *fetch = named<QPushButton>(place == 0 ? u"lblOpenValor"_s : u"lblOpenValor%1"_s.arg(place),
                                     u"buscar valor"_s);
    fetch->setAutoDefault(false);
    connect(fetch, &QPushButton::clicked, this, [this, place] { fetchShare(place); });
    // The button stands under the field it fills: Q1B is in the middle column, Q2F and Q3I are in
    // the last.
    layout.addWidget(fetch, top + 3, place == 0 ? 1 : 2);
}

// A negative row means that the grid has none selected: the edit is closed, the fields are
// disabled and the headings emptied. Callers also use it to bring boxes and headings back in line
// with the table after changing a row.
void TfrmTrajetoriaEstendia::showRow(int row)
{
    if (row < 0) {
        m_row.close();
    } else if (m_row.open(m_trajectories, row)) {
        cboAno->setCurrentText(m_trajectories.text(row, u"Q1ANO"));
        cboRef->setCurrentText(m_trajectories.text(row, u"Q1REF"));
    }
    // Where nothing could be typed, the fields say so.
    for (TEvDBNumEdit *edit : findChildren<TEvDBNumEdit *>())
        edit->setEnabled(row >= 0);
    for (int place = 0; place < 3; ++place) {
        const QString prefix = u"Q%1"_s.arg(place + 1);
        m_periods[static_cast<std::size_t>(place)]->setText(
            row < 0 ? QString()
                    : m_trajectories.text(row, prefix + u"REF"_s) + u" de "_s +
                          m_trajectories.text(row, prefix + u"ANO"_s));
    }
}

void TfrmTrajetoriaEstendia::insertRow()
{
    // A pending edit is written to its row before another row takes its place. If that is refused,
    // nothing is inserted.
    if (!m_row.post())
        return;
    TFSelReferencia picker(periodNames(), this);
    if (ShowModalFundo(picker) != QDialog::Accepted)
        return;
    const QString chosen = picker.chosen();
    // A printed period may have only one row in each term, since TIPO and REF are how it is found
    // again.
    if (trajectoryRow(m_trajectories, m_term, chosen)) {
        messages().ask({.text = u"Referencia %1 já cadastrada, selecione para alterar!"_s.arg(chosen)});
        return;
    }
    // The new row assumes that the limit was passed in the printed period of the current exercise.
    // The user moves it with cboAno and cboRef if it happened earlier.
    const int row =
        addTrajectory(m_trajectories, m_term, LimitPeriod::named(chosen, m_exercise), m_owner.limits);
    DBGridAcoes->setCurrentRow(row);
    showRow(row);
}

void TfrmTrajetoriaEstendia::removeRow()
{
    const int row = DBGridAcoes->currentRow();
    if (row < 0) {
        messages().ask({.text = u"Nada para Excluir!"_s});
        return;
    }
    const Message question{
        .text = u"Deseja realmente excluir a referência %1 ?"_s.arg(m_trajectories.text(row, u"REF")),
        .icon = Icon::Question,
        .buttons = {Answer::Yes, Answer::No}};
    if (messages().ask(question) != Answer::Yes)
        return;
    // The edit has to end before its row disappears, or m_row would still point to it.
    m_row.close();
    m_trajectories.remove(row);
    // A removal is saved at once, without waiting for the save button. As store writes the term's
    // rows as a whole, other changes not saved yet go with it.
    save();
    DBGridAcoes->table()->refresh();
    showRow(DBGridAcoes->currentRow());
}

bool TfrmTrajetoriaEstendia::hasRow(const QString &period) const
{
    if (m_row.isOpen())
        return true;
    messages().ask({.text = u"Referencia %1 não Cadastrada, Clique em Inserir!"_s.arg(period)});
    return false;
}

void TfrmTrajetoriaEstendia::takeExceededPeriod()
{
    const QString chosen = cboRef->currentText();
    if (!hasRow(chosen))
        return;
    const int row = m_row.row();
    // The year serves both calls of LimitPeriod::named below, though the comparison looks at the
    // kind alone. A row printed for a quadrimester takes no semester, nor the reverse.
    const int year = cboAno->currentText().toInt();
    const LimitPeriod period = LimitPeriod::named(chosen, year);
    if (period.kind != LimitPeriod::named(m_trajectories.text(row, u"REF"), year).kind) {
        messages().ask(
            {.text = u"Selecione um Referencia de Acordo com a Referência Selecionada para Impressão"_s,
             .icon = Icon::Warning});
    } else {
        setCheckpoints(m_trajectories, row, m_term, period);
    }
    // After a change this shows the new checkpoints. After a refusal it puts both boxes back to
    // the period still stored in the row.
    showRow(row);
}

// The share that the annex stored when it was run for that period.
void TfrmTrajetoriaEstendia::fetchShare(int checkpoint)
{
    // What is being typed is posted first, so that the period is read from, and the share written
    // to, a row without a pending edit.
    if (!hasRow(cboRef->currentText()) || !m_row.post())
        return;
    const QString prefix = u"Q%1"_s.arg(checkpoint + 1);
    const QString name = m_row.value(prefix + u"REF"_s).toString();
    const int year = m_row.value(prefix + u"ANO"_s).toInt();
    const QString shares = ownName(personnelShares, m_owner.entity) + ".XML"_L1;
    const Table stored =
        withEarlierYears(m_dm.store.LOAD_XML_DB(shares), previousYearsDataset(m_dm, shares), m_exercise);
    const std::optional<int> found = shareRow(stored, LimitPeriod::named(name, year));
    // A missing period and a stored share of 0 or less both write 0, replacing what the field
    // held; found keeps the two apart for the message. In Q1B, that 0 tells Apurar that the share
    // is not known.
    const double share = found ? stored.amount(*found, u"PERC") : 0;
    m_row.set(shareColumns[static_cast<std::size_t>(checkpoint)], std::max(0.0, share));
    if (!found) {
        messages().ask(
            {.text = u"Nenhuma Informação de Percentual do TDP encontrado para o %1 de %2"_s.arg(name).arg(
                 year)});
    } else if (share <= 0) {
        messages().ask(
            {.text = u"Valor do Percentual do TDP não encontrado para o %1 de %2"_s.arg(name).arg(year)});
    }
}

// The other term's rows are somebody else's business.
void TfrmTrajetoriaEstendia::store(OthersChanges /*others*/)
{
    // Without changes the stored table is left alone, so looking at the form writes nothing.
    if (m_trajectories.changedRows().empty())
        return;
    // The callback receives the table as stored now, not as it was when the form opened. From it
    // come only the other term's rows; this term's are replaced by the ones in memory, so a row
    // removed here is gone from the result.
    m_dm.store.change(typedTrajectories(m_owner.entity), [this](const std::optional<Table> &stored) {
        const Term other = m_term == Term::Normal ? Term::Doubled : Term::Normal;
        Table all =
            rowsOf(stored ? withLayout(*stored, trajectoryFields()) : Table(trajectoryFields()), other);
        for (const int row : m_trajectories.rows())
            all.appendRow(m_trajectories.values(row));
        all.acceptChanges();
        return std::optional(all);
    });
    // Accepted only after the store has taken the table. If the change throws, the rows still
    // count as changed and can be saved again.
    m_trajectories.acceptChanges();
}
