#pragma once

#include "export/sigap/builders/sigap_annexes.h"

#include <QWidget>

class Choice;
class QComboBox;
class QPushButton;

// One of the two reports in the court's form: the period, a button for each annex, which tells whether the
// annex has run for that period, and the buttons for all of it.
class SigapPage final : public QWidget
{
    Q_OBJECT
public:
    enum Report { RREO, RGF };

    SigapPage(Report report, int year);

    Report report() const { return m_report; }
    QString reportName() const; // "RREO"
    RunPeriod period() const;
    int periodIndex() const;

    void setReady(std::size_t annex, bool ready);
    bool isReady(std::size_t annex) const { return m_ready[annex]; }
    const std::vector<SigapAnnex> &annexes() const;

signals:
    void periodChanged();
    void annexChosen(int annex);
    void filesWanted();
    void removalWanted();

private:
    void listPeriods();
    void offerAnnexes();

    Report m_report;
    int m_year;
    Choice *RbRef; // none for the RREO, which has bimesters alone
    QComboBox *m_periods;
    std::vector<QPushButton *> m_annexes;
    std::vector<bool> m_ready;
};
