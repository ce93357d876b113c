/*
 * Builds a dialog in which one or more stored tables are edited, each in a grid of its own, and
 * one button saves them all. The constructor turns every ParameterTable into a page through
 * build(), which pairs a grid with its EditedDataset in m_pages. Confirming, asking for changes
 * and storing then run over those pairs. A table that brings a newRow function also gets buttons
 * that add and remove rows.
 */
#include "entry/parameters/ParameterForm.h"

#include "entry/form/row_buttons.h"
#include "platform/ui/form_parts.h"
#include "platform/ui/grid.h"

#include <QHeaderView>
#include <QPushButton>
#include <QTabWidget>
#include <QVBoxLayout>

using namespace Qt::StringLiterals;

namespace {

// The row with the same values there, so that no list names anything twice.
std::optional<int> sameRow(const Table &table, const QStringList &columns, const QVariantMap &values)
{
    // Both sides are compared as text, so the type in which a value arrives does not matter. A
    // column that the values lack reads as empty text and matches only an empty cell. The first
    // row that agrees in all columns wins.
    for (const int row : table.rows()) {
        if (std::ranges::all_of(columns, [&](const QString &column) {
                return table.text(row, column) == values.value(column).toString();
            }))
            return row;
    }
    return std::nullopt;
}

int addRow(Table table, const QVariantMap &values)
{
    // Starts with one invalid QVariant a field, so columns that the values do not name stay unset.
    // Each key must name a field of the table, because it picks the slot to fill.
    std::vector<QVariant> row(table.fields().size());
    for (const auto &[column, value] : values.asKeyValueRange()) {
        const auto index = static_cast<std::size_t>(table.column(column));
        row[index] = toFieldType(value, table.fields()[index]);
    }
    return table.appendRow(std::move(row));
}

// As much of the table as fits on a small screen, and room for more rows where they can be added. What tells
// the rows apart stays in view while a wide table scrolls.
void showMuch(Grid &grid, bool grows)
{
    constexpr int mostWidth = 940;
    constexpr int mostRows = 21;
    int width = 40;
    for (int column = 0; column < grid.model()->columnCount(); ++column)
        width += grid.columnWidth(column);
    if (width > mostWidth)
        grid.freezeColumns(1);
    // A fixed table of 3 rows asks for the height of 3 + 2 = 5 sections. One that can grow gets at
    // least 8 rows, so 10 sections. With 30 rows both stop at 21, so 23 sections, and scroll.
    const int rows = std::clamp(grid.model()->rowCount(), grows ? 8 : 1, mostRows);
    const int height =
        (rows + 2) * grid.verticalHeader()->defaultSectionSize(); // with titles and a scroll bar
    grid.setMinimumSize(std::min(width, mostWidth), height);
    // Only a table that can neither grow nor scroll is held to its height; the others may take the
    // space of a larger window.
    if (!grows && rows < mostRows)
        grid.setMaximumHeight(height);
}

} // namespace

ParameterForm::ParameterForm(const QString &title, const QString &explanation, StoredDatasets &store,
                             const std::vector<ParameterTable> &tables, QWidget *parent)
    : EntryForm(title, parent)
    , m_parts(new QVBoxLayout)
{
    auto *text = new QLabel(explanation);
    text->setWordWrap(true);
    text->setVisible(!explanation.isEmpty());

    // A single table stands alone; a row of tabs appears only where there is something to choose
    // between.
    if (tables.size() == 1) {
        m_parts->addWidget(build(store, tables.front()));
    } else {
        auto *pages = new QTabWidget;
        for (const ParameterTable &table : tables)
            pages->addTab(build(store, table), table.title);
        m_parts->addWidget(pages);
    }

    auto *confirm = named<QPushButton>(u"btnConfirmar"_s, u"&Confirmar"_s);
    confirm->setDefault(true);
    auto *close = named<QPushButton>(u"btnFechar"_s, u"&Fechar"_s);
    setCancelButton(close);
    // The dialog closes only when save() succeeds. Otherwise it stays open with what was typed.
    connect(confirm, &QPushButton::clicked, this, [this] {
        if (save())
            accept();
    });
    connect(close, &QPushButton::clicked, this, &ParameterForm::reject);
    auto *buttons = new QHBoxLayout;
    buttons->addStretch();
    buttons->addWidget(confirm);
    buttons->addWidget(close);

    auto *layout = new QVBoxLayout(this);
    layout->addWidget(heading(title));
    layout->addWidget(text);
    layout->addLayout(m_parts, 1);
    layout->addLayout(buttons);
    // At least one table is required, since front() of an empty vector is undefined.
    m_pages.front().grid->setFocus();
}

void ParameterForm::addPart(QWidget *part)
{
    // m_parts already sits in the dialog's layout above the buttons, so a derived constructor can
    // still add its widget after this class has finished building.
    m_parts->addWidget(part);
}

QWidget *ParameterForm::build(StoredDatasets &store, const ParameterTable &table)
{
    EditedDataset::Rules rules = table.rules;
    for (const GridColumn &column : table.columns)
        rules.titles.insert(column.field, column.title);
    // Must exist before the grid and the row buttons, which both work on its table.
    auto dataset = std::make_unique<EditedDataset>(store, table.name, table.stored, rules);

    auto *grid = new Grid;
    grid->setAccessibleName(table.title.isEmpty() ? windowTitle() : table.title);
    Cursor rows(dataset->table());
    rows.setFilter(table.filter);
    grid->setTable(rows, table.columns);
    grid->horizontalHeader()->setStretchLastSection(true);
    showMuch(*grid, static_cast<bool>(table.newRow));

    auto *page = new QWidget;
    auto *layout = new QVBoxLayout(page);
    if (table.title.isEmpty())
        layout->setContentsMargins({});
    layout->addWidget(grid);
    if (table.newRow) {
        // Everything is captured by value, because the button is clicked long after the
        // ParameterTable passed to the constructor is gone. The columns to compare come as one
        // text: "A;B" stands for the two columns A and B.
        const auto addRowOnce = [grid, lines = dataset->table(),
                                 columns =
                                     (table.alike.isEmpty() ? table.rules.key : table.alike).split(u';'),
                                 newRow = table.newRow] {
            const QVariantMap values = newRow();
            if (values.isEmpty())
                return;
            // Choosing something that is already listed moves to its row instead of adding a
            // second one.
            const std::optional<int> known = sameRow(lines, columns, values);
            grid->setCurrentRow(known ? *known : addRow(lines, values));
        };
        layout->addLayout(rowButtons(
            *grid, u"&Incluir..."_s, addRowOnce, [lines = dataset->table()] { return lines; },
            table.mayRemove));
    }
    // The dataset is moved last, after its final use above. From here on m_pages owns it, while
    // the grid belongs to its page.
    m_pages.push_back({grid, std::move(dataset)});
    return page;
}

bool ParameterForm::post()
{
    // Stops at the first grid that refuses its value, so the grids after it are not asked.
    return std::ranges::all_of(m_pages, [](const Page &page) { return page.grid->post(); });
}

bool ParameterForm::hasChanges() const
{
    return std::ranges::any_of(m_pages, [](const Page &page) { return page.dataset->isChanged(); });
}

void ParameterForm::store(OthersChanges /*others*/)
{
    // Pages are saved one after the other and unchanged ones are skipped. A failure leaves the
    // loop by exception, when the pages before it have already been saved.
    for (const Page &page : m_pages) {
        // Where another workstation typed into the same cells, the user has decided to go on typing.
        if (page.dataset->isChanged() && !page.dataset->save())
            throw Abort();
    }
}
