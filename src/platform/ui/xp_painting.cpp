/*
 * Paints the parts of controls from a style option: its state flags choose the colours, and most
 * frames go through box(). The painter's state is saved on construction and restored on
 * destruction, so the methods may leave pens, clips and opacity changed. Such changes also reach
 * later calls on the same object, so a part that clips or fades should be the last one drawn with
 * it.
 */
#include "platform/ui/xp_painting.h"

#include <QPainterPath>

XpPainting::XpPainting(QPainter &painter, const QStyleOption &option)
    : m_painter(painter)
    , m_option(option)
    , m_dark(isDark(option.palette))
{
    // Must be matched by the destructor's restore(), and comes before the first change to the
    // painter.
    m_painter.save();
    m_painter.setRenderHint(QPainter::Antialiasing);
}

XpPainting::~XpPainting()
{
    m_painter.restore();
}

void XpPainting::box(const QRect &area, qreal radius, const QColor &border, const QBrush &face, qreal width)
{
    // A pen paints half its width to each side of the path, so the path is moved in by that half
    // and the whole border stays inside the area. A width of 2 moves it in by 1 and covers the
    // outer 2 pixels.
    const qreal half = width / 2;
    m_painter.setPen(QPen(border, width));
    m_painter.setBrush(face);
    m_painter.drawRoundedRect(QRectF(area).adjusted(half, half, -half, -half), radius, radius);
}

void XpPainting::focusFrame()
{
    box(m_option.rect, 3, colour(XpColour::Focus), Qt::NoBrush, 1.5);
}

void XpPainting::fieldPanel()
{
    // Only the face is filled; the frame is left to fieldBorder(). The inset of 0.5 ends the face
    // in the middle of a border 1 wide, so it doesn't show outside the rounded corners.
    m_painter.setPen(Qt::NoPen);
    m_painter.setBrush(m_option.palette.base());
    m_painter.drawRoundedRect(QRectF(m_option.rect).adjusted(0.5, 0.5, -0.5, -0.5), 3, 3);
}

void XpPainting::fieldBorder()
{
    // Tested before the focus, so a disabled field gets the pale border in either case.
    if (!is(QStyle::State_Enabled))
        box(m_option.rect, 3, colour(XpColour::GroupBoxBorder), Qt::NoBrush);
    else if (is(QStyle::State_HasFocus))
        box(m_option.rect, 3, colour(XpColour::Focus), Qt::NoBrush, 2);
    else
        box(m_option.rect, 3, colour(XpColour::EditBorder), Qt::NoBrush);
}

void XpPainting::pushButton()
{
    // The cast gives null for an option of another kind, which is then drawn as neither default
    // nor flat.
    const auto *button = qstyleoption_cast<const QStyleOptionButton *>(&m_option);
    const bool isDefault = button && button->features.testFlag(QStyleOptionButton::DefaultButton);
    const bool flat = button && button->features.testFlag(QStyleOptionButton::Flat);
    const bool down = is(QStyle::State_Sunken | QStyle::State_On);
    // A flat button at rest shows no frame, also when it is disabled, because hot() is false then.
    if (flat && !down && !hot() && !is(QStyle::State_HasFocus))
        return;
    if (!is(QStyle::State_Enabled)) {
        box(m_option.rect, 4, colour(XpColour::GridHeaderBorder), colour(XpColour::BtnFaceLight));
        return;
    }
    const QColor face = colour(down ? XpColour::BtnFaceSilver : XpColour::BtnFaceLight);
    box(m_option.rect, 4, colour(XpColour::BtnBorder), face);
    // A pressed or checked button shows its state by its face alone, without a ring.
    if (down)
        return;
    // The ring lies just inside the border of 1 and is 2 wide. The mouse goes before default and
    // focus, so only one ring is drawn.
    const QRect inside = m_option.rect.adjusted(1, 1, -1, -1);
    if (hot())
        box(inside, 3, colour(XpColour::Hot), Qt::NoBrush, 2);
    else if (isDefault || is(QStyle::State_HasFocus))
        box(inside, 3, colour(XpColour::Focus), Qt::NoBrush, 2);
}

