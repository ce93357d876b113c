#pragma once

#include "platform/ui/form.h"

class QComboBox;

// Asks for one of the periods.
class TFSelReferencia final : public Form
{
    Q_OBJECT
public:
    explicit TFSelReferencia(const QStringList &periods, QWidget *parent = nullptr);

    QString chosen() const;

private:
    QComboBox *cboRef;
};
