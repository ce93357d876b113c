/*
 * Declares the edit for amounts that belong to no row: it takes its value from code, typing or the
 * calculator, not from a data source.
 */
#pragma once

#include "controls/numeric_edit.h"

// The program's edit for an amount.
class TEvNumEdit : public NumericEdit
{
    Q_OBJECT
    Q_PROPERTY(double Value READ Value WRITE setValue)

public:
    explicit TEvNumEdit(QWidget *parent = nullptr);

    void setValue(double value);
    void ShowCalculator();

protected:
    void openPopup() override { ShowCalculator(); }
    void entered() override;
    bool mayLeave() override;

private:
    double m_valueOnEntry = 0;
};
