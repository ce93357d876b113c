/*
 * Builds the main window, opens the databases and leads each choice in the menu or side bar to its
 * form. The constructor lays out the widgets before it connects, since the version goes into a
 * status panel; what depends on the entity waits for the first show event. Choices pass through
 * go, and forms that fill the window replace each other only after closeChild has agreed. The
 * selected chamber lives in the shared Tdm, while m_state and m_typesRevenue decide which menus
 * show.
 */
#include "frame/main_window/TFrmPrincipalK4R7.h"

#include "frame/config/installation.h"
#include "frame/config/settings.h"
#include "frame/data/AppException.h"
#include "frame/data/BaseDados.h"
#include "frame/data/entity_kind.h"
#include "frame/dialogs/TfrmHelp.h"
#include "frame/main_window/TFrmPesquisaEmpresa.h"
#include "frame/main_window/chamber_offer.h"
#include "frame/main_window/emblem.h"
#include "frame/main_window/side_bar.h"
#include "frame/navigation/form_registry.h"
#include "frame/navigation/open_form.h"
#include "platform/base/messages.h"
#include "platform/base/termination.h"
#include "platform/ui/form_parts.h"

#include <QApplication>
#include <QCloseEvent>
#include <QDateTime>
#include <QFileInfo>
#include <QLabel>
#include <QMdiArea>
#include <QMdiSubWindow>
#include <QMenuBar>
#include <QPushButton>
#include <QStatusBar>
#include <QVBoxLayout>

using namespace Qt::StringLiterals;

TFrmPrincipalK4R7::TFrmPrincipalK4R7(Tdm &dm)
    : m_dm(dm)
{
    setObjectName(u"FrmPrincipalK4R7"_s);
    // titleStrip copies this title while build runs, so it must be set first. showVersion later
    // changes the window's own title and leaves the strip as it is.
    setWindowTitle(u"LEI COMPLEMENTAR 101"_s);
    build();
    openDatabases();
    showVersion();
}

void TFrmPrincipalK4R7::build()
{
    Barra = new SideBar(sideBarGroups());
    connect(Barra, &SideBar::chosen, this, &TFrmPrincipalK4R7::go);
    // Stays off until readEntity has learnt the entity. The navigation table must keep this name,
    // for the pointer is used directly; the same goes for BTN3 below.
    Barra->findChild<QWidget *>(u"BTN5"_s)->setEnabled(false);

    auto *bitEntidade = named<QPushButton>(u"bitEntidade"_s, u"Entidade"_s);
    bitEntidade->setToolTip(u"Selecionar Entidade Quando Câmara"_s);
    connect(bitEntidade, &QPushButton::clicked, this, &TFrmPrincipalK4R7::chooseChamber);
    auto *BitHelp = named<QPushButton>(u"BitHelp"_s, u"Ajuda"_s);
    BitHelp->setToolTip(u"Abrir Arquivo de Ajuda"_s);
    BitHelp->setHidden(settings::helpAddress().isEmpty());
    connect(BitHelp, &QPushButton::clicked, this, [] { AbreAjuda(); });
    Barra->addAtBottom(bitEntidade);
    Barra->addAtBottom(BitHelp);

    pnlEmpresa = new ChamberOffer;
    pnlEmpresa->hide();
    connect(pnlEmpresa, &ChamberOffer::accepted, this, &TFrmPrincipalK4R7::chooseChamber);
    m_children = new QMdiArea;
    m_children->setBackground(palette().window());
    m_children->setFrameShape(QFrame::NoFrame);

    auto *right = new QVBoxLayout;
    right->setSpacing(0);
    right->addWidget(pnlEmpresa);
    right->addWidget(m_children, 1);
    auto *below = new QHBoxLayout;
    below->setSpacing(0);
    below->addWidget(Barra);
    below->addLayout(right, 1);
    auto *centre = new QWidget;
    auto *layout = new QVBoxLayout(centre);
    layout->setContentsMargins({});
    layout->setSpacing(0);
    layout->addWidget(titleStrip());
    layout->addLayout(below, 1);
    setCentralWidget(centre);
    Barra->findChild<QWidget *>(u"BTN3"_s)->setFocus();

    buildMenu();
    buildStatusBar();
}

