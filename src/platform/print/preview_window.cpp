/*
 * Lays a report out once, on construction, and lets the view, the thumbnails and the search work
 * on that one set of pages. The bar's controls send orders to the view, which answers with signals
 * that bring the page number, the thumbnail and the percentage up to date. Printing and PDF use
 * the same pages, while the spreadsheet is made from the report itself. Output started here runs
 * inside guarded, which turns an Error into a message.
 */
#include "platform/print/preview_window.h"

#include "platform/base/errors.h"
#include "platform/base/messages.h"
#include "platform/print/page_thumbnails.h"
#include "platform/print/printer.h"
#include "platform/print/spreadsheet.h"

#include <QAbstractItemView>
#include <QComboBox>
#include <QDesktopServices>
#include <QDir>
#include <QFileDialog>
#include <QGuiApplication>
#include <QLabel>
#include <QLineEdit>
#include <QShortcut>
#include <QSpinBox>
#include <QSplitter>
#include <QStandardPaths>
#include <QToolButton>
#include <QUrl>
#include <QVBoxLayout>

using namespace Qt::StringLiterals;

namespace {

const QString pageWidthText = u"Largura da página"_s;
const QString wholePageText = u"Página inteira"_s;

// Shows the wait cursor for as long as it lives. The destructor also runs when an Error passes
// through, so the cursor is back to normal before guarded shows its message. A copy would take off
// one cursor more than was set.
class WaitCursor
{
public:
    WaitCursor() { QGuiApplication::setOverrideCursor(Qt::WaitCursor); }
    ~WaitCursor() { QGuiApplication::restoreOverrideCursor(); }
    WaitCursor(const WaitCursor &) = delete;
    WaitCursor &operator=(const WaitCursor &) = delete;
};

void addLabel(QBoxLayout *bar, const QString &caption, QWidget *buddy)
{
    auto *label = new QLabel(caption);
    label->setBuddy(buddy);
    bar->addWidget(label);
}

} // namespace

// Members are set up in the order of their declaration, so m_pages must stay ahead of the search,
// the view and the thumbnails, which are built on it. The controls are made before the signals are
// connected, so that none reaches showPageNumber or showPercent while m_pageNumber or m_zoom is
// still null.
PreviewWindow::PreviewWindow(const Report &report, const PdfProperties &pdf, QWidget *parent)
    : QDialog(parent, Qt::Window | Qt::WindowMinMaxButtonsHint | Qt::WindowCloseButtonHint)
    , m_report(report)
    , m_pages(layOut(report))
    , m_pdf(pdf)
    , m_search(m_pages)
    , m_view(new PageView(m_pages))
    , m_thumbnails(new PageThumbnails(m_pages))
{
    setWindowTitle(report.title.isEmpty() ? u"Visualização de impressão"_s : report.title);
    setWindowState(Qt::WindowMaximized);
    resize(1100, 800); // when the user leaves the maximised state

    auto *bar = new QHBoxLayout;
    bar->setContentsMargins(6, 6, 6, 0);
    addOutputButtons(bar);
    addPageControls(bar);
    addZoomControls(bar);
    addSearchControls(bar);
    addButton(bar, u"&Fechar"_s, u"Fecha a visualização (Esc)"_s, {}, [this] { reject(); });

    auto *pages = new QSplitter;
    pages->addWidget(m_thumbnails);
    pages->addWidget(m_view);
    pages->setStretchFactor(1, 1);
    pages->setSizes({160, 900});
    m_thumbnails->hide();

    auto *all = new QVBoxLayout(this);
    all->setContentsMargins({});
    all->addLayout(bar);
    all->addWidget(pages, 1);

    connect(m_view, &PageView::currentPageChanged, this, &PreviewWindow::showPageNumber);
    connect(m_view, &PageView::percentChanged, this, &PreviewWindow::showPercent);
    connect(m_thumbnails, &PageThumbnails::pageChosen, m_view, &PageView::goToPage);
    m_view->setFocus();
}

