#pragma once

#include <QFont>
#include <QStringList>

// The one typeface of all reports. Widths are those of the outlines, the same for screen, printer and PDF.
// Sizes and widths are in points.
namespace typeface {

// A font of `fontSize` units; whoever draws with it scales the drawing down to the wanted size.
constexpr int fontSize = 100;
const QFont &font(bool bold);

constexpr double lineHeight = 1.15; // of a text of one point
constexpr double ascent = 0.905;

double width(QStringView text, double points, bool bold);

// The widest part that wrapping leaves in one piece.
double widestWord(QStringView text, double points, bool bold);

// Lines no wider than `limit`. Blanks at a break go; a word that is too wide by itself is split.
QStringList wrap(const QString &text, double limit, double points, bool bold);

} // namespace typeface
