#pragma once

#include "entry/parameters/ParameterForm.h"

class Choice;
class Tdm;

// What the courts of Rondônia and Piauí leave out of the personnel limits: the fund links of health
// programmes, and in Rondônia whether their revenue or their expense counts.
class ExcludedLinksForm final : public ParameterForm
{
    Q_OBJECT
public:
    // What the reports' link to this form says.
    static QString invitation(const QString &state);

    ExcludedLinksForm(Tdm &dm, const QString &state, QWidget *parent = nullptr);

private:
    bool hasChanges() const override;
    void store(OthersChanges others) override;
    QString labelOf(const QString &column) const override;
    RowTexts basis() const;

    Tdm &m_dm;
    Choice *RzDBRadioGroupRO;
    RowTexts m_stored;
    RowTexts m_shown; // a basis that was never chosen shows as automatic
};
