#pragma once

#include "platform/print/text_search.h"

#include <QAbstractScrollArea>

enum class Zoom { Fixed, PageWidth, WholePage, Readable }; // the last one: as large as fits, and no larger

// The pages one under the other, as large as the zoom asks for. Paints no more than is seen.
class PageView final : public QAbstractScrollArea
{
    Q_OBJECT
public:
    explicit PageView(const Pages &pages, QWidget *parent = nullptr);

    int currentPage() const { return m_currentPage; }
    void goToPage(int page);

    double percent() const { return m_percent; }
    void setZoom(Zoom zoom, double percent = 100);

    void setMatches(std::vector<Match> matches);
    void showMatch(int match);

signals:
    void currentPageChanged(int page);
    void percentChanged(double percent);

protected:
    void paintEvent(QPaintEvent *event) override;
    void resizeEvent(QResizeEvent *event) override;
    void wheelEvent(QWheelEvent *event) override;
    void keyPressEvent(QKeyEvent *event) override;
    void scrollContentsBy(int dx, int dy) override;

private:
    static constexpr double readablePercent = 95;

    double scale() const; // pixels to a point
    void setCurrentPage(int page);
    QSizeF pageSize() const;
    QPointF pagePosition(int page) const; // in the viewport
    void setPercent(double percent, QPointF fixedPoint);
    void fitZoom();
    void updateScrollBars();
    void paintMatches(QPainter &painter, int page) const;

    const Pages &m_pages;
    Zoom m_zoom = Zoom::Readable;
    double m_percent = readablePercent;
    int m_currentPage = 0;
    std::vector<Match> m_matches;
    int m_shownMatch = -1;
};
