#pragma once

#include <QProxyStyle>

// The look of the whole program: flat, light and the same in every window, on a light and on a dark desktop.
//
// A widget whose property "Tag" equals SkipTag keeps the platform's look, and so does everything inside it.
class TEvXPStyle final : public QProxyStyle
{
    Q_OBJECT
public:
    TEvXPStyle();

    bool Active = true;
    int SkipTag = 0; // 0 skips nothing

    // For programs of the suite that have colours of their own; the name is as "clEditBorder".
    static void ChangeColor(const QString &Id, const QColor &Color);

    bool skips(const QWidget *widget) const;

    void polish(QPalette &palette) override;
    using QProxyStyle::polish;

    void drawPrimitive(PrimitiveElement element, const QStyleOption *option, QPainter *painter,
                       const QWidget *widget) const override;
    void drawControl(ControlElement element, const QStyleOption *option, QPainter *painter,
                     const QWidget *widget) const override;
    void drawComplexControl(ComplexControl control, const QStyleOptionComplex *option, QPainter *painter,
                            const QWidget *widget) const override;
    QRect subElementRect(SubElement element, const QStyleOption *option,
                         const QWidget *widget) const override;
    QSize sizeFromContents(ContentsType type, const QStyleOption *option, const QSize &contents,
                           const QWidget *widget) const override;
    QIcon standardIcon(StandardPixmap icon, const QStyleOption *option, const QWidget *widget) const override;
    int pixelMetric(PixelMetric metric, const QStyleOption *option, const QWidget *widget) const override;
    int styleHint(StyleHint hint, const QStyleOption *option, const QWidget *widget,
                  QStyleHintReturn *answer) const override;
};
