/*
 * Shows the pages one under the other, with zoom, scrolling and highlighted search matches. Pages
 * and matches are kept in points; `scale` and `pagePosition` turn them into viewport pixels, and
 * the scroll bars hold the position. Any scrolling ends in scrollContentsBy, which works out the
 * current page anew, so code that scrolls for another reason saves the page beforehand or sets it
 * afterwards. The pages are held by reference and must outlive the view.
 */
#include "platform/print/page_view.h"

#include <QPainter>
#include <QScrollBar>
#include <QWheelEvent>

#include <cmath>

using namespace Qt::StringLiterals;

namespace {

constexpr double gap = 12; // around each page, in pixels
constexpr double smallestPercent = 10;
constexpr double largestPercent = 800;

} // namespace

PageView::PageView(const Pages &pages, QWidget *parent)
    : QAbstractScrollArea(parent)
    , m_pages(pages)
{
    setAccessibleName(u"Páginas do relatório"_s);
    setFocusPolicy(Qt::StrongFocus);
    setFrameShape(QFrame::NoFrame);
    viewport()->setBackgroundRole(QPalette::Mid);
}

double PageView::scale() const
{
    // At 100 percent and 96 dots per inch a point takes 1.33 pixels.
    return m_percent / 100 * logicalDpiY() / 72;
}

QSizeF PageView::pageSize() const
{
    return m_pages.size() * scale();
}

QPointF PageView::pagePosition(int page) const
{
    // A page narrower than the viewport is centred: with 1000 pixels for a page of 800, 176 are
    // spare and the page starts at 12 + 88 = 100.
    const double spare = std::max(0.0, viewport()->width() - pageSize().width() - 2 * gap);
    return {std::round(gap + spare / 2) - horizontalScrollBar()->value(),
            std::round(gap + page * (pageSize().height() + gap)) - verticalScrollBar()->value()};
}

void PageView::setCurrentPage(int page)
{
    // With no pages at all the current page is 0.
    const int last = std::max(0, int(m_pages.pages.size()) - 1);
    m_currentPage = std::clamp(page, 0, last);
    emit currentPageChanged(m_currentPage);
}

void PageView::goToPage(int page)
{
    verticalScrollBar()->setValue(int(page * (pageSize().height() + gap)));
    // Near the end the view may not scroll so far; the page is still the one that was asked for.
    setCurrentPage(page);
}

void PageView::setZoom(Zoom zoom, double percent)
{
    m_zoom = zoom;
    if (zoom == Zoom::Fixed)
        setPercent(percent, {viewport()->width() / 2.0, 0});
    else
        fitZoom();
}

void PageView::fitZoom()
{
    if (m_zoom == Zoom::Fixed)
        return;
    // Leaves a gap on both sides, as pagePosition does.
    const QSizeF room = viewport()->size() - 2 * QSizeF(gap, gap);
    const double width = room.width() / m_pages.size().width();
    const double height = room.height() / m_pages.size().height();
    const double fitting = m_zoom == Zoom::WholePage ? std::min(width, height) : width;
    const double percent = fitting * 72 / logicalDpiY() * 100;
    // setPercent scrolls and may thereby change the current page, so the one to return to is
    // remembered.
    const int page = m_currentPage;
    setPercent(m_zoom == Zoom::Readable ? std::min(percent, readablePercent) : percent, {});
    if (m_zoom == Zoom::WholePage)
        goToPage(page);
}

void PageView::setPercent(double percent, QPointF fixedPoint)
{
    percent = std::clamp(percent, smallestPercent, largestPercent);
    const int page = m_currentPage;
    // The point of the page under `fixedPoint`, in points, taken while the old scale still holds.
    // With the page at 12 and the fixed point at 100, going from scale 1 to 2 puts the same spot
    // at 12 + 2 * 88 = 188, so the view scrolls on by 88.
    const QPointF onPage = (fixedPoint - pagePosition(page)) / scale();
    m_percent = percent;
    // The new range has to be set before the new values, which would otherwise be cut to the old
    // one.
    updateScrollBars();
    const QPointF moved = pagePosition(page) + onPage * scale() - fixedPoint;
    horizontalScrollBar()->setValue(horizontalScrollBar()->value() + int(std::round(moved.x())));
    verticalScrollBar()->setValue(verticalScrollBar()->value() + int(std::round(moved.y())));
    viewport()->update();
    emit percentChanged(m_percent);
}

void PageView::updateScrollBars()
{
    // One gap above the first page and one below each.
    const double height = gap + double(m_pages.pages.size()) * (pageSize().height() + gap);
    verticalScrollBar()->setRange(0, std::max(0, int(height) - viewport()->height()));
    // When whole pages are shown, a page step moves by exactly one page and its gap, so the next
    // one lands in the same place.
    const int wholePage = int(pageSize().height() + gap);
    verticalScrollBar()->setPageStep(m_zoom == Zoom::WholePage ? wholePage : viewport()->height());
    verticalScrollBar()->setSingleStep(40);
    horizontalScrollBar()->setRange(0, std::max(0, int(pageSize().width() + 2 * gap) - viewport()->width()));
    horizontalScrollBar()->setPageStep(viewport()->width());
    horizontalScrollBar()->setSingleStep(40);
}

