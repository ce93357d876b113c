#pragma once

#include <QColor>

class Grid;
class QAbstractItemView;
class QLabel;
class QSize;
class QWidget;

// The colours of the lists, as the users of the suite know them. A dark desktop keeps its own.
struct ListColours
{
    QColor odd;
    QColor even;
    QColor selected;
    QColor selectedText = Qt::black;
};

inline const ListColours searchColours = {0xEFEFE6, 0xF7F7EF, 0xF7DE9C};
inline const ListColours accountColours = {0xD7E8E3, 0xF5FAF8, 0x92C9C9};

void setListColours(QAbstractItemView &view, const ListColours &colours);
void setSelectionColour(QAbstractItemView &view, const QColor &background, const QColor &text);

// A window's size, given for the usual font, on a desktop with a larger one. Leaves room for the frame.
QSize sizeForFont(const QWidget &window, const QSize &usual);

// The widest column, the description, takes what the others leave.
void fillWidth(Grid &grid);

// The strip above a form's content that says what it is about.
QLabel *titlePanel(const QString &caption);
