#pragma once

#include <QAbstractButton>
#include <QDialog>
#include <QPointer>

#include <functional>

// What every window that asks something of the user has in common.
//
// Enter presses the focused button or else the default one; no button becomes the default by itself. Escape
// presses the cancel button, or closes a window that has none. F1 asks for help. A window larger than the
// screen is cut to it, and the focus returns to where it was when a modal one closes. As a child of the main
// window it fills its place there, and closing it closes that place.
class Form : public QDialog
{
    Q_OBJECT
public:
    explicit Form(QWidget *parent = nullptr);
    explicit Form(const QString &title, QWidget *parent = nullptr);

    void setCancelButton(QAbstractButton *button) { m_cancelButton = button; }

    // What F1 does in every form.
    static void setHelp(std::function<void()> help);

    void setVisible(bool visible) override;
    void done(int result) override;

protected:
    void keyPressEvent(QKeyEvent *event) override;
    void showEvent(QShowEvent *event) override;

private:
    void pressEnter();
    void pressEscape(QKeyEvent *event);

    QPointer<QAbstractButton> m_cancelButton;
    QPointer<QWidget> m_focusBefore;
};
