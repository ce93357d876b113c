/*
 * Lets the user correct the unit, category and programme of carried-over commitments in a grid and
 * stores them row by row. Leaving a changed row queues saveRow, which checks that the row is
 * complete, writes it and reports what went wrong; store takes the same way for the rows that are
 * still changed when the form is saved. Grid, details and saving share m_commitments, and m_row
 * remembers the row last entered, so that leaveRow can tell which one was left. Closing the form
 * passes the classification on to the annulments, whatever the result.
 */
#include "rreo/annex07/maintenance/TfrmrestosManu.h"

#include "entry/lookups/TFrmLocalizadespesa.h"
#include "frame/config/installation.h"
#include "frame/data/TrataErroBanco.h"
#include "frame/dialogs/ShowModalFundo.h"
#include "frame/printing/printing.h"
#include "platform/base/amount_text.h"
#include "platform/base/messages.h"
#include "platform/files/paths.h"
#include "platform/files/text_file.h"
#include "platform/ui/form_parts.h"
#include "rreo/annex07/inconsistencies.h"

#include <QCheckBox>
#include <QDialogButtonBox>
#include <QGridLayout>
#include <QKeyEvent>
#include <QPlainTextEdit>
#include <QPushButton>

using namespace Qt::StringLiterals;

namespace {

// A row with ALTERADO set passes the filter whatever its two error marks say.
const QString wrongOnly = u"(ERROCODLO = TRUE AND ERROCATEC = TRUE) OR ALTERADO = TRUE"_s;
// QColor ignores the alpha bits of a QRgb and makes the colour opaque, so these two can do without
// them.
constexpr QRgb wrong = 0xFF0000;
constexpr QRgb typedHere = 0xF7F4B3;

// The six editable columns come first. F1 and F2 in the titles are the keys that eventFilter
// answers, so a change of key must be made in both places. labelOf searches this list too.
std::vector<GridColumn> columns()
{
    std::vector<GridColumn> columns{
        {.field = u"CODLO_ANT"_s,
         .title = u"COD. LOC. ANT - F1"_s,
         .width = 130,
         .editable = true,
         .mask = u"999999"_s},
        {.field = u"CATEC_ANT"_s,
         .title = u"CATEC ANT.- F2"_s,
         .width = 115,
         .editable = true,
         .mask = u"9.9.99.99.99"_s},
        {.field = u"CFPRO_ANT"_s,
         .title = u"CFPRO ANT."_s,
         .width = 160,
         .editable = true,
         .mask = u"99.999.9999.9999.9999"_s},
        {.field = u"FRG"_s, .title = u"F.R."_s, .width = 45, .editable = true},
        {.field = u"VINGRUPO"_s, .title = u"GRUPO-C.A."_s, .width = 90, .editable = true},
        {.field = u"VINCODIGO"_s, .title = u"C.A."_s, .width = 45, .editable = true}};
    // Only a field and a width are given for these, so title, mask and the editable flag keep the
    // defaults of GridColumn.
    for (const auto &[field, width] : {std::pair{u"NEMPG", 65},
                                       {u"TPEM", 50},
                                       {u"DATAE", 85},
                                       {u"NOME", 230},
                                       {u"VADEM", 100},
                                       {u"CODIF", 60},
                                       {u"SUBEM", 60},
                                       {u"ANULA", 60}})
        columns.push_back({.field = QString::fromUtf16(field), .width = width});
    return columns;
}

// The error is tested before the column, so that red wins over yellow. CFPRO_ANT has no error mark
// here and therefore stays yellow.
CellColours coloursOf(const Table &table, int row, const QString &field)
{
    const bool isWrong = (field == "CODLO_ANT"_L1 && table.value(row, u"ERROCODLO").toBool()) ||
                         (field == "CATEC_ANT"_L1 && table.value(row, u"ERROCATEC").toBool());
    if (isWrong)
        return {.background = QColor(wrong), .text = Qt::black, .warns = true};
    if (field == "CODLO_ANT"_L1 || field == "CATEC_ANT"_L1 || field == "CFPRO_ANT"_L1)
        return {.background = QColor(typedHere), .text = Qt::black};
    return {};
}

void warn(const QString &text)
{
    messages().ask({.text = text, .icon = Icon::Warning});
}

} // namespace

