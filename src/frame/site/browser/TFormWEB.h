#pragma once

#include "frame/dialogs/TForm.h"

class Browser;
class QComboBox;
class QStatusBar;

// The browser of the town's publication pages.
class TFormWEB final : public TForm
{
    Q_OBJECT
public:
    // The address box lists the entry page and the menus once they were open. Takes the browser over.
    TFormWEB(Browser *browser, const QString &entryPage, const QStringList &menuPages,
             QWidget *parent = nullptr);

protected:
    void showEvent(QShowEvent *event) override;

private:
    void build();
    void goToEntryPage();
    void opening(const QUrl &address);

    Browser *WebBrowser1;
    QString m_entryPage;
    QStringList m_menuPages;
    QComboBox *URLs;
    QStatusBar *m_status;
};
