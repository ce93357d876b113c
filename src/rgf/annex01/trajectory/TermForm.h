#pragma once

#include "frame/dialogs/TForm.h"
#include "rgf/annex01/trajectory/TfrmTrajetoriaEstendia.h"

class QBoxLayout;
class QRadioButton;
class Tdm;

// Which term the town has to come back under the limit. Whoever has to show the way back types it from here.
class TermForm final : public TForm
{
    Q_OBJECT
public:
    explicit TermForm(Tdm &dm, const TrajectoryOwner &owner = {}, QWidget *parent = nullptr);

private:
    QString ownerName() const;
    QRadioButton *addTerm(QBoxLayout &layout, Term term, const QString &law);
    void chooseTerm(Term term);

    Tdm &m_dm;
    const TrajectoryOwner m_owner;
    Term m_term; // as the database has it
    QRadioButton *ckTraj = nullptr;
    QRadioButton *ckTrajDupli = nullptr;
};
