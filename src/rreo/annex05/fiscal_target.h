#pragma once

#include "frame/data/stored_datasets.h"

// The nominal result that the budget guidelines set for the year: one row, typed by the user.
std::vector<Field> fiscalTargetFields();

// What is stored under the name; a target of 0 is made where there is none.
Table fiscalTarget(StoredDatasets &store, const QString &name);
