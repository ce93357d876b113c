/*
 * Draws widgets on top of the Fusion style. The drawing overrides first ask skips() whether the
 * widget is left alone; frames, buttons, headers, tabs, progress bars and combo and spin boxes
 * then go to XpPainting, and what is not handled here falls through to QProxyStyle. polish() fills
 * the palette from one table with a light and a dark column, and the same isDark() test picks the
 * few colours fetched from xpColour() while drawing. The size and rectangle overrides belong
 * together: room added around a field's text in one is kept free at its sides in the other.
 */
#include "platform/ui/TEvXPStyle.h"

#include "platform/ui/message_icon.h"
#include "platform/ui/xp_painting.h"

#include <QApplication>
#include <QComboBox>
#include <QStyleFactory>
#include <QWidget>

using namespace Qt::StringLiterals;

namespace {

// One palette role with its colour for a light and for a dark desktop, written as 0xRRGGBB. QColor
// ignores the alpha byte of a QRgb, so the entries come out opaque.
struct PaletteColour
{
    QPalette::ColorRole role;
    QRgb light;
    QRgb dark;
};

// Written for all colour groups at once; what a disabled widget needs otherwise is set in polish()
// afterwards.
constexpr PaletteColour paletteColours[] = {
    {QPalette::Window, 0xF3F2ED, 0x2B2D31},        {QPalette::WindowText, 0x1B1D1F, 0xE8E8E6},
    {QPalette::Base, 0xFFFFFF, 0x1F2124},          {QPalette::Text, 0x1B1D1F, 0xE8E8E6},
    {QPalette::AlternateBase, 0xF5F5F0, 0x26282C}, {QPalette::PlaceholderText, 0x6E6E66, 0x9FA19D},
    {QPalette::Button, 0xF4F4EE, 0x3D4147},        {QPalette::ButtonText, 0x1B1D1F, 0xE8E8E6},
    {QPalette::Highlight, 0x2F5FA8, 0x3F6FB5},     {QPalette::HighlightedText, 0xFFFFFF, 0xFFFFFF},
    {QPalette::Link, 0x284DA6, 0x9DBBEB},          {QPalette::LinkVisited, 0x284DA6, 0x9DBBEB},
    {QPalette::ToolTipBase, 0xFFFBE6, 0x3D4147},   {QPalette::ToolTipText, 0x1B1D1F, 0xE8E8E6},
    {QPalette::Light, 0xFFFFFF, 0x5C6066},         {QPalette::Midlight, 0xEBEAE4, 0x4A4E54},
    {QPalette::Mid, 0xB9B7AB, 0x44474C},           {QPalette::Dark, 0x9A988C, 0x1A1B1D},
    {QPalette::Shadow, 0x6B695F, 0x101112},        {QPalette::BrightText, 0xFFFFFF, 0xFFFFFF},
};

} // namespace

// The proxy style takes ownership of the Fusion style made here. Naming Fusion, rather than taking
// the desktop's style, keeps unhandled elements alike on all platforms.
TEvXPStyle::TEvXPStyle()
    : QProxyStyle(QStyleFactory::create(u"Fusion"_s))
{
}

void TEvXPStyle::ChangeColor(const QString &Id, const QColor &Color)
{
    // The colour has to be changed before the windows are asked to repaint. update() only
    // schedules the painting, so several changes in a row do not paint each time. polish() is not
    // run again from here.
    changeXpColour(Id, Color);
    for (QWidget *window : QApplication::topLevelWidgets())
        window->update();
}

bool TEvXPStyle::skips(const QWidget *widget) const
{
    if (!Active)
        return true;
    // Climbs from the widget through its parents, so one tag on a panel covers what lies inside.
    // With SkipTag 5, an untagged button on a panel tagged 5 reads 0 first, then 5, and is
    // skipped. A missing property reads as 0, which cannot match because the loop does not run for
    // a SkipTag of 0. Without a widget the answer is false as long as the style is active.
    for (; SkipTag != 0 && widget; widget = widget->parentWidget()) {
        if (widget->property("Tag").toInt() == SkipTag)
            return true;
    }
    return false;
}

