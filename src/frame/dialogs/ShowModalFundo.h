#pragma once

class QDialog;

constexpr int modalCancel = 2;

// Shows the form over a backdrop that darkens the desktop, and gives its result: 1 for OK, 2 when it was
// closed without one, or what the form itself set. Forms shown from forms darken it further, five deep at the
// most: a sixth is not shown, and the result is 0. The form stays the caller's.
int ShowModalFundo(QDialog &form);
