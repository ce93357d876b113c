#pragma once

#include "annex/run/annex_run.h"
#include "frame/data/stored_datasets.h"

// Most results are stored under one name whatever period and entity they are of, so that the last run wins.
// Beside each stands a note of what it was computed for; who makes a report or an export from results of
// others asks it first.

struct ResultOf
{
    QDate lastDay;
    RunPeriod::Kind kind = RunPeriod::Kind::Bimester;
    QString entity = {}; // as in the run, empty: the installation's own

    bool operator==(const ResultOf &) const = default;
};

ResultOf resultOf(const AnnexRun &run);

// To be stored together with the results of these names, "RREO_ANEXO01_REC".
std::pair<QString, StoredDatasets::Change> noteOf(const QStringList &names, const ResultOf &of);

// A result that a reader needs, and what the user knows its annex by.
struct NeededResult
{
    QString name;
    QString annex;                      // "Anexo 5"
    bool ofKind = false;                // its columns depend on the kind of period
    std::optional<QString> entity = {}; // where it is another's on purpose
};

class ResultNotes
{
public:
    explicit ResultNotes(StoredDatasets &store);
    explicit ResultNotes(const std::optional<Table> &stored)
        : m_notes(stored)
    {
    }

    // Whether the result can stand in a report for `wanted`. One without a note, from an older version, can.
    bool fits(const NeededResult &result, const ResultOf &wanted) const;

    // What the result is of instead, "Anexo 5 (calculado até 29/02/2016)"; empty when it fits.
    QString difference(const NeededResult &result, const ResultOf &wanted) const;
    // Tells which annexes to run again; empty when all results fit.
    QString complaint(const std::vector<NeededResult> &results, const ResultOf &wanted) const;

    bool has(const QString &name) const { return noted(name).has_value(); }

private:
    std::optional<ResultOf> noted(const QString &name) const;

    std::optional<Table> m_notes;
};

// The results of these names, in their order, and their notes of the same moment.
struct NotedResults
{
    std::vector<std::optional<Table>> tables;
    ResultNotes notes;
};

NotedResults loadNoted(StoredDatasets &store, const QStringList &names);
