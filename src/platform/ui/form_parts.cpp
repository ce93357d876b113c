/*
 * Makes headings from a fresh label's own font, so their size follows the application's.
 */
#include "platform/ui/form_parts.h"

QLabel *heading(const QString &text, double scale)
{
    auto *label = new QLabel(text);
    QFont font = label->font();
    font.setPointSizeF(font.pointSizeF() * scale);
    font.setBold(true);
    label->setFont(font);
    return label;
}
