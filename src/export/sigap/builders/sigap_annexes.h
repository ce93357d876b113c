#pragma once

#include "export/sigap/records/sigap_records.h"

// One of the court's files.
struct SigapFile
{
    QString name; // "RREOBalancoOrcamentario", without ending
    SigapRecords (*fill)(const SigapRun &run);
    QString onlyWith = {}; // there is no such file while this is not stored; named as an annex's copies are

    QString fileName() const { return name + QStringLiteral(".xml"); }
};

// An annex as the court's export offers it.
struct SigapAnnex
{
    QString numeral;
    QString subject;
    QString form;       // "TFrmRREO01"
    QStringList copies; // stored when it has run; one that begins with "_" has the period before it
    std::vector<SigapFile> files;
    // A chamber's report does without debt, guarantees and credit, though it can have them.
    enum { Always, DueFromTowns, AtYearsEnd, Never } offered = Always;
    // What a month has in place of them; nothing: a month does not have the annex. The way back to a limit is
    // of quadrimesters and semesters, whose files lie in the same folder.
    std::optional<SigapFile> ofMonth = {};
};

// In the order in which their files are written.
const std::vector<SigapAnnex> &sigapAnnexesOfRREO();
const std::vector<SigapAnnex> &sigapAnnexesOfRGF();

bool isOffered(const SigapAnnex &annex, const RunPeriod &period);
QString copyName(const QString &name, const RunPeriod &period);
QStringList copiesOf(const SigapAnnex &annex, const RunPeriod &period);
std::vector<SigapFile> filesOf(const SigapAnnex &annex, const RunPeriod &period);

// What the user types for the court goes with every run; the spending of a chamber with its RGF.
std::vector<SigapFile> typedFiles(bool ofChamberRGF);

// "RREOBalancoOrcamentario.xml" and all others that the report of a period can have, whoever it is of.
QStringList possibleFiles(const RunPeriod &period);
