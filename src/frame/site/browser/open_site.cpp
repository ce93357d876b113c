/*
 * Builds the publication site for the year held in the data module and returns a window on its
 * entry page. The pages are made before any browser, since both the window and the desktop browser
 * open them from disk. When templates are missing or no browser can be created, the user gets a
 * message and Abort is thrown.
 */
#include "frame/site/browser/open_site.h"

#include "frame/config/installation.h"
#include "frame/config/settings.h"
#include "frame/data/BaseDados.h"
#include "frame/site/browser/TFormWEB.h"
#include "frame/site/publication_site.h"
#include "platform/base/messages.h"
#include "platform/browser/browser.h"

#include <QDesktopServices>
#include <QUrl>

using namespace Qt::StringLiterals;

namespace {

// Whether that browser then starts nobody tells.
[[noreturn]] void openInDesktopBrowser(const QString &page)
{
    QDesktopServices::openUrl(QUrl::fromLocalFile(page));
    messages().ask({.text = u"As páginas abrem no navegador deste computador. "
                            "Se ele não aparecer, abra este arquivo:\r"_s +
                            page});
    // There is no dialog to return, so the caller is left by exception.
    throw Abort();
}

} // namespace

QDialog *openPublicationSite(Tdm &dm, QWidget *parent)
{
    const int year = dm.cdsCabRel().MEXER.toInt();
    const SitePlaces places{.templates = RetornaDiretorio(u"TD"_s),
                            .publication = RetornaDiretorio(u"AP"_s),
                            .updateAddress = settings::updateAddress()};
    try {
        // Only missing templates become a warning here; any other exception passes on to the
        // caller.
        buildPublicationSite(year, places);
    } catch (const TemplatesMissing &missing) {
        messages().ask({.text = missing.message(), .icon = Icon::Warning});
        throw Abort();
    }
    const QString entryPage = siteEntryPage(places);
    Browser *browser = createBrowser(nullptr);
    // The call never returns, so the browser is not null below.
    if (!browser)
        openInDesktopBrowser(entryPage);
    return new TFormWEB(browser, entryPage, siteMenuPages(year, places), parent);
}
