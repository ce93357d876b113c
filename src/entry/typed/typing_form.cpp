#include "entry/typed/typing_form.h"

#include "entry/form/unsaved_changes.h"
#include "frame/data/AppException.h"

using namespace Qt::StringLiterals;

TypingForm::TypingForm(const QString &title, QWidget *parent)
    : TForm(title, parent)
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

bool TypingForm::save()
{
    if (!m_grid->post())
        return false;
    try {
        return m_dataset->save();
    } catch (const std::exception &error) {
        AppException(error);
        return false;
    }
}

bool TypingForm::mayLeave()
{
    if (!m_dataset)
        return true;
    if (!m_grid->post())
        return false;
    return !m_dataset->isChanged() || mayLeaveUnsaved([this] { return save(); });
}

void TypingForm::reject()
{
    if (mayLeave())
        TForm::reject();
}

QHash<QString, QString> titlesOf(const std::vector<GridColumn> &columns)
{
    QHash<QString, QString> titles;
    for (const GridColumn &column : columns)
        titles.insert(column.field, column.title.isEmpty() ? column.field : column.title);
    return titles;
}
