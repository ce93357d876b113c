#pragma once

#include "frame/main_window/navigation_table.h"

#include <QMainWindow>

class ChamberOffer;
class QLabel;
class QMdiArea;
class SideBar;
class Tdm;

// The program's main window. What it leads to stands in the navigation table; one form at a time fills it,
// the others open over it.
class TFrmPrincipalK4R7 final : public QMainWindow
{
    Q_OBJECT
public:
    // Opens the databases. Asks for the program's end when the working year's cannot be reached.
    explicit TFrmPrincipalK4R7(Tdm &dm);

protected:
    void showEvent(QShowEvent *event) override;
    void closeEvent(QCloseEvent *event) override;
    void keyPressEvent(QKeyEvent *event) override;

private:
    struct MenuPart
    {
        QAction *action;
        QStringView state;
        bool ofTypedRevenue;
    };

    void build();
    QWidget *titleStrip();
    void buildMenu();
    void buildStatusBar();
    void openDatabases();
    void showVersion();

    void readEntity();
    void showMenus(); // those of the entity
    void setLegislative(bool legislative, bool byType);

    void go(const NavigationItem &item);
    void goToChild(const NavigationItem &item);
    bool closeChild(); // false when its user wants to stay
    void Sair();
    void chooseChamber();

    Tdm &m_dm;
    bool m_started = false;
    bool m_typesRevenue = false; // the net current revenue, in place of computing it
    QString m_state;             // the entity's, once it is known
    std::vector<MenuPart> m_menuParts;
    QLabel *m_panels[4]; // of StatusBar1
    QLabel *lblEntidade;
    SideBar *Barra;
    ChamberOffer *pnlEmpresa;
    QMdiArea *m_children;
};
