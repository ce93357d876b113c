#pragma once

#include "entry/form/EntryForm.h"

class QButtonGroup;
class QComboBox;
class QPlainTextEdit;
class Tdm;

// The note that an annex prints under its table: an erratum, or a remark that the audit court asks for.
class TFNotaExp final : public EntryForm
{
    Q_OBJECT
public:
    explicit TFNotaExp(Tdm &dm, QWidget *parent = nullptr);

private:
    bool hasChanges() const override;
    void store(OthersChanges others) override;
    QString labelOf(const QString &column) const override;
    void explain(const Error &error) override;

    void chooseKind(int kind);
    void showKind(int kind);
    void chooseTitle(int title);
    void load(int title);
    void confirm();
    Parameters noteOf(int title) const;

    Tdm &m_dm;
    QButtonGroup *GroupAnexos;
    QComboBox *AnexoReferencia;
    QPlainTextEdit *DBMemoNota;
    int m_kind = 0;
    int m_title = -1; // whose note is in the memo
    RowTexts m_stored;
};
