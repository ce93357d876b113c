/*
 * Paints a dark veil over a screen's work area. On platforms other than Wayland the constructor
 * first composes a picture from the backdrop below and the program's visible windows, and painting
 * lays the veil over it. The picture is taken once, so later changes in those windows do not show.
 */
#include "frame/dialogs/TFrmFundo.h"

#include <QApplication>
#include <QCloseEvent>
#include <QPainter>
#include <QScreen>

using namespace Qt::StringLiterals;

TFrmFundo::TFrmFundo(int level, const QScreen &screen, const TFrmFundo *below)
    : QWidget(nullptr, Qt::Window | Qt::FramelessWindowHint | Qt::WindowDoesNotAcceptFocus)
{
    setObjectName(level == 1 ? u"FrmFundo"_s : u"FrmFundo%1"_s.arg(level));
    setAttribute(Qt::WA_ShowWithoutActivating);
    setAttribute(Qt::WA_TranslucentBackground);
    setGeometry(area(screen));
    // There, every desktop is transparent, and no window knows its place.
    if (!QGuiApplication::platformName().startsWith("wayland"_L1))
        cover(below);
}

QRect TFrmFundo::area(const QScreen &screen)
{
    // With a 1920 by 1080 screen at the origin and a panel of 40 pixels at the bottom, this gives
    // 1920 by 1040. A panel at the top is covered.
    return {screen.geometry().topLeft(), screen.availableGeometry().bottomRight()};
}

void TFrmFundo::cover(const TFrmFundo *below)
{
    m_picture = QPixmap(size() * devicePixelRatio());
    m_picture.setDevicePixelRatio(devicePixelRatio());
    m_picture.fill(Qt::transparent);
    QPainter painter(&m_picture);
    if (below) {
        // These windows are already in the picture of the backdrop below, under its veil. Drawn
        // again they would stand out brighter than the rest.
        m_covered = below->m_covered;
        painter.drawPixmap(0, 0, const_cast<TFrmFundo *>(below)->grab());
    }
    QWidgetList windows = QApplication::topLevelWidgets();
    // The one in use lies over the others.
    std::stable_partition(windows.begin(), windows.end(),
                          [](const QWidget *window) { return !window->isActiveWindow(); });
    for (QWidget *window : std::as_const(windows)) {
        const bool shows = window->isVisible() && !window->isMinimized() && window != this;
        if (!shows || m_covered.contains(window) || qobject_cast<TFrmFundo *>(window))
            continue;
        // Subtracting pos() turns desktop coordinates into the picture's: a window at (300, 200)
        // over a backdrop at (100, 0) goes to (200, 200).
        painter.drawPixmap(window->mapToGlobal(QPoint()) - pos(), window->grab());
        m_covered.push_back(window);
    }
}

void TFrmFundo::paintEvent(QPaintEvent * /*event*/)
{
    QPainter painter(this);
    painter.drawPixmap(0, 0, m_picture);
    // An alpha of 200 out of 255 lets about 22 percent of what lies beneath through.
    painter.fillRect(rect(), QColor(83, 83, 83, 200));
}

void TFrmFundo::closeEvent(QCloseEvent *event)
{
    event->ignore(); // it goes with its dialog
}
