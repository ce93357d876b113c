#include "platform/browser/engine/engine_browser.h"

#include <QOpenGLContext>
#include <QVBoxLayout>
#include <QWebEngineHistory>
#include <QWebEngineSettings>

#include <unistd.h>

// Exported by Qt for its own modules.
Q_GUI_EXPORT void qt_gl_set_global_share_context(QOpenGLContext *context);

namespace {

class Page final : public QWebEnginePage
{
public:
    Page(QWebEngineProfile *profile, Browser &browser)
        : QWebEnginePage(profile, &browser)
        , m_browser(browser)
    {
    }

protected:
    bool acceptNavigationRequest(const QUrl &url, NavigationType /*type*/, bool isMainFrame) override
    {
        if (isMainFrame)
            m_browser.opening(url);
        return true;
    }

    // What asks for a window of its own opens here.
    QWebEnginePage *createWindow(WebWindowType /*type*/) override { return this; }

private:
    Browser &m_browser;
};

// Pages are painted without the graphics card: it is the same everywhere, and the program need not prepare
// for the engine when it starts. The engine still reads the format of a shared context.
void prepareEngine()
{
    if (!QOpenGLContext::globalShareContext())
        qt_gl_set_global_share_context(new QOpenGLContext);
    qputenv("QT_QUICK_BACKEND", "software");
    if (geteuid() == 0) // the sandbox refuses to work for root
        qputenv("QTWEBENGINE_CHROMIUM_FLAGS", qgetenv("QTWEBENGINE_CHROMIUM_FLAGS") + " --no-sandbox");
}

} // namespace

EngineBrowser::EngineBrowser(QWidget *parent)
    : Browser(parent)
    , m_view(new QWebEngineView)
{
    auto *page = new Page(&m_profile, *this);
    page->settings()->setAttribute(QWebEngineSettings::PluginsEnabled, true); // the PDF viewer
    m_view->setPage(page);

    auto *layout = new QVBoxLayout(this);
    layout->setContentsMargins({});
    layout->addWidget(m_view);
    setFocusProxy(m_view);
}

EngineBrowser::~EngineBrowser()
{
    delete m_view->page(); // before its profile
}

void EngineBrowser::open(const QUrl &address)
{
    m_view->load(address);
}

bool EngineBrowser::goBack()
{
    const bool possible = m_view->history()->canGoBack();
    m_view->back();
    return possible;
}

bool EngineBrowser::goForward()
{
    const bool possible = m_view->history()->canGoForward();
    m_view->forward();
    return possible;
}

extern "C" Q_DECL_EXPORT Browser *createEngineBrowser(QWidget *parent)
{
    static const bool prepared = (prepareEngine(), true);
    Q_UNUSED(prepared);
    return new EngineBrowser(parent);
}
