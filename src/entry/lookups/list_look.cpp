#include "entry/lookups/list_look.h"

#include "platform/ui/form_parts.h"
#include "platform/ui/grid.h"

#include <QHeaderView>
#include <QLabel>
#include <QScreen>

using namespace Qt::StringLiterals;

void setListColours(QAbstractItemView &view, const ListColours &colours)
{
    QPalette palette = view.palette();
    if (palette.color(QPalette::Window).lightness() >= 128) {
        palette.setColor(QPalette::Base, colours.odd);
        palette.setColor(QPalette::AlternateBase, colours.even);
        view.setPalette(palette);
        setSelectionColour(view, colours.selected, colours.selectedText);
    }
}

void setSelectionColour(QAbstractItemView &view, const QColor &background, const QColor &text)
{
    QPalette palette = view.palette();
    palette.setColor(QPalette::Highlight, background);
    palette.setColor(QPalette::HighlightedText, text);
    view.setPalette(palette);
}

QSize sizeForFont(const QWidget &window, const QSize &usual)
{
    constexpr int usualDigit = 8;
    const int digit = std::max(usualDigit, window.fontMetrics().horizontalAdvance(u'0'));
    return (usual * digit / usualDigit).boundedTo(window.screen()->availableSize() * 9 / 10);
}

void fillWidth(Grid &grid)
{
    QHeaderView &header = *grid.horizontalHeader();
    int widest = 0;
    for (int column = 1; column < header.count(); ++column) {
        if (grid.table()->column(column).width > grid.table()->column(widest).width)
            widest = column;
    }
    header.setSectionResizeMode(QHeaderView::Interactive);
    header.setSectionResizeMode(widest, QHeaderView::Stretch);
}

QLabel *titlePanel(const QString &caption)
{
    auto *panel = named<QLabel>(u"PnTitulo"_s, caption);
    panel->setAutoFillBackground(true);
    QPalette palette = panel->palette();
    palette.setColor(QPalette::Window, QColor(0x336273));
    palette.setColor(QPalette::WindowText, Qt::white);
    panel->setPalette(palette);
    QFont font = panel->font();
    font.setBold(true);
    panel->setFont(font);
    panel->setMargin(8);
    return panel;
}
