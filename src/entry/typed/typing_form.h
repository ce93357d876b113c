#pragma once

#include "entry/datasets/edited_dataset.h"
#include "frame/dialogs/TForm.h"
#include "platform/ui/grid.h"

// A form with a grid to type into. It closes only once everything typed is stored, or when the user gives it
// up: an error while saving leaves it open with the values.
class TypingForm : public TForm
{
    Q_OBJECT
public:
    explicit TypingForm(const QString &title, QWidget *parent = nullptr);

    void reject() override;

protected:
    // Totals follow what is typed at once.
    void edit(std::unique_ptr<EditedDataset> dataset);
    void stopEditing() { m_dataset.reset(); }
    const EditedDataset *dataset() const { return m_dataset.get(); }

    // False when nothing was stored; the user knows why.
    bool save();
    // Offers to save what is not stored yet; false when the user wants or has to stay.
    bool mayLeave();

    Grid *const m_grid;

private:
    std::unique_ptr<EditedDataset> m_dataset;
    QTimer m_totals;
};

// What the user calls the columns, by their fields.
QHash<QString, QString> titlesOf(const std::vector<GridColumn> &columns);