void XpPainting::toolButton()
{
    const bool down = is(QStyle::State_Sunken | QStyle::State_On);
    // An auto-raise button gets its frame only while it is hot, pressed or checked; a disabled one
    // gets none.
    if (!is(QStyle::State_Enabled) || (!down && !hot() && is(QStyle::State_AutoRaise)))
        return;
    const QColor border = colour(down ? XpColour::BtnGrayText : XpColour::BtnBorder);
    box(m_option.rect, 4, border, colour(down ? XpColour::BtnFaceShadow : XpColour::BtnFaceLight));
}

void XpPainting::checkBox()
{
    const bool enabled = is(QStyle::State_Enabled);
    const QColor border =
        enabled ? colour(hot() ? XpColour::Hot : XpColour::CheckBorder) : colour(XpColour::GridHeaderBorder);
    const QRectF area(m_option.rect);
    box(m_option.rect, 2, border,
        is(QStyle::State_Sunken) ? colour(XpColour::BtnFaceShadow) : m_option.palette.color(QPalette::Base),
        hot() ? 1.5 : 1);
    const QColor mark = enabled ? colour(XpColour::CheckMark) : colour(XpColour::BtnGrayText);
    // Turns fractions of the box into points, so that the mark grows with it: in a box 12 wide,
    // 0.24 lies 2.88 from the left and the pen is 2 wide.
    const auto point = [&area](qreal x, qreal y) {
        return QPointF(area.left() + area.width() * x, area.top() + area.height() * y);
    };
    // The undecided state is tested before the tick, so a box shows one mark at most.
    if (is(QStyle::State_NoChange)) {
        m_painter.fillRect(QRectF(point(0.28, 0.28), point(0.72, 0.72)), mark);
    } else if (is(QStyle::State_On)) {
        m_painter.setPen(QPen(mark, area.width() / 6.0, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin));
        m_painter.setBrush(Qt::NoBrush);
        m_painter.drawPolyline(QPolygonF{{point(0.24, 0.52), point(0.43, 0.71), point(0.77, 0.30)}});
    }
}

void XpPainting::radioButton()
{
    const bool enabled = is(QStyle::State_Enabled);
    const QColor border =
        enabled ? colour(hot() ? XpColour::Hot : XpColour::CheckBorder) : colour(XpColour::GridHeaderBorder);
    // 0.75 is half of the thicker pen, so the circle keeps its size when the mouse makes its
    // border 1.5 wide.
    const QRectF circle = QRectF(m_option.rect).adjusted(0.75, 0.75, -0.75, -0.75);
    m_painter.setPen(QPen(border, hot() ? 1.5 : 1));
    m_painter.setBrush(m_option.palette.base());
    m_painter.drawEllipse(circle);
    if (!is(QStyle::State_On))
        return;
    m_painter.setPen(Qt::NoPen);
    m_painter.setBrush(enabled ? colour(XpColour::CheckMark) : colour(XpColour::BtnGrayText));
    // The radii are a quarter of the circle's width, which makes the dot half as wide as the
    // circle.
    m_painter.drawEllipse(circle.center(), circle.width() / 4, circle.height() / 4);
}

void XpPainting::groupBoxFrame()
{
    // With a font 16 high the frame begins 20 below the top of the option's rectangle.
    const int title = m_option.fontMetrics.height() + 4; // stands above the frame
    box(m_option.rect.adjusted(0, title, 0, 0), 5, colour(XpColour::GroupBoxBorder), Qt::NoBrush);
}

void XpPainting::pageFrame()
{
    box(m_option.rect, 3, colour(XpColour::PageControlBorder), colour(XpColour::PageControlFace));
}

