#pragma once

#include "platform/report/report.h"

#include <functional>

// Shows the report in the preview, from where the user prints or saves it; returns when that is closed.
void ImprimeRelatorio(const Report &report);

// Writes the report to a file without a word to the user. "PDF" is the one device that writes files.
// Throws Error, and leaves an older file as it was, when the new one cannot be written whole.
void ImprimeParaArquivo(const Report &Producer, const QString &DeviceType, const QString &FileName);

// While it lives, ImprimeRelatorio hands its reports to `show` and opens no window: a run that nobody watches
// shows nothing, a test keeps what it gets.
class PreviewReplaced
{
public:
    using Show = std::function<void(const Report &)>;

    explicit PreviewReplaced(Show show = [](const Report &) {});
    ~PreviewReplaced();
    PreviewReplaced(const PreviewReplaced &) = delete;
    PreviewReplaced &operator=(const PreviewReplaced &) = delete;

private:
    Show m_previous;
};
