/*
 * Builds the box that shows a message and keeps the answer to it. The constructor puts the icon
 * beside a plain label or an HTML view, each of which sizes itself by its text and the screen, and
 * sets the row of buttons below. The answer starts as the cautious one, and a click on a button
 * replaces it before the dialog closes.
 */
#include "platform/ui/message_dialog.h"

#include "platform/ui/html_message.h"

#include <QApplication>
#include <QClipboard>
#include <QLabel>
#include <QPushButton>
#include <QScreen>
#include <QScrollArea>
#include <QScrollBar>
#include <QShortcut>
#include <QStyle>
#include <QTextBrowser>
#include <QVBoxLayout>

using namespace Qt::StringLiterals;

namespace {

struct Button
{
    // What m_answer becomes when the button is clicked.
    Answer answer;
    // Used when the message brings no caption for the button; the & marks the letter for Alt.
    QStringView caption;
};

// In the order in which they stand, whatever the order in which a message lists them.
constexpr Button standardButtons[] = {
    {Answer::Yes, u"&Sim"},
    {Answer::No, u"&Não"},
    {Answer::Ok, u"&OK"},
    {Answer::Cancel, u"&Cancelar"},
    {Answer::Abort, u"&Abortar"},
    {Answer::Retry, u"&Repetir"},
    {Answer::Ignore, u"&Ignorar"},
    {Answer::All, u"&Todos"},
    {Answer::NoToAll, u"Nã&o a todos"},
    {Answer::YesToAll, u"Si&m a todos"},
    {Answer::Help, u"Aj&uda"},
    {Answer::Close, u"&Fechar"},
};

QStyle::StandardPixmap pictureOf(Icon icon)
{
    switch (icon) {
    case Icon::Question:
        return QStyle::SP_MessageBoxQuestion;
    case Icon::Warning:
        return QStyle::SP_MessageBoxWarning;
    case Icon::Error:
        return QStyle::SP_MessageBoxCritical;
    // Icon::None ends here too, but the constructor hides its label.
    default:
        return QStyle::SP_MessageBoxInformation;
    }
}

// Message texts come from outside too (a server's error, a file's name): nothing in them is fetched.
class ClosedBrowser final : public QTextBrowser
{
public:
    using QTextBrowser::QTextBrowser;

protected:
    // The base class would read the named file here; the empty result takes its place.
    QVariant loadResource(int /*type*/, const QUrl & /*name*/) override { return {}; }
};

} // namespace

MessageDialog::MessageDialog(const Message &message, QWidget *parent)
    : Form(message.caption, parent)
    , m_answer(cautiousAnswer(message))
{
    auto *icon = new QLabel(this);
    icon->setObjectName(u"icon"_s);
    icon->setVisible(message.icon != Icon::None);
    const int side = style()->pixelMetric(QStyle::PM_MessageBoxIconSize, nullptr, this);
    icon->setPixmap(style()->standardIcon(pictureOf(message.icon), nullptr, this).pixmap(side));

    auto *body = new QHBoxLayout;
    body->setSpacing(16);
    body->addWidget(icon, 0, message.html ? Qt::AlignTop : Qt::AlignVCenter);
    body->addWidget(message.html ? htmlView(message) : textView(message), 1);

    auto *layout = new QVBoxLayout(this);
    layout->setContentsMargins(20, 20, 20, 16);
    layout->setSpacing(20);
    layout->addLayout(body, 1);
    layout->addLayout(buttonRow(message));

    const QString whole = withLineBreaks(message.text);
    // The text is captured by value, so the shortcut does not depend on the message living as long
    // as the dialog. Of an HTML message the tags are copied too.
    connect(new QShortcut(QKeySequence::Copy, this), &QShortcut::activated, this,
            [whole] { QApplication::clipboard()->setText(whole); });
}

