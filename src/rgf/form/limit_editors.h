#pragma once

#include "annex/run/run_period.h"
#include "frame/data/BaseDados.h"

class QWidget;

// Lets the user type the limits of annex 3, in % of the RCL: the Senate's and that of the alert.
void editGuaranteeLimits(Tdm &dm, QWidget *parent);

// Lets the user type the credit operations of annex 4 that no account tells, for the periods of that kind.
void editCreditOperations(Tdm &dm, RunPeriod::Kind kind, QWidget *parent);
