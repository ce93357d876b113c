/*
 * Listens for forms being shown and sends a page view for those in its list, with the class name
 * as both page and title. The analytics object is made only when the first listed form appears.
 */
#include "frame/telemetry/page_views.h"

#include "frame/dialogs/TForm.h"

#include <algorithm>

using namespace Qt::StringLiterals;

namespace {

// The suite's makers follow the use of these; the service hears nothing of any other form.
constexpr QLatin1StringView reportedForms[] = {
    "TFrmAnexo101siconfi"_L1, "TFrmDigita"_L1,        "TFrmMenuRREO"_L1,  "TFrmRGF01"_L1,
    "TFrmRGF02"_L1,           "TFrmRGF03"_L1,         "TFrmRGF04"_L1,     "TFrmRGF05_K4R7"_L1,
    "TFrmRGF07"_L1,           "TFrmRREO01"_L1,        "TFrmRREO02"_L1,    "TFrmRREO04"_L1,
    "TFrmRREO05"_L1,          "TFrmRREO06"_L1,        "TFrmRREO07"_L1,    "TFrmRREO09"_L1,
    "TFrmRREO10"_L1,          "TFrmRREO11"_L1,        "TFrmRREO12"_L1,    "TFrmRREO12_PI"_L1,
    "TfrmAppException"_L1,    "TfrmOpenDiretorio"_L1, "TfrmQMKModulo"_L1, "Tfrmpesquisa"_L1,
};

} // namespace

PageViews::PageViews(HitSender::Connectivity isOnline)
    : m_isOnline(std::move(isOnline))
{
    TForm::setShownListener([this](const TForm &form) {
        try {
            report(form);
        } catch (const std::exception &) {
            // A form must open whatever becomes of its page view.
        }
    });
}

PageViews::~PageViews()
{
    // The listener holds a pointer to this object, so it must be gone before the object is.
    TForm::setShownListener({});
}

void PageViews::report(const TForm &form)
{
    // The class must match exactly; a derived form with a meta-object of its own is not counted as
    // its base.
    const QString name = QString::fromLatin1(form.metaObject()->className());
    if (std::find(std::begin(reportedForms), std::end(reportedForms), name) == std::end(reportedForms))
        return;
    // The settings are read once. If they are incomplete or the attempt throws, nothing is
    // reported for the rest of this object's life.
    if (!std::exchange(m_started, true)) {
        const AnalyticsAccount account = AnalyticsAccount::ofInstallation();
        if (account.isComplete())
            m_analytics = std::make_unique<TGoogleAnalytics>(account, m_isOnline);
    }
    if (m_analytics)
        m_analytics->PageView(name, name);
}
