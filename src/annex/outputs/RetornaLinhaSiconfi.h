#pragma once

#include <QString>

// The row of the Treasury's periodic workbook that receives a line of an annex; 0 when none does. `annex` is
// "RREO01" ... "RREO14" or "RGFO01" ... "RGFO06", `part` the block of the annex. Keys are exact: "01" is not
// "1".
int RetornaLinhaSiconfi(QStringView annex, QStringView part, QStringView key);

// A line that only its group and a name tell from others.
struct GroupedLine
{
    QString annex;
    QString part;
    QString group = {};
    QString name = {}; // function code, power or title, as the annex has it
    QString key;
};

int RetornaLinhaSiconfiGrupo(const GroupedLine &line);
