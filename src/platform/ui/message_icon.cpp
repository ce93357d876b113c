/*
 * Draws the icon of a message box with QPainter: the entry for the asked sign is looked up in a
 * table and painted anew at five sizes, so that the icon rarely has to be scaled.
 */
#include "platform/ui/message_icon.h"

#include <QPainter>
#include <QPainterPath>

namespace {

struct Sign
{
    QStyle::StandardPixmap which;
    QRgb colour;
    QChar mark;
    bool triangle = false;
};

constexpr Sign signs[] = {
    {QStyle::SP_MessageBoxInformation, 0x2F5FA8, u'i'},
    {QStyle::SP_MessageBoxQuestion, 0x2F5FA8, u'?'},
    {QStyle::SP_MessageBoxWarning, 0xE59700, u'!', true},
    {QStyle::SP_MessageBoxCritical, 0xC0392B, u'×'},
};

QPixmap draw(const Sign &sign, int side)
{
    // A new pixmap holds undefined pixels, so it is made transparent before anything is painted.
    QPixmap picture(side, side);
    picture.fill(Qt::transparent);
    QPainter painter(&picture);
    painter.setRenderHint(QPainter::Antialiasing);
    // From here on all measures, the font's too, are in a square of 32 units; a side of 64 doubles
    // them.
    painter.scale(side / 32.0, side / 32.0);

    QPainterPath shape;
    if (sign.triangle)
        shape.addPolygon(QPolygonF{{{16, 4}, {29, 27}, {3, 27}, {16, 4}}});
    else
        shape.addEllipse(QPointF(16, 16), 14, 14);
    painter.setPen(QPen(QColor(sign.colour), 2, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin));
    painter.setBrush(QColor(sign.colour));
    painter.drawPath(shape);

    QFont font;
    font.setPixelSize(sign.triangle ? 18 : 22);
    font.setBold(true);
    painter.setFont(font);
    painter.setPen(sign.triangle ? Qt::black : Qt::white);
    // The triangle's mark is centred at 17 instead of 16, nearer to its broad base.
    painter.drawText(QRectF(0, sign.triangle ? 4 : 0, 32, sign.triangle ? 26 : 32), Qt::AlignCenter,
                     sign.mark);
    return picture;
}

} // namespace

QIcon messageIcon(QStyle::StandardPixmap which)
{
    QIcon icon;
    for (const Sign &sign : signs) {
        if (sign.which != which)
            continue;
        for (const int side : {16, 32, 40, 64, 80})
            icon.addPixmap(draw(sign, side));
    }
    return icon;
}
