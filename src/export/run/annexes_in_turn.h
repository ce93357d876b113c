#pragma once

#include "export/run/run_annex.h"

#include <QStringList>

#include <vector>

struct AnnexInTurn
{
    QString caption; // "Anexo III"
    QString form;
    AnnexOrder order;
};

struct AnnexOutcome
{
    QString caption;
    bool completed = false;
    QStringList messages = {}; // why it did not complete, or what the user should know all the same
};

// Runs the annexes one after the other while nobody watches: no message waits for an answer, each is kept.
// The user sees which annex of how many is being computed, and can end the series there: what was not begun
// has no outcome then.
std::vector<AnnexOutcome> runInTurn(Tdm &dm, const std::vector<AnnexInTurn> &annexes);
