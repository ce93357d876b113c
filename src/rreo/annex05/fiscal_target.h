#pragma once

#include "frame/data/stored_datasets.h"

// The nominal result that the budget guidelines set for the year: one row, typed by the user.
std::vector<Field> fiscalTargetFields();

// What is stored under the name. Months and free periods begin with the target of the bimesters, these with
// 0.
Table fiscalTarget(StoredDatasets &store, const QString &name);
