/*
 * Searches a classification while its code or name is typed, and lets the user choose a row. The
 * opener sets Tag, the mask and the list's CommandText beforehand; opened shows the rows of that
 * command, and each edit replaces them with the result of a query chosen by Tag. Both ways end in
 * showList, which fills the grid and cdsLocaliza, where the opener finds the choice.
 */
#include "entry/lookups/TFrmLocalizadespesa.h"

#include "entry/lookups/list_look.h"
#include "entry/lookups/queries/expense_classifications.h"
#include "platform/ui/form_parts.h"

#include <QBoxLayout>
#include <QEvent>
#include <QLabel>
#include <QLineEdit>
#include <QPushButton>

using namespace Qt::StringLiterals;

namespace {

// Passed to readableColumns only for rows that also carry the whole code, in CODLO or CATEC.
const QStringList piecesOfCodes = {u"PODER"_s, u"ORGAO"_s,      u"UNIDADE"_s,  u"CATEGORIA"_s,
                                   u"GRUPO"_s, u"MODALIDADE"_s, u"ELEMENTO"_s, u"DESDOBRO"_s};

} // namespace

TFrmLocalizadespesa::TFrmLocalizadespesa(Tdm &dm, QWidget *parent)
    : LookupDialog(dm, u"Localizar..."_s, u"LOCALIZAR POR..."_s, parent)
    , editcodigo(addSearchBox(u"editcodigo"_s, u"Codigo"_s))
    , Editnome(addSearchBox(u"Editnome"_s, u"Descrição"_s))
    , gridpesquisa(addGrid(u"gridpesquisa"_s, cdsLocaliza))
{
    setObjectName(u"FrmLocalizadespesa"_s);
    m_searchRow->insertWidget(2, new QLabel(u"OU"_s));
    m_searchRow->setStretchFactor(Editnome, 3);
    setCodeMask(u"9999.99.99.99;1;_"_s);
    editcodigo->installEventFilter(this);
    // Typing in one box empties the other, so only one criterion applies. clear() does not emit
    // textEdited, hence the boxes do not set each other off.
    connect(editcodigo, &QLineEdit::textEdited, this, [this] {
        Editnome->clear();
        search();
    });
    connect(Editnome, &QLineEdit::textEdited, this, [this] {
        editcodigo->clear();
        search();
    });
    connect(gridpesquisa, &Grid::rowChosen, this, &QDialog::accept);
    addNavigation();
    addChoiceButtons(u"&Ok"_s, u"&Cancela"_s);
    setFixedSize(sizeForFont(*this, {680, 460}));
}

// Only the part before the first ";" is used: "9999.99.99.99;1;_" becomes "0000.00.00.00;_", with
// "_" shown for each empty place.
void TFrmLocalizadespesa::setCodeMask(const QString &mask)
{
    // A digit that may be left out is a "0" here.
    editcodigo->setInputMask(mask.section(u';', 0, 0).replace(u'9', u'0') + u";_"_s);
}

void TFrmLocalizadespesa::addNavigation()
{
    // target receives the current row and the last one, and may point outside the list: "Anterior"
    // on row 0 gives -1, which is clamped to 0. An empty list has -1 as its last row and is passed
    // over, since std::clamp needs a lower bound that is not above the upper one.
    const auto add = [this](const QString &name, const QString &sign, const QString &hint, auto target) {
        auto *button = named<QPushButton>(name, sign);
        button->setToolTip(hint);
        button->setAccessibleName(hint);
        button->setFixedWidth(36);
        m_buttons->addWidget(button);
        connect(button, &QPushButton::clicked, this, [this, target] {
            const int last = gridpesquisa->model()->rowCount() - 1;
            if (last >= 0)
                moveTo(std::clamp(target(gridpesquisa->currentIndex().row(), last), 0, last));
        });
    };
    add(u"BtnPrimeiro"_s, u"|◀"_s, u"Primeiro"_s, [](int, int) { return 0; });
    add(u"BtnAnterior"_s, u"◀"_s, u"Anterior"_s, [](int row, int) { return row - 1; });
    add(u"BtnProximo"_s, u"▶"_s, u"Próximo"_s, [](int row, int) { return row + 1; });
    add(u"BtnUltimo"_s, u"▶|"_s, u"Último"_s, [](int, int last) { return last; });
}

void TFrmLocalizadespesa::moveTo(int row)
{
    gridpesquisa->setCurrentIndex(gridpesquisa->model()->index(row, 0));
}

void TFrmLocalizadespesa::opened()
{
    // The opener must have set the command before the dialog is shown.
    if (cdsLocaliza.CommandText.isEmpty())
        throw DatasetError(u"cdsLocaliza: Cannot perform this operation on a closed dataset"_s);
    showList(m_dm.Conexao().query(cdsLocaliza.CommandText));
}

void TFrmLocalizadespesa::search()
{
    // The mask's text would lose the places that are still empty.
    const auto query = Editnome->text().isEmpty() ? classificationsByCode(Tag, editcodigo->displayText())
                                                  : classificationsByName(Tag, Editnome->text());
    // When there is no query for what was typed, the list stays as it is.
    if (query)
        showList(m_dm.Conexao().query(query->sql, query->parameters));
}

void TFrmLocalizadespesa::showList(const Table &rows)
{
    const bool hasWholeCode = rows.has(u"CODLO") || rows.has(u"CATEC");
    showRows(*gridpesquisa, cdsLocaliza, rows,
             readableColumns(rows, hasWholeCode ? piecesOfCodes : QStringList()));
}

void TFrmLocalizadespesa::pressedEnterIn(QLineEdit & /*box*/)
{
    gridpesquisa->setFocus();
}

// A click into the empty box begins at the code's first digit.
bool TFrmLocalizadespesa::eventFilter(QObject *watched, QEvent *event)
{
    // Under a mask, text() drops the blanks but keeps the points, so an empty box reads "..." and
    // counts as empty only without them. The event still goes on to the base class.
    if (event->type() == QEvent::MouseButtonRelease && editcodigo->text().remove(u'.').isEmpty())
        editcodigo->setCursorPosition(0);
    return LookupDialog::eventFilter(watched, event);
}
