/*
 * Puts each page view into the query of one web address and hands it to the sender. What holds for
 * the whole session, such as client, place and screen, is settled in the constructor.
 * PrepareParams adds the running count and the timing of the hit, and SendRequest leaves out empty
 * values, encodes the rest and sets the headers.
 */
#include "frame/telemetry/TGoogleAnalytics.h"

#include "frame/config/installation.h"
#include "frame/config/settings.h"
#include "frame/data/BaseDados.h"
#include "frame/data/classe.cadcli.h"
#include "frame/routines/version.h"
#include "platform/files/ini_file.h"

#include <QDateTime>
#include <QGuiApplication>
#include <QRandomGenerator>
#include <QScreen>
#include <QUrl>

using namespace Qt::StringLiterals;

namespace {

// The value of the key, which is written first where it is missing.
QString placePart(const QString &key, const QString &preset)
{
    const QString missing = u"\n"_s; // no value can be this
    try {
        const IniFile ini = installationIni();
        const QString value = ini.read(u"analytics"_s, key, missing);
        // A key that is there with an empty value is kept as it is; only a missing one gets the
        // preset.
        if (value != missing)
            return value;
        ini.write(u"analytics"_s, key, preset);
        return preset;
    } catch (const std::exception &) {
        // If the file cannot be read or written, the part is empty, even where a preset was given.
        return {};
    }
}

// The presets matter only on the run that writes the keys; after that the file's values win. An
// empty part keeps its comma, as in ",,Brasil", so the result is never empty.
QString place()
{
    TCadCli *entity = Tdm::instance() ? &Tdm::instance()->CadCli() : nullptr;
    const QString city = placePart(u"cidade"_s, entity ? entity->CIDADE() : QString());
    const QString state = placePart(u"estado"_s, entity ? entity->Estado() : QString());
    const QString country = placePart(u"pais"_s, u"Brasil"_s);
    // Called only so that the key gets into the file; its value is not used here.
    placePart(u"first_open"_s, u"N"_s);
    return city + u',' + state + u',' + country;
}

QString newClient(qint64 session)
{
    QRandomGenerator &random = *QRandomGenerator::global();
    // The upper bounds are exclusive: the first digit is 1 to 7, the nine others are 0 to 8. The
    // start of the session follows after a dot.
    QString digits = QString::number(random.bounded(1, 8));
    while (digits.size() < 10)
        digits += QString::number(random.bounded(9));
    return u"%1.%2"_s.arg(digits).arg(session);
}

QByteArray quoted(const QString &text)
{
    return '"' + text.toUtf8() + '"';
}

} // namespace

AnalyticsAccount AnalyticsAccount::ofInstallation()
{
    // Trimmed, so that a setting of mere spaces counts as empty in isComplete.
    return {.address = settings::analyticsAddress().trimmed(),
            .identifier = settings::analyticsIdentifier().trimmed(),
            .application = settings::analyticsApplication().trimmed(),
            .administrator = settings::administratorName().trimmed()};
}

TGoogleAnalytics::TGoogleAnalytics(AnalyticsAccount account, HitSender::Connectivity isOnline)
    : m_account(std::move(account))
    , m_sender(std::move(isOnline))
    , m_place(place())
    , m_session(QDateTime::currentSecsSinceEpoch())
{
    // Not in the list above, because m_client is declared before m_session, which would have no
    // value yet at that point.
    m_client = newClient(m_session);
    if (const QScreen *screen = QGuiApplication::primaryScreen()) {
        // Qt gives the size in logical pixels: 1280x720 at a ratio of 1.5 is reported as
        // 1920x1080. Without a screen both texts stay empty and are not sent.
        const QSize size = screen->size() * screen->devicePixelRatio();
        m_screen = u"%1x%2"_s.arg(size.width()).arg(size.height());
        m_colours = u"%1-bits"_s.arg(screen->depth());
    }
}

void TGoogleAnalytics::PageView(const QString &APage, const QString &ATitle)
{
    Params params = PrepareParams();
    params.insert(params.end(), {{u"en"_s, u"page_view"_s}, {u"dl"_s, APage}, {u"dt"_s, ATitle}});
    SendRequest(params);
}

TGoogleAnalytics::Params TGoogleAnalytics::PrepareParams()
{
    // Each call counts as a hit, also when SendRequest then drops it.
    const qint64 now = QDateTime::currentSecsSinceEpoch();
    // The exchange stores the new time and yields the last one. The first hit compares with 0 and
    // is marked; a second hit within the same second is not.
    const bool newSecond = now > std::exchange(m_lastHit, now);
    return {
        {u"v"_s, u"2"_s},
        {u"tid"_s, m_account.identifier},
        {u"cid"_s, m_client},
        {u"uid"_s, m_user},
        {u"ul"_s, u"pt-br"_s},
        {u"sr"_s, m_screen},
        {u"uap"_s, QSysInfo::prettyProductName()},
        {u"uapv"_s, QSysInfo::kernelVersion()},
        {u"an"_s, m_account.application + u' ' + VersaoExe()},
        {u"ds"_s, u"app"_s},
        {u"geoid"_s, m_place},
        {u"de"_s, u"UTF-8"_s},
        {u"sd"_s, m_colours},
        {u"gtm"_s, u"2oeb90"_s},
        {u"uaw"_s, u"0"_s},
        {u"_s"_s, u"1"_s},
        {u"sid"_s, QString::number(m_session)},
        {u"sct"_s, u"1"_s},
        {u"seg"_s, QString::number(++m_hits)},
        {u"_ee"_s, u"1"_s},
        {u"_ss"_s, newSecond ? u"1"_s : u"0"_s},
    };
}

void TGoogleAnalytics::SendRequest(Params params, const Params &events)
{
    // Without the first test, an installation that names no administrator would lose the hits of a
    // user who is not set.
    if (!m_user.isEmpty() && m_user == m_account.administrator)
        return;
    for (const auto &[name, value] : events)
        params.emplace_back(u"ep."_s + name, value);
    QByteArrayList query;
    for (const auto &[name, value] : params) {
        // A user who is not set is left out this way. The listed signs stay as they are, so "São
        // Paulo,SP" becomes "S%C3%A3o%20Paulo,SP".
        if (!value.isEmpty())
            query << name.toUtf8() + '=' + QUrl::toPercentEncoding(value, ",:/()");
    }
    // The values are encoded already, and fromEncoded keeps their percent signs from being encoded
    // again.
    QNetworkRequest request(QUrl::fromEncoded(m_account.address.toUtf8() + "/g/collect?" + query.join('&')));
    // The service expects what a browser says of itself.
    request.setRawHeader("authority", QUrl(m_account.address).host().toUtf8());
    request.setRawHeader("accept", "*/*");
    request.setRawHeader("accept-language", "pt-BR,pt;q=0.9,en-US;q=0.8,en;q=0.7");
    request.setRawHeader("content-length", "0");
    request.setRawHeader("sec-ch-ua", quoted(m_account.application) + ";v=" + quoted(VersaoExe()));
    request.setRawHeader("sec-ch-ua-mobile", "?0");
    request.setRawHeader("sec-ch-ua-platform", quoted(u"Windows"_s));
    request.setRawHeader("sec-fetch-mode", "no-cors");
    request.setRawHeader("sec-fetch-site", "cross-site");
    // A reply that stalls for ten seconds ends as an error, upon which the sender looks the host
    // up anew.
    request.setTransferTimeout(10'000);
    m_sender.send(request);
}
