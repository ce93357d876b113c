#include "frame/telemetry/page_views.h"

#include "frame/dialogs/TForm.h"

using namespace Qt::StringLiterals;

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
    TForm::setShownListener({});
}

void PageViews::report(const TForm &form)
{
    const QString name = QString::fromLatin1(form.metaObject()->className());
    // These tell nothing about what is used.
    if (name == "TfrmAguardeVista"_L1 || name == "TFrmPesquisaEmpresa"_L1)
        return;
    if (!std::exchange(m_started, true)) {
        const AnalyticsAccount account = AnalyticsAccount::ofInstallation();
        if (account.isComplete())
            m_analytics = std::make_unique<TGoogleAnalytics>(account, m_isOnline);
    }
    if (m_analytics)
        m_analytics->PageView(name, name);
}
