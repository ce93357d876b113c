/*
 * Edits the stored RCL totals in a grid with one row a year. The derived forms decide which
 * columns appear and what the explanation says. This class prepares the table for the exercise of
 * the report, opens it through edit(), builds the window around the grid and saves on OK.
 */
#include "entry/typed/rcl_editor.h"

#include "entry/datasets/rcl_totals.h"
#include "frame/data/BaseDados.h"
#include "platform/base/messages.h"
#include "platform/ui/form_parts.h"

#include <QLabel>
#include <QPushButton>
#include <QVBoxLayout>

using namespace Qt::StringLiterals;

RclEditor::RclEditor(Tdm &dm, const QString &explanation, const std::vector<GridColumn> &columns,
                     QWidget *parent)
    : TypingForm(u"Receita Corrente Líquida"_s, parent)
{
    const int exercise = dm.cdsCabRel().MEXER.toInt();
    // Comes before all use of the grid, because dataset() has a table to show only after edit().
    // The year is the key, so a row stands for one exercise.
    edit(std::make_unique<EditedDataset>(dm.store, rclTotals, prepareRclTotals(dm.store, exercise),
                                         EditedDataset::Rules{.key = u"ANO"_s, .titles = titlesOf(columns)}));
    Cursor years(dataset()->table());
    years.setOrder(u"ANO"_s);
    m_grid->setObjectName(u"gridpesquisa"_s);
    m_grid->setAccessibleName(windowTitle());
    // The form by bimester has 9 columns and keeps the normal font; the form by month has 14 and
    // gets 85 % of it.
    if (columns.size() > 12) {
        QFont small = m_grid->font();
        small.setPointSizeF(small.pointSizeF() * 0.85);
        m_grid->setFont(small);
    }
    m_grid->setTable(years, columns);
    // Starts on the exercise of the report. If that year has no row, the selection is left alone.
    if (years.locate(u"ANO"_s, {exercise}))
        m_grid->setCurrentRow(years.row());

    auto *notice = new QLabel(withLineBreaks(
        u"ATENÇÃO: O preenchimento dessa tabela é obrigatório sempre que a Entidade for do LEGISLATIVO \r"
        "                  ou para o EXECUTIVO que não tenha os dados do ano anterior."_s));

    auto *BtnIOK = named<QPushButton>(u"BtnIOK"_s, u"&OK"_s);
    BtnIOK->setDefault(true);
    auto *BtnCancel = named<QPushButton>(u"BtnCancel"_s, u"&Fechar"_s);
    setCancelButton(BtnCancel);
    connect(BtnIOK, &QPushButton::clicked, this, &RclEditor::BtnIOKClick);
    connect(BtnCancel, &QPushButton::clicked, this, &QWidget::close);

    auto *buttons = new QHBoxLayout;
    buttons->addStretch();
    buttons->addWidget(BtnIOK);
    buttons->addWidget(BtnCancel);
    auto *layout = new QVBoxLayout(this);
    layout->addWidget(heading(u"Parâmetros Necessários Para Calculo dos anexos"_s));
    layout->addWidget(notice);
    layout->addWidget(new QLabel(withLineBreaks(explanation)));
    layout->addWidget(m_grid, 1);
    layout->addLayout(buttons);

    // Measured only after setTable() has created the columns. If the grid takes the widths as
    // given, the bimester form adds up to 36 + 200 + 7 × 80 = 796 and opens 846 wide.
    int width = 0;
    for (int column = 0; column < m_grid->model()->columnCount(); ++column)
        width += m_grid->columnWidth(column);
    resize(width + 50, 420);
    m_grid->setFocus();
}

void RclEditor::BtnIOKClick()
{
    // Only a successful save is announced, and the window stays open for more typing.
    if (save())
        messages().ask({.text = u"Valores da RCL salvos com Sucesso!"_s});
}
