/*
 * Shows the sample report in the print preview and drives the window as a user would, finding its
 * parts by their type with findChild. The expected page numbers rest on the sample filling three
 * pages. Saving is checked by its effects: the file on disk, the address handed to the desktop, or
 * the message shown.
 */
#include "platform/print/preview_window.h"
#include "platform/print/sample_report.h"
#include "support/recorded_messages.h"

#include <QDesktopServices>
#include <QLabel>
#include <QLineEdit>
#include <QScrollBar>
#include <QSpinBox>
#include <QTemporaryDir>
#include <QTest>
#include <QUrl>

using namespace Qt::StringLiterals;

class PreviewWindowTest : public QObject
{
    Q_OBJECT

private slots:
    void goesToThePageTyped();
    void aBroadPageOpensAsWideAsTheWindow();
    void findsWordsWithoutTheirAccents();
    void opensTheSavedSpreadsheet();
    void saysWhyAFileWasNotSaved();
    void escapeCloses();

public slots:
    // QDesktopServices calls this by name, so it must stay a slot that takes one QUrl.
    void openFile(const QUrl &file) { m_opened = file; }

private:
    QUrl m_opened;
};

void PreviewWindowTest::goesToThePageTyped()
{
    PreviewWindow window(sampleReport(), {});
    window.show();
    QVERIFY(window.minimumSizeHint().width() <= 1024); // the smallest screens in use
    auto *view = window.findChild<PageView *>();
    // The spin box counts pages from 1 and the view from 0, so 3 here is page 2 there.
    window.findChild<QSpinBox *>()->setValue(3);
    QCOMPARE(view->currentPage(), 2);

    view->setZoom(Zoom::WholePage);
    QCOMPARE(view->currentPage(), 2);
    view->goToPage(0);
    QCOMPARE(window.findChild<QSpinBox *>()->value(), 1);
}

void PreviewWindowTest::aBroadPageOpensAsWideAsTheWindow()
{
    Report report = sampleReport();
    report.paper = Paper::A4Landscape;
    const Pages pages = layOut(report);
    PageView view(pages);
    view.resize(700, 500);
    view.show();
    QVERIFY(view.percent() < 95);
    QTRY_COMPARE(view.horizontalScrollBar()->maximum(), 0);
    view.resize(3000, 500);
    // However wide the window, the page opens at no more than 95 percent.
    QCOMPARE(view.percent(), 95.0);
}

void PreviewWindowTest::findsWordsWithoutTheirAccents()
{
    PreviewWindow window(sampleReport(), {});
    window.show();
    window.search(u"joao antonio"_s); // signs the last page
    QCOMPARE(window.findChild<PageView *>()->currentPage(), 2);

    const Pages pages = layOut(sampleReport());
    // The heading is repeated on each of the three pages, hence three finds; blanks alone find
    // nothing.
    QCOMPARE(TextSearch(pages).find(u"balanco orcamentario"_s).size(), 3);
    QVERIFY(TextSearch(pages).find(u"  "_s).empty());
}

void PreviewWindowTest::opensTheSavedSpreadsheet()
{
    const QTemporaryDir folder;
    QDesktopServices::setUrlHandler(u"file"_s, this, "openFile");
    const QString file = folder.filePath(u"anexo.xlsx"_s);
    PreviewWindow(sampleReport(), {}).saveAsSpreadsheet(file);
    // The handler is removed before the checks, because a failed QCOMPARE returns at once and
    // would leave it set for the tests that follow.
    QDesktopServices::unsetUrlHandler(u"file"_s);
    QCOMPARE(m_opened, QUrl::fromLocalFile(file));
    QVERIFY(QFile::exists(file));
}

void PreviewWindowTest::saysWhyAFileWasNotSaved()
{
    RecordedMessages boxes;
    PreviewWindow(sampleReport(), {}).saveAsPdf(u"/nowhere/anexo.pdf"_s);
    QCOMPARE(boxes.shown.size(), 1U);
    QVERIFY(boxes.texts().first().contains(u"/nowhere/anexo.pdf"_s));
}

void PreviewWindowTest::escapeCloses()
{
    PreviewWindow window(sampleReport(), {});
    window.show();
    // The key goes to the page view, not to the window, which must close all the same.
    QTest::keyClick(window.findChild<PageView *>(), Qt::Key_Escape);
    QVERIFY(!window.isVisible());
}

QTEST_MAIN(PreviewWindowTest)
#include "preview_window_test.moc"
