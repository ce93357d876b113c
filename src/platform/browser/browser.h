#pragma once

#include <QUrl>
#include <QWidget>

#include <functional>

// Shows web pages and PDF files.
class Browser : public QWidget
{
public:
    using QWidget::QWidget;

    virtual void open(const QUrl &address) = 0;
    // Both are false when there is no page in that direction.
    virtual bool goBack() = 0;
    virtual bool goForward() = 0;

    // Told before a page opens, wherever the wish came from.
    std::function<void(const QUrl &address)> opening = [](const QUrl &) {};
};

// Nothing on a machine without the web engine, which is large and therefore loaded only now.
Browser *createBrowser(QWidget *parent);
