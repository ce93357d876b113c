#pragma once

#include "frame/telemetry/TGoogleAnalytics.h"

#include <memory>

class TForm;

// Reports the forms that the suite's makers follow as page views, each time one is shown, while it lives:
// create it once, beside the application object. Installations without the analytics settings report nothing.
class PageViews
{
public:
    explicit PageViews(HitSender::Connectivity isOnline = HitSender::hasNetwork);
    ~PageViews();
    PageViews(const PageViews &) = delete;
    PageViews &operator=(const PageViews &) = delete;

private:
    void report(const TForm &form);

    HitSender::Connectivity m_isOnline;
    bool m_started = false;
    std::unique_ptr<TGoogleAnalytics> m_analytics;
};