// The commitments are opened with m_state, which works only because the class declares m_state
// before m_commitments. Upper case is needed for the comparison with "SP" in details().
TfrmrestosManu::TfrmrestosManu(Tdm &dm, QWidget *parent)
    : EntryForm(u"Manutenção de Restos a Pagar"_s, parent)
    , m_dm(dm)
    , m_state(dm.cdsCabRel().EST.toUpper())
    , m_commitments(dm.Conexao(), m_state)
{
    setObjectName(u"frmrestosManu"_s);
    build();
    resize(1000, 620);
}

// The focus goes from part to part in the order in which they are made.
void TfrmrestosManu::build()
{
    auto *layout = new QVBoxLayout(this);
    layout->addWidget(heading(u"Defina abaixo a Unidade Orçamentária, Funcional e Categoria de \ndepesa dos "
                              "Empenhos de Restos a Pagar"_s));
    layout->addWidget(tools());
    layout->addWidget(grid(), 1);
    layout->addWidget(details());
    layout->addWidget(buttons());
    DBGrid1->setFocus();
    // grid() connects leaveRow only after setTable, so a row chosen by setTable goes unnoticed and
    // is fetched here by hand. An earlier connection could also reach showDetails before details()
    // has made its labels.
    m_row = DBGrid1->currentRow();
    showDetails(m_row);
}

QWidget *TfrmrestosManu::grid()
{
    DBGrid1 = named<Grid>(u"DBGrid1"_s);
    DBGrid1->setTable(Cursor(m_commitments.table()), columns()).setColours(coloursOf);
    DBGrid1->setAccessibleName(u"Empenhos de Restos a Pagar"_s);
    // The form sees the keys of the grid first and can take F1 and F2 away from it.
    DBGrid1->installEventFilter(this);
    connect(DBGrid1, &Grid::currentRowChanged, this, &TfrmrestosManu::leaveRow);
    // Hangs on the table and not on the grid, so that a rowChanged which doesn't come from typing
    // leads to a check too.
    connect(&m_commitments.table().events(), &TableEvents::rowChanged, this,
            [this](int row) { m_commitments.check(row); });
    return DBGrid1;
}

QWidget *TfrmrestosManu::buttons()
{
    auto *buttons = new QDialogButtonBox;
    auto *ok = named<QPushButton>(u"btnOk"_s, u"&Ok"_s);
    ok->setDefault(true);
    auto *cancel = named<QPushButton>(u"btnCancela"_s, u"&Cancela"_s);
    buttons->addButton(ok, QDialogButtonBox::AcceptRole);
    buttons->addButton(cancel, QDialogButtonBox::RejectRole);
    setCancelButton(cancel);
    // When save() returns false the form stays open, with the changes still in the grid.
    connect(ok, &QPushButton::clicked, this, [this] {
        if (save())
            accept();
    });
    connect(cancel, &QPushButton::clicked, this, &TfrmrestosManu::reject);
    return buttons;
}

