/*
 * Dialog that lets the user pick any period and prints the article 42 statement for it. The
 * constructor wires the buttons; print() then goes from the period to the entity, its letterhead,
 * the figures and finally the report, and stops at the first of these that yields nothing. The
 * figures are computed under a wait window that can be cancelled, on a connection opened for that
 * run alone. Errors of the whole path end in the handlers of print().
 */
#include "rgf/article42/form/TfrmRelArt42.h"

#include "annex/form/period_picker.h"
#include "frame/data/TrataErroBanco.h"
#include "frame/dialogs/TfrmAguardeVista.h"
#include "frame/dialogs/message_routines.h"
#include "frame/printing/printing.h"
#include "platform/ui/form_parts.h"
#include "rgf/article42/article42_report.h"

#include <QDialogButtonBox>
#include <QPushButton>
#include <QVBoxLayout>

using namespace Qt::StringLiterals;

namespace {

PeriodChoice anyDays()
{
    // Offers the free period as the only kind, with this form's own text for a missing choice.
    PeriodKind days = freePeriods();
    days.missing = u"Especifique o Bimestre!"_s;
    return {.kinds = {days}};
}

} // namespace

TfrmRelArt42::TfrmRelArt42(Tdm &dm, QWidget *parent)
    : TForm(u"Artigo 42 da LRF"_s, parent)
    , m_dm(dm)
    , m_period(new PeriodPicker(anyDays(), {}))
{
    setObjectName(u"frmRelArt42"_s);
    auto *printButton = named<QPushButton>(u"BtnImprimir"_s, u"&Imprimir"_s);
    printButton->setDefault(true);
    auto *buttons = new QDialogButtonBox;
    buttons->addButton(printButton, QDialogButtonBox::ActionRole);
    auto *close = buttons->addButton(u"&Fechar"_s, QDialogButtonBox::RejectRole);
    close->setObjectName(u"btncancel"_s);
    setCancelButton(close);
    connect(printButton, &QPushButton::clicked, this, &TfrmRelArt42::print);
    connect(close, &QPushButton::clicked, this, &TfrmRelArt42::reject);

    auto *layout = new QVBoxLayout(this);
    layout->addWidget(m_period);
    layout->addWidget(buttons);
    // The window keeps to the size its contents ask for and can't be resized by the user.
    layout->setSizeConstraint(QLayout::SetFixedSize);
}

void TfrmRelArt42::print()
{
    try {
        const int exercise = m_dm.cdsCabRel().MEXER.toInt();
        const auto period = m_period->chosen(exercise);
        if (!period)
            return;
        const auto entity = article42Entity(m_dm.Conexao(), m_dm.ENTIDADE_SELECIONADA);
        if (!entity) {
            MensagemOK(u"Nenhuma Entidade cadastrada tem o CNPJ desta instalação!\rVerifique o CNPJ em "
                       "Informações da Entidade, no Módulo Contas."_s,
                       Icon::Warning);
            return;
        }
        // The letterhead belongs to the entity that article42Entity found, which need not be the
        // one selected in the main window.
        const Cabecalho header = m_dm.headerOf(QString::number(entity->code));
        const Article42Input input{.entity = entity->code,
                                   .isExecutive = entity->isExecutive,
                                   .exercise = exercise,
                                   .period = {period->first, period->last}};
        // Declared before the wait window, whose cancel handler holds a reference to it, so that
        // the connection outlives the window.
        Connection year(Tdm::workingYearAddress()); // for the computation's own thread
        TfrmAguardeVista wait(u"Aguarde...\rCalculando Relatório"_s, this);
        wait.setCancellable([&year] { year.cancel(); });
        const Article42 figures = wait.run([&](Progress &) { return Article42(year, input); });
        const QByteArray logo = m_dm.Conexao().value(u"SELECT FIRST 1 LOGO FROM LOGO"_s).toByteArray();
        ImprimeRelatorio(article42Report(figures, input, header, logo));
    } catch (const Abort &) {
        // An abort ends the printing quietly; the handler below would show it as an error.
        return;
    } catch (const std::exception &error) {
        TrataErroBanco(QString::fromUtf8(error.what()));
    }
}