QWidget *MessageDialog::textView(const Message &message)
{
    auto *label = new QLabel(withLineBreaks(message.text));
    label->setObjectName(u"text"_s);
    // Left to itself a label guesses the format, and a text with tags in it would lose them.
    label->setTextFormat(Qt::PlainText);
    label->setTextInteractionFlags(Qt::TextSelectableByMouse | Qt::TextSelectableByKeyboard);
    label->setWordWrap(true);
    label->setAlignment(Qt::AlignLeft | Qt::AlignVCenter);

    // Lines of some 70 characters read best; a text too long for the screen is scrolled.
    const QFontMetrics metrics = label->fontMetrics();
    const int widest = metrics.averageCharWidth() * 75;
    const QRect needed = metrics.boundingRect(QRect(0, 0, widest, 0), Qt::TextWordWrap, label->text());
    // With characters 7 pixels wide on average the limit is 525: a text that needs 200 gets 204,
    // one that needs 523 gets 525. The height is asked for only then, as it depends on the width.
    const int width = std::min(needed.width() + 4, widest);
    const int height = label->heightForWidth(width);

    // On a screen with 1000 usable pixels a text may be 600 high before it has to scroll.
    const int tallest = screen()->availableGeometry().height() * 6 / 10;
    if (height <= tallest) {
        label->setMinimumSize(width, height);
        return label;
    }
    auto *view = new QScrollArea;
    view->setWidget(label);
    view->setWidgetResizable(true);
    view->setFrameShape(QFrame::NoFrame);
    view->setHorizontalScrollBarPolicy(Qt::ScrollBarAlwaysOff);
    // The scroll bar's width is added because the text cannot be scrolled sideways to what the bar
    // would cover.
    view->setMinimumSize(width + view->verticalScrollBar()->sizeHint().width(), tallest);
    return view;
}

QWidget *MessageDialog::htmlView(const Message &message)
{
    auto *view = new ClosedBrowser;
    view->setObjectName(u"text"_s);
    // A click on a link leads nowhere, so the message is not replaced by another page.
    view->setOpenLinks(false);
    view->setFrameShape(QFrame::NoFrame);
    view->viewport()->setAutoFillBackground(false);
    // The pages ask for small print, which a browser takes from a larger base.
    QFont font = view->font();
    font.setPointSizeF(font.pointSizeF() * 1.25);
    view->document()->setDefaultFont(font);
    view->setHtml(html_message::page(message.text));
    view->setAccessibleName(message.caption);

    const QSize screenSize = screen()->availableGeometry().size();
    // 40 lines ask for 25 * 40 + 50 = 1050 pixels; on a screen 1000 high that is over 950, and the
    // box becomes 900 by 950.
    QSize size = html_message::clientSize(message.text);
    if (size.height() > screenSize.height() - 50)
        size = {900, screenSize.height() - 50};
    resize(size);
    // The tags tell the size for small letters; with larger ones the text still stands there whole.
    constexpr int besideText = 110;
    // The width comes first, as the height of the document follows from it: a box 520 wide leaves
    // 410 for the text.
    view->document()->setTextWidth(size.width() - besideText);
    view->setMinimumHeight(std::min(qCeil(view->document()->size().height()), screenSize.height() * 6 / 10));
    return view;
}

QLayout *MessageDialog::buttonRow(const Message &message)
{
    auto *row = new QHBoxLayout;
    row->addStretch();
    // Captions are used up in the order of standardButtons, not in that of message.buttons: No and
    // Yes with the captions A and B give Yes the A. When they run out, the standard ones follow.
    QStringList captions = message.buttonCaptions;
    const Answer focused = presetAnswer(message);
    QPushButton *first = nullptr;
    // Going through the standard buttons also means that an answer listed twice gets one button.
    for (const Button &standard : standardButtons) {
        if (std::find(message.buttons.begin(), message.buttons.end(), standard.answer) ==
            message.buttons.end())
            continue;
        auto *button =
            new QPushButton(captions.isEmpty() ? standard.caption.toString() : captions.takeFirst(), this);
        connect(button, &QPushButton::clicked, this, [this, answer = standard.answer] {
            // Set before accept(), so the answer is there when the dialog closes.
            m_answer = answer;
            accept();
        });
        row->addWidget(button);
        // This ends as the button of the preset answer or, if the message does not have it, as the
        // leftmost one.
        if (!first || standard.answer == focused)
            first = button;
    }
    // A second stretch centres the buttons; without it they stand at the right.
    if (message.html)
        row->addStretch();
    if (first) {
        // Form makes no button the default by itself, so Enter depends on this when the focus is
        // elsewhere.
        first->setDefault(true);
        first->setFocus();
    }
    return row;
}
