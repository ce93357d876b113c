#pragma once

#include "frame/dialogs/TForm.h"
#include "platform/database/shared_row.h"

// A form in which people type what the database cannot know. It asks before it closes over changes that are
// not saved, and what could not be saved stays in it.
class EntryForm : public TForm
{
    Q_OBJECT
public:
    using TForm::TForm;

    void reject() override;

protected:
    // Takes what is still being typed in a cell or field; false when it is no value for it.
    virtual bool post() { return true; }
    virtual bool hasChanges() const = 0;
    // Stores what the form holds, or throws why it could not.
    virtual void store(OthersChanges others) = 0;
    // What the user knows a column by.
    virtual QString labelOf(const QString &column) const = 0;

    virtual void explain(const Error &error);

    // False when the values are not stored; the user has been told.
    bool save();
    // Lets the user save or give up what is not saved; false when the user would rather stay.
    bool mayLeaveValues();
    // Whether what was typed here shall replace what others stored meanwhile.
    bool wantsToReplace(const RowTexts &theirs) const;
};
