#pragma once

#include "controls/edit_with_button.h"

#include <QDialog>
#include <QPointer>

// A small form that opens at an edit and works for it: below and flush left, or above and flush right where
// the screen ends. There is one at a time; it can be dragged by any part that is not a button.
class PopupBesideEdit : public QDialog
{
    Q_OBJECT

public:
    static QPoint placeBeside(const QRect &edit, const QSize &popup, const QRect &screen);

protected:
    PopupBesideEdit(EditWithButton &edit, bool hidesItself, Qt::WindowFlags flags);

    void showBeside();
    // Closes, and leaves the edit focused with its text selected.
    void giveBack();

    bool event(QEvent *event) override;
    void mousePressEvent(QMouseEvent *event) override;
    void mouseMoveEvent(QMouseEvent *event) override;

private:
    QPointer<EditWithButton> m_edit;
    bool m_hidesItself;
    QPoint m_grip;
};
