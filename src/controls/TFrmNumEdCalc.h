#pragma once

#include "controls/calculation.h"
#include "controls/numeric_edit.h"
#include "controls/popup_beside_edit.h"

class QLabel;
class QPushButton;

// The calculator of the numeric edits. All keys work from anywhere in the form, so no button takes the focus.
class TFrmNumEdCalc : public PopupBesideEdit
{
    Q_OBJECT

public:
    // The edit's form waits until the calculator closes.
    static void showFor(NumericEdit &edit);

protected:
    explicit TFrmNumEdCalc(NumericEdit &edit);

    Calculation &calculation() { return m_calculation; }
    QPushButton *button(const QString &name) const;

    virtual void pressCE() { m_calculation.clearEntry(); }
    virtual void pressC() { m_calculation.clearAll(); }
    // The button that a letter stands for, or nothing.
    virtual QString buttonOfLetter(QChar letter) const;

    void keyPressEvent(QKeyEvent *event) override;

private:
    void addButtons();
    void layOut();
    QString buttonOfKey(QChar key) const;
    template <typename Action>
    void addButton(const QString &name, const QString &text, Action action);
    void accept() override;

    QPointer<NumericEdit> m_owner;
    Calculation m_calculation;
    QLabel *m_display = nullptr;
};

// The calculator of the data-aware edits stays open while the user goes on working, and its two clearing keys
// have changed places.
class TFrmDBNumEdCalc final : public TFrmNumEdCalc
{
    Q_OBJECT

public:
    static void showFor(NumericEdit &edit);

protected:
    using TFrmNumEdCalc::TFrmNumEdCalc;

    void pressCE() override { calculation().clearAll(); }
    void pressC() override { calculation().clearEntry(); }
    QString buttonOfLetter(QChar letter) const override;
};
