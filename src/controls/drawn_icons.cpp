/*
 * Supplies icons that are painted by code instead of loaded from pictures. Each icon function
 * wraps a drawing function in a DrawnIcon, whose paint() prepares pen and scale before calling it;
 * pixmap() goes through paint() as well.
 */
#include "controls/drawn_icons.h"

#include <QGuiApplication>
#include <QIconEngine>
#include <QPainter>
#include <QPalette>

namespace {

// Draws on a sheet of 16 by 16 units.
using Drawing = void (*)(QPainter &);

class DrawnIcon final : public QIconEngine
{
public:
    explicit DrawnIcon(Drawing drawing)
        : m_drawing(drawing)
    {
    }

    void paint(QPainter *painter, const QRect &rect, QIcon::Mode mode, QIcon::State) override
    {
        const auto group = mode == QIcon::Disabled ? QPalette::Disabled : QPalette::Active;
        painter->save();
        painter->setRenderHint(QPainter::Antialiasing);
        painter->translate(rect.topLeft());
        // From here on 16 units span the rectangle: at 32 pixels a unit is two pixels wide.
        painter->scale(rect.width() / 16.0, rect.height() / 16.0);
        // The palette is asked at each painting, so a changed colour scheme shows at the next one.
        painter->setPen(QPen(QGuiApplication::palette().color(group, QPalette::Text), 1));
        painter->setBrush(Qt::NoBrush);
        m_drawing(*painter);
        painter->restore();
    }

    QPixmap pixmap(const QSize &size, QIcon::Mode mode, QIcon::State state) override
    {
        QPixmap picture(size);
        // A new pixmap holds undefined pixels until it is filled.
        picture.fill(Qt::transparent);
        QPainter painter(&picture);
        paint(&painter, QRect(QPoint(), size), mode, state);
        return picture;
    }

    QIconEngine *clone() const override { return new DrawnIcon(m_drawing); }

private:
    Drawing m_drawing;
};

void drawKeys(QPainter &painter, int left, int top, int columns, int rows)
{
    // Keys are 2 units wide with a gap of 1, so three columns from 4 reach to 12.
    for (int row = 0; row < rows; ++row)
        for (int column = 0; column < columns; ++column)
            painter.fillRect(QRectF(left + 3 * column, top + 3 * row, 2, 2), painter.pen().color());
}

void drawCalculator(QPainter &painter)
{
    // A pen one unit wide is centred on its line; the halves make it cover whole units and stay
    // sharp at 16 pixels.
    painter.drawRoundedRect(QRectF(2.5, 0.5, 11, 15), 1, 1);
    painter.drawRect(QRectF(4.5, 2.5, 7, 2));
    drawKeys(painter, 4, 6, 3, 3);
}

void drawCalendar(QPainter &painter)
{
    painter.drawRoundedRect(QRectF(1.5, 2.5, 13, 12), 1, 1);
    painter.fillRect(QRectF(2, 3, 12, 2), painter.pen().color());
    painter.drawLine(QPointF(4.5, 0.5), QPointF(4.5, 3));
    painter.drawLine(QPointF(11.5, 0.5), QPointF(11.5, 3));
    drawKeys(painter, 4, 7, 3, 2);
}

} // namespace

QIcon calculatorIcon()
{
    return QIcon(new DrawnIcon(drawCalculator));
}

QIcon calendarIcon()
{
    return QIcon(new DrawnIcon(drawCalendar));
}
