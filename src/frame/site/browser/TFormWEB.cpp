/*
 * Puts a browser widget into a window with an address box, navigation buttons and a status line.
 * Requests go to the browser through open(), goBack() and goForward(); it reports back through its
 * opening callback, and opening() then brings the box and the status line up to date. The entry
 * page is loaded when the window is shown, not in the constructor.
 */
#include "frame/site/browser/TFormWEB.h"

#include "platform/base/messages.h"
#include "platform/browser/browser.h"
#include "platform/ui/form_parts.h"

#include <QComboBox>
#include <QLabel>
#include <QLineEdit>
#include <QPushButton>
#include <QStatusBar>
#include <QVBoxLayout>

using namespace Qt::StringLiterals;

namespace {

QPushButton *addButton(QLayout *bar, const QString &name, const QString &caption)
{
    auto *button = named<QPushButton>(name, caption);
    bar->addWidget(button);
    return button;
}

void sayEnd(const QString &text)
{
    messages().ask({.text = text, .caption = u"HomePage"_s});
}

} // namespace

TFormWEB::TFormWEB(Browser *browser, const QString &entryPage, const QStringList &menuPages, QWidget *parent)
    : TForm(u"Navegador VELT 8.0"_s, parent)
    , WebBrowser1(browser)
    , m_entryPage(entryPage)
    , m_menuPages(menuPages)
    , URLs(new QComboBox)
    , m_status(new QStatusBar)
{
    setObjectName(u"FormWEB"_s);
    WebBrowser1->setObjectName(u"WebBrowser1"_s);
    // The callback holds this form's address, so it must not be called after the form is gone.
    WebBrowser1->opening = [this](const QUrl &address) { opening(address); };
    build();
}

void TFormWEB::build()
{
    URLs->setObjectName(u"URLs"_s);
    URLs->setToolTip(u"URL"_s);
    URLs->setEditable(true);
    // Leaves the filling of the list to opening(); any other policy would let Enter add the typed
    // text.
    URLs->setInsertPolicy(QComboBox::NoInsert);
    URLs->setDuplicatesEnabled(true); // else Enter on a listed address would count as a second choice
    URLs->setSizePolicy(QSizePolicy::Expanding, QSizePolicy::Fixed);
    // fromUserInput() accepts a web address without its scheme as well as a full file path, which
    // is what the list holds.
    const auto openTyped = [this] { WebBrowser1->open(QUrl::fromUserInput(URLs->currentText())); };
    // This signal covers a choice from the list, the next one Enter in the edit field.
    connect(URLs, &QComboBox::textActivated, this, openTyped);
    connect(URLs->lineEdit(), &QLineEdit::returnPressed, this, openTyped);
    auto *title = new QLabel(u"&Endereço"_s);
    title->setBuddy(URLs);

    auto *bar = new QHBoxLayout;
    bar->setContentsMargins(6, 6, 6, 0);
    bar->addWidget(title);
    bar->addWidget(URLs);
    connect(addButton(bar, u"btnPrincipal"_s, u"&Principal"_s), &QPushButton::clicked, this,
            &TFormWEB::goToEntryPage);
    connect(addButton(bar, u"btnVolta"_s, u"&Voltar"_s), &QPushButton::clicked, this, [this] {
        if (!WebBrowser1->goBack())
            sayEnd(u"Fim das páginas anteriores"_s);
    });
    connect(addButton(bar, u"btnAvanca"_s, u"&Avançar"_s), &QPushButton::clicked, this, [this] {
        if (!WebBrowser1->goForward())
            sayEnd(u"Fim das páginas posteriores"_s);
    });
    connect(addButton(bar, u"btnSair"_s, u"&Fechar"_s), &QPushButton::clicked, this, &TFormWEB::close);

    auto *layout = new QVBoxLayout(this);
    layout->setContentsMargins({});
    layout->addLayout(bar);
    // The stretch factor gives the page all the spare height.
    layout->addWidget(WebBrowser1, 1);
    layout->addWidget(m_status);
    m_status->setSizeGripEnabled(false);
}

void TFormWEB::showEvent(QShowEvent *event)
{
    TForm::showEvent(event);
    // A spontaneous event comes from the window system, as when a minimised window is restored;
    // loading the entry page then would take the user away from the current page.
    if (!event->spontaneous())
        goToEntryPage();
}

void TFormWEB::goToEntryPage()
{
    WebBrowser1->open(QUrl::fromLocalFile(m_entryPage));
    WebBrowser1->setFocus();
}

void TFormWEB::opening(const QUrl &address)
{
    const QString path = address.toLocalFile();
    // Other addresses, such as web pages, leave the box and the status line unchanged.
    if (path != m_entryPage && !m_menuPages.contains(path))
        return;
    // The box permits duplicates, so this check is what keeps each page listed once.
    if (URLs->findText(path) < 0)
        URLs->addItem(path);
    URLs->setCurrentIndex(URLs->findText(path));
    // Setting an index that is already current changes nothing, so text typed over it would stay
    // without this line.
    URLs->setEditText(path);
    m_status->showMessage(path);
}
