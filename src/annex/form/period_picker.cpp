/*
 * Lets the user pick the period of a report, from a list of named periods or as two typed dates.
 * Radio buttons switch between the kinds that are offered, and m_kind, the place of the current
 * one in m_choice.kinds, decides what kind() and list() refer to. Whatever changes the kind goes
 * through showKind, which refills the list and clears the earlier choice. The result is read with
 * chosen(), which checks that the input is complete and otherwise complains and returns nothing.
 */
#include "annex/form/period_picker.h"

#include "controls/TEvDateEdit.h"
#include "frame/dialogs/message_routines.h"
#include "platform/ui/form_parts.h"

#include <QButtonGroup>
#include <QComboBox>
#include <QGroupBox>
#include <QLabel>
#include <QRadioButton>
#include <QVBoxLayout>

using namespace Qt::StringLiterals;

// The choice is moved into m_choice first, so the later initialisers read the member and not the
// argument. m_dates must exist before the two date fields, which are its children.
PeriodPicker::PeriodPicker(PeriodChoice choice, const QString &state, QWidget *parent)
    : QWidget(parent)
    , m_choice(std::move(choice))
    , m_kind(m_choice.preset)
    , m_group(named<QGroupBox>(m_choice.name, m_choice.title, this))
    , m_buttons(new QButtonGroup(this))
    , m_prompt(new QLabel(this))
    , m_dates(new QWidget(this))
    , DtIni(named<TEvDateEdit>(u"DtIni"_s, m_dates))
    , DtFim(named<TEvDateEdit>(u"DtFim"_s, m_dates))
{
    DtIni->setAccessibleName(u"Data inicial"_s);
    DtFim->setAccessibleName(u"Data final"_s);
    auto *dates = new QHBoxLayout(m_dates);
    dates->setContentsMargins({});
    dates->addWidget(DtIni);
    dates->addWidget(new QLabel(u"até"_s, m_dates));
    dates->addWidget(DtFim);

    auto *layout = new QVBoxLayout(this);
    layout->setContentsMargins({});
    layout->addWidget(m_group);
    layout->addWidget(m_prompt);
    // The lists and buttons have to exist before showKind runs, since list() looks its widget up
    // by name.
    addLists(*layout);
    layout->addWidget(m_dates);

    addButtons();
    // With a single kind there is nothing to switch. Otherwise the buttons show in the states that
    // the choice names, or everywhere when it names none.
    m_group->setVisible(m_choice.kinds.size() > 1 &&
                        (m_choice.states.isEmpty() || m_choice.states.contains(state)));
    showKind(m_kind);
    if (m_choice.isFixed())
        hide();
}

void PeriodPicker::addLists(QLayout &layout)
{
    for (const PeriodKind &offered : m_choice.kinds) {
        // Kinds may share a list by giving the same name; it is created once and refilled by
        // showKind.
        if (findChild<QComboBox *>(offered.list))
            continue;
        auto *lists = named<QComboBox>(offered.list, this);
        lists->setMaxVisibleItems(12);
        layout.addWidget(lists);
        // Qt emits activated for the user's own choice alone, so setIndex and showKind don't emit
        // changed.
        connect(lists, &QComboBox::activated, this, &PeriodPicker::changed);
    }
}

void PeriodPicker::addButtons()
{
    auto *layout = new QHBoxLayout(m_group);
    int place = 0;
    for (const PeriodKind &offered : m_choice.kinds) {
        auto *button = named<QRadioButton>(offered.button, offered.caption, m_group);
        button->setChecked(place == m_kind);
        // The button's id is the place of its kind in m_choice.kinds, which showKind expects and
        // show() looks up.
        m_buttons->addButton(button, place++);
        layout->addWidget(button);
    }
    connect(m_buttons, &QButtonGroup::idClicked, this, [this](int clicked) {
        showKind(clicked);
        emit changed();
    });
}

QComboBox *PeriodPicker::list() const
{
    return findChild<QComboBox *>(kind().list);
}

void PeriodPicker::showKind(int place)
{
    // Must come first: kind() and list() below depend on it.
    m_kind = place;
    // A kind without items is one whose dates are typed.
    const bool typed = kind().items.empty();
    m_prompt->setText(kind().prompt);
    m_prompt->setBuddy(typed ? static_cast<QWidget *>(DtIni) : list());
    m_dates->setVisible(typed);
    DtIni->setDateValue({});
    DtFim->setDateValue({});
    for (QComboBox *each : findChildren<QComboBox *>())
        each->setVisible(each == list() && !typed);

    list()->setAccessibleName(kind().prompt);
    list()->clear();
    for (const PeriodKind::Item &item : kind().items)
        list()->addItem(item.text);
    // Qt selects the first item added to an empty list; -1 undoes that, so that chosen() can tell
    // that the user hasn't chosen yet.
    list()->setCurrentIndex(kind().items.size() == 1 ? 0 : -1); // a single one leaves nothing to choose
}

void PeriodPicker::show(RunPeriod::Kind kind)
{
    // A kind that isn't offered leaves the picker as it stands.
    const auto offered = std::ranges::find(m_choice.kinds, kind, &PeriodKind::kind);
    if (offered == m_choice.kinds.end())
        return;
    const int place = static_cast<int>(offered - m_choice.kinds.begin());
    m_buttons->button(place)->setChecked(true);
    // setChecked doesn't emit idClicked, so the kind has to be shown from here, and changed isn't
    // emitted.
    showKind(place);
}

void PeriodPicker::setIndex(int index)
{
    // The only item of a list stays selected, whatever index is asked for.
    if (kind().items.size() != 1)
        list()->setCurrentIndex(index);
}

bool PeriodPicker::endsTheYear() const
{
    const int index = list()->currentIndex();
    // The list is filled from the items in their order, so its index is also theirs. Without a
    // selection, as with typed dates, the answer is false.
    return index >= 0 && kind().items[static_cast<std::size_t>(index)].lastMonth == 12;
}

void PeriodPicker::focusList()
{
    list()->setFocus();
}

void PeriodPicker::lock()
{
    m_group->hide();
    // Takes in the hidden lists too. Neither show() nor setIndex() enables them again, though both
    // still work on them.
    for (QComboBox *each : findChildren<QComboBox *>())
        each->setEnabled(false);
}

void PeriodPicker::complain(const QString &message, QWidget *missing)
{
    MensagemOK(message, Icon::None);
    missing->setFocus();
    if (missing == list())
        list()->showPopup();
}

std::optional<RunPeriod> PeriodPicker::chosen(int year)
{
    // Typed dates carry their own year, so the exercise isn't used for them.
    if (kind().items.empty())
        return chosenDates();
    if (list()->currentIndex() < 0) {
        complain(kind().missing, list());
        return std::nullopt;
    }
    return kind().period(year, list()->currentIndex());
}

std::optional<RunPeriod> PeriodPicker::chosenDates()
{
    if (DtIni->DateEmpty() || DtFim->DateEmpty()) {
        complain(kind().missing, DtIni->DateEmpty() ? DtIni : DtFim);
        return std::nullopt;
    }
    // Equal dates pass and give a period of one day.
    if (DtFim->DateValue() < DtIni->DateValue()) {
        complain(u"A data final é anterior à data inicial!"_s, DtFim);
        return std::nullopt;
    }
    RunPeriod period{.kind = kind().kind, .first = DtIni->DateValue(), .last = DtFim->DateValue()};
    // Made from first and last, so both must be set before.
    period.text = period.dates();
    return period;
}
