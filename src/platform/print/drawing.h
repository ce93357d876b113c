#pragma once

#include <QColor>
#include <QImage>
#include <QLineF>
#include <QRectF>
#include <QString>

#include <vector>

class QPainter;

struct DrawnText
{
    QPointF start; // on the base line
    QString text;
    double points;
    bool bold;
    double width;

    QRectF area() const;
};

struct DrawnLine
{
    QLineF line;
    double thickness;
};

struct DrawnFill
{
    QRectF area;
    QColor color;
};

struct DrawnPicture
{
    QRectF area;
    QImage picture;
};

// Things to draw, in points from the upper left corner: a piece of a page or a whole one.
class Drawing
{
public:
    double height = 0; // of a piece; the next one starts there

    const std::vector<DrawnText> &texts() const { return m_texts; }
    const std::vector<DrawnLine> &lines() const { return m_lines; }

    void addText(QPointF start, const QString &text, double points, bool bold);
    // A line that goes on where an equal one ended lengthens it: a column's rule is one line, not one a row.
    void addLine(const QLineF &line, double thickness = thinRule);
    void addFill(const QRectF &area, const QColor &color);
    // As large as it fits into the room, at its upper left corner.
    void addPicture(const QImage &picture, const QRectF &room);
    void add(const Drawing &piece, QPointF offset);

    // Draws what touches `visible` (in points), `scale` units of the device to a point.
    void paint(QPainter &painter, double scale, const QRectF &visible) const;

    static constexpr double thinRule = 0.5;

private:
    std::vector<DrawnText> m_texts;
    std::vector<DrawnLine> m_lines;
    std::vector<DrawnFill> m_fills;
    std::vector<DrawnPicture> m_pictures;
};
