/*
 * Runs a dialog modally above a window that darkens the desktop. The backdrops in use form a
 * stack: a Backdrop pushes one when it is made and pops it when its scope ends, so nested calls
 * unwind in reverse order. The size of that stack also gives the level of the next backdrop.
 */
#include "frame/dialogs/ShowModalFundo.h"

#include "frame/dialogs/TFrmFundo.h"

#include <QApplication>
#include <QDialog>
#include <QWindow>

namespace {

constexpr std::size_t deepest = 5;

std::vector<std::unique_ptr<TFrmFundo>> &backdrops()
{
    static std::vector<std::unique_ptr<TFrmFundo>> inUse;
    return inUse;
}

const QScreen &screenInUse(const QDialog &form)
{
    const QWidget *window = QApplication::activeWindow();
    return window ? *window->screen() : *form.screen();
}

class Backdrop
{
public:
    explicit Backdrop(const QScreen &screen)
    {
        const TFrmFundo *below = backdrops().empty() ? nullptr : backdrops().back().get();
        const int level = static_cast<int>(backdrops().size()) + 1;
        backdrops().push_back(std::make_unique<TFrmFundo>(level, screen, below));
        backdrops().back()->show();
    }
    ~Backdrop() { backdrops().pop_back(); }
    Backdrop(const Backdrop &) = delete;
    Backdrop &operator=(const Backdrop &) = delete;

    QWindow *window() const { return backdrops().back()->windowHandle(); }
};

} // namespace

int ShowModalFundo(QDialog &form)
{
    if (backdrops().size() == deepest)
        return 0;
    const Backdrop backdrop(screenInUse(form));
    // Window managers keep a dialog above the window that it belongs to.
    form.winId();
    // windowHandle() is null until the native window exists, which the winId() call brings about.
    form.windowHandle()->setTransientParent(backdrop.window());
    const int result = form.exec();
    // exec() gives 0 for a rejected dialog. It becomes 2 here, so that 0 is left to mean a form
    // that was not shown.
    return result == 0 ? modalCancel : result;
}
