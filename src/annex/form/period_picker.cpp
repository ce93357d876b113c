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

namespace {

QString captionOf(RunPeriod::Kind kind)
{
    switch (kind) {
    case RunPeriod::Kind::Bimester:
        return u"Bimestre de Referência"_s;
    case RunPeriod::Kind::Month:
        return u"Mês de Referência"_s;
    case RunPeriod::Kind::Free:
        return u"Período de Referência"_s;
    }
    return {};
}

} // namespace

PeriodPicker::PeriodPicker(QWidget *parent)
    : QWidget(parent)
    , GroupTipo(new QGroupBox(this))
    , m_kinds(new QButtonGroup(this))
    , m_caption(new QLabel(this))
    , combomes(named<QComboBox>(u"combomes"_s, this))
    , m_dates(new QWidget(this))
    , DtIni(named<TEvDateEdit>(u"DtIni"_s, m_dates))
    , DtFim(named<TEvDateEdit>(u"DtFim"_s, m_dates))
{
    new QHBoxLayout(GroupTipo);
    combomes->setMaxVisibleItems(12);
    DtIni->setAccessibleName(u"Data inicial"_s);
    DtFim->setAccessibleName(u"Data final"_s);

    auto *dates = new QHBoxLayout(m_dates);
    dates->setContentsMargins({});
    dates->addWidget(DtIni);
    dates->addWidget(new QLabel(u"até"_s, m_dates));
    dates->addWidget(DtFim);

    auto *layout = new QVBoxLayout(this);
    layout->setContentsMargins({});
    for (QWidget *part : {static_cast<QWidget *>(GroupTipo), static_cast<QWidget *>(m_caption),
                          static_cast<QWidget *>(combomes), m_dates})
        layout->addWidget(part);

    connect(combomes, &QComboBox::activated, this, &PeriodPicker::changed);
    connect(m_kinds, &QButtonGroup::idClicked, this, [this](int id) {
        show(static_cast<RunPeriod::Kind>(id));
        emit changed();
    });
    GroupTipo->hide();
    show(RunPeriod::Kind::Bimester);
}

void PeriodPicker::offer(const PeriodChoice &choice)
{
    GroupTipo->setObjectName(choice.name);
    GroupTipo->setTitle(choice.title);
    for (const PeriodChoice::Kind &offered : choice.kinds) {
        auto *button = named<QRadioButton>(offered.name, offered.caption, GroupTipo);
        button->setChecked(offered.kind == m_kind);
        m_kinds->addButton(button, static_cast<int>(offered.kind));
        GroupTipo->layout()->addWidget(button);
    }
    GroupTipo->show();
}

void PeriodPicker::show(RunPeriod::Kind kind)
{
    m_kind = kind;
    const bool free = kind == RunPeriod::Kind::Free;
    m_caption->setText(captionOf(kind));
    m_caption->setBuddy(free ? static_cast<QWidget *>(DtIni) : combomes);
    combomes->setAccessibleName(captionOf(kind));
    combomes->setVisible(!free);
    m_dates->setVisible(free);
    if (free) {
        DtIni->setDateValue({});
        DtFim->setDateValue({});
        return; // the list keeps its text, which names the stored copies
    }
    combomes->clear();
    combomes->addItems(kind == RunPeriod::Kind::Month ? monthTexts() : bimesterTexts());
    combomes->setCurrentIndex(-1);
}

void PeriodPicker::setIndex(int index)
{
    combomes->setCurrentIndex(index);
}

bool PeriodPicker::isLastBimester() const
{
    return m_kind == RunPeriod::Kind::Bimester && combomes->currentIndex() == 5;
}

void PeriodPicker::focusList()
{
    combomes->setFocus();
}

void PeriodPicker::lock()
{
    GroupTipo->hide();
    combomes->setEnabled(false);
}

void PeriodPicker::complain(const QString &message, QWidget *missing)
{
    MensagemOK(message, Icon::None);
    missing->setFocus();
    if (missing == combomes)
        combomes->showPopup();
}

std::optional<RunPeriod> PeriodPicker::chosen(int year)
{
    if (m_kind == RunPeriod::Kind::Free)
        return chosenDates();
    const bool month = m_kind == RunPeriod::Kind::Month;
    if (combomes->currentIndex() < 0) {
        complain(month ? u"Especifique o mês de referência!"_s : u"Especifique o Bimestre!"_s, combomes);
        return std::nullopt;
    }
    const int number = combomes->currentIndex() + 1;
    return month ? monthOf(year, number) : bimesterOf(year, number);
}

std::optional<RunPeriod> PeriodPicker::chosenDates()
{
    if (DtIni->DateEmpty() || DtFim->DateEmpty()) {
        complain(u"Especifique a data inicial e/ou data final!"_s, DtIni->DateEmpty() ? DtIni : DtFim);
        return std::nullopt;
    }
    if (DtFim->DateValue() < DtIni->DateValue()) {
        complain(u"A data final é anterior à data inicial!"_s, DtFim);
        return std::nullopt;
    }
    return RunPeriod{.kind = RunPeriod::Kind::Free,
                     .first = DtIni->DateValue(),
                     .last = DtFim->DateValue(),
                     .text = combomes->currentText()};
}
