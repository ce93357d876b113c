#include "entry/typed/typing_form.h"

using namespace Qt::StringLiterals;

TypingForm::TypingForm(const QString &title, QWidget *parent)
    : EntryForm(title, parent)
    , m_grid(new Grid(this))
{
    m_totals.setSingleShot(true);
    connect(&m_totals, &QTimer::timeout, this, [this] {
        if (m_dataset)
            m_dataset->compute();
    });
}

void TypingForm::edit(std::unique_ptr<EditedDataset> dataset)
{
    m_dataset = std::move(dataset);
    // A pasted block changes many cells; they are added up once.
    connect(&m_dataset->table().events(), &TableEvents::rowChanged, &m_totals, [this] { m_totals.start(0); });
}

void TypingForm::store(OthersChanges /*others*/)
{
    // Where another workstation typed into the same cells, the user has decided to go on typing.
    if (!m_dataset->save())
        throw Abort();
}

QHash<QString, QString> titlesOf(const std::vector<GridColumn> &columns)
{
    QHash<QString, QString> titles;
    for (const GridColumn &column : columns)
        titles.insert(column.field, column.title.isEmpty() ? column.field : column.title);
    return titles;
}
