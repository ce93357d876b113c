/*
 * Lets the user mark each budget line of early education as crèche, pre-school or neither. The
 * lines are held in Q_FICHA, which the grid shows and toggle edits in memory. Saving first looks
 * for marks that others changed in the meantime, then writes the edited rows and loads the list
 * anew. Closing the form saves pending marks by itself.
 */
#include "entry/options/TfrmEDInfantil.h"

#include "frame/data/BaseDados.h"
#include "frame/data/TrataErroBanco.h"
#include "platform/ui/form_parts.h"
#include "platform/ui/grid.h"

#include <QDialogButtonBox>
#include <QHeaderView>
#include <QPushButton>
#include <QShortcut>
#include <QVBoxLayout>

using namespace Qt::StringLiterals;

namespace {

// Paid by FUNDEB or by taxes.
const QString earlyEducation =
    u"DESDIS INNER JOIN TABPROGRAMA ON TABPROGRAMA.PROGRAMA = DESDIS.PROGRAMA"
    " INNER JOIN TABPROJATIV ON TABPROJATIV.PROJATIV = DESDIS.PROJATIV"
    " LEFT JOIN DESPES ON DESPES.FICHA = DESDIS.FICHA"
    " LEFT JOIN VINCODIGO ON VINCODIGO.VINGRUPO = DESPES.VINGRUPO AND VINCODIGO.VINCODIGO = DESPES.VINCODIGO"
    " WHERE DESDIS.CFPRO LIKE '12.365%' AND (DESDIS.TIPO IN ('FM', 'FO')"
    " OR DESDIS.TIPO IN ('EI', 'ED') AND (VINCODIGO.TIPO = 'R' OR VINCODIGO.TIPO IS NULL))"_s;

// The order counts: toggle finds the field by the cell's column, and load takes column 1,
// EDCRECHE, as the first one that can be marked.
const std::vector<GridColumn> columns = {
    {.field = u"FICHA"_s},
    {.field = u"EDCRECHE"_s, .title = u"CRECHE"_s, .ticked = u"S"_s},
    {.field = u"EDPREESCOLA"_s, .title = u"PRÉ-ESCOLA"_s, .ticked = u"S"_s},
    {.field = u"TIPO"_s, .alignment = Qt::AlignCenter},
    {.field = u"PROGRAMA"_s, .width = 170},
    {.field = u"PROJ/ATIV."_s, .width = 220},
};

bool isMark(const QString &column)
{
    return column == "EDCRECHE"_L1 || column == "EDPREESCOLA"_L1;
}

// Turns the two columns into one answer, so that they can be compared and shown as a whole. S and
// N give "Creche", N and N give "Nenhuma das duas", and two empty values give an empty text,
// meaning not marked yet. One N beside an empty value already counts as neither.
QString markName(const QString &EDCRECHE, const QString &EDPREESCOLA)
{
    if (EDCRECHE == "S"_L1)
        return u"Creche"_s;
    if (EDPREESCOLA == "S"_L1)
        return u"Pré-Escola"_s;
    return EDCRECHE.isEmpty() && EDPREESCOLA.isEmpty() ? QString() : u"Nenhuma das duas"_s;
}

// A line that nobody has marked yet stands out.
CellColours coloursOf(const Table &lines, int row, const QString &column)
{
    const bool unmarked = lines.value(row, u"EDCRECHE").isNull() && lines.value(row, u"EDPREESCOLA").isNull();
    return isMark(column) && unmarked ? CellColours{.background = 0xF9D0C4} : CellColours{};
}

} // namespace

TfrmEDInfantil::TfrmEDInfantil(Tdm &dm, QWidget *parent)
    : EntryForm(u"Educação Infantil"_s, parent)
    , m_dm(dm)
    , DBGrid1(named<Grid>(u"DBGrid1"_s))
{
    setObjectName(u"frmEDInfantil"_s);
    auto *buttons = new QDialogButtonBox;
    QPushButton *BtnOk = buttons->addButton(u"&Confirmar"_s, QDialogButtonBox::ActionRole);
    QPushButton *BtnSair = buttons->addButton(u"&Sair (Esc)"_s, QDialogButtonBox::RejectRole);
    BtnOk->setObjectName(u"BtnOk"_s);
    BtnSair->setObjectName(u"BtnSair"_s);
    setCancelButton(BtnSair);
    // Confirming leaves the form open, with the list loaded again by store.
    connect(BtnOk, &QPushButton::clicked, this, &TfrmEDInfantil::save);
    connect(BtnSair, &QPushButton::clicked, this, &TfrmEDInfantil::reject);

    auto *layout = new QVBoxLayout(this);
    layout->addWidget(heading(u"Informe se as fichas são de Creche ou de Pré-Escola"_s));
    layout->addWidget(DBGrid1, 1);
    layout->addWidget(buttons);
    resize(880, 420);

    DBGrid1->horizontalHeader()->setStretchLastSection(true);
    load();
    connect(DBGrid1, &Grid::clicked, this, &TfrmEDInfantil::toggle);
    auto *space = new QShortcut(Qt::Key_Space, DBGrid1);
    // Limits the space bar to the moments when the grid itself has the focus.
    space->setContext(Qt::WidgetShortcut);
    connect(space, &QShortcut::activated, this, [this] { toggle(DBGrid1->currentIndex()); });
}

