#pragma once

#include "platform/ui/form.h"

#include <functional>

// A form whose use is worth knowing: whoever listens is told each time one is shown.
class TForm : public Form
{
    Q_OBJECT
public:
    using Form::Form;

    using ShownListener = std::function<void(const TForm &form)>;
    static void setShownListener(ShownListener listener);

protected:
    void showEvent(QShowEvent *event) override;
};