QWidget *TFrmPrincipalK4R7::titleStrip()
{
    auto *Panel1 = named<QWidget>(u"Panel1"_s);
    Panel1->setAutoFillBackground(true);
    Panel1->setBackgroundRole(QPalette::Base);

    auto *Image1 = new QLabel;
    Image1->setPixmap(emblem().pixmap(QSize(32, 32), devicePixelRatio()));
    lblEntidade = heading({}, 1.2);
    lblEntidade->setObjectName(u"lblEntidade"_s);
    lblEntidade->setTextFormat(Qt::PlainText);
    auto *btnfechar = named<QPushButton>(u"btnfechar"_s, u"Sair"_s);
    btnfechar->setFocusPolicy(Qt::NoFocus); // an Enter too many must not end the program; Alt+S does
    connect(btnfechar, &QPushButton::clicked, this, &TFrmPrincipalK4R7::Sair);

    auto *layout = new QHBoxLayout(Panel1);
    layout->addWidget(Image1);
    layout->addWidget(heading(windowTitle(), 1.2));
    layout->addStretch();
    layout->addWidget(lblEntidade);
    layout->addWidget(btnfechar);
    return Panel1;
}

void TFrmPrincipalK4R7::buildMenu()
{
    const auto addItem = [this](QWidget *menu, const NavigationItem &item) {
        auto *action = named<QAction>(item.name.toString(), item.caption.toString(), this);
        // The item is captured by reference, which holds because the navigation tables live as
        // long as the program.
        connect(action, &QAction::triggered, this, [this, &item] { go(item); });
        menu->addAction(action);
        m_menuParts.push_back({action, item.state, false});
    };
    for (const NavigationGroup &group : menuGroups()) {
        // Only a sole item with exactly the group's caption moves up into the bar, as LRF SIGAP -
        // RO does; the group's own state and flag are not looked at then. The one item under
        // Digitação keeps its submenu, since the captions differ.
        if (group.items.size() == 1 && group.items.front().caption == group.caption) {
            addItem(menuBar(), group.items.front());
            continue;
        }
        QMenu *menu = menuBar()->addMenu(group.caption.toString());
        menu->setObjectName(group.name.toString());
        m_menuParts.push_back({menu->menuAction(), group.state, group.ofTypedRevenue});
        for (const NavigationItem &item : group.items)
            addItem(menu, item);
    }
    QAction *Sair1 = menuBar()->addAction(u"&Sair     "_s, this, &TFrmPrincipalK4R7::Sair);
    Sair1->setObjectName(u"Sair1"_s);
    // No state is known yet, so entries bound to one, and the group for typed revenue, start
    // hidden.
    showMenus();
}

void TFrmPrincipalK4R7::buildStatusBar()
{
    statusBar()->setObjectName(u"StatusBar1"_s);
    constexpr int widths[] = {108, 120, 300, 0};
    for (int panel = 0; panel < 4; ++panel) {
        auto *label = new QLabel;
        label->setTextFormat(Qt::PlainText);
        label->setMinimumWidth(widths[panel]);
        if (panel < 2)
            label->setAlignment(Qt::AlignCenter);
        statusBar()->addWidget(label);
        m_panels[panel] = label;
    }
    m_panels[0]->setText(workingYear());
    m_panels[3]->setText(u"VELT - Contabilidade"_s);
}

