#pragma once

#include "platform/ui/form.h"

// Points the user to the help workbook, which opens in the browser.
class TfrmHelp final : public Form
{
    Q_OBJECT
public:
    explicit TfrmHelp(const QString &address, QWidget *parent = nullptr);
};

// The topic is what the caller is about; there is one workbook for all.
void AbreAjuda(const QString &topic = {});
