#pragma once

#include "entry/lookups/lookup_list.h"
#include "frame/data/BaseDados.h"
#include "frame/dialogs/TForm.h"
#include "platform/ui/grid.h"

class QBoxLayout;
class QLabel;
class QLineEdit;
class QPushButton;

// Looks up one row, or some, for the form that opened it. From top to bottom: a title, boxes to search by,
// the list, and the buttons to confirm and to cancel. Enter in a box searches, Enter in the list confirms.
class LookupDialog : public TForm
{
    Q_OBJECT
public:
    QLabel *PnTitulo;

protected:
    LookupDialog(Tdm &dm, const QString &caption, const QString &title, QWidget *parent);

    QLineEdit *addSearchBox(const QString &name, const QString &label);
    QPushButton *addSearchButton(const QString &name, const QString &caption);
    void addChoiceButtons(const QString &confirm, const QString &cancel);
    // `list` stays at the row where the user stands in the grid.
    Grid *addGrid(const QString &name, LookupList &list);
    static void showRows(Grid &grid, LookupList &list, const Table &rows,
                         const std::vector<GridColumn> &columns);

    virtual void opened() = 0; // the dialog is about to appear
    virtual void search() = 0;
    virtual void pressedEnterIn(QLineEdit & /*box*/) { search(); }
    void keyPressEvent(QKeyEvent *event) override;
    void showEvent(QShowEvent *event) override;

    Tdm &m_dm;
    QWidget *m_searchPanel;
    QBoxLayout *m_searchRow;
    QBoxLayout *m_list;    // what stands with the list goes here
    QBoxLayout *m_buttons; // what stands beside the buttons comes before them
    QPushButton *m_confirm = nullptr;
};

// What people want to see of a code table: the columns that have a title for them, the code first.
std::vector<GridColumn> readableColumns(const Table &table, const QStringList &hidden = {});
