#include "platform/print/printer.h"

#include "platform/base/errors.h"

#include <QPainter>
#include <QPrintDialog>
#include <QPrinter>

using namespace Qt::StringLiterals;

namespace {

std::vector<int> chosenPages(const QPrinter &printer, int pages, int currentPage)
{
    std::vector<int> chosen;
    const QPageRanges ranges = printer.pageRanges();
    for (int i = 0; i < pages; ++i) {
        const bool wanted = printer.printRange() == QPrinter::CurrentPage ? i == currentPage
                            : printer.printRange() == QPrinter::PageRange ? ranges.contains(i + 1)
                                                                          : true;
        if (wanted)
            chosen.push_back(i);
    }
    if (printer.pageOrder() == QPrinter::LastPageFirst)
        std::reverse(chosen.begin(), chosen.end());
    return chosen;
}

} // namespace

void printWithDialog(const Pages &pages, int currentPage, QWidget *parent)
{
    QPrinter printer(QPrinter::HighResolution);
    printer.setDocName(pages.title);
    printer.setPageLayout(pages.paper);
    QPrintDialog dialog(&printer, parent);
    dialog.setWindowTitle(u"Imprimir"_s);
    dialog.setOption(QAbstractPrintDialog::PrintCurrentPage);
    dialog.setMinMax(1, int(pages.pages.size()));
    if (dialog.exec() == QDialog::Accepted)
        printPages(printer, pages, currentPage);
}

void printPages(QPrinter &printer, const Pages &pages, int currentPage)
{
    // The dialogue may have put the printer's own margins and orientation in force.
    printer.setFullPage(true);
    printer.setPageOrientation(pages.paper.orientation());
    const QString failure = u"A impressora não aceitou o relatório."_s;
    QPainter painter;
    bool first = true;
    for (const int page : chosenPages(printer, int(pages.pages.size()), currentPage)) {
        if (first ? !painter.begin(&printer) : !printer.newPage())
            throw Error(failure);
        first = false;
        pages.pages[page].paint(painter, printer.resolution() / 72.0, QRectF({}, pages.size()));
    }
    if (!first && (!painter.end() || printer.printerState() == QPrinter::Error))
        throw Error(failure);
}
