/*
 * Extends QCheckBox with pictures for its states and a caption that can stand at the left. The
 * setters store the choice and ask for a repaint; paintEvent() then takes the picture from glyph()
 * and the room for it from boxSize(). Without pictures and with the caption at its usual place,
 * QCheckBox paints itself.
 */
#include "controls/TEvCheckBox.h"

#include <QEvent>
#include <QStyleOptionButton>
#include <QStylePainter>

namespace {

constexpr int gap = 3; // between box and caption

} // namespace

TEvCheckBox::TEvCheckBox(QWidget *parent)
    : TEvCheckBox(QString(), parent)
{
}

TEvCheckBox::TEvCheckBox(const QString &caption, QWidget *parent)
    : QCheckBox(caption, parent)
{
    connect(this, &QCheckBox::clicked, this, [this] {
        setFocus(Qt::OtherFocusReason); // the caption's key does not bring it
        emit OnClick();
    });
}

void TEvCheckBox::setCaptionAtLeft(bool on)
{
    m_captionAtLeft = on;
    // A repaint is enough, since sizeHint() does not depend on the side of the caption.
    update();
}

void TEvCheckBox::setGlyphs(const QList<QPixmap> &glyphs)
{
    m_glyphs = glyphs;
    // New pictures put the three indexes back to 0, 1 and 2, so other indexes must be set after
    // the pictures. With only two pictures the pressed state gets -1.
    m_checked = validIndex(0);
    m_unchecked = validIndex(1);
    m_pressed = validIndex(2);
    growToContents();
}

void TEvCheckBox::setIndexChecked(int index)
{
    m_checked = validIndex(index);
    update();
}

void TEvCheckBox::setIndexUnchecked(int index)
{
    m_unchecked = validIndex(index);
    update();
}

void TEvCheckBox::setIndexTranslate(int index)
{
    m_pressed = validIndex(index);
    update();
}

void TEvCheckBox::setShowTranslate(bool on)
{
    m_showPressed = on;
    update();
}

int TEvCheckBox::validIndex(int index) const
{
    // An index set before the pictures also ends as -1, because the list is still empty then.
    return index < m_glyphs.size() ? index : -1;
}

QPixmap TEvCheckBox::glyph() const
{
    const int index = isDown() && m_showPressed ? m_pressed : isChecked() ? m_checked : m_unchecked;
    // value() returns a null pixmap for -1, and paintEvent() then draws the desktop's box.
    return m_glyphs.value(index);
}

QSize TEvCheckBox::boxSize() const
{
    // The first picture sets the room for all of them, in logical pixels, so that a
    // high-resolution picture is not taken for a larger one.
    if (!m_glyphs.isEmpty())
        return m_glyphs.first().deviceIndependentSize().toSize();
    return {style()->pixelMetric(QStyle::PM_IndicatorWidth, nullptr, this),
            style()->pixelMetric(QStyle::PM_IndicatorHeight, nullptr, this)};
}

QSize TEvCheckBox::sizeHint() const
{
    const QSize standard = QCheckBox::sizeHint();
    const int caption = fontMetrics().size(Qt::TextShowMnemonic, text()).width();
    return {std::max(standard.width(), boxSize().width() + 2 * gap + caption + gap),
            std::max(standard.height(), boxSize().height())};
}

void TEvCheckBox::growToContents()
{
    updateGeometry();
    const int needed = std::max(fontMetrics().height(), boxSize().height());
    // The height only grows; a smaller font or picture leaves it as it is.
    if (height() < needed)
        resize(width(), needed);
    update();
}

void TEvCheckBox::changeEvent(QEvent *event)
{
    QCheckBox::changeEvent(event);
    if (event->type() == QEvent::FontChange)
        growToContents();
}

void TEvCheckBox::initStyleOption(QStyleOptionButton *option) const
{
    // The pressed look is removed from the option, as glyph() skips the pressed picture when it is
    // not wanted.
    QCheckBox::initStyleOption(option);
    if (!m_showPressed)
        option->state &= ~QStyle::State_Sunken;
}

void TEvCheckBox::paintEvent(QPaintEvent *event)
{
    if (m_glyphs.isEmpty() && !m_captionAtLeft) {
        QCheckBox::paintEvent(event);
        return;
    }
    // The style paints each part; only their places are this control's own.
    QStylePainter painter(this);
    QStyleOptionButton option;
    initStyleOption(&option);
    const int boxWidth = boxSize().width();
    QRect box = rect();
    QRect caption = rect();
    if (m_captionAtLeft) {
        // right() is the last pixel inside, hence the 1. In a width of 100 a box of 13 begins at
        // 99 + 1 - 13 = 87, and the caption ends at 83, three pixels before it.
        box.setLeft(box.right() + 1 - boxWidth);
        caption.adjust(gap, 0, -boxWidth - gap, 0);
    } else {
        box.setWidth(boxWidth);
        caption.setLeft(boxWidth + gap);
    }
    if (const QPixmap picture = glyph(); !picture.isNull()) {
        painter.drawItemPixmap(box, Qt::AlignCenter, picture);
    } else {
        const QSize indicator(style()->pixelMetric(QStyle::PM_IndicatorWidth, &option, this),
                              style()->pixelMetric(QStyle::PM_IndicatorHeight, &option, this));
        option.rect = QStyle::alignedRect(Qt::LeftToRight, Qt::AlignCenter, indicator, box);
        painter.drawPrimitive(QStyle::PE_IndicatorCheckBox, option);
    }
    // The same option served the indicator, so its place must be set anew for the caption.
    option.rect = caption;
    painter.drawControl(QStyle::CE_CheckBoxLabel, option);
    if (hasFocus()) {
        QStyleOptionFocusRect focus;
        focus.initFrom(this);
        const QSize size = fontMetrics().size(Qt::TextShowMnemonic, text());
        // The frame surrounds the text only, not the whole space left for the caption.
        focus.rect = QStyle::alignedRect(Qt::LeftToRight, Qt::AlignLeft | Qt::AlignVCenter, size, caption)
                         .adjusted(-2, -1, 2, 1);
        painter.drawPrimitive(QStyle::PE_FrameFocusRect, focus);
    }
}
