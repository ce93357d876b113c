/*
 * Builds a framed panel with a question and two buttons, one for the report with the chamber's
 * data and one for that without. Both buttons call the same callback, with true or false, and the
 * panel itself keeps no answer. It is returned without a parent, so the caller has to place it in
 * a window or layout.
 */
#include "rgf/form/consolidation_choice.h"

#include "platform/ui/form_parts.h"

#include <QFrame>
#include <QGridLayout>
#include <QPushButton>

using namespace Qt::StringLiterals;

QWidget *consolidationChoice(const QString &withChamber, const QString &withoutChamber,
                             const std::function<void(bool consolidated)> &chosen)
{
    auto *box = named<QFrame>(u"pnlConsolidado"_s);
    box->setFrameShape(QFrame::StyledPanel);
    auto *layout = new QGridLayout(box);
    auto *question =
        new QLabel(u"O relatório está sendo executado pela PREFEITURA, escolha uma das opções abaixo:"_s);
    question->setWordWrap(true);
    layout->addWidget(question, 0, 0, 1, 2);
    layout->setColumnStretch(0, 1);
    const auto addChoice = [&](const QString &name, const QString &caption, const QString &text,
                               bool consolidated) {
        auto *button = named<QPushButton>(name, caption);
        // Otherwise Enter in a dialog could press one of the choices by accident.
        button->setAutoDefault(false);
        // The callback is copied into the handler, because the reference is gone by the time of a
        // click. With the box as context the connection ends when the box does.
        QObject::connect(button, &QPushButton::clicked, box,
                         [chosen, consolidated] { chosen(consolidated); });
        auto *label = new QLabel(text);
        label->setWordWrap(true);
        // Read before anything is added: the question fills row 0, so the first choice goes to row
        // 1 and the second to row 2.
        const int row = layout->rowCount();
        layout->addWidget(label, row, 0);
        layout->addWidget(button, row, 1);
    };
    addChoice(u"btnConsolidado"_s, withChamber,
              u"Emitir o relatório incluindo os dados da Entidade Câmara, assim Consolidando o relatório."_s,
              true);
    addChoice(u"btnPoder"_s, withoutChamber,
              u"Emitir o relatório excluindo os dados da Entidade Câmara, dessa maneira não serão "
              "incluidos os dados do Poder Legislativo"_s,
              false);
    return box;
}
