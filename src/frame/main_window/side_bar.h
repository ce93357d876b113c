#pragma once

#include "frame/main_window/navigation_table.h"

#include <QPointer>
#include <QWidget>

class QAbstractButton;
class QToolButton;
class QVBoxLayout;

// The groups of buttons at the left. One group is open at a time; the first opens when another is closed.
class SideBar final : public QWidget
{
    Q_OBJECT
public:
    explicit SideBar(std::span<const NavigationGroup> groups, QWidget *parent = nullptr);

    void addAtBottom(QAbstractButton *button);
    void setEntityState(const QString &state); // shows what belongs to it
    // The item whose form fills the window stands out until unmark(), which gives it the focus back.
    void mark(QStringView item);
    void unmark();

signals:
    void chosen(const NavigationItem &item);

protected:
    void paintEvent(QPaintEvent *event) override;

private:
    struct Group
    {
        const NavigationGroup *what;
        QWidget *all;
        QToolButton *title;
        QWidget *buttons;
    };

    Group build(const NavigationGroup &group);
    void open(int group);

    std::vector<Group> m_groups;
    QVBoxLayout *m_layout;
    QPointer<QWidget> m_marked;
};
