/*
 * Draws the sign, three rising bars on a rounded blue square, afresh for each icon size instead of
 * scaling one picture.
 */
#include "frame/main_window/emblem.h"

#include <QPainter>

namespace {

QPixmap draw(int side)
{
    QPixmap picture(side, side);
    picture.fill(Qt::transparent);
    QPainter painter(&picture);
    painter.setRenderHint(QPainter::Antialiasing);
    // The coordinates below belong to a square of 32 by 32; a side of 64 doubles them.
    painter.scale(side / 32.0, side / 32.0);
    painter.setPen(Qt::NoPen);
    painter.setBrush(QColor(0x2F5FA8));
    painter.drawRoundedRect(QRectF(1, 1, 30, 30), 6, 6);
    painter.setBrush(Qt::white);
    constexpr int heights[] = {8, 13, 18};
    // The bars start at x 7, 14 and 21 and share the bottom edge 25, so heights of 8, 13 and 18
    // put their tops at 17, 12 and 7.
    for (int bar = 0; bar < 3; ++bar)
        painter.drawRoundedRect(QRectF(7 + bar * 7, 25 - heights[bar], 4, heights[bar]), 1, 1);
    return picture;
}

} // namespace

QIcon emblem()
{
    QIcon icon;
    for (const int side : {16, 24, 32, 48, 64, 128})
        icon.addPixmap(draw(side));
    return icon;
}
