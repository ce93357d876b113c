/*
 * Keeps a frameless wait window alive while work runs on a second thread. runOnWorker() starts the
 * thread and spins an event loop until it ends; meanwhile the worker writes its counts to the
 * atomics in m_progress, and a 40 ms timer reads them to move the bar and the ring. Cancelling
 * sets a flag, which the worker meets at its next step() and turns into an exception. What the
 * work throws is caught on its thread and thrown again on the caller's.
 */
#include "frame/dialogs/TfrmAguardeVista.h"

#include "platform/base/messages.h"
#include "platform/ui/form_parts.h"

#include <QCoreApplication>
#include <QEventLoop>
#include <QLabel>
#include <QPainter>
#include <QProgressBar>
#include <QPushButton>
#include <QScreen>
#include <QThread>
#include <QVBoxLayout>

using namespace Qt::StringLiterals;

void TfrmAguardeVista::SharedProgress::start(int count)
{
    // done is cleared before steps is set because showProgress() reads them the other way round:
    // it cannot pair a new total with the old count.
    done = 0;
    steps = count;
}

void TfrmAguardeVista::SharedProgress::step()
{
    if (cancelled)
        throw Cancelled();
    ++done;
}

TfrmAguardeVista::TfrmAguardeVista(const QString &text, QWidget *parent)
    : TForm(u"Aguarde"_s, parent)
    , Image1(named<QWidget>(u"Image1"_s, this))
    , lblCaption(heading({}, 1.2))
    , Lmens1(named<QLabel>(u"Lmens1"_s, this))
    , PROGRESS(named<QProgressBar>(u"PROGRESS"_s, this))
    , BtnCancelar(named<QPushButton>(u"BtnCancelar"_s, u"&Cancelar"_s, this))
{
    setObjectName(u"frmAguardeVista"_s);
    lblCaption->setObjectName(u"lblCaption"_s);
    setWindowFlags(Qt::Dialog | Qt::FramelessWindowHint);
    setWindowModality(Qt::ApplicationModal);
    setWindowOpacity(220 / 255.0);
    setMinimumSize(386, 93);

    lblCaption->setAlignment(Qt::AlignCenter);
    lblCaption->setWordWrap(true);
    Lmens1->setAlignment(Qt::AlignCenter);
    Lmens1->setTextFormat(Qt::PlainText);
    lblCaption->setTextFormat(Qt::PlainText);
    setText(text);
    setSecondText({});
    Image1->setFixedSize(56, 56);
    PROGRESS->setTextVisible(false);
    PROGRESS->setFixedHeight(12);
    // The hidden bar keeps its room in the layout, so the texts do not jump when it appears.
    QSizePolicy keepsItsPlace = PROGRESS->sizePolicy();
    keepsItsPlace.setRetainSizeWhenHidden(true);
    PROGRESS->setSizePolicy(keepsItsPlace);
    setCancellable(false);
    connect(BtnCancelar, &QPushButton::clicked, this, &TfrmAguardeVista::reject);
    // reject() starts this timer only after it has found m_interrupt set; calling an empty
    // std::function would throw.
    connect(&m_insistence, &QTimer::timeout, this, [this] { m_interrupt(); });

    auto *texts = new QVBoxLayout;
    texts->setSpacing(10);
    texts->addStretch();
    texts->addWidget(lblCaption);
    texts->addWidget(Lmens1);
    texts->addWidget(PROGRESS);
    texts->addWidget(BtnCancelar, 0, Qt::AlignHCenter);
    texts->addStretch();
    auto *layout = new QHBoxLayout(this);
    layout->setContentsMargins(20, 16, 24, 16);
    layout->setSpacing(20);
    layout->addWidget(Image1);
    layout->addLayout(texts, 1);
    startTimer(40);
}

TfrmAguardeVista::~TfrmAguardeVista() = default;

void TfrmAguardeVista::setText(const QString &text)
{
    lblCaption->setText(withLineBreaks(text));
}

void TfrmAguardeVista::setSecondText(const QString &text)
{
    Lmens1->setText(withLineBreaks(text));
    Lmens1->setVisible(!text.isEmpty());
    if (!isVisible())
        return;
    resize(size().expandedTo(layout()->totalSizeHint())); // it must not squeeze the other texts
    centre();
}

void TfrmAguardeVista::setCancellable(bool cancellable)
{
    BtnCancelar->setVisible(cancellable);
}

