/*
 * Checks which page views are sent and what they contain, using a server on this machine that
 * records the raw requests. One test goes the whole way from a shown form through PageViews, and
 * others use TGoogleAnalytics directly. Settings come from environment variables and an INI file,
 * and init() resets both because the environment is shared by the whole process. Requests arrive
 * only while the event loop runs, so tests wait for them with QTRY_COMPARE or qWait.
 */
#include "frame/dialogs/TfrmAguardeVista.h"
#include "frame/telemetry/TGoogleAnalytics.h"
#include "frame/telemetry/page_views.h"
#include "platform/files/ini_file.h"

#include <QElapsedTimer>
#include <QTcpServer>
#include <QTcpSocket>
#include <QTemporaryDir>
#include <QTest>
#include <QUrlQuery>

using namespace Qt::StringLiterals;

namespace {

// Keeps the head of each request that arrives.
class Collector : public QTcpServer
{
public:
    // With answers set to false the server accepts and records requests but never replies, which
    // imitates a server that hangs.
    explicit Collector(bool answers = true)
    {
        // No port is given, so the system picks a free one. address() reads it back and is usable
        // from here on.
        listen(QHostAddress::LocalHost);
        connect(this, &QTcpServer::newConnection, this, [this, answers] {
            QTcpSocket *client = nextPendingConnection();
            connect(client, &QTcpSocket::readyRead, this, [this, client, answers] {
                // One readyRead counts as one request, which suits these short heads without a
                // body.
                requests << client->readAll();
                if (answers)
                    client->write("HTTP/1.1 204 No Content\r\n\r\n");
            });
        });
    }

    QString address() const { return u"http://127.0.0.1:%1"_s.arg(serverPort()); }
    QUrlQuery query(int request) const
    {
        // The request line reads "GET /path?query HTTP/1.1", so the second word is the encoded
        // address whose query is wanted.
        return QUrlQuery(QUrl::fromEncoded(requests[request].split(' ')[1]));
    }

    QByteArrayList requests;
};

} // namespace

// The class name itself is expected in the hit, as both dl and dt, so renaming this form changes
// the test's outcome.
class TFrmRREO05 final : public TForm
{
    Q_OBJECT
};

class TFrmRREO08 final : public TForm
{
    Q_OBJECT
};

class TelemetryTest : public QObject
{
    Q_OBJECT
private slots:
    void init();
    void aShownFormIsAPageView();
    void nothingIsSentWithoutSettings();
    void theHitTellsWhereAndHowOften();
    void nobodyWaitsForASilentServer();
    void someSendNothing();

private:
    // The last value is the user whose page views are not sent, as someSendNothing shows.
    AnalyticsAccount account(const Collector &collector) const
    {
        return {collector.address(), u"G-EXEMPLO000"_s, u"Relatórios"_s, u"ADMINI"_s};
    }

    std::unique_ptr<QTemporaryDir> m_home;
};

void TelemetryTest::init()
{
    m_home = std::make_unique<QTemporaryDir>();
    // Points the settings at a new folder, so the INI file starts out absent in each test. The
    // path ends in a slash.
    qputenv("VELT_HOME", QFile::encodeName(m_home->path() + u'/'));
    for (const char *name :
         {"VELT_ANALYTICS_ADDRESS", "VELT_ANALYTICS_IDENTIFIER", "VELT_ANALYTICS_APPLICATION"})
        qunsetenv(name);
}

void TelemetryTest::aShownFormIsAPageView()
{
    Collector collector;
    qputenv("VELT_ANALYTICS_ADDRESS", collector.address().toUtf8());
    qputenv("VELT_ANALYTICS_IDENTIFIER", "G-EXEMPLO000");
    qputenv("VELT_ANALYTICS_APPLICATION", "Relatorios");
    PageViews pageViews([] { return true; });
    // Neither this form nor the next may add a request: the two expected ones come from
    // TFrmRREO05, which is shown twice.
    TfrmAguardeVista().show();
    TFrmRREO08().show();
    TFrmRREO05 form;
    for (int time = 0; time < 2; ++time) {
        form.show();
        // Hiding the form makes the next show() a new one, which counts as a second page view.
        form.hide();
    }
    QTRY_COMPARE(collector.requests.size(), 2);
    QCOMPARE(collector.query(0).queryItemValue(u"dl"_s), u"TFrmRREO05"_s);
    QCOMPARE(collector.query(0).queryItemValue(u"dt"_s), u"TFrmRREO05"_s);
    QCOMPARE(collector.query(0).queryItemValue(u"en"_s), u"page_view"_s);
}

