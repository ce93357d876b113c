#pragma once

#include "platform/print/layout.h"

class QPrinter;
class QWidget;

// Lets the user choose printer, pages and copies; does nothing when the dialogue is cancelled.
void printWithDialog(const Pages &pages, int currentPage, QWidget *parent);

// Prints the pages that the printer is set to, in its order and as large as they fit on its paper. Throws
// Error when it refuses.
void printPages(QPrinter &printer, const Pages &pages, int currentPage);
