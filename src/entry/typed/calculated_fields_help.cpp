/*
 * Shows a framed help text over its form, without a window of its own. toggle() sizes, centres and
 * shows it, or hides it if it is open. However it is hidden, hideEvent() emits hidden(), so the
 * form can take the focus back.
 */
#include "entry/typed/calculated_fields_help.h"

#include <QKeyEvent>
#include <QLabel>
#include <QToolButton>
#include <QVBoxLayout>

using namespace Qt::StringLiterals;

namespace {

const QString explanation =
    u"<h3>CRIANDO CAMPOS CALCULADOS:</h3>"
    "<p>As linhas são numeradas em sequência na coluna LINHA. Na coluna CÁLCULO de uma linha escreva"
    " os números das linhas que ela soma, cada um seguido do seu operador. Para a linha 2 ser a soma das"
    " linhas 3 a 6:</p>"
    "<table border='1' cellspacing='0' cellpadding='4'>"
    "<tr><th>DESCRIÇÃO</th><th>LINHA</th><th>CÁLCULO</th><th>JANEIRO</th></tr>"
    "<tr><td>RECEITA TRIBUTÁRIA</td><td>2</td><td><b>3+&nbsp; 4+&nbsp; 5+&nbsp; 6+</b></td>"
    "<td align='right'><b>100,00</b></td></tr>"
    "<tr><td>IPTU</td><td>3</td><td></td><td align='right'>40,00</td></tr>"
    "<tr><td>ISS</td><td>4</td><td></td><td align='right'>30,00</td></tr>"
    "<tr><td>ITBI</td><td>5</td><td></td><td align='right'>20,00</td></tr>"
    "<tr><td>IRRF</td><td>6</td><td></td><td align='right'>10,00</td></tr>"
    "</table>"
    "<p>O calculo será efetuado quando os valores forem digitados e o botão OK for pressionado.</p>"_s;

} // namespace

CalculatedFieldsHelp::CalculatedFieldsHelp(QWidget *form)
    : QFrame(form)
{
    auto *text = new QLabel(explanation);
    text->setWordWrap(true);
    auto *close = new QToolButton; // usable while lines are typed
    close->setText(u"&FECHAR"_s);
    connect(close, &QToolButton::clicked, this, &QWidget::hide);
    // Focus given to the frame goes to the button. Keys that the button does not use, such as
    // Escape, travel up to keyPressEvent() below.
    setFocusProxy(close);
    setFrameShape(Box);
    setAutoFillBackground(true);
    auto *layout = new QVBoxLayout(this);
    layout->addWidget(text);
    layout->addWidget(close, 0, Qt::AlignRight);
    // Without this the frame would appear together with its form.
    hide();
}

void CalculatedFieldsHelp::toggle()
{
    if (isVisible()) {
        hide();
        return;
    }
    // At most 560 wide, and never wider than the form. The text wraps, so the height can only be
    // asked for once the width is known.
    const int width = std::min(560, parentWidget()->width());
    resize(width, heightForWidth(width));
    // Relies on the new size. In a form 1000 wide, a frame of 560 lands at 499 - 279 = 220 from
    // the left.
    move(parentWidget()->rect().center() - rect().center());
    // The frame is in no layout of the form and overlaps its other widgets, so it has to be
    // brought to the front.
    raise();
    show();
    setFocus();
}

void CalculatedFieldsHelp::mousePressEvent(QMouseEvent * /*event*/)
{
    hide();
}

void CalculatedFieldsHelp::keyPressEvent(QKeyEvent *event)
{
    if (event->key() == Qt::Key_Escape)
        hide();
    else
        QFrame::keyPressEvent(event);
}

void CalculatedFieldsHelp::hideEvent(QHideEvent *event)
{
    QFrame::hideEvent(event);
    emit hidden();
}
