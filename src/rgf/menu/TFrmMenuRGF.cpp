/*
 * Sets up the menu of the RGF annexes and the choice of whether the town has more than 50 thousand
 * inhabitants. The base class gets the list of annexes, while the choice is kept in the ini of the
 * court's workbook. prepare() hands it on to the annex's form.
 */
#include "rgf/menu/TFrmMenuRGF.h"

#include "annex/form/AnnexForm.h"
#include "frame/config/installation.h"
#include "platform/ui/form_parts.h"

#include <QComboBox>
#include <QGroupBox>
#include <QVBoxLayout>

using namespace Qt::StringLiterals;

namespace {

// The form's name can't be worked out from the number: entry 06 opens TFrmRGF07.
std::vector<AnnexEntry> annexes()
{
    return {
        {u"01", u"Anexo I", u"Despesa com Pessoal", u"TFrmRGF01"},
        {u"02", u"Anexo II ", u"Dívida Consolidada", u"TFrmRGF02",
         NotApplicable{u"DEMONSTRATIVO DA DÍVIDA CONSOLIDADA LÍQUIDA",
                       u"RGF -  Anexo II (LRF, Art. 55, Inciso I, alínea \"b\")"}},
        {u"03", u"Anexo III", u"Garantias e Contragarantias de Valores", u"TFrmRGF03",
         NotApplicable{u"DEMONSTRATIVO DAS GARANTIAS E CONTRAGARANTIAS DE VALORES",
                       u"RGF - ANEXO III (LRF, art. 55, inciso I, alínea \"c\" e art. 40, § 1º)"}},
        {u"04", u"Anexo IV", u"Operações de Crédito", u"TFrmRGF04",
         NotApplicable{u"DEMONSTRATIVO DAS OPERAÇÕES DE CRÉDITO",
                       u"RGF - ANEXO IV (LRF, art. 55, inciso I, alínea \"d\" e inciso III alínea \"c\")"}},
        {u"05", u"Anexo V", u"Disponibilidade de Caixa e Restos a Pagar", u"TFrmRGF05_K4R7"},
        {u"06", u"Anexo VI", u"Demonstrativo Simplificado do Relatório de Gestão Fiscal", u"TFrmRGF07"},
    };
}

} // namespace

TFrmMenuRGF::TFrmMenuRGF(Tdm &dm, QWidget *parent)
    : AnnexMenu(dm,
                {.caption = u"RGF"_s,
                 .report = u"Relatório de Gestão Fiscal"_s,
                 .part = u"Parte IV"_s,
                 .workbookKey = u"TCEMA_P632"_s},
                annexes(), parent)
    , rz50(named<QComboBox>(u"rz50"_s))
{
    setObjectName(u"FrmMenuRGF"_s);
    addBesideWorkbook(populationBox());
}

QWidget *TFrmMenuRGF::populationBox()
{
    // The index is what gets stored and compared, so NÃO must stay at 0 and SIM at 1.
    rz50->addItems({u"NÃO"_s, u"SIM"_s});
    // Whatever isn't 1, a missing or unreadable entry included, shows NÃO.
    rz50->setCurrentIndex(courtWorkbookIni().read(u"PLANILHA"_s, u"TCEMA_HAB"_s).toInt() == 1 ? 1 : 0);
    // Qt emits activated only when the user chooses, so setting the index above writes nothing
    // back.
    connect(rz50, &QComboBox::activated, this, [](int index) {
        courtWorkbookIni().write(u"PLANILHA"_s, u"TCEMA_HAB"_s, QString::number(index));
    });

    auto *box = named<QGroupBox>(u"RzGroupBox1"_s, u" Acima de 50 mil habitantes "_s);
    auto *layout = new QVBoxLayout(box);
    // The layout makes the box the parent of rz50, which was created without one.
    layout->addWidget(rz50);
    return box;
}

void TFrmMenuRGF::prepare(AnnexForm &annex) const
{
    AnnexMenu::prepare(annex);
    annex.above50Thousand = rz50->currentIndex() == 1;
}
