#pragma once

#include "entry/datasets/edited_dataset.h"
#include "entry/form/EntryForm.h"
#include "platform/ui/grid.h"

#include <QTimer>

// An entry form for a stored table, typed into a grid.
class TypingForm : public EntryForm
{
    Q_OBJECT
public:
    explicit TypingForm(const QString &title, QWidget *parent = nullptr);

protected:
    // Totals follow what is typed at once.
    void edit(std::unique_ptr<EditedDataset> dataset);
    void stopEditing() { m_dataset.reset(); }
    const EditedDataset *dataset() const { return m_dataset.get(); }

    Grid *const m_grid;

private:
    bool post() override { return m_grid->post(); }
    bool hasChanges() const override { return m_dataset && m_dataset->isChanged(); }
    void store(OthersChanges others) override;
    QString labelOf(const QString &column) const override { return column; }

    std::unique_ptr<EditedDataset> m_dataset;
    QTimer m_totals;
};

// What the user calls the columns, by their fields.
QHash<QString, QString> titlesOf(const std::vector<GridColumn> &columns);
