/*
 * Sends a report to the preview or into a PDF file. ImprimeRelatorio() calls through showReport,
 * which a PreviewReplaced exchanges for as long as it lives; ImprimeParaArquivo() does not pass
 * through it.
 */
#include "frame/printing/printing.h"

#include "frame/config/settings.h"
#include "platform/base/errors.h"
#include "platform/print/preview_window.h"

#include <QApplication>

using namespace Qt::StringLiterals;

namespace {

PdfProperties pdfProperties()
{
    return {.title = u"VELT"_s, .author = settings::pdfAuthor()};
}

void showPreview(const Report &report)
{
    PreviewWindow(report, pdfProperties(), QApplication::activeWindow()).exec();
}

PreviewReplaced::Show showReport = showPreview;

} // namespace

void ImprimeRelatorio(const Report &report)
{
    showReport(report);
}

void ImprimeParaArquivo(const Report &Producer, const QString &DeviceType, const QString &FileName)
{
    if (DeviceType != "PDF"_L1)
        throw Error(u"Não há como imprimir para arquivo no formato \"%1\"."_s.arg(DeviceType));
    writePdf(layOut(Producer), FileName, pdfProperties());
}

// The former function is kept for the destructor to put back, so nested replacements must end in
// reverse order.
PreviewReplaced::PreviewReplaced(Show show)
    : m_previous(std::exchange(showReport, std::move(show)))
{
}

PreviewReplaced::~PreviewReplaced()
{
    showReport = std::move(m_previous);
}
