/*
 * Prints a one-line report and checks where it goes. PreviewReplaced diverts the preview window
 * for as long as it lives, to a function or to nothing, so a test need not wait for somebody to
 * close it. File output is checked by reading the PDF back.
 */
#include "frame/printing/printing.h"
#include "platform/base/errors.h"

#include <QFile>
#include <QTemporaryDir>
#include <QTest>

using namespace Qt::StringLiterals;

class PrintingTest : public QObject
{
    Q_OBJECT

private slots:
    void anUnwatchedRunShowsNothing();
    void writesPdfFilesOfThisInstallation();
};

namespace {

const Report notice{.title = u"Aviso"_s, .sections = {{.closing = {{u"Nada a declarar"_s}}}}};

} // namespace

void PrintingTest::anUnwatchedRunShowsNothing()
{
    QStringList shown;
    const PreviewReplaced recorded([&shown](const Report &report) { shown << report.title; });
    ImprimeRelatorio(notice);
    QCOMPARE(shown, QStringList{u"Aviso"_s});
    {
        // Without a function the report is dropped. This inner replacement hides the outer one
        // until the brace, so the title list grows to 2 and not to 3.
        const PreviewReplaced unwatched;
        ImprimeRelatorio(notice); // would wait for somebody to close the window
    }
    ImprimeRelatorio(notice);
    QCOMPARE(shown.size(), 2);
}

void PrintingTest::writesPdfFilesOfThisInstallation()
{
    const QTemporaryDir folder;
    const QString file = folder.filePath(u"aviso.pdf"_s);
    // Set before printing, since the author goes into the file as it is written.
    qputenv("VELT_PDF_AUTHOR", "Autor");
    ImprimeParaArquivo(notice, u"PDF"_s, file);

    QFile pdf(file);
    QVERIFY(pdf.open(QIODevice::ReadOnly));
    const QByteArray content = pdf.readAll();
    QVERIFY(content.startsWith("%PDF-"));
    // The author is stored as UTF-16 in hexadecimal after the mark FEFF: 0041 is A, 0075 u, 0074
    // t, 006F o and 0072 r.
    QVERIFY(content.contains("/Author <FEFF004100750074006f0072>"));

    QVERIFY_THROWS_EXCEPTION(Error, ImprimeParaArquivo(notice, u"RTF"_s, folder.filePath(u"aviso.rtf"_s)));
}

QTEST_MAIN(PrintingTest)
#include "printing_test.moc"
