/*
 * Turns the user's answer into permission to leave: No grants it at once, Yes only if save
 * succeeds, and Cancel withholds it. The save function runs for no other answer than Yes.
 */
#include "entry/form/unsaved_changes.h"

#include "platform/base/messages.h"

using namespace Qt::StringLiterals;

bool mayLeaveUnsaved(const std::function<bool()> &save)
{
    const Answer answer = messages().ask({.text = u"Existem alterações que ainda não foram salvas.\r\rDeseja"
                                                  " salvá-las?"_s,
                                          .icon = Icon::Question,
                                          .buttons = {Answer::Yes, Answer::No, Answer::Cancel},
                                          .preset = Answer::Yes});
    return answer == Answer::No || (answer == Answer::Yes && save());
}