void XpPainting::tab(const QStyleOptionTab &tab)
{
    const bool selected = is(QStyle::State_Selected);
    QRect area = tab.rect;
    // Other tabs begin 2 lower, so that the selected one stands out.
    if (!selected)
        area.adjust(0, 2, 0, 0);
    // The box below reaches 6 past the tab, more than its corner radius of 4; the clip cuts off
    // that lower end with its rounded corners and bottom line.
    m_painter.setClipRect(tab.rect);
    // The lower corners lie under the page's edge; a selected tab runs into the page.
    box(area.adjusted(0, 0, 0, 6), 4, colour(XpColour::PageControlTabBorder),
        colour(selected ? XpColour::PageControlFace : XpColour::BtnFaceLight));
    if (selected || hot()) {
        // This clip replaces the first one. The same shape is painted again in the accent colour,
        // but only its top 3 pixels show, so the stripe follows the rounded corners.
        m_painter.setClipRect(QRect(area.left(), area.top(), area.width(), 3));
        box(area.adjusted(0, 0, 0, 6), 4, colour(XpColour::Hot), colour(XpColour::Hot));
    }
}

void XpPainting::headerSection(const QStyleOptionHeader &header)
{
    m_painter.setRenderHint(QPainter::Antialiasing, false);
    const QRect area = header.rect;
    m_painter.fillRect(
        area, colour(is(QStyle::State_Sunken) ? XpColour::GridHeaderBorder : XpColour::GridHeaderFace));
    m_painter.setPen(colour(XpColour::GridHeaderBorder));
    // Only the right and lower edges are drawn, so neighbouring sections don't double their line.
    m_painter.drawLine(area.topRight(), area.bottomRight());
    m_painter.drawLine(area.bottomLeft(), area.bottomRight());
    // In a section 20 high the stripe fills the last 2 rows; it ends 1 short of the right edge to
    // leave the dividing line visible.
    if (header.sortIndicator != QStyleOptionHeader::None)
        m_painter.fillRect(area.adjusted(0, area.height() - 2, -1, 0), colour(XpColour::GridHeaderSelected));
}

void XpPainting::progressGroove()
{
    box(m_option.rect, 4, colour(XpColour::ProgressBorder), colour(XpColour::ProgressBackground));
}

void XpPainting::progressBar(const QStyleOptionProgressBar &bar)
{
    const QRectF inside = QRectF(bar.rect).adjusted(2, 2, -2, -2);
    QRectF filled = inside;
    // Counted in 64 bits, since the distance between two int limits can overflow an int.
    const qint64 steps = qint64(bar.maximum) - bar.minimum;
    if (steps <= 0) // nobody knows how long it takes: a quiet half-tone over the whole length
        m_painter.setOpacity(0.35);
    else
        filled.setWidth(inside.width() * double(qint64(bar.progress) - bar.minimum) / double(steps));
    // The clip rounds the ends of the groove, not of the filling: a half-full bar has a straight
    // right edge. From 0 to 200 at 50, a quarter of the width is filled.
    QPainterPath shape;
    shape.addRoundedRect(inside, 3, 3);
    m_painter.setClipPath(shape);
    m_painter.fillRect(filled, colour(XpColour::ProgressBar));
}

// Draws just the arrow, as an open angle without a face; a value other than DownArrow points up.
void XpPainting::arrowButton(const QRect &area, Qt::ArrowType arrow)
{
    const bool enabled = is(QStyle::State_Enabled);
    m_painter.setPen(QPen(colour(enabled ? XpColour::Arrow : XpColour::ArrowDisable), 1.8, Qt::SolidLine,
                          Qt::RoundCap, Qt::RoundJoin));
    const QPointF centre = QRectF(area).center();
    // An area 12 wide gives 3 to each side and, for a down arrow, 1.5 above and below the centre;
    // from 16 on the arrow stops growing.
    const qreal across = std::min(4.0, area.width() / 4.0);
    const qreal down = (arrow == Qt::DownArrow ? 0.5 : -0.5) * across;
    m_painter.drawPolyline(QPolygonF{
        {centre + QPointF(-across, -down), centre + QPointF(0, down), centre + QPointF(across, -down)}});
}
