#pragma once

#include "support/scratch_database.h"

#include <QDate>

// The books of 2016 with one movement for each nature of personnel expense that some report tells apart, all
// of them in April, in amounts that tell which ones a line added up. Half of what was committed was
// liquidated.
struct PersonnelBooks
{
    PersonnelBooks();

    // Lines with their amounts in that column, as "2=11230 3=207"; zeros are left out.
    static QString amounts(const Table &lines, const QString &key, const QString &column, int lastLine);

    ScratchDatabase database;
    Connection &year = database.connection();
};
