#pragma once

#include "platform/database/shared_row.h"
#include "platform/ui/form.h"

// A form in which people type what the database cannot know. It asks before it closes over changes that are
// not saved, and what could not be saved stays in it.
class EntryForm : public Form
{
    Q_OBJECT
public:
    using Form::Form;

    void reject() override;

protected:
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
