#pragma once

#include <QTreeWidget>

// The annexes to choose from. One click opens an annex, and so does Enter; the arrows only go from one to the
// next. A tick marks what was visited. Who clicks twice by habit doesn't press what opened under the mouse.
class AnnexList final : public QTreeWidget
{
    Q_OBJECT
public:
    explicit AnnexList(QWidget *parent = nullptr);

    void addAnnex(const QString &number, const QString &annex, const QString &statement);
    void tick(int annex);

signals:
    void chosen(int annex); // -1: a click beside them

protected:
    void mouseReleaseEvent(QMouseEvent *event) override;
    void keyPressEvent(QKeyEvent *event) override;
    bool eventFilter(QObject *watched, QEvent *event) override;

private:
    quint64 m_clicked = 0; // when, by the clock of the events
};
