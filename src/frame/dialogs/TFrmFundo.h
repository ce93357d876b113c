#pragma once

#include <QPixmap>
#include <QWidget>

// Darkens the desktop's work area behind a dialog. It is transparent, and carries a picture of the program's
// own windows for desktops where windows cannot be: there, it would hide them.
class TFrmFundo final : public QWidget
{
    Q_OBJECT
public:
    // Lies over the windows that are visible now; `below` is the backdrop of the level before, if any.
    TFrmFundo(int level, const QScreen &screen, const TFrmFundo *below);

    // From the screen's corner to the far corner of what panels leave free.
    static QRect area(const QScreen &screen);

protected:
    void paintEvent(QPaintEvent *event) override;
    void closeEvent(QCloseEvent *event) override;

private:
    void cover(const TFrmFundo *below);

    QWidgetList m_covered;
    QPixmap m_picture;
};
