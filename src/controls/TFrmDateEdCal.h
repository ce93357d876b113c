#pragma once

#include "controls/TEvDateEdit.h"
#include "controls/popup_beside_edit.h"

class QLabel;
class QTableWidget;

// The month calendar of the date edits.
class TFrmDateEdCal final : public PopupBesideEdit
{
    Q_OBJECT

public:
    // The edit's form waits until the calendar closes.
    static void showFor(TEvDateEdit &edit);

private:
    explicit TFrmDateEdCal(TEvDateEdit &edit);

    void buildTitle();
    void buildGrid();
    void highlight(QDate date);
    void step(int direction);
    void accept() override;
    bool eventFilter(QObject *watched, QEvent *event) override;

    QPointer<TEvDateEdit> m_owner;
    QDate m_date;
    QWidget *m_title;
    QLabel *m_month;
    QTableWidget *m_grid;
    bool m_filling = false;
};
