#pragma once

#include "annex/run/run_period.h"

#include <QWidget>

class QButtonGroup;
class QComboBox;
class QGroupBox;
class QLabel;
class TEvDateEdit;

// Where the user says which period a report is to cover. Most entities report by bimester and see only the
// list.
class PeriodPicker final : public QWidget
{
    Q_OBJECT
public:
    explicit PeriodPicker(QWidget *parent = nullptr);

    // The kinds among which the user may choose, with their captions; with a single one there is no choice.
    void offer(const std::vector<std::pair<RunPeriod::Kind, QString>> &kinds);
    void setIndex(int index); // of the list, from 0
    int index() const;
    void setLocked(bool locked);

    // The period in that exercise. Nothing when it is not complete: the user has been told, and the focus
    // stands where it is missing.
    std::optional<RunPeriod> chosen(int year);

signals:
    void changed();

private:
    void show(RunPeriod::Kind kind);
    void complain(const QString &message, QWidget *missing);
    std::optional<RunPeriod> chosenDates();

    RunPeriod::Kind m_kind = RunPeriod::Kind::Bimester;
    QGroupBox *GroupTipo;
    QButtonGroup *m_kinds;
    QLabel *m_caption;
    QComboBox *combomes;
    QWidget *m_dates;
    TEvDateEdit *DtIni;
    TEvDateEdit *DtFim;
};
