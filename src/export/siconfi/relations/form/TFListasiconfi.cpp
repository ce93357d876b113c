/*
 * Lets the user pick a code from a CodeList by its leading digits, by words of its title, or both.
 * Each change in the two boxes leads to showMatches(), which copies the rows that matches() finds
 * into m_found and chooses one to begin with. The constructor types as much of the requested code
 * as the list knows, and opened() then fills the grid. accept() holds the request's rules on which
 * kinds of code may be taken, so a row can be shown and still be refused.
 */
#include "export/siconfi/relations/form/TFListasiconfi.h"

#include "entry/lookups/list_look.h"
#include "platform/base/messages.h"
#include "platform/ui/form_parts.h"

#include <QKeyEvent>
#include <QLineEdit>
#include <QPushButton>
#include <QTimer>
#include <QVBoxLayout>

using namespace Qt::StringLiterals;

namespace {

const ListColours listColours = {0xDADAC5, 0xF9F9F7, 0xFFB66C};
const QColor headingColour = 0x008080;

// Among the headings, which keep their colour, the chosen row is known by its letters.
std::vector<GridColumn> columnsOf(const Grid &grid)
{
    // Asks the grid at each call, so the bold letters follow the current row without new columns.
    // The grid must outlive them.
    const auto isChosen = [&grid](const Table & /*codes*/, int row) { return row == grid.currentRow(); };
    return {{.field = u"CODIGO"_s, .title = u"Código"_s, .width = 110, .bold = isChosen},
            {.field = u"DESCRICAO"_s, .title = u"Descrição"_s, .width = 480, .bold = isChosen},
            {.field = u"TIPO"_s, .width = 40, .alignment = Qt::AlignCenter, .bold = isChosen}};
}

bool isSynthetic(const Table &codes, int row)
{
    return codes.text(row, u"TIPO") == "S"_L1;
}

CellColours coloursOf(const Table &codes, int row, const QString & /*field*/)
{
    if (isSynthetic(codes, row))
        return {.background = headingColour, .text = Qt::white, .warns = true};
    return {};
}

// "10.3_" for a box that shows "10.3__": what was not typed at the end may be missing.
QString typedDigits(const QString &shown)
{
    // The dots go because beginsWith() compares digits alone: "3.1.__" gives "31". A blank between
    // digits stays, so "3._1" gives "3_1".
    QString digits = QString(shown).remove(u'.');
    while (digits.endsWith(u'_'))
        digits.chop(1);
    return digits;
}

// Some codes have letters, which nobody needs to type.
bool beginsWith(const QString &code, const QString &digits)
{
    // Dots and letters of the code are passed over, and a blank agrees with any digit: "3_1" finds
    // "3.2.1". No digits at all find every code.
    qsizetype place = 0;
    for (const QChar character : code) {
        if (place == digits.size())
            break;
        if (!character.isDigit())
            continue;
        if (digits[place] != u'_' && digits[place] != character)
            return false;
        ++place;
    }
    // A code that ends before the typed digits do is no match.
    return place == digits.size();
}

// Without accents and capitals.
QString plain(const QString &text)
{
    // The decomposed form parts a letter from its accent, which is then left out: "Função" becomes
    // "funcao".
    QString letters;
    for (const QChar character : text.normalized(QString::NormalizationForm_D)) {
        if (character.category() != QChar::Mark_NonSpacing)
            letters += character.toCaseFolded();
    }
    return letters;
}

} // namespace

TFListasiconfi::TFListasiconfi(Tdm &dm, const CodeList &codes, CodeRequest request, QWidget *parent)
    : LookupDialog(dm, u"LISTA"_s, request.title, parent)
    , m_codes(codes)
    , m_request(std::move(request))
    , m_grid(addGrid(u"DBGrid1"_s, m_found))
    , edCodigo(addSearchBox(u"edCodigo"_s, u"&Código:"_s))
    , edPesquisa(addSearchBox(u"edPesquisa"_s, u"&Descrição:"_s))
{
    setObjectName(u"FListasiconfi"_s);
    // The mask has to be set before typeBeginning() reads the box, and must show its blanks as
    // "_", which typedDigits() and opened() look for.
    edCodigo->setInputMask(m_request.mask);
    m_searchRow->setStretchFactor(edPesquisa, 3);
    addSearchButton(u"BitPesquisar"_s, u"&Pesquisa"_s);
    setListColours(*m_grid, listColours);

    m_buttons->addWidget(named<QLabel>(u"lblStatus"_s, m_request.local));
    auto *help = named<QPushButton>(u"BitAjuda"_s, u"A&juda"_s);
    help->setAutoDefault(false);
    connect(help, &QPushButton::clicked, this, [] {
        messages().ask(
            {.text = u"Atulize o Arquivo XML, faça o Download do Módulo:\r\rArquivos Auxiliares (Tabdef)\r\r"
                     "Instale o Aplicativo "_s,
             .caption = u"ATENÇÃO"_s});
    });
    addChoiceButtons(u"&OK"_s, u"&Voltar"_s);
    m_buttons->addWidget(help);

    // Before the signals are connected, so that the texts tried on the way do not fill the grid.
    typeBeginning();
    connect(edCodigo, &QLineEdit::textChanged, this, &TFListasiconfi::showMatches);
    connect(edPesquisa, &QLineEdit::textEdited, this, [this] {
        // Words are looked for everywhere, unless the user has said where.
        if (edCodigo->displayText() == m_beginning)
            edCodigo->clear();
        showMatches();
    });
    connect(m_grid, &Grid::rowChosen, m_confirm, &QPushButton::click);
    resize(sizeForFont(*this, {860, 560}));
}

