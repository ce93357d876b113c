#pragma once

#include "controls/edit_with_button.h"

#include <QDate>

// The program's edit for a date. The empty date is a null QDate, which DateText writes as "00/00/0000" and
// the edit shows as nothing.
class TEvDateEdit : public EditWithButton
{
    Q_OBJECT
    Q_PROPERTY(QDate DateValue READ DateValue WRITE setDateValue)
    Q_PROPERTY(QString DateText READ DateText WRITE setDateText)
    Q_PROPERTY(bool DateEmpty READ DateEmpty)
    Q_PROPERTY(bool AssumeDefault READ AssumeDefault WRITE setAssumeDefault)
    Q_PROPERTY(bool AutoHideCalendar READ AutoHideCalendar WRITE setAutoHideCalendar)
    Q_PROPERTY(QChar BaseChar READ BaseChar WRITE setBaseChar)
    Q_PROPERTY(bool Century READ Century WRITE setCentury)
    Q_PROPERTY(int OverCentury READ OverCentury WRITE setOverCentury)

public:
    explicit TEvDateEdit(QWidget *parent = nullptr);

    // Follows the typing; empty while the typed date is incomplete or impossible.
    QDate DateValue() const { return m_date; }
    void setDateValue(QDate date);
    QString DateText() const;
    void setDateText(const QString &text);
    bool DateEmpty() const { return m_date.isNull(); }

    // Whether an incomplete date is completed when the focus leaves, or refused.
    bool AssumeDefault() const { return m_assumeDefault; }
    void setAssumeDefault(bool on) { m_assumeDefault = on; }
    bool AutoHideCalendar() const { return m_autoHide; }
    void setAutoHideCalendar(bool on) { m_autoHide = on; }
    QChar BaseChar() const { return m_blank; }
    void setBaseChar(QChar blank);
    bool Century() const { return m_century; }
    void setCentury(bool on);
    // Two-digit years above it belong to the century before; 0 turns that off.
    int OverCentury() const { return m_pivot; }
    void setOverCentury(int year) { m_pivot = year; }

    void completeTyped(); // as leaving does, where the form needs the date before that
    void ShowCalendar();

    QSize sizeHint() const override;
    QSize minimumSizeHint() const override;

signals:
    void OnDateError(); // not connected: a beep

protected:
    void openPopup() override { ShowCalendar(); }
    void entered() override;
    bool mayLeave() override;
    void left() override;
    void textWasChanged() override;
    void keyTyped(QChar key, QKeyEvent *event) override;

private:
    void showDate();

    QDate m_date;
    bool m_assumeDefault = true;
    bool m_autoHide = true;
    bool m_century = true;
    bool m_showing = false;
    QChar m_blank = u'_';
    int m_pivot = 0;
};