void TEvXPStyle::polish(QPalette &palette)
{
    // Asked before the loop, which overwrites the roles of the palette that came in.
    const bool dark = isDark(palette);
    for (const PaletteColour &colour : paletteColours)
        palette.setColor(colour.role, dark ? colour.dark : colour.light);
    // A locked field is still read.
    const QColor readable(dark ? 0xA9ABA7 : 0x66665E);
    // These must follow the loop: setColor() without a group writes the disabled group, too, and
    // would undo them.
    palette.setColor(QPalette::Disabled, QPalette::WindowText, readable);
    palette.setColor(QPalette::Disabled, QPalette::Text, readable);
    palette.setColor(QPalette::Disabled, QPalette::ButtonText, xpColour(XpColour::BtnGrayText, dark));
    // A locked field takes the window's colour as its ground, which tells it from one that can be
    // typed in.
    palette.setColor(QPalette::Disabled, QPalette::Base, palette.color(QPalette::Window));
    palette.setColor(QPalette::Disabled, QPalette::Highlight, palette.color(QPalette::Mid));
}

void TEvXPStyle::drawPrimitive(PrimitiveElement element, const QStyleOption *option, QPainter *painter,
                               const QWidget *widget) const
{
    // A skipped widget gets the plain Fusion drawing, whatever the element.
    if (skips(widget)) {
        QProxyStyle::drawPrimitive(element, option, painter, widget);
        return;
    }
    switch (element) {
    case PE_FrameFocusRect:
        XpPainting(*painter, *option).focusFrame();
        break;
    case PE_PanelLineEdit: {
        XpPainting paint(*painter, *option);
        // The ground goes first, since the border is painted over its edge.
        paint.fieldPanel();
        // An editor inside a cell or a combo box has no border of its own.
        if (const auto *frame = qstyleoption_cast<const QStyleOptionFrame *>(option);
            frame && frame->lineWidth > 0)
            paint.fieldBorder();
        break;
    }
    // Border only: these frames stand around contents that something else paints.
    case PE_FrameLineEdit:
    case PE_Frame:
        XpPainting(*painter, *option).fieldBorder();
        break;
    case PE_PanelButtonCommand:
        XpPainting(*painter, *option).pushButton();
        break;
    case PE_PanelButtonTool:
        XpPainting(*painter, *option).toolButton();
        break;
    case PE_IndicatorCheckBox:
        XpPainting(*painter, *option).checkBox();
        break;
    case PE_IndicatorRadioButton:
        XpPainting(*painter, *option).radioButton();
        break;
    case PE_FrameGroupBox:
        XpPainting(*painter, *option).groupBoxFrame();
        break;
    case PE_FrameTabWidget:
        XpPainting(*painter, *option).pageFrame();
        break;
    default:
        QProxyStyle::drawPrimitive(element, option, painter, widget);
    }
}

void TEvXPStyle::drawControl(ControlElement element, const QStyleOption *option, QPainter *painter,
                             const QWidget *widget) const
{
    const bool own = !skips(widget);
    if (element == CE_HeaderSection && own) {
        // An option of another type draws nothing here, as the section's sort mark and position
        // are known only from a header option.
        if (const auto *header = qstyleoption_cast<const QStyleOptionHeader *>(option))
            XpPainting(*painter, *option).headerSection(*header);
    } else if (element == CE_HeaderEmptyArea && own) {
        painter->fillRect(option->rect, xpColour(XpColour::GridHeaderFace, isDark(option->palette)));
    } else if (element == CE_TabBarTabShape && own) {
        // Only tabs in a row above their page have a drawing of their own; those at the other
        // sides or of triangular shape stay with Fusion.
        const auto *tab = qstyleoption_cast<const QStyleOptionTab *>(option);
        if (tab && tab->shape == QTabBar::RoundedNorth)
            XpPainting(*painter, *option).tab(*tab);
        else
            QProxyStyle::drawControl(element, option, painter, widget);
    } else if (element == CE_ProgressBarGroove && own) {
        XpPainting(*painter, *option).progressGroove();
    } else if (element == CE_ProgressBarContents && own) {
        if (const auto *bar = qstyleoption_cast<const QStyleOptionProgressBar *>(option))
            XpPainting(*painter, *option).progressBar(*bar);
    } else {
        QProxyStyle::drawControl(element, option, painter, widget);
    }
}

