/*
 * Collects texts, lines, fills and pictures in points and paints them at a given scale. Small
 * drawings are composed into larger ones by `add`, which shifts copies of their parts but leaves
 * `height` to the caller. Painting goes by kind, not by the order of adding: fills lie at the
 * bottom, then pictures, lines and texts.
 */
#include "platform/print/drawing.h"

#include "platform/print/typeface.h"

#include <QPainter>

QRectF DrawnText::area() const
{
    return {start.x(), start.y() - points * typeface::ascent, width, points * typeface::lineHeight};
}

void Drawing::addText(QPointF start, const QString &text, double points, bool bold)
{
    if (!text.isEmpty())
        m_texts.push_back({start, text, points, bold, typeface::width(text, points, bold)});
}

void Drawing::addLine(const QLineF &line, double thickness)
{
    constexpr double touching = 1e-3;
    for (DrawnLine &drawn : m_lines) {
        const QPointF gap = drawn.line.p2() - line.p1();
        // Joins upright lines alone: a rule from 0 to 12 followed by one from 12 to 24 becomes one
        // from 0 to 24. The tolerance absorbs the rounding of summed offsets.
        if (line.dx() == 0 && drawn.line.dx() == 0 && drawn.thickness == thickness &&
            std::abs(gap.x()) < touching && std::abs(gap.y()) < touching) {
            drawn.line.setP2(line.p2());
            return;
        }
    }
    m_lines.push_back({line, thickness});
}

void Drawing::addFill(const QRectF &area, const QColor &color)
{
    m_fills.push_back({area, color});
}

void Drawing::addPicture(const QImage &picture, const QRectF &room)
{
    // A picture of 200 by 100 in a room of 50 by 50 is drawn 50 by 25.
    if (!picture.isNull())
        m_pictures.push_back(
            {{room.topLeft(), QSizeF(picture.size()).scaled(room.size(), Qt::KeepAspectRatio)}, picture});
}

void Drawing::add(const Drawing &piece, QPointF offset)
{
    for (const DrawnText &text : piece.m_texts) {
        m_texts.push_back(text);
        m_texts.back().start += offset;
    }
    // Through addLine and not copied, so that the column rules of stacked rows can join.
    for (const DrawnLine &line : piece.m_lines)
        addLine(line.line.translated(offset), line.thickness);
    for (const DrawnFill &fill : piece.m_fills)
        addFill(fill.area.translated(offset), fill.color);
    for (const DrawnPicture &drawn : piece.m_pictures)
        m_pictures.push_back({drawn.area.translated(offset), drawn.picture});
}

void Drawing::paint(QPainter &painter, double scale, const QRectF &visible) const
{
    // The scale applies first and the caller's transform after it, so a translation set by the
    // caller stays in device units.
    const QTransform page = QTransform::fromScale(scale, scale) * painter.worldTransform();
    painter.save();
    painter.setWorldTransform(page);
    for (const DrawnFill &fill : m_fills) {
        if (fill.area.intersects(visible))
            painter.fillRect(fill.area, fill.color);
    }
    for (const DrawnPicture &drawn : m_pictures) {
        if (drawn.area.intersects(visible))
            painter.drawImage(drawn.area, drawn.picture);
    }
    for (const DrawnLine &line : m_lines) {
        painter.setPen(QPen(Qt::black, line.thickness, Qt::SolidLine, Qt::SquareCap));
        painter.drawLine(line.line);
    }
    painter.setPen(Qt::black);
    for (const DrawnText &text : m_texts) {
        if (!text.area().intersects(visible))
            continue;
        // The font keeps one size and the transform brings it to the text's points. The transform
        // also moves the origin to the start of the base line, hence the 0, 0 below.
        const double shrink = text.points / typeface::fontSize;
        painter.setWorldTransform(QTransform(shrink, 0, 0, shrink, text.start.x(), text.start.y()) * page);
        painter.setFont(typeface::font(text.bold));
        painter.drawText(QPointF(0, 0), text.text);
    }
    painter.restore();
}
