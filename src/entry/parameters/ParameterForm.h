#pragma once

#include "entry/datasets/edited_dataset.h"
#include "entry/form/EntryForm.h"
#include "platform/ui/grid_column.h"

class Grid;
class QVBoxLayout;

// A stored table into which the user types what a report cannot know.
struct ParameterTable
{
    QString name; // "RREO_ANEXO11_PAR.XML"
    Table stored;
    EditedDataset::Rules rules; // `titles` follow from the columns
    std::vector<GridColumn> columns;
    QString filter = {}; // of a Cursor, for a table that others share
    QString title = {};  // where the form has several tables, each on a page of its own
    // Lets the user look up what a new row holds, by column; nothing when he changed his mind. Without it
    // rows can neither be added nor removed.
    std::function<QVariantMap()> newRow = {};
    QString alike = {}; // the columns by which a new row is one that is there already; none: the key
    std::function<bool()> mayRemove = {}; // asked before a row goes; nothing: it goes at once
};

// The small form that a report opens for its parameters.
//
//     ParameterForm(u"Limites"_s, u"Digite os limites em % da RCL"_s, dm.store, {limits}, this).exec();
class ParameterForm : public EntryForm
{
    Q_OBJECT
public:
    ParameterForm(const QString &title, const QString &explanation, StoredDatasets &store,
                  const std::vector<ParameterTable> &tables, QWidget *parent = nullptr);

protected:
    void addPart(QWidget *part); // below the tables

    bool post() override;
    bool hasChanges() const override;
    void store(OthersChanges others) override;
    QString labelOf(const QString &column) const override { return column; }

private:
    struct Page
    {
        Grid *grid;
        std::unique_ptr<EditedDataset> dataset;
    };

    QWidget *build(StoredDatasets &store, const ParameterTable &table);

    std::vector<Page> m_pages;
    QVBoxLayout *m_parts;
};
