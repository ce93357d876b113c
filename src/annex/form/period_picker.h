#pragma once

#include "annex/run/run_period.h"

#include <QWidget>

class QButtonGroup;
class QComboBox;
class QGroupBox;
class QLabel;
class TEvDateEdit;

// The periods among which the user may choose in some states.
struct PeriodChoice
{
    struct Kind
    {
        RunPeriod::Kind kind;
        QString name;
        QString caption;
    };

    QStringList states;
    QString name;
    QString title;
    std::vector<Kind> kinds;
};

// Where the user says which period a report is to cover. Most entities report by bimester and see only the
// list.
class PeriodPicker final : public QWidget
{
    Q_OBJECT
public:
    explicit PeriodPicker(QWidget *parent = nullptr);

    void offer(const PeriodChoice &choice);
    void setIndex(int index); // of the list, from 0
    bool isLastBimester() const;
    void focusList();
    void lock(); // an export has chosen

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
