#pragma once

#include <QIcon>
#include <QLineEdit>

// What the numeric and date edits share: the button inside the edit, its key "C", Enter and Escape for the
// form's own buttons, and a leave that can be refused.
//
// The properties and signals have the names by which every form knows these controls.
class EditWithButton : public QLineEdit
{
    Q_OBJECT
    Q_PROPERTY(bool ShowButton READ ShowButton WRITE setShowButton)
    Q_PROPERTY(bool EnabledBtn READ EnabledBtn WRITE setEnabledBtn)
    Q_PROPERTY(QString HintBtn READ HintBtn WRITE setHintBtn)
    Q_PROPERTY(QIcon Glyph READ Glyph WRITE setGlyph)

public:
    bool ShowButton() const;
    void setShowButton(bool on);
    bool EnabledBtn() const { return m_buttonEnabled; }
    virtual void setEnabledBtn(bool on);
    QString HintBtn() const { return m_hint; }
    void setHintBtn(const QString &hint);
    QIcon Glyph() const;
    void setGlyph(const QIcon &glyph); // a null icon brings the control's own picture back

    // What a click on the button and the key "C" do: OnBtnClick where it is connected, else the pop-up.
    void pressButton();

signals:
    void OnBtnClick();
    void OnEnter();
    void OnExit(); // not while the control refuses to be left
    void OnChange();
    // A listener may change the character, or discard it by making it null.
    void OnKeyPress(QChar &key);

protected:
    EditWithButton(const QIcon &glyph, const QString &buttonName, QWidget *parent);

    // In the control or resting; a message box or a menu in front of the window changes nothing.
    bool isEntered() const { return m_entered; }
    // The part of the control that text can use.
    int textWidth() const;
    void refuseKey();
    // What a plain line edit does with the key.
    void typePlainly(QKeyEvent *event) { QLineEdit::keyPressEvent(event); }

    virtual void openPopup() = 0;
    virtual void entered() = 0;
    // False keeps the focus in the control.
    virtual bool mayLeave() = 0;
    virtual void left() = 0;
    virtual void textWasChanged() { emit OnChange(); }
    virtual void keyTyped(QChar key, QKeyEvent *event) = 0;
    // Runs the button for "C" and leaves Enter and Escape to the form; false for any other key.
    bool handleSharedKey(QChar key, QKeyEvent *event);

    void focusInEvent(QFocusEvent *event) override;
    void focusOutEvent(QFocusEvent *event) override;
    void keyPressEvent(QKeyEvent *event) override;
    void mousePressEvent(QMouseEvent *event) override;
    void mouseMoveEvent(QMouseEvent *event) override;
    void mouseReleaseEvent(QMouseEvent *event) override;

private:
    void leave(Qt::FocusReason reason);

    QAction *m_button;
    QIcon m_ownGlyph;
    QString m_hint;
    bool m_buttonEnabled = true; // a hidden action counts as disabled, but its key still works
    bool m_entered = false;
    bool m_leaving = false;
    bool m_enteringClick = false;
};