void TelemetryTest::nothingIsSentWithoutSettings()
{
    Collector collector;
    // The address alone is not enough. Without identifier and application nothing is sent, and no
    // INI file is made either.
    qputenv("VELT_ANALYTICS_ADDRESS", collector.address().toUtf8());
    PageViews pageViews([] { return true; });
    TFrmRREO05().show();
    // That nothing arrives can only be seen by waiting a while, with the event loop running.
    QTest::qWait(200);
    QVERIFY(collector.requests.isEmpty());
    QVERIFY(!QFile::exists(m_home->filePath(u"VELT.INI"_s)));
}

void TelemetryTest::theHitTellsWhereAndHowOften()
{
    const IniFile ini(m_home->filePath(u"VELT.INI"_s));
    ini.write(u"analytics"_s, u"cidade"_s, u"São José & Filhos"_s);
    Collector collector;
    TGoogleAnalytics analytics(account(collector), [] { return true; });
    // Making the object is enough for these two entries to be readable. The city was written
    // beforehand so that the hits can carry it.
    QCOMPARE(ini.read(u"analytics"_s, u"pais"_s), u"Brasil"_s);
    QCOMPARE(ini.read(u"analytics"_s, u"first_open"_s), u"N"_s);

    analytics.PageView(u"A"_s, u"A"_s);
    // Extra parameters travel under the prefix "ep.", so tipo is looked for as ep.tipo below.
    analytics.SendRequest(analytics.PrepareParams(), {{u"tipo"_s, u"x"_s}});
    QTRY_COMPARE(collector.requests.size(), 2);
    // The two requests may arrive in either order, so the hit with seg=1 is put first. The & in
    // the pattern keeps seg=10 from matching.
    std::sort(collector.requests.begin(), collector.requests.end(),
              [](const QByteArray &left, const QByteArray &right) {
                  return left.contains("seg=1&") && !right.contains("seg=1&");
              });
    const QByteArray &first = collector.requests[0];
    QVERIFY2(first.startsWith("GET /g/collect?v=2&tid=G-EXEMPLO000&cid="), first.constData());
    // The & of the city's name must be sent as %26, or it would end the parameter. The commas
    // between the parts stay as they are, with an empty part in the middle.
    QVERIFY(first.contains("&geoid=S%C3%A3o%20Jos%C3%A9%20%26%20Filhos,,Brasil&"));
    QVERIFY(!first.contains("uid="));
    QVERIFY(first.toLower().contains("\r\nsec-ch-ua-platform: \"windows\"\r\n"));
    QCOMPARE(collector.query(1).queryItemValue(u"seg"_s), u"2"_s);
    QCOMPARE(collector.query(1).queryItemValue(u"ep.tipo"_s), u"x"_s);
}

void TelemetryTest::nobodyWaitsForASilentServer()
{
    Collector collector(false);
    QElapsedTimer clock;
    clock.start();
    {
        TGoogleAnalytics analytics(account(collector), [] { return true; });
        analytics.PageView(u"A"_s, u"A"_s);
        QVERIFY(clock.elapsed() < 200);
        // The request must be under way when the object is destroyed. The clock is restarted after
        // that, so the last check measures the destructor alone, without any reply having come.
        QTRY_COMPARE(collector.requests.size(), 1);
        clock.restart();
    }
    QVERIFY2(clock.elapsed() < 1500, QByteArray::number(clock.elapsed()));
}

void TelemetryTest::someSendNothing()
{
    Collector collector;
    TGoogleAnalytics offline(account(collector), [] { return false; });
    offline.PageView(u"A"_s, u"A"_s);
    TGoogleAnalytics online(account(collector), [] { return true; });
    // The name is recognised in spite of the blanks around it.
    online.setUserID(u" ADMINI "_s);
    online.PageView(u"A"_s, u"A"_s);
    QTest::qWait(200);
    QVERIFY(collector.requests.isEmpty());
    // The same object sends as soon as the user changes, which proves that the silence before was
    // due to the name and not to the connection.
    online.setUserID(u"MARIA"_s);
    online.PageView(u"A"_s, u"A"_s);
    QTRY_COMPARE(collector.requests.size(), 1);
}

QTEST_MAIN(TelemetryTest)
#include "telemetry_test.moc"
