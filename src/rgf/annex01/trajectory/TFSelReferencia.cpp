/*
 * Shows a modal list of period names and hands back the one picked; the caller supplies the names
 * and reads chosen() once the dialog was accepted.
 */
#include "rgf/annex01/trajectory/TFSelReferencia.h"

#include "platform/ui/form_parts.h"

#include <QComboBox>
#include <QDialogButtonBox>
#include <QPushButton>
#include <QVBoxLayout>

using namespace Qt::StringLiterals;

TFSelReferencia::TFSelReferencia(const QStringList &periods, QWidget *parent)
    : Form(u"Selecione a Referência"_s, parent)
    , cboRef(named<QComboBox>(u"cboRef"_s))
{
    setObjectName(u"FSelReferencia"_s);
    cboRef->addItems(periods);
    auto *label = new QLabel(u"Selecione a &Referência:"_s);
    label->setBuddy(cboRef);
    auto *buttons = new QDialogButtonBox;
    buttons->addButton(u"&Selecionar"_s, QDialogButtonBox::AcceptRole)->setDefault(true);
    setCancelButton(buttons->addButton(u"&Cancelar"_s, QDialogButtonBox::RejectRole));
    connect(buttons, &QDialogButtonBox::accepted, this, &QDialog::accept);
    connect(buttons, &QDialogButtonBox::rejected, this, &QDialog::reject);
    setMinimumWidth(280); // for the title
    auto *layout = new QVBoxLayout(this);
    layout->addWidget(label);
    layout->addWidget(cboRef);
    layout->addWidget(buttons);
}

// Cancelling does not clear the selection, so this text alone doesn't tell whether the user
// confirmed. The dialog's result has to be checked first, as insertRow does.
QString TFSelReferencia::chosen() const
{
    return cboRef->currentText();
}
