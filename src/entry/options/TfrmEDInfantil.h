#pragma once

#include "entry/form/EntryForm.h"
#include "platform/data/table.h"

class Grid;
class Tdm;

// Which lines of the budget for early education pay for crèches and which for pre-schools. The statement on
// education tells them apart.
class TfrmEDInfantil final : public EntryForm
{
    Q_OBJECT
public:
    explicit TfrmEDInfantil(Tdm &dm, QWidget *parent = nullptr);

    // Whether each line is marked, even if as neither.
    static bool isComplete(Connection &connection);

    void reject() override;

private:
    bool hasChanges() const override;
    void store(OthersChanges others) override;
    QString labelOf(const QString &budgetLine) const override
    {
        return QStringLiteral("Ficha ") + budgetLine;
    }

    void load();
    RowTexts marksOfOthers() const;
    void toggle(const QModelIndex &cell);

    Tdm &m_dm;
    Table Q_FICHA;
    Grid *DBGrid1;
};
