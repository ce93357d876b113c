#pragma once

#include "entry/form/EntryForm.h"

class QCheckBox;
class QLineEdit;
class QPushButton;
class Tdm;

// Who signs the reports, and whether signatures are printed at all.
class TfrmParamentros final : public EntryForm
{
    Q_OBJECT
public:
    explicit TfrmParamentros(Tdm &dm, QWidget *parent = nullptr);

protected:
    void keyPressEvent(QKeyEvent *event) override;

private:
    bool hasChanges() const override { return texts() != m_shown; }
    void store(OthersChanges others) override;
    QString labelOf(const QString &column) const override;

    void showRow(const RowTexts &stored);
    RowTexts texts() const;

    Tdm &m_dm;
    std::vector<QLineEdit *> m_edits; // as the table of fields has them
    QCheckBox *ASSINAR577;
    QPushButton *btncancel;
    RowTexts m_stored;
    RowTexts m_shown;
};