QToolButton *PreviewWindow::addButton(QBoxLayout *bar, const QString &caption, const QString &toolTip,
                                      const QKeySequence &shortcut, const std::function<void()> &action)
{
    auto *button = new QToolButton;
    button->setText(caption);
    button->setAutoRaise(true);
    // A click takes the focus as well, so a page number still being typed is committed before the
    // action runs.
    button->setFocusPolicy(Qt::StrongFocus);
    button->setToolTip(toolTip);
    button->setAccessibleName(toolTip);
    connect(button, &QToolButton::clicked, this, action);
    // The shortcut clicks the button instead of calling the action, so a checkable button toggles
    // on its key too.
    if (!shortcut.isEmpty())
        connect(new QShortcut(shortcut, this), &QShortcut::activated, button, &QToolButton::click);
    bar->addWidget(button);
    return button;
}

void PreviewWindow::addOutputButtons(QBoxLayout *bar)
{
    addButton(bar, u"&Imprimir..."_s, u"Imprime o relatório (Ctrl+P)"_s, QKeySequence::Print,
              [this] { guarded([this] { printWithDialog(m_pages, m_view->currentPage(), this); }); });
    addButton(bar, u"&Salvar PDF..."_s, u"Salva o relatório em PDF (Ctrl+S)"_s, QKeySequence::Save, [this] {
        const QString name = askFileName(u"Salvar PDF"_s, u".pdf"_s, u"Documento PDF (*.pdf)"_s);
        if (!name.isEmpty())
            saveAsPdf(name);
    });
    addButton(bar, u"P&lanilha..."_s, u"Salva o relatório em planilha e a abre (Ctrl+E)"_s,
              QKeySequence(Qt::CTRL | Qt::Key_E), [this] {
                  const QString name = askFileName(u"Salvar planilha"_s, u".xlsx"_s, u"Planilha (*.xlsx)"_s);
                  if (!name.isEmpty())
                      saveAsSpreadsheet(name);
              });
    bar->addSpacing(6);
}

void PreviewWindow::addPageControls(QBoxLayout *bar)
{
    // The action is empty because the toggled signal does the work, on a click and on F4 alike.
    QToolButton *thumbnails = addButton(
        bar, u"&Miniaturas"_s, u"Mostra ou esconde as miniaturas das páginas (F4)"_s, Qt::Key_F4, [] {});
    thumbnails->setCheckable(true);
    connect(thumbnails, &QToolButton::toggled, m_thumbnails, &QWidget::setVisible);

    const int pages = int(m_pages.pages.size());
    m_pageNumber = new QSpinBox;
    m_pageNumber->setRange(1, pages);
    m_pageNumber->setSuffix(u" de %1"_s.arg(pages));
    // With tracking on, typing 12 would go to page 1 first; now the value counts on Enter or when
    // the focus leaves.
    m_pageNumber->setKeyboardTracking(false);
    m_pageNumber->setToolTip(u"Página mostrada; digite outra para ir até ela (Ctrl+G)"_s);
    addLabel(bar, u"Pá&gina"_s, m_pageNumber);
    bar->addWidget(m_pageNumber);
    connect(m_pageNumber, &QSpinBox::valueChanged, m_view, [this](int page) { m_view->goToPage(page - 1); });
    connect(new QShortcut(Qt::CTRL | Qt::Key_G, this), &QShortcut::activated, m_pageNumber, [this] {
        m_pageNumber->setFocus();
        m_pageNumber->selectAll();
    });
    bar->addSpacing(6);
}

