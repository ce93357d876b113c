/*
 * Declares a short-lived helper that holds a painter and a style option for the time of drawing
 * and turns the option's state into colours and shapes.
 */
#pragma once

#include "platform/ui/xp_colours.h"

#include <QPainter>
#include <QStyleOption>

// Draws the parts of controls for TEvXPStyle.
class XpPainting
{
public:
    XpPainting(QPainter &painter, const QStyleOption &option);
    ~XpPainting();
    // A copy would restore the painter a second time for a single save.
    XpPainting(const XpPainting &) = delete;
    XpPainting &operator=(const XpPainting &) = delete;

    void focusFrame();
    void fieldPanel();  // of an edit: face and border
    void fieldBorder(); // of an edit, list, tree or grid
    void pushButton();
    void toolButton();
    void checkBox();
    void radioButton();
    void groupBoxFrame();
    void pageFrame();
    void tab(const QStyleOptionTab &tab);
    void headerSection(const QStyleOptionHeader &header);
    void progressGroove();
    void progressBar(const QStyleOptionProgressBar &bar);
    void arrowButton(const QRect &area, Qt::ArrowType arrow);

private:
    QColor colour(XpColour id) const { return xpColour(id, m_dark); }
    // One of the given flags is enough: Sunken | On holds for a button that is pressed or checked.
    bool is(QStyle::State state) const { return m_option.state.testAnyFlags(state); }
    // A disabled control never reacts to the mouse.
    bool hot() const { return is(QStyle::State_MouseOver) && is(QStyle::State_Enabled); }
    void box(const QRect &area, qreal radius, const QColor &border, const QBrush &face, qreal width = 1);

    // Both references are borrowed, so painter and option must outlive this object.
    QPainter &m_painter;
    const QStyleOption &m_option;
    bool m_dark;
};