bool TfrmEDInfantil::isComplete(Connection &connection)
{
    // The shared text ends in a WHERE clause with its OR inside parentheses, so another AND
    // narrows all of it. With no such lines the count is 0 and the answer is true.
    return connection
               .value(u"SELECT COUNT(*) FROM "_s + earlyEducation +
                      u" AND DESDIS.EDCRECHE IS NULL AND DESDIS.EDPREESCOLA IS NULL"_s)
               .toInt() == 0;
}

void TfrmEDInfantil::load()
{
    // Replacing the table also drops its record of edited rows, so this may run only at the start
    // or after a successful save. DISTINCT merges rows that agree in all the selected columns.
    Q_FICHA = m_dm.Conexao().query(
        u"SELECT DISTINCT DESDIS.FICHA, DESDIS.EDCRECHE, DESDIS.EDPREESCOLA, DESDIS.TIPO,"
        " TABPROGRAMA.NOME AS PROGRAMA, TABPROJATIV.NOME AS \"PROJ/ATIV.\" FROM "_s +
        earlyEducation + u" ORDER BY DESDIS.FICHA"_s);
    const QModelIndex before = DBGrid1->currentIndex();
    // Keeps the user's place across a reload. With no current cell both numbers are -1, which
    // gives row 0 and column 1; from the FICHA column the place also moves to column 1.
    const int row = std::max(before.row(), 0);
    const int column = std::max(before.column(), 1);
    TableModel &lines = DBGrid1->setTable(Cursor(Q_FICHA), columns);
    lines.setColours(coloursOf);
    DBGrid1->setSelectionBehavior(QAbstractItemView::SelectItems); // the arrows go from mark to mark
    DBGrid1->setCurrentIndex(lines.index(row, column));
}

// A line pays for one of both, or for neither.
void TfrmEDInfantil::toggle(const QModelIndex &cell)
{
    if (!cell.isValid())
        return;
    const QString column = columns[static_cast<std::size_t>(cell.column())].field;
    if (!isMark(column))
        return;
    const int row = DBGrid1->table()->tableRow(cell);
    // A click on an empty pair in EDCRECHE gives S and N. A second click gives N and N, not empty
    // again, so the line counts as marked with neither. From S and N, a click on EDPREESCOLA gives
    // N and S.
    const bool marked = Q_FICHA.text(row, column) == "S"_L1;
    Q_FICHA.set(row, column, marked ? u"N"_s : u"S"_s);
    if (!marked)
        Q_FICHA.set(row, column == "EDCRECHE"_L1 ? u"EDPREESCOLA" : u"EDCRECHE", u"N"_s);
}

bool TfrmEDInfantil::hasChanges() const
{
    return !Q_FICHA.changedRows().empty();
}

// By budget line, those that differ from what was here and from what is here now.
RowTexts TfrmEDInfantil::marksOfOthers() const
{
    RowTexts theirs;
    for (const int row : Q_FICHA.changedRows()) {
        const Table stored =
            m_dm.Conexao().query(u"SELECT EDCRECHE, EDPREESCOLA FROM DESDIS WHERE FICHA = :F"_s,
                                 {{u"F"_s, Q_FICHA.value(row, u"FICHA")}});
        // A line that is no longer stored has no mark to compare.
        if (stored.isEmpty())
            continue;
        const QString now = markName(stored.text(0, u"EDCRECHE"), stored.text(0, u"EDPREESCOLA"));
        const auto before = [&](QStringView column) {
            return Q_FICHA.originalValue(row, Q_FICHA.column(column.toString())).toString();
        };
        // Only a mark that differs from both is reported. If a line was read as Creche and changed
        // here to Pré-Escola, a stored "Nenhuma das duas" is reported, but a stored Pré-Escola is
        // not, since both users want the same.
        if (now != markName(before(u"EDCRECHE"), before(u"EDPREESCOLA")) &&
            now != markName(Q_FICHA.text(row, u"EDCRECHE"), Q_FICHA.text(row, u"EDPREESCOLA")))
            theirs[Q_FICHA.text(row, u"FICHA")] = now;
    }
    return theirs;
}

void TfrmEDInfantil::store(OthersChanges others)
{
    // Must come before writing, while the tables still hold what others saved. With another choice
    // than Keep, their marks do not stop the save.
    if (const RowTexts theirs = marksOfOthers(); others == OthersChanges::Keep && !theirs.isEmpty())
        throw ChangedElsewhere(theirs);
    const SaveTarget budget{u"DESDIS"_s, {u"FICHA"_s}, {u"EDCRECHE"_s, u"EDPREESCOLA"_s}, true};
    // Leaving by an exception skips load, which would discard the marks still waiting to be saved.
    if (!applyChanges(m_dm.Conexao(), Q_FICHA, budget, reconcileRule(u"Q_FICHA")))
        throw Abort();
    load();
}

// The marks are kept without asking. Whoever has seen that they can't be may stay or give them up.
void TfrmEDInfantil::reject()
{
    // The result is not needed: success leaves no changed rows, and after a failure they are still
    // there for the base class to ask about.
    if (hasChanges())
        save();
    EntryForm::reject();
}