void PreviewWindow::addZoomControls(QBoxLayout *bar)
{
    m_zoom = new QComboBox;
    m_zoom->setEditable(true);
    m_zoom->setInsertPolicy(QComboBox::NoInsert);
    m_zoom->addItems({pageWidthText, wholePageText});
    for (const int percent : {50, 75, 95, 100, 125, 150, 200, 400})
        m_zoom->addItem(u"%1 %"_s.arg(percent));
    m_zoom->setFixedWidth(m_zoom->fontMetrics().horizontalAdvance(u"8888 %"_s) + 50);
    m_zoom->view()->setMinimumWidth(m_zoom->fontMetrics().horizontalAdvance(pageWidthText) + 30);
    m_zoom->setToolTip(u"Tamanho em que as páginas aparecem (Ctrl e a roda do mouse)"_s);
    addLabel(bar, u"&Zoom"_s, m_zoom);
    bar->addWidget(m_zoom);
    // Fills in the starting percentage directly, as percentChanged is not connected yet.
    showPercent(m_view->percent());
    connect(m_zoom, &QComboBox::activated, this, &PreviewWindow::applyZoomText);
    connect(m_zoom->lineEdit(), &QLineEdit::returnPressed, this, &PreviewWindow::applyZoomText);

    // A factor of 0 stands for no factor and passes 100. Otherwise the present percentage is
    // multiplied: two steps up from 100 give 115, then 132.25, and a step down undoes a step up.
    const auto onKey = [this](const QKeySequence &keys, Zoom zoom, double factor) {
        connect(new QShortcut(keys, this), &QShortcut::activated, m_view, [this, zoom, factor] {
            m_view->setZoom(zoom, factor == 0 ? 100 : m_view->percent() * factor);
        });
    };
    onKey(Qt::CTRL | Qt::Key_Plus, Zoom::Fixed, 1.15);
    // Plus shares its key with the equals sign on many keyboards, so this one works without Shift.
    onKey(Qt::CTRL | Qt::Key_Equal, Zoom::Fixed, 1.15);
    onKey(Qt::CTRL | Qt::Key_Minus, Zoom::Fixed, 1 / 1.15);
    onKey(Qt::CTRL | Qt::Key_0, Zoom::Fixed, 0);
    onKey(Qt::CTRL | Qt::Key_1, Zoom::PageWidth, 0);
    onKey(Qt::CTRL | Qt::Key_2, Zoom::WholePage, 0);
    bar->addSpacing(6);
}

void PreviewWindow::addSearchControls(QBoxLayout *bar)
{
    m_words = new QLineEdit;
    m_words->setClearButtonEnabled(true);
    m_words->setMinimumWidth(70); // the bar fits the smallest screens
    m_words->setMaximumWidth(150);
    m_words->setToolTip(u"Procura um texto no relatório (Ctrl+F)"_s);
    addLabel(bar, u"L&ocalizar"_s, m_words);
    bar->addWidget(m_words);
    connect(m_words, &QLineEdit::textChanged, this, &PreviewWindow::search);
    connect(m_words, &QLineEdit::returnPressed, this,
            [this] { showNextMatch(QGuiApplication::keyboardModifiers() & Qt::ShiftModifier ? -1 : 1); });
    connect(new QShortcut(QKeySequence::Find, this), &QShortcut::activated, m_words, [this] {
        m_words->setFocus();
        m_words->selectAll();
    });
    addButton(bar, {}, u"Mostra a ocorrência anterior (Shift+F3)"_s, Qt::SHIFT | Qt::Key_F3, [this] {
        showNextMatch(-1);
    })->setArrowType(Qt::UpArrow);
    addButton(bar, {}, u"Mostra a próxima ocorrência (F3)"_s, Qt::Key_F3, [this] {
        showNextMatch(1);
    })->setArrowType(Qt::DownArrow);
    m_found = new QLabel;
    m_found->setSizePolicy(QSizePolicy::Ignored, QSizePolicy::Preferred);
    m_found->setMinimumWidth(m_found->fontMetrics().horizontalAdvance(u"Nada encontrado"_s));
    bar->addWidget(m_found, 1);
}

