/*
 * Prints laid-out pages, scaled to the paper in force. printWithDialog collects the user's choices
 * in a QPrinter and passes it to printPages, which reads range, order and paper back from it and
 * paints the chosen pages. An Error is thrown when painting cannot start or go on, or when the job
 * is refused at the end.
 */
#include "platform/print/printer.h"

#include "platform/base/errors.h"

#include <QLibrary>
#include <QPainter>
#include <QPrintDialog>
#include <QPrinter>

using namespace Qt::StringLiterals;

namespace {

// Page indices from 0, in printing order. The printer counts from 1, hence i + 1: range 2-4 of 5
// pages gives 1, 2, 3, or 3, 2, 1 with the last page first.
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

// Qt hands the pages to the queue without a look at its answer.
bool isRefusedByQueue(const QPrinter &printer)
{
    constexpr int firstFailure = 0x100;
    if (!printer.outputFileName().isEmpty())
        return false;
    // Where the CUPS library or this function cannot be found the pointer is null, and the job
    // counts as accepted.
    const auto lastAnswer = reinterpret_cast<int (*)()>(QLibrary::resolve(u"cups"_s, 2, "cupsLastError"));
    return lastAnswer && lastAnswer() >= firstFailure;
}

} // namespace

void printWithDialog(const Pages &pages, int currentPage, QWidget *parent)
{
    QPrinter printer(QPrinter::HighResolution);
    printer.setDocName(pages.title);
    QPrintDialog dialog(&printer, parent);
    dialog.setWindowTitle(u"Imprimir"_s);
    dialog.setOption(QAbstractPrintDialog::PrintCurrentPage);
    dialog.setMinMax(1, int(pages.pages.size()));
    // Its list of pages, "2-3,5", refuses every text.
    for (const QString &name : {u"pagesRadioButton"_s, u"pagesLineEdit"_s}) {
        if (auto *list = dialog.findChild<QWidget *>(name))
            list->hide();
    }
    if (dialog.exec() != QDialog::Accepted)
        return;
    // The dialogue puts the queue's usual paper in force. Only who confirmed its properties has chosen one.
    const auto *properties = dialog.findChild<QDialog *>();
    // Without such a child dialogue nothing counts as chosen, and the report's own paper size is
    // set.
    if (!properties || properties->result() != QDialog::Accepted)
        printer.setPageSize(pages.paper.pageSize());
    printPages(printer, pages, currentPage);
}

void printPages(QPrinter &printer, const Pages &pages, int currentPage)
{
    // The dialogue may have put the printer's own margins and orientation in force.
    printer.setFullPage(true);
    printer.setPageOrientation(pages.paper.orientation());
    const QRectF paper = printer.pageLayout().fullRectPixels(printer.resolution());
    // The largest size with the page's proportions, centred on the paper. A page of 595 x 842
    // points on paper of 5100 x 6600 pixels is bound by its height: 6600 / 842 = 7.84 pixels to a
    // point, with 218 pixels free on either side.
    QRectF printed({}, pages.size().scaled(paper.size(), Qt::KeepAspectRatio));
    printed.moveCenter(paper.center());
    const double scale = printed.width() / pages.size().width();
    const QString failure = u"A impressora não aceitou o relatório."_s;
    QPainter painter;
    bool first = true;
    for (const int page : chosenPages(printer, int(pages.pages.size()), currentPage)) {
        // begin opens the first page itself; newPage is for those after it.
        if (first ? !painter.begin(&printer) : !printer.newPage())
            throw Error(failure);
        first = false;
        painter.setWorldTransform(QTransform::fromTranslate(printed.x(), printed.y()));
        pages.pages[page].paint(painter, scale, QRectF({}, pages.size()));
    }
    // The job is completed when the painter ends, so the printer and the queue are asked only
    // after that. With no page chosen nothing was begun, and nothing is checked.
    if (!first && (!painter.end() || printer.printerState() == QPrinter::Error || isRefusedByQueue(printer)))
        throw Error(failure);
}
