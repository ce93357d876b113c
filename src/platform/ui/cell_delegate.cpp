/*
 * Makes, fills, checks and closes the editors of a table's cells. Columns with choices get a combo
 * box, the others a line edit whose validator asks the TableModel itself whether the text can be
 * read. Keys that leave a cell pass through eventFilter() to take(), which stores and closes only
 * an acceptable text; movedOn() then tells which key it was. A refused text keeps the editor open
 * and shows the reason beneath it.
 */
#include "platform/ui/cell_delegate.h"

#include "platform/ui/cell_text.h"
#include "platform/ui/table_model.h"

#include <QComboBox>
#include <QKeyEvent>
#include <QLineEdit>
#include <QPainter>
#include <QToolTip>
#include <QValidator>

using namespace Qt::StringLiterals;

namespace {

// The index must come straight from a TableModel and be valid. The cast is not checked, so a proxy
// model between view and table would break every caller.
const TableModel &modelOf(const QModelIndex &index)
{
    return *qobject_cast<const TableModel *>(index.model());
}

// Lets an unfinished text stand while it is typed, but not leave the cell.
class CellValidator final : public QValidator
{
public:
    // Holds a persistent index, which follows its row when others are inserted or removed while
    // the editor is open.
    CellValidator(const QModelIndex &index, bool amount, QObject *parent)
        : QValidator(parent)
        , m_index(index)
        , m_amount(amount)
    {
    }

    State validate(QString &text, int & /*position*/) const override
    {
        // Spaces, too: spreadsheets end the line behind a copied cell.
        const auto belongs = [](QChar c) { return c.isDigit() || c.isSpace() || u",.-+()R$"_s.contains(c); };
        // Invalid makes the line edit drop the keystroke, as for an "x" in an amount. Other texts
        // that cannot be read yet are Intermediate: they may stand, but hasAcceptableInput() is
        // false for them.
        if (m_amount && !std::all_of(text.begin(), text.end(), belongs))
            return Invalid;
        return refusal(text).isEmpty() ? Acceptable : Intermediate;
    }

    QString refusal(const QString &text) const
    {
        // Once the row is gone there is nothing left to refuse, and the editor can be closed.
        return m_index.isValid() ? modelOf(m_index).read(m_index, text).refusal : QString();
    }

private:
    QPersistentModelIndex m_index;
    bool m_amount;
};

// The point of the numeric keypad is meant as the decimal comma, that of the letters as a thousands point.
class AmountEdit final : public QLineEdit
{
public:
    using QLineEdit::QLineEdit;

protected:
    void keyPressEvent(QKeyEvent *event) override
    {
        // insert() replaces a selection as typing does, so the first key after opening still
        // overwrites the old value.
        if (event->text() == "."_L1 && event->modifiers().testFlag(Qt::KeypadModifier))
            insert(u","_s);
        else
            QLineEdit::keyPressEvent(event);
    }
};

// True when the editor's text may leave it; otherwise its reader is told why not.
bool accepts(QWidget &editor)
{
    auto *edit = qobject_cast<QLineEdit *>(&editor);
    // A combo box offers only what may be chosen and always passes.
    if (!edit || edit->hasAcceptableInput())
        return true;
    edit->setFocus(); // takes a hint away
    // CellValidator has no Q_OBJECT, so qobject_cast could not tell it from other validators.
    if (const auto *validator = dynamic_cast<const CellValidator *>(edit->validator())) {
        QToolTip::showText(edit->mapToGlobal(QPoint(0, edit->height())), validator->refusal(edit->text()),
                           edit);
    }
    return false;
}

} // namespace

bool CellDelegate::take(QWidget *editor)
{
    if (!accepts(*editor))
        return false;
    // Storing must come before closing, because the view gives up the editor when it closes. The
    // view answers commitData() by calling setModelData().
    emit commitData(editor);
    emit closeEditor(editor);
    return true;
}

QRect CellDelegate::ellipsisButton(const QRect &cell)
{
    QRect button = cell.adjusted(0, 1, -1, -1);
    // About as wide as the cell is high, at its right end. A cell from 0 to 99 and 20 high gives a
    // button from 78 to 98. In a very narrow cell it starts at the cell's left edge and does not
    // reach into the neighbour.
    button.setLeft(std::max(cell.left(), button.right() - cell.height()));
    return button;
}

QWidget *CellDelegate::createEditor(QWidget *parent, const QStyleOptionViewItem & /*option*/,
                                    const QModelIndex &index) const
{
    const TableModel &model = modelOf(index);
    const GridColumn &column = model.column(index.column());
    if (!column.choices.isEmpty()) {
        auto *box = new QComboBox(parent);
        // The blank entry lets the cell be emptied again.
        box->addItem({});
        box->addItems(column.choices);
        return box;
    }
    // The column's field must exist in the table, since its position is used as an index
    // unchecked.
    const bool amount =
        holdsAmount(model.table().fields()[static_cast<std::size_t>(model.table().column(column.field))]);
    QLineEdit *edit = amount ? new AmountEdit(parent) : new QLineEdit(parent);
    edit->setAlignment(index.data(Qt::TextAlignmentRole).value<Qt::Alignment>());
    edit->setValidator(new CellValidator(index, amount, edit));
    return edit;
}

