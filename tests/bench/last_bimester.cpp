/*
 * Prints annexes 1 to 14 in turn through a single Tdm, timing each, and succeeds only if each
 * gives a result and the total stays within a minute.
 */
#include "bench/last_bimester.h"

#include "forms.h"
#include "frame/data/BaseDados.h"
#include "frame/printing/printing.h"
#include "support/annex_in_turn.h"
#include "support/recorded_messages.h"

#include <QElapsedTimer>
#include <QTextStream>

using namespace Qt::StringLiterals;

bool printLastBimester()
{
    constexpr qint64 minute = 60'000;
    const RecordedMessages pressesEnter;
    const PreviewReplaced nothingShown;
    Tdm dm;
    registerAnnexForms(dm);

    QTextStream out(stdout);
    out << "The last bimester, each annex from its form to its PDF:" << Qt::endl;
    qint64 all = 0;
    bool complete = true;
    for (int annex = 1; annex <= 14; ++annex) {
        QElapsedTimer timer;
        timer.start();
        const bool printed = !printInTurn(annex).isEmpty();
        const qint64 taken = timer.elapsed();
        out << u"%1  annex %2%3"_s.arg(taken, 6).arg(annex).arg(printed ? QString() : u": not printed"_s)
            << Qt::endl;
        all += taken;
        // A failed annex doesn't end the loop, so the remaining ones are still timed and count
        // towards the total.
        complete = complete && printed;
    }
    out << u"%1  all%2"_s.arg(all, 6).arg(all > minute ? u": too long"_s : QString()) << Qt::endl;
    return complete && all <= minute;
}