void TFrmPrincipalK4R7::openDatabases()
{
    // Without this connection the program is asked to end and the second one is not tried. A
    // failure of the second is reported at most, and the window goes on.
    try {
        m_dm.Conexao();
    } catch (const std::exception &) {
        messages().ask({.text = u"Não foi possível conectar com a Base de Dados!\rO Módulo será Finalizado"_s,
                        .caption = u"Erro"_s,
                        .icon = Icon::Error});
        requestTermination();
        return;
    }
    try {
        m_dm.ConexaoAnt();
    } catch (const Abort &) {
        return; // the user knows, and most reports do without
    } catch (const std::exception &error) {
        AppException(error); // those that need it try again
    }
}

void TFrmPrincipalK4R7::showVersion()
{
    const QDateTime updated = QFileInfo(QCoreApplication::applicationFilePath()).lastModified();
    // One arg call fills the three places in a single pass, so a percent sign in the product title
    // is not taken for a place.
    setWindowTitle(u"%1 - Atualizado dia %2 - Versão : %3"_s.arg(
        settings::productTitle(), updated.toString(u"dd/MM/yyyy HH:mm:ss"_s), m_dm.VERSAO_SISTEMA));
    m_panels[1]->setText(u"Versão: "_s + m_dm.VERSAO_SISTEMA);
}

void TFrmPrincipalK4R7::showEvent(QShowEvent *event)
{
    QMainWindow::showEvent(event);
    // m_started turns true before readEntity runs, so neither a later showing nor a show event
    // during the reading reads the entity a second time.
    if (!std::exchange(m_started, true))
        readEntity();
}

void TFrmPrincipalK4R7::readEntity()
{
    const Cabecalho header = m_dm.cdsCabRel();
    m_panels[2]->setText(header.CLNT1);

    // Set before setLegislative, whose showMenus compares it with the states in the table. That
    // comparison minds case, so "sp" has to become "SP".
    m_state = header.EST.toUpper();
    const ClientKind kind = clientKind(m_dm.Conexao());
    // The executive gives false and false, a chamber true and true, and any other kind true and
    // false.
    setLegislative(kind != ClientKind::Executive, kind == ClientKind::Chamber);
    const bool hasChambers =
        !m_dm.Conexao().value(u"SELECT FIRST 1 EMPRESA FROM TABEMPRESA WHERE TIPO = 2"_s).isNull();
    pnlEmpresa->setVisible(kind == ClientKind::Executive && hasChambers && !ChamberOffer::isUnwanted());

    m_dm.UF_SP_OU_PR = m_state == "SP"_L1 || m_state == "PR"_L1 ? u"S"_s : u"N"_s;
    m_dm.GERANDO_SIGAP = m_state != "MS"_L1;
    Barra->setEntityState(m_state);
    Barra->findChild<QWidget *>(u"BTN5"_s)->setEnabled(true);
}

void TFrmPrincipalK4R7::showMenus()
{
    for (const MenuPart &part : m_menuParts) {
        const bool belongs = part.state.isEmpty() || part.state == m_state;
        part.action->setVisible(belongs && (!part.ofTypedRevenue || m_typesRevenue));
    }
}

void TFrmPrincipalK4R7::setLegislative(bool legislative, bool byType)
{
    m_dm.ENTIDADE_LEGISLATIVA = legislative;
    m_dm.ENTIDADE_TIPO_CAMARA = byType;
    // A legislative entity types its revenue, and so does one that is no municipality; the second
    // question is put only when the first says no.
    m_typesRevenue = legislative || !isMunicipality(m_dm.Conexao());
    showMenus();
}

void TFrmPrincipalK4R7::go(const NavigationItem &item)
{
    const QString form = item.form.toString();
    const QString title = item.caption.toString().remove(u'&');
    // Done before the form opens, so the offer goes away even when the open child then refuses to
    // close.
    if (item.endsOffer)
        pnlEmpresa->release();

    if (item.opens == Opens::Child)
        goToChild(item);
    else if (item.opens == Opens::OverBackdrop)
        openFormOverBackdrop(form, title);
    else
        openForm(form, title, this, item.waitText.toString());
}

