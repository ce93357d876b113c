#pragma once

#include <QStringView>

#include <span>

enum class Opens {
    Child,       // fills the main window, in place of what was there
    Modal,       // over the main window
    OverBackdrop // over a darkened desktop
};

// A button of the side bar or an entry of the menu, and the form that it opens.
struct NavigationItem
{
    QStringView name;
    QStringView caption;
    QStringView form;
    Opens opens = Opens::Modal;
    bool mayRefuse = false;    // to open, which then leaves the open child as it is
    QStringView state = {};    // of the entity; empty: every state
    bool endsOffer = false;    // the offer to choose a chamber goes away
    QStringView waitText = {}; // shown while the form is made
    QStringView hint = {};
};

struct NavigationGroup
{
    QStringView name;
    QStringView caption;
    std::span<const NavigationItem> items; // a menu's only item that has its caption stands in its place
    QStringView state = {};
    bool ofTypedRevenue = false; // shown to those who type the net current revenue, and don't compute it
};

std::span<const NavigationGroup> sideBarGroups();
std::span<const NavigationGroup> menuGroups();