QWidget *TfrmrestosManu::tools()
{
    auto *mark = new QLabel;
    mark->setFixedSize(14, 14);
    mark->setStyleSheet(u"background: red"_s);
    auto *complete = named<QPushButton>(u"btnCorrigir"_s, u"Corrigir p/ &99"_s);
    complete->setToolTip(u"Altera todas as categorias sem desdobro, colocando o desdobro 99 (Outras)."_s);
    connect(complete, &QPushButton::clicked, this, &TfrmrestosManu::completeWithOthers);
    chErros = named<QCheckBox>(u"chErros"_s, u"&Visualizar apenas Erros"_s);
    // The lambda looks up DBGrid1 when the box is toggled. At this point the grid doesn't exist
    // yet, since build() calls tools() before grid().
    connect(chErros, &QCheckBox::toggled, this,
            [this](bool only) { DBGrid1->table()->setFilter(only ? wrongOnly : QString()); });

    auto *tools = new QWidget;
    auto *layout = new QHBoxLayout(tools);
    layout->setContentsMargins({});
    layout->addWidget(mark);
    layout->addWidget(new QLabel(u"Classificação com Erro"_s));
    layout->addSpacing(20);
    layout->addWidget(complete);
    layout->addWidget(chErros);
    layout->addStretch();
    return tools;
}

QWidget *TfrmrestosManu::details()
{
    auto *details = new QWidget;
    auto *layout = new QGridLayout(details);
    layout->setContentsMargins({});
    // Puts a caption into the given column and an empty value beside it, which is why the calls
    // below use columns 0, 2 and 4.
    const auto add = [layout](const QString &title, int column) {
        auto *value = new QLabel;
        // Left to guess the format, QLabel could take a supplier's name with tags in it for rich
        // text.
        value->setTextFormat(Qt::PlainText);
        layout->addWidget(new QLabel(title), 0, column);
        layout->addWidget(value, 0, column + 1);
        return value;
    };
    NEMPG = add(u"Empenho:"_s, 0);
    NOME = add(u"Fornecedor:"_s, 2);
    VADEM = add(u"Valor:"_s, 4);
    // Column 3 holds the supplier's name, the longest of the three values, and takes the spare
    // width.
    layout->setColumnStretch(3, 1);

    PRODU = named<QPlainTextEdit>(u"PRODU"_s);
    PRODU->setReadOnly(true);
    PRODU->setTabChangesFocus(true);
    PRODU->setFixedHeight(4 * fontMetrics().lineSpacing());
    auto *history = new QLabel(u"Histórico:"_s);
    history->setBuddy(PRODU);
    layout->addWidget(history, 1, 0, Qt::AlignTop);
    // Spans columns 1 to 4, so that column 5 stays free for the print button.
    layout->addWidget(PRODU, 1, 1, 1, 4);

    auto *print = named<QPushButton>(u"btnImprimirErros"_s, u"&Imprimir Erros"_s);
    // The search behind the button follows the rules of the court of São Paulo and is offered in
    // that state only.
    print->setVisible(m_state == "SP"_L1);
    connect(print, &QPushButton::clicked, this, &TfrmrestosManu::printInconsistencies);
    layout->addWidget(print, 1, 5, Qt::AlignBottom);
    return details;
}

// A negative row stands for no row at all, as in an empty or fully filtered grid, and clears the
// four fields.
void TfrmrestosManu::showDetails(int row)
{
    const Table &table = m_commitments.table();
    const bool any = row >= 0;
    NEMPG->setText(any ? table.text(row, u"NEMPG") : QString());
    NOME->setText(any ? table.text(row, u"NOME") : QString());
    VADEM->setText(any ? formatAmount(table.amount(row, u"VADEM")) : QString());
    PRODU->setPlainText(any ? table.text(row, u"PRODU") : QString());
}

// Asked about only when the grid is done with the change of its row.
void TfrmrestosManu::leaveRow(int row)
{
    showDetails(row);
    // m_row moves on before any test, so that it follows the grid even when nothing is to be
    // stored.
    const int left = std::exchange(m_row, row);
    // Going from row 3 to row 7 queues a save of row 3. If that is incomplete, setCurrentRow(3)
    // calls this method again with 7 as the row left; m_asking is still true then and keeps row 7
    // from being saved in turn.
    if (m_asking || left < 0 || left == row || !m_commitments.isChanged(left))
        return;
    m_asking = true;
    QMetaObject::invokeMethod(
        this,
        [this, left] {
            // Only an incomplete row calls the user back. One that the database refused lets him
            // go on, and store tries it again if it is still changed.
            if (saveRow(left) == Outcome::Incomplete)
                DBGrid1->setCurrentRow(left);
            m_asking = false;
        },
        Qt::QueuedConnection);
}

