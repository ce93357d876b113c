#pragma once

#include "controls/numeric_edit.h"
#include "platform/data/edited_row.h"

#include <QPointer>

// The numeric edit of one column of a row: typing begins a change of the row, leaving writes the number.
class TEvDBNumEdit : public NumericEdit
{
    Q_OBJECT

public:
    explicit TEvDBNumEdit(QWidget *parent = nullptr);

    EditedRow *DataSource() const { return m_source; }
    QString DataField() const { return m_column; }
    void bind(EditedRow *source, const QString &column);

    bool ReadOnly() const { return m_locked; }
    void setReadOnly(bool on);
    void setEnabledBtn(bool on) override;

    void Reset(); // brings the row's value back
    void takeResult(const QString &number) override;

protected:
    void openPopup() override;
    bool mayLeave() override;
    void refresh() override;
    void textWasChanged() override;
    void keyTyped(QChar key, QKeyEvent *event) override;

private:
    bool isBound() const;
    void followRow();
    void followState();
    bool writeTyped();

    QPointer<EditedRow> m_source;
    QString m_column;
    QVariant m_shown;
    bool m_typed = false;
    bool m_locked = false;
    bool m_buttonWanted = true;
};
