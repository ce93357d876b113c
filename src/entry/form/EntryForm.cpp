/*
 * Guards the way out of an entry form and carries out its saving. Closing goes through
 * mayLeaveValues, which may call save; save calls the derived form's store until it succeeds,
 * fails or the user gives in.
 */
#include "entry/form/EntryForm.h"

#include "entry/form/unsaved_changes.h"
#include "frame/data/TrataErroBanco.h"
#include "platform/base/messages.h"

using namespace Qt::StringLiterals;

void EntryForm::reject()
{
    if (mayLeaveValues())
        TForm::reject();
}

bool EntryForm::mayLeaveValues()
{
    // post comes first, so that a value still being typed counts as a change. If it is refused,
    // the form stays without asking.
    return post() && (!hasChanges() || mayLeaveUnsaved([this] { return save(); }));
}

bool EntryForm::save()
{
    if (!post())
        return false;
    auto others = OthersChanges::Keep;
    for (;;) {
        try {
            store(others);
            return true;
        } catch (const ChangedElsewhere &change) {
            if (!wantsToReplace(change.theirs))
                return false;
            // The next round stores with Replace. Should store report another clash even then, the
            // user is asked again.
            others = OthersChanges::Replace;
        } catch (const Abort &) {
            return false;
        } catch (const Error &error) {
            explain(error);
            return false;
        }
    }
}

void EntryForm::explain(const Error &error)
{
    explainFailedSave(error);
}

bool EntryForm::wantsToReplace(const RowTexts &theirs) const
{
    QString text = u"Estas informações foram alteradas em outra estação enquanto você digitava:\r"_s;
    for (const auto &[column, value] : theirs.asKeyValueRange())
        text += u"\r%1\r%2\r"_s.arg(labelOf(column), value.isEmpty() ? u"(vazio)"_s : value);
    return messages().ask({.text = text + u"\rDeseja substituí-las pelas suas?"_s,
                           .icon = Icon::Question,
                           .buttons = {Answer::Yes, Answer::No},
                           .preset = Answer::No}) == Answer::Yes;
}
