#pragma once

#include "frame/dialogs/TForm.h"
#include "platform/base/progress.h"

#include <QTimer>

#include <atomic>
#include <exception>
#include <functional>
#include <optional>
#include <type_traits>

class QLabel;
class QProgressBar;
class QPushButton;

// Shown while a report is computed. The other windows keep painting but take no input.
//
//     TfrmAguardeVista wait(u"Aguarde...\rCalculando Relatório \rdo Anexo 01"_s);
//     const Table lines = wait.run([input](Progress &progress) { return compute(input, progress); });
class TfrmAguardeVista final : public TForm
{
    Q_OBJECT
public:
    explicit TfrmAguardeVista(const QString &text = QStringLiteral("Aguarde... \rCalculando Relatório"),
                              QWidget *parent = nullptr);
    ~TfrmAguardeVista() override;

    void setText(const QString &text);       // lblCaption
    void setSecondText(const QString &text); // Lmens1

    // Offers "Cancelar", which ends a run at its next step with Cancelled.
    void setCancellable(bool cancellable);
    // The same, where a step can be interrupted from this thread. Called again each second until it has
    // ended.
    void setCancellable(std::function<void()> interrupt);

    // Does the work on a thread of its own while this form is shown, and returns or throws what the work did.
    // The work may touch no window, message box or connection of this thread.
    template <typename Work>
    std::invoke_result_t<Work, Progress &> run(Work work)
    {
        using Result = std::invoke_result_t<Work, Progress &>;
        if constexpr (std::is_void_v<Result>) {
            runOnWorker(work);
        } else {
            std::optional<Result> result;
            runOnWorker([&result, &work](Progress &progress) { result.emplace(work(progress)); });
            return std::move(*result);
        }
    }

    void setVisible(bool visible) override;
    void reject() override;

protected:
    void paintEvent(QPaintEvent *event) override;
    void timerEvent(QTimerEvent *event) override;
    void showEvent(QShowEvent *event) override;

private:
    // Written by the worker and read by the window, each at its own pace.
    struct SharedProgress final : Progress
    {
        void start(int steps) override;
        void step() override;

        std::atomic<int> steps = 0;
        std::atomic<int> done = 0;
        std::atomic<bool> cancelled = false;
    };

    void runOnWorker(const std::function<void(Progress &)> &work);
    void showProgress();
    void centre();

    SharedProgress m_progress;
    std::function<void()> m_interrupt;
    QTimer m_insistence;
    int m_angle = 0;
    QWidget *Image1;
    QLabel *lblCaption;
    QLabel *Lmens1;
    QProgressBar *PROGRESS;
    QPushButton *BtnCancelar;
};
