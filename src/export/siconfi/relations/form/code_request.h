#pragma once

#include "export/siconfi/relations/relation_rules.h"

// What a code of the Treasury is looked for.
struct CodeRequest
{
    QString title;                     // of the list
    QString local;                     // the row that gets the code, in words
    QString mask;                      // of codes as they are typed
    QString typed;                     // where the code will probably begin
    QString related = {};              // the code that the row has now
    QString mesmo_tipo = {};           // the type that the code has to have; empty: any
    bool trava_analitica_tipo = false; // codes that only head others are refused
};

CodeRequest codeRequest(AccountsPart part, const Table &rows, int row);
