#pragma once

#include "frame/telemetry/hit_sender.h"

#include <QString>

// Where hits go and whose they are, from the settings of the installation.
struct AnalyticsAccount
{
    QString address; // scheme and host
    QString identifier;
    QString application;
    QString administrator = {}; // sends nothing

    static AnalyticsAccount ofInstallation();
    bool isComplete() const { return !address.isEmpty() && !identifier.isEmpty() && !application.isEmpty(); }
};

// Reports the use of the program to an analytics service, in the service's measurement protocol. A session
// lasts as long as this object. The place that is reported stands in section "analytics" of VELT.INI, which
// gets its keys on the first run.
class TGoogleAnalytics
{
public:
    explicit TGoogleAnalytics(AnalyticsAccount account,
                              HitSender::Connectivity isOnline = HitSender::hasNetwork);

    void setUserID(const QString &user) { m_user = user.trimmed(); }

    void PageView(const QString &APage, const QString &ATitle);

    using Params = std::vector<std::pair<QString, QString>>; // without value: not sent

    // What every hit tells, each call for one hit.
    Params PrepareParams();
    void SendRequest(Params params, const Params &events = {});

private:
    AnalyticsAccount m_account;
    HitSender m_sender;
    QString m_user;
    QString m_place;
    QString m_screen;
    QString m_colours;
    QString m_client;
    qint64 m_session;
    qint64 m_lastHit = 0;
    int m_hits = 0;
};
