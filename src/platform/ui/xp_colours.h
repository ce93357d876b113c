#pragma once

#include <QColor>
#include <QPalette>
#include <QString>

// The colours that the program's controls are drawn with, one table for the whole program.
enum class XpColour {
    EditBorder,
    BtnFaceShadow,
    BtnFaceLight,
    BtnBorder,
    BtnGrayText,
    BtnFaceSilver,
    CheckBorder,
    CheckMark,
    CheckMarkGrayed,
    GroupBoxBorder,
    GroupBoxTitle,
    ProgressBorder,
    ProgressBackground,
    ProgressBar,
    ArrowBtnBorder,
    ArrowBtnBorderShadow,
    ArrowBtnBorderDisable,
    ArrowBtnFace,
    ArrowBtnFaceLight,
    ArrowBtnFaceShadow,
    ArrowBtnFaceDisable,
    Arrow,
    ArrowDisable,
    PageControlBorder,
    PageControlFace,
    PageControlTabBorder,
    StatusBarBorder,
    GridHeaderFace,
    GridHeaderBorder,
    GridHeaderSelected,
    // Without a name of their own in changeXpColour():
    Focus,
    Hot,
};

// Whether the desktop's windows are dark.
bool isDark(const QPalette &palette);

// On a dark desktop each colour has a counterpart, until it is changed.
QColor xpColour(XpColour colour, bool dark);

// By the colour's name, as "clEditBorder"; another name changes nothing.
void changeXpColour(QStringView name, const QColor &colour);
