/*
 * Builds a small form with nested controls and switches it with BloqueiaTela and LiberaTela. The
 * controls fall into two groups that are enabled in turn: BloqueiaTela disables the first, enables
 * the second and empties some fields, and LiberaTela swaps the groups back. Which group a button
 * belongs to depends on its type and its exact object name.
 */
#include "controls/TEvDateEdit.h"
#include "controls/TEvNumEdit.h"
#include "frame/form_state/form_state.h"

#include <QComboBox>
#include <QPushButton>
#include <QTest>
#include <QToolButton>

using namespace Qt::StringLiterals;

class FormStateTest : public QObject
{
    Q_OBJECT

private slots:
    void typingSwapsTheControls();
};

namespace {

template <typename Widget>
Widget *add(QWidget &parent, const QString &name = {})
{
    auto *widget = new Widget(&parent);
    widget->setObjectName(name);
    return widget;
}

} // namespace

void FormStateTest::typingSwapsTheControls()
{
    QWidget form;
    QWidget &panel = *add<QWidget>(form);
    auto *amount = add<TEvNumEdit>(panel);
    auto *name = add<QLineEdit>(panel);
    auto *date = add<TEvDateEdit>(panel);
    auto *year = add<QComboBox>(panel);
    // An editable combo box contains a line edit of its own. Its text must survive although plain
    // line edits are emptied, hence the later check for 2015.
    year->setEditable(true);
    year->addItem(u"2015"_s);
    const std::vector<QWidget *> free = {amount,
                                         name,
                                         date,
                                         year,
                                         add<QToolButton>(panel, u"BtnIncluir"_s),
                                         add<QPushButton>(form, u"btnOK"_s)};
    // Names are compared with their case: btnOK is in the first group and btnok in this one. A
    // tool button without a name belongs here too, unlike BtnIncluir.
    const std::vector<QWidget *> typing = {add<QToolButton>(panel), add<QPushButton>(form, u"btnok"_s),
                                           add<QPushButton>(panel, u"btncancel"_s)};
    const auto all = [](const std::vector<QWidget *> &widgets, bool enabled) {
        return std::all_of(widgets.begin(), widgets.end(),
                           [enabled](const QWidget *widget) { return widget->isEnabled() == enabled; });
    };
    amount->setValue(12.5);
    name->setText(u"x"_s);
    date->setDateValue({2015, 1, 31});

    BloqueiaTela(form);
    QVERIFY(all(free, false) && all(typing, true));
    // The number goes back to 0 and the text to nothing, while the date and the year keep their
    // values.
    QCOMPARE(amount->Value(), 0.0);
    QCOMPARE(name->text(), u""_s);
    QCOMPARE(date->DateValue(), QDate(2015, 1, 31));
    QCOMPARE(year->currentText(), u"2015"_s);

    LiberaTela(form);
    QVERIFY(all(free, true) && all(typing, false));
}

QTEST_MAIN(FormStateTest)
#include "form_state_test.moc"