// The report has no place for other units and categories.
bool TfrmrestosManu::isComplete(int row) const
{
    // The first failure ends the check, so that the user gets one message at a time, the unit's
    // before the category's.
    if (!m_commitments.knowsUnit(row)) {
        warn(u"Unidade orçamentária inválida para o atual exercício! Pressione F1 para consultar!"_s);
        return false;
    }
    if (!m_commitments.knowsCategory(row)) {
        warn(u"Categoria inválida para o atual exercício! Pressione F2 para consultar!"_s);
        return false;
    }
    return true;
}

// Each way out other than Saved has already shown a message, so callers react to the outcome
// without explaining it again.
TfrmrestosManu::Outcome TfrmrestosManu::saveRow(int row)
{
    try {
        if (!isComplete(row))
            return Outcome::Incomplete;
        write(row);
        return Outcome::Saved;
    } catch (const Error &error) {
        explain(error);
        return Outcome::Refused;
    }
}

// Who would rather keep what others stored gets it in the grid.
void TfrmrestosManu::write(int row)
{
    try {
        m_commitments.save(row);
    } catch (const ChangedElsewhere &change) {
        if (wantsToReplace(change.theirs)) {
            // Runs inside the handler, so a further error isn't caught here but goes on to
            // saveRow.
            m_commitments.save(row, OthersChanges::Replace);
        } else {
            m_commitments.show(row, change.theirs);
            // Starts again from the top: should the row have been changed elsewhere once more, the
            // question is put again with the newer values.
            write(row);
        }
    }
}

QString TfrmrestosManu::labelOf(const QString &column) const
{
    const std::vector<GridColumn> all = columns();
    // The result of the search is used unchecked, so the column must be one of columns().
    // CODLO_ANT gives "COD. LOC. ANT - F1"; a column without a title, such as NEMPG, gives an
    // empty text.
    return std::ranges::find(all, column, &GridColumn::field)->title;
}

bool TfrmrestosManu::post()
{
    return DBGrid1->post();
}

bool TfrmrestosManu::hasChanges() const
{
    return !m_commitments.changedRows().empty();
}

// The parameter is ignored because write asks about the changes of others row by row. The first
// row that can't be saved ends the loop; the grid goes to it, and Abort carries no text since
// saveRow has told the reason.
void TfrmrestosManu::store(OthersChanges /*others*/)
{
    for (const int row : m_commitments.changedRows()) {
        if (saveRow(row) != Outcome::Saved) {
            DBGrid1->setCurrentRow(row);
            throw Abort();
        }
    }
}

// QDialog comes here for both accept and reject. Rows are stored as they are left, so cancelling
// doesn't take them back and their annulments have to follow in that case too. A failure is shown
// but doesn't keep the form open.
void TfrmrestosManu::done(int result)
{
    try {
        m_commitments.passOnToAnnulments();
    } catch (const Error &error) {
        warn(u"A classificação dos empenhos não pôde ser repassada às suas anulações."_s);
        explain(error);
    }
    EntryForm::done(result);
}

bool TfrmrestosManu::eventFilter(QObject *watched, QEvent *event)
{
    if (watched == DBGrid1 && event->type() == QEvent::KeyPress) {
        const int key = static_cast<QKeyEvent *>(event)->key();
        if (key == Qt::Key_F1 || key == Qt::Key_F2) {
            key == Qt::Key_F1 ? chooseUnit() : chooseCategory();
            // Reports the key as handled, so that the grid doesn't act on it as well.
            return true;
        }
    }
    return EntryForm::eventFilter(watched, event);
}

