#pragma once

#include "annex/results/result_notes.h"

#include <map>

// A result that an export needs is missing, or is of another period or entity.
class ResultRefused : public Error
{
public:
    ResultRefused(const QString &message, QString annex)
        : Error(message)
        , m_annex(std::move(annex))
    {
    }

    // Which annex to run again and why, for a list: "RREO - Anexo 1 (calculado até 29/02/2016)".
    const QString &annex() const { return m_annex; }

private:
    QString m_annex;
};

// Whether an export can use the stored result of this name, if there is one.
bool isFor(const ResultOf &wanted, const QString &name, const ResultNotes &notes);

// The stored results that an export reads, by name: "RREO_ANEXO01_REC", "BIM2_RREO_ANEXO02_SIGAP". Each is
// loaded once.
class ExportSource
{
public:
    using Load = std::function<std::optional<Table>(const QString &name)>;

    explicit ExportSource(Load load);
    // Refuses, with a ResultRefused, what was computed for another period or entity.
    ExportSource(StoredDatasets &store, const ResultOf &wanted);

    const Table &require(const QString &name); // throws ResultRefused when there is none
    const Table *find(const QString &name);
    void replace(const QString &name, const Table &table); // what is read from now on

private:
    Load m_load;
    std::map<QString, std::optional<Table>> m_tables;
};
