#pragma once

#include "entry/form/EntryForm.h"

class QCheckBox;
class Tdm;

// The yes/no choices that change how the reports and their exports treat the entity's data.
class TFrmParamEdu final : public EntryForm
{
    Q_OBJECT
public:
    explicit TFrmParamEdu(Tdm &dm, QWidget *parent = nullptr);

private:
    bool hasChanges() const override { return texts() != m_shown; }
    void store(OthersChanges others) override;
    QString labelOf(const QString &column) const override;
    RowTexts texts() const;

    Tdm &m_dm;
    std::vector<QCheckBox *> m_boxes; // as the table of options has them
    RowTexts m_stored;
    RowTexts m_shown; // a choice that was never made shows as no
};
