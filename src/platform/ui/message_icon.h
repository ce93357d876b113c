#pragma once

#include <QIcon>
#include <QStyle>

// The four signs of message boxes, drawn, so that they are sharp on every screen; null for another icon.
QIcon messageIcon(QStyle::StandardPixmap which);
