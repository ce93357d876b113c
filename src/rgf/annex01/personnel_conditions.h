#pragma once

#include "rgf/annex01/personnel_sums.h"

#include <QStringList>

// What the lines of personnel expense tell apart, as SQL conditions on PersonnelSums. The yearly and the
// monthly statement share them and differ in the rest.

QString likeAny(const QStringList &natures);   // "(DESPES.CATEC LIKE '3.1.90.16%' OR ...)"
QString elements(const QStringList &elements); // of group 3.1, in any modality
QString both(const QStringList &conditions);   // joined by AND, empty ones left out
QString counted();                             // without reservations, of the town's own money

QString inactivePersonnel();
QString pensionFund(); // entities of the pension scheme, and what is marked as its expense
QString dismissals(const PersonnelScope &scope);

// Contracts that stand for personnel. Empty when the town's parameters leave element 34 out.
QString outsourcing(const PersonnelScope &scope, int year, bool withoutElement34);

// What the court of São Paulo sees paid by the pension scheme.
QString pensionsInSaoPaulo();

// What the courts of some states let a town leave out. The statements number these lines differently.
PersonnelLine incomeTaxLine(int number, const PersonnelScope &scope, int year); // of PR, RO and MA
PersonnelLine excludedLinksLine(int number, const PersonnelScope &scope);       // of RO and PI
PersonnelLine indemnitiesLine(int number);                                      // of RO

// What that line leaves out of the expense, no other line leaves out again.
void deductOnce(std::vector<PersonnelLine> &lines, int first);

// The share of the income tax that counts in Paraná, less each year.
double incomeTaxShare(int year, int inhabitants);
