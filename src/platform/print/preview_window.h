#pragma once

#include "platform/print/page_view.h"
#include "platform/print/pdf_file.h"

#include <QDialog>

class PageThumbnails;
class QBoxLayout;
class QComboBox;
class QLabel;
class QLineEdit;
class QSpinBox;
class QToolButton;

// Shows a report as it will be printed, and prints it or saves it as PDF or spreadsheet.
class PreviewWindow final : public QDialog
{
    Q_OBJECT
public:
    PreviewWindow(const Report &report, const PdfProperties &pdf, QWidget *parent = nullptr);

    void saveAsPdf(const QString &fileName);
    void saveAsSpreadsheet(const QString &fileName); // and opens it
    void search(const QString &words);

private:
    QToolButton *addButton(QBoxLayout *bar, const QString &caption, const QString &toolTip,
                           const QKeySequence &shortcut, const std::function<void()> &action);
    void addOutputButtons(QBoxLayout *bar);
    void addPageControls(QBoxLayout *bar);
    void addZoomControls(QBoxLayout *bar);
    void addSearchControls(QBoxLayout *bar);
    QString askFileName(const QString &title, const QString &suffix, const QString &kind);
    void applyZoomText();
    void showPercent(double percent);
    void showPageNumber(int page);
    void showNextMatch(int step);
    // Tells the user what went wrong instead of ending the program.
    void guarded(const std::function<void()> &action);

    const Report m_report;
    const Pages m_pages;
    const PdfProperties m_pdf;
    TextSearch m_search;
    int m_matches = 0;
    int m_match = -1;

    PageView *m_view;
    PageThumbnails *m_thumbnails;
    QSpinBox *m_pageNumber = nullptr;
    QComboBox *m_zoom = nullptr;
    QLineEdit *m_words = nullptr;
    QLabel *m_found = nullptr;
};
