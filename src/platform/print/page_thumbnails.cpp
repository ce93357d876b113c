/*
 * Shows the pages as a list of small pictures with their numbers below. The model holds just the
 * numbers; the delegate paints the page whose index equals the row, so both must come from the
 * same pages. Those are held by reference and have to outlive the view. A change of the current
 * row is reported by `pageChosen`, except when setCurrentPage made it.
 */
#include "platform/print/page_thumbnails.h"

#include <QPainter>
#include <QSignalBlocker>
#include <QStringListModel>
#include <QStyledItemDelegate>

using namespace Qt::StringLiterals;

namespace {

constexpr double pageWidth = 110; // pixels
constexpr int margin = 10;

class ThumbnailDelegate final : public QStyledItemDelegate
{
public:
    ThumbnailDelegate(const Pages &pages, QObject *parent)
        : QStyledItemDelegate(parent)
        , m_pages(pages)
    {
    }

    QSize sizeHint(const QStyleOptionViewItem &option, const QModelIndex &) const override
    {
        // A page of 595 by 842 points becomes 110 by 155 pixels, plus the margins and a line for
        // the number.
        const double height = pageWidth * m_pages.size().height() / m_pages.size().width();
        return {int(pageWidth) + 2 * margin, int(height) + option.fontMetrics.height() + 2 * margin};
    }

    void paint(QPainter *painter, const QStyleOptionViewItem &option, const QModelIndex &index) const override
    {
        const double scale = pageWidth / m_pages.size().width();
        const QRectF page(option.rect.left() + (option.rect.width() - pageWidth) / 2,
                          option.rect.top() + margin, pageWidth, m_pages.size().height() * scale);
        const bool selected = option.state & QStyle::State_Selected;
        if (selected)
            painter->fillRect(option.rect, option.palette.highlight());
        painter->fillRect(page, Qt::white);
        painter->save();
        painter->setRenderHint(QPainter::Antialiasing); // else the rules would be all one sees
        // The clip and the shifted origin serve the page alone; the number below needs the painter
        // restored.
        painter->setClipRect(page);
        painter->translate(page.topLeft());
        m_pages.pages[index.row()].paint(*painter, scale, QRectF({}, m_pages.size()));
        painter->restore();
        painter->setPen(option.palette.color(selected ? QPalette::HighlightedText : QPalette::Text));
        painter->drawText(option.rect.adjusted(0, 0, 0, -2), Qt::AlignHCenter | Qt::AlignBottom,
                          index.data().toString());
    }

private:
    const Pages &m_pages;
};

} // namespace

PageThumbnails::PageThumbnails(const Pages &pages, QWidget *parent)
    : QListView(parent)
{
    QStringList numbers;
    for (size_t i = 1; i <= pages.pages.size(); ++i)
        numbers << QString::number(i);
    setModel(new QStringListModel(numbers, this));
    setItemDelegate(new ThumbnailDelegate(pages, this));
    setEditTriggers(NoEditTriggers);
    // Holds because the pages share one paper size; the view then needs to ask for one size hint
    // only.
    setUniformItemSizes(true);
    setVerticalScrollMode(ScrollPerPixel);
    setAccessibleName(u"Miniaturas das páginas"_s);
}

void PageThumbnails::setCurrentPage(int page)
{
    if (currentIndex().row() == page)
        return;
    // The selection still changes and currentChanged still runs, but its `pageChosen` goes
    // nowhere. Otherwise a view that reports its page here would be told to go to that page while
    // it scrolls.
    const QSignalBlocker quiet(this);
    setCurrentIndex(model()->index(page, 0));
}

void PageThumbnails::currentChanged(const QModelIndex &current, const QModelIndex &previous)
{
    QListView::currentChanged(current, previous);
    // An invalid index, as when the current item is cleared, is no page to go to.
    if (current.isValid())
        emit pageChosen(current.row());
}
