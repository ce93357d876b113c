#pragma once

#include "export/siconfi/relations/relation_rows.h"
#include "frame/dialogs/TForm.h"
#include "platform/ui/grid.h"

class QLabel;
class QTabWidget;
class Tdm;

// Where people say which code of the Treasury each of the town's codes belongs to, with a tab for each part
// of the yearly accounts. Going to another tab saves; what can't be saved stays here.
class TFRelacionar final : public TForm
{
    Q_OBJECT
public:
    explicit TFRelacionar(Tdm &dm, QWidget *parent = nullptr);

    // The tab at which it opens, at the first row without a relation.
    void openAt(AccountsPart part);

    void reject() override;

protected:
    void showEvent(QShowEvent *event) override;
    bool eventFilter(QObject *watched, QEvent *event) override;

private:
    struct Tab
    {
        const RelationPart &part;
        Grid *grid;
        Table rows = {};
    };

    void build();
    Grid *makeGrid(const RelationPart &part);
    Tab &current() { return m_tabs[m_shown]; }
    const Tab &current() const { return m_tabs[m_shown]; }

    void load();
    void loadCodes();
    void leaveTab(int next);
    void showState();
    void goToFirstMissing();

    void tellCodesMissing() const;
    CellColours coloursOf(const Table &rows, int row, const QString &field) const;

    bool isRefused() const; // tells the user, where the entity has no use for the tab
    void choose(int row);
    void relateAll();
    void clearOne();
    void clearAll();
    bool save(bool silently);

    Tdm &m_dm;
    bool m_usesPcasp;
    std::optional<CodesInUse> m_inUse; // nothing until the server has told
    std::optional<CodeList> m_codes;   // of the tab that is shown; nothing where the list is missing
    QString m_noCodes;                 // why
    std::vector<Tab> m_tabs;
    std::size_t m_shown = 0;
    bool m_opened = false;

    QTabWidget *RzPageControlR;
    QLabel *m_status;
};
