/*
 * Appends a note with the signal, the time and the call stack to a file when one of five fatal
 * signals arrives, then lets that signal end the program. installCrashNote prepares the path, the
 * stack and backtrace first and registers the handler last, so that writeNote finds them all
 * ready.
 */
#include "platform/base/crash_note.h"

#include <QFile>

#include <array>
#include <csignal>
#include <cstring>
#include <execinfo.h>
#include <fcntl.h>
#include <unistd.h>

namespace {

// What the handler uses is made beforehand: a dying program can no longer be trusted to get memory.
std::array<char, 4096> notePath;
// After a stack overflow the normal stack has no room left for the handler, so it runs on this
// one.
std::array<char, 65536> spareStack;

void put(int file, const char *text)
{
    [[maybe_unused]] const auto written = write(file, text, std::strlen(text));
}

// Fills the digits from the back, leaving the last byte zero as the end of the text; the do loop
// makes 0 print as "0". Takes no negative numbers.
void putNumber(int file, long number)
{
    std::array<char, 24> digits{};
    auto place = digits.end() - 1;
    do {
        *--place = static_cast<char>('0' + number % 10);
        number /= 10;
    } while (number > 0);
    put(file, place);
}

void writeNote(int signal)
{
    const int file = open(notePath.data(), O_WRONLY | O_CREAT | O_APPEND, 0600);
    if (file >= 0) {
        put(file, "Signal ");
        putNumber(file, signal);
        put(file, ", seconds since 1970: ");
        putNumber(file, time(nullptr));
        put(file, "\n");
        std::array<void *, 64> calls{};
        backtrace_symbols_fd(calls.data(), backtrace(calls.data(), static_cast<int>(calls.size())), file);
        put(file, "\n");
        close(file);
    }
    raise(signal); // the default action is back in force and ends the program
}

} // namespace

void installCrashNote(const QString &path)
{
    const QByteArray name = QFile::encodeName(path);
    // The path needs room for its closing zero; one that is too long installs no handler at all.
    if (name.size() >= static_cast<qsizetype>(notePath.size()))
        return;
    std::copy(name.begin(), name.end(), notePath.begin());
    notePath[static_cast<std::size_t>(name.size())] = 0;

    std::array<void *, 1> call{};
    backtrace(call.data(), 1); // the first use loads a library

    stack_t stack{};
    stack.ss_sp = spareStack.data();
    stack.ss_size = spareStack.size();
    sigaltstack(&stack, nullptr);
    struct sigaction action
    {
    };
    action.sa_handler = writeNote;
    // SA_RESETHAND restores the default action on entry and SA_NODEFER leaves the signal
    // unblocked, so that raise in writeNote takes effect at once.
    action.sa_flags = static_cast<int>(SA_RESETHAND | SA_ONSTACK | SA_NODEFER);
    for (const int signal : {SIGSEGV, SIGBUS, SIGILL, SIGFPE, SIGABRT})
        sigaction(signal, &action, nullptr);
}