// The code is read from CODLO of the unit found and goes into CODLO_ANT of the current row.
void TfrmrestosManu::chooseUnit()
{
    choose(3, u"999999;1;_"_s, u"SELECT * FROM TABUNIDADE ORDER BY PODER,ORGAO,UNIDADE"_s, u"codlo<>'9*'"_s,
           u"CODLO"_s, u"CODLO_ANT"_s);
}

void TfrmrestosManu::chooseCategory()
{
    choose(13, u"9.9.99.99.99;1;_"_s,
           u"SELECT * FROM TABCATEC ORDER BY CATEGORIA,GRUPO,MODALIDADE,ELEMENTO,DESDOBRO"_s, {}, u"CATEC"_s,
           u"CATEC_ANT"_s);
}

// Shared by both lookups: sets up the search form, shows it and copies one field of the record
// found into the grid's row.
void TfrmrestosManu::choose(int table, const QString &mask, const QString &command, const QString &filter,
                            const QString &code, const QString &field)
{
    // Taken before the lookup: the row may be sorted elsewhere meanwhile.
    const int row = DBGrid1->currentRow();
    if (row < 0)
        return;
    TFrmLocalizadespesa search(m_dm, this);
    search.Tag = table;
    search.setCodeMask(mask);
    search.cdsLocaliza.CommandText = command;
    search.cdsLocaliza.Filter = filter;
    // Accepting an empty result must not change the cell, hence the second condition.
    if (ShowModalFundo(search) == QDialog::Accepted && !search.cdsLocaliza.isEmpty())
        Table(m_commitments.table()).set(row, field, search.cdsLocaliza.text(code));
}

void TfrmrestosManu::completeWithOthers()
{
    const Answer answer = messages().ask(
        {.text = u"Esta opção altera todos os empenhos de restos a pagar, completando com 99 os desdobros de "
                 "elemento dos empenhos com problema de classificação AUDESP. Deseja continuar?"_s,
         .icon = Icon::Question,
         .buttons = {Answer::Yes, Answer::No},
         .preset = Answer::No});
    // An edit still open in a cell is posted first, so that the loop works on what the user sees;
    // if it can't be posted, nothing is changed.
    if (answer != Answer::Yes || !DBGrid1->post())
        return;

    QStringList refused;
    QString reason;
    for (const int row : m_commitments.table().rows()) {
        if (!m_commitments.table().value(row, u"ERROCATEC").toBool())
            continue;
        // Caught row by row, so that one refusal doesn't stop the others.
        try {
            m_commitments.completeWithOthers(row);
            m_commitments.save(row);
        } catch (const ChangedElsewhere &change) {
            // Unlike write, this doesn't ask: the values of others are shown, and the row isn't
            // saved again in this run.
            m_commitments.show(row, change.theirs);
        } catch (const Error &error) {
            refused << m_commitments.table().text(row, u"NEMPG");
            // Overwritten by each refusal, so the message names all refused commitments but only
            // the last reason.
            reason = error.message();
        }
    }
    if (!refused.isEmpty())
        warn(u"Não foi possível gravar os empenhos %1. As alterações continuam na lista.\r\r%2"_s.arg(
            refused.join(u", "_s), reason));
}

// The file tells how far the search came, also when it failed.
void TfrmrestosManu::printInconsistencies()
{
    const QString path = nativePath(RetornaDiretorio(u"D"_s) + "RPAUDESP.TXT"_L1);
    std::vector<Inconsistency> found;
    try {
        try {
            findInconsistencies(m_dm.Conexao(), found);
        } catch (const Error &error) {
            // What was found before the error is still in the list and goes into the file,
            // followed by the failure. Throwing again skips the report and lets the outer handler
            // show the error.
            writeTextFile(path, inconsistencyLines(found) << u"FALHA-> "_s + error.message());
            throw;
        }
        writeTextFile(path, inconsistencyLines(found));
        ImprimeRelatorio(inconsistencyReport(found, m_dm.headerOf({}).CLNT1));
    } catch (const Error &error) {
        TrataErroBanco(error.message());
    }
}