// Proposes a name in the documents folder and returns the chosen path, or an empty text when the
// dialogue is cancelled, which callers must check. The name comes from the report's file name,
// then its title, then a fixed word.
QString PreviewWindow::askFileName(const QString &title, const QString &suffix, const QString &kind)
{
    QString name = m_report.fileName.isEmpty() ? m_report.title : m_report.fileName;
    if (name.isEmpty())
        name = u"Relatório"_s;
    // Signs that Windows forbids in file names become hyphens: "Entradas/Saídas" is proposed as
    // "Entradas-Saídas".
    for (QChar &character : name) {
        if (u"/\\:*?\"<>|"_s.contains(character))
            character = u'-';
    }
    const QDir documents(QStandardPaths::writableLocation(QStandardPaths::DocumentsLocation));
    QFileDialog dialog(this, title, documents.path(), kind);
    dialog.setAcceptMode(QFileDialog::AcceptSave);
    dialog.setDefaultSuffix(suffix);
    dialog.selectFile(name + suffix);
    return dialog.exec() == QDialog::Accepted ? dialog.selectedFiles().value(0) : QString();
}

void PreviewWindow::saveAsPdf(const QString &fileName)
{
    guarded([&] {
        const WaitCursor wait;
        writePdf(m_pages, fileName, m_pdf);
    });
}

void PreviewWindow::saveAsSpreadsheet(const QString &fileName)
{
    guarded([&] {
        {
            // The inner block ends the wait cursor before another program is started or a message
            // is shown.
            const WaitCursor wait;
            writeSpreadsheet(m_report, fileName);
        }
        if (!QDesktopServices::openUrl(QUrl::fromLocalFile(fileName)))
            messages().ask(
                {.text = u"A planilha foi gravada em \"%1\", mas nenhum programa a abriu."_s.arg(fileName)});
    });
}

// Runs the action before it returns, so lambdas may capture locals by reference. Exceptions other
// than Error pass through.
void PreviewWindow::guarded(const std::function<void()> &action)
{
    try {
        action();
    } catch (const Error &error) {
        messages().ask({.text = error.message(), .icon = Icon::Error});
    }
}

void PreviewWindow::applyZoomText()
{
    const QString text = m_zoom->currentText();
    if (text == pageWidthText)
        m_view->setZoom(Zoom::PageWidth);
    else if (text == wholePageText)
        m_view->setZoom(Zoom::WholePage);
    else if (const double percent = QString(text).remove(u'%').trimmed().toDouble(); percent > 0)
        m_view->setZoom(Zoom::Fixed, percent);
    else
        showPercent(m_view->percent());
    m_view->setFocus();
}

// The box shows a whole number, 95.4 as "95 %", while the view keeps the exact one. setCurrentText
// does not emit activated, so this does not lead back to applyZoomText.
void PreviewWindow::showPercent(double percent)
{
    m_zoom->setCurrentText(u"%1 %"_s.arg(qRound(percent)));
}

void PreviewWindow::showPageNumber(int page)
{
    // Without the blocker, setValue would emit valueChanged and send the view to the page it has
    // just reported.
    const QSignalBlocker quiet(m_pageNumber);
    m_pageNumber->setValue(page + 1);
    m_thumbnails->setCurrentPage(page);
}

// Runs again on every change of the typed text. m_match starts at -1 so that the step at the end
// lands on index 0, the first match.
void PreviewWindow::search(const QString &words)
{
    std::vector<Match> matches = m_search.find(words);
    m_matches = int(matches.size());
    m_match = -1;
    m_view->setMatches(std::move(matches));
    m_found->setText(words.trimmed().isEmpty() || m_matches > 0 ? QString() : u"Nada encontrado"_s);
    showNextMatch(1);
}

// Wraps round at both ends: with 5 matches, a step of -1 from index 0 gives (0 - 1 + 5) % 5 = 4,
// the last one. The early return also keeps the remainder from dividing by zero.
void PreviewWindow::showNextMatch(int step)
{
    if (m_matches == 0)
        return;
    m_match = (m_match + step + m_matches) % m_matches;
    m_view->showMatch(m_match);
    m_found->setText(u"%1 de %2"_s.arg(m_match + 1).arg(m_matches));
}
