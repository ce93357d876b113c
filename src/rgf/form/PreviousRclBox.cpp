/*
 * Group box for typing the RCL of the exercise before. The constructor loads the stored amount
 * only where EST is "RO"; elsewhere the box is hidden and starts from 0. store() writes only an
 * amount that differs from m_stored.
 */
#include "rgf/form/PreviousRclBox.h"

#include "controls/TEvNumEdit.h"
#include "platform/ui/form_parts.h"
#include "rgf/limits/period_rcl.h"

#include <QHBoxLayout>

using namespace Qt::StringLiterals;

PreviousRclBox::PreviousRclBox(Tdm &dm)
    : m_dm(dm)
    , m_exercise(dm.cdsCabRel().MEXER.toInt())
    , edRCL(named<TEvNumEdit>(u"edRCL"_s))
{
    setObjectName(u"grpRCL"_s);
    setTitle(u"Valor Total da RCL em %1"_s.arg(m_exercise - 1));
    edRCL->setAccessibleName(title());
    edRCL->setToolTip(u"Se Deixar Zero (0) o Sistema ira Cálcular"_s);
    (new QHBoxLayout(this))->addWidget(edRCL);

    const bool typed = dm.cdsCabRel().EST == "RO"_L1;
    if (typed)
        m_stored = typedPreviousRcl(dm, m_exercise);
    edRCL->setValue(m_stored);
    setVisible(typed);
}

void PreviousRclBox::store()
{
    const double typed = edRCL->Value();
    if (typed == m_stored)
        return;
    storeTypedPreviousRcl(m_dm, m_exercise, typed);
    // Remembered, so that calling store() again without a further change writes nothing.
    m_stored = typed;
}
