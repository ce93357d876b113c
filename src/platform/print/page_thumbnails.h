#pragma once

#include "platform/print/layout.h"

#include <QListView>

// The pages in small, to go to one with a click or the arrow keys.
class PageThumbnails final : public QListView
{
    Q_OBJECT
public:
    explicit PageThumbnails(const Pages &pages, QWidget *parent = nullptr);

    void setCurrentPage(int page);

signals:
    void pageChosen(int page);

protected:
    void currentChanged(const QModelIndex &current, const QModelIndex &previous) override;
};