// As much of the probable code as the list has.
void TFListasiconfi::typeBeginning()
{
    // Shortens the text from its end until some code begins with it: if "3.1.9" finds nothing,
    // "3.1." is tried next.
    for (QString text = m_request.typed; !text.isEmpty(); text.chop(1)) {
        edCodigo->setText(text);
        if (!matches().empty())
            break;
    }
    // Kept with its blanks, as the box shows it, because the constructor's handler compares it
    // with displayText().
    m_beginning = edCodigo->displayText();
}

void TFListasiconfi::opened()
{
    // The beginning was typed before the signals were connected, so nothing has filled the grid
    // yet.
    showMatches();
    edCodigo->setFocus();
    // Once shown, so that a window's own first focus does not go to the first digit.
    QTimer::singleShot(0, edCodigo, [this] {
        // The cursor goes where the next digit belongs, or to the end when no blank is left.
        const qsizetype blank = edCodigo->displayText().indexOf(u'_');
        edCodigo->setCursorPosition(static_cast<int>(blank < 0 ? m_beginning.size() : blank));
    });
}

std::vector<int> TFListasiconfi::matches() const
{
    const QString digits = typedDigits(edCodigo->displayText());
    const QStringList words = plain(edPesquisa->text()).split(u' ', Qt::SkipEmptyParts);
    const Table &codes = m_codes.table();
    std::vector<int> rows = codes.rows();
    // Both conditions must hold. An empty description gives no words and so excludes nothing.
    std::erase_if(rows, [&](int row) {
        const QString title = plain(codes.text(row, u"DESCRICAO"));
        return !beginsWith(codes.text(row, u"CODIGO"), digits) ||
               !std::ranges::all_of(words, [&title](const QString &word) { return title.contains(word); });
    });
    return rows;
}

void TFListasiconfi::showMatches()
{
    const Table &codes = m_codes.table();
    Table found(codes.fields());
    // The code that the row has now, or the first one that can be taken.
    int preset = -1;
    for (const int row : matches()) {
        const int place = found.appendRow(codes.values(row));
        // The related code wins even after another row was preset, and even if it is a heading.
        // With neither it nor a code that can be taken, preset stays -1.
        if (codes.text(row, u"CODIGO") == m_request.related || (preset < 0 && !isSynthetic(codes, row)))
            preset = place;
    }
    // The row comes last, since preset counts in the new rows and not in those of the full list.
    showRows(*m_grid, m_found, found, columnsOf(*m_grid));
    m_grid->table()->setColours(coloursOf);
    m_grid->setCurrentRow(preset);
}

void TFListasiconfi::search()
{
    showMatches();
    // With nothing found the focus stays in the box, where the text can be corrected.
    if (!m_found.isEmpty())
        m_grid->setFocus();
}

void TFListasiconfi::keyPressEvent(QKeyEvent *event)
{
    if (event->key() == Qt::Key_Down && qobject_cast<QLineEdit *>(focusWidget()))
        m_grid->setFocus();
    else
        LookupDialog::keyPressEvent(event);
}

QString TFListasiconfi::chosen() const
{
    return m_found.text(u"CODIGO").trimmed();
}

void TFListasiconfi::accept()
{
    // Each early return keeps the dialog open, as only LookupDialog::accept() closes it with a
    // choice.
    if (m_found.isEmpty())
        return;
    const bool synthetic = isSynthetic(m_found.table(), m_found.row());
    if (m_request.trava_analitica_tipo && synthetic) {
        messages().ask(
            {.text = u"Não é Possivel Selecionar uma Conta Sintética para esse Relacionamento!"_s});
        return;
    }
    // An empty mesmo_tipo allows every type. A request must not join "S" here with
    // trava_analitica_tipo, since no row could then pass both tests.
    if (!m_request.mesmo_tipo.isEmpty() && m_found.text(u"TIPO") != m_request.mesmo_tipo) {
        messages().ask(
            {.text = u"Faça o Relacionamento com contas do mesmo TIPO nesse caso o TIPO: %1 !"_s.arg(
                 m_request.mesmo_tipo)});
        return;
    }
    LookupDialog::accept();
}
