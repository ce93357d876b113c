/*
 * Edits the names, posts and CPF numbers of three signatories and the choice to print signatures,
 * all kept in one row. The table of fields gives the columns, labels and lengths, and the edits
 * follow its order. showRow fills the form and records both the stored row and what the controls
 * show; store writes the row and passes the result through showRow again. The form stays open
 * after saving.
 */
#include "entry/options/TfrmParamentros.h"

#include "frame/data/BaseDados.h"
#include "platform/ui/form_parts.h"

#include <QCheckBox>
#include <QDialogButtonBox>
#include <QGridLayout>
#include <QKeyEvent>
#include <QLabel>
#include <QLineEdit>
#include <QPushButton>

using namespace Qt::StringLiterals;

namespace {

// The size is the usual limit on typed characters. A size below 80 also makes the edit narrow and
// marks the last field of a signatory.
struct Signatory
{
    QStringView column;
    QStringView label;
    int size;
};

// Keep each signatory's three fields together with the short one last, because the layout puts a
// gap after it. The third CPF is in column CPF13, not CPF3.
constexpr Signatory fields[] = {
    {u"NOME1", u"Nome da Primeira Assinatura:", 80}, {u"CARGO1", u"Nome do Primeiro Cargo:", 80},
    {u"CPF1", u"CPF do Primeiro Cargo:", 14},        {u"NOME2", u"Nome da Segunda Assinatura:", 80},
    {u"CARGO2", u"Nome do Segundo Cargo:", 80},      {u"CPF2", u"CPF do Segundo Cargo:", 14},
    {u"NOME3", u"Nome da Terceira Assinatura:", 80}, {u"CARGO3", u"Nome do Terceiro Cargo:", 80},
    {u"CPF13", u"CPF do Terceiro Cargo:", 14},
};

constexpr auto printsSignatures = "ASSINAR577"_L1;

RowAddress signatures()
{
    return {u"PARAMRELATORIO"_s, {{u"ID"_s, 1}}};
}

} // namespace

TfrmParamentros::TfrmParamentros(Tdm &dm, QWidget *parent)
    : EntryForm(u"Cadastro de Parametros"_s, parent)
    , m_dm(dm)
    , ASSINAR577(new QCheckBox(u"Marque esse Opção para Mostrar Assinaturas nos Demonstrativos."_s))
{
    setObjectName(u"frmParamentros"_s);
    auto *layout = new QGridLayout(this);
    layout->setColumnMinimumWidth(1, fontMetrics().averageCharWidth() * 60);
    layout->addWidget(heading(u"Cadastro de Nomes e Cargos,  para o Módulo ."_s), 0, 0, 1, 2);
    // Row 0 is the heading. Each signatory takes three rows and a gap: 1 to 3 and 4, then 5 to 7
    // and 8, then 9 to 11 and 12. That leaves row 13 for the check box and 14 for the buttons.
    int line = 1;
    for (const Signatory &field : fields) {
        auto *edit = named<QLineEdit>(field.column.toString());
        auto *label = new QLabel(field.label.toString());
        label->setBuddy(edit);
        layout->addWidget(label, line, 0);
        if (field.size < 80)
            edit->setMaximumWidth(fontMetrics().averageCharWidth() * 22);
        layout->addWidget(edit, line++, 1);
        if (field.size < 80) // ends a signatory
            layout->setRowMinimumHeight(line++, 8);
        m_edits.push_back(edit);
    }
    ASSINAR577->setObjectName(printsSignatures);
    layout->addWidget(ASSINAR577, line++, 0, 1, 2);

    auto *buttons = new QDialogButtonBox;
    QPushButton *btnok = buttons->addButton(u"Ok"_s, QDialogButtonBox::AcceptRole);
    btncancel = buttons->addButton(u"Cancela"_s, QDialogButtonBox::RejectRole);
    btnok->setObjectName(u"btnok"_s);
    btnok->setDefault(true);
    btncancel->setObjectName(u"btncancel"_s);
    setCancelButton(btncancel);
    connect(btnok, &QPushButton::clicked, this, &TfrmParamentros::save);
    connect(btncancel, &QPushButton::clicked, this, &TfrmParamentros::reject);
    layout->addWidget(buttons, line, 0, 1, 2);

    QStringList columns = {printsSignatures};
    for (const Signatory &field : fields)
        columns << field.column.toString();
    // Needs all the edits and the check box to exist, as it fills them and then reads them back.
    showRow(readRow(dm.Conexao(), signatures(), columns));
    m_edits.front()->selectAll(); // as after Tab: typing replaces
}

// From one field to the next, as accountants type.
void TfrmParamentros::keyPressEvent(QKeyEvent *event)
{
    // Enter would otherwise press the default button and save after the first field. Outside the
    // line edits it keeps its usual effect.
    const bool enter = event->key() == Qt::Key_Return || event->key() == Qt::Key_Enter;
    if (enter && qobject_cast<QLineEdit *>(focusWidget()))
        focusNextChild();
    else
        EntryForm::keyPressEvent(event);
}

void TfrmParamentros::showRow(const RowTexts &stored)
{
    m_stored = stored;
    for (std::size_t i = 0; i < m_edits.size(); ++i) {
        const QString &text = m_stored[fields[i].column.toString()];
        // The limit has to be set before the text, since a line edit cuts what exceeds it. A
        // stored CPF of 18 characters raises the limit from 14 to 18 and stays whole.
        m_edits[i]->setMaxLength(std::max(fields[i].size, static_cast<int>(text.size())));
        m_edits[i]->setText(text);
        m_edits[i]->setCursorPosition(0);
    }
    ASSINAR577->setChecked(m_stored[printsSignatures] == "S"_L1);
    // Read back from the controls, so an empty ASSINAR577, which shows as N, does not count as a
    // change.
    m_shown = texts();
}

RowTexts TfrmParamentros::texts() const
{
    RowTexts result = {{printsSignatures, ASSINAR577->isChecked() ? u"S"_s : u"N"_s}};
    for (std::size_t i = 0; i < m_edits.size(); ++i)
        result[fields[i].column.toString()] = m_edits[i]->text();
    return result;
}

void TfrmParamentros::store(OthersChanges others)
{
    // Later changes are compared with the row that writeRow returns, not with the one first read.
    showRow(writeRow(m_dm.Conexao(), signatures(), m_stored, texts(), others));
    btncancel->setText(u"Fechar"_s);
}

QString TfrmParamentros::labelOf(const QString &column) const
{
    const auto *found = std::find_if(std::begin(fields), std::end(fields),
                                     [&column](const Signatory &field) { return field.column == column; });
    // The check box is the one column outside the table of fields, so its own text serves as
    // label.
    return found == std::end(fields) ? ASSINAR577->text() : found->label.toString();
}
