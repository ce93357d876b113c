/*
 * Offers to choose a chamber and remembers whether the user wants to see the offer again. The
 * select button only emits accepted, and the receiver has to call release afterwards; the cancel
 * button calls release itself. The check box starts from the stored setting, and release is where
 * a changed wish is written back.
 */
#include "frame/main_window/chamber_offer.h"

#include "frame/config/installation.h"
#include "platform/base/errors.h"
#include "platform/base/messages.h"
#include "platform/ui/form_parts.h"

#include <QCheckBox>
#include <QLabel>
#include <QPushButton>
#include <QVBoxLayout>

using namespace Qt::StringLiterals;

ChamberOffer::ChamberOffer(QWidget *parent)
    : QFrame(parent)
    , rzChMess(named<QCheckBox>(u"rzChMess"_s, u"Não Exibir esta opção novamente"_s))
{
    setObjectName(u"pnlEmpresa"_s);
    setAutoFillBackground(true);
    setBackgroundRole(QPalette::ToolTipBase);
    setForegroundRole(QPalette::ToolTipText);

    auto *Label1 = new QLabel(
        u"Caso exista movimentação para entidades do tipo Câmara onde foi usada a mesma base de dados \n"
        "de outras entidades como Prefeitura, selecione a Entidade correspondente à Câmara para \n"
        "Emitir os Relatórios da RGF de maneira distinta. Deseja Selecionar a Entidade Câmara?"_s);
    auto *BitEmpresa = named<QPushButton>(u"BitEmpresa"_s, u"Selecionar"_s);
    auto *BitCancelar = named<QPushButton>(u"BitCancelar"_s, u"Cancelar"_s);
    rzChMess->setChecked(isUnwanted());
    connect(BitEmpresa, &QPushButton::clicked, this, &ChamberOffer::accepted);
    connect(BitCancelar, &QPushButton::clicked, this, &ChamberOffer::release);

    auto *answers = new QHBoxLayout;
    answers->addWidget(BitEmpresa);
    answers->addWidget(BitCancelar);
    answers->addWidget(rzChMess);
    answers->addStretch();
    auto *layout = new QVBoxLayout(this);
    layout->addWidget(Label1);
    layout->addLayout(answers);
}

bool ChamberOffer::isUnwanted()
{
    // Just the text "1" means unwanted; any other, an empty one included, lets the offer appear.
    return stnIni().read(u"STN"_s, u"CAMARA"_s) == "1"_L1;
}

void ChamberOffer::release()
{
    // Release may be called repeatedly: once the offer is hidden, nothing more is compared or
    // stored.
    if (isHidden())
        return;
    hide();
    if (rzChMess->isChecked() == isUnwanted())
        return;
    try {
        // An unticked box stores an empty text, which isUnwanted reads as still wanted.
        stnIni().write(u"STN"_s, u"CAMARA"_s, rzChMess->isChecked() ? u"1"_s : QString());
    } catch (const Error &error) {
        // Whoever released the offer was on the way to something else.
        messages().ask({.text = error.message(), .icon = Icon::Warning});
    }
}
