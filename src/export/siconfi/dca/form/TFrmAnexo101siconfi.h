/*
 * Declares a window whose run() goes from the closing check through stored or computed tables to
 * the printed report and the workbook, with Abort thrown where a step can't go on.
 */
#pragma once

#include "export/siconfi/dca/related_amounts.h"
#include "frame/dialogs/TForm.h"

class QCheckBox;
class QLabel;
class QLineEdit;
class QProgressBar;
class Tdm;
struct Message;

// Prints the yearly accounts and fills the Treasury's workbook with them, once the year has been closed.
class TFrmAnexo101siconfi final : public TForm
{
    Q_OBJECT
public:
    explicit TFrmAnexo101siconfi(Tdm &dm, QWidget *parent = nullptr);

private:
    QWidget *workbookPart();
    QLayout *buttonRow();

    void pickWorkbook();
    void keepPath();
    void openRelations();
    void run();

    void requireClosing();
    int exercise() const;
    WorkingTables workingTables();
    WorkingTables compute();
    // The tables aren't const because their relations are read anew before the export.
    void exportTables(WorkingTables &tables);
    // Returns only if nothing it checks lacks a relation; otherwise it throws Abort.
    void requireRelations(const RelatedAmounts &amounts, bool takesChart);
    void tellResult(bool isQdcc, const QStringList &remarks) const;
    void showState(const QString &what);

    Tdm &m_dm;
    QLineEdit *edCaminho;
    QCheckBox *chExportar;
    QCheckBox *chPrint;
    QProgressBar *RzProgressBar1;
    QLabel *lblStatus;
};
