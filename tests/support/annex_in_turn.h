#pragma once

#include "annex/form/AnnexForm.h"
#include "frame/navigation/form_registry.h"

#include <QComboBox>

// Prints an annex of the RREO for the last bimester, or for the year, as an export driver does: locked, and
// with what is stored. The program's forms are registered.
inline QString printInTurn(int annex)
{
    const QString number = QStringLiteral("%1").arg(annex, 2, 10, QLatin1Char('0'));
    const std::unique_ptr<QDialog> dialog(formFactory(QStringLiteral("TFrmRREO") + number, number)(nullptr));
    auto &form = static_cast<AnnexForm &>(*dialog);
    form.Tag = 1;
    form.FecharForm = true;
    auto *periods = form.findChild<QComboBox *>(QStringLiteral("combomes"));
    periods->setCurrentIndex(periods->count() - 1);
    form.exec();
    return form.pdfPath();
}
