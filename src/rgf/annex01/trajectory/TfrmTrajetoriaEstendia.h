#pragma once

#include "entry/form/EntryForm.h"
#include "platform/data/edited_row.h"
#include "rgf/annex01/trajectory.h"

#include <array>

class Grid;
class QComboBox;
class QGridLayout;
class QLabel;
class TEvDBNumEdit;
class Tdm;

// Whose way back it is.
struct TrajectoryOwner
{
    QString entity = {}; // as in AnnexRun
    PersonnelLimits limits = limitsOf(Power::Executive);
};

// Where the accountant types the way back to the limit, for one of the two terms that the law knows.
class TfrmTrajetoriaEstendia final : public EntryForm
{
    Q_OBJECT
public:
    TfrmTrajetoriaEstendia(Tdm &dm, Term term, const TrajectoryOwner &owner = {}, QWidget *parent = nullptr);

private:
    QWidget *printedPeriods();
    QWidget *checkpoints();
    void addCheckpoint(QGridLayout &layout, int place);

    void showRow(int row);
    void insertRow();
    void removeRow();
    void takeExceededPeriod();
    void fetchShare(int checkpoint);
    bool hasRow(const QString &period) const;

    bool post() override { return m_row.post(); }
    bool hasChanges() const override { return !m_trajectories.changedRows().empty(); }
    void store(OthersChanges others) override;
    QString labelOf(const QString &column) const override { return column; }

    Tdm &m_dm;
    const Term m_term;
    const TrajectoryOwner m_owner;
    const int m_exercise;
    Table m_trajectories; // of this term
    EditedRow m_row;
    Grid *DBGridAcoes;
    QComboBox *cboAno;
    QComboBox *cboRef;
    std::array<QLabel *, 3> m_periods{};
};
