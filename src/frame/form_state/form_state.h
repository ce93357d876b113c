#pragma once

class QWidget;

// A data-entry form is either being typed into or free for another choice. Both empty its plain and numeric
// edits, and swap the buttons that save or cancel for all others.
void BloqueiaTela(QWidget &form);
void LiberaTela(QWidget &form);