void TEvXPStyle::drawComplexControl(ComplexControl control, const QStyleOptionComplex *option,
                                    QPainter *painter, const QWidget *widget) const
{
    if (!skips(widget) && control == CC_ComboBox) {
        const auto *box = qstyleoption_cast<const QStyleOptionComboBox *>(option);
        // Ground, border, then arrow, each over the one before. The current text is not drawn
        // here: Qt asks for it separately as CE_ComboBoxLabel, which drawControl() passes on.
        XpPainting paint(*painter, *option);
        paint.fieldPanel();
        if (box && box->frame)
            paint.fieldBorder();
        // The same rectangle that Qt uses to find out what was clicked, so the painted button and
        // the one that reacts coincide.
        paint.arrowButton(subControlRect(CC_ComboBox, option, SC_ComboBoxArrow, widget), Qt::DownArrow);
    } else if (!skips(widget) && control == CC_SpinBox) {
        const auto *box = qstyleoption_cast<const QStyleOptionSpinBox *>(option);
        XpPainting paint(*painter, *option);
        paint.fieldPanel();
        if (box && box->frame)
            paint.fieldBorder();
        // A spin box without buttons keeps the whole field for its text.
        if (box && box->buttonSymbols != QAbstractSpinBox::NoButtons) {
            paint.arrowButton(subControlRect(CC_SpinBox, option, SC_SpinBoxUp, widget), Qt::UpArrow);
            paint.arrowButton(subControlRect(CC_SpinBox, option, SC_SpinBoxDown, widget), Qt::DownArrow);
        }
    } else if (const auto *group = qstyleoption_cast<const QStyleOptionGroupBox *>(option);
               group && control == CC_GroupBox && !skips(widget)) {
        // The option is const, so the title's colour is changed in a copy. A disabled box keeps
        // the colour its palette brought along.
        QStyleOptionGroupBox titled = *group;
        const bool dark = isDark(option->palette);
        if (option->state.testFlag(State_Enabled))
            titled.palette.setColor(QPalette::WindowText, xpColour(XpColour::GroupBoxTitle, dark));
        QProxyStyle::drawComplexControl(control, &titled, painter, widget);
    } else {
        QProxyStyle::drawComplexControl(control, option, painter, widget);
    }
}

QRect TEvXPStyle::subElementRect(SubElement element, const QStyleOption *option, const QWidget *widget) const
{
    const QRect area = QProxyStyle::subElementRect(element, option, widget);
    const auto *frame = qstyleoption_cast<const QStyleOptionFrame *>(option);
    // Two pixels free at either side of the text: contents 100 wide become 96. Editors without a
    // frame, as in cells, keep their full width.
    if (element == SE_LineEditContents && frame && frame->lineWidth > 0 && !skips(widget))
        return area.adjusted(2, 0, -2, 0);
    return area;
}

QSize TEvXPStyle::sizeFromContents(ContentsType type, const QStyleOption *option, const QSize &contents,
                                   const QWidget *widget) const
{
    const QSize size = QProxyStyle::sizeFromContents(type, option, contents, widget);
    // The list's class is private to Qt and can only be recognised by its name. This comes before
    // the test for skips(), so it applies to skipped widgets as well.
    if (type == CT_ItemViewItem && widget && widget->inherits("QComboBoxListView"))
        return size + QSize(0, 8); // entries of a list apart, and its frame off their letters
    const bool framed = type == CT_PushButton || type == CT_LineEdit || type == CT_ComboBox;
    // Four pixels more each way, 75 by 23 becoming 79 by 27. In a framed line edit the added width
    // makes up for what subElementRect() takes off.
    return framed && !skips(widget) ? size + QSize(4, 4) : size;
}

QIcon TEvXPStyle::standardIcon(StandardPixmap icon, const QStyleOption *option, const QWidget *widget) const
{
    // A null icon means that there is none of our own for this one, and the base style supplies
    // it.
    const QIcon own = messageIcon(icon);
    return own.isNull() ? QProxyStyle::standardIcon(icon, option, widget) : own;
}

int TEvXPStyle::pixelMetric(PixelMetric metric, const QStyleOption *option, const QWidget *widget) const
{
    const int size = QProxyStyle::pixelMetric(metric, option, widget);
    switch (metric) {
    case PM_MessageBoxIconSize:
        return 40;
    case PM_IndicatorWidth:
    case PM_IndicatorHeight:
    case PM_ExclusiveIndicatorWidth:
    case PM_ExclusiveIndicatorHeight: // as large as the letters beside it
        // Never below the base style's size: with 13 from there and an ascent of 17 the result is
        // 17, with an ascent of 11 it stays 13. Without a widget the application's font decides.
        return std::max(size, (widget ? widget->fontMetrics() : QFontMetrics(QApplication::font())).ascent());
    default:
        return size;
    }
}

int TEvXPStyle::styleHint(StyleHint hint, const QStyleOption *option, const QWidget *widget,
                          QStyleHintReturn *answer) const
{
    // Zero switches each of these off. Etching would draw disabled text a second time, shifted,
    // which blurs it on a flat ground.
    switch (hint) {
    case SH_ComboBox_Popup: // a list below the box, not a menu over it
    case SH_DialogButtonBox_ButtonsHaveIcons:
    case SH_EtchDisabledText:
    case SH_DitherDisabledText:
        return 0;
    default:
        return QProxyStyle::styleHint(hint, option, widget, answer);
    }
}
