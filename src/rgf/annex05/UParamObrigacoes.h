#pragma once

#include "entry/form/EntryForm.h"
#include "platform/data/table.h"

class Choice;
class Grid;
class Tdm;

// Lets the user say which accounts are financial obligations.
class TFrmParamObrigacoes final : public EntryForm
{
    Q_OBJECT
public:
    explicit TFrmParamObrigacoes(Tdm &dm, QWidget *parent = nullptr);

    void reject() override;

private:
    bool post() override;
    bool hasChanges() const override;
    void store(OthersChanges others) override;
    QString labelOf(const QString &column) const override { return column; }

    void showChart();
    Table accounts() const; // of the chart in use
    int rowInUse() const;

    Tdm &m_dm;
    Table m_charts;
    Choice *RadioGroup1;
    Grid *m_grid;
};
