#pragma once

#include "annex/lines/report_line.h"
#include "rgf/annex01/personnel_scope.h"

#include <vector>

// A line that the books fill for a quadrimester or semester. Its months are laid over the typed line of the
// same number, so that each one needs its place there, too (entry/datasets/anx1_dp).
struct BookedLine
{
    int ORDEM, PAGINA, GRUPO;
    QStringView NOME;
    QStringView EXPORTAR = {};
    QStringView SIGAPLRF_RO = notExported;
    LineOwner owner = LineOwner::Everybody;
    QStringView state = {}; // empty: every state
};

std::vector<BookedLine> bookedLines(const PersonnelScope &scope);
