#pragma once

#include "export/run/annexes_in_turn.h"
#include "export/tce_ms/form/annex_choice.h"
#include "export/tce_ms/required_annexes.h"
#include "frame/dialogs/TForm.h"

class QCheckBox;
class QComboBox;
class QLabel;
class QLineEdit;
class QPushButton;
struct ResultOf;

// Makes the transparency file of the audit court of Mato Grosso do Sul: the user says for which period, runs
// the annexes that the court requires then, and has the file written.
class TFrmLRFTransparenciaMS final : public TForm
{
    Q_OBJECT
public:
    explicit TFrmLRFTransparenciaMS(Tdm &dm, QWidget *parent = nullptr);

    void done(int result) override;

private:
    void build();
    QWidget *choices();
    QWidget *annexes();
    void readConfiguration();
    void GravaConfiguracaoLRFMS() const;

    void ComboPERChange();
    void HabilitaAnexos();
    LrfPeriod period() const;
    ResultOf wantedResults() const;
    bool isBimester() const;

    void chooseFolder();
    void run(std::size_t annex);
    void BtnImprimirTodosClick();
    void BtnGerarClick();
    void generate();

    AnnexOrder orderForPeriod() const;
    QString formOf(const AnnexChoice &annex) const;
    bool TDMMS::*readyOf(const AnnexChoice &annex) const;
    bool isForbiddenToChambers(const AnnexChoice &annex) const;
    QString missingForSummary() const;
    std::optional<bool> askWhetherToPublish(std::size_t count) const;
    void markUsed(std::size_t annex);

    Tdm &m_dm;
    bool m_isLegislative = false;
    QLineEdit *EdtLocal;
    QComboBox *ComboPOP;
    QComboBox *ComboPER;
    QComboBox *ComboREF;
    QLabel *PanelTIPO;
    std::vector<QPushButton *> m_annexes; // LabAnexoI ...
    QCheckBox *CheckPular;
    QCheckBox *CheckClose;
    QPushButton *BtnGerar;
    QPushButton *BtnImprimirTodos;
};
