/*
 * Works the publication window as a person would, with a live web view on pages in a sample town's
 * folder. The first test goes from the entry page through the year, the report menu and an annex
 * to a PDF, then uses the buttons to go back. Each page must have arrived before the next link is
 * followed, since the link is looked up in the page on display. The second test expects a message
 * and an Abort instead of a window.
 */
#include "frame/data/BaseDados.h"
#include "frame/site/browser/open_site.h"
#include "platform/files/ini_file.h"
#include "support/recorded_messages.h"
#include "support/sample_town.h"

#include <QComboBox>
#include <QDialog>
#include <QDir>
#include <QPainter>
#include <QPdfWriter>
#include <QPushButton>
#include <QSignalSpy>
#include <QTest>
#include <QWebEngineView>

using namespace Qt::StringLiterals;

class OpenSiteTest : public QObject
{
    Q_OBJECT
private slots:
    void leadsFromTheEntryPageToAReport();
    void hasNoPagesSince2016();
};

namespace {

void publish(const QString &path)
{
    QVERIFY(QDir().mkpath(QFileInfo(path).path()));
    QPdfWriter pdf(path);
    // The temporary painter ends with this statement, which finishes the drawing before the writer
    // is destroyed and the file is complete.
    QPainter(&pdf).drawText(100, 100, u"Anexo 1"_s);
}

} // namespace

void OpenSiteTest::leadsFromTheEntryPageToAReport()
{
    const SampleTown town;
    // The year is set before Tdm and the window are made. Without this entry the second test is
    // answered for 2016.
    IniFile(town.folder() + "VELT.INI"_L1).write(u"VELT"_s, u"Ano"_s, u"2015"_s);
    const QString pages = town.folder() + "VELT_8/DADOS/PAGINA/"_L1;
    publish(pages + "2015/STN_RREO_ANX012.PDF"_L1);

    RecordedMessages boxes;
    Tdm dm;
    // Declared after dm and boxes, so the window is destroyed first and both outlive it.
    const std::unique_ptr<QDialog> form(openPublicationSite(dm, nullptr));
    auto *view = form->findChild<QWebEngineView *>();
    const auto *address = form->findChild<QComboBox *>(u"URLs"_s);
    form->show();

    // The spy may start after the click or key, because the load reports its end through the event
    // loop, which runs again in wait(). Let no events run between an action and this call.
    const auto arrivesAt = [&](const QString &page) {
        QSignalSpy loaded(view, &QWebEngineView::loadFinished);
        return loaded.wait(30000) && view->url() == QUrl::fromLocalFile(pages + page);
    };
    // By the keyboard: history keeps only pages that a person has used.
    const auto follow = [view](const QString &link) {
        // The script runs in the background, so Return is sent from its callback, once the link
        // has the focus. The key goes to the focus proxy, the child widget that takes the view's
        // input.
        view->page()->runJavaScript(
            u"document.querySelector('main a[href=\"%1\"]').focus()"_s.arg(link),
            [view](const QVariant &) { QTest::keyClick(view->focusProxy(), Qt::Key_Return); });
    };
    const auto press = [&form](const QString &button) { form->findChild<QPushButton *>(button)->click(); };

    QVERIFY(arrivesAt(u"STN_INDEX.htm"_s));
    follow(u"STN_2015.htm"_s);
    QVERIFY(arrivesAt(u"STN_2015.htm"_s));
    // The year's page leaves the address box on the entry page, while the report menu below does
    // change it.
    QCOMPARE(address->currentText(), pages + "STN_INDEX.htm"_L1);
    follow(u"2015/RREO_MENUP.htm"_s);
    QVERIFY(arrivesAt(u"2015/RREO_MENUP.htm"_s));
    QCOMPARE(address->currentText(), pages + "2015/RREO_MENUP.htm"_L1);
    follow(u"RREO_ANEXO01.htm"_s);
    QVERIFY(arrivesAt(u"2015/RREO_ANEXO01.htm"_s));
    follow(u"STN_RREO_ANX012.PDF"_s);
    QVERIFY(arrivesAt(u"2015/STN_RREO_ANX012.PDF"_s));

    press(u"btnVolta"_s);
    QVERIFY(arrivesAt(u"2015/RREO_ANEXO01.htm"_s));
    press(u"btnPrincipal"_s);
    QVERIFY(arrivesAt(u"STN_INDEX.htm"_s));
    // No message may have come so far, so the one compared below stems from btnAvanca alone.
    QCOMPARE(boxes.texts(), QStringList());
    press(u"btnAvanca"_s);
    QCOMPARE(boxes.texts(), QStringList{u"Fim das páginas posteriores"_s});
}

void OpenSiteTest::hasNoPagesSince2016()
{
    const SampleTown town;
    Tdm dm;
    const RecordedMessages boxes;
    QVERIFY_THROWS_EXCEPTION(Abort, openPublicationSite(dm, nullptr));
    QCOMPARE(boxes.texts(), QStringList{u"Não há modelos de páginas para o exercício de 2016."_s});
}

QTEST_MAIN(OpenSiteTest)
#include "open_site_test.moc"
