#pragma once

#include <QIcon>

// Drawn in the palette's text colour at whatever size is asked, so that they follow dark desktops and large
// fonts.
QIcon calculatorIcon();
QIcon calendarIcon();
