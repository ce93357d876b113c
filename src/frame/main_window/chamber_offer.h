#pragma once

#include <QFrame>

class QCheckBox;

// Offers to choose a chamber that keeps its movements in the database of the executive.
class ChamberOffer final : public QFrame
{
    Q_OBJECT
public:
    explicit ChamberOffer(QWidget *parent = nullptr);

    // Whether the user does not want to see it again; kept from start to start.
    static bool isUnwanted();

    void release(); // keeps that wish, and hides

signals:
    void accepted();

private:
    QCheckBox *rzChMess;
};
