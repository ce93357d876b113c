/*
 * Spaces out the attempts of insist(): one clock, started by the first pause, governs both the
 * notice and the limit, so they count from the first failure.
 */
#include "platform/database/occupied.h"

#include "platform/base/messages.h"

#include <QEventLoop>
#include <QRandomGenerator>
#include <QTimer>

using namespace Qt::StringLiterals;

void Patience::pause()
{
    if (!m_waiting.isValid())
        m_waiting.start();
    if (m_waiting.hasExpired(30'000))
        throw Error(u"Outra estação de trabalho está gravando os mesmos dados e não termina.\r"
                    "Tente novamente em alguns minutos."_s);
    if (!m_notice && m_waiting.hasExpired(1000))
        m_notice = messages().showWait(
            u"Outra estação de trabalho está gravando os mesmos dados.\rAguarde um momento..."_s);
    QEventLoop moment;
    // A random 10 to 49 ms keeps two stations from retrying in step.
    QTimer::singleShot(QRandomGenerator::global()->bounded(10, 50), &moment, &QEventLoop::quit);
    moment.exec(QEventLoop::ExcludeUserInputEvents);
}
