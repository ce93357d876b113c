#pragma once

#include <QGroupBox>

// One of a few values; the first one at the start.
class Choice final : public QGroupBox
{
    Q_OBJECT
public:
    Choice(const QString &name, const QString &title, const QStringList &captions);

    int index() const;
    void setIndex(int index); // one that there is not leaves the choice
};
