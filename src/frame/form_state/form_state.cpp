/*
 * Switches a form between two states by walking its child widgets. setFree() sorts them by class:
 * buttons are enabled according to their names, input fields follow the flag, plain edits are
 * emptied as well, and other containers are searched in turn. BloqueiaTela() passes false and
 * LiberaTela() true.
 */
#include "frame/form_state/form_state.h"

#include "controls/TEvDBNumEdit.h"
#include "controls/TEvDateEdit.h"
#include "controls/TEvNumEdit.h"

#include <QAbstractItemView>
#include <QCheckBox>
#include <QComboBox>
#include <QDateTimeEdit>
#include <QPlainTextEdit>
#include <QPushButton>
#include <QTabBar>
#include <QToolButton>

using namespace Qt::StringLiterals;

namespace {

template <typename... Kinds>
bool isOneOf(const QWidget *widget)
{
    return (qobject_cast<const Kinds *>(widget) || ...);
}

// Whether the button is for use while the form is free; nothing for what is no button.
std::optional<bool> worksWhenFree(const QWidget *widget)
{
    const QStringList editing = {u"BtnIncluir"_s, u"BtnAlterar"_s, u"BtnExcluir"_s, u"BtnPesquisar"_s};
    const QStringList closing = {u"btnok"_s, u"btncancel"_s};
    if (isOneOf<QToolButton>(widget))
        return editing.contains(widget->objectName());
    if (isOneOf<QPushButton>(widget))
        return !closing.contains(widget->objectName());
    return {};
}

void clear(QWidget *widget)
{
    // Tested before the plain edits, since an amount goes to 0 and not to an empty text.
    if (auto *amount = qobject_cast<TEvNumEdit *>(widget))
        amount->setValue(0);
    else if (auto *edit = qobject_cast<QLineEdit *>(widget))
        edit->clear();
    else if (auto *memo = qobject_cast<QPlainTextEdit *>(widget))
        memo->clear();
}

void setFree(const QWidget &parent, bool free)
{
    for (QObject *child : parent.children()) {
        auto *widget = qobject_cast<QWidget *>(child);
        // Windows of their own, item views and tab bars keep their state, and nothing inside them
        // is touched.
        if (!widget || widget->isWindow() || isOneOf<QAbstractItemView, QTabBar>(widget))
            continue;
        if (const std::optional<bool> whenFree = worksWhenFree(widget)) {
            // The comparison makes the swap: btnok has false, so it is enabled when free is false
            // and disabled when it is true.
            widget->setEnabled(*whenFree == free);
        } else if (isOneOf<TEvDBNumEdit, TEvDateEdit, QDateTimeEdit, QComboBox, QCheckBox>(widget)) {
            // Tested before the plain edits, so these keep their contents. The walk also stops
            // here: an editable combo box has a line edit inside that would otherwise be emptied.
            widget->setEnabled(free);
        } else if (isOneOf<QLineEdit, QPlainTextEdit>(widget)) {
            clear(widget);
            widget->setEnabled(free);
        } else {
            setFree(*widget, free);
        }
    }
}

} // namespace

void BloqueiaTela(QWidget &form)
{
    setFree(form, false);
}

void LiberaTela(QWidget &form)
{
    setFree(form, true);
}
