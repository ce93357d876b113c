#pragma once

#include <QString>

#include <functional>

class QWidget;

// Asks the municipality whether its report has the data of the chamber in it. `chosen` hears the answer.
QWidget *consolidationChoice(const QString &withChamber, const QString &withoutChamber,
                             const std::function<void(bool consolidated)> &chosen);