void PageView::setMatches(std::vector<Match> matches)
{
    m_matches = std::move(matches);
    // The old index would point into the old list.
    m_shownMatch = -1;
    viewport()->update();
}

void PageView::showMatch(int match)
{
    m_shownMatch = match;
    // `match` must be an index into the list last given to setMatches.
    const Match &found = m_matches[match];
    const QRectF area(pagePosition(found.page) + found.area.topLeft() * scale(), found.area.size() * scale());
    // A match in full view leaves the scroll position alone; any other is brought to the middle,
    // as far as the scroll range allows.
    if (!QRectF(viewport()->rect()).contains(area)) {
        const QPointF away = area.center() - QRectF(viewport()->rect()).center();
        horizontalScrollBar()->setValue(horizontalScrollBar()->value() + int(away.x()));
        verticalScrollBar()->setValue(verticalScrollBar()->value() + int(away.y()));
    }
    viewport()->update();
}

void PageView::paintEvent(QPaintEvent *event)
{
    QPainter painter(viewport());
    const QRectF exposed = event->rect();
    for (int page = 0; page < int(m_pages.pages.size()); ++page) {
        const QRectF area(pagePosition(page), pageSize());
        // Pages run downwards, so none after this one can be exposed.
        if (area.top() > exposed.bottom())
            break;
        const QRectF seen = area.intersected(exposed);
        if (seen.isEmpty())
            continue;
        painter.fillRect(area, Qt::white);
        painter.save();
        painter.setClipRect(seen);
        painter.translate(area.topLeft());
        // The exposed part in points from the page's corner, as Drawing::paint expects it.
        const QRectF visible((seen.topLeft() - area.topLeft()) / scale(), seen.size() / scale());
        m_pages.pages[page].paint(painter, scale(), visible);
        paintMatches(painter, page);
        painter.restore();
    }
}

void PageView::paintMatches(QPainter &painter, int page) const
{
    // Multiplying leaves black text black and colours the white paper, although the marks are
    // painted over the page. Relies on the painter's origin being at the page's corner.
    painter.setCompositionMode(QPainter::CompositionMode_Multiply);
    for (int i = 0; i < int(m_matches.size()); ++i) {
        const QRectF &area = m_matches[i].area;
        if (m_matches[i].page == page)
            painter.fillRect(QRectF(area.topLeft() * scale(), area.size() * scale()),
                             i == m_shownMatch ? QColor(255, 170, 60) : QColor(255, 240, 130));
    }
}

void PageView::resizeEvent(QResizeEvent *event)
{
    QAbstractScrollArea::resizeEvent(event);
    // fitZoom returns at once for a fixed zoom, so the ranges are adapted to the new size here.
    updateScrollBars();
    fitZoom();
}

void PageView::wheelEvent(QWheelEvent *event)
{
    if (!(event->modifiers() & Qt::ControlModifier)) {
        QAbstractScrollArea::wheelEvent(event);
        return;
    }
    constexpr double degreesOfNotch = 120;
    // Without this the next resize would fit the page again and undo the zoom.
    m_zoom = Zoom::Fixed;
    // One notch forward turns 100 percent into 115, two back into about 76; smaller steps of a
    // touchpad count in proportion. The spot under the pointer stays in place.
    setPercent(m_percent * std::pow(1.15, event->angleDelta().y() / degreesOfNotch), event->position());
    event->accept();
}

void PageView::keyPressEvent(QKeyEvent *event)
{
    QScrollBar *bar = verticalScrollBar();
    switch (event->key()) {
    case Qt::Key_Home:
        bar->setValue(bar->minimum());
        break;
    case Qt::Key_End:
        bar->setValue(bar->maximum());
        break;
    case Qt::Key_Space:
        // Uses the page step from updateScrollBars, hence a whole page at a time when whole pages
        // are shown.
        bar->triggerAction(event->modifiers() & Qt::ShiftModifier ? QScrollBar::SliderPageStepSub
                                                                  : QScrollBar::SliderPageStepAdd);
        break;
    default:
        QAbstractScrollArea::keyPressEvent(event);
    }
}

void PageView::scrollContentsBy(int dx, int dy)
{
    viewport()->scroll(dx, dy);
    // The current page is the one a third of the way down the view. With pages 1000 high and a
    // view of 900, scrolling to 700 gives (1000 - 12) / 1012, still page 0; at 730 it is 1018 /
    // 1012, page 1.
    const double third = verticalScrollBar()->value() + viewport()->height() / 3.0;
    setCurrentPage(int((third - gap) / (pageSize().height() + gap)));
}
