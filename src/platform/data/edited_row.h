#pragma once

#include "platform/data/table.h"

#include <QObject>

// The row that the controls of a form show and change together. A change begins with edit() and ends with
// post() or cancel(). Whoever stores the table calls post() first: until then the control in which the user
// is typing may hold a value that the row does not have yet.
class EditedRow : public QObject
{
    Q_OBJECT

public:
    using QObject::QObject;

    // Posts what is being changed in the row shown before; false when that is refused.
    bool open(const Table &table, int row);
    void close();
    bool isOpen() const { return m_row >= 0; }

    const Table &table() const { return m_table; }
    int row() const { return m_row; }
    const QVariant &value(QStringView column) const { return m_table.value(m_row, column); }
    void set(QStringView column, const QVariant &value) { m_table.set(m_row, column, value); }

    // Whether typing in a control begins a change, or only edit() does.
    bool autoEdit() const { return m_autoEdit; }
    void setAutoEdit(bool on);

    bool isEditing() const { return m_editing; }
    bool canEdit() const { return isOpen() && (m_autoEdit || m_editing); }
    void edit();
    // False when a control refuses what was typed in it; the change goes on then.
    bool post();
    void cancel(); // gives the row the values it had before edit()

signals:
    void valuesChanged();
    void stateChanged();
    // Controls write what was typed in them, or clear `accepted`.
    void posting(bool &accepted);

private:
    void followTable();

    Table m_table;
    int m_row = -1;
    bool m_autoEdit = true;
    bool m_editing = false;
    std::vector<QVariant> m_before;
};
