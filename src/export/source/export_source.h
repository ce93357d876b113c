#pragma once

#include "annex/results/result_notes.h"

#include <map>

// The stored results that an export reads, by name: "RREO_ANEXO01_REC", "BIM2_RREO_ANEXO02_SIGAP". Each is
// loaded once.
class ExportSource
{
public:
    using Load = std::function<std::optional<Table>(const QString &name)>;

    explicit ExportSource(Load load);
    // Refuses, with an Error that names the annex to run again, what was computed for another period or
    // entity.
    ExportSource(StoredDatasets &store, const ResultOf &wanted);

    const Table &require(const QString &name); // throws Error when there is none
    const Table *find(const QString &name);

private:
    Load m_load;
    std::map<QString, std::optional<Table>> m_tables;
};
