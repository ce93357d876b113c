/*
 * Turns a navigation table into a column of collapsible button groups and reports a click on an
 * item through the chosen signal. Two visibilities work side by side: open() shows or hides the
 * buttons under a title, while setEntityState() shows or hides a whole group with its title. The
 * groups and the click handlers point into the caller's table, so that table must outlive the bar.
 */
#include "frame/main_window/side_bar.h"

#include "platform/ui/form_parts.h"

#include <QPainter>
#include <QPushButton>
#include <QToolButton>
#include <QVBoxLayout>

using namespace Qt::StringLiterals;

namespace {

void setBold(QWidget &button, bool bold)
{
    QFont font = button.font();
    font.setBold(bold);
    button.setFont(font);
}

} // namespace

SideBar::SideBar(std::span<const NavigationGroup> groups, QWidget *parent)
    : QWidget(parent)
    , m_layout(new QVBoxLayout(this))
{
    setObjectName(u"Barra"_s);
    for (const NavigationGroup &group : groups) {
        m_groups.push_back(build(group));
        m_layout->addWidget(m_groups.back().all);
    }
    // The stretch takes the spare height, so the groups stay at the top and whatever addAtBottom()
    // appends later lands below it.
    m_layout->addStretch();
    open(0);
    // With an empty state, just the groups that name no state are visible.
    setEntityState({});
}

SideBar::Group SideBar::build(const NavigationGroup &group)
{
    auto *title = new QToolButton;
    title->setText(group.caption.toString());
    title->setToolButtonStyle(Qt::ToolButtonTextBesideIcon);
    title->setAutoRaise(true);
    title->setSizePolicy(QSizePolicy::Expanding, QSizePolicy::Fixed);
    title->setFocusPolicy(Qt::StrongFocus);

    auto *buttons = new QWidget;
    auto *column = new QVBoxLayout(buttons);
    column->setContentsMargins(0, 0, 0, 8);
    for (const NavigationItem &item : group.items) {
        auto *button = named<QPushButton>(item.name.toString(), item.caption.toString());
        button->setToolTip(item.hint.toString());
        button->setMinimumHeight(fontMetrics().height() * 5 / 2);
        // The loop variable is a reference, so the handler refers to the entry in the table and
        // not to something that ends with the loop.
        connect(button, &QPushButton::clicked, this, [this, &item] { emit chosen(item); });
        column->addWidget(button);
    }

    auto *all = named<QWidget>(group.name.toString());
    auto *layout = new QVBoxLayout(all);
    layout->setContentsMargins({});
    layout->addWidget(title);
    layout->addWidget(buttons);

    // The group is appended after build() returns, so the present size is the index it will get.
    const int number = static_cast<int>(m_groups.size());
    // A click on a closed group opens it; a click on an open one opens group 0, so group 0 itself
    // stays open when clicked.
    connect(title, &QToolButton::clicked, this,
            [this, number, buttons] { open(buttons->isHidden() ? number : 0); });
    return {&group, all, title, buttons};
}

void SideBar::open(int group)
{
    for (int number = 0; const Group &each : m_groups) {
        const bool isOpen = number++ == group;
        each.buttons->setVisible(isOpen);
        each.title->setArrowType(isOpen ? Qt::DownArrow : Qt::RightArrow);
    }
}

void SideBar::addAtBottom(QAbstractButton *button)
{
    m_layout->addWidget(button);
}

void SideBar::setEntityState(const QString &state)
{
    for (const Group &group : m_groups)
        group.all->setVisible(group.what->state.isEmpty() || group.what->state == state);
}

void SideBar::mark(QStringView item)
{
    // An unknown name leaves m_marked null, and unmark() then does nothing.
    m_marked = findChild<QPushButton *>(item.toString());
    if (m_marked)
        setBold(*m_marked, true);
}

void SideBar::unmark()
{
    if (!m_marked)
        return;
    setBold(*m_marked, false);
    m_marked->setFocus();
}

void SideBar::paintEvent(QPaintEvent * /*event*/)
{
    QPainter painter(this);
    painter.fillRect(rect(), palette().midlight());
    painter.setPen(palette().color(QPalette::Mid));
    painter.drawLine(rect().topRight(), rect().bottomRight());
}
