/*
 * Remembers the amount on entry and, on leaving, formats the text again and marks the edit as
 * modified only if the amount differs.
 */
#include "controls/TEvNumEdit.h"

#include "controls/TFrmNumEdCalc.h"
#include "controls/number_text.h"

TEvNumEdit::TEvNumEdit(QWidget *parent)
    : NumericEdit(parent)
{
    setValue(0);
}

void TEvNumEdit::setValue(double value)
{
    showNumber(number_text::fixed(value, Decimals()));
}

void TEvNumEdit::ShowCalculator()
{
    TFrmNumEdCalc::showFor(*this);
}

void TEvNumEdit::entered()
{
    m_valueOnEntry = Value();
    NumericEdit::entered();
}

bool TEvNumEdit::mayLeave()
{
    showNumber(text());
    // Typing the same amount again therefore leaves it unmodified.
    setModified(Value() != m_valueOnEntry);
    return isValid();
}
