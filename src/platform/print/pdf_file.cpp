/*
 * Renders laid-out pages into a PDF in memory and hands the finished bytes to writeFile, so
 * nothing is written before the whole document exists. pdfOf paints the pages and, when there is
 * an author, passes the bytes on to addAuthor, which appends to them. That step reads the text
 * Qt's writer produced and throws Error when it does not find the marks it looks for.
 */
#include "platform/print/pdf_file.h"

#include "platform/base/errors.h"
#include "platform/files/text_file.h"

#include <QBuffer>
#include <QPainter>
#include <QPdfWriter>

using namespace Qt::StringLiterals;

namespace {

// A PDF hexadecimal string in UTF-16, with FEFF as its byte order mark: "A" becomes FEFF0041
// between angle brackets.
QByteArray pdfText(const QString &text)
{
    QByteArray hex = "<FEFF";
    for (const QChar character : text)
        hex += QByteArray::number(character.unicode(), 16).rightJustified(4, '0');
    return hex + '>';
}

// Qt writes no author. A PDF file may be amended at its end: the properties' object is written again there,
// with a table that says where it is now and where the older table stands.
void addAuthor(QByteArray &pdf, const QString &author)
{
    constexpr QByteArrayView propertiesStart = "1 0 obj\n<<\n";
    const qsizetype start = pdf.indexOf(propertiesStart);
    const qsizetype end = pdf.indexOf("endobj", start);
    const qsizetype trailer = pdf.lastIndexOf("trailer");
    const qsizetype tableAt = pdf.lastIndexOf("startxref");
    if (start < 0 || end < 0 || trailer < 0 || tableAt < 0)
        throw Error(u"O arquivo PDF não pôde receber o nome do autor."_s);

    // The ten characters skipped are startxref and its line break; the older table's position
    // follows them.
    const QByteArray olderTable = pdf.sliced(tableAt + 10).split('\n').first().trimmed();
    QByteArray newTrailer = pdf.sliced(trailer, tableAt - trailer);
    newTrailer.insert(newTrailer.lastIndexOf(">>"), "/Prev " + olderTable + '\n');
    QByteArray properties = pdf.sliced(start, end - start);
    properties.insert(propertiesStart.size(), "/Author " + pdfText(author) + '\n');

    // The new object begins where the file ended. A table entry needs ten digits for it, so 4821
    // is written 0000004821.
    const QByteArray place = QByteArray::number(pdf.size()).rightJustified(10, '0');
    pdf += properties + "endobj\n";
    const QByteArray table = QByteArray::number(pdf.size());
    pdf += "xref\n1 1\n" + place + " 00000 n \n" + newTrailer + "startxref\n" + table + "\n%%EOF\n";
}

QByteArray pdfOf(const Pages &pages, const PdfProperties &properties)
{
    constexpr int resolution = 1200;
    QByteArray pdf;
    QBuffer buffer(&pdf);
    buffer.open(QIODevice::WriteOnly);
    QPdfWriter writer(&buffer);
    writer.setTitle(properties.title);
    writer.setPageLayout(pages.paper);
    writer.setResolution(resolution);
    QPainter painter(&writer);
    for (size_t i = 0; i < pages.pages.size(); ++i) {
        if (i > 0)
            writer.newPage();
        pages.pages[i].paint(painter, resolution / 72.0, QRectF({}, pages.size()));
    }
    // Ending the painter completes the document in the buffer; addAuthor needs its trailer and
    // table.
    painter.end();
    if (!properties.author.isEmpty())
        addAuthor(pdf, properties.author);
    return pdf;
}

} // namespace

void writePdf(const Pages &pages, const QString &fileName, const PdfProperties &properties)
{
    writeFile(fileName, pdfOf(pages, properties));
}
