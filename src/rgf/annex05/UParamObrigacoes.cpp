/*
 * Lets the user choose a chart of accounts and edit which accounts count as financial obligations
 * under it. Each row of m_charts is one chart, with its accounts as a table inside the field
 * contas, and Ativo marks the chart in use. The radio buttons move that mark and the grid then
 * shows the accounts of the marked row. Closing the form saves whatever has changed in either
 * level of tables.
 */
#include "rgf/annex05/UParamObrigacoes.h"

#include "entry/form/row_buttons.h"
#include "frame/data/BaseDados.h"
#include "platform/ui/choice.h"
#include "platform/ui/form_parts.h"
#include "platform/ui/grid.h"
#include "rgf/annex05/obligation_filters.h"

#include <QHBoxLayout>
#include <QHeaderView>
#include <QPushButton>

using namespace Qt::StringLiterals;

TFrmParamObrigacoes::TFrmParamObrigacoes(Tdm &dm, QWidget *parent)
    : EntryForm(u"Portaria 249"_s, parent)
    , m_dm(dm)
    , RadioGroup1(new Choice(u"RadioGroup1"_s, u"Tipo Plano"_s, {u"Plano PCASP"_s, u"Plano SIAFI"_s}))
    , m_grid(new Grid)
{
    const QString UF = dm.cdsCabRel().EST.toUpper();
    const std::optional<Table> stored = dm.store.LOAD_XML_DB(obligationFilters, obligationFilterFields());
    // Nothing stored, or an empty table, gives the defaults for the state. They are accepted at
    // once, so that merely opening the form does not count as a change.
    m_charts = stored && !stored->isEmpty() ? *stored : defaultObligationFilters(UF);
    m_charts.acceptChanges();

    RadioGroup1->setVisible(!prescribesChart(UF));
    RadioGroup1->setIndex(m_charts.text(rowInUse(), u"tipoplano") == siafiChart ? 1 : 0);
    // A button's clicked signal comes from the user and not from setIndex, so the grid is filled
    // by the direct call of showChart below.
    for (QAbstractButton *button : RadioGroup1->findChildren<QAbstractButton *>())
        connect(button, &QAbstractButton::clicked, this, &TFrmParamObrigacoes::showChart);
    m_grid->setAccessibleName(u"Contas"_s);
    m_grid->horizontalHeader()->setStretchLastSection(true);
    showChart();

    auto *close = named<QPushButton>(u"btnFechar"_s, u"&Fechar"_s);
    setCancelButton(close);
    connect(close, &QPushButton::clicked, this, &TFrmParamObrigacoes::reject);
    const auto addAccount = [this] {
        // Appends to the table that accounts() returns, which works only because such a copy
        // shares its rows with the one in m_charts.
        m_grid->setCurrentRow(accounts().append({{u"TIPO", countsAccount}, {u"CONTA", QString()}}));
    };
    QHBoxLayout *buttons = rowButtons(*m_grid, u"&Incluir"_s, addAccount, [this] { return accounts(); });
    buttons->addWidget(close);

    auto *layout = new QVBoxLayout(this);
    layout->addWidget(heading(u"Filtros das Obrigações Financeiras"_s));
    layout->addWidget(RadioGroup1);
    layout->addWidget(m_grid, 1);
    layout->addLayout(buttons);
    m_grid->setFocus();
}

// Falls back on the first chart when none is marked, so m_charts must have at least one row.
int TFrmParamObrigacoes::rowInUse() const
{
    const std::vector<int> rows = m_charts.rows();
    const auto inUse =
        std::ranges::find_if(rows, [this](int row) { return m_charts.text(row, u"Ativo") == "S"_L1; });
    return inUse == rows.end() ? rows.front() : *inUse;
}

Table TFrmParamObrigacoes::accounts() const
{
    return m_charts.value(rowInUse(), u"contas").value<Table>();
}

void TFrmParamObrigacoes::showChart()
{
    const QString chosen = RadioGroup1->index() == 1 ? siafiChart : pcaspChart;
    for (const int row : m_charts.rows()) {
        const QString Ativo = m_charts.text(row, u"tipoplano") == chosen ? u"S"_s : u"N"_s;
        // Writes only where the mark differs, since an equal value written again could make the
        // row count as changed and cause a needless save.
        if (m_charts.text(row, u"Ativo") != Ativo)
            m_charts.set(row, u"Ativo", Ativo);
    }
    m_grid->setTable(
        Cursor(accounts()),
        {{.field = u"TIPO"_s, .width = 110, .editable = true, .choices = {countsAccount, leavesAccountOut}},
         {.field = u"CONTA"_s, .width = 180, .editable = true}});
}

// Closing keeps what was typed; only where that fails is the user asked what to do.
void TFrmParamObrigacoes::reject()
{
    // An entry that the grid doesn't accept keeps the form open, and nothing is saved.
    if (!post())
        return;
    if (hasChanges())
        save();
    EntryForm::reject();
}

bool TFrmParamObrigacoes::post()
{
    return m_grid->post();
}

// A changed account marks a row of the inner table and not the row of its chart, so both levels
// are asked.
bool TFrmParamObrigacoes::hasChanges() const
{
    return !m_charts.changedRows().empty() || std::ranges::any_of(m_charts.rows(), [this](int row) {
        return !m_charts.value(row, u"contas").value<Table>().changedRows().empty();
    });
}

void TFrmParamObrigacoes::store(OthersChanges /*others*/)
{
    m_dm.store.SAVE_XML_DB(m_charts, obligationFilters);
    // Both levels are accepted, and only after saving; if the inner tables were left out,
    // hasChanges() would stay true after an account was edited.
    m_charts.acceptChanges();
    for (const int row : m_charts.rows())
        m_charts.value(row, u"contas").value<Table>().acceptChanges();
}