void CellDelegate::setEditorData(QWidget *editor, const QModelIndex &index) const
{
    const QString text = index.data(Qt::EditRole).toString();
    if (auto *box = qobject_cast<QComboBox *>(editor)) {
        box->setCurrentText(text);
    } else if (auto *edit = qobject_cast<QLineEdit *>(editor)) {
        // Totals change while somebody types, and leave that alone. A value looked up for the cell replaces
        // it.
        constexpr auto shown = "shown";
        // setText() clears the modified mark, so it is set only by typing. With "10" shown and
        // "12" typed, another "10" from the model changes nothing, while a "15" differs from what
        // was shown and takes over.
        if (edit->isModified() && edit->property(shown) == text)
            return;
        edit->setProperty(shown, text);
        edit->setText(text);
        edit->selectAll();
    }
}

void CellDelegate::setModelData(QWidget *editor, QAbstractItemModel *model, const QModelIndex &index) const
{
    const auto *box = qobject_cast<QComboBox *>(editor);
    const auto *edit = qobject_cast<QLineEdit *>(editor);
    // An untouched text may stand for more decimals than it shows.
    if (edit && !edit->isModified())
        return;
    model->setData(index, box ? box->currentText() : edit->text());
}

// The colours of a table's rows were chosen for white paper.
void CellDelegate::initStyleOption(QStyleOptionViewItem *option, const QModelIndex &index) const
{
    QStyledItemDelegate::initStyleOption(option, index);
    const QColor text = option->palette.color(QPalette::Text);
    // The selection would hide a warning, so the warning's colour becomes that of the selection,
    // with the ordinary text colour on it.
    if (const QVariant warning = index.data(TableModel::WarningColourRole); warning.isValid()) {
        option->palette.setColor(QPalette::Highlight, warning.value<QColor>());
        option->palette.setColor(QPalette::HighlightedText, text);
    }
    const bool onDark = option->backgroundBrush.style() == Qt::NoBrush &&
                        option->palette.color(QPalette::Base).lightness() < 128;
    // Keeps hue and saturation and raises only the lightness: a dark red of 80 becomes 190, a text
    // of 160 or more stays. Rows with a ground of their own are left out, as their text was chosen
    // for it.
    if (onDark && text.lightness() < 160)
        option->palette.setColor(QPalette::Text, QColor::fromHsl(text.hslHue(), text.hslSaturation(), 190));
}

bool CellDelegate::leavesCell(const QWidget &editor, int key) const
{
    switch (key) {
    case Qt::Key_Return:
    case Qt::Key_Enter:
    case Qt::Key_Tab:
    case Qt::Key_Backtab:
        return true;
    case Qt::Key_Up:
    case Qt::Key_Down:
        // A combo box needs these keys to move through its list.
        return qobject_cast<const QLineEdit *>(&editor);
    case Qt::Key_Left:
    case Qt::Key_Right:
        return m_typing && qobject_cast<const QLineEdit *>(&editor);
    default:
        return false;
    }
}

bool CellDelegate::eventFilter(QObject *watched, QEvent *event)
{
    auto *editor = qobject_cast<QWidget *>(watched);
    if (editor && event->type() == QEvent::KeyPress) {
        const auto *press = static_cast<QKeyEvent *>(event);
        // With Ctrl held, or for keys that stay in the cell, the usual handling applies; Escape
        // thus still closes without storing.
        if (press->modifiers().testFlag(Qt::ControlModifier) || !leavesCell(*editor, press->key()))
            return QStyledItemDelegate::eventFilter(watched, event);
        if (const int key = press->key(); take(editor))
            emit movedOn(key);
        // Consumed even when the text was refused; otherwise the base class would handle Tab or
        // Enter and close the editor.
        return true;
    }
    // Otherwise a text that is no value for the cell would vanish with the focus.
    const auto *edit = qobject_cast<QLineEdit *>(editor);
    // Returning early skips the base class, which would store and close on losing the focus. The
    // editor itself still receives the event.
    if (edit && event->type() == QEvent::FocusOut && !edit->hasAcceptableInput())
        return false;
    return QStyledItemDelegate::eventFilter(watched, event);
}

void CellDelegate::paint(QPainter *painter, const QStyleOptionViewItem &option,
                         const QModelIndex &index) const
{
    if (!modelOf(index).column(index.column()).ellipsis) {
        QStyledItemDelegate::paint(painter, option, index);
        return;
    }
    const QRect button = ellipsisButton(option.rect);
    // The cell comes first, as the button is painted over its right end.
    QStyledItemDelegate::paint(painter, option, index);
    painter->save();
    painter->setRenderHint(QPainter::Antialiasing);
    painter->setPen(option.palette.color(QPalette::Mid));
    painter->setBrush(option.palette.button());
    // Half a pixel inwards puts the one-pixel line on whole pixels, which keeps it sharp when
    // antialiased.
    painter->drawRoundedRect(QRectF(button).adjusted(0.5, 0.5, -0.5, -0.5), 3, 3);
    painter->setPen(option.palette.color(QPalette::ButtonText));
    painter->drawText(button, Qt::AlignCenter, u"…"_s);
    painter->restore();
}
