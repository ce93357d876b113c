#pragma once

#include "export/siconfi/period/period_workbook.h"
#include "platform/ui/form.h"

#include <QTimer>

class QComboBox;
class QLabel;
class QLineEdit;
class QPushButton;
class Tdm;

// Finds out what the Treasury's workbook of a period is, and lets the user run each annex that it has a sheet
// for. The annexes fill the workbook themselves.
class TFrmSiconfiPeriodo final : public Form
{
    Q_OBJECT
public:
    explicit TFrmSiconfiPeriodo(Tdm &dm, QWidget *parent = nullptr);

    void done(int result) override;

protected:
    void showEvent(QShowEvent *event) override;

private:
    struct AnnexButton
    {
        int annex;
        QPushButton *button;
    };

    void build();
    QWidget *annexPanel();
    QWidget *helpLink();
    QString path() const;
    void pickFile();
    void readSettings();
    void recognise();
    void offer(const std::optional<PeriodWorkbook> &workbook);
    void comparePowers(const PeriodWorkbook &workbook) const; // tells the user when they differ
    void run(const AnnexButton &chosen);

    Tdm &m_dm;
    std::optional<PeriodWorkbook> m_workbook;
    QTimer m_typing; // runs until the user pauses
    std::vector<AnnexButton> m_annexes;
    bool m_opened = false;

    QLineEdit *EdtLocalSiconfi;
    QComboBox *ComboPER;
    QComboBox *ComboREF;
    QLabel *PanelTIPO;
};
