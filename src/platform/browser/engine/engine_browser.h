/*
 * Shows pages in a web engine view whose page uses the profile held here, so the page has to go
 * before that member.
 */
#pragma once

#include "platform/browser/browser.h"

#include <QWebEnginePage>
#include <QWebEngineProfile>
#include <QWebEngineView>

class EngineBrowser final : public Browser
{
public:
    explicit EngineBrowser(QWidget *parent);
    ~EngineBrowser() override;

    void open(const QUrl &address) override;
    bool goBack() override;
    bool goForward() override;

private:
    QWebEngineProfile m_profile; // keeps nothing on the disk
    QWebEngineView *m_view;
};
