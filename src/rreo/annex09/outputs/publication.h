#pragma once

#include "rreo/annex09/golden_rule.h"

#include <QStringList>

namespace annex09 {

// The records of "AN11-560.TXT", for the publisher of municipal reports, without the header.
QStringList publicationRecords(const GoldenRule &rule, QDate start, QDate end);

} // namespace annex09
