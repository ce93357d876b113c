#pragma once

#include "entry/form/EntryForm.h"
#include "rreo/annex07/commitments.h"

class Grid;
class QCheckBox;
class QLabel;
class QPlainTextEdit;
class Tdm;

// Gives the commitments of earlier years the unit, category and programme that they had then. A row is stored
// when it is left.
class TfrmrestosManu final : public EntryForm
{
    Q_OBJECT
public:
    explicit TfrmrestosManu(Tdm &dm, QWidget *parent = nullptr);

    void done(int result) override;

protected:
    bool eventFilter(QObject *watched, QEvent *event) override;

private:
    bool post() override;
    bool hasChanges() const override;
    void store(OthersChanges others) override;
    QString labelOf(const QString &column) const override;

    void build();
    QWidget *tools();
    QWidget *grid();
    QWidget *details();
    QWidget *buttons();
    void showDetails(int row);

    void leaveRow(int row);
    enum class Outcome { Saved, Incomplete, Refused };
    Outcome saveRow(int row); // the user knows why not
    bool isComplete(int row) const;
    void write(int row);

    void chooseUnit();
    void chooseCategory();
    void choose(int table, const QString &mask, const QString &command, const QString &filter,
                const QString &code, const QString &field);

    void completeWithOthers();
    void printInconsistencies();

    Tdm &m_dm;
    QString m_state;
    CarriedOverCommitments m_commitments;
    int m_row = -1;
    bool m_asking = false; // about a row that cannot be stored

    Grid *DBGrid1;
    QCheckBox *chErros;
    QLabel *NEMPG;
    QLabel *NOME;
    QLabel *VADEM;
    QPlainTextEdit *PRODU;
};
