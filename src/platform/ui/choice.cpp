/*
 * A group box with a row of radio buttons, one for each caption, whose position in the order of
 * creation serves as the index.
 */
#include "platform/ui/choice.h"

#include <QHBoxLayout>
#include <QRadioButton>

Choice::Choice(const QString &name, const QString &title, const QStringList &captions)
    : QGroupBox(title)
{
    setObjectName(name);
    auto *layout = new QHBoxLayout(this);
    for (const QString &caption : captions)
        layout->addWidget(new QRadioButton(caption, this));
    // Needs at least one caption, as the first button is used unchecked.
    findChild<QRadioButton *>()->setChecked(true);
}

int Choice::index() const
{
    const QList<QRadioButton *> buttons = findChildren<QRadioButton *>();
    return static_cast<int>(std::ranges::find_if(buttons, &QRadioButton::isChecked) - buttons.begin());
}

void Choice::setIndex(int index)
{
    const QList<QRadioButton *> buttons = findChildren<QRadioButton *>();
    if (index >= 0 && index < buttons.size())
        buttons[index]->setChecked(true);
}
