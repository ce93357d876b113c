#pragma once

#include "platform/database/connection.h"

// The code tables of the budget's expense side, by the number under which dialogs ask for them: 1 powers,
// 2 bodies, 3 units, 4 functions, 5 subfunctions, 6 programmes, 7 projects and activities, 8 actions,
// 9 categories, 10 groups, 11 modalities, 12 elements, 13 whole classifications.

struct ClassificationQuery
{
    QString sql;
    Parameters parameters;
};

// The code as its mask shows it, with "_" where nothing was typed yet. Nothing for an unknown number.
std::optional<ClassificationQuery> classificationsByCode(int number, const QString &code);
// The first of the words, which are separated by ";", begins the name.
std::optional<ClassificationQuery> classificationsByName(int number, const QString &words);
