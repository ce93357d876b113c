/*
 * Turns a cell's look into a workbook format, building it on first use and handing out the same
 * pointer from then on.
 */
#include "platform/print/sheet_formats.h"

lxw_format *SheetFormats::of(const CellLook &look)
{
    // operator[] puts a null pointer in for a new look; through the reference the new format fills
    // that same slot.
    lxw_format *&format = m_formats[look];
    if (!format)
        format = make(look);
    return format;
}

lxw_format *SheetFormats::make(const CellLook &look)
{
    lxw_format *format = workbook_add_format(m_workbook);
    format_set_font_name(format, "Arial");
    format_set_font_size(format, look.points);
    if (look.bold)
        format_set_bold(format);
    constexpr lxw_format_alignments sides[] = {LXW_ALIGN_LEFT, LXW_ALIGN_CENTER, LXW_ALIGN_RIGHT};
    // Align's value is the index into sides, so both must keep the same order.
    format_set_align(format, sides[int(look.align)]);
    format_set_align(format, look.framed ? LXW_ALIGN_VERTICAL_CENTER : LXW_ALIGN_VERTICAL_BOTTOM);
    if (look.framed)
        format_set_border(format, LXW_BORDER_THIN);
    // Two decimals give the pattern #,##0.00 and none gives #,##0.
    if (look.decimals < 0)
        format_set_text_wrap(format);
    else
        format_set_num_format(
            format,
            QByteArray("#,##0" + (look.decimals > 0 ? "." + QByteArray(look.decimals, '0') : QByteArray()))
                .constData());
    if (look.grey > 0) {
        // Grey 9 gives 255 * 91 / 100 = 232, the same for red, green and blue.
        const uint32_t part = uint32_t(255 * (100 - look.grey) / 100);
        format_set_bg_color(format, part << 16 | part << 8 | part);
    }
    return format;
}
