#pragma once

#include "controls/edit_with_button.h"

// An edit whose text is always a well-formed number. With the focus it shows the plain number, at rest the
// same with thousands separators.
class NumericEdit : public EditWithButton
{
    Q_OBJECT
    Q_PROPERTY(int Decimals READ Decimals WRITE setDecimals)
    Q_PROPERTY(double MinValue READ MinValue WRITE setMinValue)
    Q_PROPERTY(double MaxValue READ MaxValue WRITE setMaxValue)
    Q_PROPERTY(bool ShowSeparator READ ShowSeparator WRITE setShowSeparator)
    Q_PROPERTY(bool AutoHideCalculator READ AutoHideCalculator WRITE setAutoHideCalculator)

public:
    double Value() const;

    int Decimals() const { return m_decimals; }
    void setDecimals(int decimals);
    // Both 0: no range.
    double MinValue() const { return m_minimum; }
    void setMinValue(double value) { m_minimum = value; }
    double MaxValue() const { return m_maximum; }
    void setMaxValue(double value) { m_maximum = value; }
    bool ShowSeparator() const { return m_separator; }
    void setShowSeparator(bool on);
    bool AutoHideCalculator() const { return m_autoHide; }
    void setAutoHideCalculator(bool on) { m_autoHide = on; }

    // Whether the text may be left, as an amount in the range. If not, its reader is told.
    bool isValid();
    // Replaces the text by the number that a text from elsewhere holds, typed key by key.
    void pasteNumber(const QString &text);
    // What the calculator gives back when it is accepted.
    virtual void takeResult(const QString &number);

    QSize sizeHint() const override;
    QSize minimumSizeHint() const override;

signals:
    void OnOutOfRange(); // not connected: a beep

protected:
    explicit NumericEdit(QWidget *parent);

    // The control's own writing, as opposed to the user's. What is no number stays as it was typed.
    void showNumber(const QString &number);
    bool isShowing() const { return m_showing; }
    // Shows the number anew, after a change of form or place.
    virtual void refresh() { showNumber(text()); }

    // True when the character took effect.
    virtual bool typeCharacter(QChar key);

    void entered() override { refresh(); }
    void left() override { refresh(); }
    void keyTyped(QChar key, QKeyEvent *event) override;
    bool event(QEvent *event) override;
    void keyPressEvent(QKeyEvent *event) override;
    void inputMethodEvent(QInputMethodEvent *event) override;
    void contextMenuEvent(QContextMenuEvent *event) override;
    void mouseReleaseEvent(QMouseEvent *event) override;
    void resizeEvent(QResizeEvent *event) override;
    void changeEvent(QEvent *event) override;

private:
    bool isInRange() const;
    bool fits(QChar key) const;
    bool isAllSelected() const;
    void toggleSign();
    void typeSeparator();
    bool typePoint();
    bool typeDigit(QChar digit);

    int m_decimals = 2;
    double m_minimum = 0;
    double m_maximum = 0;
    bool m_separator = true;
    bool m_autoHide = true;
    bool m_showing = false;
};
