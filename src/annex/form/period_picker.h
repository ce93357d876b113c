#pragma once

#include "annex/run/period_kinds.h"

#include <QWidget>

class QButtonGroup;
class QComboBox;
class QGroupBox;
class QLabel;
class TEvDateEdit;

// Where the user says which period a report is to cover. Most entities have one kind of period and see only
// its list.
class PeriodPicker final : public QWidget
{
    Q_OBJECT
public:
    PeriodPicker(PeriodChoice choice, const QString &state, QWidget *parent = nullptr);

    void show(RunPeriod::Kind kind); // where it is offered
    void setIndex(int index);        // of the list, from 0
    RunPeriod::Kind shown() const { return kind().kind; }
    bool endsTheYear() const; // the period that is chosen
    void focusList();
    void lock(); // an export has chosen

    // The period in that exercise. Nothing when it is not complete: the user has been told, and the focus
    // stands where it is missing.
    std::optional<RunPeriod> chosen(int year);

signals:
    void changed();

private:
    const PeriodKind &kind() const { return m_choice.kinds[static_cast<std::size_t>(m_kind)]; }
    QComboBox *list() const; // of the kind that is shown
    void addLists(QLayout &layout);
    void addButtons();
    void showKind(int place);
    void complain(const QString &message, QWidget *missing);
    std::optional<RunPeriod> chosenDates();

    const PeriodChoice m_choice;
    int m_kind;
    QGroupBox *m_group;
    QButtonGroup *m_buttons;
    QLabel *m_prompt;
    QWidget *m_dates;
    TEvDateEdit *DtIni;
    TEvDateEdit *DtFim;
};
