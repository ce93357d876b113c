#pragma once

#include "annex/run/annex_page.h"
#include "annex/run/run_period.h"
#include "platform/base/errors.h"
#include "platform/base/progress.h"
#include "platform/database/connection.h"

#include <functional>

// The municipality with its chamber in it, which has results of its own beside those of the municipality.
inline const QString consolidatedTown = QStringLiteral("CONSOLIDADO");

// The name of something that every entity has for itself: the installation's own has the plain one.
QString ownName(const QString &name, const QString &entity);

// One run of an annex: what the user chose, taken together before anything is computed.
struct AnnexRun
{
    RunPeriod period;
    QString UF;
    // Whose amounts are counted: a chamber's code, or `consolidatedTown`; empty: the installation's own
    // entity.
    QString entity = {};
    bool committedAsLiquidated = false; // "Considerar o Empenhado como Liquidado"
    bool forSigap = false;              // for the court of Rondônia
    bool forTceMs = false;              // "Exportar arquivo LRF MS"
    AnnexPage page;

    // Whose name stands over the amounts, in the same way: the consolidated town has the municipality's.
    QString headedBy() const { return entity == consolidatedTown ? QString() : entity; }

    // Whether the file for the court of Mato Grosso do Sul is written from this run. An entity's own page is
    // always taken there, so that the file has no older amounts.
    bool feedsTceMs() const { return forTceMs || (UF == u"MS" && entity.isEmpty()); }

    // The names of a result's copies for the export drivers: "BIM2_RREO_ANEXO02_SICONFI", and in a run for
    // the court of Rondônia "BIM2_RREO_ANEXO02_SIGAP". Free periods have none.
    QStringList exportCopies(const QString &name) const;
    // That of an annex of the RGF, "QUA1_RGF_ANEXO02_SIGAP", in a run for the court of Rondônia alone.
    QStringList sigapCopy(const QString &name) const;
};

// The databases that a computation reads, connections of its own thread.
struct RunDatabases
{
    Connection &year;
    Connection *previous = nullptr; // none when the annex doesn't ask for it, or the town doesn't have it
};

using Tables = std::vector<Table>;

struct StoredTable
{
    Table table;
    QStringList names;   // under which it is stored, without ending: "RREO_ANEXO01_REC"
    bool ofTown = false; // whoever the run counts: another annex's, which always counts the whole town
};

// A stored table, shared with other annexes, of which a run changes some rows.
struct StoredChange
{
    QString name;
    std::function<Table(const std::optional<Table> &stored)> change;
    // What of the table is the run's own result, by names that only notes have: "RGF_ANEXO07:2".
    QStringList parts = {};
};

// What a run computed. Everything is stored together, or nothing is.
struct AnnexResult
{
    std::vector<StoredTable>
        tables;          // in R$ 1, whatever the page shows: other reports and the courts read them
    Tables printed = {}; // in the places of `tables`, where the page differs: in thousands; empty: the same
    std::vector<StoredChange> changes = {};
    // Copies for the courts, by name, which a mere look ahead doesn't have: those of an earlier run for the
    // same period and entity go, and for the courts the annex has not run yet.
    QStringList withheld = {};
};

// Thrown by a computation that the books don't allow yet: tells the user what to put right, and ends the run.
class Refusal : public Error
{
    using Error::Error;
};

// Works on a thread of its own, so that it holds everything by value.
using Computation = std::function<AnnexResult(const RunDatabases &, Progress &)>;