void TFrmPrincipalK4R7::goToChild(const NavigationItem &item)
{
    const FormFactory create = formFactory(item.form.toString(), item.caption.toString());
    // A form that may refuse is made while the old child is still open, so an exception from its
    // making leaves that child alone. The unique_ptr deletes the new form if the old one will not
    // close.
    std::unique_ptr<QDialog> made(item.mayRefuse ? create(nullptr) : nullptr);
    if (!closeChild())
        return;
    // Other forms are made only now, after the old child has closed. Ownership leaves the
    // unique_ptr here, and the sub window takes the form over.
    QDialog *form = made ? made.release() : create(nullptr);
    m_children->setUpdatesEnabled(false);
    QMdiSubWindow *place = m_children->addSubWindow(form, Qt::FramelessWindowHint);
    form->hide(); // a place shows what it has once more when it grows
    place->showMaximized();
    form->show();
    m_children->setUpdatesEnabled(true);
    // Marked after closeChild, because a form that finishes clears the mark.
    Barra->mark(item.name);
    connect(form, &QDialog::finished, Barra, &SideBar::unmark);
}

bool TFrmPrincipalK4R7::closeChild()
{
    QMdiSubWindow *child = m_children->currentSubWindow();
    if (!child || child->close())
        return true;
    if (QWidget *field = child->focusWidget()) // the user goes on there
        field->setFocus();
    return false;
}

// Leaves one level at a time: with a form open this closes just the form, and it takes another
// call to close the window.
void TFrmPrincipalK4R7::Sair()
{
    if (m_children->currentSubWindow())
        closeChild();
    else
        close();
}

void TFrmPrincipalK4R7::chooseChamber()
{
    if (!closeChild())
        return;
    TFrmPesquisaEmpresa picker(m_dm.Conexao(), this);
    const bool picked = picker.exec() == QDialog::Accepted;
    const bool chamber = picked && isChamber(m_dm.Conexao(), picker.EMPRESA());
    // Read before the next lines overwrite the selection; it decides which message follows.
    const bool wasChamber = !m_dm.ENTIDADE_SELECIONADA.isEmpty();
    // Cancelling counts like picking an entity that is no chamber: both clear an earlier choice.
    m_dm.ENTIDADE_SELECIONADA = chamber ? picker.EMPRESA() : QString();
    m_dm.ENTIDADE_SELECIONADA_NOME = chamber ? picker.NOME() : QString();
    lblEntidade->setText(chamber ? picker.EMPRESA() + u" - "_s + picker.NOME() : QString());
    setLegislative(chamber, chamber);
    if (!chamber && wasChamber) {
        messages().ask({.text = u"Os relatórios são novamente os de "_s + m_dm.cdsCabRel().CLNT1});
    } else if (!chamber) {
        messages().ask({.text = u"Entidade Selecionada não é Câmara, portanto Não Existe a Necessidade de"
                                " Selecioná-la!"_s,
                        .caption = u"Operação Cancelada"_s});
    }
    pnlEmpresa->release();
}

void TFrmPrincipalK4R7::closeEvent(QCloseEvent *event)
{
    // Unlike Sair, this closes the open form and the window in one go; a form that wants to stay
    // keeps the window open too.
    event->setAccepted(closeChild());
}

void TFrmPrincipalK4R7::keyPressEvent(QKeyEvent *event)
{
    const bool enter = event->key() == Qt::Key_Return || event->key() == Qt::Key_Enter;
    // With nothing focused the cast yields null and an Enter goes to the base class. So does the
    // repeat of a held key, which would otherwise click again and again.
    auto *button = qobject_cast<QPushButton *>(focusWidget());
    // From a button it would come too easily: the Escape that closed a form may have been pressed twice.
    if (event->key() == Qt::Key_Escape && !focusWidget())
        Sair();
    else if (enter && button && !event->isAutoRepeat()) // outside a dialog only the space bar would do
        button->click();
    else
        QMainWindow::keyPressEvent(event);
}
