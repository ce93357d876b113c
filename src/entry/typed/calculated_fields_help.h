#pragma once

#include <QFrame>

// Explains in the middle of its form how a line becomes the sum of others; a click, Escape or "FECHAR" hides
// it.
class CalculatedFieldsHelp final : public QFrame
{
    Q_OBJECT
public:
    explicit CalculatedFieldsHelp(QWidget *form);

    void toggle();

signals:
    void hidden();

protected:
    void mousePressEvent(QMouseEvent *event) override;
    void keyPressEvent(QKeyEvent *event) override;
    void hideEvent(QHideEvent *event) override;
};