void TfrmAguardeVista::setCancellable(std::function<void()> interrupt)
{
    m_interrupt = std::move(interrupt);
    setCancellable(true);
}

void TfrmAguardeVista::setVisible(bool visible)
{
    TForm::setVisible(visible);
    // Input left out here stays queued, so no click is handled from inside this call.
    if (visible) // its caller may be about to keep this thread busy
        QCoreApplication::processEvents(QEventLoop::ExcludeUserInputEvents);
}

void TfrmAguardeVista::showEvent(QShowEvent *event)
{
    PROGRESS->hide();
    TForm::showEvent(event);
    centre();
}

void TfrmAguardeVista::centre()
{
    move(screen()->availableGeometry().center() - rect().center());
}

// Escape and the window system ask for what the button asks for; the form goes when the work has ended.
void TfrmAguardeVista::reject()
{
    // isHidden() asks about the button itself, not its window: a form that cannot be cancelled
    // ignores Escape too. A second request changes nothing.
    if (BtnCancelar->isHidden() || m_progress.cancelled)
        return;
    m_progress.cancelled = true;
    BtnCancelar->setEnabled(false);
    setSecondText(u"Cancelando..."_s);
    if (!m_interrupt)
        return;
    m_interrupt();
    m_insistence.start(1000);
}

void TfrmAguardeVista::runOnWorker(const std::function<void(Progress &)> &work)
{
    // A form can run work more than once, so the flag, the counts and the button are reset before
    // the thread starts.
    m_progress.cancelled = false;
    m_progress.start(0);
    BtnCancelar->setEnabled(true);
    show();

    std::exception_ptr failure;
    // The thread uses work and failure by reference. They live in this frame, which must not end
    // before wait() has returned.
    const std::unique_ptr<QThread> worker(QThread::create([this, &work, &failure] {
        try {
            work(m_progress);
        } catch (...) {
            // An exception that left the thread's function would end the program, so it is kept
            // for the caller's thread.
            failure = std::current_exception();
        }
    }));
    QEventLoop loop;
    // Connected before the start, so even work that ends at once stops the loop: the signal is
    // queued to this thread and handled inside exec().
    connect(worker.get(), &QThread::finished, &loop, &QEventLoop::quit);
    worker->start();
    loop.exec();
    worker->wait(); // the loop also ends when the program is asked to
    m_insistence.stop();
    // The timer may not have fired since the last step, so the bar is brought up to date here.
    showProgress();
    if (m_progress.cancelled)
        throw Cancelled(); // though an interrupted step calls it an error, and the last one ends well
    if (failure)
        std::rethrow_exception(failure);
}

void TfrmAguardeVista::showProgress()
{
    const int steps = m_progress.steps;
    // Until the work has announced a total there is nothing to measure, and the bar stays as
    // showEvent() left it, hidden.
    if (steps <= 0)
        return;
    PROGRESS->setRange(0, steps);
    // Work may take more steps than it announced: 12 done out of 10 shows as 10. QProgressBar
    // ignores a value beyond its range.
    PROGRESS->setValue(std::min<int>(steps, m_progress.done));
    PROGRESS->show();
}

void TfrmAguardeVista::timerEvent(QTimerEvent * /*event*/)
{
    if (!isVisible())
        return;
    // Six degrees every 40 ms make a full turn in 60 ticks, or 2.4 seconds.
    m_angle = (m_angle + 6) % 360;
    showProgress();
    update(Image1->geometry());
}

void TfrmAguardeVista::paintEvent(QPaintEvent * /*event*/)
{
    QPainter painter(this);
    painter.fillRect(rect(), palette().base());
    painter.setPen(palette().color(QPalette::Highlight));
    painter.drawRect(rect().adjusted(0, 0, -1, -1));

    painter.setRenderHint(QPainter::Antialiasing);
    const QRectF ring = QRectF(Image1->geometry()).adjusted(5, 5, -5, -5);
    painter.setPen(QPen(palette().color(QPalette::Midlight), 5));
    painter.drawEllipse(ring);
    painter.setPen(QPen(palette().color(QPalette::Highlight), 5, Qt::SolidLine, Qt::RoundCap));
    // Angles are in sixteenths of a degree and grow counterclockwise, so the minus sign turns the
    // arc clockwise. 90 * 16 = 1440 is a quarter of the ring.
    painter.drawArc(ring, -m_angle * 16, 90 * 16);
}
