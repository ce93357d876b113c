/*
 * Keeps one table of colours, each in a light and a dark version, that the enumeration indexes for
 * drawing and a name finds for changing. The table is shared and can be written at run time, so a
 * change holds for whatever is drawn afterwards.
 */
#include "platform/ui/xp_colours.h"

#include <algorithm>
#include <iterator>

namespace {

// The values carry no alpha digits; QColor takes such a number as opaque.
struct Entry
{
    QStringView name;
    QColor light;
    QColor dark;
};

// In the order of the enumeration.
Entry colours[] = {
    {u"clEditBorder", 0x759DC3, 0x6A86A3},
    {u"clBtnFaceShadow", 0xE3E3DB, 0x2A2D31},
    {u"clBtnFaceLight", 0xF4F4EE, 0x3D4147},
    {u"clBtnBorder", 0x003C74, 0x8FA9C4},
    {u"clBtnGrayText", 0xA1A192, 0x80837F},
    {u"clBtnFaceSilver", 0xCDCCDF, 0x33363C},
    {u"clCheckBorder", 0x1C5180, 0x8FB1D0},
    {u"clCheckMark", 0x21A121, 0x5FD05F},
    {u"clCheckMarkGrayed", 0x73C172, 0x4E9A4E},
    {u"clGroupBoxBorder", 0xACA899, 0x5C6066},
    {u"clGroupBoxTitle", 0x284DA6, 0x9DBBEB},
    {u"clProgressBorder", 0x686868, 0x8A8D92},
    {u"clProgressBackground", 0xFFFFFF, 0x1F2124},
    {u"clProgressBar", 0x16AB0B, 0x3FA937},
    {u"clArrowBtnBorder", 0xA5B9E7, 0x5A6F99},
    {u"clArrowBtnBorderShadow", 0x8592D9, 0x7E93BD},
    {u"clArrowBtnBorderDisable", 0xE5E5DB, 0x44474C},
    {u"clArrowBtnFace", 0xC1D3FB, 0x3A4A6B},
    {u"clArrowBtnFaceLight", 0xD2EAFE, 0x48608C},
    {u"clArrowBtnFaceShadow", 0x93ACF2, 0x2C3A57},
    {u"clArrowBtnFaceDisable", 0xEDEDE6, 0x34373B},
    {u"clArrow", 0x4D6485, 0xC3D2E8},
    {u"clArrowDisable", 0xC9C9C2, 0x65686C},
    {u"clPageControlBorder", 0x919B9C, 0x5C6066},
    {u"clPageControlFace", 0xF8F7F6, 0x2B2D31},
    {u"clPageControlTabBorder", 0x91A7B4, 0x5C6873},
    {u"clStatusBarBorder", 0x959385, 0x5C6066},
    {u"clGridHeaderFace", 0xE7E5D9, 0x383B40},
    {u"clGridHeaderBorder", 0xB3B1A7, 0x54585E},
    {u"clGridHeaderSelected", 0xE59700, 0xE5A53B},
    {u"", 0x4A6BD8, 0x9DBBEB},
    {u"", 0xE59700, 0xE5A53B},
};
// With Hot as the last value, number 31, the table must have 32 entries. This catches a missing or
// extra line but not two that changed places.
static_assert(std::size(colours) == static_cast<std::size_t>(XpColour::Hot) + 1);

} // namespace

bool isDark(const QPalette &palette)
{
    // Lightness runs from 0 to 255: a window of 0x202020 has 32 and counts as dark, a white one
    // has 255.
    return palette.color(QPalette::Window).lightness() < 128;
}

QColor xpColour(XpColour colour, bool dark)
{
    const Entry &entry = colours[static_cast<std::size_t>(colour)];
    return dark ? entry.dark : entry.light;
}

void changeXpColour(QStringView name, const QColor &colour)
{
    // Names are compared with their case, and the first match is taken.
    const auto entry = std::find_if(std::begin(colours), std::end(colours),
                                    [name](const Entry &candidate) { return candidate.name == name; });
    if (entry == std::end(colours) || name.isEmpty())
        return;
    // Both versions get the colour, so from now on the entry looks the same on light and dark
    // desktops.
    entry->light = colour;
    entry->dark = colour;
}
