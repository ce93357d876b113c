/*
 * Runs a list of annexes without waiting for the user: during each run a fresh KeptMessages stands
 * in for the window's messages, gives the preset answers and keeps the texts for the outcome.
 */
#include "export/run/annexes_in_turn.h"

#include "platform/base/messages.h"

using namespace Qt::StringLiterals;

namespace {

class KeptMessages final : public Messages
{
public:
    Answer ask(const Message &message) override
    {
        texts << message.text;
        if (message.icon != Icon::Information)
            warnings << message.text;
        return presetAnswer(message);
    }
    std::unique_ptr<QObject> showWait(const QString &why) override { return m_window.showWait(why); }

    QStringList texts;
    QStringList warnings;

private:
    Messages &m_window = messages();
    // Must come after m_window: once this object is in force, messages() would give the object
    // itself, and showWait would call itself without end.
    MessagesInForce m_inForce{*this};
};

} // namespace

std::vector<AnnexOutcome> runInTurn(Tdm &dm, const std::vector<AnnexInTurn> &annexes)
{
    std::vector<AnnexOutcome> outcomes;
    for (const AnnexInTurn &annex : annexes) {
        KeptMessages said;
        AnnexOrder order = annex.order;
        order.closes = true;
        order.place = u"%1 (%2 de %3)"_s.arg(annex.caption).arg(outcomes.size() + 1).arg(annexes.size());
        bool cancelled = false;
        const bool completed = runAnnex(dm, annex.form, order, &cancelled);
        if (cancelled)
            break;
        // A completed run passes on its warnings alone.
        outcomes.push_back({annex.caption, completed, completed ? said.warnings : said.texts});
    }
    return outcomes;
}
